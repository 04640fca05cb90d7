/*
 * Builds the hull, the motor or the windscreen of a launch, as Part says. The hull's surface comes
 * from one function, Skin, which maps two shares, along and up, to a point on the right side. Hull
 * samples it for the planking, rail, floor, foredeck, transom and fenders, and mirrors each by
 * scaling x with the side; Fittings asks it where the bow lamp stands. A change to Skin or to the
 * constants it reads therefore moves those together, while the console and the arch keep their own
 * numbers.
 */
namespace Halvex.Art;

/// The Guard's launch along z, 6.4 m long. The hull has its origin on the waterline; the other parts at their middles.
public class GuardBoat : Machine
{
    public enum Pieces { Hull, Motor, Windscreen }

    const float Stern = -2.9f, Length = 6.3f, HalfBeam = 1.15f;
    const float Keel = -0.35f, Deck = 0.3f, Rail = 0.68f;

    /// The share of its length from which the bow is decked over.
    const float Foredeck = 0.74f;

    public Pieces Part;
    public Color Color = Color.Hex("9A9078");

    Paint Coat => Steelwork.Enamel(Color);

    protected override void BuildPart(Model model)
    {
        switch (Part)
        {
            case Pieces.Motor:
                Motor(model);
                break;
            case Pieces.Windscreen:
                model.Add(model.Box(new(0.86f, 0.26f, 0.015f), bevel: 0, Glass).Turn(-25, 0, 0));
                // This bar sits on the glass's upper edge: half of 0.26, tilted back by 25
                // degrees, ends at y 0.118 and z -0.055. A new tilt or height needs a new place
                // here.
                model.Add(model.Box(new(0.9f, 0.035f, 0.04f), bevel: 0.01f, Dark).Move(0, 0.12f, -0.055f));
                break;
            default:
                Hull(model);
                Fittings(model);
                break;
        }
    }

    void Hull(Model model)
    {
        (float From, float To, Paint Paint)[] strakes =
            [(0, 0.5f, Dark), (0.5f, 0.72f, Coat), (0.72f, 0.88f, Red), (0.88f, 1, Coat)];
        int ribs = model.Sides(16);
        foreach (int side in Sides)
        {
            foreach (var (from, to, paint) in strakes)
            {
                var outside = Solid.Sheet(ribs, 2, (along, up) => Skin(along, float.Lerp(from, to, up)), paint);
                // The two faces differ in shade, so there are two sheets: the darkened copy keeps
                // the facing for the inside, and the first one is inverted for the outside.
                var inside = outside.Copy().Tint((_, _, _) => Color.Shade(0.6f));
                model.Add(inside.Add(outside.Invert()).Scale(side, 1, 1));
            }
            // The points lie at the same shares as the ribs of the planking, so the tube keeps to
            // its upper edge even when the model has few sides.
            var rail = Enumerable.Range(0, ribs + 1).Select(i => Skin((float)i / ribs, 1)).ToArray();
            model.Add(Solid.Tube(rail, _ => 0.09f, model.Sides(8), Rubber.Shade(1.5f)).Scale(side, 1, 1));

            // Scales x only: share 0 is the centreline and 1 the skin, so a sheet over it fills
            // half the boat and the mirrored side fills the rest.
            Vector3 Across(float along, float up, float share) => Skin(along, up) * new Vector3(share, 1, 1);
            // At 0.62 of the height the skin is near Deck, but it climbs from about 0.29 at the
            // stern to 0.36 at the foredeck; WithY makes the floor level.
            var floor = Solid.Sheet(ribs / 2, 1, (u, v) => Across(u * Foredeck, 0.62f, v).WithY(Deck), Steelwork.Frame);
            var cover = Solid.Sheet(4, 1, (u, v) => Across(float.Lerp(Foredeck, 1, u), 1, v), Coat);
            var transom = Solid.Sheet(4, 1, (u, v) => Across(0, u, v), Coat);
            // It starts at 0.55 of the height, y 0.28 here, just below the floor at 0.3, so no gap
            // opens between them.
            var bulkhead = Solid.Sheet(2, 1, (u, v) => Across(Foredeck, 0.55f + 0.45f * u, v), Coat.Shade(0.7f));
            model.Add(floor.Add(cover).Add(transom).Add(bulkhead).WithBack().Scale(side, 1, 1));

            foreach (float along in (ReadOnlySpan<float>)[0.14f, 0.36f])
            {
                var fender = Solid.Cylinder(0.09f, 0.09f, height: 0.42f, model.Sides(8), White, bevel: 0.05f);
                // The offset is added before the mirroring, so that 0.12 points outward on both
                // sides.
                model.AddNear(fender.Move(Skin(along, 1) + new Vector3(0.12f, -0.5f, 0)).Scale(side, 1, 1));
            }
        }
    }

