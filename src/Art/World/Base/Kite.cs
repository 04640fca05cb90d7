/*
 * Joins a thin hanging line, a kite at `Reach` and a tail of bows into one shape among the model's
 * sheets.
 */
namespace Halvex.Art;

/// A kite at the end of its line, which is tied at the origin.
public class Kite : Prop
{
    const int LinePieces = 6, Bows = 5;

    public Vector3 Reach = new(3, 9, 2);
    public Color Color = PostColors.Orange;

    public override void Build(Model model)
    {
        Vector3 Line(int piece) => Model.Hanging(Vector3.Zero, Reach, sag: 0.8f, (float)piece / LinePieces);

        var kite = Solid.Tube([.. Enumerable.Range(0, LinePieces + 1).Select(Line)], _ => 0.012f, 3, new Paint(PostColors.White));
        kite.Add(PostColors.Sign(1, Color, PostColors.White).Turn(-15, 180, 20).Move(Reach));
        for (int bow = 1; bow <= Bows; bow++)
        {
            // The sine makes the tail wind a little; bow 1 hangs 1.2 m below the kite, bow 5 2.4
            // m.
            var along = new Vector3(-0.35f - 0.25f * bow + 0.15f * MathF.Sin(bow * 2), -0.9f - 0.3f * bow, 0);
            kite.Add(PostColors.Sign(0.17f, Color, Color).Turn(0, 180, 90).Move(Reach + along));
        }
        // Sway grows with height, so the tied end stands still.
        model.Sheets.Add(kite.Change((ref vertex) => vertex.Sway = Maths.Clamp01(vertex.Position.Y / Reach.Y)));
    }
}
