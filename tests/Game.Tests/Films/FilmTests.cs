/*
 * Checks films that are built as small scenes and played through VideoPlayer, and the screens that
 * show them with subtitles. Most tests register the Short scene as a film, start a player or spawn
 * a screen, and then let time run. The text has to be added before the player is placed or the
 * screen spawned, since they look the film up by its path.
 */
namespace Halvex.Tests;

public class FilmTests : WorldTest
{
    /// <summary>
    /// Lasts two seconds, one for each shot. The wall gives the film a collider that the game's own
    /// physics must not see.
    /// </summary>
    const string Short = """
        <scene>
          <object name="Lens">
            <Camera/>
            <Film>
              <shots><shot seconds="1" from="0 1 -4"/><shot seconds="1" from="9 1 0"/></shots>
              <cues><cue at="0.5" show="#Sparks"/></cues>
            </Film>
          </object>
          <object name="Wall" at="0 0 5"><BoxCollider/></object>
          <object name="Sparks" on="false"><Particles burst="5" life="0.2"/></object>
        </scene>
        """;

    [Fact]
    public void Every_film_plays_to_its_end()
    {
        foreach (var file in Resources.In(Film.Folder).Where(file => file.ReadXml().Name == "scene").ToList())
        {
            var player = Place($"""<object><VideoPlayer path="{file.Path}.mp4"/></object>""").Get<VideoPlayer>();
            bool hasEnded = false;
            player.Ended += () => hasEnded = true;
            player.Play();
            // Every film has to end within these 45 seconds, so a longer one needs a higher limit.
            Seconds(45);
            Assert.True(hasEnded, file.FileName);
        }
    }

    [Fact]
    public void A_film_runs_while_the_game_stands_still_and_the_scene_knows_nothing_of_it()
    {
        Resources.AddText("Films/short", Short);
        var own = Place("<object><Camera/></object>").Get<Camera>();
        var player = Place("""<object><VideoPlayer path="data/short.mp4"/></object>""").Get<VideoPlayer>();
        int ends = 0;
        player.Ended += () => ends++;
        // Stops game time, so any progress of the film must come from a clock of its own.
        Time.Scale = 0;
        player.Play();
        Seconds(1.5f);

        Assert.InRange(player.Time, 1.4f, 1.5f);
        Assert.Equal(0, Time.Now);
        Assert.Same(own, Camera.Main);
        Assert.Null(Scene.FindObject("Wall"));
        // The line runs through z = 5, where the film's wall stands, and must hit nothing.
        Assert.False(Physics.Linecast(Vector3.Zero, new(0, 0, 10), out _, LayerMask.All));
        // Brings the total to 2.5 seconds, past the film's two, and Ended must have fired just
        // once.
        Seconds(1);
        Assert.Equal((1, false), (ends, player.IsPlaying));
    }

    [Fact]
    public void Slow_frames_do_not_hold_a_film_up_but_its_first_picture_does()
    {
        Resources.AddText("Films/short", Short);
        var player = Place("""<object><VideoPlayer path="data/short.mp4"/></object>""").Get<VideoPlayer>();
        player.Play();
        Frames();
        Assert.True(player.IsPlaying);
        // The long frame in which the first picture appears does not count: the film stays near
        // its start instead of jumping past its end.
        World.Step(3);
        Assert.InRange(player.Time, 0, 0.1f);

        for (int frame = 0; frame < 4; frame++) World.Step(0.4f);
        // Four frames of 0.4 give 1.6 seconds, to which the little that ran before is added.
        Assert.Equal(1.65f, player.Time, 0.06f);
    }

    [Fact]
    public void Lines_that_overlap_take_the_next_box_and_the_second_press_skips()
    {
        // Puts the short film in the place of the one that the spawned screen plays.
        Resources.AddText("Films/scene1_final", Short);
        var screen = Resources.Spawn<VideoPlayerVantor>(videoplayer.ScreenPath);
        screen.subtitles =
        [
            new()
            {
                subtitles_lines =
                [
                    new() { CurrentTimeHideMs = 800, TextToShow = "YES" },
                    new() { CurrentTimeMs = 400, CurrentTimeHideMs = 1500, TextToShow = "CANCEL" },
                ],
            },
        ];
        string Shown() => string.Join('|', screen.subtitlesBoxes.Select(box => box.subtitles_canvas.Alpha > 0 ? box.textid : ""));

        // At 0.6 seconds both lines are due and fill two boxes. At 1.1 the first, hidden at 800
        // ms, is gone, and the second has moved up into the first box.
        Seconds(0.6f);
        Assert.Equal("YES|CANCEL", Shown());
        Seconds(0.5f);
        Assert.Equal("CANCEL|", Shown());

        screen.pressSkipVideo();
        Seconds(0.2f);
        // The first press leaves the screen on, and only the second closes it and stops the film.
        Assert.True(screen.Object.IsOn);
        screen.pressSkipVideo();
        Seconds(0.2f);
        Assert.False(screen.Object.IsOn || screen.myvideo.IsPlaying);
    }

    [Fact]
    public void A_missing_film_closes_its_screen()
    {
        var screen = Resources.Spawn<videoplayer>(videoplayer.ScreenPath);
        screen.manualvideo = "nowhere.mp4";
        Seconds(0.3f);
        Assert.False(screen.Object.IsOn);
    }
}
