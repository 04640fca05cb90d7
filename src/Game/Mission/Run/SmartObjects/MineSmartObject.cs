namespace Halvex.Game;

/// Arms a mine at a player's point, soon after he first fires from there.
public class MineSmartObject : SmartObject
{
    public GrenadeController? Mine;
    public float ActivationDelay = 1;

    protected override void OnCreated() => StartRoutine(HideInOtherMissions());

    public override void Arrive(SceneObject owner) => StartRoutine(Arm());

    IEnumerator HideInOtherMissions()
    {
        while (SceneController.instance.Live is not { isplayingmision: true }) yield return null;
        if (Mine == null || Get<SpawnPlayerValues>() is not { } point || MLoadMission.missionconfigData is not { } header)
            yield break;
        if (point.TagToShowOnScene == header.missionstring) yield break;

        Mine.Transform.Parent!.Object.IsOn = false;
        IsAvailable = false;
    }

    IEnumerator Arm()
    {
        // Shots are counted, since a single one is over within its frame.
        int shots = MissionTempData.num_disparos;
        while (MissionTempData.num_disparos == shots) yield return null;
        yield return Wait.Seconds(ActivationDelay);
        if (!IsAvailable) yield break;

        IsAvailable = false;
        if (Mine.Live is not { IsExploded: false, IsRunning: true }) yield break;
        Mine!.Activation();
        Mine.Get<ObjectAnimation>()?.StartingAndShow();
        Mine.Get<flyperlin>()?.ActivateOn();
    }
}
