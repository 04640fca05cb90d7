/*
 * Seven strips of cloth with pointed hems hang over four poles. Poles, strips and hems take their
 * places from Cloth, which turns two shares from 0 to 1 into a point, so a change to its shape
 * moves them together.
 */
namespace Halvex.Art;

/// A striped market awning on four poles, sloping down towards -z.
public class Awning : Prop
{
    const int Stripes = 7;

    public Vector3 Size = new(2.8f, 2.5f, 2);
    public Color Color = Color.Hex("C9772B");

    public override void Build(Model model)
    {
        foreach (var (x, z) in Corners)
        {
            var head = Cloth((x + 1) / 2f, (z + 1) / 2f);
            model.Add(model.Pole(head with { Y = -0.3f }, head + Vector3.UnitY * 0.12f, 0.04f, Paints.Wood));
        }
        for (int stripe = 0; stripe < Stripes; stripe++)
        {
            var paint = new Paint(stripe % 2 == 0 ? Color : Paints.Cream, Detail.Cloth, Leaf: 0.45f);
            // Strip 2 ends at (2 + 1) / 7, just where strip 3 starts, so no gap opens between
            // them.
            model.Sheets.Add(Solid.Sheet(3, 1, (back, across) => Cloth((stripe + across) / Stripes, back), paint));
            var left = Cloth(stripe / (float)Stripes, 0);
            var right = Cloth((stripe + 1f) / Stripes, 0);
            var hem = Vector3.UnitY * 0.16f;
            model.Sheets.Face(-Vector3.UnitZ, paint, left, right, right - hem, (left + right) / 2 - hem * 1.6f, left - hem);
        }
    }

    Vector3 Cloth(float across, float back)
    {
        // Both sines vanish at the corners, where the poles stand, and add up to 0.19 in the
        // middle.
        float sag = 0.12f * MathF.Sin(back * MathF.PI) + 0.07f * MathF.Sin(across * MathF.PI);
        return new Vector3((across - 0.5f) * Size.X, Size.Y + 0.5f * back - sag, (back - 0.5f) * Size.Z);
    }
}
