/*
 * Fills the duel's result panel from the static values of TournamentMissionTempData and reveals it
 * in timed steps. Open books the crown and the battle pass points before it starts the reveal
 * routine, which shows the continue button only at its end. Leave goes to checkTournamentEnded, by
 * way of the battle pass where that is visible, and the date it gets back decides between hub and
 * tournament screen.
 */
using static Halvex.Game.TournamentMissionTempData;

namespace Halvex.Game;

/// After a duel: both scores, one after the other, and the winner, who takes a crown.
public class canvasuirecompensaMatchMaking : MatchResultScreen
{
    const float ShortestReveal = 0.5f, LongestFirstReveal = 0.75f, LongestSecondReveal = 0.95f, WinnerDelay = 0.2f;

    public SceneObject waitYou, waitEnemy, resultYou, resultEnemy, YouWin, EnemyWin, button_contniue;
    public Label YourName, YourPoints, EnemyName, EnemyPoints;
    public Image YourCountry, EnemyCountry, yourPicture, enemyPicture;

    protected override void Open()
    {
        // Must come before the payouts below, which multiply or collect by Crowns. Outside an
        // active match Crowns keeps the value it had.
        if (isactive) Crowns = isWIN ? 1 : 0;
        TournamentCrates.Collect(Crowns);
        if (Korvane.isUserBattlePassEnabled)
        {
            // Adds to the points still waiting instead of replacing them: with 10 waiting and 5
            // for a crown, a win stores 15 and a loss 10.
            int waiting = SavedData.LoadInt(CanvasUIBattlePass.NewPointsKey);
            SavedData.SaveInt(CanvasUIBattlePass.NewPointsKey, waiting + Crowns * Korvane.bp_points_add);
        }

        (YourName.Text, EnemyName.Text) = (MatchHUD.PlayerName(), opponentData?.name ?? "");
        YourPoints.SetNumber(your_matchpoints);
        EnemyPoints.SetNumber(opponent_matchpoints);
        YourCountry.ShowFlag(Korvane.Country);
        EnemyCountry.ShowFlag(opponentData?.countrycode ?? "");
        yourPicture.Picture = HudView.Hero?.image_face_delayed?.Value;
        enemyPicture.Picture = LoadCartas.FindCharacter(opponentData?.match_enemydata?.idchar ?? 0)?.image_face_delayed?.Value;
        StartRoutine(animationData());
    }

    protected override void Leave()
    {
        if (!Korvane.isUserBattlePassVisible) checkTournamentEnded();
        else CanvasUIBattlePass.Create().ChangeActionOnClose(CanvasUIBattlePass.ActionesOnClose.TOURNAMENT, checkTournamentEnded);
    }

    IEnumerator animationData()
    {
        yield return Wait.Seconds(Random.Range(ShortestReveal, LongestFirstReveal));
        (waitYou.IsOn, resultYou.IsOn) = (false, true);
        yield return Wait.Seconds(Random.Range(ShortestReveal, LongestSecondReveal));
        (waitEnemy.IsOn, resultEnemy.IsOn) = (false, true);
        yield return Wait.Seconds(WinnerDelay);
        (YouWin.IsOn, EnemyWin.IsOn, button_contniue.IsOn) = (isWIN, !isWIN, true);
    }

    void checkTournamentEnded() => TournamentClock.Ask(this, response =>
    {
        long end = TournamentUtils.LoadUTCEndDate(PlayerDataHelper.LastTournamentPlayed(), response.date);
        bool isOver = end < response.date.ToFileTimeUtc();
        // An end equal to the answered date still counts as running. Without a reachable clock
        // nothing is settled and the player lands in the hub.
        if (response.IsReachable() && isOver) PlayerDataHelper.SettlePoints();

        Korvane.DirectLink_enterOnTourmament = response.IsReachable() && !isOver;
        if (!Korvane.DirectLink_enterOnTourmament) MenuRoutes.ToHub();
        else MenuRoutes.Go(Korvane.SCREENS.tournament, UITournamentController.TournamentScene, saveToCloud: true);
    });
}
