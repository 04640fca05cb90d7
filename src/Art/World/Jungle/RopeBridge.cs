/*
 * Lays boards along a hanging curve and strings a foot rope, a hand rope, hangers and two end
 * posts on each side. Everything that sags gets its place from Model.Hanging, so ropes, boards and
 * blocks agree only as long as they are given the same ends and sag.
 */
namespace Halvex.Art;

/// Boards on two ropes, from the origin along z.
public class RopeBridge : Prop
{
    const float Width = 1.5f;
    const float Rail = 1.05f;

    public float Length = 10;
    public float Sag = 0.3f;

    public override void Build(Model model)
    {
        // The boards are spread over the whole length: 10 gives 33 steps of 0.303 and, with both
        // ends, 34 boards.
        int boards = (int)(Length / 0.3f);
        for (int i = 0; i <= boards; i++)
        {
            var board = model.Plank(Width + model.Dice.Spread(0.15f), 0.045f, 0.25f, Paints.Wood.Shade(1.1f));
            model.Add(board.Turn(0, model.Dice.Spread(3), model.Dice.Spread(1.5f)).Move(Walkway(i / (float)boards)));
        }
        foreach (int side in Sides)
        {
            var start = new Vector3(side * Width / 2, 0, 0);
            var end = start with { Z = Length };
            var up = Vector3.UnitY * Rail;
            model.Add(model.Rope(start, end, Sag, 0.035f));
            model.Add(model.Rope(start + up * 1.3f, end + up * 1.3f, Sag + 0.35f, 0.03f));
            for (int i = 1; i < 12; i++)
            {
                // The same ends and sag as the hand rope above, or the hanger would miss it.
                var rail = Model.Hanging(start + up * 1.3f, end + up * 1.3f, Sag + 0.35f, i / 12f);
                model.Add(model.Rope(Model.Hanging(start, end, Sag, i / 12f), rail, 0, 0.014f));
            }
            AddPost(model, start, back: -1);
            AddPost(model, end, back: 1);
        }
    }

    public override IEnumerable<Bounds> Blocks()
    {
        const int Stretches = 8;
        var size = new Vector3(Width, 0.1f, Length / Stretches);
        // Eight flat boxes follow the sag in steps, each centred on the middle of its stretch.
        return Enumerable.Range(0, Stretches).Select(i => new Bounds(Walkway((i + 0.5f) / Stretches), size));
    }

    Vector3 Walkway(float share) => Model.Hanging(Vector3.Zero, new Vector3(0, 0, Length), Sag, share);

    static void AddPost(Model model, Vector3 foot, int back)
    {
        // The head leans outwards and away from the span. The rope sleeve starts 1.3 above the
        // foot, about where the hand rope ends.
        var head = foot + new Vector3(foot.X * 0.1f, 1.75f, back * 0.12f);
        model.Add(model.Pole(foot - Vector3.UnitY, head, 0.11f, Paints.DarkWood));
        model.AddNear(Solid.Cylinder(0.135f, 0.135f, 0.16f, sides: 7, Paints.Rope).Move(Vector3.Lerp(foot, head, 0.74f)));
    }
}
