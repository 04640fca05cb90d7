namespace Halvex.Game;

/// Sparks of the interface: copies of its first child fly out from the middle and fade. It starts whenever it is switched on.
public class Glitter : Component
{
    public int count = 16;
    public float seconds = 0.7f;

    /// Sparks start on a ring of the first size and fly to one of the second.
    public Vector2 from;
    public Vector2 to = new(160);

    /// How far a spark has sunk at its end; below 0 it rises.
    public float fall;

    /// Without end, one spark after another; otherwise all at once.
    public bool loops;

    readonly List<Graphic> sparks = [];
    float elapsed;

    protected override void OnCreated()
    {
        Graphic first = Transform.Children[0].Get<Graphic>()!;
        sparks.Add(first);
        while (sparks.Count < count) sparks.Add(first.Copy(Transform));
    }

    protected override void OnEnabled()
    {
        elapsed = 0;
        Place();
    }

    protected override void OnFrame()
    {
        elapsed += Time.UnscaledDelta;
        Place();
        if (!loops && elapsed >= seconds) Object.IsOn = false;
    }

    void Place()
    {
        for (int i = 0; i < sparks.Count; i++)
        {
            float lives = elapsed / seconds - (loops ? (float)i / count : 0);
            int round = loops ? Maths.FloorToInt(lives) : 0;
            float age = round < 0 ? 1 : Maths.Clamp01(lives - round), left = 1 - age;
            float angle = (i + Maths.Hash(i, round, 0) * (loops ? count : 1)) * MathF.Tau / count;
            float flown = (1 - left * left * left) * float.Lerp(0.4f, 1, Maths.Hash(i, round, 1));

            Vector2 place = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * Vector2.Lerp(from, to, flown);
            sparks[i].Transform.LocalPosition = new(place.X, place.Y - fall * age * age, 0);
            sparks[i].Transform.LocalScale = new(float.Lerp(0.45f, 1, Maths.Hash(i, round, 2)) * MathF.Sqrt(left));
            sparks[i].Alpha = Maths.Clamp01(2 * left) * (loops ? Maths.Clamp01(5 * age) : 1);
        }
    }
}