    void Fittings(Model model)
    {
        var console = new Plate(new(0.9f, 0.62f, 0.6f)).Cut(new(0, 0.31f, 0.05f), new(0, 1, 0.9f));
        model.Add(console.ToShape(bevel: 0.03f, Coat).Move(0, Deck + 0.31f, 0.2f));
        // The sign is 0.02 wider than the console and so stands out from both its flanks.
        model.Add(GuardSign(0.26f, width: 0.92f).Move(0, Deck + 0.36f, 0.15f));
        model.Add(model.Box(new(0.6f, 0.38f, 0.45f), bevel: 0.05f, Dark).Move(0, Deck + 0.19f, -0.62f));
        model.AddNear(Steelwork.Coil(radius: 0.18f, height: 0, turns: 1, wire: 0.02f, Paints.Steel).Turn(-60, 0, 0)
            .Move(0, 1.03f, -0.17f));

        // The arch over the stern, with its lamps.
        const float Arch = -2.45f, Top = 2.05f;
        model.Add(Pipe(model, 0.04f, Paints.Steel, new(-1, Rail, Arch + 0.3f), new(-0.85f, Top - 0.15f, Arch),
            new(-0.7f, Top, Arch), new(0.7f, Top, Arch), new(0.85f, Top - 0.15f, Arch), new(1, Rail, Arch + 0.3f)));
        model.Add(Solid.Cylinder(0.09f, 0.07f, height: 0.16f, model.Sides(8), TailLight).Move(0, Top + 0.03f, Arch));
        model.Add(Solid.Cylinder(0.2f, 0.17f, height: 0.12f, model.Sides(10), White, bevel: 0.03f)
            .Move(0.45f, Top + 0.03f, Arch));
        model.AddNear(Pipe(model, 0.008f, Dark, new(-0.5f, Top, Arch), new(-0.5f, Top + 1, Arch - 0.15f)));
        var buoy = Steelwork.Coil(radius: 0.22f, height: 0, turns: 1, wire: 0.06f, Steelwork.Enamel(Steelwork.Amber));
        model.Add(buoy.Turn(0, 0, 90).Move(-1.02f, 1.25f, Arch + 0.15f));

        // Taken from the skin, so the post stands on the foredeck: at 0.9 of the length that is y
        // 0.92, z 2.77.
        Vector3 bow = Skin(0.9f, 1).WithX(0);
        model.Add(Solid.Cylinder(0.03f, 0.03f, height: 0.2f, sides: 5, Dark).Move(bow));
        model.Add(RoundLamp(model, 0.15f, Headlight).Move(bow + Vector3.Up * 0.3f));
    }

    void Motor(Model model)
    {
        var cowl = new Plate(new(0.42f, 0.5f, 0.62f)).Cut(new(0, 0.25f, -0.05f), new(0, 1, -0.5f));
        model.Add(cowl.ToShape(bevel: 0.06f, Dark));
        model.Add(model.Box(new(0.44f, 0.08f, 0.5f), bevel: 0.01f, Red).Move(0, -0.05f, 0));
        model.Add(model.Box(new(0.12f, 0.9f, 0.26f), bevel: 0.03f, Paints.Iron).Move(0, -0.65f, 0));
    }

    /// A point of the right side: `along` from stern to bow, `up` from keel to rail.
    static Vector3 Skin(float along, float up)
    {
        // Zero up to 0.4 of the length, then rising to 1 at the bow; it drives the narrowing, the
        // rake and the lift of the rail.
        float entry = MathF.Max(along - 0.4f, 0) / 0.6f;
        // The stern has 92 percent of the beam, the full beam is reached at a third of the length,
        // and the bow closes to zero.
        float width = HalfBeam * (1 - MathF.Pow(entry, 2.4f)) * (0.92f + 0.08f * MathF.Min(along * 3, 1));
        // The two slopes meet at 0.84 and end at 1, so the side has a knuckle but no step. A
        // change to one slope needs the other adjusted.
        float flare = up < 0.4f ? up * 2.1f : 0.84f + (up - 0.4f) * 0.267f;
        // Shortens the lower hull towards the bow: the keel ends at z 2.52 and the rail at 3.4.
        float rake = 1 - 0.14f * (1 - up) * entry;
        return new Vector3(width * flare, float.Lerp(Keel, Rail + 0.35f * entry * entry, up), Stern + along * Length * rake);
    }
}
