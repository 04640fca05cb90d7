/*
 * Builds one of several pieces of furniture or freight, picked by Form. Build hands the model to
 * one private builder, which adds its parts; Blocks gives a single box of Size whatever the form.
 * Parts made by Piece are given as shares of Size and stretch with it, while a thickness such as a
 * slat's 0.04 stays as it is. Form, Size and Color are public fields and so enter the Recipe; a
 * new measure must be public too, or pieces that differ in it would share one key.
 */
namespace Halvex.Art;

/// What the Mail carries and its passengers sit on, all of it waist high. Its front is towards -z.
public class Furniture : Prop
{
    /// <summary>
    /// Seat comes first, so it is the form of a piece that sets none. A new form needs a case in
    /// Build, or it adds no parts and still has its box.
    /// </summary>
    public enum Forms { Seat, Bench, Piano, Stove, MailBag, CoalTub, Skylight, Boiler }

    static readonly Paint Brass = new("C89A48", Detail.Metal, gloss: 0.6f);
    static readonly Paint Ivory = new("E8E0C8", gloss: 0.3f);

    public Forms Form;
    public Vector3 Size = new(0.8f, 1.04f, 0.7f);
    public Color Color = Color.Hex("35606A");

    public override void Build(Model model)
    {
        switch (Form)
        {
            case Forms.Seat: BuildSeat(model); break;
            case Forms.Bench: BuildBench(model); break;
            case Forms.Piano: BuildPiano(model); break;
            case Forms.Stove: BuildStove(model); break;
            case Forms.MailBag: BuildBags(model); break;
            case Forms.CoalTub: BuildTub(model); break;
            case Forms.Skylight: BuildSkylight(model); break;
            case Forms.Boiler: BuildBoiler(model); break;
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, Size.Z)];

    /// A box by its size and its middle, both as shares of the whole.
    Shape Piece(Model model, Vector3 size, Vector3 middle, Paint paint, float bevel = 0.015f) =>
        model.Box(size * Size, bevel, paint).Move(middle * Size);

    void BuildSeat(Model model)
    {
        var plush = new Paint(Color, Detail.Cloth);
        var wood = new Paint("5A3A28", Detail.GrainAlong, gloss: 0.25f);
        model.Add(Piece(model, new(0.86f, 0.2f, 0.85f), new(0, 0.36f, -0.05f), plush, bevel: 0.06f));
        model.Add(Piece(model, new(0.9f, 0.24f, 0.8f), new(0, 0.14f, 0), wood));
        model.Add(Piece(model, new(0.96f, 0.9f, 0.08f), new(0, 0.5f, 0.46f), wood));
        // The rolls are 0.3 wide on centres 0.29 apart, so neighbours overlap by 0.01 and no gap
        // opens. Their backs, at 0.44, sink into the board, which starts at 0.42.
        for (int roll = -1; roll <= 1; roll++)
            model.Add(Piece(model, new(0.3f, 0.58f, 0.26f), new(roll * 0.29f, 0.7f, 0.31f), plush.Shade(1.1f), bevel: 0.06f));
        model.Add(Piece(model, new(0.5f, 0.18f, 0.36f), new(0, 0.92f, 0.335f), Ivory with { Detail = Detail.Cloth }));
        foreach (int side in Sides) model.Add(Piece(model, new(0.1f, 0.6f, 0.9f), new(side * 0.45f, 0.3f, 0), wood));
    }

    void BuildBench(Model model)
    {
        // Each turn lays one slat of the seat and one of the back. Seat slats are 0.19 deep every
        // 0.21, back slats 0.12 high every 0.135, so narrow gaps stay open between them.
        for (int slat = 0; slat < 4; slat++)
        {
            model.Add(model.Plank(Size.X, 0.04f, Size.Z * 0.19f, Color).Move(0, Size.Y * 0.44f, Size.Z * (slat * 0.21f - 0.38f)));
            model.Add(model.Plank(Size.X, Size.Y * 0.12f, 0.04f, Color)
                .Move(0, Size.Y * (0.54f + slat * 0.135f), Size.Z * 0.42f));
        }
        foreach (int side in Sides)
        {
            model.Add(Piece(model, new(0.06f, 1, 0.08f), new(side * 0.44f, 0.5f, 0.48f), Paints.Iron));
            model.Add(Piece(model, new(0.06f, 0.42f, 0.08f), new(side * 0.44f, 0.21f, -0.4f), Paints.Iron));
            model.Add(Piece(model, new(0.06f, 0.05f, 0.9f), new(side * 0.44f, 0.39f, 0), Paints.Iron));
        }
    }

