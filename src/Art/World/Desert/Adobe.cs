/*
 * Builds a mud house from boxes, planks and poles that overlap one another, placed from `Size` and
 * from the front wall at -z. Build fills the model, while Blocks reports the walls as one box,
 * without dome, parapet or beams. Door and windows keep fixed sizes and heights, so only their
 * places follow `Size`.
 */
namespace Halvex.Art;

/// A flat-roofed house of plastered mud that faces -z, with beam ends, a blue door and shuttered windows.
public class Adobe : Prop
{
    public Vector3 Size = new(5, 3, 3.5f);
    public Color Color = Color.Hex("D0BC98");
    public bool HasDome;

    protected override string SurfaceTag => "ground";

    public override void Build(Model model)
    {
        var (plaster, blue) = (new Paint(Color, Detail.Ground), Color.Hex("3F7488"));
        float front = -Size.Z / 2;
        // The added metre goes underground: centred at (Size.Y - 1) / 2, the walls run from -1 to
        // Size.Y, which hides their foot on uneven ground.
        model.Add(model.Box(Size + Vector3.Up, 0.14f, plaster).Move(0, (Size.Y - 1) / 2, 0));
        model.Add(model.Box(new(Size.X + 0.1f, 1.6f, Size.Z + 0.1f), 0.08f, plaster.Shade(0.78f)).Move(0, -0.3f, 0));
        model.Add(model.Box(new(Size.X * 0.4f, 0.7f, 0.3f), 0.1f, plaster).Move(0, Size.Y + 0.1f, front + 0.15f));
        if (HasDome)
            model.Add(Solid.Ball(Size.Z * 0.36f, model.Sides(14), rings: 8, new Paint(blue, Gloss: 0.3f)).Move(0, Size.Y, 0));
        // At a width of 5 the beams stand from -2.1 to 2.1, seven in all.
        for (float x = 0.4f - Size.X / 2; x < Size.X / 2; x += 0.7f)
            model.Add(model.Pole(new(x, Size.Y - 0.45f, 0), new(x, Size.Y - 0.45f, front - 0.35f), 0.07f, Paints.DarkWood));

        model.Add(model.Plank(0.95f, 1.95f, 0.16f, blue).Move(0, 0.97f, front));
        model.Add(model.Plank(1.35f, 0.16f, 0.24f, Paints.DarkWood).Move(0, 2, front));
        foreach (int side in Sides)
        {
            model.Add(model.Box(new(0.55f, 0.65f, 0.1f), 0, Paints.Gloom).Move(side * Size.X * 0.3f, 1.6f, front));
            model.Add(model.Plank(0.3f, 0.7f, 0.14f, blue).Move(side * (Size.X * 0.3f + 0.43f), 1.6f, front));
            model.Add(model.Box(new(0.1f, 0.65f, 0.55f), 0, Paints.Gloom).Move(side * Size.X / 2, 1.6f, 0));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, Size.Z)];
}
