/*
 * Puts a house together from parts that are modelled facing -z at the origin and then moved and
 * turned into place. The roof, corner posts and gables come first, and a shed stops there; a house
 * goes on to the footing, four log walls, balcony and chimney. `Size.Y` is the height of the
 * walls, and `Rise`, worked out from the width and the pitch, is what the gable adds above it. The
 * roof, gables, chimney and bounds all rest on these two, so they stay together when the size
 * changes.
 */
using static Halvex.Art.Snowwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A log house on a stone footing, its gable towards -z, under a thick roof of snow. Without walls it is a shed on posts.
public class Chalet : Prop
{
    const float Footing = 0.6f, Storey = 2.3f, Eaves = 0.8f, Pitch = 30, LogHeight = 0.3f;

    public Vector3 Size = new(6.5f, 3, 6);
    public Color Color = Timber;
    public Color Shutters = Color.Hex("3F6E6A");
    public bool HasWalls = true;

    /// Over the door, in lit letters.
    public string Sign = "";

    /// <summary>
    /// Half the width times the slope: 3.25 * tan 30° is about 1.88 for the default size.
    /// </summary>
    float Rise => Size.X / 2 * MathF.Tan(Pitch * Maths.Deg2Rad);

    public override void Build(Model model)
    {
        AddRoof(model);
        foreach (var (x, z) in Corners)
        {
            var foot = new Vector3(x * Size.X / 2, -1, z * Size.Z / 2);
            model.Add(model.Pole(foot, foot.WithY(Size.Y), radius: 0.19f, Color.Shade(0.75f)));
        }
        foreach (int end in Sides) model.Add(Gable(model).Move(0, Size.Y, -Size.Z / 2).Turn(0, 90 + end * 90, 0));
        if (!HasWalls) return;

        // Reaches from 2 below the ground up to `Footing`, where the lowest log begins.
        model.Add(Block(new(Size.X + 0.3f, Footing + 2, Size.Z + 0.3f), Vector3.Down * 2, Slate.Shade(1.25f)));
        for (int side = 0; side < 4; side++)
        {
            // The side walls swap width and depth, since a quarter turn lays them along z.
            var (width, depth) = side % 2 == 0 ? (Size.X, Size.Z) : (Size.Z, Size.X);
            model.Add(Logs(model, width, hasDoor: side == 0).Move(0, 0, -depth / 2).Turn(0, side * 90, 0));
        }
        if (Size.Y > 2 * Storey) model.Add(Balcony(model).Move(0, Footing + Storey, -Size.Z / 2));
        var chimney = new Vector3(Size.X / 5, Size.Y, Size.Z / 6);
        // Its top is 0.9 above the ridge, which lies at `Rise` + 0.1 over the walls.
        model.Add(Block(new(0.7f, Rise + 1, 0.7f), chimney, Slate.Shade(1.3f)));
        model.Add(model.Cap(0.9f, 0.9f, thickness: 0.2f).Move(chimney + Vector3.Up * (Rise + 1)));
    }

