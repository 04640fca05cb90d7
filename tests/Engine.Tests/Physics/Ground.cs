/*
 * Builds a mesh from a height function on a grid of points one metre apart, centred on the origin,
 * with two triangles to each square.
 */
namespace Halvex.Tests;

/// A patch of terrain, 40 m square.
static class Ground
{
    const int Side = 41;

    public static MeshCollider Add(Func<float, float, float> height)
    {
        var ground = new SceneObject("Ground").Add<MeshCollider>();
        ground.Points = [.. Enumerable.Range(0, Side * Side).Select(i => Point(i / Side - 20, i % Side - 20))];
        // Skips the last point of a row, whose i + 1 would already belong to the next row.
        ground.Triangles =
        [
            .. Enumerable.Range(0, Side * (Side - 1)).Where(i => i % Side < Side - 1)
                .SelectMany(i => new[] { i, i + 1, i + Side, i + 1, i + Side + 1, i + Side }),
        ];
        return ground;

        Vector3 Point(float x, float z) => new(x, height(x, z), z);
    }
}
