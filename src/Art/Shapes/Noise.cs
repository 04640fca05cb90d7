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

        float Row(int up, int ahead) =>
            float.Lerp(Maths.Hash(x, y + up, z + ahead), Maths.Hash(x + 1, y + up, z + ahead), eased.X);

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
}
