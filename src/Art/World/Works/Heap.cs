/*
 * Builds a rounded mound by turning a profile of unit size about the vertical axis, stretching it
 * to `Radius` and `Height`, and roughening it with noise.
 */
namespace Halvex.Art;

/// Sand or grit as it lies when poured.
public class Heap : Prop
{
    public float Radius = 1;
    public float Height = 0.7f;
    public Color Color = Color.Hex("C4A272");

    protected override string SurfaceTag => "arena";

    public override void Build(Model model)
    {
        Vector2 foot = new(0.78f, 0.14f), flank = new(0.45f, 0.55f), shoulder = new(0.14f, 0.93f);
        Vector2[] slope = [Vector2.UnitX, foot, flank, shoulder, Vector2.UnitY];
        var heap = Solid.Lathe(slope, model.Sides(18), new Paint(Color, Detail.Ground), crease: 0.2f)
            .Scale(Radius, Height, Radius);
        // Follows the scaling, so bumps keep their size on a larger heap. Points move towards or
        // away from the origin, which leaves the foot at height 0.
        model.Add(heap.Change((ref vertex) => vertex.Position *= 1 + 0.14f * Noise.At(vertex.Position * 2.5f)));
    }
}
