/*
 * Watches for an empty reserve, then pauses the mission and opens a panel that offers bullets.
 * While it is open, Tease draws a new amount each second; PressVideo stops the draw and leads to
 * Answer, directly the first time and through a video later. A paid answer adds the bullets and
 * closes the panel through GotoResume, while a failed one leaves it open. GotoResume on its own
 * counts as a refusal and keeps the panel away for QuietSeconds.
 */
namespace Halvex.Game;

/// The way on for a player whose last bullet is gone: a supply drop, free the first time and for a video after that.
public class PauseNoMoreBullets : Component
{
    const float QuietSeconds = 15;

    /// The last bullet may still win the mission, or its victim pay for more.
    const float AsksAfter = 1;

    /// <summary>
    /// The weights add up to 100, so each is a chance in percent.
    /// </summary>
    static readonly (int Multiplier, int Weight)[] bonuses = [(2, 10), (3, 10), (4, 20), (5, 20), (6, 40)];

    public Group mastercanvasgroup;
    public Button btn_bulletbyvideo;
    public Label txt_bullets_byvideo;
    public CanvasAnimation anim_bulletsbyvideo;
    public Picture? videoIcon;
    public Label explanation;
    public Button btn_menu;

    PlayerControl myplayer;
    /// <summary>
    /// Minus infinity makes the time since the last question endless, so no quiet spell applies.
    /// </summary>
    float lasttimequestion = float.NegativeInfinity;
    float emptyFor;
    bool HasPressedToVideo;
    bool hasBeenAsked;

    public int bulletsByVideoFinal { get; private set; }

    public bool IsOpen => mastercanvasgroup.Object.IsOn;

    /// Until he has been asked, an empty gun must cost the player nothing.
    public bool IsAboutToAsk => Enabled && (IsOpen || !hasBeenAsked);

    public void PauseAndShowNoBullets(PlayerControl player)
    {
        // OnFrame may call this again while the panel is open; the isPaused test turns those calls
        // away.
        if (SceneController.instance.Live is not { IsEnding: false, isPaused: false } mission) return;
        if (Time.Real - lasttimequestion < QuietSeconds) return;
        myplayer = player;
        hasBeenAsked = true;
        mission.Pause();
        mastercanvasgroup.Object.IsOn = mastercanvasgroup.Reacts = true;
        // From the second drop on, the icon tells that it costs a video.
        if (HasPressedToVideo) btn_bulletbyvideo.Icon = videoIcon;
        ShowWayOn(isDropComing: true);
        StartRoutine(Tease());
    }

    public void PressVideo()
    {
        // Freezes the amount at the one on the label, which is what Answer pays. It must come
        // before the video's routine starts, or it would stop that too.
        StopAllRoutines();
        mastercanvasgroup.Reacts = false;
        // The first press sets the flag inside the argument and so passes true: the drop is earned
        // without a video, and later presses take the other branch.
        if (HasPressedToVideo) StartRoutine(RewardedVideo.Show("endrefill", Answer));
        else Answer(isEarned: HasPressedToVideo = true);
    }

    public void GotoResume()
    {
        StopAllRoutines();
        lasttimequestion = Time.Real;
        SceneController.instance.Live?.Resume();
        mastercanvasgroup.Object.IsOn = false;
    }

    public void GotoMenu()
    {
        mastercanvasgroup.Reacts = false;
        Time.Scale = Korvane.TIMESCALE_GLOBAL;
        MenuRoutes.ToHub();
    }

    protected override void OnCreated() => mastercanvasgroup.Object.IsOn = false;

    protected override void OnFrame()
    {
        SceneController? mission = SceneController.instance.Live;
        bool isFighting = mission is { isplayingmision: true, myplayercontrol: { isDead: false, lanzarbalafinal: false } };
        // The wait must be unbroken: one frame with a bullet in reserve, or without fighting, sets
        // it back to 0. A positive emptyFor therefore means that mission isn't null below.
        emptyFor = isFighting && MissionTempData.Reserve < 1 ? emptyFor + Time.Delta : 0;
        if (emptyFor > AsksAfter) PauseAndShowNoBullets(mission!.myplayercontrol);
    }

    void Answer(bool isEarned)
    {
        mastercanvasgroup.Reacts = true;
        if (!isEarned)
        {
            MenuRoutes.Toast("NO_VIDEO_NOW");
            // The draw isn't started again, so another press offers the same amount.
            ShowWayOn(isDropComing: false);
            return;
        }

        Korvane.AddBulletsGamblit(bulletsByVideoFinal);
        // GotoResume stamps the time as if he had refused. The reset has to follow it, or the next
        // empty reserve would go unanswered for 15 seconds.
        GotoResume();
        (lasttimequestion, hasBeenAsked) = (float.NegativeInfinity, false);
        myplayer.Modify_Capacidad(0);
        myplayer.WeaponControl.ActionReload();
        SceneController.instance.Hud.UpdateReserve();
    }

    /// Where videos fail, the start panel's free bullets are all that is left.
    void ShowWayOn(bool isDropComing)
    {
        explanation.Say = isDropComing ? "SUPPLY_DROP" : "SUPPLY_DROP_FAILED";
        btn_bulletbyvideo.MakeMain(isDropComing);
        btn_menu.MakeMain(!isDropComing);
    }

    IEnumerator Tease()
    {
        while (true)
        {
            // Draws until the amount differs, so the label changes every time. The floor of 1
            // matters here: with a factor of 0 each draw would give 0 and the loop would never
            // end.
            int previous = bulletsByVideoFinal;
            while (bulletsByVideoFinal == previous) bulletsByVideoFinal = DrawMultiplier() * Math.Max(1, Korvane.bulletsByAds);
            txt_bullets_byvideo.Text = $"+ {bulletsByVideoFinal}";
            anim_bulletsbyvideo.Starting();
            // Real seconds, because the mission is paused while the panel is open.
            yield return Wait.RealSeconds(1);
        }
    }

    static int DrawMultiplier()
    {
        int drawn = Random.Range(0, bonuses.Sum(bonus => bonus.Weight));
        // Takes off one weight after another until the draw falls below 0: 25 goes to 15, 5, then
        // -15 at the third entry, which gives 4.
        return bonuses.First(bonus => (drawn -= bonus.Weight) < 0).Multiplier;
    }
}
