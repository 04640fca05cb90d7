/*
 * Builds either the wheel or its trestle, never both, so that one can turn while the other stands
 * still; both take their size from Radius.
 */
namespace Halvex.Art;

/// A fair's great wheel of paper lanterns, about its axle along z; or the trestle that it turns on, about its foot.
public class LanternWheel : Prop
{
    const int Spokes = 12;

    static readonly string[] Colors = ["FF7A4A", "FFD060", "5AD8C8"];

    public float Radius = 5;
    public bool IsTrestle;

    public override void Build(Model model)
    {
        if (IsTrestle)
        {
            foreach (var (x, z) in Corners)
            {
                // The feet are sunk 0.5 below the ground and stand wider apart than the tops,
                // which meet in pairs at x = 0.
                var foot = new Vector3(x * Radius / 2, -0.5f, z * 1.2f);
                model.Add(model.Pole(foot, new(0, Radius + 1.5f, z * 0.4f), radius: 0.14f, Paints.Cream));
            }
            return;
        }
        model.Add(Steelwork.Disc(0.5f, thickness: 0.9f, Spokes, Steelwork.Enamel(Tinware.Gold)));
        for (int spoke = 0; spoke < Spokes; spoke++)
        {
            // The last spoke's neighbour is Rim(12), a full 360 degrees, which is the first tip
            // again and closes both rings.
            var (tip, next) = (Rim(spoke), Rim(spoke + 1));
            model.Add(model.Pole(Vector3.Zero, tip, radius: 0.06f, Paints.Cream));
            model.Add(model.Pole(tip, next, radius: 0.07f, Tinware.Red));
            model.Add(model.Pole(tip * 0.6f, next * 0.6f, radius: 0.05f, Tinware.Red));
            model.Add(Solid.Ball(0.42f, sides: 8, rings: 5, new Paint(Colors[spoke % Colors.Length], glow: 0.2f)).Move(tip));
            // Four lamps divide the spoke into fifths; the fifth place is the tip, where the
            // lantern hangs.
            for (int lamp = 1; lamp < 5; lamp++) model.Add(Tinware.Light(tip * lamp / 5, radius: 0.11f));
        }
    }

    Vector3 Rim(int spoke) => Vector3.Transform(Vector3.Up * Radius, Quaternion.Euler(0, 0, spoke * 360f / Spokes));
}
