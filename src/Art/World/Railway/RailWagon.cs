namespace Halvex.Art;

/// A wagon that is fought on: an aisle down the middle, and two cabins at the front end. A `Gangway` leads on to the next one.
public partial class RailWagon : RollingStock
{
    public enum Forms { Coal, Mail, Flat, Cells, Sleeper, Armoured, Tender }

    /// The width of the way between its cabins.
    public const float Aisle = 1.7f;

    const float Coupling = 2;
    const int Steps = 10;
    const float StairsLength = 3.7f;

    /// Where the sides are open, with a ladder below, on the left and on the right.
    const float LeftLadder = 15.1f, RightLadder = 16.9f, LadderGap = 1.4f;

    static readonly Vector3 CabinSize = new((Width - Aisle) / 2, 2.5f, 2.4f);

    public Forms Form;

    float Deck => Form is Forms.Coal or Forms.Mail ? Roof : Floor;

    /// Of the walls or railings along its sides. The flat car has ropes, which hold nobody.
    float SideHeight => Form switch
    {
        Forms.Coal => 0.3f,
        Forms.Mail => 0.45f,
        Forms.Armoured => 0.55f,
        Forms.Flat => 0,
        Forms.Cells => 0.8f,
        Forms.Tender => 0.9f,
        _ => 0.95f,
    };

    /// The mail van's roof is the last high deck.
    bool HasStairs => Form == Forms.Mail;

    public override IEnumerable<Bounds> Blocks()
    {
        yield return Room(new(Width, Deck - 1.2f, Length), new(0, 1.2f, Length / 2));
        if (!HasStairs) yield return Room(new(Aisle, 0.2f, Coupling), new(0, Deck - 0.2f, Length + Coupling / 2));
        for (int step = 0; HasStairs && step < Steps; step++) yield return StepAt(step);
        foreach (int side in Sides)
        {
            // A cell is open towards the rear.
            yield return Form == Forms.Cells
                ? Room(CabinSize with { Z = 0.2f }, CabinFoot(side) + Vector3.Forward * (CabinSize.Z / 2 - 0.1f))
                : Room(CabinSize, CabinFoot(side));
        }
    }

