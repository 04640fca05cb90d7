/*
 * Makes low props of six forms, all fitted to the inherited Size. Parts picks one builder by Form,
 * and each builder yields its shapes one at a time, so its random draws happen only as the shapes
 * are taken. Pieces are given as shares of Size, while blocks, panels and solids take real lengths
 * and so multiply by Size themselves. Details wrapped in OnBothFaces are described once, for the
 * -z side.
 */
using static Halvex.Art.Brickwork;
using static Halvex.Art.Townwork;
using static Halvex.Art.Tunnelwork;

namespace Halvex.Art;

/// What the shaft's workmen left, waist high. It looks the same from both sides.
public class ShaftFitting : Fitting
{
    public enum Forms { Lockers, Tools, Pump, Cage, Pipes, Drum }

    public Forms Form;

    public ShaftFitting() => Color = Color.Hex("4E6A62");

    protected override string SurfaceTag => Form == Forms.Drum ? "wood" : "metal";

    /// <summary>
    /// The last arm also takes any value that has no arm of its own, so a new form without one is
    /// built as a drum.
    /// </summary>
    protected override IEnumerable<Shape> Parts(Model model) => Form switch
    {
        Forms.Lockers => Lockers(model),
        Forms.Tools => Tools(model),
        Forms.Pump => Pump(model),
        Forms.Cage => Cage(model),
        Forms.Pipes => Pipes(model),
        _ => Drum(model),
    };

    IEnumerable<Shape> Lockers(Model model)
    {
        // Doors come out near 0.3 wide and then stretch to fill the width: 1.6 / 0.3 rounds to 5
        // doors of 0.32. A width under 0.15 would round to none, hence the least of 1.
        int doors = Math.Max(1, (int)MathF.Round(Size.X / 0.3f));
        float width = Size.X / doors;
        yield return Piece(model, new(1, 0.06f, 0.94f), Vector3.Zero, Iron);
        for (int i = 0; i < doors; i++)
        {
            // Centre of door i, measured from the middle: with 5 doors of 0.32 they run from -0.64
            // to 0.64. The block is 0.012 narrower than its share, which leaves a dark joint
            // between doors.
            float x = (i + 0.5f) * width - Size.X / 2;
            var paint = Enamel(Color.Shade(model.Dice.Range(0.85f, 1.15f)));
            yield return model.Block(new(width - 0.012f, Size.Y * 0.94f, Size.Z), new(x, Size.Y * 0.06f, 0), paint).Grimy(0.6f);
            // Slots and handle are gathered in one shape first, so that a single OnBothFaces
            // serves them all.
            var face = new Shape();
            for (int slot = 0; slot < 3; slot++)
                face.Add(Panel(width * 0.5f, 0.018f, new(x, Size.Y * (0.78f + slot * 0.045f), 0), Paints.Gloom));
            face.Add(Panel(0.03f, 0.1f, new(x + width * 0.3f, Size.Y * 0.5f, -0.01f), Paints.Steel));
            yield return OnBothFaces(face);
        }
    }

