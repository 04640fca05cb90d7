/*
 * Builds a gate of two posts and a beam, with lamps and spray nozzles. Size measures the opening,
 * so the posts stand outside its width and the beam lies on top of its height. The collision boxes
 * cover the posts alone, which leaves the way through free. A light inside the arch is added on
 * creation, except for patterns.
 */
using static Halvex.Art.Labwork;

namespace Halvex.Art;

/// A gate of nozzles and light that one walks through along z.
public class WashArch : Prop
{
    public Vector2 Size = new(3.6f, 3.1f);
    public Color Light = TealLight;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        const float Depth = 0.9f, Post = 0.45f;
        foreach (int side in Sides)
        {
            // Puts the post's inner face at the edge of the opening: for 3.6 the middle lies at
            // 2.025 and the face at 1.8.
            float x = side * (Size.X + Post) / 2;
            model.Add(model.Box(new(Post, Size.Y, Depth), 0.04f, Coated(Enamelled)).Move(x, Size.Y / 2, 0));
            model.Add(model.Box(new(Post + 0.06f, 0.4f, Depth + 0.06f), 0.02f, Frame).Move(x, 0.2f, 0));
            foreach (int end in Sides)
                model.Add(model.Box(new(0.06f, Size.Y - 0.6f, 0.05f), 0, Townwork.Lit(Light, 0.4f))
                    .Move(x - side * 0.12f, Size.Y / 2 + 0.1f, end * Depth / 2));
            for (int i = 0; i < 6; i++)
            {
                float y = 0.7f + i * 0.38f;
                // Subtracting along side points both rows inward, 0.12 out from the posts. The
                // heights run from 0.7 to 2.6 whatever Size.Y is, so a much lower arch needs other
                // numbers.
                Vector3 from = new(x - side * Post / 2, y, 0), to = new(x - side * (Post / 2 + 0.12f), y, 0);
                model.AddNear(Solid.Rod(from, to, 0.05f, 0.03f, sides: 6, Steelwork.Copper));
            }
        }
        model.Add(model.Box(new(Size.X + 2 * Post + 0.1f, 0.5f, Depth + 0.1f), 0.04f, Coated(Enamelled))
            .Move(0, Size.Y + 0.25f, 0));
        model.Add(Steelwork.HazardBand(Size.X, 0.16f, Depth + 0.13f).Move(0, Size.Y + 0.12f, 0));
        foreach (int end in Sides)
            model.Add(model.Box(new(Size.X * 0.5f, 0.1f, 0.05f), 0, Townwork.Lit(Light, 0.4f))
                .Move(0, Size.Y + 0.34f, end * (Depth / 2 + 0.06f)));
    }

    /// <summary>
    /// The 0.45 and 0.9 repeat Post and Depth, which are local to Build; keep them in step.
    /// </summary>
    public override IEnumerable<Bounds> Blocks() =>
        Sides.Select(side => new Bounds(new(side * (Size.X + 0.45f) / 2, Size.Y / 2, 0), new(0.45f, Size.Y, 0.9f)));

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!IsPattern) Townwork.Shine(this, new Vector3(0, Size.Y * 0.7f, 0), Light, brightness: 2, reach: 6, halo: 1);
    }
}
