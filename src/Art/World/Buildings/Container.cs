/*
 * A plain box fills the inside, and posts, rails, door rods and two ribbed walls cover it. The box
 * is smaller than Size, which leaves room for the walls to lie between it and the frame's outer
 * edge.
 */
namespace Halvex.Art;

/// A shipping container along x, with doors at both ends.
public class Container : Prop
{
    static readonly Vector3 Size = new(6, 2.5f, 2.4f);

    public Color Color = Color.Hex("3F7374");

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        var steel = new Paint(Color, Detail.Metal, Gloss: 0.18f);
        var frame = steel.Shade(0.8f);
        model.Add(model.Box(Size - new Vector3(0.1f, 0.04f, 0.16f), 0, steel).Move(0, Size.Y / 2, 0));
        foreach (var (x, z) in Corners)
        {
            var post = model.Box(new(0.16f, Size.Y, 0.16f), 0.015f, frame);
            model.Add(post.Move(x * (Size.X / 2 - 0.08f), Size.Y / 2, z * (Size.Z / 2 - 0.08f)));
            var rail = model.Box(new(Size.X, 0.15f, 0.12f), 0.015f, frame);
            // Here x picks the height instead of an end: -1 puts the rail at 0.07 and 1 at 2.43.
            // Four corners thus give a low and a high rail on both long sides.
            model.Add(rail.Move(0, Size.Y / 2 + x * (Size.Y / 2 - 0.07f), z * (Size.Z / 2 - 0.05f)));
            // With both signs of z, each end gets four rods, at 0.2 and 0.7 on either side of the
            // middle.
            foreach (float outward in (ReadOnlySpan<float>)[0.2f, 0.7f])
            {
                var foot = new Vector3(x * Size.X / 2, 0.12f, z * outward);
                model.Add(Solid.Rod(foot, foot with { Y = Size.Y - 0.12f }, 0.024f, 0.024f, sides: 4, Paints.Steel));
            }
        }
        foreach (int side in Sides)
        {
            var wall = Roofing.Corrugated(model, Size.X - 0.2f, Size.Y - 0.1f, steel);
            wall.Add(Banner.Emblem(0.55f, new Paint(Paints.Cream, Detail.Metal)).Move(Size.X * 0.28f, Size.Y * 0.58f, 0.03f));
            // The wall is moved out before it is turned by 0 or 180 degrees, so the turn carries
            // it to its own long side.
            model.Add(wall.Move(Vector3.Forward * (Size.Z / 2 - 0.03f)).Turn(0, 90 + side * 90, 0));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, Size.Z)];
}
