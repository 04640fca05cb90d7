/*
 * Builds a wall of lamps: a dark slab behind, upright posts between bays, and shelves across them
 * with lamps in a grid. Build derives the counts of bays, rows and lamps from Size and leaves gaps
 * by the model's dice. OnCreated adds two real lights in front, since the lamps themselves are
 * only glowing paint. Blocks makes the whole a single solid box.
 */
namespace Halvex.Art;

/// The lamp room's wall: as many lamps as there were miners, most of them still charged. It faces -z.
public class LampWall : Prop
{
    const float Spacing = 0.36f, Shelf = 0.46f;

    static readonly Paint Glass = new("FFB050", glow: 0.2f);
    static readonly Paint Spent = new("5A4E40", gloss: 0.5f);

    public Vector3 Size = new(8.4f, 4.4f, 1.6f);

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        var steel = Steelwork.Enamel(Color.Hex("46565A"));
        model.Add(Solid.Box(Size - new Vector3(0.1f, 0, 0.5f), bevel: 0, steel.Shade(0.45f)).Move(0, Size.Y / 2, 0.2f));
        // Rounded down: the default Size gives 4 bays, 9 rows and 23 lamps a row. Size.X must be
        // at least 2.1, as the posts' places are divided by bays.
        int bays = (int)(Size.X / 2.1f), rows = (int)(Size.Y / Shelf), lamps = (int)(Size.X / Spacing);
        float front = -Size.Z / 2;
        for (int bay = 0; bay <= bays; bay++)
        {
            var post = new Vector3(Size.X * (bay / (float)bays - 0.5f), Size.Y / 2, front + 0.25f);
            model.Add(model.Box(new(0.12f, Size.Y + 0.1f, 0.5f), 0.015f, steel).Move(post));
        }
        for (int row = 0; row <= rows; row++)
        {
            float y = row * Size.Y / rows;
            model.Add(model.Box(new(Size.X, 0.05f, 0.5f), 0.01f, steel.Shade(0.85f)).Move(0, y, front + 0.25f));
            for (int i = 0; i < lamps && row < rows; i++)
            {
                // Both dice are rolled before the gap is skipped, so a missing lamp uses up as
                // many rolls as a present one.
                bool isTaken = model.Dice.Chance(0.12f), isLit = model.Dice.Chance(0.8f);
                if (isTaken) continue;
                float x = ((i + 0.5f) / lamps - 0.5f) * (Size.X - 0.1f);
                var lamp = Solid.Box(new(0.11f, 0.16f, 0.11f), bevel: 0, isLit ? Glass : Spent).Move(0, 0.15f, 0);
                if (!model.IsFar) lamp.Add(Solid.Box(new(0.15f, 0.06f, 0.15f), bevel: 0, Steelwork.Copper).Move(0, 0.26f, 0));
                model.Add(lamp.Move(x, y, front + 0.14f));
            }
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, Size.Z)];

    protected override void OnCreated()
    {
        base.OnCreated();
        // A pattern gets no lights.
        if (IsPattern) return;
        foreach (int side in Sides)
        {
            var before = new Vector3(side * Size.X * 0.27f, Size.Y * 0.5f, -Size.Z / 2 - 0.9f);
            Townwork.Shine(this, before, Glass.Color, brightness: 1.7f, reach: 7.5f);
        }
    }
}
