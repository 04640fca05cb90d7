namespace Halvex.Art;

/// One piece of a spider's leg, about the joint that it hangs on. It reaches along -x, and +y is its outer side.
public class SpiderLeg : SpiderMachine
{
    public enum Parts { Thigh, Shin, Guard }

    public Parts Part;
    public float Length = 0.8f;

    /// How thick it is; every other measure follows.
    public float Girth = 0.12f;

    /// It ends in a broad pad instead of a spike.
    public bool HasPad;

    protected override void BuildPart(Model model)
    {
        // Built along z, as outlines are, and in girths.
        float end = Length / Girth;
        var piece = Part switch
        {
            Parts.Thigh => Thigh(model, end),
            Parts.Shin => Shin(model, end),
            _ => Guard(end),
        };
        model.Add(Used(piece, patchesPerMetre: 0.5f).Scale(Girth).Turn(0, -90, 0));
    }

    Shape Thigh(Model model, float end) => Joint(model, radius: 1.1f, width: 1.5f).Turn(0, 90, 0)
        .Add(Solid.Extrude(
            width: 1.05f, bevel: 0.14f, Armour,
            (0.3f, -0.7f), (0.3f, 0.75f), (end * 0.3f, 1.15f), (end, 0.6f), (end, -0.55f), (end * 0.4f, -0.8f)))
        .Add(Solid.Extrude(
            width: 1.2f, bevel: 0.06f, Dark, (end * 0.25f, 0), (end * 0.3f, 0.65f), (end * 0.76f, 0.35f), (end * 0.76f, -0.1f)))
        .Add(Solid.Rod(new(0, -1.2f, 0.6f), new(0, -1.05f, end * 0.55f), 0.3f, 0.3f, model.Sides(8), Dark))
        .Add(Solid.Rod(new(0, -1.05f, end * 0.55f), new(0, -0.7f, end * 0.95f), 0.15f, 0.15f, model.Sides(6), Paints.Steel));

    Shape Shin(Model model, float end)
    {
        float sleeve = end * 0.66f;
        var shin = Joint(model, radius: 0.95f, width: 1.45f).Turn(0, 90, 0)
            .Add(Solid.Extrude(
                width: 0.95f, bevel: 0.13f, Armour,
                (0.2f, -0.6f), (0, 0.8f), (end * 0.2f, 1.15f), (sleeve, 0.42f), (sleeve, -0.36f)))
            .Add(Solid.Box(width: 1.02f, height: 1.2f, depth: 0.42f, bevel: 0.05f, Amber).Move(0, 0.1f, sleeve * 0.82f));
        if (!HasPad) return shin.Add(Solid.Rod(new(0, 0, sleeve), new(0, 0, end + 0.3f), 0.42f, 0.1f, sides: 6, Dark));

        return shin.Add(Solid.Rod(new(0, 0, sleeve), new(0, 0, end - 0.8f), 0.3f, 0.3f, model.Sides(10), Paints.Steel))
            .Add(Solid.Rod(new(0, 0, end - 1.3f), new(0, 0, end - 0.5f), 0.42f, 0.62f, model.Sides(8), Dark))
            .Add(Solid.Rod(new(0, 0, end - 0.55f), new(0, 0, end + 0.25f), 0.9f, 1.15f, model.Sides(8), Dark, bevel: 0.12f));
    }

    /// The plate over the knee.
    Shape Guard(float end)
    {
        var paint = Armour.Shade(1.22f);
        return new Plate(new Vector3(1.9f, 0.55f, end))
            .CutBothSides(new(0.45f, 0.27f, 0), new(1, 1.4f, 0))
            .CutBothSides(new(0.4f, 0, end / 2), new(1, 0, 0.35f))
            .CutBothSides(new(0.55f, 0, -end / 2), new(1, 0, -0.8f))
            .ToShape(bevel: 0.08f, paint)
            .Add(Solid.Box(width: 0.32f, height: 0.6f, depth: end * 0.7f, bevel: 0.03f, White))
            .Move(0, 1.3f, end * 0.22f);
    }
}
