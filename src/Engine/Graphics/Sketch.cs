/*
 * Collects coloured line segments and hands them to a quad batch as beam sprites. Cube and Sphere
 * break their shapes into segments and pass them to Line, the one place that fills the list and
 * grows the bounds. Emit only reads the list, so the same segments come out again at each call
 * until Clear.
 */
namespace Halvex.Engine;

/// Loose coloured lines in the world, for tools that show what they see. They stay until they are cleared.
public class Sketch : EffectRenderer
{
    const int RingPieces = 12;

    public float Width = 0.02f;

    /// They show through whatever is less than this many metres in front of them.
    public float ShowsThrough;

    readonly List<(Vector3 From, Vector3 To, Color Color)> lines = [];
    Bounds bounds;

    public Sketch() => Light = 0;

    public override Bounds Bounds => bounds;

    public void Clear() => lines.Clear();

    public void Line(Vector3 from, Vector3 to, Color color)
    {
        // Width pads the box on all three axes, so that a line along one axis still has some
        // thickness. The first line after Clear replaces the old bounds instead of growing them.
        var box = new Bounds((from + to) / 2, Vector3.Abs(to - from) + new Vector3(Width));
        bounds = lines.Count == 0 ? box : bounds.Including(box);
        lines.Add((from, to, color));
    }

    public void Cube(Vector3 center, float edge, Color color)
    {
        for (int axis = 0; axis < 3; axis++)
        {
            for (int corner = 0; corner < 4; corner++)
            {
                // Four parallel edges per axis, twelve in all. With edge 2, axis 0 and corner 1,
                // aside is (0, -1, 1), and the line runs from x = -1 to x = 1 there.
                Vector3 along = default, aside = default;
                along[axis] = edge / 2;
                aside[(axis + 1) % 3] = corner % 2 == 0 ? edge / 2 : -edge / 2;
                aside[(axis + 2) % 3] = corner < 2 ? edge / 2 : -edge / 2;
                Line(center + aside - along, center + aside + along, color);
            }
        }
    }

    /// A ring round each axis.
    public void Sphere(Vector3 center, float radius, Color color)
    {
        for (int axis = 0; axis < 3; axis++)
        {
            Vector3 from = OnRing(0);
            for (int piece = 1; piece <= RingPieces; piece++)
            {
                // The last piece comes back to the angle of piece 0 and closes the ring; each
                // piece spans 30 degrees.
                Vector3 to = OnRing(piece);
                Line(from, to, color);
                from = to;
            }

            Vector3 OnRing(int piece)
            {
                Vector3 offset = default;
                (offset[(axis + 1) % 3], offset[(axis + 2) % 3]) = MathF.SinCos(MathF.Tau * piece / RingPieces);
                return center + offset * radius;
            }
        }
    }

    internal override void Emit(QuadBatch batch)
    {
        foreach (var (start, end, color) in lines)
        {
            Vector3 from = batch.InFrontOf(start, ShowsThrough), to = batch.InFrontOf(end, ShowsThrough), along = to - from;
            batch.AddBand(batch.JointAt(from, along, Width, color), batch.JointAt(to, along, Width, color), SpriteShape.Beam);
        }
    }
}
