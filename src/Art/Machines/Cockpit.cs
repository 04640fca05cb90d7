/*
 * Builds either the frame round the pilot's view or a free-standing armour plate, as Part says.
 * Both take their enamel from Color through Armour, which is worked out at each use, so Color must
 * be set before BuildPart runs. The frame stands some 0.8 m ahead of the eye and carries the
 * panel, whose needles and lamps are set by the model's dice.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// What the pilot of a walker sees of it. The frame's origin is his eye; a plate stands on its own.
public class Cockpit : Machine
{
    public enum Pieces { Frame, Plate }

    static readonly Vector3 PlateSize = new(0.62f, 0.6f, 0.1f);
    static readonly Color[] Signals = [.. new[] { "60E0FF", "FFB040", "70F090" }.Select(Color.Hex)];

    public Pieces Part;
    public Color Color = Color.Hex("6A6C4A");

    Paint Armour => Steelwork.Enamel(Color);

    /// <summary>
    /// Only the plate blocks anything. Its bounds come from PlateSize alone, so the deeper amber
    /// strip does not count.
    /// </summary>
    public override IEnumerable<Bounds> Blocks() => Part == Pieces.Plate ? [Standing(PlateSize.X, PlateSize.Y, PlateSize.Z)] : [];

    protected override void BuildPart(Model model)
    {
        if (Part == Pieces.Plate) AddPlate(model);
        else AddFrame(model);
    }

    void AddPlate(Model model)
    {
        foreach (int side in Sides)
        {
            // Two halves, each 0.31 wide with its middle 0.155 from the centre, meet at x = 0.
            model.Add(model.Block(PlateSize with { X = PlateSize.X / 2 }, Vector3.Right * side * PlateSize.X / 4, Armour));
            model.Add(Steelwork.Disc(0.025f, 0.14f, sides: 6, Paints.Steel).Move(side * 0.22f, PlateSize.Y - 0.14f, 0));
        }
        model.Add(model.Block(new(PlateSize.X, 0.06f, 0.14f), Vector3.Up * (PlateSize.Y - 0.04f),
            Steelwork.Enamel(Steelwork.Amber)));
    }

    void AddFrame(Model model)
    {
        foreach (int side in Sides)
        {
            Vector3 sill = new(side * 0.56f, -0.42f, 0.8f), shoulder = new(side * 0.62f, 0.12f, 0.78f),
                brow = new(side * 0.42f, 0.345f, 0.74f);
            // Each side's pipe ends at x = 0 at the brow's height and depth, where it meets the
            // other's.
            model.Add(Pipe(model, 0.03f, Armour, sill, shoulder, shoulder + new Vector3(-side * 0.01f, 0.03f, 0), brow,
                brow.WithX(0)));
            model.Add(Pipe(model, 0.022f, Dark, shoulder, shoulder + new Vector3(side * 0.5f, 0.04f, -0.1f)));
            model.Add(Solid.Box(0.3f, 0.16f, 0.2f, bevel: 0.02f, Armour).Turn(-25, side * 18, side * -12)
                .Move(side * 0.42f, -0.41f, 0.76f));
        }
        model.Add(Panel(model).Turn(35, 0, 0).Move(0, -0.345f, 0.8f));
    }

    /// Faces the pilot: three dials, rows of lamps, and the keys.
    Shape Panel(Model model)
    {
        var panel = Solid.Box(0.62f, 0.15f, 0.06f, bevel: 0.015f, Dark);
        for (int dial = -1; dial <= 1; dial++)
        {
            var middle = new Vector3(dial * 0.1f, 0.018f, -0.034f);
            // Rim, face and needle share a middle and get thicker, 0.012, 0.016 and 0.022, so each
            // shows in front of the last. The needle is turned before it is moved, or it would
            // swing about the panel's middle.
            panel.Add(Steelwork.Disc(0.042f, 0.012f, sides: 16, Paints.Steel).Move(middle))
                .Add(Steelwork.Disc(0.035f, 0.016f, sides: 16, Lit(Signals[dial + 1].Shade(0.6f), glow: 0.06f)).Move(middle))
                .Add(Block(new(0.005f, 0.032f, 0.022f), Vector3.Zero, Dark).Turn(0, 0, model.Dice.Spread(70)).Move(middle));
        }
        foreach (int side in Sides)
        {
            for (int i = 0; i < 8; i++)
            {
                var lamp = Lit(model.Dice.Pick(Signals), model.Dice.Chance(0.6f) ? 0.12f : 0);
                // Whole-number division gives two rows of four: lamp 5 is in column 1 of row 1, at
                // x = 0.208 and y = 0.007.
                panel.Add(Block(new(0.018f, 0.014f, 0.01f),
                    new(side * (0.18f + i % 4 * 0.028f), 0.035f - i / 4 * 0.028f, -0.032f), lamp));
            }
        }
        return panel.Add(Ring(0.016f, 0.005f, sides: 10, Steelwork.Enamel(Steelwork.Amber)).Turn(90, 0, 0)
            .Move(0.2f, -0.025f, -0.05f));
    }
}
