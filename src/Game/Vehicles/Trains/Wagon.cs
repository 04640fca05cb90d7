namespace Halvex.Game;

/// A wagon that can be cut loose: with all behind it, it falls back, jumps the rails and rolls over.
public class Wagon : Component
{
    // Metres a second squared, on the rails and in the sand.
    const float Drag = 1.6f, Ploughing = 7;
    const float SecondsOnRails = 2.2f, SecondsToRoll = 1.8f;
    const float RestAngle = 78, Skid = 5;
    const float GoneAfter = 260;
    const float Shake = 0.8f;

    /// How an engine without its train gains speed, in metres a second squared, and how far ahead it is lost to sight.
    const float Relief = 1.6f, LostAhead = 520;

    /// From the middle to the wheels that it tips over.
    const float Edge = 2.6f;

    public Wagon? Behind;

    /// The line that its train runs on. Without one the train stands still in the scene, on a `Treadmill`.
    public RailPathSystem? Line;

    /// The name of the object with its soldiers' covers, which go with it.
    public string Fight = "";

    /// Its front end, where the coupling parts.
    public Vector3 Coupling = new(0, 2, 25);

    /// 1 to roll over to the right, -1 to the left.
    public int Side = 1;

    public bool IsLoose { get; private set; }

    public void CutLoose()
    {
        if (IsLoose) return;
        Part();
        if (Line == null) Scene.Find<Treadmill>()?.GoFaster();
        for (var wagon = this; wagon is { IsLoose: false }; wagon = wagon.Behind)
        {
            wagon.IsLoose = true;
            wagon.StartRoutine(wagon.FallBack(isHeard: wagon == this));
        }
    }

    /// For the engine of a train that stands still in the scene: it runs on alone, and the rest rolls to a stop.
    public void RunAway()
    {
        if (IsLoose) return;
        IsLoose = true;
        Behind?.Part();
        StartRoutine(LeaveBehind(Scene.Find<Treadmill>()!));
    }

    void Part()
    {
        Resources.Spawn("Prefabs/splatters/explosionFX", Transform.TransformPoint(Coupling), Quaternion.Identity);
        Sound.Play(Resources.Load<Clip>("Sounds/rail/uncouple"));
        SceneController.instance.Live?.myplayercontrol.Live?.Jolt(Shake);
    }

    IEnumerator LeaveBehind(Treadmill land)
    {
        land.RollOut();
        var start = Transform.Position;
        for (float speed = land.Speed, ahead = 0; ahead < LostAhead; speed += Relief * Time.Delta)
        {
            ahead += (speed - land.Speed) * Time.Delta;
            Transform.SetPose(start + Vector3.Forward * ahead, Quaternion.Identity);
            yield return null;
        }
        Object.IsOn = false;
    }

    IEnumerator FallBack(bool isHeard)
    {
        Scene.FindObject(Fight)?.Transform.Parent = Transform;
        if (Line == null) Object.Add<MovingGround>();
        var start = Transform.Position;
        var land = Line == null ? Scene.Find<Treadmill>() : null;
        float share = Line?.Uncouple(Transform) ?? 0, landSpeed = Line?.Speed ?? 0;
        float lag = Line == null ? 0 : Vector3.Distance(start, Line.At(share));
        bool hasLeftRails = false, hasCrashed = false;
        for (float time = 0, speed = 0, behind = lag; behind < GoneAfter; time += Time.Delta)
        {
            landSpeed = land?.Speed ?? landSpeed;
            speed = Maths.MoveTowards(speed, landSpeed, (time < SecondsOnRails ? Drag : Ploughing) * Time.Delta);
            behind += speed * Time.Delta;
            float rolled = Maths.SmoothStep(SecondsOnRails, SecondsOnRails + SecondsToRoll, time);
            var (edge, tilt) = (Vector3.Right * (Side * Edge), Quaternion.Euler(0, 0, -Side * RestAngle * rolled));
            var (place, heading) = Line == null
                ? (start + Vector3.Back * behind, Quaternion.Identity)
                : Line.Track(share, landSpeed * time - behind, Coupling.Z);
            Transform.SetPose(place + heading * (Vector3.Right * (Side * Skid * rolled) + edge - tilt * edge), heading * tilt);
            if (rolled > 0 && !hasLeftRails) RaiseDust();
            if (rolled == 1 && !hasCrashed) Crash(isHeard);
            hasLeftRails = rolled > 0;
            hasCrashed = rolled == 1;
            // Beside its line it stays where it has come to rest.
            if (hasCrashed && Line != null && speed == landSpeed) yield break;
            yield return null;
        }
        Object.IsOn = false;
    }

    void Crash(bool isHeard)
    {
        if (isHeard) Sound.Play(Resources.Load<Clip>("Sounds/impact/collapse"));
        RaiseDust();
    }

    void RaiseDust()
    {
        var dust = Resources.Spawn("Levels/Train/Props/CrashDust", Transform.TransformPoint(Coupling / 2),
            Quaternion.LookRotation(Transform.Forward));
        dust?.Transform.Parent = Transform;
    }
}
