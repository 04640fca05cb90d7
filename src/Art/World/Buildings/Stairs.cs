/*
 * Build fills each step with a row of slabs, which are cut a little too large so that they run
 * into one another. Hull replaces the steps with a smooth ramp of the same Size.
 */
namespace Halvex.Art;

/// Stone steps that climb from the origin along z.
public class Stairs : Prop
{
    public Vector3 Size = new(5, 2.4f, 4.5f);

    protected override string SurfaceTag => "ground";

    public override void Build(Model model)
    {
        int steps = (int)MathF.Round(Size.Y / 0.24f);
        int slabs = Math.Max(1, (int)(Size.X / 1.6f));
        // The default Size makes 10 steps of 3 slabs, each about 1.67 by 0.24 by 0.45.
        var slab = Size / new Vector3(slabs, steps, steps);
        for (int step = 0; step < steps; step++)
        {
            for (int i = 0; i < slabs; i++)
            {
                var paint = Paints.Stone.Shade(model.Dice.Range(0.88f, 1.14f));
                var stone = model.Box(slab + new Vector3(-0.015f, 0.2f, 0.1f), 0.035f, paint).Turn(0, model.Dice.Spread(0.8f), 0);
                // The stone is 0.2 taller than its step, so lowering it by 0.1 keeps its top
                // level: the first one still ends at 0.24.
                var middle = new Vector3(i + 0.5f, step + 0.5f, step + 0.5f) * slab - new Vector3(Size.X / 2, 0.1f, 0);
                model.Add(stone.Move(middle).Weathered(moss: 0.5f));
            }
        }
    }

    /// Feet meet a ramp, so that a runner does not judder.
    public override Shape Hull() => new Plate(Size)
        .Cut(Vector3.Zero, new Vector3(0, Size.Z, -Size.Y))
        .ToShape(0, Paints.Stone)
        .Move(0, Size.Y / 2, Size.Z / 2);
}
