/*
 * Turns Form, Size, Color and Seed into the parts of one piece of cover. Parts picks the builder
 * for the form, and SurfaceTag names the matching material. Most builders stack layers whose
 * bounds are shares of the height, then put details on the front and back with OnBothFaces, whose
 * inset has to agree with that of the layer beneath. Some pieces go straight to model.Fill instead
 * of being returned, so Parts must be enumerated to its end for these to be there.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// The things of a street or a roof that are waist high, and so are everybody's cover.
public class StreetFitting : Fitting
{
    public enum Forms { Bin, Barrier, Glass, Trough, Tyres, Trunks, Vent, Chimney, Reel, Coop, Letter, Cabinet, Skylight }

    public Forms Form;

    /// <summary>
    /// Size and Color are inherited, so their defaults are set here, where an object initializer
    /// can still replace them.
    /// </summary>
    public StreetFitting() => (Size, Color) = (new(0.9f, 1, 0.6f), Color.Hex("3E6A58"));

    /// <summary>
    /// Barriers, troughs, tyres and chimneys fall through to stone, and so does a new form until it
    /// gets an arm.
    /// </summary>
    protected override string SurfaceTag => Form switch
    {
        Forms.Bin or Forms.Vent or Forms.Letter or Forms.Cabinet => "metal",
        Forms.Glass or Forms.Skylight => "glass",
        Forms.Trunks or Forms.Reel or Forms.Coop => "wood",
        _ => "stone",
    };

    /// <summary>
    /// A form without an arm is built as a letter. The builders are iterators, so their dice are
    /// drawn only as the parts are enumerated, in the order of the yields.
    /// </summary>
    protected override IEnumerable<Shape> Parts(Model model) => Form switch
    {
        Forms.Bin => Bin(model),
        Forms.Barrier => Barrier(model),
        Forms.Glass => Glass(model),
        Forms.Trough => Trough(model),
        Forms.Tyres => Tyres(model),
        Forms.Trunks => Trunks(model),
        Forms.Vent => Vent(model),
        Forms.Chimney => Chimney(model),
        Forms.Reel => Reel(model),
        Forms.Coop => Coop(model),
        Forms.Cabinet => Cabinet(model),
        Forms.Skylight => Skylight(model),
        _ => Letter(model),
    };

    IEnumerable<Shape> Bin(Model model)
    {
        var paint = Enamel(Color);
        // The body runs on to 0.86 and the rim starts at 0.82, so the two overlap and leave no
        // slit.
        yield return Layer(model, from: 0.1f, to: 0.86f, inset: 0.05f, paint);
        yield return Layer(model, from: 0.82f, to: 0.9f, inset: 0, paint.Shade(0.85f));
        // The lid is tilted while it lies at the ground and lifted afterwards, so it pivots about
        // its own base and not about the foot of the bin.
        yield return Layer(model, from: 0, to: 0.07f, inset: 0.02f, paint.Shade(0.55f)).Turn(model.Dice.Spread(5), 0, 0)
            .Move(0, Size.Y * 0.92f, 0);
        yield return OnBothFaces(Panel(0.26f, 0.2f, Vector3.Up * (Size.Y * 0.52f), Trim), inset: 0.05f);
        foreach (var (x, z) in Corners)
        {
            yield return model.Wheel(0.08f, width: 0.06f).Move(x * Size.X * 0.36f, 0.08f, z * Size.Z * 0.36f);
            // The ribs reach 0.03 out from the body, which is inset by 0.05, but stay within the
            // rim.
            yield return Block(new(0.05f, Size.Y * 0.66f, 0.04f), new(x * Size.X * 0.28f, 0.16f, z * (Size.Z / 2 - 0.04f)),
                paint);
        }
    }

    IEnumerable<Shape> Barrier(Model model)
    {
        const float Head = 0.11f;
        float foot = Size.Z / 2, knee = Size.Y * 0.42f;
        // At least two lengths are laid, so a joint shows even in a short barrier; a size of 2
        // gives four of 0.5.
        int lengths = Math.Max(2, (int)(Size.X / 0.45f));
        for (int i = 0; i < lengths; i++)
        {
            // The outline goes once round the section: along the foot, up one side to the head and
            // down the other. The two sides mirror each other, so a change to one point needs the
            // same on its partner.
            yield return Solid.Extrude(Size.X / lengths, bevel: 0, Concrete.Shade(model.Dice.Range(1.08f, 1.2f)),
                    (-foot, 0), (foot, 0), (foot, 0.14f), (Head, knee), (Head, Size.Y),
                    (-Head, Size.Y), (-Head, knee), (-foot, 0.14f))
                .Move(Size.X * ((i + 0.5f) / lengths - 0.5f), 0, 0);
        }
        // The band is 0.02 deeper than the head, so it stands out by 0.01 on each side.
        yield return Steelwork.HazardBand(Size.X - 0.06f, height: 0.2f, depth: 2 * Head + 0.02f).Move(0, Size.Y * 0.76f, 0);
    }

    IEnumerable<Shape> Glass(Model model)
    {
        const int Panes = 3;
        foreach (int side in Sides)
            yield return model.Block(new(0.06f, Size.Y, 0.1f), Vector3.Right * (side * (Size.X / 2 - 0.03f)), Ironwork);
        foreach (float y in (float[])[0.08f, Size.Y - 0.06f])
            yield return model.Block(new(Size.X, 0.06f, 0.09f), Vector3.Up * y, Ironwork);
        // The 0.2 leaves room for the rails: at a height of 1 the panes fill 0.14 to 0.94, from
        // the top of the lower rail to the underside of the upper.
        float height = (Size.Y - 0.2f) / Panes;
        for (int i = 0; i < Panes; i++)
        {
            var glass = new Paint(Color.Shade(0.5f + 0.16f * i), Gloss: 0.9f, Glow: 0.025f);
            yield return Block(new(Size.X - 0.1f, height - 0.012f, 0.03f), Vector3.Up * (0.14f + i * height), glass);
        }
        // This inset is measured from the faces of Size and brings the strip to 0.02 from the
        // middle, just clear of the thin panes.
        yield return OnBothFaces(Panel(Size.X - 0.1f, 0.03f, Vector3.Up * (Size.Y * 0.6f), Trim), Size.Z / 2 - 0.02f);
    }

    IEnumerable<Shape> Trough(Model model)
    {
        yield return Layer(model, from: 0, to: 0.1f, inset: 0.02f, Concrete);
        yield return Layer(model, from: 0.1f, to: 0.6f, inset: 0.06f, Concrete.Shade(1.15f));
        yield return Layer(model, from: 0.6f, to: 0.7f, inset: 0, Trim);
        var hedge = new Shape();
        // The foliage writes its leaves into hedge, so hedge may be returned only after the loop
        // has added every clump.
        var leaves = new Foliage(hedge, Seed, Color.Shade(0.6f), Color.Shade(1.3f)) { Sway = 0.1f };
        // A width of 0.9 gets clumps at 0.25 and 0.67, measured from the left end.
        for (float x = 0.25f; x < Size.X - 0.1f; x += 0.42f)
        {
            var middle = new Vector3(x - Size.X / 2, Size.Y * 0.78f, 0);
            leaves.Clump(middle, new Vector3(0.3f, 0.24f, 0.27f), leaves: model.IsFar ? 12 : 36, leafLength: 0.15f, coreSides: 6);
        }
        yield return hedge.WithBack();
    }

    IEnumerable<Shape> Tyres(Model model)
    {
        const int Count = 4;
        for (int i = 0; i < Count; i++)
        {
            // The third tyre from the ground is painted and draws no shade from the dice.
            var paint = i == 2 ? Trim.Shade(0.8f) : Rubber.Shade(model.Dice.Range(1.2f, 1.7f));
            yield return Ring(Size.X / 2, Size.Y / Count, model.Sides(14), paint)
                .Move(model.Dice.Spread(0.04f, 0, 0.04f).WithY(i * Size.Y / Count));
        }
    }

    IEnumerable<Shape> Trunks(Model model)
    {
        const int Count = 3;
        Color[] leathers = [Color, Paints.Wood, Color.Mix(Paints.Cream, 0.45f)];
        for (int i = 0; i < Count; i++)
        {
            var size = new Vector3(Size.X - i * 0.08f, Size.Y / Count - 0.01f, Size.Z - i * 0.05f);
            // Starting at Seed gives neighbouring trunks different leathers and varies the stack:
            // a seed of 1 gives the order 1, 2, 0. Count has to equal the number of leathers, and
            // Seed must not be negative.
            var trunk = model.Block(size, Vector3.Zero, new Paint(leathers[(i + Seed) % Count], Detail.Cloth, Gloss: 0.15f));
            // The straps are slightly larger than the trunk in height and depth, so their faces do
            // not coincide with its own.
            foreach (int side in Sides)
                trunk.Add(Block(new(0.05f, size.Y + 0.008f, size.Z + 0.016f), Vector3.Right * (side * size.X * 0.3f), Rubber));
            trunk.Add(Block(new(0.16f, 0.04f, size.Z + 0.06f), Vector3.Up * (size.Y / 2), Steelwork.Copper));
            yield return trunk.Turn(0, model.Dice.Spread(7), 0).Move(0, i * Size.Y / Count, 0);
        }
    }

    IEnumerable<Shape> Vent(Model model)
    {
        var paint = Enamel(Color);
        yield return Layer(model, from: 0, to: 0.12f, inset: 0.08f, Ironwork);
        yield return Layer(model, from: 0.12f, to: 0.92f, inset: 0.02f, paint);
        yield return Layer(model, from: 0.92f, to: 1, inset: 0, paint.Shade(0.8f));
        // The smaller of width and height sets the fan, so it fits on the face whichever way the
        // vent is stretched.
        float radius = MathF.Min(Size.X, Size.Y) * 0.32f;
        var fan = Steelwork.Disc(radius, thickness: 0.03f, model.Sides(14), Rubber);
        // The five blades are turned about the origin, so the fan is moved up to its place only
        // when it is complete.
        for (int blade = 0; blade < 5; blade++)
            fan.Add(Panel(radius * 0.4f, radius * 0.85f, Vector3.Back * 0.02f, Paints.Steel).Turn(0, 0, blade * 72));
        for (int bar = -2; bar <= 2; bar++) fan.Add(Panel(radius * 2.2f, 0.015f, new(0, bar * radius * 0.4f, -0.035f), paint));
        yield return OnBothFaces(fan.Move(0, Size.Y * 0.52f, 0), inset: 0.02f);
    }

    IEnumerable<Shape> Chimney(Model model)
    {
        float top = Size.Y - 0.1f;
        int courses = (int)(top / 0.15f), across = (int)MathF.Round(Size.X / 0.3f);
        // The core is set back behind the bricks and shows as mortar in the joints. From afar no
        // bricks are laid, so the core takes their colour itself.
        model.Fill(Block(new(Size.X - 0.03f, top, Size.Z - 0.03f), Vector3.Zero, model.IsFar ? Concrete.With(Color) : Concrete));
        for (int course = 0; course < courses && !model.IsFar; course++)
        {
            // Odd courses start half a brick to the left, which staggers the joints.
            for (float left = -(course % 2) / 2f; left < across; left++)
            {
                // Bricks are cut off at the ends of the wall: with three across, an odd course has
                // a half, two whole ones and a half.
                float from = MathF.Max(left, 0) / across, to = MathF.Min(left + 1, across) / across;
                var size = new Vector3(Size.X * (to - from) - 0.015f, top / courses - 0.018f, Size.Z);
                var brick = Concrete.With(Color.Shade(model.Dice.Range(0.8f, 1.15f)));
                yield return Block(size, new(Size.X * ((from + to) / 2 - 0.5f), top * course / courses, 0), brick);
            }
        }
        yield return model.Block(new(Size.X + 0.08f, 0.1f, Size.Z + 0.08f), Vector3.Up * top, Trim.Shade(0.85f));
    }

    IEnumerable<Shape> Reel(Model model)
    {
        const int Turns = 5;
        float radius = Size.X / 2;
        foreach (float y in (float[])[0, Size.Y - 0.08f])
        {
            var boards = new Paint(Paints.Wood, Detail.GrainAcross);
            yield return Solid.Cylinder(radius, radius, 0.08f, model.Sides(14), boards).Move(0, y, 0);
        }
        // The two boards take 0.08 each, and the turns share what is left: 0.168 each at a height
        // of 1.
        float turn = (Size.Y - 0.16f) / Turns;
        for (int i = 0; i < Turns; i++)
        {
            // Each turn swells in the middle and narrows where it meets the next, so the stack
            // looks like wound cable.
            Vector2[] cable = [new(radius * 0.68f, 0), new(radius * 0.82f, turn / 2), new(radius * 0.68f, turn)];
            yield return Solid.Lathe(cable, model.Sides(12), Paints.Rope.With(Color), crease: 0).Move(0, 0.08f + i * turn, 0);
        }
    }

    IEnumerable<Shape> Coop(Model model)
    {
        // Rounding makes whole cells fill the box exactly: 0.9 by 1 gives two by two, each 0.45 by
        // 0.5. Size has to be large enough for at least one cell each way, as the cell is found by
        // division.
        int shelves = (int)MathF.Round(Size.Y / 0.5f), cells = (int)MathF.Round(Size.X / 0.45f);
        var cell = new Vector2(Size.X / cells, Size.Y / shelves);
        var wire = Trim.Shade(0.55f);
        model.Fill(Layer(model, from: 0, to: 0.98f, inset: 0.1f, Paints.Gloom));
        for (int i = 0; i <= shelves; i++)
            yield return model.Plank(Size.X + 0.04f, 0.05f, Size.Z + 0.06f, Color.Shade(1.2f)).Move(0, i * cell.Y, 0);
        for (int i = 0; i <= cells; i++)
            yield return model.Plank(0.04f, Size.Y, Size.Z, Color).Move(i * cell.X - Size.X / 2, Size.Y / 2, 0);
        // One index walks all cells row by row: with two cells to a shelf, 3 is the second cell of
        // the second shelf. The chance of a pigeon is drawn before the distance is checked, so far
        // and near models use the same number of draws here.
        for (int i = 0; i < shelves * cells; i++)
        {
            var foot = new Vector3((i % cells + 0.5f) * cell.X - Size.X / 2, i / cells * cell.Y, 0);
            var door = Panel(cell.X, 0.14f, foot, new Paint(Color, Detail.GrainAcross));
            // Bars a sixth of a cell apart leave the outermost places to the upright planks.
            for (int bar = -2; bar <= 2; bar++) door.Add(Panel(0.014f, cell.Y, foot + Vector3.Right * (bar * cell.X / 6), wire));
            // They are gone when it breaks.
            if (model.Dice.Chance(0.6f) && !model.IsFar)
                model.Fill(OnBothFaces(Pigeon().Move(foot + new Vector3(0, 0.2f, 0.07f))));
            yield return OnBothFaces(door);
        }
    }

    static Shape Pigeon()
    {
        var feathers = new Paint("B8C0D0");
        var head = Solid.Ball(0.04f, sides: 5, rings: 3, feathers).Move(0.09f, 0.09f, 0);
        // The head is added after the body is stretched, so it stays round.
        return Solid.Ball(0.07f, sides: 6, rings: 3, feathers).Scale(1.7f, 1, 0.8f).Add(head);
    }

    /// A tin box with one letter of a sign on it; the seed counts through the word.
    IEnumerable<Shape> Letter(Model model)
    {
        const string Word = "NEON";
        yield return Layer(model, from: 0, to: 0.1f, inset: 0, Ironwork);
        yield return Layer(model, from: 0.1f, to: 0.94f, inset: 0.04f, Enamel(Color.Shade(0.3f)));
        yield return Layer(model, from: 0.94f, to: 1, inset: 0, Ironwork);
        // Seeds 0 to 3 give N, E, O and N, so neighbours need consecutive seeds to spell the word.
        // Seed must not be negative.
        var letter = NeonLetters.Write($"{Word[Seed % Word.Length]}", Size.Y * 0.55f, Lit(Color, 0.16f));
        // The tin is inset by 0.04 and the letter by 0.03, which leaves it just in front.
        yield return OnBothFaces(letter.Move(0, Size.Y * 0.26f, 0), inset: 0.03f);
    }

    /// Where a street's lamps are switched. Its pilot lights burn on when the street is dark.
    IEnumerable<Shape> Cabinet(Model model)
    {
        const int Slats = 4, Pilots = 3;
        // The body, the doors and the hazard band all use this inset, so they shift together when
        // it changes.
        const float Inset = 0.05f;
        var paint = Enamel(Color);
        yield return Layer(model, from: 0, to: 0.08f, inset: 0.02f, Concrete);
        yield return Layer(model, from: 0.08f, to: 0.95f, Inset, paint);
        yield return Layer(model, from: 0.95f, to: 1, inset: 0, paint.Shade(0.7f));
        // The shape starts as the slit between the doors and gathers slats, handles and lights, so
        // that a single call puts the lot on both faces.
        var doors = Panel(0.02f, Size.Y * 0.82f, Vector3.Up * (Size.Y * 0.1f), Rubber);
        foreach (int side in Sides)
        {
            for (int i = 0; i < Slats; i++)
                doors.Add(Panel(Size.X * 0.3f, 0.022f, new(side * Size.X * 0.22f, Size.Y * (0.2f + i * 0.055f), 0), Rubber));
            doors.Add(Panel(0.03f, 0.14f, new(side * 0.05f, Size.Y * 0.5f, 0), Paints.Steel));
        }
        for (int i = 0; i < Pilots; i++)
        {
            // The first light is amber and the others green; they sit on the right half, opposite
            // the hazard band on the left.
            var light = Lit(i == 0 ? Steelwork.Amber : Color.Hex("60E8C0"), glow: 0.5f);
            doors.Add(Panel(0.07f, 0.07f, new(Size.X * (0.14f + i * 0.11f), Size.Y * 0.76f, 0), light));
        }
        yield return OnBothFaces(doors, Inset);
        yield return Steelwork.HazardBand(Size.X * 0.4f, height: 0.1f, Size.Z - 2 * Inset + 0.02f)
            .Move(-Size.X * 0.24f, Size.Y * 0.8f, 0);
    }

    /// A glass roof over a lit stairwell.
    IEnumerable<Shape> Skylight(Model model)
    {
        const int Panes = 3;
        const float Curb = 0.42f;
        // Curb is a share of the height, as the layers want it, while the glass and bars need the
        // same level as a length.
        float half = Size.Z / 2, eaves = Size.Y * Curb;
        yield return Layer(model, from: 0, to: Curb - 0.06f, inset: 0.04f, Concrete.With(Color));
        yield return Layer(model, from: Curb - 0.06f, to: Curb, inset: 0, Ironwork);
        var glass = Lit(Warm.Shade(0.7f), glow: 0.05f);
        // The section is a triangle with its ridge 0.03 below the full height, which keeps the
        // glass beneath the bars and the ridge cap.
        yield return Solid.Extrude(Size.X - 0.06f, bevel: 0, glass, (-half, eaves), (half, eaves), (0, Size.Y - 0.03f));
        for (int bar = 0; bar <= Panes; bar++)
        {
            // The cast keeps the division from being done in whole numbers, which would put all
            // bars but the last at one end.
            float x = (Size.X - 0.06f) * ((float)bar / Panes - 0.5f);
            foreach (int side in Sides) yield return Bar(new(x, eaves, side * half), new(x, Size.Y, 0), radius: 0.022f, Ironwork);
        }
        yield return Block(new(Size.X, 0.05f, 0.08f), Vector3.Up * (Size.Y - 0.05f), Ironwork);
    }
}
