/*
 * Collects the parts of one house in a single shape, which the caller takes from Shape when done.
 * AddWalls comes with one of the two roofs, and AddShop fills the ground floor that AddWalls
 * leaves bare when told of a shop. Face lays out a wall's storeys and bays and calls on Window and
 * Balcony for each opening. Dice choose colours, lit rooms and trimmings, so the order and number
 * of throws shape the whole house, and adding one changes all that is drawn after it.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// Builds the walls and the roof of one town house. Its origin is the foot of its front, which faces -z.
sealed class Housefront(Model model, Vector3 size, Color color)
{
    public const float Storey = 3;

    const float Bay = 2.1f, ShopHeight = 2.3f, LitShare = 0.42f;

    /// <summary>
    /// Warm stands here twice so that it is picked more often than the others.
    /// </summary>
    static readonly Color[] Rooms = [Warm, Warm, Color.Hex("FFDCA0"), Color.Hex("F09850"), Color.Hex("8CC8E0")];
    static readonly Color[] Woodwork = [.. new[] { "35605E", "3C4A6E", "6E5A34", "4A5E3C", "5A3E56" }.Select(Color.Hex)];
    static readonly Color[] Tiles = [.. new[] { "6E4A42", "4A4E5E", "7A5644", "44585A" }.Select(Color.Hex)];

    readonly Shape shape = new();
    readonly Dice dice = model.Dice;
    readonly Paint plaster = new(color.Shade(0.86f), Detail.Skin);
    readonly Paint wood = new(model.Dice.Pick(Woodwork), Detail.GrainAlong, Gloss: 0.1f);
    readonly Paint tiles = new(model.Dice.Pick(Tiles), Detail.Rock, Gloss: 0.15f);

    public Shape Shape => shape;

    /// With a shop, the front's ground floor is left to `AddShop`. The side walls have windows from the given storeys up.
    public void AddWalls(bool hasShop, int leftFrom = 0, int rightFrom = 0)
    {
        // Each wall is drawn as a front, facing -z at the origin, then turned, and only then moved
        // to its place. Moved first, it would swing round the origin and land elsewhere.
        shape.Add(Face(size.X, firstStorey: hasShop ? 1 : 0, isFront: true));
        shape.Add(Face(size.X, firstStorey: 0, isFront: false).Turn(0, 180, 0).Move(0, 0, size.Z));
        shape.Add(Face(size.Z, leftFrom, isFront: false).Turn(0, 90, 0).Move(-size.X / 2, 0, size.Z / 2));
        shape.Add(Face(size.Z, rightFrom, isFront: false).Turn(0, -90, 0).Move(size.X / 2, 0, size.Z / 2));
        // The cornice sticks out 0.2 all round and ends 0.04 below the top, clear of the roof's
        // own surface.
        shape.Add(Block(new(size.X + 0.4f, 0.28f, size.Z + 0.4f), new(0, size.Y - 0.32f, size.Z / 2), Trim.Shade(0.85f)));
        var pipe = new Vector3(size.X / 2 - 0.2f, 0, -0.09f);
        if (!model.IsFar) shape.Add(Bar(pipe, pipe.WithY(size.Y), 0.06f, Ironwork));
    }

    /// Strips of felt to walk on.
    public void AddFlatRoof()
    {
        var (step, felt) = (model.IsFar ? 2f : 1f, new Paint("74727A", Detail.Ground));
        // The strips are stretched to fill the width, but a house narrower or shallower than one
        // step would get no roof.
        int strips = (int)(size.X / step);
        for (int i = 0; i < strips; i++)
        {
            Vector3 Strip(float along, float across) => new(size.X * ((i + across) / strips - 0.5f), size.Y, along * size.Z);
            // The shade belongs to a band 2 m wide, not to a strip: near strips 0 and 1 share the
            // value of far strip 0, so the roof keeps its pattern at a distance.
            float shade = 0.88f + 0.22f * Maths.Hash((int)(i * step / 2), 0, 0);
            shape.Add(Solid.Sheet((int)(size.Z / step), 1, Strip, felt)
                .Tint((at, _, tone) => tone.Shade(shade + 0.14f * Noise.At(at * 0.5f))));
        }
    }

    /// Its gable faces the street, or its eaves do.
    public void AddPitchedRoof(bool showsGable)
    {
        // Span is measured across the ridge and length along it. The roof is drawn with its ridge
        // along x, which suits eaves to the street; a gable needs the quarter turn further down.
        var (span, length) = showsGable ? (size.X, size.Z) : (size.Z, size.X);
        // A span of 6 rises 2.52, while one of 8 would rise 3.36 and is held to 3.2.
        float rise = MathF.Min(span * 0.42f, 3.2f), half = span / 2, eaves = half + 0.35f;
        var roof = Solid.Extrude(length, bevel: 0, plaster, (-half, 0), (half, 0), (0, rise));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // One slab of tiles for the +z slope, mirrored for the other. It reaches 0.35 past the
            // wall and dips below its top, which hides the joint.
            var slope = Solid.Extrude(length + 0.5f, bevel: 0, tiles, (0, rise), (eaves, -0.2f), (eaves, 0), (0, rise + 0.22f));
            roof.Add(slope.Scale(1, 1, side));
        }
        shape.Add(roof.Turn(0, showsGable ? 90 : 0, 0).Move(0, size.Y, size.Z / 2));

        // The chimney stands left or right by a throw and ends 0.6 above the ridge line. A dormer
        // goes to the opposite side at half the distance, so the two don't meet: 1.8 against -0.9
        // for a width of 6.
        var stack = new Vector3(dice.Sign * size.X * 0.3f, size.Y, size.Z * 0.35f);
        shape.Add(Block(new(0.7f, rise + 0.6f, 0.6f), stack, plaster.Shade(0.7f)));
        shape.Add(Block(new(0.85f, 0.14f, 0.75f), stack + Vector3.Up * (rise + 0.6f), Trim));
        if (showsGable) shape.Add(Window(hasShutters: false).Scale(0.7f).Move(0, size.Y + 0.35f, -0.02f));
        else shape.Add(Dormer().Move(-stack.X * 0.5f, size.Y + 0.3f, 0.6f));
    }

    /// A lit window with goods, a door, an awning and a name; a shop without a name has its shutter down.
    public void AddShop(string name, Color neon)
    {
        // The window is set 0.7 to the left to leave room for the door on the right. A width of 6
        // gives 3.4, from x = -2.4 to 1; the house must be wider than 2.6.
        float width = size.X - 2.6f;
        var foot = new Vector3(-0.7f, 0.55f, -0.12f);
        shape.Add(Block(new(size.X - 0.5f, ShopHeight + 0.75f, 0.2f), Vector3.Zero, wood));
        shape.Add(Panel(0.95f, 2.15f, new(size.X / 2 - 1.05f, 0.05f, foot.Z), wood.Shade(0.55f)));
        shape.Add(Panel(0.6f, 0.9f, new(size.X / 2 - 1.05f, 1.1f, foot.Z - 0.02f), name == "" ? DarkGlass : Lit(Warm, 0.06f)));
        if (name == "")
        {
            const int Slats = 10;
            // The slats start at the ground, not at the sill, and cover the full height. Neon,
            // goods and awning are left out by the return.
            for (int i = 0; i < Slats; i++)
                shape.Add(Panel(width, ShopHeight / Slats, foot.WithY(ShopHeight * i / Slats),
                    Paints.Steel.Shade(0.6f + i % 2 * 0.14f)));
            return;
        }

        var room = Lit(Warm.Mix(neon, 0.3f).Shade(0.72f), glow: 0.09f);
        shape.Add(Panel(width, ShopHeight - foot.Y, foot, room).Tint((at, _, tone) => tone.Shade(0.35f + at.Y * 0.26f)));
        // Goods stand at the sill or 0.7 higher, on the board added after this loop. The lower
        // ones are at most 0.48 tall, so they fit beneath it.
        for (float x = 0.25f; x < width - 0.2f; x += 0.42f)
        {
            var goods = new Paint(dice.Pick(Woodwork));
            var shelf = foot + new Vector3(x - width / 2, dice.Below(2) * 0.7f, -0.02f);
            shape.Add(Panel(dice.Range(0.18f, 0.34f), dice.Range(0.2f, 0.48f), shelf, goods));
        }
        shape.Add(Panel(width, 0.05f, foot + new Vector3(0, 0.66f, -0.03f), wood));
        foreach (float share in (ReadOnlySpan<float>)[-0.17f, 0.17f])
            shape.Add(Panel(0.07f, ShopHeight - foot.Y, foot + new Vector3(width * share, 0, -0.04f), wood));
        shape.Add(NeonLetters.Write(name, height: 0.42f, Lit(neon, glow: 0.28f)).Move(0, ShopHeight + 0.22f, -0.14f));
        if (dice.Chance(0.6f)) AddAwning(width + 0.3f, foot.WithY(ShopHeight + 0.08f));
    }

    void AddAwning(float width, Vector3 top)
    {
        // Whole stripes only, stretched to the width: 3.7 gives 9 of about 0.41.
        int stripes = (int)(width / 0.4f);
        var (across, outward) = (Vector3.Right * (width / stripes), new Vector3(0, -0.3f, -1));
        for (int i = 0; i < stripes; i++)
        {
            var cloth = new Paint(i % 2 == 0 ? wood.Color.Shade(1.4f) : Paints.Cream, Detail.Cloth, Leaf: 0.4f);
            var left = top + across * (i - stripes / 2f);
            // A single face shows from one side, and the cloth is also seen from below, hence the
            // back.
            shape.Add(new Shape().Face(Vector3.Up, cloth, left, left + across, left + across + outward, left + outward)
                .WithBack());
            shape.Add(Panel(across.X, 0.16f, left + across / 2 + outward + Vector3.Down * 0.16f, cloth));
        }
    }

    Shape Face(float width, int firstStorey, bool isFront)
    {
        var face = Wall(width, size.Y, step: model.IsFar ? 3 : 1.5f, plaster);
        // Side and back walls have wider bays: a front of 6 gets 2, and a side of 8 gets 2 as
        // well. A narrow wall still gets one.
        int bays = Math.Max(1, (int)(width / (isFront ? Bay : Bay * 1.4f)));
        // The dice are thrown before isFront is asked, here and for the balconies, so every wall
        // uses up its throw. Swapping the operands would skip throws and change the rest of the
        // house.
        bool hasShutters = dice.Chance(0.6f) && isFront;
        // A storey counts if nine tenths of it fit under the top: a height of 6.4 holds storeys 0
        // and 1, as 5.7 fits and 8.7 doesn't.
        for (int storey = firstStorey; (storey + 0.9f) * Storey <= size.Y; storey++)
        {
            if (storey > 0 && isFront) face.Add(Panel(width, 0.14f, new(0, storey * Storey + 0.1f, -0.03f), Trim.Shade(0.85f)));
            for (int bay = 0; bay < bays; bay++)
            {
                var foot = new Vector3(width * ((bay + 0.5f) / bays - 0.5f), storey * Storey + 0.85f, 0);
                face.Add(Window(hasShutters).Move(foot));
                if (dice.Chance(0.16f) && isFront && storey > 0) face.Add(Balcony().Move(foot + Vector3.Down * 0.5f));
            }
        }
        return face;
    }

    Shape Window(bool hasShutters)
    {
        const float Width = 0.85f, Height = 1.4f;
        // All three are thrown before the early return for far models, and even for a dark room,
        // so the number of throws is the same in each case and later choices don't shift.
        var (isLit, room, blind) = (dice.Chance(LitShare), dice.Pick(Rooms), dice.Range(-0.5f, 0.7f));
        var window = Panel(Width + 0.22f, Height + 0.24f, new(0, -0.1f, -0.03f), Trim)
            .Add(Panel(Width, Height, Vector3.Back * 0.06f, isLit ? Lit(room.Shade(0.85f), glow: 0.14f) : DarkGlass)
                .Tint((at, _, tone) => tone.Shade(0.72f + at.Y * 0.2f)))
            .Add(Panel(0.06f, Height, Vector3.Back * 0.09f, wood));
        // Wider than the trim but set behind it, so one panel shows as a shutter on either side.
        if (hasShutters) window.Add(Panel(Width * 2.05f, Height, Vector3.Back * 0.015f, wood.Shade(1.25f)));
        if (model.IsFar) return window;

        // A negative throw means no blind. Otherwise it hangs from the top and covers half the
        // pane at most.
        if (isLit && blind > 0)
            window.Add(Panel(Width, blind, new(0, Height - blind, -0.075f), Lit(room.Shade(0.6f), glow: 0.07f)));
        return window.Add(Panel(Width, 0.05f, new(0, Height * 0.66f, -0.09f), wood))
            .Add(Block(new(Width + 0.34f, 0.08f, 0.2f), new(0, -0.14f, -0.08f), Trim));
    }

    Shape Balcony()
    {
        const float Width = 1.7f, Depth = 0.7f, Rail = 0.95f;
        var balcony = Block(new(Width, 0.12f, Depth), Vector3.Back * (Depth / 2), Trim);
        balcony.Add(Block(new(Width, 0.05f, 0.05f), new(0, Rail, -Depth), Ironwork));
        // Dividing by 8.2 instead of 8 keeps the outer bars, at 0.83 from the middle, within the
        // slab's half width of 0.85.
        for (int i = -4; i <= 4; i++) balcony.Add(Panel(0.035f, Rail, new(i * Width / 8.2f, 0, -Depth), Ironwork).WithBack());
        return balcony;
    }

    /// <summary>
    /// Reaches 2.4 back from its front, so that its rear end disappears into the slope.
    /// </summary>
    Shape Dormer() => Block(new(1.2f, 1.3f, 2.4f), Vector3.Forward * 1.2f, plaster)
        .Add(Block(new(1.5f, 0.12f, 2.6f), new(0, 1.3f, 1.1f), tiles))
        .Add(Window(hasShutters: false).Scale(0.62f).Move(0, 0.28f, -0.02f));
}
