/*
 * Builds either a barred cell door or its padlock, as IsLock chooses. Blocks and BuildPart both
 * read that flag, so boxes and shape change together: the door gets one box over its full width
 * and height, window included, and the lock gets none.
 */
namespace Halvex.Art;

/// A cell's door with a barred window, or the padlock that holds it shut.
public class CellDoor : Machine
{
    const float Width = 2.3f, Height = 2.3f, Sill = 1.05f, Lintel = 1.95f;

    public bool IsLock;

    public override IEnumerable<Bounds> Blocks() => IsLock ? [] : [Standing(Width, Height, 0.1f)];

    protected override void BuildPart(Model model)
    {
        if (IsLock) BuildLock(model);
        else BuildDoor(model);
    }

    static void BuildLock(Model model)
    {
        var gold = new Paint("F0B030", Detail.Metal, gloss: 0.6f, glow: 0.07f);
        model.Add(model.Box(new(0.46f, 0.38f, 0.16f), bevel: 0.05f, gold));
        model.Add(Pipe(model, 0.04f, Paints.Steel, new(-0.14f, 0.15f, 0), new(-0.14f, 0.33f, 0), new(0, 0.43f, 0),
            new(0.14f, 0.33f, 0), new(0.14f, 0.15f, 0)));
        model.Add(GuardSign(size: 0.2f, width: 0.17f).Turn(0, 90, 0));
    }

    void BuildDoor(Model model)
    {
        var steel = Steelwork.Enamel(Color.Hex("46525A"));
        model.Add(model.Box(new(Width - 0.02f, Sill, 0.07f), bevel: 0.02f, steel).Move(0, Sill / 2, 0));
        model.Add(model.Box(new(Width - 0.02f, Height - Lintel, 0.07f), bevel: 0.02f, steel).Move(0, (Height + Lintel) / 2, 0));
        model.Add(Steelwork.HazardBand(Width - 0.06f, height: 0.14f, depth: 0.09f).Move(0, 0.2f, 0));
        // Starts 0.05 inside the -x edge and steps by 0.22, which gives 11 bars from -1.1 to 1.1.
        // They fill the gap from Sill to Lintel.
        for (float x = 0.05f - Width / 2; x < Width / 2; x += 0.22f)
            model.Add(Pipe(model, 0.02f, Paints.Steel, new(x, Sill, 0), new(x, Lintel, 0)));
    }
}