    protected override void BuildPart(Model model)
    {
        AddUnderframe(model);
        AddBogie(model, z: 3.6f);
        AddBogie(model, Length - 3.6f);
        if (HasStairs) AddStairs(model);
        foreach (int side in Sides) AddLadder(model, side);
        switch (Form)
        {
            case Forms.Coal: BuildCoal(model); break;
            case Forms.Mail: BuildMail(model); break;
            case Forms.Flat: BuildFlat(model); break;
            case Forms.Cells: BuildCells(model); break;
            case Forms.Sleeper: BuildSleeper(model); break;
            case Forms.Armoured: BuildArmoured(model); break;
            case Forms.Tender: BuildTender(model); break;
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (SideHeight > 0) AddSides();
    }

    /// Boxes that the fallen do not sink into. They are thicker than what is drawn, or a fast one would fall through.
    void AddSides()
    {
        const float thickness = 0.3f;
        var sides = new SceneObject("Sides", Transform) { Layer = Layers.Railing };
        foreach (int side in Sides)
        {
            foreach (var (from, to) in WallsOf(side))
            {
                var middle = new Vector3(side * Half, Deck + SideHeight / 2, (from + to) / 2);
                sides.Attach(new BoxCollider { Center = middle, Size = new(thickness, SideHeight, to - from) });
            }
        }
    }

    Vector3 CabinFoot(int side) => new(side * (Half - CabinSize.X / 2), Deck, 20 + CabinSize.Z / 2);

    static Bounds StepAt(int step) => new(
        new Vector3(0, float.Lerp(Roof, Floor, (step + 0.5f) / Steps) - 0.05f, Length + StairsLength * (step + 0.5f) / Steps),
        new Vector3(1.1f, 0.1f, StairsLength / Steps));

    /// The stretches of a side that may have a wall: all but the ladder's gap, up to the cabin.
    static (float From, float To)[] WallsOf(int side)
    {
        float ladder = side < 0 ? LeftLadder : RightLadder;
        return [(0.1f, ladder - LadderGap / 2), (ladder + LadderGap / 2, 20)];
    }

    /// Evenly spaced places from end to end, no more than `spacing` apart.
    static IEnumerable<float> Along(float from, float to, float spacing)
    {
        int gaps = Maths.CeilToInt((to - from) / spacing);
        return Enumerable.Range(0, gaps + 1).Select(i => float.Lerp(from, to, i / (float)gaps));
    }

    void AddStairs(Model model)
    {
        for (int step = 0; step < Steps; step++) model.Add(Strip(StepAt(step).Size, StepAt(step).Center, Paints.Steel));
        foreach (int side in Sides)
        {
            Vector3 top = new(side * 0.58f, Roof, Length), end = new(side * 0.58f, Floor, Length + StairsLength);
            model.Add(Solid.Rod(top, end, 0.07f, 0.07f, sides: 4, Steelwork.Enamel(Steelwork.Amber)));
        }
    }

    void AddLadder(Model model, int side)
    {
        var foot = new Vector3(side * (Half + 0.1f), 0.7f, side < 0 ? LeftLadder : RightLadder);
        var paint = Steelwork.Enamel(Steelwork.Amber);
        foreach (int rail in Sides)
        {
            var low = foot + Vector3.Forward * rail * 0.5f;
            var high = low with { Y = Deck + 0.55f };
            model.Add(Pipe(model, 0.035f, paint, low, high, high + new Vector3(-side * 0.2f, 0.12f, 0),
                high + new Vector3(-side * 0.4f, -0.55f, 0)));
        }
        foreach (float y in Along(foot.Y, Deck - 0.2f, spacing: 0.4f))
            model.Add(Strip(new(0.05f, 0.05f, 1), foot with { Y = y }, paint));
    }

    /// Boards or plates over the deck, each in a shade of its own.
    void AddFlooring(Model model, Paint paint, int columns, float pitch, float width = Width)
    {
        const float Joint = 0.014f;
        var dice = new Dice(Seed);
        var floor = Strip(new(width, 0.04f, Length), new(0, Deck - 0.035f, Length / 2), paint.Shade(0.35f));
        for (int column = 0; column < columns; column++)
        {
            float left = width * column / columns - width / 2 + Joint, right = left + width / columns - 2 * Joint;
            for (float z = -pitch * (column % 2) / 2; z < Length; z += pitch)
            {
                float back = MathF.Max(z, 0) + Joint, front = MathF.Min(z + pitch, Length) - Joint;
                floor.Face(
                    Vector3.Up, paint.Shade(dice.Range(0.84f, 1.12f)),
                    new(left, Deck, back), new(right, Deck, back), new(right, Deck, front), new(left, Deck, front));
            }
        }
        model.Add(floor.Tint((position, _, color) => color.Mix(Flats.Sand, Noise.At(position * 0.45f) * 0.45f)));
    }

    void AddRailing(Model model, int side, Paint paint)
    {
        foreach (var (from, to) in WallsOf(side))
        {
            var start = new Vector3(side * (Half - 0.08f), Deck + SideHeight, from);
            model.Add(Pipe(model, 0.035f, paint, start, start with { Z = to }));
            foreach (float z in Along(from, to, spacing: 1.8f))
                model.Add(Strip(new(0.06f, SideHeight, 0.06f), start with { Y = Deck + SideHeight / 2, Z = z }, paint));
        }
    }

    /// A low wall in panels, with ribs and a cap.
    void AddSideWall(Model model, int side, Paint panel, Paint trim)
    {
        foreach (var (from, to) in WallsOf(side))
        {
            var middle = new Vector3(side * (Half - 0.06f), Deck + SideHeight / 2, (from + to) / 2);
            model.Add(Dusty(Strip(new(0.1f, SideHeight, to - from), middle, panel)));
            model.Add(Strip(new(0.22f, 0.07f, to - from), middle with { Y = Deck + SideHeight }, trim));
            foreach (float z in Along(from, to, spacing: 1.5f))
                model.Add(Strip(new(0.2f, SideHeight, 0.12f), middle with { Z = z }, trim));
        }
    }

    /// The closed body of a high wagon, with ribs.
    void AddBody(Model model, float ribSpacing)
    {
        const float Height = Roof - Floor - 0.06f;
        model.Add(Dusty(Block(model, new(Width - 0.1f, Height, Length), new(0, Floor, Length / 2), Livery)));
        foreach (int side in Sides)
        {
            model.Add(Strip(new(0.2f, 0.2f, Length), new(side * (Half - 0.06f), Roof - 0.04f, Length / 2), Livery.Shade(0.75f)));
            foreach (float z in Along(0.1f, Length - 0.1f, ribSpacing))
                model.Add(Strip(new(0.14f, Height, 0.16f), new(side * Half, Floor + Height / 2, z), Livery.Shade(0.75f)));
            model.Add(MailSign(1.3f).Turn(0, side * 90, 0).Move(side * (Half + 0.09f), Floor + 1.1f, 9));
        }
    }

    /// A cabin with a lid, a band and corner posts. Returns the middle of its rear wall.
    Vector3 AddCabin(Model model, int side, Paint wall, Paint trim)
    {
        var foot = CabinFoot(side);
        model.Add(Block(model, CabinSize - new Vector3(0.06f), foot, wall));
        model.Add(
            Block(model, new(CabinSize.X + 0.16f, 0.1f, CabinSize.Z + 0.2f), foot + Vector3.Up * (CabinSize.Y - 0.1f), trim));
        model.Add(Block(model, CabinSize with { Y = 0.22f }, foot, wall.Shade(0.65f)));
        foreach (var (x, z) in Corners)
            model.Add(Block(model, new(0.14f, CabinSize.Y, 0.14f),
                foot + new Vector3(x, 0, z) * (CabinSize / 2 - new Vector3(0.05f)), wall.Shade(0.75f)));
        return foot + new Vector3(0, CabinSize.Y / 2, -CabinSize.Z / 2);
    }

    static void AddWindow(Model model, Vector3 middle, Vector2 size, Paint frame, float yaw = 0)
    {
        var window = Solid.Box(new(size.X + 0.14f, size.Y + 0.14f, 0.08f), bevel: 0, frame)
            .Add(Solid.Box(new(size.X, size.Y, 0.1f), bevel: 0, Glass.Shade(0.6f)))
            .Add(Solid.Box(new(0.05f, size.Y, 0.12f), bevel: 0, frame));
        model.Add(window.Turn(0, yaw, 0).Move(middle));
    }
}
