namespace Halvex.Game;

/// For a chase in which a jeep blows up only when it is hit itself: once nobody on board is left, it brakes and stays behind.
/// It is gone before the next lap leads through it.
public class Straggler : Component
{
    const float OutOfSight = 100;

    public JeepControllerAni Jeep;

    bool isEmpty;

    protected override void OnFrame()
    {
        if (isEmpty) VanishFarBehind();
        else if (Jeep is { JeepExplodeOnDieEnemies: false, isActivo: true, conductor.isDead: true }
            && !Jeep.pasajeros.Exists(rider => !rider.isDead)) FallBehind();
    }

    void FallBehind()
    {
        isEmpty = true;
        Jeep.JeepStopOnDieDriver = true;
        foreach (var engine in Jeep.GetAllInChildren<AimPoint>()) engine.Enabled = false;
        if (Jeep.hasTargetMark) TargettingScreen.instance.Live?.DestroyTargetting(Jeep.tr_redmark!.Object);
    }

    void VanishFarBehind()
    {
        var player = SceneController.instance.myplayercontrol.Transform;
        if (Vector3.Distance(player.Position, Jeep.JeepRoot.Position) < OutOfSight) return;
        Jeep.rootJeep!.IsOn = false;
        Enabled = false;
    }
}
