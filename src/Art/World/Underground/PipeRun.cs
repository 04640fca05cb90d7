/*
 * Builds parallel pipes centred on the origin along x. Each pipe gets its own thickness, flanges
 * and perhaps a valve from the model's dice, and its paint from Seed, and brackets then cross them
 * all. IsUpright decides whether the pipes are stacked in y or spread in z, and the brackets have
 * to follow the same choice.
 */
using static Halvex.Art.Brickwork;
using static Halvex.Art.Tunnelwork;

namespace Halvex.Art;

/// Pipes along x, side by side on brackets, with flanges, and a valve here and there.
public class PipeRun : Prop
{
    public float Length = 10;
    public int Count = 3;
    public float Radius = 0.14f;

    /// Side by side on the ground, or one above the other on a wall behind them.
    public bool IsUpright = true;

    public Color Color = Color.Hex("4E6A62");

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        Paint[] paints = [Steelwork.Enamel(Color), Rust.With(Color.Hex("5C4A3A")), Steelwork.Enamel(Color.Hex("8A7A50"))];
        // The thickest pipe is 1.15 * Radius, so two neighbours need 2.3 and still have room
        // between them.
        float gap = Radius * 2.6f;
        for (int i = 0; i < Count; i++)
        {
            float radius = Radius * model.Dice.Range(0.6f, 1.15f);
            // A stack starts with its first pipe at the origin, while a row on the ground is
            // centred: three pipes lie at -gap, 0 and gap.
            var middle = IsUpright ? new Vector3(0, i * gap, 0) : new Vector3(0, 0, (i - (Count - 1) / 2f) * gap);
            var half = Vector3.Right * Length / 2;
            var paint = paints[(i + Seed) % paints.Length];
            model.Add(Solid.Rod(middle - half, middle + half, radius, radius, model.Sides(8), paint).Grimy(0.7f));
            // Here x counts from the pipe's start, so half of Length is taken off when placing.
            for (float x = model.Dice.Range(0.4f, 1.4f); x < Length; x += 2.4f)
            {
                var flange = middle + Vector3.Right * (x - Length / 2);
                model.Add(Solid.Rod(flange, flange + Vector3.Right * 0.12f, radius * 1.4f, radius * 1.4f, model.Sides(8),
                    paint.Shade(0.7f)));
            }
            if (!model.Dice.Chance(0.4f)) continue;
            var valve = middle + new Vector3(model.Dice.Spread(Length * 0.4f), 0, -radius - 0.2f);
            model.AddNear(
                Townwork.Ring(0.17f, 0.04f, sides: 10, Steelwork.Enamel(Color.Hex("A8602C"))).Turn(-90, 0, 0).Move(valve));
            // The stem is longer than the valve's distance of 0.2, so it ends inside the pipe.
            model.AddNear(Townwork.Bar(valve, valve + Vector3.Forward * 0.3f, 0.03f, Iron));
        }
        for (float x = 0.8f; x < Length; x += 2.6f)
        {
            var size = IsUpright ? new Vector3(0.08f, Count * gap + 0.1f, 0.07f) : new Vector3(0.08f, 0.07f, Count * gap + 0.1f);
            var middle = IsUpright ? new Vector3(0, (Count - 1) * gap / 2, Radius) : new Vector3(0, -Radius, 0);
            model.Add(Solid.Box(size, bevel: 0, Iron).Move(middle).Move(x - Length / 2, 0, 0));
        }
    }
}
