namespace Halvex.Engine;

/// Those triangles of a closed piece of scenery that can face the eye. A software renderer shapes every corner that it is
/// handed, and half of them belong to triangles that face away.
public sealed class FrontFaces
{
    /// One choice serves for all places so many metres round the one that it was made for.
    const float Reach = 2;

    static int[] chosen = [];

    readonly Plane[] planes;
    readonly int[] indices;
    Vector3 chosenFrom = new(float.MaxValue);

    /// The indices are those of the mesh on the graphics card, which numbers its vertices anew.
    public FrontFaces(Mesh mesh, ReadOnlySpan<int> indices)
    {
        this.indices = [.. indices];
        planes = new Plane[indices.Length / 3];
        for (int i = 0; i < planes.Length; i++)
        {
            Vector3 Corner(int number) => mesh.Vertices[mesh.Indices[3 * i + number]].Position;
            planes[i] = Plane.CreateFromVertices(Corner(0), Corner(1), Corner(2));
        }
    }

    public bool IsGoodFor(Vector3 eye) => Vector3.Distance(eye, chosenFrom) < Reach;

    /// The indices to draw with, good until anybody asks again.
    public Span<int> Choose(Vector3 eye)
    {
        chosenFrom = eye;
        if (chosen.Length < indices.Length) chosen = new int[indices.Length];
        int count = 0;
        for (int i = 0; i < planes.Length; i++)
        {
            if (Plane.DotCoordinate(planes[i], eye) < -Reach) continue;
            indices.AsSpan(3 * i, 3).CopyTo(chosen.AsSpan(count));
            count += 3;
        }
        return chosen.AsSpan(0, count);
    }
}
