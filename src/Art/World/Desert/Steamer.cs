/*
 * Builds the steamer from a curved hull, a cabin with posts and roof, a wheelhouse and a paddle
 * wheel at the stern. Skin defines the hull's surface; planks and deck both take their points from
 * it, so they meet along its curve. The upper works are placed by fixed numbers and do not follow
 * a change of the hull. Build makes whatever comes in pairs once for each side, and Blocks covers
 * hull and cabin with two boxes.
 */
namespace Halvex.Art;

/// The river's paddle steamer, 13 m along x with its bow to the right. Its funnel, at `1 4.9 0`, is a `Silo` of its own.
public class Steamer : Prop
{
    const float Length = 13, Beam = 1.9f, Deck = 1.9f;

    /// <summary>
    /// From the keel up. The hull is divided evenly by their number, so another colour makes
    /// narrower strakes.
    /// </summary>
    static readonly Color[] Strakes = [Color.Hex("4A3A30"), Color.Hex("3F6A6C"), Color.Hex("3F6A6C"), Paints.Cream];
    static readonly Paint Boards = new("CFC6AC", Detail.GrainAcross);
    static readonly Paint Trim = new("3F6A6C", Detail.GrainAcross);

    public override void Build(Model model)
    {
        foreach (int side in Sides)
        {
            for (int strake = 0; strake < Strakes.Length; strake++)
            {
                Vector3 Board(float along, float up) => Skin(along, (strake + up) / Strakes.Length);
                var planks = Solid.Sheet(14, 1, Board, new Paint(Strakes[strake], Detail.GrainAcross)).WithBack(0.5f);
                model.Add(planks.Rusted().Scale(1, 1, side));
            }
            // The deck spreads from the middle line to the skin at 0.9 of its height, about 1.71
            // amidships, where the posts stand.
            model.Add(Solid.Sheet(14, 1, (along, across) => Skin(along, 0.9f) * new Vector3(1, 1, side * across), Boards)
                .WithBack());
            for (int post = 0; post < 8; post++)
            {
                var foot = new Vector3(post * 1.05f - 4.2f, Deck - 0.2f, side * (Beam - 0.15f));
                model.Add(model.Pole(foot, foot + Vector3.Up * 2.1f, 0.05f, Paints.Cream));
                model.Add(model.Box(new(0.5f, 0.65f, 0.06f), 0, Paints.Gloom).Move(post * 0.85f - 3.5f, Deck + 1, side * 1.2f));
            }
            model.Add(model.Plank(7.5f, 0.08f, 0.06f, Paints.Cream).Move(-0.5f, Deck + 0.6f, side * (Beam - 0.15f)));
            model.Add(model.Box(new(1.3f, 0.55f, 0.06f), 0, Paints.Gloom).Move(2.6f, 4.75f, side * 0.8f));
        }
        model.Add(model.Box(new(7, 2.1f, 2.4f), 0.05f, Boards).Move(-0.5f, Deck + 0.85f, 0));
        model.Add(model.Box(new(8.2f, 0.18f, 2 * Beam), 0.05f, Trim).Move(-0.5f, 3.85f, 0).Sanded());
        model.Add(model.Box(new(1.7f, 1.4f, 1.6f), 0.05f, Boards).Move(2.6f, 4.6f, 0));
        model.Add(model.Box(new(2.1f, 0.14f, 2), 0.05f, Trim).Move(2.6f, 5.35f, 0).Sanded());
        // Reaches from the cabin roof at 3.9 to 4.9, where the funnel begins.
        model.Add(Solid.Cylinder(0.6f, 0.55f, height: 1, model.Sides(12), Paints.Iron).Move(1, 3.9f, 0));
        model.Add(PaddleWheel(model).Move(-6.9f, 1.9f, 0));
    }

    public override IEnumerable<Bounds> Blocks() =>
        [Standing(Length * 0.9f, Deck, 2 * Beam), new(new Vector3(-0.5f, 2.9f, 0), new Vector3(7.4f, 2.1f, 3.4f))];

    /// A point of one side: `along` from stern to bow, `up` from keel to rail.
    static Vector3 Skin(float along, float up)
    {
        // `bow` stays 0 up to 0.62 of the length and passes 1 at 0.985, where the two sides meet
        // in an edge; beyond that Max holds the width at 0. It also lifts the rail and draws the
        // keel back: at the very front the rail is about 2.6 high and the keel lies 1.06 behind
        // it.
        float bow = Maths.SmoothStep(0.62f, 1.35f, along) * 2;
        return new Vector3((along - 0.5f) * Length - bow * (1 - up), Deck * up * (1 + 0.35f * bow),
            Beam * (0.7f + 0.3f * up) * MathF.Max(1 - bow * bow, 0));
    }

    static Shape PaddleWheel(Model model)
    {
        const int Paddles = 12;
        const float Radius = 1.9f;
        var wheel = Steelwork.Disc(0.25f, thickness: 3.4f, sides: 8, Paints.Iron);
        for (int i = 0; i < Paddles; i++)
        {
            var spoke = new Shape();
            // Spokes 3 and 8 have lost their paddles, so ten of twelve remain.
            if (i % 5 != 3) spoke.Add(model.Plank(0.06f, 0.55f, 3, Paints.DullRed.Shade(1.5f)).Move(0, Radius - 0.25f, 0));
            foreach (int side in Sides)
            {
                spoke.Add(Solid.Box(0.09f, Radius, 0.09f, bevel: 0, Paints.Iron).Move(0, Radius / 2, side * 1.5f));
                // These crosspieces are 0.8 long, while neighbouring spokes are about 0.71 apart
                // here, so together they close into a ring.
                spoke.Add(Solid.Box(0.8f, 0.09f, 0.09f, bevel: 0, Paints.Iron).Move(0, Radius * 0.72f, side * 1.5f));
            }
            wheel.Add(spoke.Turn(0, 0, i * 360f / Paddles));
        }
        return wheel.Rusted();
    }
}
