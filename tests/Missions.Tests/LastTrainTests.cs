namespace Halvex.Tests;

public class LastTrainTests : MissionTest
{
    [Fact]
    public void It_leaves_without_a_courier_who_dawdles()
    {
        Startup.Enter(null, "late_2");
        PressStart();
        Run.ForzarSiguienteOleada();
        Until(() => Run.myplayercontrol.IsAtHisCover && Stage.Wave == 1, seconds: 30);
        float arrived = MissionTempData.tiempojuego;

        // Nobody disturbs him, and nobody falls.
        Until(() =>
        {
            foreach (var guard in Standing) guard.Object.IsOn = false;
            return Player.isDead;
        }, seconds: 130);

        Assert.InRange(MissionTempData.tiempojuego - arrived, 90, 110);
    }
}
