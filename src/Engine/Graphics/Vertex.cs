namespace Halvex.Engine;

/// A corner of a mesh.
public struct Vertex(Vector3 position, Vector3 normal, Color color, Surface surface = default)
{
    public Vector3 Position = position;
    public Vector3 Normal = normal;
    public Color Color = color;

    /// For the material's texture; the detail pattern is laid on by the engine.
    public Vector2 Uv;

    public Surface Surface = surface;

    /// How much of the sky it sees, 0 to 1.
    public float Visibility = 1;

    /// How much the wind moves it: 0 not at all, 1 like the tip of a palm frond.
    public float Sway;

    public byte Bone0, Bone1, Bone2, Bone3;
    public Vector4 Weights = Vector4.UnitX;
}
