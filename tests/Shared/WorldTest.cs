using System.Globalization;
using System.Reflection;

namespace Halvex.Tests;

/// Gives each test a fresh world without a window and an empty data folder. A logged error fails the test.
public abstract partial class WorldTest : IDisposable
{
    protected const float FrameTime = 1 / 60f;

    readonly List<string> errors = [];

    static WorldTest()
    {
        TypeIndex.Add(typeof(WorldTest).Assembly);
        foreach (string file in Directory.EnumerateFiles(AppContext.BaseDirectory, "Halvex.*.dll"))
            TypeIndex.Add(Assembly.Load(Path.GetFileNameWithoutExtension(file)));
        Resources.UseFolder(Resources.FindFolder());
        Art.Makers.Register();
        NoteGame();
    }

    protected WorldTest()
    {
        App.DataFolder = Directory.CreateTempSubdirectory("halvex-test-").FullName;
        World.Reset();
        ResetGame();
        Random.Seed(1);
        // A run must not depend on the country, the hour or how fast the machine is; set once, the clock follows the frames.
        CultureInfo.CurrentCulture = CultureInfo.CurrentUICulture = CultureInfo.InvariantCulture;
        Clock.UtcNow = new DateTime(2026, 6, 10, 12, 0, 0);
        Log.ErrorLogged += errors.Add;
    }

    // Only the game's tests have one to reset.
    static partial void NoteGame();

    static partial void ResetGame();

    public virtual void Dispose()
    {
        World.Reset();
        Log.ErrorLogged -= errors.Add;
        if (Directory.Exists(App.DataFolder)) Directory.Delete(App.DataFolder, recursive: true);
        GC.SuppressFinalize(this);
        Assert.True(errors.Count == 0, string.Join('\n', errors.Distinct().Take(20)));
    }

    /// A theory's rows, read from the content; coming through here makes sure that the content is known by then.
    protected static TheoryData<string> Catalogue(Func<IEnumerable<string>> names) => [.. names()];

    protected static void Frames(int count = 1)
    {
        for (int i = 0; i < count; i++) World.Step(FrameTime);
    }

    /// Real seconds.
    protected static void Seconds(float seconds) => Frames(Maths.RoundToInt(seconds / FrameTime));

    /// Stays at the place, whatever the clicks bring up there.
    protected static void ClickFast(Box place, int times)
    {
        Input.MoveMouse(place.ScreenCenter);
        for (int i = 0; i < times; i++)
        {
            Input.Tap(Key.MouseLeft);
            Seconds(0.2f);
        }
    }

    /// Puts an object into the scene that is written as in a content file.
    protected static SceneObject Place(string xml)
    {
        Resources.AddText("Test/Placed", xml);
        var placed = Resources.Spawn("Test/Placed")!;
        placed.Name = Resources.Load<SceneObject>("Test/Placed")!.Name;
        return placed;
    }

    /// Claims the logged errors that contain the text; there must be one.
    protected void ExpectError(string text)
    {
        int claimed = errors.RemoveAll(error => error.Contains(text));
        Assert.True(claimed > 0, $"No error contains \"{text}\":\n{string.Join('\n', errors)}");
    }
}
