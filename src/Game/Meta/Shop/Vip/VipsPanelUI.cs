/*
 * Makes one card for each VIP level when created, and fills them all at Refresh, which then
 * scrolls to the player's level. The scroll position is the only record of the card in front:
 * currentLevel is worked out from it, and OnFrame sets the cards and arrows by that. Arrows go
 * through Swap, which checks the range, to the same scrolling routine.
 */
namespace Halvex.Game;

/// The VIP levels as a carousel of cards. The one in the middle is in front.
public class VipsPanelUI : MenuPopup
{
    public VIPBottomMenuUI BottomMenu;
    public VipRewardsUI VipRewardsUIPrefab;
    public Transform RewardsRoot;
    public ScrollView VipScroll;
    public SceneObject btn_left, btn_right;

    /// Seconds for each level that it moves.
    public float VipTransitionTime = 0.1f;

    readonly List<VipRewardsUI> vipsLevelsPanels = [];
    /// <summary>
    /// True while a scroll runs; Swap ignores the arrows until it is over.
    /// </summary>
    bool positioning;

    /// The level in front, from 1.
    public int currentLevel => 1 + Maths.RoundToInt(VipScroll.Position * (vipsLevelsPanels.Count - 1));

    protected override string Opening => "info";

    protected override void OnCreated()
    {
        foreach (VIPLevel level in VIPUtils.LoadVipLevels())
        {
            vipsLevelsPanels.Add(VipRewardsUIPrefab.Copy(RewardsRoot));
            // Set at once, since the card's own Refresh and the panel's both read it.
            vipsLevelsPanels[^1].data = level;
        }
    }

    protected override void OnFrame()
    {
        int front = currentLevel;
        for (int i = 0; i < vipsLevelsPanels.Count; i++)
            vipsLevelsPanels[i].InFirstPlane = i + 1 == front;
        btn_left.IsOn = front > 1;
        btn_right.IsOn = front < vipsLevelsPanels.Count;
    }

    public override void Refresh()
    {
        vipsLevelsPanels.ForEach(card => card.SetVipLevelData(card.data));
        BottomMenu.RefreshInfo();
        // Back to the first card, so that the scroll to the player's level starts from there.
        VipScroll.Position = 0;
        SetVipLevelPosition(VIPUtils.GetVIPLevel());
    }

    public void NextVip() => Swap(currentLevel + 1);

    public void PreviousVip() => Swap(currentLevel - 1);

    public void SetVipLevelPosition(int level)
    {
        // Two scrolls at once would both write the position. The new one sets and clears the flag
        // itself, so a stopped one leaves nothing behind.
        StopAllRoutines();
        // A player at level 0 has no card and is shown the first.
        StartRoutine(ScrollTo(Math.Max(level, 1)));
    }

    void Swap(int level)
    {
        if (positioning || level < 1 || level > vipsLevelsPanels.Count) return;

        Metricas.AddUIInteraction(control, "swapMenu");
        SetVipLevelPosition(level);
    }

    IEnumerator ScrollTo(int level)
    {
        positioning = true;
        // Positions run from 0 to 1: with five cards, level 3 lies at 2 / 4 = 0.5. The Max keeps a
        // single card from dividing by zero.
        float from = VipScroll.Position, to = (level - 1f) / Math.Max(vipsLevelsPanels.Count - 1, 1);
        float seconds = VipTransitionTime * Math.Abs(level - currentLevel);
        for (float time = 0; time < seconds; time += Time.UnscaledDelta)
        {
            VipScroll.Position = Maths.Lerp(from, to, time / seconds);
            yield return null;
        }
        // The loop stops short of the full time, so the exact end is set here. It also serves a
        // scroll of no distance, which skips the loop.
        VipScroll.Position = to;
        positioning = false;
    }
}
