namespace Halvex.Art;

/// Smooth, repeatable unevenness for shapes and colours.
public static class Noise
{
    /// From -1 to 1, with about one hill or hollow to the unit.
    public static float At(Vector3 point)
    {
        var corner = new Vector3(MathF.Floor(point.X), MathF.Floor(point.Y), MathF.Floor(point.Z));
        var within = point - corner;
        var eased = within * within * (new Vector3(3) - 2 * within);
        int x = (int)corner.X;
        int y = (int)corner.Y;
        int z = (int)corner.Z;

        float Row(int up, int ahead) => float.Lerp(Hash(x, y + up, z + ahead), Hash(x + 1, y + up, z + ahead), eased.X);

        float near = float.Lerp(Row(0, 0), Row(1, 0), eased.Y);
        float far = float.Lerp(Row(0, 1), Row(1, 1), eased.Y);
        return float.Lerp(near, far, eased.Z) * 2 - 1;
    }

    public static float At(float x, float y, float z) => At(new Vector3(x, y, z));

    /// Layers of noise, each twice as fine and half as strong as the one before.
    public static float Layered(Vector3 point, int layers = 4)
    {
        float sum = 0;
        float strength = 0.5f;
        for (int layer = 0; layer < layers; layer++)
        {
            sum += strength * At(point);
            point = point * 2.03f + new Vector3(1.7f, 9.2f, 3.1f);
            strength *= 0.5f;
        }
        return sum;
    }

    /// From 0 to 1, unrelated to the neighbours' values.
    public static float Hash(int x, int y, int z)
    {
        uint mixed = Scramble((uint)x * 73856093u ^ (uint)y * 19349663u ^ (uint)z * 83492791u);
        return (mixed & 0xFFFFFF) / (float)0xFFFFFF;
    }

    public static uint Scramble(uint bits)
    {
        bits = (bits ^ bits >> 16) * 0x7FEB352D;
        bits = (bits ^ bits >> 15) * 0x846CA68B;
        return bits ^ bits >> 16;
    }
}
