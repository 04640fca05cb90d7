/*
 * Draws one flat marking, chosen by Form, just above the street. Dashes, zebra stripes and rails
 * share Repeat, which lays worn panels at a pitch along x, while the kerb and the manhole have
 * builders of their own. A form that Build does not name is drawn as rails.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// What is painted on a street or let into it, along x.
public class RoadMark : Prop
{
    public enum Forms { Dashes, Zebra, Rails, Roundabout, Manhole }

    const float Lift = 0.015f, Gauge = 1.3f;

    public Forms Form;

    /// Of a roundabout, the width of its island.
    public float Length = 12;

    public Color Color = Color.Hex("B8B4A8");

    public override void Build(Model model)
    {
        var paint = new Paint(Color, Detail.Ground);
        if (Form == Forms.Roundabout) AddKerb(model);
        else if (Form == Forms.Manhole) AddManhole(model);
        else if (Form == Forms.Dashes) Repeat(model, pitch: 3, new Vector2(1.5f, 0.16f), z: 0, paint);
        else if (Form == Forms.Zebra) Repeat(model, pitch: 1.1f, new Vector2(0.55f, 2.4f), z: 0, paint);
        else AddRails(model);
    }

    void AddRails(Model model)
    {
        // The pitch equals the panel's length, so the pieces meet end to end and read as one
        // unbroken rail.
        foreach (int side in Sides) Repeat(model, pitch: 3, new Vector2(3, 0.1f), side * Gauge / 2, Paints.Steel.Shade(1.2f));
    }

    void Repeat(Model model, float pitch, Vector2 size, float z, Paint paint)
    {
        // Starting half a pitch in from the end centres the row: a length of 12 at pitch 3 gives
        // -4.5, -1.5, 1.5 and 4.5.
        for (float x = (pitch - Length) / 2; x < Length / 2; x += pitch)
        {
            var worn = paint.Shade(model.Dice.Range(0.75f, 1));
            model.Add(Panel(size.X, size.Y, Vector3.Down * (size.Y / 2), worn).Turn(90, 0, 0).Move(x, Lift, z));
        }
    }

    void AddKerb(Model model)
    {
        const int Stones = 36;
        for (int i = 0; i < Stones; i++)
        {
            // Each stone takes an equal share of the circumference, about 1.05 for a length of 12.
            var size = new Vector3(MathF.PI * Length / Stones, 0.1f, 0.3f);
            var stone = Block(size, Vector3.Forward * (Length / 2), i % 2 == 0 ? Trim : Concrete.Shade(0.5f));
            model.Add(stone.Turn(0, 360f * i / Stones, 0));
        }
    }

    static void AddManhole(Model model) => model.Add(Solid.Lathe(
        [new(0.48f, 0), new(0.46f, Lift), new(0.38f, Lift), new(0.3f, Lift), new(0.2f, Lift), new(0, Lift)],
        model.Sides(14), Paints.Iron, band => Paints.Iron.Color.Shade(1.3f - band % 2 * 0.6f)));
}
