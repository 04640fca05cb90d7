/*
 * Tests the train that leaves by itself, once with a courier who waits too long and once with one
 * held by a guard. Both begin with ReachTrain, which ends with him at his cover in wave 1.
 */
namespace Halvex.Tests;

public class LastTrainTests : MissionTest
{
    [Fact]
    public void It_leaves_without_a_courier_who_dawdles()
    {
        ReachTrain();
        float arrived = MissionTempData.tiempojuego;

        // Nobody disturbs him, and nobody falls.
        Until(() =>
        {
            // Repeated at every check, so that guards who turn up later are switched off too and
            // only the departure can end his life.
            foreach (var guard in Standing) guard.Object.IsOn = false;
            return Player.isDead;
        }, seconds: 130);

        Assert.InRange(MissionTempData.tiempojuego - arrived, 90, 110);
    }

    [Fact]
    public void Its_departure_leaves_him_in_the_grip_of_a_guard_until_that_is_broken()
    {
        ReachTrain();
        Until(() => Player.isQuickAction, seconds: 60);
        var stop = Player.Transform.Position;
        // Forcing the next wave makes the train leave while the guard still holds him.
        Run.ForzarSiguienteOleada();

        Until(() =>
        {
            // Presses only on every eighth frame, and until the grip breaks he must stay within
            // half a unit of where he was seized.
            if (Time.Frame % 8 == 0) Player.Press_QuickAction();
            Assert.Equal(0, Vector3.Distance(stop, Player.Transform.Position), 0.5f);
            return Player.QuickAction_enemy == null;
        });
        Until(() => Player.isDead, seconds: 20);
        Assert.True(Vector3.Distance(stop, Player.Transform.Position) > 30);
    }

    static void ReachTrain()
    {
        Startup.Enter(null, "late_2");
        PressStart();
        Run.ForzarSiguienteOleada();
        Until(() => Player.IsAtHisCover && Stage.Wave == 1, seconds: 30);
    }
}
