/*
 * Tests the ground, the scattered trees, the baked landscape and the breakable props built from
 * scene text. Valley is one small scene with a clearing, a brook, woods, a hut and a rock; Open
 * puts it into play, whereas KeyOf and the bake test merely read it and hand its transforms to a
 * Site. The site's key names a bake, so it has to change with whatever affects the result and stay
 * the same between a scene that is read and one that is played.
 */
using Halvex.Art;

namespace Halvex.Game.Tests;

public class LandscapeTests : WorldTest
{
    /// <summary>
    /// The key test edits this text by exact replacement. If a snippet listed there no longer
    /// occurs here, nothing is replaced, both keys are equal and the test fails.
    /// </summary>
    const string Valley = """
        <scene>
          <object><Landscape/></object>
          <object name="Ground">
            <Terrain area="-15 -15 30 30">
              <clearings><yard radius="4" points="0 2 0"/></clearings>
              <rivers><brook radius="2.5" points="-15 -2 10, 15 -2 10"/></rivers>
            </Terrain>
          </object>
          <object name="Woods"><Scatter density="12" wild="1 30" room="1"/><Tree seed="3" height="5"/></object>
          <object name="Hut" at="-8 2 -4" turn="0 30 0"><Hut/></object>
          <object name="Rock" at="7 0 0"><Rock/></object>
        </scene>
        """;

    [Fact]
    public void Without_a_window_there_is_ground_where_the_terrain_says()
    {
        Open(Valley);
        var terrain = Scene.Find<Terrain>()!;
        var ground = terrain.Get<MeshCollider>();
        var heights = new List<float>();
        var hits = new List<Hit>();
        // The samples run along a slanted line, with x at 0.3 of z, so that they cross both the
        // yard around the origin and the brook at z = 10, where the ground dips below the water
        // level.
        for (float z = -14; z < 14; z += 0.7f)
        {
            var place = new Vector3(z * 0.3f, 50, z);
            Physics.RaycastAll(place, Vector3.Down, 100, ~0, hits);
            var hit = hits.Single(hit => hit.Collider == ground);
            Assert.Equal(terrain.HeightAt(place), hit.Point.Y, 0.001f);
            heights.Add(hit.Point.Y);
        }
        // This point lies well within the yard's radius of 4, so the ground there has the
        // clearing's height of 2.
        Assert.Equal(2, terrain.HeightAt(new Vector3(1, 0, -1)), 0.01f);
        Assert.True(heights.Min() < terrain.WaterLevel);
        // The scene gives the rock a height of 0, but it must have been set down on the terrain.
        Assert.Equal(terrain.HeightAt(new Vector3(7, 0, 0)), Scene.FindObject("Rock")!.Transform.Position.Y, 0.001f);
    }

    [Fact]
    public void Scattered_trees_keep_out_of_clearings_water_and_huts()
    {
        Open(Valley);
        var terrain = Scene.Find<Terrain>()!;
        var hut = Scene.FindObject("Hut")!.Transform.Position;
        // Woods has no position of its own, so the centres of its colliders can be compared with
        // places in the world.
        var trunks = Scene.FindObject("Woods")!.GetAll<BoxCollider>().ConvertAll(trunk => trunk.Center.Flat);

        Assert.InRange(trunks.Count, 20, 108);
        // The yard's radius of 4 plus the scatter's room of 1 keeps trunks 5 away from the origin;
        // 4.9 leaves a little tolerance.
        Assert.All(trunks, trunk => Assert.True(trunk.Length() > 4.9f && Vector3.Distance(trunk, hut.Flat) > 2.6f));
        Assert.All(trunks, trunk => Assert.True(terrain.HeightAt(trunk) > terrain.WaterLevel));
    }

