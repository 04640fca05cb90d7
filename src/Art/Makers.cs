namespace Halvex.Art;

/// Makes everything that this project makes from code reachable from content files.
public static class Makers
{
    const string PeoplesClips = "Clips/People";

    public static void Register()
    {
        TypeIndex.Add(typeof(Makers).Assembly);
        Lookups.Register();
        LensPictures.Register();
        PlainShapes.Register();
        Sounds.Register();
        Resources.Provide(PeoplesClips, ClipReader.ReadAll);
        Resources.Provide("Meshes/TinHead", TinPart.Portrait);
    }

    /// Has other cores work out the people's motions while the window opens.
    public static void BeginMotions()
    {
        var motions = Task.Run(ClipReader.ReadAll);
        Resources.Provide(PeoplesClips, () => motions.Result);
    }
}
