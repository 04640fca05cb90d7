/*
 * Builds a pillar downwards from its deck, which lies at y = 0: a brick shaft with straps, twenty
 * deck slabs and a hazard band round the edge. Blocks fills the same space, from the deck down to
 * -Size.Y.
 */
using static Halvex.Art.Brickwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A brick pillar on an old water lift, wide enough to fight on. Its origin is the middle of its deck.
public class SinkingPillar : Prop
{
    const float Rim = 0.35f;

    /// Its height is how far it goes down.
    public Vector3 Size = new(8, 4.5f, 6);

    protected override string SurfaceTag => "stone";
    protected override float LooseMaxDistance => 60;

    public override void Build(Model model)
    {
        // Tint has to come before Move, because WetBelow expects heights from 0 at the foot to
        // Size.Y at the deck.
        model.Add(Shaft(Size, model.IsFar ? 4 : 1.5f, Brick).Tint(WetBelow).Move(0, -Size.Y, 0));
        for (float height = 1.2f; height < Size.Y - 1; height += 1.4f) model.Add(Strap(model, Size, height - Size.Y));
        // Five slabs by four cover the deck: 1.6 by 1.5 each at the default size.
        var slab = new Vector3(Size.X / 5, Rim, Size.Z / 4);
        for (int i = 0; i < 20; i++)
        {
            // The remainder gives the column and the whole division the row. Slab 7 is column 2,
            // row 1, and so lies at x = 0, z = -0.75. Raised by half of Rim, its top is level with
            // the deck.
            var foot = new Vector3((i % 5 - 2) * slab.X, -Rim, (i / 5 - 1.5f) * slab.Z);
            var stone = model.Box(slab - new Vector3(0.03f, 0, 0.03f), 0.03f, Coping.Shade(model.Dice.Range(0.78f, 1.05f)));
            model.Add(stone.Move(foot + Vector3.Up * Rim / 2));
        }
        foreach (int side in Sides)
        {
            // These bands are 0.16 longer than the pillar, so they run past the corners and cover
            // the ends of the two side bands.
            var band = Steelwork.HazardBand(Size.X + 0.16f, 0.26f, 0.1f);
            model.Add(band.Move(0, -Rim / 2 - 0.02f, side * (Size.Z / 2 + 0.04f)));
            var end = Steelwork.HazardBand(Size.Z, 0.26f, 0.1f).Turn(0, 90, 0);
            model.Add(end.Move(side * (Size.X / 2 + 0.04f), -Rim / 2 - 0.02f, 0));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [new(Vector3.Down * Size.Y / 2, Size)];

    /// <summary>
    /// Brightness rises evenly from 0.55 at the foot to 1 at the deck; halfway up it is 0.775.
    /// </summary>
    Color WetBelow(Vector3 at, Vector3 normal, Color color) => color.Shade(0.55f + 0.45f * at.Y / Size.Y);
}
