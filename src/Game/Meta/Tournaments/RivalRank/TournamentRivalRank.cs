namespace Halvex.Game;

/// The list of the rival rank. The player's row first shows where it stood last time, and then moves.
public class TournamentRivalRank : Component
{
    const string PreviousPlaceKey = "RR_prevpos";
    const int PrizePlaces = 3, PlacesBelowTheFold = 3;
    const float MoveDelay = 1;

    public Label? info;
    public CanvasRivalRankUserItem RankingItemTemplate;
    public ScrollView? scrollrect;

    /// From the last place up.
    readonly List<CanvasRivalRankUserItem> listRivalRankUI = [];

    public void UpdateRankData(DataTournament currenttournament, DateTime datenow, bool withanimation, bool isfinished)
    {
        RivalRankUtils.UpdateRankData(currenttournament, datenow, isfinished);
        var lines = RivalRankUtils.list_ranking_ordenada;
        while (listRivalRankUI.Count < lines.Count) listRivalRankUI.Add(RankingItemTemplate.CopyBeside(Vector2.Zero));

        string you = TournamentWidgets.SignedInName ?? LoadLanguage.gettext("You");
        foreach (var (index, (row, line)) in listRivalRankUI.Zip(lines).Index())
        {
            // The first child marks the top place; the template ends up behind the rows.
            row.Transform.SiblingIndex = index + 1;
            string country = line.NameData?.countrycode ?? Korvane.Country;
            row.UpdateUI(line.IsPlayer, line.NameData?.namealias ?? you, country, line.points);
        }

        int place = RivalRankUtils.YourRanking + 1, goal = place > PrizePlaces ? PrizePlaces : 1;
        int missing = lines[^goal].points - lines[^place].points + 1;
        info?.Text = place == 1 ? "" : UITournamentController.PromotionText(missing, $"#{goal}");
        if (!withanimation || !Object.IsActive) return;

        if (PlayerDataHelper.RecordedPoints > 0) StartRoutine(ReplayMove(listRivalRankUI[^place].Transform));
        scrollrect?.Position = lines.Count - place < PlacesBelowTheFold ? 1 : 0;
    }

    /// A replay that is cut short must not leave the player in his old place.
    protected override void OnEnabled()
    {
        foreach (var (index, row) in listRivalRankUI.Index()) row.Transform.SiblingIndex = index + 1;
    }

    IEnumerator ReplayMove(Transform row)
    {
        int target = row.SiblingIndex;
        row.SiblingIndex = Math.Clamp(SavedData.LoadInt(PreviousPlaceKey, target), 1, listRivalRankUI.Count);
        yield return Wait.Seconds(MoveDelay);
        row.SiblingIndex = target;
        SavedData.SaveInt(PreviousPlaceKey, target);
    }
}
