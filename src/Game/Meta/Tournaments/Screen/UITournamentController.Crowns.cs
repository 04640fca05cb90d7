/*
 * Turns the player's crowns into waiting crates, a rank and the gauges for both.
 * updateTournamentGeneralData is the centre: it reads the totals and hands ShowRank the points
 * shown last time and those of now, so that a gain is played as an animation. UpdateInfo calls it,
 * and so does ClaimCrate after a delay. ShowRank sets indexrank, which CreateRankedRewards needs
 * to mark the current card and to scroll to it.
 */
using static Halvex.Game.DataCard;

namespace Halvex.Game;

// What crowns lead to: the crates that they fill, and the ranks that they reach.
public partial class UITournamentController
{
    const string ShownPointsKey = "Last_TournamentPoints";
    const float RankUpSeconds = 2.5f, SecondsPerCrown = 0.45f, RefreshAfterClaim = 1;
    const float RankCardPitch = 280;
    const int CardsOfAFixedCrate = 4;

    public Label PendingChests, NextChest, ActualCrownsText, currentRankValue, pointTonextTier;
    public Image imagepointfilled;
    public Button StartBt, PendingChestBt;
    public SceneObject PendingChestNotif;
    public CanvasAnimation animationRangoUp, animationCrowns;
    public CratesData? cratesData;

    /// What a crate can hold for those whose crates are not drawn from the table. A hero and a weapon join it at each visit.
    public List<DataCard> resultcards = [];
    public CanvasFichaRewardRank rankedrewardficha_template;
    public ScrollView myscroll_rankedreward;

    /// The rank that the player has reached; -1 for none.
    public int indexrank = -1;

    readonly List<CanvasFichaRewardRank> rewardsUI = [];

    public void ClaimCrate()
    {
        if (TournamentCrates.Pending < 1) return;
        // The next updateTournamentGeneralData, a second from now, frees the button again if more
        // crates wait.
        PendingChestBt.Usable = false;
        TournamentCrates.Pending--;
        Metricas.AddOpenChestTournament();

        var screen = CanvasUIRecompensa.Create();
        (screen.HasOwnRoute, screen.source_id) = (true, "battle");
        // The balance test alone is enough for the table. Otherwise it takes cratesData, and a
        // player with the subscriptions flag must also have the rival rank.
        bool isDrawn = (cratesData != null && (!Korvane.isUserWithbuild156_Subscriptions || HasRivalRank))
            || Korvane.isUserWithABTest_BigBalance01;
        if (isDrawn)
        {
            screen.CreateSorterCardsFromCofre(cratesData, CratesData.Tournament);
        }
        else
        {
            screen.CreateSorterCardsFromCofre(
                CardsOfAFixedCrate, CardsOfAFixedCrate, showcofreprevio: true, CratesData.Tournament, resultcards, null, null,
                CanvasUIRecompensa.origenCofre.Torneos);
        }
        Invoke(nameof(updateTournamentGeneralData), RefreshAfterClaim);
    }

    public void updateTournamentGeneralData()
    {
        int pending = TournamentCrates.Pending;
        PendingChests.SetNumber(pending, "x{0}");
        NextChest.SetNumber(Korvane.CrownsPerChest - TournamentCrates.CrownsInNext);
        // With 10 crowns to a crate and 23 collected, 3 count for the next one: 7 are missing and
        // the bar stands at 0.3. Without the cast the whole numbers would divide to 0.
        imagepointfilled.Fill = (float)TournamentCrates.CrownsInNext / Korvane.CrownsPerChest;

        int points = PlayerDataHelper.RecordedPoints, lastPoints = SavedData.LoadInt(ShownPointsKey);
        // The old value is read above and replaced at once, so the next call finds no gain and
        // does not start the animations again.
        SavedData.SaveInt(ShownPointsKey, points);
        if (CurrentTournament == null) return;

        ShowRank(CurrentTournament.Rewards, lastPoints, points);
        // No match starts while a crate waits.
        (PendingChestNotif.IsOn, PendingChestBt.Usable, StartBt.Usable) = (pending > 0, pending > 0, pending < 1);
    }

