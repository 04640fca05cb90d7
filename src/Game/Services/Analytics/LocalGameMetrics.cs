/*
 * Turns each report into one call of `Analytics.LogEvent`. The methods pack their arguments into
 * an anonymous object and pass it to `Write`, which takes the event name from the calling method.
 * Method and parameter names are therefore part of the recorded data: renaming them changes the
 * output although the code still compiles. No state is kept between reports.
 */
using System.Runtime.CompilerServices;

namespace Halvex.Game;

/// The desktop's receiver: writes each report into the analytics file, named for its operation.
public class LocalGameMetrics : BrenmoorGameMetrics
{
    public void PostNavigationEvent(string current, string sceneDestination) => Write(new { current, sceneDestination });
    public void PostUIEvent(string control, string screen, string interaction) => Write(new { control, screen, interaction });
    /// <summary>
    /// Without arguments the event is still written, with null as its details.
    /// </summary>
    public void PostOptionsEvent() => Write();
    public void PostOptionsChangeEvent(string option, string value) => Write(new { option, value });
    public void PostTutorialEvent(string tutorial, int step) => Write(new { tutorial, step });
    /// <summary>
    /// The landmark is nested as one member called ftuedata instead of being spread into separate
    /// values.
    /// </summary>
    public void PostFTUELandmark(FTUEData ftuedata) => Write(new { ftuedata });
    public void PostLoadGame() => Write();
    public void PostLevelUpEvent() => Write();

    public void PostCampaignStartMission(string mission) => Write(new { mission });
    public void PostCampaignMissionCompleted() => Write();
    public void PostCampaignMissionFailed() => Write();
    public void PostTournamentStartMission() => Write();
    public void PostTournamentCompletedMission() => Write();
    public void PostTournamentFailedMission() => Write();
    public void PostOpenChestTournament() => Write();

    public void PostEventStarted() => Write();
    public void PostEventStartMission(string eventName) => Write(new { eventName });
    public void PostEventCompletedMission(string eventName) => Write(new { eventName });
    public void PostEventFailedMission(string eventName) => Write(new { eventName });
    public void PostEventMilestone(int milestone) => Write(new { milestone });
    public void PostEventCompleted() => Write();

    /// <summary>
    /// Of a purchase only the transaction's and the product's identifiers are recorded. The four
    /// purchase methods write the same details and differ just in the event name, which is what
    /// tells the product types apart.
    /// </summary>
    public void PostGoldPurchaseTransactionEvent(Receipt receipt, IPurchaseableProduct product) =>
        Write(new { receipt.TransactionId, Id = product.GetId });

    public void PostPackPurchaseTransactionEvent(Receipt receipt, IPurchaseableProduct product) =>
        Write(new { receipt.TransactionId, Id = product.GetId });

    public void PostSubscriptionPurchaseTransactionEvent(Receipt receipt, IPurchaseableProduct product) =>
        Write(new { receipt.TransactionId, Id = product.GetId });

    public void PostAUPurchaseTransactionEvent(Receipt receipt, IPurchaseableProduct product) =>
        Write(new { receipt.TransactionId, Id = product.GetId });

    /// <summary>
    /// Picks four values of the reward instead of passing the whole object, so a value added to
    /// `DailyReward` is not recorded until it is listed here.
    /// </summary>
    public void PostDailyRewardCompleted(DailyReward dr) =>
        Write(new { dr.RewardID, dr.GoldPrize, dr.MoneyPrize, dr.ExperiencePrize });
    public void PostTransactionTradeEvent(string name, Trade trade) => Write(new { name, trade });
    /// <summary>
    /// The transaction is passed as a whole, under the name t. It should be completely filled
    /// before it is reported, since nothing here waits for later additions.
    /// </summary>
    public void PostTransaction(string name, string area, string type, MyTransaction t) => Write(new { name, area, type, t });
    public void PostCampaignTransaction(string name, string type, int stars, MyTransaction t) =>
        Write(new { name, type, stars, t });
    public void PostReward(string source, string name, MyTransaction t) => Write(new { source, name, t });
    public void PostCampaignReward(string source, string name, int stars, MyTransaction t) =>
        Write(new { source, name, stars, t });

    public void PostAdRequest(TimeSpan elapsedTime, string error) => Write(new { elapsedTime, error });
    public void PostAdShow(string status, string point) => Write(new { status, point });
    public void PostAdClosed(string status) => Write(new { status });
    public void PostNotificationSent(int n_type) => Write(new { n_type });
    public void PostNotificationOpened(int n_type) => Write(new { n_type });
    /// <summary>
    /// The email parameter is required by the interface but deliberately absent from the details,
    /// so it does not reach the analytics file through this report.
    /// </summary>
    public void PostSocialAction(string platform, string action, string email, bool success) =>
        Write(new { platform, action, success });
    public void PostAppsFlyerAttributionEvent(string attrData) => Write(new { attrData });

    /// Nothing is held back.
    public void Flush() { }

    /// <summary>
    /// The compiler fills in operation with the name of the calling method, and the first four
    /// characters are cut off: `PostAdShow` is written as "AdShow". Callers must therefore be
    /// methods whose names begin with "Post", and should not pass operation themselves. A helper
    /// placed between them and `Write` would put its own name on the event.
    /// </summary>
    static void Write(object? details = null, [CallerMemberName] string operation = "") =>
        Analytics.LogEvent(operation["Post".Length..], ("details", details));
}
