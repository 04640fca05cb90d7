/*
 * Grows bare wood by recursion: Build starts five stems for a bush or one trunk for a tree, and
 * Branch adds a piece and then calls itself for two thinner ones. The pieces gather in one shape,
 * which enters the model at the end.
 */
namespace Halvex.Art;

/// Bare forking branches: a thorn bush when it is low, a dead tree when it is tall.
public class Deadwood : Prop
{
    public float Height = 0.8f;
    public Color Color = Color.Hex("6C5A44");

    public override bool IsRooted => true;

    public override Sight Sight => IsBush ? Sight.Undergrowth : Sight.Full;

    bool IsBush => Height < 1.5f;

    public override void Build(Model model)
    {
        var wood = new Shape();
        for (int stem = 0; stem < (IsBush ? 5 : 1); stem++)
        {
            Vector3 way = Foliage.Sprout(stem * Foliage.GoldenAngle, IsBush ? model.Dice.Range(0.5f, 1.2f) : 1.4f);
            float radius = Height * (IsBush ? 0.025f : 0.045f);
            Branch(model, wood, Vector3.Down * 0.1f, way * (Height * 0.45f), radius, forks: IsBush ? 2 : 4);
        }
        model.Add(wood);
    }

    /// <summary>
    /// `forks` counts the levels still to come, and 0 ends the recursion. A trunk with 4 gives 1 +
    /// 2 + 4 + 8 + 16 = 31 pieces.
    /// </summary>
    void Branch(Model model, Shape wood, Vector3 from, Vector3 way, float radius, int forks)
    {
        var bark = new Paint(Color, Detail.Bark);
        // From afar the last twigs are left out. The tube narrows to 0.65 of its radius, the same
        // factor the next pieces start with, so the joints show no step.
        if (!model.IsFar || forks > 0)
            wood.Add(Solid.Tube([from, from + way], end => radius * (1 - end * 0.35f), sides: forks > 2 ? 6 : 3, bark));
        for (int twig = 0; twig < 2 && forks > 0; twig++)
        {
            Vector3 onward = (way.Normalized + model.Dice.Spread(0.95f, 0.4f, 0.95f)).Normalized * (way.Length() * 0.7f);
            Branch(model, wood, from + way, onward, radius * 0.65f, forks - 1);
        }
    }
}
