namespace Halvex.Game;

/// The soot that an explosion leaves: a square on each box near it, cut to the edges of the face that it lies on.
public class ScorchMarks
{
    const float Life = 5;
    const int SootPixels = 64;

    /// Each face of a box as its normal and the two axes along it; their order makes the quad face outwards.
    static readonly (Vector3 Normal, Vector3 Across, Vector3 Along)[] Faces =
    [
        (Vector3.UnitZ, Vector3.UnitX, Vector3.UnitY),
        (-Vector3.UnitZ, Vector3.UnitY, Vector3.UnitX),
        (Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ),
        (-Vector3.UnitX, Vector3.UnitZ, Vector3.UnitY),
        (Vector3.UnitY, Vector3.UnitZ, Vector3.UnitX),
        (-Vector3.UnitY, Vector3.UnitX, Vector3.UnitZ),
    ];

    static readonly Vector2[] Corners = [new(-0.5f, -0.5f), new(0.5f, -0.5f), new(-0.5f, 0.5f), new(0.5f, 0.5f)];
    static readonly int[] Triangles = [0, 1, 2, 2, 1, 3];
    static Material? soot;

    public LayerMask ExplosionMarkLayers = Layers.Solid;

    /// Boxes within this distance of the blast are marked too.
    public float DecalExplosionRadius = 0.5f;
    public float Size = 2;
    public float pushDistance = 0.02f;

    /// Marks the surface that was struck, if any, and the boxes around the centre.
    public void Lay(string owner, Vector3 centre, Hit struck)
    {
        if (struck.Collider != null && ExplosionMarkLayers.Contains(struck.Object.Layer))
            Show($"{owner}_decal", struck.Point, struck.Normal, struck.Collider);

        List<Collider> near = [];
        Physics.OverlapSphere(centre, DecalExplosionRadius, ExplosionMarkLayers, near);
        for (int i = 0; i < near.Count; i++)
        {
            if (near[i] is not BoxCollider box || box == struck.Collider) continue;
            Vector3 point = box.ClosestPoint(centre);
            Show($"{owner}_extra_decal_{i}", point, (centre - point).Normalized, box);
        }
    }

    /// The four corners of a mark in the world. Without a box it is a whole square across the normal.
    public Vertex[] CreateDecalPlane(Vector3 point, Vector3 normal, BoxCollider? box)
    {
        Quaternion turn = box?.Transform.Rotation ?? Quaternion.LookRotation(normal);
        var face = Faces.MaxBy(face => Vector3.Dot(turn * face.Normal, normal));
        Vector3 outwards = turn * face.Normal, across = turn * face.Across, along = turn * face.Along;

        var vertices = new Vertex[Corners.Length];
        for (int i = 0; i < vertices.Length; i++)
        {
            Vector3 corner = point + (across * Corners[i].X + along * Corners[i].Y) * Size;
            Vector3 offset = (box != null ? ClampInto(box, corner) : corner) - point;
            var onFace = new Vector2(Vector3.Dot(offset, across), Vector3.Dot(offset, along));
            // It fades towards an edge that cuts it.
            Vector2 shareLeft = Vector2.Abs(onFace) * 2 / Size;
            vertices[i] = new Vertex
            {
                Position = point + across * onFace.X + along * onFace.Y + outwards * pushDistance,
                Normal = outwards,
                Color = new Color(1, 1, 1, shareLeft.X * shareLeft.Y),
                Uv = onFace / Size + new Vector2(0.5f),
            };
        }
        return vertices;
    }

    static Vector3 ClampInto(BoxCollider box, Vector3 point)
    {
        Vector3 local = box.Transform.InverseTransformPoint(point);
        return box.Transform.TransformPoint(Vector3.Clamp(local, box.Center - box.Size / 2, box.Center + box.Size / 2));
    }

    void Show(string name, Vector3 point, Vector3 normal, Collider surface)
    {
        // What is about to fly apart would leave its soot hanging in the air.
        if (App.IsHeadless || surface.GetInParent<DestructionSimple>() != null) return;

        var mark = new SceneObject(name);
        var renderer = mark.Add<MeshRenderer>();
        renderer.Mesh = new Mesh(CreateDecalPlane(point, normal, surface as BoxCollider), Triangles);
        renderer.SharedMaterial = soot ??= MakeSoot();
        renderer.CastsShadow = false;
        mark.Transform.Parent = surface.Transform;
        mark.Destroy(Life);
    }

    /// A black blot with a ragged edge.
    static Material MakeSoot()
    {
        var rgba = new byte[SootPixels * SootPixels * 4];
        for (int pixel = 0; pixel < SootPixels * SootPixels; pixel++)
        {
            var place = new Vector2(pixel % SootPixels, pixel / SootPixels) * 2 / (SootPixels - 1) - Vector2.One;
            float edge = 0.6f + 0.4f * Maths.Perlin(4 * place.X + 9, 4 * place.Y + 9);
            rgba[pixel * 4 + 3] = (byte)(220 * (1 - Maths.SmoothStep(0.15f, edge, place.Length())));
        }
        return new Material { Shading = Shading.Blend, Texture = new Texture(SootPixels, SootPixels, rgba) };
    }
}
