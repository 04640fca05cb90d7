namespace Halvex.Art;

/// One leaf of a cell's door, from its hinge along x, with a barred window. Or the padlock that holds two of them shut.
public class CellDoor : Machine
{
    const float Width = 1.15f, Height = 2.3f, Sill = 1.2f, Lintel = 1.95f;

    public bool IsLock;

    /// -1 for a leaf that reaches to the left.
    public int Reach = 1;

    public override IEnumerable<Bounds> Blocks() =>
        IsLock ? [] : [new(new Vector3(Reach * Width / 2, Height / 2, 0), new Vector3(Width, Height, 0.1f))];

    protected override void BuildPart(Model model)
    {
        if (IsLock) BuildLock(model);
        else BuildLeaf(model);
    }

    static void BuildLock(Model model)
    {
        var gold = new Paint("F0B030", Detail.Metal, gloss: 0.6f, glow: 0.07f);
        model.Add(model.Box(new(0.46f, 0.38f, 0.16f), bevel: 0.05f, gold));
        model.Add(Pipe(model, 0.04f, Paints.Steel, new(-0.14f, 0.15f, 0), new(-0.14f, 0.33f, 0), new(0, 0.43f, 0), new(0.14f, 0.33f, 0), new(0.14f, 0.15f, 0)));
        model.Add(GuardSign(size: 0.2f, width: 0.17f).Turn(0, 90, 0));
    }

    void BuildLeaf(Model model)
    {
        var steel = Steelwork.Enamel(Color.Hex("46525A"));
        float middle = Reach * Width / 2;
        model.Add(model.Box(new(Width - 0.02f, Sill, 0.07f), bevel: 0.02f, steel).Move(middle, Sill / 2, 0));
        model.Add(model.Box(new(Width - 0.02f, Height - Lintel, 0.07f), bevel: 0.02f, steel).Move(middle, (Height + Lintel) / 2, 0));
        model.Add(Steelwork.HazardBand(Width - 0.06f, height: 0.14f, depth: 0.09f).Move(middle, 0.2f, 0));
        for (float x = 0.04f; x < Width; x += 0.214f)
            model.Add(Pipe(model, 0.02f, Paints.Steel, new(Reach * x, Sill, 0), new(Reach * x, Lintel, 0)));
    }
}
