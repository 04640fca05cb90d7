namespace Halvex.Art;

/// Makes everything that this project makes from code reachable from content files.
public static class Makers
{
    public static void Register()
    {
        TypeIndex.Add(typeof(Makers).Assembly);
        Warmup.Plan(Landscape.Maker, Landscape.PlanBake);
        Lookups.Register();
        Sounds.Register();
        Resources.Provide("Clips/People", ClipReader.ReadAll);
        Warmup.Plan("People", _ => Outfit.Unmade());
    }
}
