/*
 * Puts up posts and a coil for either kind of fence, and stops there when the height is below 1. A
 * taller one goes on to get two rails, a mesh of crossing diagonals and the sign. From afar the
 * mesh has half the strands at twice the thickness, so that it looks about as dense.
 */
namespace Halvex.Art;

/// Iron posts and mesh along x, under a coil of barbed wire, with a warning on it. A low one is the coil alone, on trestles.
/// Bullets pass it.
public class WireFence : Prop
{
    const float Bay = 2.4f, Mesh = 0.3f, Wire = 0.009f;

    public float Length = 7.2f, Height = 2.4f;

    public override void Build(Model model)
    {
        bool isLow = Height < 1;
        int bays = Math.Max((int)MathF.Round(Length / Bay), 1);
        // One post more than there are bays: 7.2 / 2.4 = 3 bays have posts at -3.6, -1.2, 1.2 and
        // 3.6.
        for (int post = 0; post <= bays; post++)
        {
            var foot = new Vector3(Length * post / bays - Length / 2, -0.4f, 0);
            foreach (float lean in isLow ? [-0.4f, 0.4f] : (float[])[0])
            {
                Vector3[] ends = [foot - Vector3.Forward * lean * 1.5f, foot + new Vector3(0, Height + 0.5f, lean)];
                model.Add(Solid.Tube(ends, _ => 0.05f, sides: 4, Paints.Iron).Rusted());
            }
        }
        float radius = isLow ? Height / 2 : 0.2f;
        int turns = (int)(Length * (model.IsFar ? 1.5f : 3));
        var coil = Steelwork.Coil(radius, Length, turns, model.IsFar ? 2 * Wire : Wire, Paints.Iron);
        model.Add(coil.Turn(0, 0, -90).Move(-Length / 2, isLow ? radius : Height + radius / 2, 0));
        if (isLow) return;

        foreach (float height in (ReadOnlySpan<float>)[0.15f, Height - 0.1f])
            model.Add(Solid.Box(Length, height: 0.05f, depth: 0.05f, bevel: 0, Paints.Iron).Move(0, height, 0));
        // x is where a strand, rising at 45 degrees, would meet the ground. It starts a whole
        // Height before the left end, because such strands still cross the fence higher up.
        for (float x = -Length / 2 - Height; x < Length / 2; x += model.IsFar ? 2 * Mesh : Mesh)
        {
            // Heights at which the strand enters and leaves the fence. By default, x = -5.1 gives
            // 1.5 to 2.4, and x = 3 gives 0 to 0.6.
            var (from, to) = (MathF.Max(-Length / 2 - x, 0), MathF.Min(Length / 2 - x, Height));
            var half = Vector3.Up * (model.IsFar ? 3 * Wire : 1.5f * Wire);
            // Flipping x gives the strands that lean the other way, with the same clipping.
            foreach (int side in Sides)
            {
                Vector3 low = new(side * (x + from), from, 0), high = new(side * (x + to), to, 0);
                model.Sheets.Face(Vector3.Back, Paints.Iron, low - half, low + half, high + half, high - half);
            }
        }
        model.Add(Warning().Turn(0, 0, model.Dice.Spread(8)).Move(model.Dice.Spread(Length / 3), Height * 0.62f, 0));
    }

    /// A horned ball in an amber triangle.
    static Shape Warning()
    {
        var sign =
            Solid.Extrude(0.04f, bevel: 0.008f, Steelwork.Enamel(Steelwork.Amber), (-0.42f, -0.24f), (0.42f, -0.24f), (0, 0.48f))
            .Turn(0, 90, 0).Add(Steelwork.Disc(0.11f, thickness: 0.06f, sides: 10, Steelwork.Soot));
        // Each bar runs through the middle, so three of them show six horns.
        for (int horn = 0; horn < 3; horn++)
            sign.Add(Solid.Box(0.035f, 0.34f, 0.055f, bevel: 0, Steelwork.Soot).Turn(0, 0, horn * 60));
        return sign;
    }
}
