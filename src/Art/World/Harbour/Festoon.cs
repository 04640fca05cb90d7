/*
 * Hangs a row of lights on a sagging wire and lets one light source shine for them all. Build and
 * OnCreated both go by Sag, a twenty-fifth of the length, so the source stays just below the
 * wire's lowest point.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// Paper lanterns or bare bulbs on a wire from wall to wall, from the origin along x.
public class Festoon : Prop
{
    static readonly Color[] Papers = [.. new[] { "E88828", "E8B858", "28A8A0", "D85090" }.Select(Color.Hex)];

    public float Length = 20;
    public bool HasLanterns;

    float Sag => Length * 0.04f;

    public override void Build(Model model)
    {
        var end = Vector3.Right * Length;
        model.Add(model.Rope(Vector3.Zero, end, Sag, 0.014f).Shade(0.3f));
        int count = (int)(Length / (HasLanterns ? 1.4f : 0.9f));
        // Starting at 1 keeps both walls free: 20 m gives 13 lanterns or 21 bulbs.
        for (int i = 1; i < count; i++)
        {
            var paper = Lit(Papers[(i + Seed) % Papers.Length], glow: 0.1f);
            var bulb = HasLanterns
                ? Solid.Ball(0.22f, sides: model.IsFar ? 6 : 8, rings: model.IsFar ? 3 : 5, paper).Move(0, -0.26f, 0)
                : Solid.Ball(0.065f, sides: 4, rings: 2, Lit(Warm, glow: 0.4f)).Move(0, -0.07f, 0);
            // Takes the wire's own ends and sag, or the lights would hang beside it.
            model.Add(bulb.Move(Model.Hanging(Vector3.Zero, end, Sag, i / (float)count)));
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Shine(new Vector3(Length / 2, -Sag - 0.3f, 0), Warm, brightness: 1.1f, reach: 9);
    }
}
