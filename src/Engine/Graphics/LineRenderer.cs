/*
 * Turns a list of points into bands of quads, with one joint for each point and a band between
 * each two neighbours. Bounds and Emit both read the points through PointAt, so both follow
 * InWorldSpace.
 */
namespace Halvex.Engine;

/// A band through points, turned to the camera. It never gets thinner than about a pixel; it fades instead.
public class LineRenderer : EffectRenderer
{
    public List<Vector3> Points = [];
    public bool InWorldSpace = true;
    public float StartWidth = 0.05f;
    public float EndWidth = 0.05f;
    public Color StartColor = Color.White;
    public Color EndColor = Color.White;

    /// Its middle column is stretched along the line.
    public SpriteShape Sprite = SpriteShape.Beam;

    public override Bounds Bounds
    {
        get
        {
            var bounds = new Bounds(Points.Count > 0 ? PointAt(0) : Transform.Position, new(MathF.Max(StartWidth, EndWidth)));
            for (int i = 1; i < Points.Count; i++) bounds = bounds.Including(new(PointAt(i), Vector3.Zero));
            return bounds;
        }
    }

    internal override void Emit(QuadBatch batch)
    {
        // A single point makes no band, and its share below would be 0 / 0.
        if (Points.Count < 2) return;
        QuadBatch.Joint last = default;
        for (int i = 0; i < Points.Count; i++)
        {
            float share = i / (Points.Count - 1f);
            // Runs from the point before to the point after, held at the ends: with three points,
            // 1 - 0, then 2 - 0, then 2 - 1. Bands that meet share the joint made from it.
            var along = PointAt(Math.Min(i + 1, Points.Count - 1)) - PointAt(Math.Max(i - 1, 0));
            float width = float.Lerp(StartWidth, EndWidth, share);
            var joint = batch.JointAt(PointAt(i), along, width, Color.Lerp(StartColor, EndColor, share));
            if (i > 0) batch.AddBand(last, joint, Sprite);
            last = joint;
        }
    }

    Vector3 PointAt(int index) => InWorldSpace ? Points[index] : Transform.TransformPoint(Points[index]);
}
