/*
 * Build lays boards across z, puts bearers under them and, if Piles is above 0, calls AddPiles for
 * posts along both edges. With no piles the bearers become thick logs, and the deck is a raft.
 */
namespace Halvex.Art;

/// Boards to walk on, their top at the origin: a jetty on piles, or a raft on logs when it has none.
public class Deck : Prop
{
    const float BoardWidth = 0.3f;

    public float Width = 3;
    public float Length = 8;

    /// How far the piles reach down.
    public float Piles = 2.5f;

    public Color Color = Color.Hex("967752");

    public override void Build(Model model)
    {
        // The boards stretch to fill Length exactly: 8 / 0.3 rounds to 27, so each takes 0.296, of
        // which 0.022 is the gap.
        int boards = (int)MathF.Round(Length / BoardWidth);
        for (int i = 0; i < boards; i++)
        {
            var board = model.Plank(Width + model.Dice.Spread(0.12f), 0.06f, Length / boards - 0.022f, Color);
            board.Turn(0, model.Dice.Spread(0.5f), model.Dice.Spread(0.25f));
            model.Add(board.Move(model.Dice.Spread(0.05f), -0.03f, (i + 0.5f) * Length / boards - Length / 2));
        }
        // A raft gets a log for each half metre, six for a width of 3. The spacing below divides
        // by one less than this number, so a raft should be at least 1 wide.
        int bearers = Piles > 0 ? 2 : (int)(Width / 0.5f);
        for (int i = 0; i < bearers; i++)
        {
            float radius = Piles > 0 ? 0.1f : 0.22f;
            float x = (Width - 0.4f) * (i / (bearers - 1f) - 0.5f);
            // The boards' underside is at -0.06, so lowering the log by its radius as well makes
            // it touch them.
            var end = new Vector3(x, -0.06f - radius, Length / 2 + model.Dice.Range(0.1f, 0.3f));
            model.Add(model.Pole(end, end with { Z = -end.Z }, radius, Paints.DarkWood));
        }
        if (Piles > 0) AddPiles(model);
    }

    /// <summary>
    /// Centred 0.15 down and 0.3 thick, the box ends at height 0, where the boards do.
    /// </summary>
    public override IEnumerable<Bounds> Blocks() => [new(new Vector3(0, -0.15f, 0), new Vector3(Width, 0.3f, Length))];

    void AddPiles(Model model)
    {
        // A length of 8 gives 3 spans and so 4 pairs of piles. At least one span keeps the
        // division below from being by zero.
        int spans = Math.Max(1, (int)(Length / 2.6f));
        for (int i = 0; i <= spans; i++)
        {
            foreach (int side in Sides)
            {
                var foot = new Vector3(side * (Width / 2 + 0.05f), -Piles, (Length - 0.4f) * (i / (float)spans - 0.5f));
                var head = foot with { Y = model.Dice.Range(0.4f, 0.62f) } + model.Dice.Spread(0.05f, 0, 0.05f);
                model.Add(model.Pole(foot, head, 0.11f, Paints.DarkWood));
                model.AddNear(Solid.Cylinder(0.125f, 0.125f, 0.11f, sides: 7, Paints.Rope).Move(head with { Y = 0.2f }));
            }
        }
    }
}
