using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// The steel guides of a lift in its shaft, from far below the floor to far above it, with braces where nobody looks through.
public class ShaftFrame : Prop
{
    public Vector2 Size = new(5.4f, 3.6f);
    public float Below = 13, Above = 13;

    /// Between the floor and this height it has no braces.
    public float Clear = 4.6f;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        const float Bay = 3.2f;
        var steel = Brickwork.Rust.Shade(0.8f);
        foreach (var (x, z) in Corners)
        {
            var foot = new Vector3(x * Size.X / 2, -Below, z * Size.Y / 2);
            model.Add(Solid.Box(new(0.16f, Below + Above, 0.16f), bevel: 0, steel).Move(foot.WithY((Above - Below) / 2)));
        }
        for (float y = -Below; y < Above - Bay; y += Bay)
        {
            if (y + Bay > -0.5f && y < Clear) continue;
            foreach (int side in Sides)
            {
                var (low, high) = (new Vector3(-Size.X / 2, y, side * Size.Y / 2),
                    new Vector3(Size.X / 2, y + Bay, side * Size.Y / 2));
                model.Add(Bar(low, high, 0.05f, steel));
                model.Add(Bar(low.WithY(y + Bay), high, 0.07f, steel));
            }
        }
    }
}
