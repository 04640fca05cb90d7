/*
 * Cuts a wall into solid blocks round its gaps and dresses each with panels, a light line and a
 * skirting. Blocks is the one source of the layout: Build iterates over it for the looks, so what
 * is seen and what is solid agree. Build then frames the gaps that start above the floor. The
 * order of Gaps matters, because Blocks walks along the wall once from left to right.
 */
using static Halvex.Art.Labwork;

namespace Halvex.Art;

/// A panelled wall along x, with gaps for doors and windows. A line of light runs along its front, towards -z.
public class LabWall : Prop
{
    const float Depth = 0.4f, PanelWidth = 2, Seam = 0.05f;

    public float Length = 12;
    public float Height = 6.4f;

    /// The middle, the width, the foot and the top of each, from left to right.
    public List<Vector4> Gaps = [];

    public Color Color = Enamelled;
    public Color Light = Color.Hex("4FE8D0");
    public float LightAt = 3.7f;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        foreach (var block in Blocks())
        {
            // The backing is 0.06 thinner than the panels, so they stand 0.03 proud on both faces
            // and the dark frame shows in their seams.
            model.Add(model.Box(block.Size - Vector3.UnitZ * 0.06f, bevel: 0, Frame).Move(block.Center));
            var (low, high) = (block.Center.Y - block.Size.Y / 2, block.Center.Y + block.Size.Y / 2);
            // Panels stretch to fill the block, and a narrow one still gets one panel. A block 5
            // wide gets two panels of 2.5.
            int panels = Math.Max((int)MathF.Round(block.Size.X / PanelWidth), 1);
            float width = block.Size.X / panels;
            for (int i = 0; i < panels; i++)
            {
                float x = block.Center.X - block.Size.X / 2 + (i + 0.5f) * width;
                var paint = Coated(Color.Shade(model.Dice.Range(0.94f, 1.04f)));
                // The lower and the upper field stop 0.1 short of the light line. A block wholly
                // above the line, say from 4.5 up, gives a lower field with its top under its
                // foot, which AddPanel drops.
                AddPanel(model, x, width, MathF.Max(low, SkirtingHeight), MathF.Min(high, LightAt - 0.1f), paint);
                AddPanel(model, x, width, MathF.Max(low, LightAt + 0.1f), high, paint.Shade(0.8f));
            }
            if (low < LightAt && high > LightAt)
                model.Add(model.Box(new(block.Size.X, 0.07f, Depth - 0.02f), bevel: 0, new Paint(Light, Glow: 0.3f))
                    .Move(block.Center.X, LightAt, 0));
            // Only blocks that stand on the floor get a skirting, so none runs across a door or
            // under a lintel.
            if (low == 0)
                model.Add(model.Box(new(block.Size.X, SkirtingHeight, Depth + 0.06f), bevel: 0.02f, Frame)
                    .Move(block.Center.X, SkirtingHeight / 2, 0));
        }
        // A foot above zero marks a window. Doors start at zero and get no frame.
        foreach (var gap in Gaps.Where(gap => gap.Z > 0)) AddWindowFrame(model, gap);
    }

    /// <summary>
    /// Each gap yields the wall before it, the piece below it and the piece above it, where there
    /// are such. A Length of 12 with the gap (0, 2, 1, 3) gives -6 to -1 in full height, the sill
    /// up to 1, the lintel from 3, and 1 to 6 in full height.
    /// </summary>
    public override IEnumerable<Bounds> Blocks()
    {
        float left = -Length / 2;
        foreach (var gap in Gaps)
        {
            float from = gap.X - gap.Y / 2, to = gap.X + gap.Y / 2;
            if (from > left) yield return Piece(left, from, 0, Height);
            if (gap.Z > 0) yield return Piece(from, to, 0, gap.Z);
            if (gap.W < Height) yield return Piece(from, to, gap.W, Height);
            // The next piece starts at this gap's right edge, hence gaps must be sorted and must
            // not overlap.
            left = to;
        }
        if (left < Length / 2) yield return Piece(left, Length / 2, 0, Height);
    }

    static Bounds Piece(float left, float right, float low, float high) =>
        new(new((left + right) / 2, (low + high) / 2, 0), new(right - left, high - low, Depth));

    static void AddPanel(Model model, float x, float width, float low, float high, Paint paint)
    {
        // Slivers under 0.2 are left out, and so are fields whose height is negative.
        if (high - low < 0.2f) return;
        var panel = model.Box(new(width - Seam, high - low - Seam, Depth), bevel: 0.02f, paint);
        model.Add(panel.Move(x, (low + high) / 2, 0));
    }

    static void AddWindowFrame(Model model, Vector4 gap)
    {
        const float Bar = 0.09f;
        float middle = (gap.Z + gap.W) / 2, height = gap.W - gap.Z;
        foreach (int side in Sides)
        {
            model.Add(model.Box(new(Bar, height, Depth + 0.08f), bevel: 0.015f, Frame).Move(gap.X + side * gap.Y / 2, middle, 0));
            model.Add(model.Box(new(gap.Y + Bar, Bar, Depth + 0.08f), bevel: 0.015f, Frame)
                .Move(gap.X, middle + side * height / 2, 0));
        }
    }
}
