/*
 * Draws one level's card and keeps it up to date. SetVipLevelData writes what stays the same and
 * calls Refresh for what changes with time; Refresh then repeats every second while the card is
 * enabled. Size and opacity are separate: OnFrame moves them towards the state that VipsPanelUI
 * sets in InFirstPlane. The data must be set before the first repeat, since Refresh reads it.
 */
namespace Halvex.Game;

/// The card of one VIP level: what it takes, what it gives, and whether its time runs.
public class VipRewardsUI : Component
{
    const float BehindScale = 0.88f, BehindAlpha = 0.7f;
    const float NotInForceAlpha = 0.7f;

    public VIPLevel data;
    public Group group;
    public Image bgImageVip;
    public Slab CurrentVipBg1;
    public Color ActiveColor, UnActiveColor;
    public Label VipLevelLabel;
    public Label VipLengthLabel;
    public Label VipRewardsLabel;
    public Label VipPointsLabel;
    public Label VipActiveText;
    public PackContents PrimaryRewards;
    public PackContents extraRewards;
    public Group rewards;
    public SceneObject EnabledAnim;
    public SceneObject CompletedAnim;

    public bool InFirstPlane { get; set; }

    protected override void OnEnabled() => InvokeRepeating(nameof(Refresh), 1, 1);

    protected override void OnDisabled() => CancelInvoke();

    protected override void OnFrame()
    {
        // Moves by at most one unit of scale a second, so the way from 0.88 to 1 takes about 0.12
        // seconds, even when game time stands still.
        float scale = Maths.MoveTowards(Transform.LocalScale.X, InFirstPlane ? 1 : BehindScale, Time.UnscaledDelta);
        Transform.LocalScale = new(scale);
        // Opacity follows the scale, so both arrive together: at 0.94, halfway, it is 0.85.
        group.Alpha = Maths.Lerp(BehindAlpha, 1, Maths.InverseLerp(BehindScale, 1, scale));
    }

    public void SetVipLevelData(VIPLevel vip)
    {
        data = vip;
        bgImageVip.Picture = TextureSpriteManager.GetSpriteFromAsset(vip.ImageAsset);
        VipLevelLabel.Text = $"VIP {vip.Level}";
        VipRewardsLabel.Text = $"{Say("AS A VIP LEVEL")} {vip.Level} {Say("YOU WILL GET")}";
        // Only the days are told; hours and minutes of the length count in TimeLeft but do not
        // appear here.
        VipLengthLabel.Text = vip.IsUnlimited
            ? Say("LENGTH: UNLIMITED")
            : LoadLanguage.Format("NAME_AND_VALUE", Say("LENGTH"), $"{vip.LenghtDays} {Say("DAYS")}");
        PrimaryRewards.Show([], vip.NotableRewards);
        extraRewards.Show([], vip.ExtraRewards);
        Refresh();
    }

    public void Refresh()
    {
        // More than a question: when the time has run out, IsVipActive also ends the level and
        // withdraws its boosts.
        bool isActive = VIPUtils.IsVipActive(data);
        int level = VIPUtils.GetVIPLevel();
        EnabledAnim.IsOn = isActive;
        rewards.Alpha = isActive ? 1 : NotInForceAlpha;
        // Marks the level that the player holds once its time is over. Cards of lower levels show
        // neither animation.
        CompletedAnim.IsOn = !isActive && level == data.Level;
        CurrentVipBg1.Color = isActive || level == 0 ? ActiveColor : UnActiveColor;
        VipPointsLabel.Text =
            level < data.Level ? $"{Say("OBTAIN")} {data.VipPoints} {Say("POINTS TO REACH LEVEL")} {data.Level}" : "";
        if (isActive) VipActiveText.Text = data.IsUnlimited ? Say("ACTIVE") : $"{Say("ACTIVE")}, {LeftText()}";
    }

    /// <summary>
    /// Gives the largest whole unit, rounded down: 1 day and 23 hours reads as 1 day, and 59
    /// seconds as 0 minutes. Days must be tested first, because Hours leaves whole days out.
    /// </summary>
    string LeftText() => VIPUtils.TimeLeft(data) switch
    {
        { Days: >= 1 } left => LoadLanguage.Format("DAYS LEFT", left.Days),
        { Hours: >= 1 } left => LoadLanguage.Format("HOURS LEFT", left.Hours),
        var left => LoadLanguage.Format("MINUTES LEFT", left.Minutes),
    };

    static string Say(string key) => LoadLanguage.gettext(key);
}
