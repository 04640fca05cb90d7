/*
 * Builds a framed mirror on a round foot, silvered on both faces. The frame and the dark board
 * behind the glass are whole pieces, while the glass comes from Silvered as separate shards, each
 * added as a part of its own.
 */
using static Halvex.Art.Labwork;

namespace Halvex.Art;

/// A mirror taller than a man on a turning foot. It faces -z, and comes down in shards.
public class TallMirror : Prop
{
    public Vector2 Size = new(1.3f, 2.5f);

    protected override string SurfaceTag => "glass";

    public override void Build(Model model)
    {
        const float Foot = 0.25f;
        model.Fill(Solid.Cylinder(0.5f, 0.42f, 0.12f, model.Sides(14), Dark));
        model.Fill(Solid.Cylinder(0.08f, 0.08f, Foot, sides: 8, Steelwork.Copper));
        // One loop makes both pairs of bars: side picks left or right for the upright, and bottom
        // or top for the crossbar.
        foreach (int side in Sides)
        {
            model.Add(model.Box(new(0.08f, Size.Y, 0.12f), 0.02f, Steelwork.Copper)
                .Move(side * Size.X / 2, Foot + Size.Y / 2, 0));
            model.Add(model.Box(new(Size.X, 0.08f, 0.12f), 0.02f, Steelwork.Copper)
                .Move(0, Foot + Size.Y / 2 + side * Size.Y / 2, 0));
        }
        model.Fill(model.Box(new(Size.X, Size.Y, 0.04f), 0, Dark).Move(0, Foot + Size.Y / 2, 0));
        // The receiver of Add is evaluated first, so the copy is taken from the shard already
        // moved. The half turn then carries it from z -0.03 to 0.03, clear of the board's other
        // face at 0.02.
        foreach (var shard in Silvered(Size, Seed)) model.Add(shard.Move(0, Foot, -0.03f).Add(shard.Copy().Turn(0, 180, 0)));
    }

    /// <summary>
    /// The 0.25 repeats Foot, which is local to Build; change both together.
    /// </summary>
    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y + 0.25f, 0.16f)];
}
