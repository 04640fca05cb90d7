namespace Halvex.Art;

/// Makes everything that this project makes from code reachable from content files.
public static class Makers
{
    public static void Register()
    {
        TypeIndex.Add(typeof(Makers).Assembly);
        Lookups.Register();
        LensPictures.Register();
        PlainShapes.Register();
        Sounds.Register();
        Resources.Provide("Clips/People", ClipReader.ReadAll);
        Resources.Provide("Meshes/TinHead", TinPart.Portrait);
    }
}
