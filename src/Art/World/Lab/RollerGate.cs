/*
 * Builds a gate from two posts, a lintel and a stack of slats, with a lamp above. Open sets the
 * height of the lowest slat, and Build and Blocks both reckon from it, so the solid part rises
 * with the visible one.
 */
using static Halvex.Art.Labwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A slatted gate along x in a hazard frame, drawn up by a share of its height. It faces -z.
public class RollerGate : Prop
{
    public Vector2 Size = new(6, 4);
    /// <summary>
    /// From 0 for shut to 1 for fully drawn up, when slats, lower band and block are gone.
    /// </summary>
    public float Open;
    public Color Color = Color.Hex("7D8990");

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        const float Slat = 0.22f;
        foreach (int side in Sides)
        {
            model.Add(model.Block(new(0.3f, Size.Y, 0.5f), Vector3.Right * (side * (Size.X / 2 + 0.1f)), Frame));
            // The band is made along x, so a quarter turn about z stands it up against the post.
            model.Add(Steelwork.HazardBand(Size.Y - 0.4f, 0.2f, 0.53f).Turn(0, 0, 90)
                .Move(side * (Size.X / 2 + 0.1f), Size.Y / 2, 0));
        }
        model.Add(model.Block(new(Size.X + 0.7f, 0.6f, 0.7f), Vector3.Up * Size.Y, Frame));
        float low = Size.Y * Open;
        // Only whole slats are laid. With a height of 4 and Open at 0.25, the gate starts at 1 and
        // the 3 above it take 13.
        int slats = (int)((Size.Y - low) / Slat);
        for (int i = 0; i < slats; i++)
        {
            var paint = Coated(Color.Shade(model.Dice.Range(0.94f, 1.06f)));
            model.Add(model.Block(new(Size.X, Slat - 0.02f, 0.1f), Vector3.Up * (low + i * Slat), paint));
        }
        if (Open < 1) model.Add(Steelwork.HazardBand(Size.X, 0.2f, 0.14f).Move(0, low + 0.1f, 0));
        model.Add(Block(new(0.4f, 0.16f, 0.1f), new(0, Size.Y + 0.24f, -0.38f), Lit(AmberLight, 0.4f)));
    }

    /// <summary>
    /// The block fills what the gate still shuts: in that same case its middle is at 2.5 and its
    /// height 3, from 1 to 4.
    /// </summary>
    public override IEnumerable<Bounds> Blocks() => Open < 1
        ? [new(new(0, Size.Y * (1 + Open) / 2, 0), new(Size.X, Size.Y * (1 - Open), 0.12f))]
        : [];
}