    void BuildPiano(Model model)
    {
        const int Keys = 24;
        var lacquer = new Paint(Color, Detail.GrainAcross, Gloss: 0.55f);
        model.Add(Piece(model, new(0.98f, 0.5f, 0.5f), new(0, 0.27f, 0.22f), lacquer.Shade(0.8f)));
        model.Add(Piece(model, new(0.98f, 0.45f, 0.5f), new(0, 0.74f, 0.22f), lacquer));
        model.Add(Piece(model, new(1, 0.04f, 0.58f), new(0, 0.98f, 0.21f), lacquer.Shade(1.2f)));
        model.Add(Piece(model, new(1, 0.08f, 0.48f), new(0, 0.54f, -0.26f), lacquer));
        model.Add(Piece(model, new(0.24f, 0.24f, 0.01f), new(0, 0.8f, -0.05f), Ivory));
        foreach (int side in Sides)
        {
            model.Add(Piece(model, new(0.05f, 0.5f, 0.1f), new(side * 0.46f, 0.25f, -0.42f), lacquer));
            model.Add(Piece(model, new(0.03f, 0.02f, 0.25f), new(side * 0.05f, 0.05f, -0.12f), Brass));
        }
        for (int key = 0; key < Keys; key++)
        {
            float x = 0.9f * (key + 0.5f) / Keys - 0.45f;
            model.Add(Piece(model, new(0.8f / Keys, 0.03f, 0.34f), new(x, 0.59f, -0.3f), Ivory, bevel: 0));
            // A black key sits half a pitch further on, over the seam to the next white one.
            // Counting from C, keys 2 and 6 of each seven are E and B, which have none after them.
            // The last key, 23, is also a 2, so nothing hangs past the end.
            if (key % 7 is not (2 or 6))
                model.Fill(
                    Piece(model, new(0.5f / Keys, 0.03f, 0.2f), new(x + 0.45f / Keys, 0.61f, -0.22f), Paints.Gloom, bevel: 0));
        }
    }

    void BuildStove(Model model)
    {
        var enamel = Steelwork.Enamel(Color);
        model.Add(Piece(model, new(0.94f, 0.66f, 0.92f), new(0, 0.43f, 0), enamel, bevel: 0.04f));
        model.Add(Piece(model, new(1, 0.05f, 1), new(0, 0.78f, 0), Steelwork.Soot));
        // The body is 0.92 deep, this plate 1 and the slots 1.02, so each layer shows on both
        // front and back, with no two faces in one plane.
        model.Add(Piece(model, new(0.66f, 0.4f, 1), new(0, 0.42f, 0), Paints.Iron));
        for (int slot = -2; slot <= 2; slot++)
            model.Fill(Piece(model, new(0.06f, 0.22f, 1.02f), new(slot * 0.11f, 0.42f, 0), Paints.Flame, bevel: 0));
        foreach (var (x, z) in Corners) model.Add(Piece(model, new(0.1f, 0.1f, 0.1f), new(x * 0.38f, 0.05f, z * 0.38f), Brass));
        foreach (int side in Sides)
            model.Add(Solid.Cylinder(0.14f, 0.15f, height: 0.16f + side * 0.04f, model.Sides(10), Steelwork.Copper)
                .Move(new Vector3(side * 0.24f, 0.8f, 0) * Size));
    }

    void BuildBags(Model model)
    {
        // Radius and height, from the foot up. It starts and ends at radius 0, which closes the
        // skin; it narrows to 0.1 at the neck, then flares and dips back in.
        Vector2[] outline = [new(0, 0), new(0.42f, 0.02f), new(0.52f, 0.25f), new(0.5f, 0.5f), new(0.48f, 0.6f),
            new(0.36f, 0.78f), new(0.1f, 0.89f), new(0.21f, 1), new(0, 0.96f)];
        var canvas = new Paint("A89870", Detail.Burlap);
        // Bands count from 0, so band 3 lies between heights 0.5 and 0.6: the one stripe that
        // takes Color.
        var bag = Solid.Lathe(outline, model.Sides(12), canvas, band => band == 3 ? Color : canvas.Color, crease: 0.2f);
        // Done before the scaling, so the bulges stretch with the bag. The Seed shifts the noise,
        // so bags of different seeds bulge differently.
        bag.Change((ref vertex) => vertex.Position *= 1 + 0.09f * Noise.At(vertex.Position * 3.5f + new Vector3(Seed)));
        model.Add(bag.Scale(Size.X, Size.Y, Size.Z));
        model.Add(Solid.Cylinder(0.1f, 0.1f, height: 0.04f, sides: 6, Paints.Rope).Move(0, Size.Y * 0.87f, 0));
        for (int i = 0; i < 10; i++)
        {
            // Letters, for when it bursts.
            var letter = Solid.Box(new(0.22f, 0.15f, 0.008f), bevel: 0, Ivory)
                .Turn(0, model.Dice.Spread(90), model.Dice.Spread(30));
            model.AddNear(letter.Move((model.Dice.Spread(0.12f, 0.2f, 0.12f) + Vector3.Up * 0.45f) * Size));
        }
    }

