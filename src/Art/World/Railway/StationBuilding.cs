/*
 * Builds a box-shaped building from its form and size. Blocks gives the solid boxes, and Build
 * draws its walls from those same boxes, so what is seen and what is stood on agree. Build then
 * hangs a facade on each of the four sides, and a hall gets a clock gable on its roof. A facade is
 * laid out around x = 0 with the wall's face at z = 0 and -z pointing outwards, and only then
 * moved and turned into place.
 */
namespace Halvex.Art;

/// The whitewashed buildings of Mail Cross, with their fronts towards -z and flat roofs to stand on.
public class StationBuilding : Prop
{
    public enum Forms { Hall, SignalBox, Shed, Store }

    const float Wall = 0.4f;

    /// <summary>
    /// Width and height of the opening. A shed must be wider and higher than this, since Blocks
    /// subtracts both from Size.
    /// </summary>
    static readonly Vector2 ShedDoor = new(4.4f, 5);
    static readonly Paint Trim = new("35606A", Detail.GrainAlong);
    static readonly Paint Tiles = new("A8683C", Detail.Rock);
    static readonly Paint Pane = new("2E4650", gloss: 0.7f);

    public Forms Form;
    public Vector3 Size = new(10, 4, 7);
    public Color Color = Color.Hex("E4D8BC");

    protected override string SurfaceTag => "ground";

    Paint Plaster => new(Color, Detail.Metal);

    public override void Build(Model model)
    {
        foreach (var block in Blocks()) model.Add(Washed(model.Box(block.Size, bevel: 0.06f, Plaster).Move(block.Center)));
        for (int side = 0; side < 4; side++)
        {
            // The odd sides are the flanks, where width and depth change places: a building of 10
            // by 7 has flanks 7 wide, 5 from the middle.
            var (width, depth) = side % 2 == 0 ? (Size.X, Size.Z) : (Size.Z, Size.X);
            // Moved out first, then turned about the building's middle, which carries the facade
            // round to its side.
            model.Add(Facade(model, width, isFront: side == 0).Move(0, 0, -depth / 2).Turn(0, side * 90, 0));
        }
        if (Form == Forms.Hall) AddClockGable(model);
    }

    public override IEnumerable<Bounds> Blocks()
    {
        // All other forms are one solid box, and their doors are only drawn.
        if (Form != Forms.Shed) return [Standing(Size.X, Size.Y, Size.Z)];
        // What is left on either side of the door: (10 - 4.4) / 2 = 2.8.
        float pier = (Size.X - ShedDoor.X) / 2, y = Size.Y / 2;
        // A shed is hollow: a slab from the door's head up to the roof, a rear wall, two side
        // walls, and a pier on each side of the door.
        return
        [
            new(new Vector3(0, (Size.Y + ShedDoor.Y) / 2, 0), Size with { Y = Size.Y - ShedDoor.Y }),
            new(new Vector3(0, y, (Size.Z - Wall) / 2), Size with { Z = Wall }),
            .. Sides.Select(side => new Bounds(new Vector3(side * (Size.X - Wall) / 2, y, 0), Size with { X = Wall })),
            .. Sides.Select(side =>
                new Bounds(new Vector3(side * (Size.X - pier) / 2, y, (Wall - Size.Z) / 2), new(pier, Size.Y, Wall))),
        ];
    }

    /// <summary>
    /// Half sand at the ground, a quarter at 1.5 and none from 3 up. It reads the height as given,
    /// so a wall must be raised into place before it is washed.
    /// </summary>
    static Shape Washed(Shape wall) =>
        wall.Tint((position, _, color) => color.Mix(Flats.Sand, Maths.SmoothStep(3, 0, position.Y) * 0.5f));

    static Shape Slab(Vector3 size, Vector3 middle, Paint paint) => Solid.Box(size, bevel: 0, paint).Move(middle);

    /// An opening with a round head, in its frame.
    static Shape Arch(float width, float height, Paint filling)
    {
        // The disc is centred on the top of the slab, so the whole opening is height + width / 2
        // high. It is 0.01 thinner, so that the two faces do not coincide where they overlap.
        Shape Outline(float grown, float depth, Paint paint) =>
            Slab(new(width + 2 * grown, height, depth), Vector3.Up * (height / 2), paint)
                .Add(Steelwork.Disc(width / 2 + grown, depth - 0.01f, sides: 14, paint).Move(0, height, 0));

        // Each layer is deeper than the last, 0.12, 0.16, then 0.2, so the filling shows in the
        // frame and the bars show on the filling.
        return Outline(grown: 0.12f, depth: 0.12f, Trim).Add(Outline(grown: 0, depth: 0.16f, filling))
            .Add(Slab(new(width, 0.07f, 0.2f), Vector3.Up * height, Trim))
                .Add(Slab(new(0.06f, height, 0.2f), Vector3.Up * (height / 2), Trim));
    }

