/*
 * Builds a box with a roof, corner posts and the same kind of hatch on all four sides. Hatch
 * assembles a front facing -z at the origin, and Build pushes it out to the wall and turns it
 * round the middle. Wares and panels come from the model's dice, so the sides differ. OnCreated
 * adds a single light, before the -z side only.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A little house with a lit hatch and its trade written over it: a kiosk, a ticket box, a customs post.
public class Booth : Prop
{
    const float Counter = 1.05f, Fascia = 0.5f;

    static readonly Color[] Wares = [.. new[] { "D8D2BE", "D8AA3C", "4F9C96", "8C78B0", "C07850" }.Select(Color.Hex)];

    public Vector3 Size = new(3, 2.7f, 2);
    public Color Color = Color.Hex("35605E");
    public Color Neon = Color.Hex("FFB040");
    public string Text = "NEWS";

    public override void Build(Model model)
    {
        var boards = new Paint(Color, Detail.GrainAlong, Gloss: 0.1f);
        model.Add(Block(Size, Vector3.Zero, boards));
        model.Add(model.Block(new(Size.X + 0.7f, 0.12f, Size.Z + 0.7f), Vector3.Up * Size.Y, Ironwork));
        // Four sides of radius √0.5 make a square of side 1 once turned by 45 degrees, so scaling
        // afterwards gives the roof's exact footprint. Scaled first, it would be skewed on an
        // oblong booth.
        var roof = Solid.Cylinder(MathF.Sqrt(0.5f), topRadius: 0.2f, height: 0.45f, sides: 4, Enamel(Color.Shade(0.7f)));
        roof.Turn(0, 45, 0).Scale(Size.X + 0.5f, 1, Size.Z + 0.5f);
        model.Add(roof.Move(0, Size.Y + 0.12f, 0));
        foreach (var (x, z) in Corners)
            model.Add(model.Block(new(0.14f, Size.Y, 0.14f), new(x * Size.X / 2, 0, z * Size.Z / 2), boards.Shade(1.35f)));
        for (int side = 0; side < 4; side++)
        {
            // Odd sides swap the two: for a booth of 3 by 2 they are 2 wide and 1.5 from the
            // middle.
            var (width, depth) = side % 2 == 0 ? (Size.X, Size.Z) : (Size.Z, Size.X);
            model.Add(Hatch(model, width - 0.4f, boards).Move(0, 0, -depth / 2 - 0.02f).Turn(0, side * 90, 0));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, Size.Z)];

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Shine(new Vector3(0, Size.Y - Fascia, -Size.Z / 2 - 0.9f), Neon.Mix(Warm, 0.4f), brightness: 1.3f, reach: 5.5f);
    }

    Shape Hatch(Model model, float width, Paint boards)
    {
        // What is left between counter and sign, 1.05 at the usual size. Size.Y has to exceed 1.65
        // for any opening.
        float height = Size.Y - Counter - Fascia - 0.1f;
        var hatch = Panel(width, height, Vector3.Up * Counter, Lit(Warm.Shade(0.68f), 0.07f))
            .Tint((at, _, tone) => tone.Shade(at.Y * 0.38f));
        hatch.Add(Block(new(width + 0.2f, 0.06f, 0.3f), new(0, Counter - 0.06f, -0.1f), Trim));
        // Long texts shrink to the width of the hatch; short ones stop at 0.31.
        float letters = MathF.Min(Fascia * 0.62f, width / NeonLetters.WidthOf(Text));
        hatch.Add(NeonLetters.Write(Text, letters, Lit(Neon, 0.28f)).Move(0, Size.Y - Fascia + 0.05f, 0));
        // Rounding down keeps columns at least 0.36 apart, wider than their panels of 0.3: a width
        // of 2.6 gives 7. Below 0.36 there are none.
        int columns = (int)(width / 0.36f);
        for (int i = 0; i < columns; i++)
        {
            float x = width * ((i + 0.5f) / columns - 0.5f);
            hatch.Add(Panel(0.3f, Counter - 0.3f, new(x, 0.14f, 0), boards.Shade(model.Dice.Range(0.7f, 0.9f))));
            var ware = new Paint(model.Dice.Pick(Wares).Shade(0.5f));
            hatch.Add(Panel(0.24f, model.Dice.Range(0.15f, 0.34f), new(x, Counter, -0.02f), ware));
            // Leaves out columns 1, 4, 7 and so on, so light shows between the upper wares.
            if (i % 3 != 1) hatch.Add(Panel(0.24f, 0.3f, new(x, Counter + height - 0.36f, -0.02f), ware));
        }
        return hatch;
    }
}
