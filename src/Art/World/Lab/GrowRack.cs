/*
 * Builds a rack of three planted shelves, each with its own lamp strip, and gives the finished
 * prop one pink light for the whole. `Build` makes the shapes, and `OnCreated` adds the light
 * unless the prop is only a pattern.
 */
using static Halvex.Art.Labwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// Shelves of seedlings under pink lamps, along x.
public class GrowRack : Prop
{
    const int Shelves = 3;

    public float Length = 3;
    public Color Light = Color.Hex("FF70D0");

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        const float Depth = 0.7f, Room = 0.85f;
        foreach (var (x, z) in Corners)
            model.Add(model.Block(new(0.05f, Shelves * Room, 0.05f), new(x * Length / 2, 0, z * Depth / 2), Chrome));
        for (int shelf = 0; shelf < Shelves; shelf++)
        {
            // Shelves stand at 0.12, 0.97 and 1.82, and each lamp hangs 0.1 below where the next
            // shelf would be.
            float y = 0.12f + shelf * Room;
            model.Add(model.Block(new(Length, 0.14f, Depth), Vector3.Up * y, White));
            model.Add(Block(new(Length - 0.1f, 0.04f, 0.1f), Vector3.Up * (y + Room - 0.1f), Lit(Light, 0.4f)));
            // `foliage` writes its clumps into `leaves`, which goes to the model's sheets once the
            // row is full. Adding `shelf` to the seed makes the rows differ.
            var leaves = new Shape();
            var foliage = new Foliage(leaves, Seed + shelf, Color.Hex("2E6A3A"), Color.Hex("8FC850"));
            for (float x = -Length / 2 + 0.25f; x < Length / 2 - 0.1f; x += 0.5f)
                foliage.Clump(new(x, y + 0.28f, 0), new(0.22f, 0.18f, 0.24f),
                    leaves: model.IsFar ? 3 : 6, leafLength: 0.24f, coreSides: 4);
            model.Sheets.Add(leaves);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!IsPattern) this.Shine(new Vector3(0, 1.5f, -0.9f), Light, brightness: 2.4f, reach: 6);
    }
}
