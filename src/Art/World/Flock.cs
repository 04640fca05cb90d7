/*
 * Makes one mesh for each wing position in Beat when the component is created, and shares these
 * meshes between all birds. On each frame every bird gets a place, a heading and a mesh worked out
 * from the time alone, so no state is carried from one frame to the next. Count and the colours
 * are used just once, at creation, while Range, Speed and BeatsPerSecond can change at any time.
 */
namespace Halvex.Art;

/// Birds, or butterflies when they are small, that wheel about the object's place.
public class Flock : Component
{
    /// The lift of the wing tips in each picture of a beat, as a share of their span.
    static readonly float[] Beat = [0.15f, 0.55f, 0.7f, 0.4f, 0, -0.4f, -0.5f, -0.2f];

    public int Count = 5;
    public float Span = 1;
    public Vector3 Range = new(12, 2, 9);
    public float Speed = 5;
    public float BeatsPerSecond = 2.5f;
    public Color Color = Color.Hex("F2EEE2");
    public Color Tips = Color.Hex("3A3D40");

    /// <summary>
    /// Stays empty when the app is headless, which leaves OnFrame nothing to go through.
    /// </summary>
    MeshRenderer[] birds = [];
    Mesh[] pictures = [];

    protected override void OnCreated()
    {
        Enabled = !App.IsHeadless;
        if (App.IsHeadless) return;
        pictures = Array.ConvertAll(Beat, Bird);
        birds = new MeshRenderer[Count];
        for (int i = 0; i < Count; i++)
        {
            var bird = new MeshRenderer { Mesh = pictures[0], CastsShadow = false, MaxDistance = 100 * Span };
            birds[i] = new SceneObject("Bird", Transform).Attach(bird);
        }
    }

    protected override void OnFrame()
    {
        for (int i = 0; i < birds.Length; i++)
        {
            var place = PlaceOf(i, Time.Now);
            birds[i].Transform.LocalPosition = place;
            // The bird faces the place where it will be a tenth of a second later.
            var heading = Quaternion.LookRotation(PlaceOf(i, Time.Now + 0.1f) - place);
            birds[i].Transform.LocalRotation = heading * Quaternion.Euler(0, 0, -15);
            // Small ones, with a span up to 0.3, never glide. The others do while their own slowly
            // changing noise is above 0.1.
            bool glides = Span > 0.3f && Noise.At(Time.Now * 0.4f, i * 3, 0) > 0.1f;
            // Gliding holds the first picture. Otherwise the beats so far, times 8, pick one: bird
            // 0 after 1 second has 2.5 * 8 = 20, and 20 % 8 = 4. The 0.37 keeps the birds out of
            // step.
            birds[i].Mesh = pictures[glides ? 0 : (int)((Time.Now * BeatsPerSecond + i * 0.37f) * Beat.Length) % Beat.Length];
        }
    }

    Vector3 PlaceOf(int bird, float time)
    {
        // Dividing by Range.X turns speed into radians per second, so it must not be zero: 5 / 12
        // is about 0.42, a round in some 15 seconds.
        float angle = time * Speed / Range.X + bird * 0.45f;
        float wander = 0.8f + 0.3f * Noise.At(angle * 0.9f, bird * 5, 0);
        return new Vector3(MathF.Sin(angle) * wander, Noise.At(angle * 1.7f, bird * 5, 9), MathF.Cos(angle) * wander) * Range;
    }

    Mesh Bird(float lift)
    {
        var feathers = new Paint(Color, Leaf: 0.6f);
        var elbow = new Vector3(0.45f, lift * 0.5f, 0.16f);
        var behind = new Vector3(0.45f, lift * 0.5f, -0.18f);
        var half = new Shape()
            .Face(Vector3.Up, feathers, new(0, 0, 0.16f), elbow, behind, new(0, 0, -0.16f))
            .Face(Vector3.Up, feathers.With(Tips), elbow, new(1, lift * 0.8f, -0.15f), behind)
            .Face(Vector3.Up, feathers, new(0, 0, -0.1f), new(0.12f, 0, -0.55f), new(0, 0, -0.48f))
            .WithBack();
        var body = Solid.Ball(1, sides: 4, rings: 2, feathers).Scale(0.08f, 0.08f, 0.42f);
        // The wing tips are modelled at x = 1 and -1, two apart, so half of Span brings them to
        // the full span.
        return body.Add(half).Add(half.Scale(-1, 1, 1)).Scale(Span / 2).ToMesh();
    }
}
