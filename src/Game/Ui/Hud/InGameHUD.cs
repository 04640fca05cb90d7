/*
 * Turns the numbers that callers push into texts, fills and colours; it does not poll the clip,
 * life or cover itself. Bullets appear in one of two sets of labels, depending on
 * Korvane.ForceTouchActivated, and OnFrame keeps the other set hidden. The reserve is the
 * exception: it is read from MissionTempData whenever UpdateReserve runs. A reload is drawn by a
 * routine whose handle is kept, so that a new one replaces the old. Movement, boosts and the
 * effect of gained bullets are passed on to their own components.
 */
namespace Halvex.Game;

/// The hub of a mission's HUD. It holds every panel; the player, the enemies and the mission write to it.
public class InGameHUD : Component
{
    const string NoBullets = "--";
    const float LowClipShare = 0.25f;

    public Group rootcanvasgroup, ObjetivesPanelCanvasGroup, ProgresoPanelCanvasGroup, bulletsCounterCanvasGroup;
    public Group ControlsUICanvasGroup, franja_downCanvasGroup, PanelTiempoCanvasGroup;
    public Group PanelPerksCanvasGroup, PanelLifeCanvasGroup, PanelbtnpauseCanvasGroup, PanelArrowMasterCanvasGroup;
    public Group? PanelSkillsCanvasGroup, PerkCardsCanvasGroup, damageApoyoCanvasGroup;
    public Label clipSlash;
    public PerkCardGameUI PerkCardTemplate;
    public barraUISkillModified skillUItemplate;

    public Group PanelUpper, PanelCentral, PanelFrontAssault;
    public Label panelUpperText, panelCentralText, panelFrontAssaultText;
    public Image panelCentralImage;

    public Group PanelKillStreak;
    public SceneObject KillStreak_HeadShot, KillStreak_Double, KillStreak_Triple;

    public SceneObject PanelTitle_obj;
    public Label PanelTitle_text;

    public Label TimeText;

    public Label ProgresoText;
    public Bar ProgresoFillImage;

    public Label txt_bulletsRemain, txt_bulletsRemainT, txt_bullets_Gamblit;
    public Label? txt_bulletsRemain_ForceTouch;
    public SceneObject OUT_OF_AMMO;
    public bulletUIFX fx_bullet_template;

    public Image life_slider, cover_slider;
    public Label lifeText, coverText;

    public Group panelReloadingCanvas;
    public Image imagebgreloadingCanvas;

    public alarmsignuiController AlarmSign_Controller, GrenadesSign_Controller;
    public SceneObject GodModeObj, HardModeObj, RecordObj;

    public MatchHUD Match;
    public MovementHUD? MHUD;
    public ObjetivesUI ObjetivesPanel;
    public BoostBadge boostBadge;
    public RefusalHint refusal;
    public RadioPanel radio;
    public BossLabel bossLabel;
    public PauseNoMoreBullets pausenomorebullets;

    /// <summary>
    /// Read in OnFrame, so a change shows with the next frame. It hides the clip's labels but not
    /// the reserve.
    /// </summary>
    bool forceHideTxt;
    Routine? reloading;

    /// <summary>
    /// The movement arrows are optional: without MHUD, this and the next three methods do nothing.
    /// </summary>
    public void SetPlayerControl(PlayerControl p) => MHUD?.SetPlayer(p);

    public void SetSpawnPointData(SpawnPlayerValues sp) => MHUD?.SetSpawn(sp);

    public void ShowMovementHUD() => MHUD?.ShowHUD();

    public void HideMovementHud() => MHUD?.HideHUD();

    public void UpdateBulletsInfo(int remaining, int total)
    {
        if (Korvane.ForceTouchActivated)
        {
            ShowCount(txt_bulletsRemain_ForceTouch, remaining);
        }
        else
        {
            ShowCount(txt_bulletsRemain, remaining);
            ShowCount(txt_bulletsRemainT, total);
            // A quarter of the clip or less counts as low: of 30 bullets, 7 are orange and 8 are
            // white, as the limit is 7.5.
            txt_bulletsRemain.Color = remaining <= total * LowClipShare ? Palette.Orange.Lighter(0.15f) : Color.White;
        }
        UpdateReserve();
    }

