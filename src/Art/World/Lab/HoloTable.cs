/*
 * Builds a table as a stack of discs with keys round its edge, and lights the air above it. Each
 * disc begins a little below the top of the one under it, so no gap shows, and the upper ones are
 * narrower, which leaves a rim free for the keys.
 */
using static Halvex.Art.Labwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A round table with a ring of keys, over which a hologram stands.
public class HoloTable : Prop
{
    public float Radius = 1.5f;
    public Color Light = TealLight;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        int sides = model.Sides(24);
        model.Add(Solid.Cylinder(Radius * 0.62f, Radius * 0.4f, 0.7f, sides, Frame));
        model.Add(Solid.Cylinder(Radius * 0.92f, Radius, 0.14f, sides, Coated(Enamelled), bevel: 0.03f).Move(0, 0.68f, 0));
        model.Add(Solid.Cylinder(Radius * 0.72f, Radius * 0.72f, 0.03f, sides, Dark).Move(0, 0.81f, 0));
        model.Add(Solid.Cylinder(Radius * 0.6f, Radius * 0.6f, 0.02f, sides, Lit(Light, 0.2f)).Move(0, 0.83f, 0));
        model.Add(Solid.Cylinder(Radius * 1.01f, Radius * 1.01f, 0.03f, sides, Lit(Light, 0.35f)).Move(0, 0.74f, 0));
        // Thirty keys at 12 degrees close the circle. A far model goes without them and without
        // their draws.
        for (int i = 0; i < 30 && !model.IsFar; i++)
        {
            float angle = i * 12;
            var key = Solid.Box(
                0.1f, 0.02f, 0.07f, bevel: 0, Lit(i % 7 == 2 ? AmberLight : Light, 0.05f + 0.2f * model.Dice.Value));
            // Moved out first and turned afterwards, which carries the key round the table's axis
            // and keeps it facing outwards.
            model.Add(key.Move(0, 0.83f, Radius * 0.85f).Turn(0, angle, 0));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Radius * 1.6f, 0.82f, Radius * 1.6f)];

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!IsPattern) this.Shine(Vector3.Up * 1.7f, Light, brightness: 2.2f, reach: 6);
    }
}
