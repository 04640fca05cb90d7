/*
 * Builds the metal ends of a tank and leaves the space between them open for the glass. `Build`
 * stacks the foot upwards from the ground and measures the lid down from `Height`, so a taller
 * tank only lengthens the gap and the pipes. `OnCreated` adds a light in front of the tank, and
 * `Blocks` closes the whole height, open middle included.
 */
using static Halvex.Art.Labwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// The foot and the lid of a tall tank, with the pipes that join them. Its glass, a `Broth`, is a loose prop of its own.
public class GrowthTank : Prop
{
    internal const float Foot = 0.55f;

    public float Radius = 0.75f;
    public float Height = 3.2f;
    public Color Light = TealLight;
    public float Brightness = 1.6f;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        int sides = model.Sides(18);
        model.Add(Solid.Cylinder(Radius * 1.25f, Radius * 1.12f, Foot * 0.7f, sides, Frame, bevel: 0.04f));
        model.Add(Solid.Cylinder(Radius * 1.08f, Radius * 1.05f, Foot * 0.3f, sides, Dark).Move(0, Foot * 0.7f, 0));
        model.Add(Solid.Cylinder(Radius * 1.1f, Radius * 1.1f, 0.06f, sides, Lit(Light, 0.35f)).Move(0, Foot - 0.04f, 0));
        // With a height of 3.2 the lid's ring sits at 2.7, and the pipes end at 2.9, inside the
        // lid.
        float lid = Height - 0.5f;
        model.Add(Solid.Cylinder(Radius * 1.1f, Radius * 1.1f, 0.06f, sides, Lit(Light, 0.35f)).Move(0, lid, 0));
        model.Add(Solid.Cylinder(Radius * 1.1f, Radius * 0.8f, 0.5f, sides, Coated(Enamelled), bevel: 0.05f)
            .Move(0, lid + 0.05f, 0));
        for (int i = 0; i < 5; i++)
        {
            // The half step of 36 degrees puts the third pipe at 180, straight behind the board on
            // the -z side.
            float angle = (i * 72 + 36) * Maths.Deg2Rad;
            var outward = new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle));
            var from = outward * Radius * 1.14f;
            model.Add(Solid.Tube([from, from.WithY(lid + 0.2f)], _ => 0.035f, 5, i % 2 == 0 ? Chrome : Steelwork.Copper));
        }
        var board = model.Block(new(0.6f, 0.34f, 0.14f), Vector3.Zero, Dark)
            .Add(Screen(model, 0.5f, 0.26f, Light).Move(0, 0.04f, -0.08f));
        // Tilted before it is moved, so the board leans about its own foot and not about the
        // tank's axis.
        model.Add(board.Turn(-25, 0, 0).Move(0, 0.12f, -Radius * 1.28f));
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Radius * 2, Height, Radius * 2)];

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!IsPattern && Brightness > 0)
            this.Shine(new Vector3(0, Height * 0.5f, -Radius * 1.5f), Light, Brightness, reach: 5.5f, halo: 1);
    }
}
