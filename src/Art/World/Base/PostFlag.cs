/*
 * Build stands a steel pole at the origin and hangs a rippling sheet along +x, with the firm's
 * sign on both faces.
 */
namespace Halvex.Art;

/// Kite Post's flag on its pole.
public class PostFlag : Prop
{
    const float Pole = 3.4f;

    static readonly Vector2 Cloth = new(1.8f, 1.15f);

    public override void Build(Model model)
    {
        model.Add(Solid.Cylinder(0.05f, 0.035f, Pole, sides: 6, Paints.Steel));
        Vector3 Wave(float across, float down) => new(
            across * Cloth.X,
            Pole - 0.05f - down * Cloth.Y - 0.15f * across * across,
            0.07f * across * MathF.Sin(across * 8));

        var flag = Solid.Sheet(columns: 8, rows: 3, Wave, new Paint(PostColors.Orange, Detail.Cloth, Leaf: 0.3f));
        foreach (int side in Sides)
        {
            // Side 1 turns the sign by 90 - 90 = 0, so it keeps facing +z; side -1 turns it by
            // 180.
            var sign = PostColors.Sign(0.48f, PostColors.White, PostColors.Teal).Turn(0, 90 - side * 90, 0);
            flag.Add(sign.Move(Cloth.X * 0.42f, Pole - Cloth.Y * 0.48f, side * 0.06f));
        }
        // Set last, so that the signs sway with the cloth under them: 0 at the pole, 1 at the
        // outer edge.
        model.Sheets.Add(flag.Change((ref vertex) => vertex.Sway = vertex.Position.X / Cloth.X));
    }
}
