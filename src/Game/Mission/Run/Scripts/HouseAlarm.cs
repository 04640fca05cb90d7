namespace Halvex.Game;

/// Goes off when the player is found: it sounds, lights its lamps and, during the first wave, shuts the short way. The long one
/// leads through glass.
public class HouseAlarm : Component
{
    public Clip? Siren;
    public List<SceneObject?> Show = [];

    /// Comes down from where it hangs to its own origin, while the camera watches.
    public Transform Shutter;
    public float Drop = 2.6f;
    public Clip? Slam;
    public CutawayShot Shot = new();

    /// The way on then leads through these places, and over a sill at this share of it.
    public List<Transform> LongWay = [];
    public float VaultAt = 0.6f;

    /// On the sill. The pane breaks as he gets there.
    public Transform Glass;

    readonly List<Collider> panes = [];
    bool hasGoneOff;

    protected override void OnFrame()
    {
        if (SceneController.instance.Live is not { isplayingmision: true } mission) return;
        if (!hasGoneOff && mission.IsPlayerDetected) GoOff(mission);
        if (hasGoneOff) BreakGlass(mission.myplayercontrol.tr.Position);
    }

    void GoOff(SceneController mission)
    {
        hasGoneOff = true;
        Sound.Play(Siren);
        Show.SwitchAll(true);
        if (mission.id_oleada_actual > 0) return;

        var here = mission.myplayercontrol.myspawnplayer;
        foreach (var point in (ReadOnlySpan<SpawnPlayerValues?>)[here, here.nextSpawnPlayerLeft, here.nextSpawnPlayerRight])
            if (point != null)
                (point.nextSpawnPlayerFront_interpoints, point.isvault, point.timeVault) = (LongWay, true, VaultAt);
        Cutaway.Show(Shutter, Shot);
        StartRoutine(Fall());
    }

    IEnumerator Fall()
    {
        const float Gravity = 9, Pause = 0.5f;
        yield return Wait.Seconds(Pause);
        for (float height = Drop, speed = 0; height > 0;)
        {
            speed += Gravity * Time.Delta;
            height = MathF.Max(height - speed * Time.Delta, 0);
            Shutter.LocalPosition = Shutter.LocalPosition.WithY(height);
            yield return null;
        }
        Sound.PlayAt(Slam, Shutter.Position);
    }

    void BreakGlass(Vector3 runner)
    {
        const float Reach = 2.2f;
        if (Vector3.Distance(runner.Flat, Glass.Position.Flat) > Reach) return;
        Enabled = false;
        Physics.OverlapSphere(Glass.Position, Reach, LayerMask.Of(Layers.Glass), panes);
        foreach (var pane in panes) pane.GetInParent<DestructionSimple>()?.AutoDestruction(Glass.Position, 0);
    }
}