    void BuildTub(Model model)
    {
        var steel = Steelwork.Enamel(Color);
        foreach (int side in Sides)
        {
            model.Add(Piece(model, new(0.96f, 0.74f, 0.05f), new(0, 0.49f, side * 0.45f), steel));
            model.Add(Piece(model, new(0.05f, 0.74f, 0.9f), new(side * 0.45f, 0.49f, 0), steel.Shade(0.9f)));
            model.Add(Piece(model, new(1, 0.06f, 0.1f), new(0, 0.84f, side * 0.46f), Paints.Iron));
            model.Add(Piece(model, new(0.1f, 0.86f, 1.02f), new(side * 0.3f, 0.43f, 0), Paints.Iron));
        }
        var coal = new Paint("302F35", Detail.Rock, gloss: 0.35f);
        // At 0.86 it just laps into the walls, whose inner faces are 0.85 apart, so no slit shows
        // around the coal.
        model.Fill(Piece(model, new(0.86f, 0.72f, 0.86f), new(0, 0.48f, 0), coal));
        for (int i = 0; i < 16; i++)
        {
            // Size, shade, place and turns are drawn from the model's dice in that order, so one
            // more draw here would change the later lumps of the same seed.
            var lump = Solid.Box(new Vector3(model.Dice.Range(0.12f, 0.2f)), bevel: 0, coal.Shade(model.Dice.Range(0.8f, 1.5f)));
            var place = (model.Dice.Spread(0.3f, 0.04f, 0.3f) + Vector3.Up * 0.87f) * Size;
            model.Add(lump.Turn(model.Dice.Spread(90), model.Dice.Spread(90), 0).Move(place));
        }
    }

    /// A row of panes on either slope, over a low wall.
    void BuildSkylight(Model model)
    {
        const float WallHeight = 0.5f, PaneLength = 0.7f;
        var frame = Steelwork.Enamel(Color);
        var glass = new Paint("8FB4BC", gloss: 0.9f);
        float half = Size.X / 2, wall = Size.Y * WallHeight;
        model.Add(Piece(model, new(0.94f, WallHeight, 0.98f), new(0, WallHeight / 2, 0), frame));
        model.Add(Piece(model, new(1, 0.06f, 1), new(0, WallHeight, 0), frame.Shade(0.75f)));
        model.Add(Solid.Extrude(Size.Z * 0.96f, bevel: 0, glass, (-half * 0.9f, wall), (half * 0.9f, wall), (0, Size.Y * 0.97f))
            .Turn(0, 90, 0));
        // Panes come out near 0.7 long: a depth of 2.8 gives 4 panes and 5 bars. Size.Z must be
        // above 0.35, as the spacing of the bars divides by this count.
        int panes = Maths.RoundToInt(Size.Z / PaneLength);
        for (int bar = 0; bar <= panes; bar++)
        {
            float z = Size.Z * 0.96f * ((float)bar / panes - 0.5f);
            foreach (int side in Sides)
                model.Add(Solid.Rod(new(side * half * 0.92f, wall, z), new(0, Size.Y, z), 0.03f, 0.03f, sides: 4, frame));
        }
        // Spans 0.96 to 1.01 of the height, which covers the ridge of the glass at 0.97 and the
        // ends where the bars meet.
        model.Add(Piece(model, new(0.12f, 0.05f, 1), new(0, 0.985f, 0), Brass));
    }

    /// It lies along z on two cradles, held by chains.
    void BuildBoiler(Model model)
    {
        float radius = Size.Y * 0.46f;
        var steel = Steelwork.Enamel(Color);
        // A drum is made round from the height, then scaled along x to suit the width: at the
        // default Size, 0.8 / 1.04 turns a radius of 0.478 into 0.368, which is 0.46 of Size.X. It
        // is centred on x = 0, so the scaling does not shift it.
        Shape Drum(float wide, float from, float to, Paint paint) => Solid.Rod(new(0, Size.Y * 0.54f, from * Size.Z),
            new(0, Size.Y * 0.54f, to * Size.Z), radius * wide, radius * wide, model.Sides(14), paint)
            .Scale(Size.X / Size.Y, 1, 1);
        model.Add(Drum(1, from: -0.48f, to: 0.48f, steel));
        // Narrower but 0.02 longer at each end, so only its ends show, as plates.
        model.Add(Drum(0.7f, from: -0.5f, to: 0.5f, Paints.Iron));
        foreach (float band in (ReadOnlySpan<float>)[-0.44f, -0.15f, 0.15f, 0.44f])
            model.Add(Drum(1.03f, band - 0.01f, band + 0.01f, Brass));
        foreach (int end in Sides)
        {
            model.Add(
                Piece(model, new(0.9f, 0.3f, 0.07f), new(0, 0.15f, end * 0.3f), new Paint(Paints.DarkWood, Detail.GrainAcross)));
            // The negative sag bows each chain upwards, round the drum; a straight line from the
            // floor to the crown would cut deep into it.
            foreach (int side in Sides)
                model.Add(model.Rope(
                    new(side * Size.X * 0.5f, 0, end * Size.Z * 0.3f), new(0, Size.Y * 1.01f, end * Size.Z * 0.3f),
                    sag: -0.2f, radius: 0.03f));
        }
        model.Add(Solid.Cylinder(0.2f, 0.16f, height: 0.1f, model.Sides(10), Brass).Move(0, Size.Y * 0.97f, 0));
    }
}