    public void UpdateReserve()
    {
        int reserve = MissionTempData.Reserve;
        // The largest int stands for an endless reserve, and its format has no place for the
        // number.
        txt_bullets_Gamblit.SetNumber(reserve, reserve == int.MaxValue ? "∞" : "{0}");
        OUT_OF_AMMO.IsOn = reserve < 1;
    }

    /// <summary>
    /// A total of zero or less gives an empty bar instead of a division by zero.
    /// </summary>
    public void UpdateLifeBar(float currentLife, float total) => UpdateLifeBar(total > 0 ? currentLife / total : 0);

    public void UpdateLifeBar(float normValue)
    {
        life_slider.Fill = normValue;

        // Rounded up, so that a player who lives never reads 0.
        lifeText.SetNumber(Maths.CeilToInt(Maths.Clamp01(normValue) * 100));
    }

    public void UpdateCoverLifeBar(float normValue)
    {
        cover_slider.Fill = normValue;
        coverText.Color = normValue > 0 ? Palette.LightBlue : Palette.Red;
        // At least 1 is shown while any cover is left, so a nearly broken one does not read 0. The
        // words for no cover are kept for zero and below.
        if (normValue > 0) coverText.SetNumber(Math.Max(1, HealthPopUp.PercentLeft(1 - normValue)), LoadLanguage.PercentFormat);
        else coverText.Say = "NO COVER";
    }

    /// <summary>
    /// The old routine has to stop first, or both would write the same fill and alpha in each
    /// frame.
    /// </summary>
    public void ShowReloadingAnimation(float reloadTime)
    {
        StopRoutine(reloading);
        reloading = StartRoutine(ShowReload(reloadTime));
    }

    /// <summary>
    /// Serves both to break off a reload and as the last step of ShowReload. In the second case it
    /// stops the routine that is calling it, which has nothing left to do by then.
    /// </summary>
    public void HideRelodingAnimation()
    {
        StopRoutine(reloading);
        (imagebgreloadingCanvas.Fill, panelReloadingCanvas.Alpha) = (1, 0);
    }

    public void ForceHideAllTxtBullets() => forceHideTxt = true;

    public void DisableForceHidetxtBullets() => forceHideTxt = false;

    /// Shows the bullets that a fallen enemy paid, where he fell and in the reserve.
    public void UpdateBulletFX(Entity trobj, int numbullets)
    {
        // The copy gets its data before it is switched on. UpdateReserve only reads the reserve,
        // so the caller must have added the bullets already for the count to include them.
        bulletUIFX effect = fx_bullet_template.Copy(fx_bullet_template.Transform.Parent);
        effect.UpdateFX(trobj, numbullets);
        effect.Object.IsOn = true;
        UpdateReserve();
    }

    /// <summary>
    /// Watch ignores repeated calls, so this may be called more than once.
    /// </summary>
    public void Start_checkEvents() => boostBadge.Watch();

    /// <summary>
    /// Checked in each frame because both the layout and forceHideTxt can change during a mission.
    /// </summary>
    protected override void OnFrame()
    {
        bool byPressure = Korvane.ForceTouchActivated;
        txt_bulletsRemain.Enabled = txt_bulletsRemainT.Enabled = clipSlash.Enabled = !forceHideTxt && !byPressure;
        txt_bulletsRemain_ForceTouch?.Enabled = !forceHideTxt && byPressure;
    }

    /// <summary>
    /// The fill rises as the panel fades: one second into a reload of 4, they stand at 0.25 and
    /// 0.75. Zero seconds skips the loop and hides the panel straight away.
    /// </summary>
    IEnumerator ShowReload(float seconds)
    {
        for (float left = seconds; left > 0;)
        {
            left -= Time.Delta;
            (imagebgreloadingCanvas.Fill, panelReloadingCanvas.Alpha) = (1 - left / seconds, left / seconds);
            yield return null;
        }
        HideRelodingAnimation();
    }

    /// <summary>
    /// Accepts null because the label of the pressure layout may be missing. Zero and negative
    /// counts show as dashes.
    /// </summary>
    static void ShowCount(Label? label, int count)
    {
        if (count < 1) label?.Text = NoBullets;
        else label?.SetNumber(count);
    }
}
