using static Halvex.Art.Snowwork;

namespace Halvex.Art;

/// Snow that the wind or a shovel has heaped up.
public class Drift : Prop
{
    public Vector3 Size = new(3, 0.5f, 1.8f);

    public override bool IsRooted => true;

    public override Sight Sight => Size.Y < 0.2f ? Sight.Litter : Sight.Undergrowth;

    protected override string SurfaceTag => "snow";

    public override void Build(Model model)
    {
        Vector2[] slope = [new(0.56f, -0.15f), new(0.42f, 0.25f), new(0.26f, 0.8f), new(0.1f, 0.98f), new(0, 1)];
        // A large one needs a foot deep in the ground, or it would hang in the air on the lower side of a slope.
        if (Sight != Sight.Litter) slope = [new(0.75f, -2.4f), .. slope];
        var heap = Solid.Lathe(slope, model.Sides(Size.Y < 0.2f ? 6 : 12), Snow, crease: 0).Scale(Size.X, Size.Y, Size.Z);
        model.Add(heap.Change((ref vertex) =>
            vertex.Position *= 1 + 0.25f * Noise.At(vertex.Position / Size * 2.5f + Vector3.Up * model.Seed)));
    }
}
