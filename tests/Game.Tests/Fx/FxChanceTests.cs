/*
 * Checks that effects draw their random numbers from Random.Fx and leave alone Random, on which
 * play depends. One test tries the prefabs singly, the other compares whole fights.
 */
namespace Halvex.Tests;

public class FxChanceTests : WorldTest
{
    [Fact]
    public void No_ready_made_effect_draws_on_the_chance_of_play()
    {
        foreach (var file in Resources.In("Prefabs/Fx/").Concat(Resources.In("Prefabs/splatters/")))
        {
            // Notes the first value after seed 5 and seeds again. Had the effect drawn even once,
            // the next value would be a later one.
            Random.Seed(5);
            float untouched = Random.Value;
            Random.Seed(5);
            var effect = Resources.Spawn(file.Path);
            Seconds(0.5f);
            effect.Live?.Destroy();
            Assert.True(Random.Value == untouched, $"{file.Path} must use Random.Fx");
        }
    }

    [Fact]
    public void A_fight_goes_the_same_way_whatever_the_effects_draw()
    {
        static string Fight(int effectSeed)
        {
            Relaunch();
            // Files saved by the first fight could otherwise change the second.
            foreach (string file in Directory.GetFiles(App.DataFolder)) File.Delete(file);
            Random.Seed(1);
            Random.Fx.Seed(effectSeed);
            Startup.Enter(null, "mission_selva_5");
            Startup.AddBot(holdsFire: false, BotAim.Shaky);
            Seconds(50);

            var player = SceneController.instance.myplayercontrol;
            // Two idle fights would match and prove nothing.
            Assert.True(MissionTempData.enemiesDied > 3);
            return $"{MissionTempData.num_disparos} shots, {player.actual_life} life, {player.AimCamera.Transform.Forward}";
        }

        Assert.Equal(Fight(1), Fight(2));
    }
}
