/*
 * Builds a raked stand whose front edge lies at z 0 and whose rows climb towards +z. Each row gets
 * a floor, a riser, a strip of light and its seats, and one box covers the whole stand for
 * collisions.
 */
using static Halvex.Art.Labwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// Rising rows of folding seats along x, for an audience that looks towards -z.
public class Tribune : Prop
{
    const float Rise = 0.55f, Tread = 0.9f, Pitch = 0.62f;

    public float Length = 12;
    public int Rows = 4;

    /// How high the lowest row stands.
    public float Foot = 1.6f;
    public Color Color = Color.Hex("D89434");

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        for (int row = 0; row < Rows; row++)
        {
            // The height is that of the row's floor, the depth that of its middle. By default row
            // 0 stands at 1.6 and row 3 at 3.25.
            float y = Foot + row * Rise, z = (row + 0.5f) * Tread;
            model.Add(Block(new(Length, 0.14f, Tread), new(0, y - 0.14f, z), Frame));
            model.Add(Block(new(Length, Rise, 0.06f), new(0, y - Rise, z - Tread / 2), Dark));
            model.Add(Panel(Length, 0.04f, new(0, y - 0.1f, z - Tread / 2 - 0.04f), Lit(AmberLight, 0.2f)));
            // Whole seats only: a length of 12 holds 19, and the 0.22 left over stays empty at the
            // +x end.
            for (int seat = 0; seat < (int)(Length / Pitch); seat++)
            {
                // Leaves out about one seat in seventeen. A gap skips the roll for the shade too,
                // so changing this chance reshuffles the seats after it.
                if (model.Dice.Chance(0.06f)) continue;
                var at = new Vector3((seat + 0.5f) * Pitch - Length / 2, y, z + 0.2f);
                var paint = Coated(Color).Shade(model.Dice.Range(0.8f, 1.05f));
                model.Add(Block(new(0.48f, 0.5f, 0.07f), at + Vector3.Up * 0.36f, paint));
                model.AddNear(Block(new(0.48f, 0.07f, 0.4f), at + new Vector3(0, 0.36f, -0.2f), paint));
            }
        }
    }

    /// <summary>
    /// Reaches from the ground to one Rise above the top floor, 3.8 by default, so the space under
    /// the stand is blocked as well.
    /// </summary>
    public override IEnumerable<Bounds> Blocks() =>
        [new(new(0, (Foot + Rows * Rise) / 2, Rows * Tread / 2), new(Length, Foot + Rows * Rise, Rows * Tread))];
}
