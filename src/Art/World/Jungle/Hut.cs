/*
 * Raises corner posts and two beams, then adds walls, a porch and a roof as the fields ask.
 * Heights build on Stilts, the floor, and on Top, where walls end and the roof begins. Walls and
 * tin sheets are made in one position and turned into place, so each is moved out before its turn.
 * Blocks repeats the main measurements as bounds and has to change along with them.
 */
namespace Halvex.Art;

/// A hut of boards with its door towards -z, under straw or tin. Without walls it is a shelter on posts.
public class Hut : Prop
{
    const float Eaves = 0.55f;

    public Vector3 Size = new(4, 2.4f, 3.4f);
    public float Stilts;
    public bool HasWalls = true;
    public Color Color = Paints.Wood;

    /// The colour of a tin roof; none means straw.
    public Color Tin = Color.Clear;

    float Top => Stilts + Size.Y;

    public override void Build(Model model)
    {
        foreach (var (x, z) in Corners)
        {
            // The posts go 1.5 metres into the ground, so that they still reach it where it dips.
            var foot = new Vector3(x * Size.X / 2, -1.5f, z * Size.Z / 2);
            model.Add(model.Pole(foot, foot with { Y = Top + 0.1f }, 0.09f, Paints.DarkWood));
        }
        foreach (int side in Sides)
        {
            var beam = new Vector3(Size.X / 2 + 0.3f, Top, side * Size.Z / 2);
            model.Add(model.Pole(beam, beam with { X = -beam.X }, 0.06f, Paints.DarkWood));
        }
        if (HasWalls) AddWalls(model);
        if (Stilts > 0) AddPorch(model);
        if (Tin.A > 0) AddTinRoof(model);
        else AddThatch(model);
    }

    public override IEnumerable<Bounds> Blocks()
    {
        yield return new Bounds(new Vector3(0, Top + 0.4f, 0), Size with { Y = 0.8f });
        if (HasWalls) yield return new Bounds(new Vector3(0, Stilts + Size.Y / 2, 0), Size);
        foreach (var (x, z) in Corners)
        {
            // The whole vector is halved, which gives both the corner's place and the post's
            // middle height.
            yield return new Bounds(new Vector3(x * Size.X, Top, z * Size.Z) / 2, new Vector3(0.16f, Top, 0.16f));
        }
    }

    void AddWalls(Model model)
    {
        for (int side = 0; side < 4; side++)
        {
            // The side walls run along z, so width and depth swap for odd sides. The depth sets
            // how far out a wall goes before it is turned.
            var (width, depth) = side % 2 == 0 ? (Size.X, Size.Z) : (Size.Z, Size.X);
            var wall = Boarded(model, width);
            // The front window moves aside to leave room for the door, which stands on the floor
            // at -0.2 of the width. AddPorch relies on that same share.
            wall.Add(Opening(model, new Vector2(0.85f, 0.65f)).Move(side == 0 ? width * 0.24f : 0, 1.15f, 0));
            if (side == 0) wall.Add(Opening(model, new Vector2(0.9f, 1.9f)).Move(-width * 0.2f, 0, 0));
            model.Add(wall.Move(0, Stilts, -depth / 2).Turn(0, side * 90, 0));
        }
    }

    Shape Boarded(Model model, float width)
    {
        var wall = new Shape();
        // Rounds down and then stretches the boards to fill the height: 2.4 gives 9 boards, 0.267
        // apart. A wall lower than 0.26 gets none.
        int boards = (int)(Size.Y / 0.26f);
        for (int i = 0; i < boards; i++)
        {
            // Lapped like clapboard, so that one face is all a board needs.
            var paint = new Paint(Color.Shade(model.Dice.Range(0.82f, 1.14f)), Detail.GrainAcross);
            var low = new Vector3(width / 2, Size.Y * i / boards, -0.035f);
            // The extra tenth tucks the top edge behind the next board, whose lower edge stands
            // 0.035 out.
            var high = new Vector3(width / 2, Size.Y * (i + 1.1f) / boards, 0);
            // The lower edge is painted lighter and the upper darker, as if shaded by the board
            // that laps over it.
            wall.FacingQuad(
                wall.Point(low, -Vector3.UnitZ, paint.Shade(1.08f)),
                wall.Point(low with { X = -low.X }, -Vector3.UnitZ, paint.Shade(1.08f)),
                wall.Point(high with { X = -high.X }, -Vector3.UnitZ, paint.Shade(0.72f)),
                wall.Point(high, -Vector3.UnitZ, paint.Shade(0.72f)));
        }
        return wall;
    }

