/*
 * Stacks copies of one turned profile, each shifted a little sideways, and picks one at random for
 * the pale paint.
 */
namespace Halvex.Art;

/// A pile of lorry tyres, one of them whitewashed.
public class Tyres : Prop
{
    const float Radius = 0.44f, Thickness = 0.25f;

    /// <summary>
    /// Radius and height of points round a tyre's section; the last repeats the first, so that the
    /// ring is closed on its inner side too.
    /// </summary>
    static readonly Vector2[] Profile =
    [
        new(0.24f, 0.02f), new(Radius - 0.05f, 0), new(Radius, 0.05f), new(Radius, Thickness - 0.05f),
        new(Radius - 0.05f, Thickness), new(0.24f, Thickness - 0.02f), new(0.24f, 0.02f),
    ];

    public int Count = 4;

    public override void Build(Model model)
    {
        int painted = model.Dice.Below(Count);
        for (int i = 0; i < Count; i++)
        {
            var tyre = Solid.Lathe(Profile, model.Sides(14), new Paint(i == painted ? "C8C0AC" : "34322F", Detail.Rock));
            model.Add(tyre.Move(model.Dice.Spread(0.04f, 0, 0.04f) + Vector3.Up * (i * Thickness)));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Radius * 1.8f, Count * Thickness, Radius * 1.8f)];
}
