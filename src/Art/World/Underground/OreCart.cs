/*
 * Builds a cart from a trough that widens upwards, with rust-coloured rims and struts, four wheels
 * and a heap of lumps from Ore.Lump. The trough's rim height, taken from Size, places the rims,
 * struts and load, so they move with it. Lump sizes and offsets come from the model's dice, which
 * Ore.Lump draws from too.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A tipping cart along x, heaped with ore.
public class OreCart : Prop
{
    const float Axle = 0.2f;

    public Vector3 Size = new(1.25f, 1, 0.84f);
    public Color Color = Color.Hex("4E6A6C");

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        var (paint, half) = (Enamel(Color), Size / 2);
        float rim = Size.Y * 0.84f;
        // The cross-section, bottom first: at the default Size it is 0.52 wide at the bottom and
        // 0.84 at the rim.
        model.Add(Solid.Extrude(Size.X * 0.94f, model.IsFar ? 0 : 0.03f, paint,
            (-half.Z * 0.62f, Axle + 0.12f), (half.Z * 0.62f, Axle + 0.12f), (half.Z, rim), (-half.Z, rim)));
        foreach (int side in Sides)
        {
            model.Add(model.Box(new(Size.X, 0.08f, 0.07f), 0.015f, Brickwork.Rust).Move(0, rim, side * half.Z));
            model.Add(model.Box(new(0.07f, 0.08f, Size.Z), 0.015f, Brickwork.Rust).Move(side * half.X * 0.96f, rim, 0));
            foreach (int end in Sides)
            {
                model.Add(model.Wheel(Axle, 0.08f).Move(end * half.X * 0.6f, Axle, side * half.Z * 0.66f));
                model.AddNear(model.Box(new(0.06f, rim - Axle - 0.1f, 0.05f), 0, Brickwork.Rust).Turn(side * 14, 0, 0)
                    .Move(end * half.X * 0.6f, (rim + Axle) / 2 + 0.05f, side * half.Z * 0.86f));
            }
        }
        model.Add(model.Box(new(Size.X * 1.08f, 0.09f, 0.12f), 0.01f, Paints.Iron).Move(0, Axle + 0.07f, 0));
        for (int i = 0; i < 11; i++)
        {
            // A grid of four by three, by remainder and whole division: i = 6 is column 2, row 1.
            // Eleven lumps leave its last place empty.
            float x = (i % 4 - 1.5f) * Size.X * 0.23f, z = (i / 4 - 1) * Size.Z * 0.28f;
            var lump = Ore.Lump(model.Dice.Range(0.12f, 0.2f), model.Dice);
            model.Add(lump.Move(x + model.Dice.Spread(0.05f), rim + model.Dice.Range(0, 0.07f), z));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, Size.Z)];
}
