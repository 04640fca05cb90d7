using Silk.NET.OpenGL;

namespace Halvex.Engine;

/// The inputs of all vertex shaders, in the order in which Common.glsl numbers them.
enum VertexInput : uint { Position, Normal, DetailUv, PictureUv, Paint, Surface, Exposed }

/// Tells the bound vertex array, field by field, what the items of a buffer hold.
unsafe struct VertexLayout
{
    readonly uint stride;
    int offset;

    public VertexLayout(uint buffer, int itemSize)
    {
        Gpu.Gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        stride = (uint)itemSize;
    }

    public void AddFloats(VertexInput input, int count) => Add(input, count, VertexAttribPointerType.Float, sizeof(float));

    /// The shader reads each from 0 to 1.
    public void AddFourBytes(VertexInput input) => Add(input, 4, VertexAttribPointerType.UnsignedByte, sizeof(byte));

    /// Four bytes, as `PackDirection` makes them.
    public void AddDirection(VertexInput input) => Add(input, 4, VertexAttribPointerType.Int2101010Rev, sizeof(byte));

    /// Its length is lost.
    public static uint PackDirection(Vector3 direction)
    {
        const int Most = 511, Mask = 1023, Bits = 10;
        var size = Vector3.Abs(direction);
        var steps = direction * (Most / MathF.Max(MathF.Max(size.X, size.Y), MathF.Max(size.Z, float.Epsilon)));
        static uint Part(float step) => (uint)((int)MathF.Round(step) & Mask);
        return Part(steps.X) | Part(steps.Y) << Bits | Part(steps.Z) << 2 * Bits;
    }

    void Add(VertexInput input, int count, VertexAttribPointerType type, int size)
    {
        Gpu.Gl.EnableVertexAttribArray((uint)input);
        Gpu.Gl.VertexAttribPointer((uint)input, count, type, type != VertexAttribPointerType.Float, stride, (void*)offset);
        offset += count * size;
    }
}
