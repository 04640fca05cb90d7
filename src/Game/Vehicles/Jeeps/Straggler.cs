namespace Halvex.Game;

/// For a chase in which a jeep blows up only when it is hit itself: once nobody on board is left, it brakes and stays behind.
public class Straggler : Component
{
    public JeepControllerAni Jeep;

    protected override void OnFrame()
    {
        if (Jeep is not { JeepExplodeOnDieEnemies: false, isActivo: true, conductor.isDead: true }
            || Jeep.pasajeros.Exists(rider => !rider.isDead)) return;
        Jeep.JeepStopOnDieDriver = true;
        foreach (var engine in Jeep.GetAllInChildren<AimPoint>()) engine.Enabled = false;
        if (Jeep.hasTargetMark) TargettingScreen.instance.Live?.DestroyTargetting(Jeep.tr_redmark.Object);
        Enabled = false;
    }
}