    static Shape Opening(Model model, Vector2 size)
    {
        // No hole is cut: the dark box reaches 0.05 forward, past the boards' 0.035, and covers
        // them.
        var opening = Solid.Box(size.X, size.Y, 0.1f, bevel: 0, Paints.Gloom).Move(0, size.Y / 2, 0);
        foreach (int side in Sides)
        {
            opening.Add(model.Plank(0.08f, size.Y, 0.15f, Paints.DarkWood).Move(side * size.X / 2, size.Y / 2, 0));
            // A side of -1 puts the plank at the foot and 1 puts it at size.Y, making sill and
            // lintel.
            opening.Add(model.Plank(size.X + 0.24f, 0.08f, 0.18f, Paints.DarkWood).Move(0, (side + 1) * size.Y / 2, 0));
        }
        return opening;
    }

    void AddPorch(Model model)
    {
        // The deck's top is level with the floor. Shifted by 0.35, it reaches 0.9 past the front
        // wall but only 0.2 past the back.
        model.Add(model.Plank(Size.X + 0.5f, 0.12f, Size.Z + 1.1f, Paints.DarkWood).Move(0, Stilts - 0.06f, -0.35f));
        var door = new Vector3(-Size.X * 0.2f, Stilts, -Size.Z / 2 - 0.9f);
        // The ladder leans from the deck's front edge, in line with the door. With stilts of 2 its
        // foot is 1.2 further out, 0.3 below the ground.
        model.Add(Ladder.Between(model, door with { Y = -0.3f, Z = door.Z - Stilts * 0.6f }, door + Vector3.UnitY * 0.2f));
    }

    void AddThatch(Model model)
    {
        var roof = Roofing.Thatch(model, Size.X + Eaves * 2, Size.Z + Eaves * 2, rise: Size.Z / 2);
        model.Sheets.Add(roof.Move(0, Top - 0.1f, 0));
    }

    void AddTinRoof(Model model)
    {
        const float Pitch = 20;
        float run = Size.Z / 2 + Eaves;
        // Rise for each metre of run, about 0.36, not the roof's whole height.
        float rise = MathF.Tan(Pitch * Maths.Deg2Rad);
        var paint = new Paint(Tin, Detail.Metal, Gloss: 0.2f);
        foreach (int side in Sides)
        {
            float slope = run / MathF.Cos(Pitch * Maths.Deg2Rad);
            var sheet = Roofing.Corrugated(model, Size.X + Eaves * 2, slope, paint).WithBack(0.6f);
            // The edge hangs lower by what the slope loses over the eaves, so that the sheet
            // passes 0.1 above Top right over the wall. The last turn is 0 or 180 degrees and
            // makes the two halves meet at the ridge.
            model.Add(sheet.Turn(Pitch - 90, 0, 0).Move(0, Top + 0.1f - Eaves * rise, run).Turn(0, 90 + side * 90, 0));
            if (!HasWalls) continue;
            var eave = new Vector3(side * Size.X / 2, Top, Size.Z / 2);
            // The gable's tip stays 0.02 under the sheets, so the boards don't poke through.
            var ridge = eave with { Y = Top + Size.Z / 2 * rise + 0.08f, Z = 0 };
            var boards = new Paint(Color, Detail.GrainAlong);
            model.Add(new Shape().Face(Vector3.UnitX * side, boards, eave, ridge, eave with { Z = -eave.Z }));
        }
    }
}
