/*
 * Builds a lamp shelf out of four corner posts, boards and rows of lamps, centred on the origin in
 * x and z. Build draws from the model's dice for each lamp, first whether it glows and then how
 * far it stands off the middle, and has Lamp make the shape. Blocks gives one solid box over the
 * whole Size.
 */
namespace Halvex.Art;

/// A steel shelf on which miners' lamps are charged. Its front faces -z and its back +z alike.
public class LampRack : Prop
{
    const int Shelves = 3;

    static readonly Paint Glass = new("FFB050", glow: 0.2f);
    static readonly Paint Spent = new("6A5A44", gloss: 0.5f);

    public Vector3 Size = new(1, 1.04f, 0.42f);
    public Color Color = Color.Hex("5A6A6C");

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        var paint = Steelwork.Enamel(Color);
        foreach (var (x, z) in Corners)
        {
            var post = new Vector3(x * (Size.X / 2 - 0.03f), Size.Y / 2, z * (Size.Z / 2 - 0.03f));
            model.Add(model.Box(new(0.05f, Size.Y, 0.05f), 0.008f, paint).Move(post));
        }
        int lamps = (int)(Size.X / 0.23f);
        // Shelves counts the rows of lamps, so there is one board more: four boards, and the top
        // one stays bare. At Size.X = 1 each row has (int)(1 / 0.23) = 4 lamps.
        for (int shelf = 0; shelf <= Shelves; shelf++)
        {
            float y = 0.08f + shelf * (Size.Y - 0.1f) / Shelves;
            model.Add(model.Box(new(Size.X, 0.035f, Size.Z), 0.008f, paint.Shade(shelf == Shelves ? 1.1f : 0.8f)).Move(0, y, 0));
            for (int i = 0; i < lamps && shelf < Shelves; i++)
            {
                float x = ((i + 0.5f) / lamps - 0.5f) * (Size.X - 0.08f);
                model.Add(Lamp(model, isLit: model.Dice.Chance(0.7f)).Move(x, y + 0.02f, model.Dice.Spread(0.05f)));
            }
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, Size.Z)];

    static Shape Lamp(Model model, bool isLit)
    {
        int sides = model.Sides(6);
        // The glass is raised 0.06 onto the base and is 0.1 high, so the cap's outline starts at
        // 0.16.
        return Solid.Cylinder(0.06f, 0.055f, 0.06f, sides, Steelwork.Copper)
            .Add(Solid.Cylinder(0.045f, 0.045f, 0.1f, sides, isLit ? Glass : Spent).Move(0, 0.06f, 0))
            .Add(Solid.Lathe([new(0.06f, 0.16f), new(0.012f, 0.23f)], sides, Steelwork.Copper));
    }
}
