/*
 * Stacks boxes in a pyramid, drawing the size, paper, angle and depth of each from the model's
 * dice. String and label are added while a parcel is still centred on the origin, so that they
 * turn and move with it. Far models leave out the string, which draws nothing from the dice, so
 * the rest of the heap is unaffected.
 */
namespace Halvex.Art;

/// A heap of other people's post: brown paper, string, and the orange label of Kite Post.
public class Parcels : Prop
{
    static readonly string[] Papers = ["A8845A", "B89A6C", "94724A", "BDB49C"];

    /// How many lie side by side at the bottom; each layer has one less.
    public int Width = 3;

    static Vector3 Usual => new(0.5f, 0.34f, 0.45f);

    public override void Build(Model model)
    {
        var dice = model.Dice;
        for (int layer = 0; layer < Width; layer++)
        {
            for (int i = 0; i < Width - layer; i++)
            {
                // Height is not varied, since each layer is placed at a multiple of it.
                var size = Usual * new Vector3(dice.Range(0.7f, 1), 1, dice.Range(0.75f, 1.2f));
                var parcel = model.Box(size, 0.012f, new Paint(dice.Pick(Papers), Detail.Skin));
                if (!model.IsFar) Tie(parcel, size);
                Label(parcel, new Vector3(size.X * 0.26f, size.Y * 0.1f, -size.Z / 2 - 0.004f));
                // Centres each layer: with Width 3, x is -0.5, 0 and 0.5, then -0.25 and 0.25,
                // then 0.
                float x = (i - (Width - layer - 1) / 2f) * Usual.X;
                model.Add(parcel.Turn(0, dice.Spread(14), 0).Move(x, (layer + 0.5f) * Usual.Y, dice.Spread(0.05f)));
            }
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Width * Usual.X * 0.8f, Width * Usual.Y * 0.9f, Usual.Z)];

    static void Tie(Shape parcel, Vector3 size)
    {
        var cord = Paints.Rope.Shade(0.6f);
        // Only 0.004 of each thin slab shows outside the parcel, as a loop of string.
        var round = size + new Vector3(0.008f);
        parcel.Add(Solid.Box(round with { X = 0.014f }, bevel: 0, cord))
            .Add(Solid.Box(round with { Z = 0.014f }, bevel: 0, cord));
    }

    static void Label(Shape parcel, Vector3 middle) => parcel.Face(
        -Vector3.UnitZ, new Paint("F08A2E"),
        middle + new Vector3(0, 0.07f, 0), middle + new Vector3(0.055f, 0.015f, 0),
        middle + new Vector3(0, -0.1f, 0), middle + new Vector3(-0.055f, 0.015f, 0));
}
