/*
 * Tells whether something drawn near a centre hides one point from another. The constructor does
 * the costly part: it splits the triangles of each fitting mesh into small pieces and marks the
 * cube at each piece's middle. Blocks then only reads those marks, so a thing that moves later is
 * still found at its old place.
 */
namespace Halvex.Game;

/// What is drawn round one place, as a grid of small cubes. Leaves, awnings and washing stop no ray, yet they hide things.
sealed class Clutter
{
    const float CubeSize = 0.15f;
    /// <summary>
    /// 56 cubes of 0.15 make 8.4 across, so the grid reaches 4.2 from the centre each way.
    /// </summary>
    const int CubesAcross = 56;

    readonly BitArray filled = new(CubesAcross * CubesAcross * CubesAcross);
    readonly Vector3 low, high;

    /// People do not count, nor does anything that the subject carries.
    public Clutter(Vector3 centre, Transform subject)
    {
        var reach = new Vector3(CubeSize * CubesAcross / 2);
        (low, high) = (centre - reach, centre + reach);
        foreach (var renderer in Scene.FindAll<MeshRenderer>())
        {
            if (!IsProp(renderer) || renderer.Transform.IsChildOf(subject)) continue;
            if (Overlaps(renderer.Bounds.Min, renderer.Bounds.Max)) Fill(renderer.Mesh!.Unpacked, renderer.Transform.Matrix);
        }
    }

    public bool Blocks(Vector3 from, Vector3 to)
    {
        // Two samples to a cube's length, about 20 over a distance of 1.5. The end point itself is
        // not tested, and stretches outside the grid count as clear.
        int steps = Maths.CeilToInt(2 * Vector3.Distance(from, to) / CubeSize);
        for (int step = 0; step < steps; step++)
        {
            if (CubeAt(Vector3.Lerp(from, to, (float)step / steps)) is { } cube && filled[cube]) return true;
        }
        return false;
    }

    static bool IsProp(MeshRenderer renderer) =>
        renderer is { Enabled: true, Mesh: not null, SharedMaterial: null or { Shading: Shading.Lit } }
            and not SkinnedMeshRenderer;

    bool Overlaps(Vector3 min, Vector3 max) => Vector3.LessThanAll(min, high) && Vector3.GreaterThanAll(max, low);

    int? CubeAt(Vector3 point)
    {
        Vector3 place = (point - low) / CubeSize;
        // Tested before the cast to int, which would turn -0.5 into cube 0.
        if (Vector3.LessThanAny(place, Vector3.Zero) || Vector3.GreaterThanOrEqualAny(place, new(CubesAcross))) return null;
        return ((int)place.X * CubesAcross + (int)place.Y) * CubesAcross + (int)place.Z;
    }

    void Fill(Mesh mesh, Matrix4x4 toWorld)
    {
        for (int i = 0; i < mesh.Indices.Length; i += 3) Fill(Corner(i), Corner(i + 1), Corner(i + 2));

        Vector3 Corner(int i) => Vector3.Transform(mesh.Vertices[mesh.Indices[i]].Position, toWorld);
    }

    /// Halves a triangle across its longest side until the pieces are the size of a cube.
    void Fill(Vector3 a, Vector3 b, Vector3 c)
    {
        // Checked again for each half, so a huge triangle is split finely only near the grid.
        if (!Overlaps(Vector3.Min(a, Vector3.Min(b, c)), Vector3.Max(a, Vector3.Max(b, c)))) return;

        // The two swaps make ab the longest side: with ab 1, bc 3 and ac 2.5, the first makes ab 3
        // and the second has nothing to do.
        if (Vector3.DistanceSquared(b, c) > Vector3.DistanceSquared(a, b)) (a, c) = (c, a);
        if (Vector3.DistanceSquared(a, c) > Vector3.DistanceSquared(a, b)) (b, c) = (c, b);
        if (Vector3.Distance(a, b) > CubeSize)
        {
            Vector3 middle = (a + b) / 2;
            Fill(a, middle, c);
            Fill(middle, b, c);
        }
        else if (CubeAt((a + b + c) / 3) is { } cube)
        {
            filled[cube] = true;
        }
    }
}
