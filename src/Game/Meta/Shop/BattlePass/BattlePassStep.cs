namespace Halvex.Game;

/// A tier of the track: its two rewards and between them its number, the way to the next, and the button that skips to it.
public class BattlePassStep : Component
{
    public CanvasUIBattlePassItemDrawer free, premium;
    public Label number;
    public SceneObject reached;
    public Image line;
    public Transform marker;
    public Label gain;
    public SceneObject skipButton;
    public Label skipPrice;

    BattePass_item season;
    int tier;

    public BattlePassStep SetData(BattePass_item shown, int index, int price)
    {
        (season, tier) = (shown, index);
        Name = $"Tier{tier}";
        free.SetData(season, tier, isfree: true);
        premium.SetData(season, tier, isfree: false);
        number.Text = season.NumberAt(season.PointsOf(tier)) is > 0 and var counted ? counted.ToString() : "";
        line.Object.IsOn = tier + 1 < season.TierList.Count;
        skipPrice.SetNumber(price);
        return this;
    }

    /// Its own share of the points that are about to be counted up rides on the marker.
    public void SetGain(int from, int to)
    {
        bool isLast = tier + 1 == season.TierList.Count;
        gain.SetNumber((isLast ? to : Math.Min(to, season.PointsOf(tier + 1))) - Math.Max(from, season.PointsOf(tier)), "+{0}");
    }

    public void UpdateData(int points, bool isCounting)
    {
        free.UpdateData(points);
        premium.UpdateData(points);
        reached.IsOn = points >= season.PointsOf(tier);
        line.Fill = season.Share(tier, points);
        marker.Object.IsOn = isCounting && tier == season.TierAt(points);
        marker.LocalPosition = new Vector3(line.Fill * line.Box.Width, 0, 0);
        skipButton.IsOn = !isCounting && !reached.IsOn && points >= season.PointsOf(tier - 1);
    }

    public void Celebrate()
    {
        free.newTierEffect.StartingAndShow();
        premium.newTierEffect.StartingAndShow();
    }

    public void Press_SkipTier() => GetInParent<CanvasUIBattlePass>()!.Press_SkipTier();
}
