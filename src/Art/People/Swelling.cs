namespace Halvex.Art;

/// A figure's mesh as a brute's: the same vertices, with a hump, a barrel chest and lumpy arms.
public static class Swelling
{
    /// Heights at rest, in metres.
    const float Waist = 0.95f, Chest = 1.3f, Neck = 1.47f, Chin = 1.56f;

    /// Metres that all of it grows, and that the upper body and the hump add.
    const float Everywhere = 0.012f, UpperBody = 0.06f, Hump = 0.11f;

    const float LumpsPerMetre = 9;

    public static Mesh Of(Mesh figure)
    {
        Vertex[] vertices = [.. figure.Vertices];
        foreach (ref var vertex in vertices.AsSpan())
        {
            var at = vertex.Position;
            float belowHead = Maths.SmoothStep(Chin, Neck, at.Y), upper = Maths.SmoothStep(Waist, Chest, at.Y) * belowHead;
            float lumps = 1 + Noise.At(at * LumpsPerMetre) * 0.6f;
            vertex.Position += vertex.Normal * (Everywhere * belowHead + UpperBody * upper * lumps);
            vertex.Position += new Vector3(0, 0.5f, -1) * (Hump * upper * Maths.SmoothStep(0, -0.12f, at.Z));
        }
        return new(vertices, figure.Indices);
    }
}