    public override IEnumerable<Bounds> Blocks()
    {
        // The roof counts as a box over the lower half of the rise, here from 3 to about 3.94. A
        // shed has only this one, so its floor stays open to walk on.
        yield return new Bounds(Vector3.Up * (Size.Y + Rise / 4), Size with { Y = Rise / 2 });
        if (HasWalls) yield return Standing(Size.X + 0.2f, Size.Y, Size.Z + 0.2f);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!IsPattern) this.Shine(new Vector3(0, Storey, -Size.Z / 2 - 0.9f), Warm, brightness: 2, reach: 6.5f);
    }

    Shape Logs(Model model, float width, bool hasDoor)
    {
        var wall = new Shape();
        for (float y = Footing; y < Size.Y; y += LogHeight)
        {
            // `foot` is a copy for the lambda to capture, because a `for` variable is shared by
            // all rounds of its loop.
            var (paint, foot) = (new Paint(Color.Shade(model.Dice.Range(0.85f, 1.2f)), Detail.GrainAcross), y);
            // Two rows give a middle line that bulges 0.09 outwards. The tint reads that bulge:
            // 0.62 in the seams, 1.07 on the belly. The ends stick out 0.3 past the corners, where
            // the logs of two walls cross.
            wall.Add(Solid.Sheet(model.IsFar ? 1 : 3, rows: 2, (across, up) => new Vector3(
                    (0.5f - across) * (width + 0.6f), foot + up * LogHeight, -0.09f * MathF.Sin(up * MathF.PI)), paint)
                .Tint((at, _, color) => color.Shade(0.62f - at.Z * 5)));
        }

        int bays = Math.Max(2, (int)(width / 2.1f));
        // A storey gets windows only if 0.85 of it fits under the eaves: with walls of 3 the first
        // needs 2.56 and fits, the second needs 4.86 and does not.
        for (int storey = 0; Footing + (storey + 0.85f) * Storey < Size.Y; storey++)
        {
            for (int bay = 0; bay < bays; bay++)
            {
                var foot = new Vector3(width * ((bay + 0.5f) / bays - 0.5f), Footing + storey * Storey, -0.1f);
                bool isLit = model.Dice.Chance(0.75f);
                // With three bays the door takes the middle one, with two the second. It stands on
                // the ground, not on the footing, and its frame comes 0.05 further out than the
                // footing.
                if (hasDoor && storey == 0 && bay == bays / 2) wall.Add(Door(model).Move(foot.WithY(0)));
                else wall.Add(model.Window(Shutters, isLit).Move(foot + Vector3.Up * 0.75f));
            }
        }
        return wall;
    }

    Shape Door(Model model) => Block(new(1.3f, 2.3f, 0.2f), Vector3.Zero, new Paint(Color.Shade(0.55f), Detail.GrainAlong))
        .Add(Panel(1, 2.05f, new(0, 0.1f, -0.11f), new Paint(Shutters, Detail.GrainAlong)))
        .Add(Panel(0.36f, 0.36f, new(0, 1.5f, -0.12f), Lit(Warm)))
        .Add(model.Cap(1.7f, 0.7f, thickness: 0.16f).Move(0, 2.3f, -0.15f));

    Shape Gable(Model model)
    {
        var gable = new Shape();
        // An even number puts a seam at the middle, so the peak falls between two boards and their
        // straight tops follow the slope. A width of 6.5 gives 16.
        int boards = 2 * (int)(Size.X / 0.8f);
        float Top(float x) => Rise * (1 - 2 * MathF.Abs(x) / Size.X) + 0.02f;
        for (int i = 0; i < boards; i++)
        {
            float left = Size.X * (i / (float)boards - 0.5f), right = left + Size.X / boards;
            var paint = new Paint(Color.Shade(model.Dice.Range(0.95f, 1.4f)), Detail.GrainAlong);
            gable.Face(Vector3.Back, paint, new(left, 0, 0), new(right, 0, 0), new(right, Top(right), 0),
                new(left, Top(left), 0));
        }
        // From under a shed's roof one sees the inside of the gable.
        if (!HasWalls) gable.WithBack(0.6f);
        gable.Add(model.Plank(Size.X + 0.5f, 0.2f, 0.3f, Color.Shade(0.7f)));
        if (Sign == "") return gable.Add(model.Window(Shutters, HasWalls).Scale(0.65f).Move(0, Rise * 0.22f, -0.04f));

        const float Letter = 0.5f;
        // The board leaves 0.25 free at either end of the letters and 0.15 above and below them.
        return gable.Add(Block(new(NeonLetters.WidthOf(Sign) * Letter + 0.5f, Letter * 1.6f, 0.2f), Vector3.Up * 0.1f,
            Enamel(Shutters)))
            .Add(NeonLetters.Write(Sign, Letter, Lit(Warm, glow: 0.14f)).Move(0, 0.25f, -0.14f));
    }

    Shape Balcony(Model model)
    {
        const float Depth = 1, Rail = 0.8f;
        var balcony = model.Plank(Size.X, 0.14f, Depth, Color.Shade(0.7f)).Move(0, 0, -Depth / 2)
            .Add(model.Plank(Size.X, 0.08f, 0.14f, Color).Move(0, Rail, -Depth))
            .Add(model.Cap(Size.X, 0.22f, thickness: 0.1f).Move(0, Rail + 0.04f, -Depth));
        for (float x = 0.15f - Size.X / 2; x < Size.X / 2; x += 0.3f)
            balcony.Add(Panel(0.19f, Rail, new(x, 0, -Depth), new Paint(Color.Shade(1.5f), Detail.GrainAlong)).WithBack());
        return balcony;
    }

    void AddRoof(Model model)
    {
        float slope = (Size.X / 2 + Eaves) / MathF.Cos(Pitch * Maths.Deg2Rad), length = Size.Z + 2 * Eaves;
        var ridge = Vector3.Up * (Size.Y + Rise + 0.1f);
        foreach (int side in Sides)
        {
            var half = model.Plank(slope, 0.2f, length, Color.Shade(0.65f))
                .Add(model.Cap(slope + 0.7f, length + 0.2f, thickness: 0.48f).Move(side * -0.25f, 0.08f, 0));
            // The order matters: the upper edge is first brought to the origin, so that the turn
            // swings the half about the ridge and not about its own middle.
            model.Add(half.Move(side * slope / 2, 0, 0).Turn(0, 0, -side * Pitch).Move(ridge));
            var eave = ridge + Quaternion.Euler(0, 0, -side * Pitch) * new Vector3(side * slope, -0.05f, 0);
            model.Add(model.Icicles(length, longest: 0.8f, Seed + side).Turn(0, 90, 0).Move(eave));
            // The row along the front slope is sheared, not turned, or its icicles would hang
            // askew. The position along the row picks a point between ridge and eave, and the drop
            // below it is kept.
            model.Add(model.Icicles(slope, longest: 0.6f, Seed - side).Change((ref vertex) =>
            {
                float along = (vertex.Position.X + slope / 2) / slope;
                vertex.Position = Vector3.Lerp(ridge, eave, along)
                    + new Vector3(0, vertex.Position.Y, vertex.Position.Z - length / 2);
            }));
        }
    }
}
