using static Halvex.Art.Brickwork;

namespace Halvex.Art;

/// A wall along x that an arch pierces: between two piers, or across a way.
public class BrickArch : Prop
{
    const int Stones = 12;
    const float Ring = 0.45f;

    /// The clear width of the arch, and the heights at which it begins, closes and the wall ends.
    public float Span = 12, Spring = 3.4f, Crown = 6.4f, Top = 8;

    public float Depth = 1.1f;

    /// How wide the wall goes on beside the arch.
    public float Shoulder;

    protected override string SurfaceTag => "stone";

    public override void Build(Model model)
    {
        var wall = new Shape();
        for (int i = 0; i < Stones; i++)
        {
            var (from, to) = (Soffit(i), Soffit(i + 1));
            wall.Add(Solid.Extrude(Depth, bevel: 0, Brick, from, to, (to.Z, Top), (from.Z, Top)));
            var stone = Coping.Shade(model.Dice.Range(0.72f, 0.95f));
            wall.Add(Solid.Extrude(Depth + 0.16f, bevel: 0, stone,
                Soffit(i, -0.03f), Soffit(i + 1, -0.03f), Soffit(i + 1, Ring), Soffit(i, Ring)));
        }
        wall.Turn(0, 90, 0);
        foreach (int side in Sides)
        {
            if (Shoulder <= 0) break;
            var foot = Vector3.Right * (side * (Span + Shoulder) / 2);
            wall.Add(Shaft(new(Shoulder, Top, Depth), model.IsFar ? 4 : 1.6f, Brick).Move(foot));
            wall.Add(Solid.Box(new(Shoulder + 0.2f, 0.9f, Depth + 0.24f), bevel: 0.04f, Coping).Move(foot));
            wall.Add(Solid.Box(new(Shoulder + 0.2f, 0.3f, Depth + 0.24f), bevel: 0.04f, Coping).Move(foot.WithY(Spring)));
        }
        model.Add(wall.Stained(smoky: 7));
    }

    public override IEnumerable<Bounds> Blocks()
    {
        yield return new(Vector3.Up * ((Crown + Top) / 2), new(Span, Top - Crown, Depth));
        foreach (int side in Sides)
        {
            if (Shoulder > 0) yield return new(new(side * (Span + Shoulder) / 2, Top / 2, 0), new(Shoulder, Top, Depth));
        }
    }

    (float Z, float Y) Soffit(int joint, float outward = 0)
    {
        var (sin, cos) = MathF.SinCos(joint * MathF.PI / Stones);
        return (cos * (Span / 2 + outward), Spring + sin * (Crown - Spring + outward));
    }
}
