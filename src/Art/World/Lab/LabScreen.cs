/*
 * Builds a dark slab with a grid of lit pictures on its front, each drawn by Labwork.Screen, and
 * lights the space before it. Build splits Size by Panes, while OnCreated adds the light only to a
 * wide screen that is no pattern.
 */
using static Halvex.Art.Labwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A wall of lit screens in one frame. It faces -z.
public class LabScreen : Prop
{
    public Vector2 Size = new(4, 2);
    public Vector2 Panes = new(2, 1);
    public Color Light = TealLight;

    protected override string SurfaceTag => "glass";

    public override void Build(Model model)
    {
        const float Rim = 0.07f;
        model.Add(model.Block(new(Size.X, Size.Y, 0.14f), Vector3.Zero, Dark));
        // The rim comes off once here and once from each picture, which leaves equal strips: 4
        // wide in two columns gives a pitch of 1.965 and pictures of 1.895.
        var pane = new Vector2((Size.X - Rim) / Panes.X, (Size.Y - Rim) / Panes.Y);
        for (int row = 0; row < Panes.Y; row++)
        {
            for (int column = 0; column < Panes.X; column++)
            {
                // Every fourth diagonal is amber, and Seed shifts which one it is.
                var picture = Screen(model, pane.X - Rim, pane.Y - Rim, (row + column + Seed) % 4 == 3 ? AmberLight : Light);
                model.Add(picture.Move((column + 0.5f - Panes.X / 2) * pane.X, Rim + row * pane.Y, -0.08f));
            }
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, 0.14f)];

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!IsPattern && Size.X > 2) this.Shine(new Vector3(0, Size.Y / 2, -1), Light, brightness: 0.9f, reach: 5);
    }
}
