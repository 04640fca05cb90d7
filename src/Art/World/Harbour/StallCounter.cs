/*
 * Builds a boarded counter round a dark core, lays a top on it and sets out three wares. Trade
 * decides the wares, and also the stripes, the top and whether there are wheels. Size is shared by
 * all pieces and by Blocks, so the parts keep together when it changes. Ware makes each article
 * standing on the origin, and Build then turns it and moves it to its place.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A metre of a stall's counter with its wares on top. With ices or popcorn it is a cart.
public class StallCounter : Prop
{
    public enum Trades { Fish, Noodles, Papers, Ices, Popcorn }

    static readonly Vector3 Size = new(0.92f, 0.92f, 0.62f);
    static readonly Color[] Inks = [.. new[] { "D8D2BE", "E0B050", "70B8B0", "E090B0" }.Select(Color.Hex)];

    public Trades Trade;
    public Color Color = Color.Hex("4A7890");

    bool IsCart => Trade is Trades.Ices or Trades.Popcorn;

    public override void Build(Model model)
    {
        const int Boards = 6;
        // The core is smaller than Size, so it stays behind the boards and shows only as darkness
        // in their gaps.
        model.Fill(Block(Size - new Vector3(0.06f), Vector3.Zero, new Paint(Color.Shade(0.5f))));
        foreach (int side in Sides)
        {
            for (int i = 0; i < Boards; i++)
            {
                var color = (IsCart || Trade == Trades.Fish) && i % 2 == 1 ? Paints.Cream : Color;
                var board = model.Plank(Size.X / Boards - 0.012f, Size.Y - 0.1f, 0.03f, color);
                // A plank is placed by its middle, unlike a block, so half the height is added
                // here; the board then runs from 0.05 to 0.87.
                model.Add(board.Move(Size.X * ((i + 0.5f) / Boards - 0.5f), Size.Y / 2, side * Size.Z / 2));
            }
            model.Add(model.Plank(0.04f, Size.Y, Size.Z, Color).Move(side * (Size.X / 2 - 0.02f), Size.Y / 2, 0));
            // The centre is as high as the wheel's radius, so it touches the ground.
            if (IsCart) model.Add(model.Wheel(0.3f, width: 0.06f).Move(0, 0.3f, side * (Size.Z / 2 + 0.05f)));
        }
        var top = Trade == Trades.Noodles ? new Paint(Paints.Wood, Detail.GrainAcross, Gloss: 0.3f) : Paints.Steel;
        model.Add(model.Block(new(Size.X, 0.05f, Size.Z + 0.14f), Vector3.Up * (Size.Y - 0.03f), top));
        // From afar the counter alone is enough, and the dice are not drawn for wares.
        if (model.IsFar) return;

        // The three wares are 0.29 apart and rest at 0.94, the upper face of the top. Each draws
        // its own ink, turn and shift.
        for (int i = -1; i <= 1; i++)
            model.Add(Ware(model.Dice).Turn(0, model.Dice.Spread(22), 0)
                .Move(i * 0.29f, Size.Y + 0.02f, model.Dice.Spread(0.1f)));
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y + 0.1f, Size.Z)];

    Shape Ware(Dice dice)
    {
        var (ink, scales) = (new Paint(dice.Pick(Inks), Gloss: 0.2f), new Paint("9CB8C8", gloss: 0.7f));
        // The fish is a ball turned and then squashed, so the scale is along the counter's axes
        // and 0.22 is along z. A trade without an arm of its own is shown as ices.
        return Trade switch
        {
            Trades.Fish => Solid.Ball(1, sides: 6, rings: 5, scales).Turn(90, 0, 0).Scale(0.085f, 0.045f, 0.22f).Move(0, 0.04f, 0)
                .Add(Solid.Lathe([new(0, 0), new(0.08f, 0.12f), new(0, 0.09f)], 4, scales.Shade(0.6f))
                    .Turn(90, 0, 0).Scale(1, 0.25f, 1).Move(0, 0.04f, 0.18f)),
            Trades.Noodles => Solid.Lathe([new(0.05f, 0), new(0.12f, 0.1f), new(0.1f, 0.08f), new(0, 0.09f)], 9, ink,
                    band => band == 2 ? Steelwork.Amber : ink.Color)
                .Add(Bar(new(0, 0.09f, 0), new(0.14f, 0.2f, 0.08f), radius: 0.008f, Rubber)),
            Trades.Popcorn => Solid.Cylinder(0.08f, 0.11f, 0.2f, sides: 8, ink)
                .Add(Solid.Ball(0.11f, sides: 7, rings: 4, new Paint(Paints.Cream)).Scale(1, 0.6f, 1).Move(0, 0.2f, 0)),
            Trades.Papers => Block(new(0.24f, dice.Range(0.04f, 0.14f), 0.34f), Vector3.Zero, ink, bevel: 0.008f),
            _ => Solid.Lathe([new(0.13f, 0), new(0.1f, 0.07f), new(0.02f, 0.11f), new(0.03f, 0.15f), new(0, 0.16f)], 9, ink),
        };
    }
}
