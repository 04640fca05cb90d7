using SkiaSharp;

namespace Halvex.Game;

/// Shows a mesh in a canvas, seen along z without perspective, with the middle of its bounds in the middle of the box.
public class MeshToCanvas : Graphic
{
    const float Ambient = 0.62f, Direct = 0.55f;

    /// In units of the canvas. Only small triangles can be put in order where parts stick into each other.
    const float LongestEdge = 6;

    static readonly Vector3 TowardsLight = new Vector3(0.45f, 0.6f, -0.65f).Normalized;

    public Mesh? mesh;
    public Material? material;

    /// Units of the canvas for each metre.
    public float scale = 1;

    /// Triangles are painted with hard edges.
    public override float Sharpness => 2;

    protected override float Margin => mesh == null ? 0 : MathF.Max(mesh.Bounds.Extents.X, mesh.Bounds.Extents.Y) * scale;

    protected override void OnEnabled()
    {
        if (mesh == null) Log.Warning("Mesh is null.");
        else if (material == null) Log.Warning("Material is null.");
    }

    protected override void Describe(ref Look look)
    {
        look.Add(mesh?.GetHashCode() ?? 0);
        look.Add(material?.Color);
        look.Add(scale);
    }

    /// A canvas has no depth, so the triangles are painted from the back to the front.
    protected override void Paint(Painter painter, SKRect area)
    {
        if (mesh == null || material == null) return;
        Vertex[] corners =
        [
            .. mesh.Indices.Select(index => mesh.Vertices[index]).Chunk(3)
                .Where(face => Vector3.Cross(face[1].Position - face[0].Position, face[2].Position - face[0].Position).Z < 0)
                .SelectMany(Split)
                .OrderByDescending(face => face.Sum(corner => corner.Position.Z))
                .SelectMany(face => face),
        ];
        if (corners.Length == 0) return;

        SKPoint Place(Vertex corner)
        {
            var offset = (corner.Position - mesh.Bounds.Center) * scale;
            return new(area.MidX + offset.X, area.MidY - offset.Y);
        }

        using var faces = SKVertices.CreateCopy(SKVertexMode.Triangles, [.. corners.Select(Place)], [.. corners.Select(Lit)]);
        painter.Canvas.DrawVertices(faces, SKBlendMode.Modulate, painter.Brush(Tint));
    }

    IEnumerable<Vertex[]> Split(Vertex[] face)
    {
        float Edge(int from) => Vector3.Distance(face[from].Position, face[(from + 1) % 3].Position) * scale;
        int longest = Enumerable.Range(0, 3).MaxBy(Edge);
        if (Edge(longest) <= LongestEdge) return [face];

        var (a, b, c) = (face[longest], face[(longest + 1) % 3], face[(longest + 2) % 3]);
        var middle = new Vertex((a.Position + b.Position) / 2, (a.Normal + b.Normal) / 2, Color.Lerp(a.Color, b.Color, 0.5f));
        return Split([a, middle, c]).Concat(Split([middle, b, c]));
    }

    SKColor Lit(Vertex corner)
    {
        float light = Ambient + Direct * MathF.Max(Vector3.Dot(corner.Normal, TowardsLight), 0);
        return Painter.ToSkia(new Color((corner.Color.Rgba * material!.Color.Rgba).AsVector3() * light, 1));
    }
}
