namespace Halvex.Art;

/// What joins two wagons: a plate to walk on, hand chains, hoses and the coupling. It hangs on the rear wagon's deck at its
/// origin, and reaches along z to the next one's.
public class Gangway : RollingStock
{
    const float Reach = 2.3f, HandHeight = 0.95f;

    protected override void BuildPart(Model model)
    {
        const float Half = RailWagon.Aisle / 2;
        model.Add(Strip(new(RailWagon.Aisle, 0.05f, Reach), new(0, 0.02f, Reach / 2), Paints.Steel));
        for (float z = 0.25f; z < Reach; z += 0.28f)
            model.Add(Strip(new(RailWagon.Aisle - 0.2f, 0.03f, 0.05f), new(0, 0.05f, z), Dark));
        foreach (int side in Sides)
        {
            model.Add(Strip(new(0.08f, 0.09f, Reach), new(side * Half, 0.03f, Reach / 2), Steelwork.Enamel(Steelwork.Amber)));
            foreach (float height in (ReadOnlySpan<float>)[HandHeight, HandHeight * 0.55f])
            {
                var start = new Vector3(side * Half, height, 0);
                model.Add(model.Rope(start, start with { Z = Reach }, sag: 0.16f, radius: 0.03f));
            }
            foreach (float z in (ReadOnlySpan<float>)[0, Reach])
                model.Add(Strip(new(0.07f, HandHeight + 0.06f, 0.07f), new(side * Half, HandHeight / 2, z),
                    Steelwork.Enamel(Steelwork.Amber)));
            var hose = new Vector3(side * 0.6f, -0.45f, -0.1f);
            model.Add(Pipe(
                model, 0.07f, Rubber,
                hose, new(side * 0.7f, -0.95f, Reach * 0.3f), new(side * 0.7f, -0.95f, Reach * 0.7f), hose with { Z = Reach }));
        }
    }
}
