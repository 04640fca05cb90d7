/*
 * Plays the boss fight of mission_selva_6 from the moment he has entered, once with the bot and
 * once with a held trigger. The constructor starts the mission and lets the bot play up to that
 * point, so both tests begin with the fight. PlayUntil drives everything by stepping the world
 * until its condition holds.
 */
namespace Halvex.Tests;

[Collection(nameof(WorldTest))]
public class RufoTests : WorldTest
{
    const string Supper = "mission_selva_6";
    /// <summary>
    /// Compared with Time.Real, which PlayUntil does not restart, so the way to the boss and the
    /// fight share these 400 seconds.
    /// </summary>
    const float LongestMission = 400;

    readonly Autopilot bot = new() { Aim = BotAim.Shaky };
    readonly BossEvent rufo;

    /// An ordinary player has fought his way to the terrace.
    public RufoTests()
    {
        var holder = new SceneObject();
        holder.SurviveSceneChanges();
        holder.Attach(bot);
        Startup.PendingMilestone = Milestone.Before(Supper);
        Startup.Enter(null, Supper);
        PlayUntil(() => Scene.Find<BossEvent>() is { HasEntered: true });
        rufo = Scene.Find<BossEvent>()!;
    }

    static void PlayUntil(Func<bool> condition)
    {
        while (!condition())
        {
            Assert.True(Time.Real < LongestMission, $"Still {Startup.Outcome}");
            World.Step(1 / 30f);
        }
    }

    [Fact]
    public void His_fight_lasts_one_to_two_minutes_and_changes_three_times()
    {
        float began = MissionTempData.tiempojuego;
        PlayUntil(() => Startup.Outcome != "playing");

        Assert.Equal(("won", 3), (Startup.Outcome, rufo.Phase));
        Assert.DoesNotContain(SceneController.instance.map_enemies, guard => guard is { IsAlive: true, anim.Speed: 0 });
        Assert.InRange(MissionTempData.tiempojuego - began, 60, 120);
    }

    [Fact]
    public void Holding_the_button_on_him_loses_even_with_bullets_to_spare()
    {
        bot.Enabled = false;
        var (player, chest) = (SceneController.instance.myplayercontrol!, rufo.Get<EnemyController>()!.Spine2);
        Korvane.AddBulletsGamblit(1000);
        Frames();
        Input.Press(Key.MouseLeft);

        PlayUntil(() =>
        {
            // Runs before each world step, so the view follows his spine as he moves and the held
            // button keeps firing at him.
            Vector3 angles = Quaternion.LookRotation(chest.Position - player.AimCamera.Transform.Position).EulerAngles;
            (player.pitch, player.yaw) = (angles.X, angles.Y);
            return Startup.Outcome != "playing";
        });

        Assert.Equal("lost", Startup.Outcome);
    }
}
