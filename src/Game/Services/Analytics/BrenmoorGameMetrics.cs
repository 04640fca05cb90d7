/*
 * Defines what a receiver must accept once it is registered through `Metricas.AddMetricsSystem`.
 * `Metricas` calls these methods synchronously, one receiver after another, and whether an
 * exception thrown here reaches the game depends on which of its posting helpers the report uses.
 * `LocalGameMetrics` names its events after these methods, so renaming one also renames the
 * recorded event.
 */
namespace Halvex.Game;

/// A receiver of the reports of `Metricas`.
public interface BrenmoorGameMetrics
{
    void PostNavigationEvent(string current, string sceneDestination);
    void PostUIEvent(string control, string screen, string interaction);
    void PostOptionsEvent();
    void PostOptionsChangeEvent(string option, string value);
    void PostTutorialEvent(string tutorial, int step);
    /// <summary>
    /// The same object is handed to each receiver in turn, so a receiver that changed it would
    /// alter what the next one sees.
    /// </summary>
    void PostFTUELandmark(FTUEData ftuedata);
    void PostLoadGame();
    void PostLevelUpEvent();

    void PostCampaignStartMission(string mission);
    /// <summary>
    /// The outcome comes without a mission name; a receiver that needs it must remember the one
    /// from the start report.
    /// </summary>
    void PostCampaignMissionCompleted();
    void PostCampaignMissionFailed();
    void PostTournamentStartMission();
    void PostTournamentCompletedMission();
    void PostTournamentFailedMission();
    void PostOpenChestTournament();

    void PostEventStarted();
    void PostEventStartMission(string eventName);
    void PostEventCompletedMission(string eventName);
    void PostEventFailedMission(string eventName);
    void PostEventMilestone(int milestone);
    void PostEventCompleted();

    /// <summary>
    /// `Metricas.AddPurchaseTransaction` picks one of these four by product type, and this one also
    /// serves the types that have no method of their own.
    /// </summary>
    void PostGoldPurchaseTransactionEvent(Receipt receipt, IPurchaseableProduct product);
    void PostPackPurchaseTransactionEvent(Receipt receipt, IPurchaseableProduct product);
    void PostSubscriptionPurchaseTransactionEvent(Receipt receipt, IPurchaseableProduct product);
    void PostAUPurchaseTransactionEvent(Receipt receipt, IPurchaseableProduct product);
    void PostDailyRewardCompleted(DailyReward dr);
    void PostTransactionTradeEvent(string name, Trade trade);
    void PostTransaction(string name, string area, string type, MyTransaction t);
    void PostCampaignTransaction(string name, string type, int stars, MyTransaction t);
    void PostReward(string source, string name, MyTransaction t);
    void PostCampaignReward(string source, string name, int stars, MyTransaction t);

    void PostAdRequest(TimeSpan elapsedTime, string error);
    void PostAdShow(string status, string point);
    void PostAdClosed(string status);
    void PostNotificationSent(int n_type);
    void PostNotificationOpened(int n_type);
    void PostSocialAction(string platform, string action, string email, bool success);
    void PostAppsFlyerAttributionEvent(string attrData);

    /// Sends what is still held back.
    void Flush();
}
