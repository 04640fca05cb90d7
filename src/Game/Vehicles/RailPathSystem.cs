namespace Halvex.Game;

/// The train that the player fights on: locomotive and wagons run along the track in a set time.
public class RailPathSystem : Component
{
    /// Seconds of track behind the locomotive at the start, for the wagons to stand on.
    const float HeadStart = 6;
    const float RollOutTime = 2.5f;
    const float CrashDamage = 10000;

    public List<Transform> pointsPath = [];
    public bool isLoop;
    public Transform? train;
    public Transform[] vagones = [];

    /// The gap between two vehicles, as a share of the track.
    public float desfasevagon = 0.1f;

    // Seconds: where on the track it starts, how far it has come, and what the whole track takes.
    public float OffsetPathInitial;
    public float countertime;
    public float counterTotal = 40;

    /// The end of the track kills the player.
    public bool EndMissionOnFinalPath;
    public bool isActivo;

    RidePath? track;
    float stopOnFinishTime;

    public void Starting2()
    {
        track = new RidePath(pointsPath, isLoop);
        countertime = OffsetPathInitial + HeadStart;
        isActivo = true;
        PlaceVehicles();
    }

    protected override void OnFrame()
    {
        var mission = SceneController.instance.Live;
        if (!isActivo || CombatClock.IsPaused) return;

        if (mission?.estadoescena >= SceneController.EstadosEscena.prefinal) stopOnFinishTime += Time.Delta;
        isActivo = stopOnFinishTime <= RollOutTime;

        countertime += Time.Delta;
        if (countertime >= counterTotal && isLoop) countertime -= counterTotal;
        if (countertime >= counterTotal && EndMissionOnFinalPath)
            mission?.myplayercontrol.ApplyDirectDamage(CrashDamage, default, default, PlayerControl.origenDamage.destruible);
        PlaceVehicles();
    }

    void PlaceVehicles()
    {
        float share = MathF.Min(countertime / counterTotal, 1);
        Place(train, share);
        for (int i = 0; i < vagones.Length; i++) Place(vagones[i], share - desfasevagon * (i + 1));
    }

    void Place(Transform vehicle, float share)
    {
        if (isLoop) share = Maths.Repeat(share, 1);
        vehicle.Position = track.At(share);
        vehicle.Rotation = track.Heading(share);
    }
}
