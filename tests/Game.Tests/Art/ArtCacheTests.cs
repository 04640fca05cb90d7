/*
 * Exercises the art cache on real files: when stored art is reused, remade, replaced or swept, and
 * how a scene gets its art before it is entered. The cache folder is moved below the test's own
 * data folder, and makings counts how often a maker had to run, which is how a test tells a cache
 * hit from a miss. Tests that build real art switch App.IsHeadless off; Dispose puts that and the
 * folder back, as both are static.
 */
using System.Globalization;
using Halvex.Art;

namespace Halvex.Tests;

public class ArtCacheTests : WorldTest
{
    /// <summary>
    /// Initialisers run before the constructor body, so this still sees the folder from before the
    /// redirection.
    /// </summary>
    readonly string usualFolder = App.CacheFolder;
    int makings;

    public ArtCacheTests() => App.CacheFolder = Path.Combine(App.DataFolder, "cache");

    public override void Dispose()
    {
        (App.CacheFolder, App.IsHeadless) = (usualFolder, true);
        base.Dispose();
    }

    /// <summary>
    /// Directory.GetFiles throws when the folder does not exist, so ask for this once something has
    /// been cached.
    /// </summary>
    static string[] Files => Directory.GetFiles(App.CacheFolder, "*", SearchOption.AllDirectories);

    /// <summary>
    /// Each run of the maker gives the same 1000 bytes, with the cast wrapping after 255, so only
    /// the counter betrays a remake.
    /// </summary>
    byte[] Get(string name, string details = "") => ArtCache.Get(new ArtKey(typeof(Crate), name, details), () =>
    {
        makings++;
        return [.. Enumerable.Range(0, 1000).Select(i => (byte)i)];
    }, ArtCache.WriteBytes, ArtCache.ReadBytes);

    [Theory]
    [InlineData("sound", 1)]
    [InlineData("zeroed", 2)]
    [InlineData("zeroed after its head", 2)]
    [InlineData("one bit", 2)]
    [InlineData("cut short", 2)]
    [InlineData("empty", 2)]
    public void Only_a_file_that_is_whole_is_trusted(string state, int expectedMakings)
    {
        // The first Get always makes the art. A damaged file costs one more making, and the last
        // Get must then find the repaired file, so the total stops at 2.
        byte[] made = Get("box");
        byte[] file = File.ReadAllBytes(Files.Single());
        File.WriteAllBytes(Files.Single(), state switch
        {
            "zeroed" => new byte[file.Length],
            "zeroed after its head" => [.. file[..16], .. new byte[file.Length - 16]],
            "one bit" => [.. file[..^1], (byte)(file[^1] ^ 1)],
            "cut short" => file[..500],
            "empty" => [],
            _ => file,
        });

        Assert.Equal(made, Get("box"));
        Assert.Equal(made, Get("box"));
        Assert.Equal(expectedMakings, makings);
    }

    [Fact]
    public void A_new_version_takes_the_place_of_the_old_and_a_full_cache_drops_what_was_longest_unread()
    {
        Get("valley", "first");
        Get("valley", "second");
        // The valley is dated nine days back and the hill five, but the next Get reads the valley
        // again. Reading has to renew the date, or the sweep would drop the valley as the older of
        // the two.
        File.SetLastWriteTimeUtc(Files.Single(), DateTime.UtcNow.AddDays(-9));
        Get("hill");
        Array.ForEach([.. Files.Where(file => File.GetLastWriteTimeUtc(file) > DateTime.UtcNow.AddDays(-1))],
            file => File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddDays(-5)));
        Get("valley", "second");

        // The limit has room for one of the two files. Three makings in the end, first, second and
        // hill, prove that the valley was the one kept.
        ArtCache.Sweep(mostBytes: 1500);

