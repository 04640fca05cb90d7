/*
 * Builds the counter, its tray rails and the board above, and lines up a pot, a lamp and a picture
 * at each serving place. Pots and pictures come from two loops that must use the same count,
 * spacing and choice of dish, or the pictures would no longer match the food below. OnCreated adds
 * the light that the lamps only seem to give.
 */
using static Halvex.Art.Labwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// The canteen's counter along x: pots under warm lamps, a rail for the trays, and a board of lit pictures above. It faces -z.
public class FoodCounter : Prop
{
    public float Length = 6;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        string[] dishes = ["6FB84A", "E0A030", "C8643C", "E8DCC0", "58B8C0", "A8508C"];
        // A length of 6 gives 7 pots, 0.86 apart.
        int pots = (int)(Length / 0.8f);
        model.Add(model.Block(new(Length, 0.9f, 0.8f), Vector3.Zero, Coated(Enamelled)));
        model.Add(model.Block(new(Length + 0.06f, 0.06f, 0.9f), Vector3.Up * 0.9f, Chrome));
        model.Add(Block(new(Length, 0.03f, 0.82f), Vector3.Up * 0.72f, Lit(AmberLight, 0.25f)));
        for (int rail = 0; rail < 3; rail++)
        {
            // The rails lie at 0.56, 0.66 and 0.76, in front of the top's edge at 0.45.
            float z = -0.56f - rail * 0.1f;
            model.Add(Solid.Tube([new(-Length / 2, 0.84f, z), new(Length / 2, 0.84f, z)], _ => 0.018f, 5, Chrome));
        }
        for (int i = 0; i < pots; i++)
        {
            float x = ((i + 0.5f) / pots - 0.5f) * Length;
            model.Add(model.Block(new(0.62f, 0.05f, 0.5f), new(x, 0.95f, 0), Dark));
            // Seed shifts which dish comes first, and the remainder starts the list again after
            // the sixth.
            var food = new Paint(Color.Hex(dishes[(i + Seed) % dishes.Length]), Gloss: 0.3f);
            // Flattened to a half height of 0.11 and centred just below the pot's rim, so that it
            // shows as a low heap.
            model.Add(Solid.Ball(0.24f, model.Sides(10), rings: 5, food).Scale(1.1f, 0.45f, 0.9f).Move(x, 0.98f, 0));
            model.Add(Solid.Cylinder(0.15f, 0.05f, 0.2f, model.Sides(10), Steelwork.Copper).Move(x, 1.72f, 0));
            model.Add(Solid.Cylinder(0.11f, 0.11f, 0.03f, sides: 8, Lit(Warm, 0.45f)).Move(x, 1.7f, 0));
            model.Add(Solid.Tube([new(x, 1.9f, 0), new(x, 2.3f, 0)], _ => 0.012f, 3, Dark));
        }
        model.Add(model.Block(new(Length, 0.7f, 0.16f), Vector3.Up * 2.3f, Dark));
        for (int i = 0; i < pots; i++)
        {
            float x = ((i + 0.5f) / pots - 0.5f) * Length;
            var food = Color.Hex(dishes[(i + Seed) % dishes.Length]);
            // The turn makes the disc face the room; scaling comes after it, so that the picture's
            // height is what shrinks.
            model.Add(Solid.Cylinder(0.24f, 0.24f, 0.01f, sides: 12, Lit(Paints.Cream, 0.14f))
                .Turn(90, 0, 0).Scale(1, 0.8f, 1).Move(x, 2.65f, -0.09f));
            // Another 0.01 further out than the plate, which would otherwise hide it.
            model.Add(Solid.Cylinder(0.14f, 0.14f, 0.01f, sides: 10, Lit(food, 0.2f))
                .Turn(90, 0, 0).Scale(1, 0.8f, 1).Move(x, 2.66f, -0.1f));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Length, 1, 1.2f)];

    protected override void OnCreated()
    {
        base.OnCreated();
        // A pattern gets no light.
        if (!IsPattern) this.Shine(new Vector3(0, 1.9f, -1.2f), Warm, brightness: 2.4f, reach: 7);
    }
}
