/*
 * Puts up posts and shelves, then has Fill stock each bay of each level with cases from left to
 * right. The back is at z = 0 and all the rest reaches towards -z.
 */
using static Halvex.Art.Labwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// High shelves full of cases, along x against a wall that faces -z.
public class CaseRack : Prop
{
    const float Depth = 1.1f, Bay = 2.4f, LevelHeight = 1.5f;

    public float Length = 7.2f;
    public int Levels = 3;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        // Rounded to whole bays, and the posts then share out Length: 7.2 gives 3 bays and 4 pairs
        // of posts. Fill measures by Bay instead, so Length should stay near a multiple of it.
        int bays = (int)MathF.Round(Length / Bay);
        float top = Levels * LevelHeight;
        for (int i = 0; i <= bays; i++)
            foreach (float z in (float[])[0, -Depth])
                model.Add(Block(new(0.1f, top, 0.1f), new((i / (float)bays - 0.5f) * Length, 0, z), Frame));
        for (int level = 0; level < Levels; level++)
        {
            float y = level * LevelHeight;
            model.Add(Block(new(Length, 0.06f, Depth), new(0, y, -Depth / 2), Dark));
            model.Add(Block(new(Length, 0.12f, 0.06f), new(0, y, -Depth), Coated(Steelwork.Amber).Shade(0.8f)));
            for (int bay = 0; bay < bays; bay++)
                Fill(model, new(((bay + 0.5f) / bays - 0.5f) * Length, y + 0.06f, -Depth / 2));
        }
    }

    static void Fill(Model model, Vector3 middle)
    {
        Color[] coats = [Color.Hex("5E7C84"), Color.Hex("8A7A5C"), Color.Hex("4F7478"), Enamelled];
        // Stops where less than 0.6 is left before the bay's end, so that the last case still has
        // at least 0.5 once it is cut to fit.
        for (float x = -Bay / 2 + 0.15f; x < Bay / 2 - 0.6f;)
        {
            float width = model.Dice.Range(0.5f, 1.05f), height = model.Dice.Range(0.5f, 1.2f);
            // Keeps 0.1 free at the bay's end: at x = 0.5 a width of 1.05 becomes 0.6.
            width = MathF.Min(width, Bay / 2 - 0.1f - x);
            var coat = Coated(coats[model.Dice.Below(coats.Length)]).Shade(model.Dice.Range(0.85f, 1.1f));
            var at = middle + Vector3.Right * (x + width / 2);
            // Some places stay empty, but x moves on all the same, which leaves a gap as wide as
            // the case.
            if (model.Dice.Chance(0.85f))
            {
                model.Add(model.Block(new(width, height, Depth - 0.25f), at, coat));
                var seal = Lit(model.Dice.Chance(0.2f) ? AmberLight : TealLight, 0.25f);
                // The case's front is 0.425 from the middle and the seal 0.43, just far enough out
                // to be seen.
                model.Add(Panel(width * 0.9f, 0.05f, at + new Vector3(0, height * 0.6f, -Depth / 2 + 0.12f), seal));
            }
            x += width + 0.08f;
        }
    }

    public override IEnumerable<Bounds> Blocks() =>
        [new(new(0, Levels * LevelHeight / 2, -Depth / 2), new(Length, Levels * LevelHeight, Depth))];
}