    Shape Facade(Model model, float width, bool isFront)
    {
        var facade = Slab(new(width + 0.3f, 0.35f, 0.3f), Vector3.Up * (Size.Y + 0.1f), Plaster)
            .Add(Slab(new(width + 0.4f, 0.08f, 0.42f), Vector3.Up * (Size.Y + 0.3f), Tiles));
        for (float x = 0.6f - width / 2; x < width / 2; x += 1.1f)
            facade.Add(model.Pole(new(x, Size.Y - 0.4f, 0), new(x, Size.Y - 0.4f, -0.5f), 0.08f, Paints.DarkWood));

        // The plinth would run across the gate, so a shed's front has a hazard band over the
        // opening instead.
        bool hasGate = isFront && Form == Forms.Shed;
        if (hasGate) facade.Add(Steelwork.HazardBand(ShedDoor.X + 0.6f, height: 0.4f, depth: 0.2f).Move(0, ShedDoor.Y + 0.2f, 0));
        else facade.Add(Washed(Slab(new(width + 0.1f, 0.8f, 0.1f), Vector3.Up * 0.4f, Tiles)));

        // A width of 10 gives 3 bays, centred on -3.33, 0 and 3.33. Narrow walls still get one.
        int bays = Math.Max((int)(width / 2.6f), 1);
        for (int bay = 0; bay < bays; bay++)
        {
            float x = width * (bay + 0.5f) / bays - width / 2;
            // Leaves out openings within 3.2 of the middle, which clears the gate and its edges.
            if (hasGate && MathF.Abs(x) < ShedDoor.X / 2 + 1) continue;
            // With an even number of bays the door is right of the middle: bay 2 of 0 to 3.
            bool isDoor = isFront && bay == bays / 2;
            facade.Add(isDoor ? Arch(1.3f, 2, Trim.Shade(0.6f)).Move(x, 0, 0) : Arch(0.9f, Form == Forms.Shed ? 2.4f : 1, Pane)
                .Move(x, 1.2f, 0));
        }
        if (Form == Forms.SignalBox) facade.Add(Gallery(width));
        if (Form == Forms.Hall && isFront) facade.Add(Veranda(model, width));
        return facade;
    }

    /// The signalman's row of windows.
    Shape Gallery(float width)
    {
        var middle = Vector3.Up * (Size.Y - 1.5f);
        var gallery = Slab(new(width + 0.2f, 1.7f, 0.2f), middle, Trim);
        // Panes 0.8 wide at steps of 0.98 leave 0.18 of trim between them.
        for (float x = 0.55f - width / 2; x < width / 2; x += 0.98f)
            gallery.Add(Slab(new(0.8f, 1, 0.26f), middle + new Vector3(x, 0.15f, 0), Pane));
        return gallery;
    }

    static Shape Veranda(Model model, float width)
    {
        const float Depth = 1.7f, Eaves = 2.8f;
        var veranda = Roofing.Corrugated(model, width, Depth, Steelwork.Enamel(Steelwork.Teal)).WithBack(0.6f).Turn(72, 0, 0)
            .Move(0, Eaves, -Depth);
        // Boards 0.24 wide at steps of 0.3 make a fringe with gaps along the outer edge.
        for (float x = 0.15f - width / 2; x < width / 2; x += 0.3f)
            veranda.Add(Slab(new(0.24f, 0.3f, 0.03f), new(x, Eaves - 0.12f, -Depth), new Paint(Paints.Cream)));
        return veranda;
    }

    void AddClockGable(Model model)
    {
        var gable = Solid.Extrude(Wall, bevel: 0.04f, Plaster, (-2.2f, 0), (2.2f, 0), (2.2f, 0.9f), (1.3f, 1.1f), (1, 2.3f),
            (0, 2.8f), (-1, 2.3f), (-1.3f, 1.1f), (-2.2f, 0.9f)).Turn(0, 90, 0);
        // Dial, face and hands are each thicker than the one before and go right through the wall,
        // so they show on both faces of the gable.
        var clock = Steelwork.Disc(0.8f, Wall + 0.1f, sides: 18, Trim)
            .Add(Steelwork.Disc(0.66f, Wall + 0.16f, sides: 18, new Paint("F4EEDC")));
        clock.Add(Slab(new(0.07f, 0.55f, Wall + 0.2f), Vector3.Up * 0.25f, Paints.Gloom));
        clock.Add(Slab(new(0.42f, 0.09f, Wall + 0.2f), Vector3.Left * 0.17f, Paints.Gloom));
        // Set in by half its thickness, so it is flush with the front wall.
        model.Add(gable.Add(clock.Move(0, 1.5f, 0)).Move(0, Size.Y, (Wall - Size.Z) / 2));
    }
}
