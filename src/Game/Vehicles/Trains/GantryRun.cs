namespace Halvex.Game;

/// A signal gantry that comes down the line now and then while the player is on a roof. Its boom clears the guards, and drops
/// to the height of his head.
public class GantryRun : Component
{
    // Metres ahead of the player.
    const float AppearsAt = 240, BellAt = 78, DropsFrom = 20, IsDownAt = 6, GoneAt = -70;
    const float RaisedAngle = 80;
    const float LowestRoof = 4;

    public Treadmill Land;
    public Transform Gantry;
    public Transform Boom;
    public barreraGolpe Blow;
    public Clip? Bell, Whoosh;

    /// Seconds between one gantry's going and the next one's coming.
    public float Pause = 6;

    float waited;
    float ahead = GoneAt;

    public static GantryRun? Running { get; private set; }

    /// It is time to duck.
    public bool IsImminent => Blow.Enabled && ahead > -Blow.DistanceMinGolpe && ahead < BellAt / 2;

    protected override void OnEnabled() => Running = this;

    protected override void OnFrame()
    {
        if (SceneController.instance.Live is not { myplayercontrol: { } player } mission || MissionPause.IsOn) return;
        var place = player.Transform.Position;
        bool isExposed = mission is { isplayingmision: true, IsEnding: false } && player.IsAtHisCover && place.Y > LowestRoof;
        if (Gantry.Object.IsOn)
        {
            Pass(place, isExposed);
            return;
        }

        if (isExposed) waited += Time.Delta;
        if (waited < Pause) return;
        (waited, ahead) = (0, AppearsAt);
        Gantry.Position = Gantry.Position.WithZ(place.Z + AppearsAt);
        Blow.Enabled = Blow.AvisoOnce = Blow.ActivationOnce = false;
        Gantry.Object.IsOn = true;
    }

    void Pass(Vector3 player, bool isExposed)
    {
        float before = ahead;
        Gantry.LocalPosition += Vector3.Back * (Land.Speed * Time.Delta);
        ahead = Gantry.Position.Z - player.Z;
        bool Crosses(float mark) => before > mark && ahead <= mark;

        // It strikes only after a full warning.
        Blow.Enabled = isExposed && (Blow.Enabled || Crosses(BellAt));
        if (Blow.Enabled && Crosses(BellAt)) Sound.Play(Bell);
        if (Crosses(DropsFrom)) Sound.Play(Whoosh);

        float raised = Blow.Enabled ? Maths.SmoothStep(IsDownAt, DropsFrom, ahead) : 1;
        Boom.LocalRotation = Quaternion.Euler(-RaisedAngle * raised, 0, 0);
        Gantry.Object.IsOn = ahead > GoneAt;
    }
}
