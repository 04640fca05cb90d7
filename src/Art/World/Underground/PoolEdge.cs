/*
 * Builds the edge of a basin: a brick wall going down from the origin, a row of kerbstones on it,
 * and rings for the near view.
 */
using static Halvex.Art.Brickwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// The kerb of a basin along x, with the water towards -z: worn stones on bricks, and iron rings.
public class PoolEdge : Prop
{
    const float Width = 1.8f, Drop = 2.2f, StoneLength = 1.6f, Lip = 0.03f;

    public float Length = 24;

    protected override string SurfaceTag => "stone";

    public override void Build(Model model)
    {
        model.Add(Wall(Length, Drop, step: 2, Brick).Move(0, -Drop, 0).Stained(smoky: 9));
        // Rounded to whole stones, which then stretch to fill Length: 24 / 1.6 gives 15.
        int stones = (int)MathF.Round(Length / StoneLength);
        for (int i = 0; i < stones; i++)
        {
            float x = (i + 0.5f) * Length / stones - Length / 2;
            var size = new Vector3(Length / stones - 0.03f, 0.3f, Width);
            model.Add(Block(size, new(x, Lip - size.Y, Width / 2 - 0.05f), Coping.Shade(model.Dice.Range(0.8f, 1.08f))));
            // Each fourth stone from the third on: i = 2, 6, 10 and 14.
            if (i % 4 == 2) model.AddNear(Ring(0.17f, 0.05f, 8, Rust).Turn(90, 0, 0).Move(x, -0.05f, -0.06f));
        }
    }

    /// <summary>
    /// The box's top is level with the stones, at Lip.
    /// </summary>
    public override IEnumerable<Bounds> Blocks() =>
        [new(new Vector3(0, Lip - Drop / 2, Width / 2), new Vector3(Length, Drop, Width))];
}
