namespace Halvex.Game;

/// Rocks the wagons of the train that stands still in the scene, each to a rhythm of its own. All is seen from the wagon that the
/// player is on: that one keeps still, so that he can aim, and the land and the other wagons rock round it.
public class TrainSway : Component
{
    /// How far a wagon goes to either side, in metres, and how far it leans and turns, in degrees.
    const float Sideways = 0.1f, Lean = 1.1f, Turn = 0.22f;

    /// The middle of a wagon, at the height of its rails.
    static readonly Vector3 Pivot = new(0, 0.3f, 12);

    /// Where one wagon's rocking goes over into the next one's, in metres before and behind its front end.
    const float Changeover = 3;

    // Points in the line throw every wagon in turn, from the engine back.
    const float FewestSeconds = 7, MostSeconds = 15, Passing = 1.4f;
    const float ThrowAside = 0.16f, ThrowLean = 1.5f, ThrowPitch = 0.55f;

    readonly record struct Motion(Vector3 Shift, Vector3 Angles)
    {
        public static Motion Mix(Motion a, Motion b, float share) =>
            new(Vector3.Mix(a.Shift, b.Shift, share), Vector3.Mix(a.Angles, b.Angles, share));
    }

    readonly record struct Riding(Wagon Wagon, Vector3 Place, Transform? Fight, Vector3 FightPlace, Transform? Gangway);

    /// From the rear to the engine.
    Riding[] train = [];
    Treadmill land;
    float pointsAt, untilPoints = FewestSeconds;
    int side = 1;

    protected override void OnStarted()
    {
        land = Get<Treadmill>()!;
        var aboard = Scene.FindAll<Wagon>().Where(wagon => wagon.Line == null);
        train = [.. aboard.OrderBy(wagon => wagon.Transform.Position.Z).Select(Board)];
    }

    protected override void OnFrame()
    {
        if (SceneController.instance.Live?.myplayercontrol.Live is not { } player) return;
        PassPoints(player.Transform.Position.Z);

        float place = player.Transform.Position.Z;
        int own = 0;
        while (own < train.Length - 1 && train[own + 1].Place.Z <= place) own++;
        int next = Math.Min(own + 1, train.Length - 1);
        float share = Maths.SmoothStep(-Changeover, Changeover, place - train[next].Place.Z + 1);
        var (seen, pivot) = (Motion.Mix(MotionOf(own), MotionOf(next), share),
            Vector3.Mix(train[own].Place, train[next].Place, share) + Pivot);

        // The land moves against the wagon from which it is seen.
        var turn = Quaternion.Conjugate(Quaternion.Euler(seen.Angles));
        Vector3 Seen(Vector3 point) => turn * (point - pivot - seen.Shift) + pivot;
        Transform.SetPose(Seen(Vector3.Zero), turn);
        for (int i = 0; i < train.Length; i++)
        {
            var (wagon, foot, fight, fightFoot, _) = train[i];
            if (wagon.IsLoose) continue;
            // Exactly, since he and the guards stand on it.
            if (i == own && share == 0)
            {
                wagon.Transform.SetPose(foot, Quaternion.Identity);
                fight?.SetPose(fightFoot, Quaternion.Identity);
                continue;
            }
            var motion = MotionOf(i);
            var rocked = Quaternion.Euler(motion.Angles);
            Vector3 Rocked(Vector3 point) => Seen(rocked * (point - foot - Pivot) + foot + Pivot + motion.Shift);
            wagon.Transform.SetPose(Rocked(foot), turn * rocked);
            fight?.SetPose(Rocked(fightFoot), turn * rocked);
        }
        for (int i = 0; i < train.Length - 1; i++) Join(train[i], train[i + 1].Wagon);
    }

    /// The plate between two wagons hangs on the rear one and lies on the next.
    static void Join(Riding rear, Wagon next)
    {
        if (rear.Gangway is { } plate && rear.Wagon.IsLoose == next.IsLoose)
            plate.LookAt(next.Transform.TransformPoint(new(0, plate.LocalPosition.Y, 0)), rear.Wagon.Transform.Up);
    }

    static Riding Board(Wagon wagon)
    {
        var fight = Scene.FindObject(wagon.Fight)?.Transform;
        return new(wagon, wagon.Transform.Position, fight, fight?.Position ?? default, wagon.Transform.Find("Gangway"));
    }

    void PassPoints(float player)
    {
        if (land.Speed == 0) return;
        float before = Time.Now - Time.Delta - pointsAt - DelayAt(player), now = before + Time.Delta;
        if (before < 0 && now >= 0) Sound.Play(Resources.Load<Clip>("Sounds/rail/points"));
        if ((untilPoints -= Time.Delta) > 0) return;
        (pointsAt, untilPoints, side) = (Time.Now, Random.Fx.Range(FewestSeconds, MostSeconds), -side);
    }

    float DelayAt(float place) => (train[^1].Place.Z + Pivot.Z - place) / land.Speed;

    Motion MotionOf(int i)
    {
        if (land.Speed == 0) return default;
        float pace = 4.6f + 1.7f * Maths.Hash(i, 0, 0), start = 5 * i;
        float quick = MathF.Sin(Time.Now * pace + start), slow = MathF.Sin(Time.Now * pace * 0.37f + start * 2);
        float strength = MathF.Min(land.Pace, 1);
        var shift = new Vector3(Sideways * (0.6f * quick + 0.4f * slow), 0, 0) * strength;
        float roll = 0.5f * MathF.Sin(Time.Now * pace + start + 0.8f) + 0.5f * slow;
        var angles = new Vector3(0, Turn * slow, Lean * roll) * strength;

        float since = Time.Now - pointsAt - DelayAt(train[i].Place.Z + Pivot.Z);
        if (pointsAt == 0 || since is < 0 or > Passing) return new(shift, angles);
        float thrown = strength * MathF.Sin(since * 13) * MathF.Exp(-3.5f * since) * (1 - since / Passing);
        return new(shift + Vector3.Right * (side * ThrowAside * thrown),
            angles + new Vector3(ThrowPitch, 0, side * ThrowLean) * thrown);
    }
}