        Assert.Single(Files);
        Get("valley", "second");
        Assert.Equal(3, makings);
    }

    [Fact]
    public void A_note_of_a_set_of_art_never_outlives_the_set()
    {
        ArtKey film = new(typeof(Crate), "film");
        Get("ship");
        // The ship is dated earlier than the note about to be written, so a sweep going by age
        // alone could drop the ship and leave a note that claims it is there.
        File.SetLastWriteTimeUtc(Files.Single(), DateTime.UtcNow.AddHours(-23));
        ArtCache.NoteAll(film);
        Assert.True(ArtCache.Has(film));

        ArtCache.Sweep(mostBytes: 900);

        Assert.False(ArtCache.Has(film));
    }

    [Fact]
    public void A_mesh_comes_back_from_the_disk_as_it_was_made()
    {
        Mesh Get() => ArtCache.Mesh(new ArtKey(typeof(Crate), "mesh"), () =>
        {
            makings++;
            return Solid.Ball(1, 40, 20, new Paint("8A6643")).ToMesh();
        });
        var (made, read) = (Get(), Get());

        Assert.Equal(1, makings);
        Assert.Equal(made.Vertices, read.Vertices);
        Assert.Equal(made.Indices, read.Indices);
    }

    [Fact]
    public void A_mesh_that_scenes_share_keeps_no_earlier_scene_in_memory()
    {
        // The scene lives in a function of its own, because a local of the test method could stay
        // reachable until that method ends and spoil the check.
        static WeakReference AskFromNewScene()
        {
            object scene = new();
            // The maker captures the scene. A cache that held on to this delegate along with the
            // shared mesh would keep the whole scene alive.
            SceneArt.Mesh(new ArtKey(typeof(Crate), "shared"), () =>
            {
                GC.KeepAlive(scene);
                return new Mesh(new Vertex[3], [0, 1, 2]);
            });
            return new(scene);
        }

        var earlier = AskFromNewScene();
        AskFromNewScene();
        GC.Collect();
        Assert.False(earlier.IsAlive);
    }

    [Fact]
    public void Art_is_made_once_whether_the_system_writes_points_or_commas()
    {
        void Show() => Place("""
            <object>
              <ServingTray/>
              <ShieldPane/>
              <object><MirrorGlobe/></object>
              <object prefab="Models/Nevra"/>
              <object prefab="People/Porter"/>
            </object>
            """);

        App.IsHeadless = false;
        Show();
        string[] made = Files;
        // German writes decimal commas. A key that formats numbers by the current culture would
        // change here and add files under new names.
        CultureInfo.CurrentCulture = new("de-DE");
        Show();
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        Assert.Equal(made, Files);
    }

    [Fact]
    public void A_scene_is_entered_with_its_own_art_made_behind_a_rising_bar_while_the_world_stands_still()
    {
        Resources.AddText("Scenes/valley", """
            <scene>
              <object name="Land"><Terrain area="-10 -10 20 20"/><Landscape/></object>
              <object name="Hut"><Hut/></object>
              <object name="Waiting" prefab="People/Porter" on="false"/>
            </scene>
            """);
        List<(int Frame, float Bar)> shown = [];
        App.IsHeadless = false;
        // Each picture is recorded with the frame it was shown in; a frame other than 1 would mean
        // that the world had moved on during the baking.
        Warmup.ShowWait = bar => shown.Add((Time.Frame, bar));

        Scene.Load("valley");
        Frames();

        Assert.Equal("valley", Scene.Name);
        Assert.All(shown, picture => Assert.Equal(1, picture.Frame));
        // Distinct and Order together demand a strictly rising bar: a repeated value fails just as
        // a falling one does.
        Assert.Equal(shown.Select(picture => picture.Bar).Distinct().Order(), shown.Select(picture => picture.Bar));
        Assert.NotEmpty(shown);
        string[] made = Files;
        Assert.Equal(["Baked", "Tailor"], made.Select(file => new FileInfo(file).Directory.Name).Distinct().Order());
        Assert.InRange(made.Length, 2, 4);

        // The porter was off while the scene loaded, yet his mesh must be there as soon as he is
        // switched on, without a frame in between.
        var waiting = Scene.FindObject("Waiting", includeOff: true);
        waiting.IsOn = true;
        Assert.NotNull(waiting.Get<Outfit>().Skin.Mesh);
    }
}
