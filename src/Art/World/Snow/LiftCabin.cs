/*
 * Models a lift cabin as four equal walls round one lit core. Build works up from the floor at
 * zero through walls, core, snowy roof and hanger. Blocks gives a plain box for the cabin alone,
 * without the hanger.
 */
using static Halvex.Art.Snowwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A cabin of the cable lift, with its hanger. Its origin is its floor.
public class LiftCabin : Prop
{
    const float Height = 1.9f, Hanger = 1.3f;

    public Color Color = Color.Hex("E0A030");

    protected override string SurfaceTag => "metal";
    protected override float LooseMaxDistance => 110;

    public override void Build(Model model)
    {
        for (int side = 0; side < 4; side++)
        {
            var wall = model.Block(new(1.5f, 0.95f, 0.1f), Vector3.Zero, Enamel(Color))
                .Add(Panel(1.5f, 0.12f, new(0, 0.65f, -0.055f), Enamel(Paints.Cream)))
                .Add(Block(new(0.12f, Height, 0.12f), new(0.7f, 0, 0), Enamel(Color)));
            // Moved out before it is turned, so each wall swings to its own side and its single
            // post fills one corner.
            model.Add(wall.Move(0, 0, -0.7f).Turn(0, side * 90, 0));
        }
        // Walls end at 0.95 and the roof starts at 1.78, so the core shows between them as a lit
        // window band.
        model.Fill(Block(new(1.36f, Height - 0.1f, 1.36f), Vector3.Zero, Lit(Warm, glow: 0.04f)));
        model.Add(model.Block(new(1.6f, 0.16f, 1.6f), Vector3.Up * (Height - 0.12f), Enamel(Color))
            .Add(model.Cap(1.6f, 1.6f, thickness: 0.2f).Move(0, Height, 0)));
        Vector3[] hanger = [Vector3.Up * Height, new(0.3f, Height + Hanger * 0.6f, 0), Vector3.Up * (Height + Hanger)];
        model.Add(Solid.Tube(hanger, _ => 0.06f, sides: 5, Ironwork));
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(1.5f, Height, 1.5f)];
}
