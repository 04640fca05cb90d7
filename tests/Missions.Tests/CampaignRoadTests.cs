/*
 * Plays the campaign's first missions from start to verdict, through intro, pause, loss and retry,
 * and then under random input. Keys go through Tap, which also lets time pass so that the game can
 * react. StartFromThePanel carries a mission from its opening panel into the fight, and a bot is
 * added where the mission has to be won or ended.
 */
namespace Halvex.Tests;

/// The real first missions, played through keys and mouse alone.
public class CampaignRoadTests : MissionTest
{
    static void Tap(Key key, float thenSeconds = 1)
    {
        Input.Tap(key);
        Seconds(thenSeconds);
    }

    /// <summary>
    /// Waits for the panel of a mission that isn't yet at its end, so the canvas of the last result
    /// isn't taken for it. A lesson may hold the start, and then a second Enter is needed.
    /// </summary>
    static void StartFromThePanel(string mission)
    {
        Until(() => Run is { isShowCanvas: true, isfinalmision: false });
        Seconds(0.5f);
        Tap(Key.Enter);
        if (Run.IsHeldByLesson) Tap(Key.Enter);
        Assert.Equal((mission, true, true), (Run.mission_name, Run.isplayingmision, Input.IsMouseCaptured));
    }

    [Fact]
    public void From_the_intro_over_pause_loss_and_retry_to_the_next_mission()
    {
        Startup.Enter(null, "mission_selva_1");
        Seconds(0.5f);
        Tap(Key.Space, thenSeconds: 0.7f);
        Assert.Equal(1, Time.Scale);
        // The first Space leaves the intro at normal speed; only the second one speeds it up to
        // three times.
        Tap(Key.Space, thenSeconds: 0.1f);
        Assert.Equal(3, Time.Scale);
        StartFromThePanel("mission_selva_1");

        Tap(Key.Escape);
        // Taken during the pause: the mission's time must stand still for the next second and go
        // on after the second Escape.
        float played = MissionTempData.tiempojuego;
        Seconds(1);
        Assert.Equal((played, false), (MissionTempData.tiempojuego, Input.IsMouseCaptured));
        Tap(Key.Escape);
        Assert.True(MissionTempData.tiempojuego > played);

        KillPlayer();
        Assert.Equal("lost", Verdict());
        Seconds(1.5f);
        Tap(Key.Enter);
        StartFromThePanel("mission_selva_1");

        Startup.AddBot(holdsFire: false);
        Until(() => Run.Outcome == "won", seconds: 180);
        Until(() => Run is { mission_name: "mission_selva_2", isplayingmision: true }, seconds: 30);
        // Read in the second mission: the kills and the wave of the first must not be carried
        // over, while the campaign has moved on by one.
        Assert.Equal((0, 0, 1), (MissionTempData.enemiesDied, Run.id_oleada_actual, Korvane.zs_nextmissionID));
    }

    [Fact]
    public void A_mission_still_ends_after_a_minute_of_random_input()
    {
        Key[] keys =
            [Key.Escape, Key.Escape, Key.Enter, Key.A, Key.D, Key.W, Key.S, Key.R, Key.G, Key.Z, Key.Space, Key.MouseRight];
        Startup.Enter(null, "mission_selva_3");
        Startup.AddBot(holdsFire: false);
        for (int i = 0; i < 200; i++)
        {
            Input.Turn(Random.InUnitCircle * 200);
            Tap(Random.Pick(keys), thenSeconds: Random.Range(0.02f, 0.6f));
        }

        // The random keys include Escape and may have left the game paused, in which state it
        // would never end. Without a pause menu nothing happens.
        Scene.Find<PauseMenu>()?.GotoResume();
        Until(() => Run is { uifinal: not null }, seconds: 400);
    }
}
