/*
 * Passes each report to the registered receivers through one of three helpers that differ in what
 * a failure does. Suppose the second of three receivers throws: with `Post` the third gets nothing
 * and the caller gets the exception; with `PostUntilFailure` the third gets nothing but the caller
 * carries on; with `PostToEach` the third is still served. Scene and mission reports also write a
 * line to the local trace, before the receivers are called.
 */
using System.Runtime.CompilerServices;

namespace Halvex.Game;

/// Where the whole game reports what happens. Each report goes to every receiver, in the order in which they were added.
public static partial class Metricas
{
    /// <summary>
    /// While the list is empty, reports reach nobody and are not kept for later. A receiver must
    /// not add another one during a report, since changing a list inside its own `ForEach` throws.
    /// </summary>
    static readonly List<BrenmoorGameMetrics> metrics = [];

    /// <summary>
    /// There is no check for duplicates: a receiver added twice gets each report twice.
    /// </summary>
    public static void AddMetricsSystem(BrenmoorGameMetrics receiver) => metrics.Add(receiver);

    /// <summary>
    /// A receiver that fails to flush keeps those after it from being flushed in this call.
    /// </summary>
    public static void FlushEvents() => PostUntilFailure(m => m.Flush());

    public static void Add_LoadScene(string current, string next)
    {
        // The trace names only the scene being left; the receivers get both.
        Add_Metrica_LocalFile("CHANGE SCENE: " + current);
        PostUntilFailure(m => m.PostNavigationEvent(current, next));
    }

    public static void Add_StartCampaignMission(string mission)
    {
        TraceStart(mission);
        PostUntilFailure(m => m.PostCampaignStartMission(mission));
    }

    public static void Add_CampaignCompletedMission(string mission)
    {
        // A result for a mission other than the current one is ignored entirely, because the
        // objectives read below belong to the current mission.
        if (mission != MissionTempData.MissionNameId) return;
        TraceObjectives(mission);
        // The outcome is decided once, before the first receiver is called, so all of them get the
        // same kind of report.
        PostUntilFailure(IsMissionWon ? m => m.PostCampaignMissionCompleted() : m => m.PostCampaignMissionFailed());
    }

    public static void Add_StartTournamentMission(string mission)
    {
        TraceStart(mission);
        // The mission's name goes to the trace only; tournament receivers learn just that one has
        // started.
        PostUntilFailure(m => m.PostTournamentStartMission());
    }

    public static void Add_TournamentFinishedMission(string mission, bool isWin)
    {
        if (mission != MissionTempData.MissionNameId) return;
        TraceObjectives(mission);
        // The caller decides who won, unlike in the campaign, where the first objective does. The
        // trace still lists the objectives.
        PostUntilFailure(isWin ? m => m.PostTournamentCompletedMission() : m => m.PostTournamentFailedMission());
    }

    public static void Add_StartEventMission(string mission)
    {
        TraceStart(mission);
        // From here to the ad reports a receiver's exception is not caught, so it can interrupt
        // the caller.
        Post(m => m.PostEventStartMission(mission));
    }

    /// <summary>
    /// Unlike the campaign and tournament versions, this does not compare the mission with the
    /// current one, yet the outcome still comes from the current mission's objectives. Call it
    /// before they are replaced.
    /// </summary>
    public static void Add_EventMissionCompleted(string mission)
    {
        Add_Metrica_LocalFile($"MISSION COMPLETED: {mission} {actual_state}");
        Post(IsMissionWon ? m => m.PostEventCompletedMission(mission) : m => m.PostEventFailedMission(mission));
    }

    /// <summary>
    /// The first objective stands for winning the mission; the others do not affect the result.
    /// </summary>
    static bool IsMissionWon => MissionTempData.ObjetiveCompleted[0];

    public static void AddEventStarted() => Post(m => m.PostEventStarted());

    public static void AddEventMilestone(int milestone) => Post(m => m.PostEventMilestone(milestone));

    public static void AddEventCompleted() => Post(m => m.PostEventCompleted());

    public static void AddOpenChestTournament() => Post(m => m.PostOpenChestTournament());

    public static void AddLoadGame() => Post(m => m.PostLoadGame());

    public static void AddUIInteraction(string control, string screen, string interaction) =>
        Post(m => m.PostUIEvent(control, screen, interaction));

    /// On the screen that the player is on.
    public static void AddUIInteraction(string control, string interaction) =>
        AddUIInteraction(control, Korvane.currentScreen.ToString(), interaction);

    public static void AddAdRequest(TimeSpan elapsed, string error) => Post(m => m.PostAdRequest(elapsed, error));

    public static void AddAdShow(string status, string point) => Post(m => m.PostAdShow(status, point));

    public static void AddAdClosed(string status) => Post(m => m.PostAdClosed(status));

    public static void AddOptionsChange(string option, string newvalue) =>
        PostToEach(m => m.PostOptionsChangeEvent(option, newvalue));

    public static void AddTutorialEvent(string tutorialName, int step) =>
        PostToEach(m => m.PostTutorialEvent(tutorialName, step));

    public static void AddFTUEStep(FTUEData ftue) => PostToEach(m => m.PostFTUELandmark(ftue));

