/*
 * On creation the box's eight corners and twelve fixed triangles become the mesh of a renderer,
 * which is added if the object has none.
 */
namespace Halvex.Game;

/// Shows a box collider as a plainly lit box.
public class DrawPolyFromBoxCollider : Component
{
    const int Corners = 8;

    /// <summary>
    /// The indices follow the corner numbering in OnCreated, so the two must change together.
    /// </summary>
    static readonly (int A, int B, int C)[] Triangles =
    [
        (0, 2, 1), (2, 3, 1), (4, 5, 6), (6, 5, 7), (0, 5, 4), (0, 1, 5),
        (2, 6, 3), (3, 6, 7), (0, 4, 6), (0, 6, 2), (1, 7, 5), (1, 3, 7),
    ];

    public BoxCollider? boxCollider;

    protected override void OnCreated()
    {
        var renderer = Get<MeshRenderer>() ?? Object.Add<MeshRenderer>();
        renderer.IsPlainlyLit = true;
        boxCollider ??= Get<BoxCollider>();
        if (boxCollider == null) return;

        var vertices = new Vertex[Corners];
        for (int i = 0; i < Corners; i++)
        {
            // Bit 0 of i picks Y, bit 1 X and bit 2 Z, where a clear bit means positive Z: corner
            // 5 is (-1, 1, -1).
            var side = new Vector3((i & 2) == 0 ? -1 : 1, (i & 1) == 0 ? -1 : 1, (i & 4) == 0 ? 1 : -1);
            var corner = boxCollider.Center + side * boxCollider.Size / 2;
            vertices[i] = new(corner, (side / boxCollider.Size).Normalized, Color.White);
        }
        renderer.Mesh = new(vertices, [.. Triangles.SelectMany(triangle => new[] { triangle.A, triangle.B, triangle.C })]);
    }
}
