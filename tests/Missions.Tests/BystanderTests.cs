/*
 * Puts a trader in the courier's way and checks that he gets by at a short distance without
 * running through him.
 */
namespace Halvex.Tests;

public class BystanderTests : MissionTest
{
    [Fact]
    public void A_trader_who_stands_on_the_route_lets_the_courier_pass()
    {
        Startup.Enter(null, "mission_selva_4");
        PressStart();
        var trader = Run.map_civilians[0];
        // Drops the trader's scheduled calls, so none of them moves him on from the place he is
        // given next.
        trader.CancelInvoke();
        (trader.Transform.Position, trader.temporalStopping) = (Scene.FindObject("CampRun4")!.Transform.Position, true);

        Player.AutomaticNextSpawnFront();
        Until(() => Player.IsRunningOn);
        float nearest = float.MaxValue;
        // Samples the distance on the ground at each check for as long as he runs, and so finds
        // the closest approach.
        Until(() =>
        {
            nearest = MathF.Min(nearest, (trader.Transform.Position - Player.Transform.Position).Flat.Length());
            return !Player.IsRunningOn;
        });
        Assert.InRange(nearest, 0.8f, 2.5f);
    }
}