    public static void AddLevelUpMetric() => PostToEach(m => m.PostLevelUpEvent());

    /// <summary>
    /// The product type is read once, outside the guard, so a failure there reaches the caller,
    /// while failures of receivers are only logged. Types without a case of their own are reported
    /// as gold purchases.
    /// </summary>
    public static void AddPurchaseTransaction(Receipt receipt, IPurchaseableProduct product) =>
        PostToEach(product.GetProductType() switch
        {
            ProductType.PACK => m => m.PostPackPurchaseTransactionEvent(receipt, product),
            ProductType.SUBSCRIPTION => m => m.PostSubscriptionPurchaseTransactionEvent(receipt, product),
            ProductType.AU => m => m.PostAUPurchaseTransactionEvent(receipt, product),
            _ => m => m.PostGoldPurchaseTransactionEvent(receipt, product),
        });

    public static void AddDailyRewardMetric(DailyReward dr) => PostToEach(m => m.PostDailyRewardCompleted(dr));

    public static void AddTradeTransaction(string type, Trade trade) => PostToEach(m => m.PostTransactionTradeEvent(type, trade));

    public static void AddTransaction(string name, string area, string type, MyTransaction t) =>
        PostToEach(m => m.PostTransaction(name, area, type, t));

    public static void AddExtraTransactionMissionRewards(string name, string type, int initialstars, MyTransaction t) =>
        PostToEach(m => m.PostCampaignTransaction(name, type, initialstars, t));

    public static void AddMissionReward(string source, string name, int stars, MyTransaction t) =>
        PostToEach(m => m.PostCampaignReward(source, name, stars, t));

    public static void AddReward(string source, string name, MyTransaction t) => PostToEach(m => m.PostReward(source, name, t));

    /// <summary>
    /// The email goes to each receiver, which decides for itself whether to record it;
    /// `LocalGameMetrics` leaves it out.
    /// </summary>
    public static void AddSocialAction(string platform, string action, string email, bool success) =>
        PostToEach(m => m.PostSocialAction(platform, action, email, success));

    public static void AddAppsFlyerEvent(string attrData) => PostToEach(m => m.PostAppsFlyerAttributionEvent(attrData));

    public static void AddNotificationOpened(int type) => PostToEach(m => m.PostNotificationOpened(type));

    public static void AddNotificationSent(int type) => PostToEach(m => m.PostNotificationSent(type));

    /// Enters cards that were handed out into a transaction, sorted by the ranges of ids that the reports know.
    public static void FillTransaction(IEnumerable<(DataCard Card, int Copies)> cards, MyTransaction t)
    {
        // Entries are added to what the transaction already holds, so filling it twice doubles
        // them. A card that occurs twice gives two entries, and an empty sequence changes nothing.
        foreach (var (card, copies) in cards)
        {
            if (IsCurrency(card.id)) t.currencies.Add(new() { name = card.name, type = CurrencyType(card), quantity = copies });
            else t.items.Add(new() { name = card.name, type = ItemType(card.id), quantity = copies });
        }
    }

    /// <summary>
    /// Both ends count: 991 and 999 are currencies, while 990 and 1000 are items.
    /// </summary>
    static bool IsCurrency(int id) => id is >= 991 and <= 999;

    /// <summary>
    /// The comparison is case-sensitive, so a currency named "gold" would count as "GRIND".
    /// </summary>
    static string CurrencyType(DataCard card) => card.name is "Gold" or "Cups" ? "PREMIUM" : "GRIND";

    /// <summary>
    /// Multiples of 100 are characters, including 0 and 5100; the ranges start above such numbers,
    /// so no id fits two kinds. For example, 150 is a skill, 5101 a weapon and 9960 a perk, while
    /// 9950 lies between two ranges and becomes "CARD".
    /// </summary>
    static string ItemType(int id) => id switch
    {
        _ when id % 100 == 0 => "CHARACTER",
        >= 101 and <= 199 => "SKILL",
        >= 5101 and <= 5199 => "WEAPON",
        >= 9910 and <= 9919 => "GAME_FEATURES",
        >= 9951 and <= 9999 => "PERK",
        _ => "CARD",
    };

    /// A receiver's failure reaches the caller.
    static void Post(Action<BrenmoorGameMetrics> report) => metrics.ForEach(report);

    /// A receiver's failure ends the report.
    static void PostUntilFailure(Action<BrenmoorGameMetrics> report, [CallerMemberName] string operation = "") =>
        Guard(() => Post(report), operation);

    /// A receiver's failure costs only that receiver the report.
    static void PostToEach(Action<BrenmoorGameMetrics> report, [CallerMemberName] string operation = "") =>
        Post(receiver => Guard(() => report(receiver), operation));

    /// <summary>
    /// The operation is the name of the public method that made the report, supplied by the
    /// compiler to the posting helpers and handed on explicitly. A report from `AddReward` that
    /// fails is thus logged as "[AddReward] crashed".
    /// </summary>
    static void Guard(Action report, string operation)
    {
        try
        {
            report();
        }
        catch (Exception failure)
        {
            // Nothing is rethrown or tried again: the failed report is lost for the receiver that
            // threw.
            Log.Warning($"[{operation}] crashed");
            Log.Info(failure.ToString());
        }
    }
}
