/*
 * Builds a sledge with its front towards +x and as many loads as fit on its bed. Build makes the
 * two sides, lays the bed and spaces the loads evenly, and AddLoad fills each place with a barrel
 * or with two stacked parcels. Size, turn and wrapping of the parcels come from the model's dice,
 * so the order of the draws shapes the load.
 */
using static Halvex.Art.Snowwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A freight sledge along x, with curled runners, under a lashed load of post or of fuel.
public class Sledge : Prop
{
    const float Bed = 0.36f, Width = 0.8f;

    static readonly Color[] Wrappings = [.. new[] { "B8925C", "C8B48C", "4F7478", "D08A3A" }.Select(Color.Hex)];

    public float Length = 1.8f;
    public Color Color = Color.Hex("2F6478");
    public bool CarriesFuel;

    public override void Build(Model model)
    {
        float half = Length / 2;
        foreach (int side in Sides)
        {
            float z = side * Width / 2;
            // The points run from back to front, then up and back over themselves to form the
            // curl, which reaches 0.32 past the bed.
            Vector3[] runner =
            [
                new(-half - 0.1f, 0.04f, z), new(half, 0.04f, z), new(half + 0.24f, 0.17f, z), new(half + 0.32f, 0.42f, z),
                new(half + 0.2f, 0.62f, z), new(half + 0.04f, 0.56f, z),
            ];
            model.Add(Solid.Tube(runner, _ => 0.04f, model.Sides(6), Enamel(Color.Hex("C8A040"))));
            model.Add(model.Plank(Length, 0.2f, 0.05f, Color, bevel: 0.012f).Move(0, Bed + 0.06f, z));
            for (int strut = -1; strut <= 1; strut++)
                model.Add(model.Plank(0.07f, Bed, 0.06f, Timber).Move(strut * half * 0.75f, Bed / 2, z));
        }
        model.Add(model.Plank(Length, 0.05f, Width, Timber).Move(0, Bed, 0));
        // A Length of 1.8 gives 3 loads, at -0.6, 0 and 0.6. Below 0.56 there are none. Places are
        // thus at least 0.56 apart, and a parcel is at most 0.55 long.
        int loads = (int)(Length / 0.56f);
        for (int i = 0; i < loads; i++) AddLoad(model, new Vector3(Length * ((i + 0.5f) / loads - 0.5f), Bed, 0));
    }

    /// <summary>
    /// Two layers of parcels end between 0.9 and 1.02, so a height of 1 about covers them.
    /// </summary>
    public override IEnumerable<Bounds> Blocks() => [Standing(Length, 1, Width)];

    void AddLoad(Model model, Vector3 foot)
    {
        if (CarriesFuel)
        {
            model.Add(new Barrel().Make(model.IsFar).Closed().Scale(0.85f).Move(foot));
            return;
        }

        for (int layer = 0; layer < 2; layer++)
        {
            var size = new Vector3(model.Dice.Range(0.44f, 0.55f), model.Dice.Range(0.27f, 0.33f),
                Width * model.Dice.Range(0.7f, 0.9f));
            // The rope is slightly larger than the parcel, and the label lies just before its
            // face, so that neither shares a plane with the wrapping.
            var parcel = model.Block(size, Vector3.Zero, new Paint(model.Dice.Pick(Wrappings), Detail.Burlap))
                .Add(Block(new(0.03f, size.Y + 0.008f, size.Z + 0.012f), Vector3.Zero, Paints.Rope.Shade(0.6f)))
                .Add(Panel(0.13f, 0.09f, new(0.12f, 0.1f, -size.Z / 2 - 0.004f), new Paint(Paints.Cream)));
            if (layer == 1) parcel.Add(model.Cap(size.X, size.Z, thickness: 0.07f).Move(0, size.Y - 0.01f, 0));
            model.Add(parcel.Turn(0, model.Dice.Spread(9), 0).Move(foot));
            // Raises the next parcel onto this one. The vector is a copy, so the caller's place
            // stays as it was.
            foot.Y += size.Y;
        }
    }
}
