using static Halvex.Art.Snowwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A mast of the cable lift, with both cables as far as the next one.
public class LiftTower : Prop
{
    const float Arm = 1.8f;

    static readonly Paint Steel = Enamel(Color.Hex("4E6470"));

    public float Height = 8;

    /// From this mast's head to the next one's; nothing for the last.
    public Vector3 Span;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        var head = Vector3.Up * Height;
        model.Add(Girder(Vector3.Down * 6, head, width: 0.9f, Steel));
        model.Add(Block(new(2 * Arm + 0.6f, 0.3f, 0.4f), head, Steel)
            .Add(model.Cap(2 * Arm + 0.6f, 0.5f, 0.2f).Move(0, Height + 0.3f, 0)));
        model.Add(model.Icicles(2 * Arm, longest: 0.7f, Seed).Move(head));
        foreach (int side in Sides)
        {
            var saddle = head + new Vector3(side * Arm, -0.2f, 0);
            foreach (int wheel in Sides)
                model.Add(model.Wheel(0.26f, width: 0.1f).Turn(0, 90, 0).Move(saddle + Vector3.Forward * wheel * 0.35f));
            if (Span != Vector3.Zero) model.Add(Bar(saddle, saddle + Span, radius: 0.04f, Ironwork));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(0.9f, Height, 0.9f)];
}
