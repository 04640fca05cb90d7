namespace Halvex.Game;

/// Goes off when the player is found: it sounds, lights its lamps, and shuts the short way, so that he has to take the long one.
public class HouseAlarm : Component
{
    public Clip? Siren;
    public List<SceneObject> Show = [], Hide = [];

    /// What comes down, from where it hangs to its own origin.
    public Transform? Shutter;
    public float Drop = 3.2f;
    public Clip? Slam;

    /// From these points the way on leads through these places instead, for so many seconds.
    public List<SpawnPlayerValues> From = [];
    public List<Transform> LongWay = [];
    public float Seconds = 11;

    protected override void OnFrame()
    {
        if (SceneController.instance.Live is not { isplayingmision: true, IsPlayerDetected: true }) return;
        Enabled = false;
        Sound.Play(Siren);
        Show.SwitchAll(true);
        Hide.SwitchAll(false);
        foreach (var point in From)
            (point.nextSpawnPlayerFront_interpoints, point.timeRunningMercenario) = (LongWay, Seconds);
        if (Shutter != null) StartRoutine(Fall());
    }

    IEnumerator Fall()
    {
        const float Gravity = 9;
        for (float height = Drop, speed = 0; height > 0;)
        {
            speed += Gravity * Time.Delta;
            height = MathF.Max(height - speed * Time.Delta, 0);
            Shutter.LocalPosition = Vector3.Up * height;
            yield return null;
        }
        Sound.PlayAt(Slam, Shutter.Position);
    }
}