    /// A chest of drawers on wheels, with its spanners on top.
    IEnumerable<Shape> Tools(Model model)
    {
        // The body reaches 0.9 of the height and the rubber top starts at 0.88, so they overlap
        // and no seam opens. The spanners lie at 0.94, where the top ends.
        yield return Piece(model, new(0.96f, 0.78f, 0.94f), new(0, 0.12f, 0), Enamel(Color));
        yield return Piece(model, new(1.02f, 0.06f, 1.02f), new(0, 0.88f, 0), Rubber);
        foreach (var (x, z) in Corners)
            yield return model.Wheel(0.07f, 0.05f).Turn(0, 90, 0).Move(x * Size.X * 0.36f, 0.07f, z * Size.Z * 0.32f);
        for (int drawer = 0; drawer < 4; drawer++)
        {
            // Drawers start at 0.16, 0.34, 0.52 and 0.7 of the height and are 0.15 high, so 0.03
            // stays free between them and the last ends at 0.85, under the top. The handle is
            // added before OnBothFaces, and so goes to both sides with its drawer.
            var foot = Vector3.Up * (Size.Y * (0.16f + drawer * 0.18f));
            yield return OnBothFaces(Panel(Size.X * 0.84f, Size.Y * 0.15f, foot, Enamel(Color.Shade(1.2f)))
                .Add(Block(new(Size.X * 0.5f, 0.025f, 0.03f), foot + new Vector3(0, Size.Y * 0.1f, -0.01f), Paints.Steel)));
        }
        for (int tool = 0; tool < 4; tool++)
        {
            // Each spanner is turned while it still lies at the origin, so it twists about its own
            // middle and keeps its place in the row.
            var spanner = Block(new(0.05f, 0.03f, Size.Z * 0.6f), Vector3.Zero, Paints.Steel).Turn(0, model.Dice.Spread(30), 0);
            yield return spanner.Move((tool - 1.5f) * Size.X * 0.22f, Size.Y * 0.94f, 0);
        }
    }

    /// Two cylinders and a flywheel on a skid, with a dial.
    IEnumerable<Shape> Pump(Model model)
    {
        yield return Steelwork.HazardBand(Size.X, height: Size.Y * 0.12f, Size.Z).Move(0, Size.Y * 0.06f, 0);
        foreach (int side in Sides)
        {
            // Each cylinder stands on the skid, whose top is at 0.12. At 0.25 of the width from
            // the middle, the widest collar, 0.23 in radius, spans 0.02 to 0.48, so the two
            // neither touch nor pass the ends.
            var foot = new Vector3(side * Size.X * 0.25f, Size.Y * 0.12f, 0);
            yield return Solid.Cylinder(
                Size.X * 0.2f, Size.X * 0.2f, Size.Y * 0.66f, model.Sides(12), Enamel(Color), bevel: 0.03f)
                .Move(foot);
            yield return Solid.Cylinder(Size.X * 0.23f, Size.X * 0.23f, 0.05f, model.Sides(12), Rust)
                .Move(foot + Vector3.Up * (Size.Y * 0.3f));
            yield return Solid.Cylinder(Size.X * 0.14f, 0.05f, Size.Y * 0.2f, model.Sides(10), Steelwork.Copper)
                .Move(foot + Vector3.Up * (Size.Y * 0.66f));
        }
        // The shaft runs at 0.9 of the height, through both copper cones, which reach from 0.78 to
        // 0.98.
        yield return Solid.Rod(
            new(-Size.X * 0.25f, Size.Y * 0.9f, 0), new(Size.X * 0.25f, Size.Y * 0.9f, 0), 0.06f, 0.06f, sides: 8, Rust);
        yield return OnBothFaces(Ring(Size.Y * 0.26f, 0.06f, model.Sides(14), Enamel(Color.Hex("A8602C"))).Turn(-90, 0, 0)
            .Move(0, Size.Y * 0.42f, 0.05f));
        yield return OnBothFaces(Steelwork.Disc(0.08f, 0.04f, sides: 10, Lit(Cream, 0.06f)).Move(0, Size.Y * 0.8f, 0.1f));
    }

    /// A side of the lift's cage.
    IEnumerable<Shape> Cage(Model model)
    {
        // Rails at 0, 0.47 and 0.93 are 0.07 high, so the last ends just at the full height. The
        // sheet fills the lower opening and the bars the upper one.
        foreach (float y in (float[])[0, 0.47f, 0.93f]) yield return Piece(model, new(1, 0.07f, 0.3f), new(0, y, 0),
            Enamel(Steelwork.Amber));
        foreach (int side in Sides) yield return Piece(model, new(0.07f, 1, 0.4f), new(side * 0.465f, 0, 0), Iron);
        yield return Piece(model, new(0.94f, 0.42f, 0.12f), new(0, 0.05f, 0), Enamel(Color)).Grimy();
        // The width is cut into whole steps of at least 0.11, and the loop skips both ends, where
        // the posts stand. A width of 1.6 gives 14 steps and 13 bars; below 0.22 there are none.
        int bars = (int)(Size.X / 0.11f);
        for (int bar = 1; bar < bars; bar++)
            yield return Piece(model, new(0.025f, 0.44f, 0.05f), new(bar / (float)bars - 0.5f, 0.5f, 0), Paints.Steel);
    }

