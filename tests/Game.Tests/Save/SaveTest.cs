namespace Halvex.Tests;

/// For tests that look at the data folder, or tamper with it.
public abstract class SaveTest : WorldTest
{
    protected const string Progress = "misdatos.dat";
    protected const string Cards = "miscartas.dat";

    protected static string PathOf(string file) => Path.Combine(App.DataFolder, file);

    protected static string TextOf(string file) => File.ReadAllText(PathOf(file));

    protected static void Write(string file, string text) => File.WriteAllText(PathOf(file), text);

    protected static string ProgressWithGold(int gold) => $"""<datas><data id="gold" type="int">{gold}</data></datas>""";

    /// From now on every write of this file fails, as on a full disk.
    protected static void Block(string file) => Array.ForEach(WaysInto(file), way => Directory.CreateDirectory(way));

    protected static void Unblock(string file) => Array.ForEach(WaysInto(file), Directory.Delete);

    static string[] WaysInto(string file) => [PathOf(file + ".part"), PathOf(file + ".next")];

    /// Holds a file as another program would.
    protected static FileStream Lock(string file) => File.Open(PathOf(file), FileMode.Open, FileAccess.Read, FileShare.None);

    protected static void RunUntil(Func<bool> condition, float seconds = 10)
    {
        for (float end = Time.Real + seconds; !condition(); Frames())
            Assert.True(Time.Real < end, "It did not come about in time.");
    }

    /// Long waits in few frames.
    protected static void Skip(float seconds)
    {
        for (int i = 0; i < seconds * 10; i++) World.Step(0.1f);
    }

    protected static Component NewOwner() => new SceneObject("Owner").Add<Group>();
}
