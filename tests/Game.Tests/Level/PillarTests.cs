/*
 * Brings a metro mission into play, runs the pillar's up and down clips, and compares heights
 * before and after. It follows the first two points of the next run, the unbroken cover pieces and
 * the player.
 */
namespace Halvex.Game.Tests;

public class PillarTests : WorldTest
{
    /// The way to the next cover begins on the deck, so it has to ride as well.
    [Fact]
    public void The_player_his_cover_and_the_first_steps_of_his_run_ride_on_a_pillar()
    {
        Startup.Enter("scene_metro_3", "mission_metro_6");
        // Steps a second at a time, 20 at most, until the mission shows its canvas; Start_Mission
        // is called after that.
        for (int second = 0; second < 20 && SceneController.instance.Live is not { isShowCanvas: true }; second++) Seconds(1);
        var run = SceneController.instance;
        run.Start_Mission();
        Seconds(0.5f);
        var player = run.myplayercontrol;
        var riding = player.myspawnplayer.nextSpawnPlayerFront_interpoints.Take(2)
            .Concat(player.myspawnplayer.objs_destruibles.Where(piece => !piece.IsDestroyed).Select(piece => piece.Transform))
            .Append(player.Transform).ToList();
        // Taken before the lift moves. ToList has fixed the parts, so Zip pairs each with its own
        // old height.
        float[] before = [.. riding.Select(part => part.Position.Y)];
        var lifts = Scene.FindObject("Pillars").Get<ClipPlayer>();

        lifts.Play("Pillar1Up");
        Seconds(lifts.Length + 0.2f);
        Assert.All(riding.Zip(before), part => Assert.Equal(part.Second + 1.5f, part.First.Position.Y, tolerance: 0.05f));

        lifts.Play("Pillar1Down");
        Seconds(lifts.Length + 0.2f);
        Assert.InRange(player.Transform.Position.Y, -0.5f, -0.3f);
    }
}
