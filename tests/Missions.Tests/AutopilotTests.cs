/*
 * Tests the autopilot itself, as a player who wins, holds fire, waits patiently or is careless.
 * Play starts a jungle mission with a given bot and steps the world until the test's condition
 * holds or the time limit fails it. Conditions are evaluated at every frame, so they also serve to
 * watch for things that must not happen on the way.
 */
namespace Halvex.Tests;

public class AutopilotTests : WorldTest
{
    const float LongestMission = 240;

    static SceneController Mission => SceneController.instance;
    static bool IsSeen => Mission.estadoescena == SceneController.EstadosEscena.detectado;

    static void Play(int number, Autopilot bot, Func<bool> until, float frameTime = 1 / 30f)
    {
        var holder = new SceneObject();
        holder.SurviveSceneChanges();
        holder.Attach(bot);
        Startup.Enter(null, $"mission_selva_{number}");
        // The condition isn't called before a scene controller exists, so callers may use Mission
        // in it without checking for null.
        while (SceneController.instance == null || !until())
        {
            Assert.True(
                Time.Real < LongestMission, $"Still {Startup.Outcome}, in wave {SceneController.instance?.id_oleada_actual}");
            World.Step(frameTime);
        }
    }

    static bool HasEnded() => Startup.Outcome != "playing";

    [Fact]
    public void The_bot_hurts_no_bystander_on_market_day()
    {
        Play(4, new Autopilot(), until: HasEnded);

        Assert.Equal(("won", 0), (Startup.Outcome, MissionTempData.civilesDied));
    }

    [Fact]
    public void Its_hand_stays_steady_on_a_slow_machine()
    {
        // Frames three times as long as the usual 1/30 second.
        Play(1, new Autopilot(), until: HasEnded, frameTime: 0.1f);

        Assert.Equal("won", Startup.Outcome);
    }

    [Fact]
    public void It_hurts_nobody_when_told_not_to_shoot()
    {
        Play(1, new Autopilot { HoldsFire = true }, until: HasEnded);

        Assert.Equal(("lost", 0), (Startup.Outcome, MissionTempData.enemiesDied));
    }

    [Fact]
    public void A_patient_player_clears_the_first_wave_unseen_and_wins()
    {
        Play(2, new Autopilot(), until: () =>
        {
            // Checked at every frame, but only during the first wave; later he may be seen.
            Assert.False(IsSeen && Mission.id_oleada_actual == 0);
            return HasEnded();
        });

        Assert.Equal("won", Startup.Outcome);
    }

    [Fact]
    public void A_careless_one_is_seen_in_the_first_wave()
    {
        // Stops at whichever comes first. If the wave is still 0, he was seen before clearing it.
        Play(2, new Autopilot { IsCareless = true }, until: () => IsSeen || Mission.id_oleada_actual > 0);

        Assert.Equal(0, Mission.id_oleada_actual);
    }

    [Fact]
    public void It_tries_a_lost_first_mission_again_though_it_could_pay_for_a_better_gun_behind_a_locked_door()
    {
        Korvane.AddBulletsGamblit(200);
        bool hasLost = false;

        Play(1, new Autopilot { HoldsFire = true, SpendsStock = true }, until: () =>
        {
            // Remembers the loss, because the outcome changes again with the new try. The test
            // passes once a fight follows a loss; a bot that stays in the shop runs into the time
            // limit.
            hasLost |= Startup.Outcome == "lost";
            return hasLost && Startup.IsFighting;
        });
    }
}