    public static string PromotionText(int missing, string goal) =>
        string.Format(LoadLanguage.gettext("GET {0} MORE TO PROMOTE TO {1}"), missing, goal);

    void ShowRank(RankedRewardsList ranks, int lastPoints, int points)
    {
        int previous = ranks.IndexFor(lastPoints);
        PlayerDataHelper.SetTournamentRank(indexrank = ranks.IndexFor(points));
        // After a rise the routine writes the label itself, old name first. Setting it here would
        // give the new rank away before the animation.
        if (indexrank > previous) StartRoutine(AnimateRangoUp(ranks.NameAt(previous), ranks.NameAt(indexrank)));
        else currentRankValue.Text = ranks.NameAt(indexrank);

        // Without a rank this is index 0, the first rank. At the top rank it lies past the end, so
        // next is null and the promotion text goes.
        var next = ranks.Rewards.ElementAtOrDefault(indexrank + 1);
        pointTonextTier.Enabled = next != null;
        if (next != null) pointTonextTier.Text = PromotionText(next.score - points, LoadLanguage.Upper(next.name));
        // The count-up needs a rank reached, a higher one ahead and a gain in points. In other
        // cases the total appears at once.
        if (indexrank >= 0 && next != null && lastPoints < points) StartRoutine(AnimateCrownsText(lastPoints, points));
        else ActualCrownsText.SetNumber(points);
    }

    IEnumerator AnimateRangoUp(string previous, string target)
    {
        currentRankValue.Text = previous;
        animationRangoUp.StartingAndShow();
        yield return Wait.Seconds(RankUpSeconds);
        currentRankValue.Text = target;
    }

    /// <summary>
    /// From 12 to 15 the label shows 12, and then 13, 14 and 15, one step each 0.45 seconds.
    /// </summary>
    IEnumerator AnimateCrownsText(int value, int target)
    {
        ActualCrownsText.SetNumber(value);
        while (value < target)
        {
            yield return Wait.Seconds(SecondsPerCrown);
            animationCrowns.Starting();
            ActualCrownsText.SetNumber(++value);
        }
    }

    IEnumerator CreateRankedRewards()
    {
        // SeeRankedRewards runs this at each opening, so the cards of the last one must go first.
        // Clearing the list also keeps index and list position equal below.
        rewardsUI.ForEach(card => card.Object.Destroy());
        rewardsUI.Clear();
        foreach (var (index, rank) in CurrentTournament!.Rewards.Rewards.Index())
        {
            rewardsUI.Add(rankedrewardficha_template.CopyBeside(new(RankCardPitch * index, 0)));
            rewardsUI[index].UpdateInfo(rank, activeRank: index == indexrank);
        }
        myscroll_rankedreward.Content!.Width = RankCardPitch * rewardsUI.Count;
        // Gives the scroll view a frame to take in the new width before it is moved.
        yield return null;
        // Rank index 2 among five cards gives 2 / 6. No rank counts as 0, and the added one keeps
        // the divisor above zero.
        myscroll_rankedreward.Position = (float)Math.Max(indexrank, 0) / (rewardsUI.Count + 1);
    }

    /// <summary>
    /// Adds to resultcards without clearing it, so it belongs in the opening of the screen, once.
    /// Cards with no chance to appear are left out, and a category without candidates adds nothing.
    /// </summary>
    void DrawCrateCards()
    {
        foreach (var category in (_categoria[])[_categoria.carta_personaje, _categoria.carta_weapon])
        {
            var cards = LoadCartas.allcards.cards.FindAll(card => card.categoria == category && card.porcentajeAparicion > 0);
            if (cards.Count > 0) resultcards.Add(Random.Pick(cards));
        }
    }
}