    [Theory]
    [InlineData("<Hut/>", "<Hut stilts='0.1'/>")]
    [InlineData("<Hut/>", "<Hut color='8A6643'/>")]
    [InlineData("-8 2 -4", "-8 2 -4.05")]
    [InlineData("0 30 0", "0 31 0")]
    [InlineData("0 2 0", "0 2.1 0")]
    [InlineData("density=\"12\"", "density='11'")]
    [InlineData("seed=\"3\"", "seed='4'")]
    [InlineData("<Rock/>", "<Rock/><Vista/>")]
    public void A_changed_scene_never_meets_the_old_bake(string before, string after) =>
        Assert.NotEqual(KeyOf(Valley), KeyOf(Valley.Replace(before, after)));

    /// Or the loading screen would bake one thing, and the scene, behind a frozen picture, another.
    [Fact]
    public void The_jungle_in_play_finds_what_was_baked_from_its_file()
    {
        // Takes the key before anything is in play, in the same way as the bake test builds its
        // site.
        string asRead = new Site([Scene.Read("scene_selva")!.Transform]).Key;
        Scene.Load("scene_selva");
        Frames();
        // The landscape is laid before the mission chooses among the dressings.
        foreach (var dressing in Scene.FindAll<InMissions>(includeOff: true)) dressing.Object.IsOn = true;
        Assert.Equal(asRead, new Site(Scene.RootTransforms).Key);
    }

    [Fact]
    public void A_bake_shades_the_ground_under_a_roof_and_comes_back_from_its_bytes()
    {
        var progress = new List<float>();
        // Baking needs no loaded scene: the text is registered, read and baked directly.
        Resources.AddText("Scenes/valley", Valley);
        var baked = new Baker(new Site([Scene.Read("valley")!.Transform]), progress.Add).Bake();
        var file = new MemoryStream();
        baked.Cells[0].Write(new BinaryWriter(file));
        // The reader shares the stream with the writer and would otherwise begin at the end.
        file.Position = 0;

        var ground = baked.Ground;
        // Looks up the fourth byte of the pixel at a place on the ground, whose area starts at -15
        // and is 30 wide. The multiplication must come before the integer division: for x = -8 and
        // a width of 60, 7 * 60 / 30 gives column 14, while 7 / 30 would give 0.
        byte SkyAt(int x, int z) =>
            ground.Pixels[((z + 15) * ground.Height / 30 * ground.Width + (x + 15) * ground.Width / 30) * 4 + 3];
        Assert.True(SkyAt(-8, -4) < SkyAt(0, 0) / 2);
        // The progress may pause at a value but never fall back.
        Assert.Equal(progress.Order(), progress);
        Assert.Equal(baked.Cells[0].Near.Unpack().Vertices, Cell.Read(new BinaryReader(file)).Near.Unpack().Vertices);
    }

    [Theory]
    [InlineData("Props/Crate")]
    [InlineData("Props/Urn")]
    [InlineData("Props/Scaffold")]
    [InlineData("Levels/Desert/Props/Slabs")]
    public void A_broken_prop_falls_into_several_pieces_and_stops_no_more_bullets(string path)
    {
        MLoadMission.missionconfigData = new MissionConfigData();
        var prop = Resources.Spawn(path)!;
        var colliders = prop.GetAll<Collider>();
        // Without a collider that works beforehand, the check after the damage would pass for
        // nothing. The list is taken once so that the same colliders are looked at again.
        Assert.Contains(colliders, collider => collider.IsRunning);
        var splinters = prop.GetInChildren<Splinters>(includeOff: true)!;

        prop.Get<DestructionSimple>()!.ApplyDamage(1000, Vector3.Zero, Vector3.Forward, Quaternion.Identity);

        Assert.DoesNotContain(colliders, collider => collider.IsRunning);
        Assert.InRange(Splinters.Split(prop.Get<Prop>()!.Make(isFar: false), splinters.IsFilled).Count(), 5, 9);
    }

    static void Open(string scene)
    {
        Resources.AddText("Scenes/valley", scene);
        Scene.Load("valley");
        Frames();
    }

    /// <summary>
    /// Both calls in a comparison register their text under the same path, so the later text has to
    /// take the place of the earlier.
    /// </summary>
    static string KeyOf(string scene)
    {
        Resources.AddText("Scenes/valley", scene);
        return new Site([Scene.Read("valley")!.Transform]).Key;
    }
}
