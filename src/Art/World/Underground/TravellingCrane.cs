using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A lattice beam across the nave along x, with its trolley and a bucket of ore on chains. Its origin is the beam's middle.
public class TravellingCrane : Prop
{
    public float Span = 19.4f;

    /// Where the trolley stands, and how far below the beam the bucket hangs.
    public float Trolley = 3, Drop = 2.2f;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        var (left, right) = (Vector3.Left * Span / 2, Vector3.Right * Span / 2);
        var paint = Enamel(Color.Hex("9A7428"));
        foreach (int side in Sides)
        {
            var z = Vector3.Forward * (side * 0.6f);
            model.Add(Girder(left + z, right + z, model.IsFar ? 0.7f : 0.62f, paint));
            model.Add(model.Box(new(0.7f, 0.5f, 2.2f), 0.05f, Paints.Iron).Move(side * (Span / 2 - 0.2f), -0.2f, 0));
        }
        var hook = new Vector3(Trolley, -0.3f, 0);
        model.Add(model.Box(new(1.3f, 0.5f, 1.9f), 0.05f, Steelwork.Frame).Move(hook + Vector3.Up * 0.7f));
        float rim = 0.62f;
        foreach (var (x, z) in Corners)
            model.Add(Bar(hook, hook + new Vector3(x * rim, -Drop, z * rim), 0.025f, Paints.Iron));
        Vector2[] tub = [new(0, -0.95f), new(0.55f, -0.95f), new(0.88f, 0), new(0.78f, 0), new(0.7f, -0.2f), new(0, -0.2f)];
        var bucket = Solid.Lathe(tub, model.Sides(12), Brickwork.Rust);
        for (int i = 0; i < 9; i++)
        {
            var at = new Vector3(MathF.Cos(i * 2.4f), 0, MathF.Sin(i * 2.4f)) * (0.08f * i);
            bucket.Add(Ore.Lump(0.24f, model.Dice).Move(at + Vector3.Up * (0.12f - 0.02f * i)));
        }
        model.Add(bucket.Move(hook + Vector3.Down * Drop));
    }
}
