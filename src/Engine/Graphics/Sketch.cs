namespace Halvex.Engine;

/// Loose coloured lines in the world, for tools that show what they see. They stay until they are cleared.
public class Sketch : EffectRenderer
{
    public float Width = 0.02f;

    readonly List<(Vector3 From, Vector3 To, Color Color)> lines = [];
    Bounds bounds;

    public Sketch() => Light = 0;

    public override Bounds Bounds => bounds;

    public void Clear() => lines.Clear();

    public void Line(Vector3 from, Vector3 to, Color color)
    {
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
                Vector3 along = default, aside = default;
                along[axis] = edge / 2;
                aside[(axis + 1) % 3] = corner % 2 == 0 ? edge / 2 : -edge / 2;
                aside[(axis + 2) % 3] = corner < 2 ? edge / 2 : -edge / 2;
                Line(center + aside - along, center + aside + along, color);
            }
        }
    }

    internal override void Emit(QuadBatch batch)
    {
        foreach (var (from, to, color) in lines)
        {
            Vector3 along = to - from;
            batch.AddBand(batch.JointAt(from, along, Width, color), batch.JointAt(to, along, Width, color), SpriteShape.Beam);
        }
    }
}
