/*
 * Fills one day's tile in two steps: ShowDailyBonus or ShowFinalDailyBonus sets the content, then
 * SetState sets the look by the distance from the current day. The order counts, since SetState
 * reads isFinal.
 */
namespace Halvex.Game;

/// One day in the row of the daily bonus.
public class DailyBonusUIItem : Component
{
    public Label DayLabel;
    public PrizeTile prize;
    public Label boost;
    public SceneObject ClaimedSign;
    public SceneObject today;
    public SceneObject NextDayPanel;
    public SceneObject HideContentObj;

    bool isFinal;

    public void ShowDailyBonus(DailyBonusItem item, int day)
    {
        DayLabel.Text = LoadLanguage.Format("DB_DAY", day);
        // Only the first card is drawn, so the list must hold at least one.
        prize.Show(item.cards[0].Reward);
        boost.Text = item.AssociatedBoost?.Description ?? "";
    }

    public void ShowFinalDailyBonus(int day)
    {
        isFinal = true;
        DayLabel.Text = LoadLanguage.Format("DB_DAY", day);
        prize.Show(Goods.Crate(DailyBonusCollection.FinalCrate), 1);
        boost.Say = "DB_FINAL_PRIZE";
    }

    /// What comes at the end is no secret.
    public void SetState(int daysAhead)
    {
        (ClaimedSign.IsOn, today.IsOn, NextDayPanel.IsOn) = (daysAhead < 0, daysAhead == 0, daysAhead == 1);
        // At 1 day ahead an ordinary prize is covered, while the final crate stays in view.
        HideContentObj.IsOn = daysAhead > 0 && !isFinal;
        prize.Object.IsOn = !HideContentObj.IsOn;
    }
}
