/*
 * Checks music and effects by their outcome: which mixer groups have a gain above zero and which
 * clips were started. The constructor spawns the controller, lets heard collect the names of
 * started clips in order, and runs a frame before a test acts. Audible turns the gains of the
 * music groups into one string, so a whole mix is compared at once. Changes of the mix take time,
 * so the tests let seconds pass before they read it.
 */
namespace Halvex.Tests;

public class AudioTests : WorldTest
{
    readonly AudioController audio;
    readonly List<string> heard = [];

    public AudioTests()
    {
        audio = Resources.Spawn<AudioController>("KorvanePrefabs/AudioClips/AudioSource_Assault");
        Sound.Started += clip => heard.Add(clip.Name);
        Frames();
    }

    /// <summary>
    /// The names keep the order of this array, not that of starting, and silent groups drop out;
    /// with all of them silent the string is empty.
    /// </summary>
    static string Audible => string.Join(' ', new[] { "Start", "Layer1", "Layer2", "Layer3", "Ending", "EndingLoop" }
        .Where(group => Resources.Load<SoundGroup>("Sound/Mixer/" + group).Gain > 0));

    [Fact]
    public void The_layers_start_together_once_and_snapshots_choose_what_is_heard()
    {
        audio.StartMusic();
        Seconds(1.3f);
        Assert.Equal("Layer1", Audible);
        // An intensity of 7, beyond the three layers, falls back to the first layer alone and not
        // to the fullest mix.
        foreach (var (intensity, audible) in new[] { (3, "Layer1 Layer2 Layer3"), (2, "Layer1 Layer2"), (7, "Layer1") })
        {
            audio.ChangeMusicLoop(intensity, 1);
            Seconds(1.1f);
            Assert.Equal(audible, Audible);
        }
        // Three changes of intensity added no start: they move gains only, since a layer started
        // later would be out of step with the rest.
        Assert.Equal(["mission_start", "mission_1", "mission_2", "mission_3"], heard);

        audio.EndMusic(iswin: false);
        Seconds(1.7f);
        Assert.Equal("Ending EndingLoop", Audible);
        Assert.Equal(2, heard.Count(clip => clip == "mission_loss"));
    }

    [Fact]
    public void An_emphasised_effect_lowers_the_music_without_waking_silent_layers()
    {
        var layer = Resources.Load<SoundGroup>("Sound/Mixer/Layer1");
        audio.ChangeMusicLoop(1, 0);
        Frames();
        float before = layer.Gain;
        audio.PlaySpecialFXHigh(null, 1, 0, 1);
        Seconds(0.5f);
        Assert.Equal("Layer1", Audible);
        Assert.True(layer.Gain < before / 2);
        Seconds(1);
        // The comparison is exact, so the gain has to return to its old value and not merely near
        // it.
        Assert.Equal(before, layer.Gain);
    }

    [Fact]
    public void Each_material_has_its_impacts_and_an_unknown_one_is_silent()
    {
        // Eight numbers are tried and six clips expected, so two of the calls must start nothing.
        for (int material = -1; material <= 6; material++) audio.PlayGenericImpactoAudio(material);
        var materials = heard.Select(clip => clip["sfx_res_".Length..^1]);
        Assert.Equal(["concrete", "glass", "metal", "wood", "sand", "body_impact"], materials);
    }

    [Theory]
    [InlineData("Enemies/sfx_rt_gp_ak47_shot", 5)]
    [InlineData("Enemies/sfx_rt_gp_carbine_shot", 5)]
    [InlineData("Player/sfx_rt_gp_scarl_shot", 10)]
    public void No_take_follows_itself_whichever_number_is_asked_for(string family, int count)
    {
        Take last = null;
        for (int shot = 0; shot < 100; shot++)
        {
            var clip = Resources.Load<Clip>($"KorvanePrefabs/AudioClips/{family}{Random.Fx.Range(0, count)}");
            var take = clip.NextTake(Random.Fx.Value);
            // The comparison runs across all numbers of a family, so remembering the last take for
            // each number alone would not be enough.
            Assert.NotSame(last, take);
            last = take;
        }
    }

    [Fact]
    public void The_music_switch_silences_only_the_music()
    {
        SavedData.SaveBool("music", false);
        checkMusic.CheckAudio();
        Assert.Equal("", Audible);
        Assert.True(Resources.Load<SoundGroup>("Sound/Mixer/OwnGun").Gain > 0);
    }

    [Fact]
    public void The_menu_music_plays_on_through_menus_and_ends_in_a_mission()
    {
        Resources.AddText("Scenes/menu", """<scene><object prefab="KorvanePrefabs/AudioClips/MenuMusic"/></scene>""");
        for (int visit = 0; visit < 2; visit++)
        {
            Scene.Load("menu");
            Frames(2);
        }
        // The scene was loaded twice, yet the clip started once: the second copy of the music must
        // leave the first one playing.
        Assert.Equal(["menu"], heard);

        Startup.Enter(null, "mission_selva_1");
        Frames(2);
        Assert.Null(Scene.Find<musicmenu>());
    }
}