    /// Cut lengths in a rack.
    IEnumerable<Shape> Pipes(Model model)
    {
        const int Rows = 4;
        // Four rows of pipes fill the height exactly, so the height alone sets their thickness,
        // and the depth only how many lie side by side.
        float radius = Size.Y / Rows / 2;
        for (int row = 0; row < Rows; row++)
        {
            // Only whole pipes count: a height of 1 gives pipes 0.25 thick, and a depth of 0.8
            // holds 3. A depth below one pipe leaves the rack empty.
            int count = (int)(Size.Z / (2 * radius));
            for (int i = 0; i < count; i++)
            {
                // Subtracting (count - 1) / 2 centres the row: three pipes of 0.25 lie at -0.25, 0
                // and 0.25.
                var middle = new Vector3(0, (row + 0.5f) * 2 * radius, (i - (count - 1) / 2f) * 2 * radius);
                // The random cut is taken from half the length, so a pipe shortens by the same
                // amount at both ends.
                var half = Vector3.Right * (Size.X / 2 - model.Dice.Value * 0.06f);
                var paint = model.Dice.Chance(0.4f)
                    ? Rust.With(Color.Hex("5C4A3A"))
                    : Enamel(Color.Shade(model.Dice.Range(0.8f, 1.15f)));
                yield return Solid.Rod(middle - half, middle + half, radius * 0.96f, radius * 0.96f, model.Sides(10), paint)
                    .Add(Steelwork.Disc(radius * 0.7f, Size.X - 0.1f, sides: 8, Paints.Gloom).Turn(0, 90, 0).Scale(1.001f, 1, 1)
                        .Move(middle));
            }
        }
        foreach (int side in Sides) yield return Piece(model, new(0.05f, 1.02f, 1.06f), new(side * 0.3f, 0, 0), Iron);
    }

    /// A drum of cable that stands on its rim.
    IEnumerable<Shape> Drum(Model model)
    {
        float radius = Size.Y / 2;
        var boards = new Paint("8A6642", Detail.GrainAcross);
        foreach (int side in Sides)
        {
            var rim = Steelwork.Disc(radius, 0.07f, model.Sides(16), boards)
                .Add(Steelwork.Disc(radius * 0.2f, 0.09f, sides: 8, Iron));
            for (int plank = 0; plank < 4; plank++)
            {
                // Joints stand at -0.6, -0.2, 0.2 and 0.6 of the radius. They are 0.078 deep
                // against the rim's 0.07, so they show as dark lines on both sides of it.
                var joint = new Vector3((plank - 1.5f) * radius * 0.4f, -radius * 0.85f, 0);
                rim.Add(Block(new(0.03f, radius * 1.7f, 0.078f), joint, boards.Shade(0.5f)));
            }
            // Raised by its radius, the rim rests on the floor; moved in by half its own thickness
            // of 0.07, its outer face ends flush with Size.Z.
            yield return rim.Move(0, radius, side * (Size.Z / 2 - 0.035f));
        }
        for (int turn = 0; turn < 6; turn++)
        {
            // Six rings share what the two rims leave, Size.Z - 0.14. With a depth of 0.74 that is
            // 0.6, so rings 0.1 wide sit from -0.25 to 0.25. The radius alternates so that they
            // read as separate turns of cable.
            float z = ((turn + 0.5f) / 6 - 0.5f) * (Size.Z - 0.14f);
            yield return Steelwork.Disc(radius * (turn % 2 == 0 ? 0.76f : 0.7f), (Size.Z - 0.14f) / 6, model.Sides(14),
                Enamel(Color.Shade(0.7f)))
                .Move(0, radius, z);
        }
    }
}
