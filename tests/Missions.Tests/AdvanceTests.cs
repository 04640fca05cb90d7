/*
 * Sends the player to the cover ahead with one soldier left, kills that soldier before or after he
 * arrives, and checks that the next wave finds him at the next stand.
 */
namespace Halvex.Tests;

/// The jungle's depot has a further cover, ahead of the first.
public class AdvanceTests : MissionTest
{
    static List<EnemyController> Left => Run.map_enemies_OleadaActual.FindAll(soldier => !soldier.isDead);

    [Theory]
    [InlineData(0.6f)]
    [InlineData(4)]
    public void A_wave_that_ends_at_the_cover_ahead_or_on_the_way_there_leads_on_to_the_next_stand(float secondsAfterSettingOff)
    {
        SavedData.SaveInt(TutorialController.StepKey, TutorialController.AllDone);
        Startup.Enter(null, "mission_selva_5");
        PressStart();
        foreach (var soldier in Run.map_enemies) soldier.SetDamageProbability(0);
        while (Left.Count > 1) Kill();
        Until(() => Standing.Count == 1);

        // The last soldier is spared until now, since the wave would otherwise end before he sets
        // off.
        Input.Tap(Key.W);
        Seconds(secondsAfterSettingOff);
        // Yard is his spawn point in both cases, but after 0.6 seconds he is still running there
        // and after 4 he has arrived.
        Assert.Equal(("Yard", secondsAfterSettingOff < 1), (Player.myspawnplayer.Name, Player.isMovingBetweenSpawns));
        Standing[0].KillEnemy();

        Until(() => Stage.Wave == 1 && Player.IsAtHisCover);
        Assert.Equal("Ferry", Player.myspawnplayer.Name);
    }
}
