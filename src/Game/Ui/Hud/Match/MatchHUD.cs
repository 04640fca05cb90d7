/*
 * Lays out the HUD for a race or a duel and shows the figures that callers push into it. ShowRace
 * or ShowDuel comes first: both go through Show, which switches one of the two panels on, and
 * MatchMaking_Obj.IsOn then tells the later calls which mode holds. Clock, gain, points and
 * progress arrive through their own methods, while OnFrame fetches the metal itself and keeps the
 * replaced groups invisible. The shown fields hold what was last displayed, so that labels are
 * rewritten only on a change.
 */
namespace Halvex.Game;

/// What the HUD shows in a cup match in place of waves and objectives: the clock, and either crowns and metal or a duel's score.
public class MatchHUD : Component
{
    const float LastSeconds = 5;
    const int Tenths = 10;

    public InGameHUD hud;
    public Slab TimeAttackBG;
    public Label txt_TimeAttack;
    public Label gainText;
    public CanvasAnimation gainAnimation;
    public CanvasAnimation lastSecondsPulse;
    public Clip? tickSound;

    public SceneObject race;
    public Label ProgresoText;
    public Bar ProgresoFillImage;
    public TournamentProgress TournamentProgress;
    public Label text_metaluser, text_metalstolen;
    public Picture metalPicture;

    public SceneObject MatchMaking_Obj;
    public Label MatchMaking_Name1, MatchMaking_Name2, MatchMaking_Points1, MatchMaking_Points2;

    /// <summary>
    /// -1 lies below any clock value, so the first ShowClock writes its text, yet plays no tick,
    /// since no second is lower.
    /// </summary>
    int shownTime = -1, shownSecond = -1, shownMetal = -1;

    public void ShowRace(int crowns)
    {
        Show(isDuel: false);
        // The points must exist before progress is set, because UpdateProgressBar counts them.
        // Passing 0 also sets the mission's crowns back to 0.
        TournamentProgress.BuildProgressBar(crowns);
        UpdateTournamentProgress(0);
    }

    public void ShowDuel(string opponent)
    {
        Show(isDuel: true);
        MatchMaking_Name1.Text = PlayerName();
        MatchMaking_Name2.Text = opponent;
        ShowPoints(0, 0);
    }

    public static string PlayerName() => SavedData.LoadString(PlayerDataHelper.NicknameKey, LoadLanguage.gettext("You"));

    public void ShowClock(float secondsLeft, bool isRunning)
    {
        bool isUrgent = isRunning && secondsLeft <= LastSeconds;
        // With the clock stopped and the player detected, the last colour stays.
        if (isRunning || SceneController.instance is { IsPlayerDetected: false })
            TimeAttackBG.Color = isUrgent ? Palette.Red : isRunning ? Palette.Gold : Palette.Lime;

        // Rounded up, so 0 appears only when the time is out. Going from 5.1 to 4.9 turns 6 into 5
        // and gives the first tick; time gained raises the number and gives none.
        int second = Maths.CeilToInt(Math.Max(secondsLeft, 0));
        if (isUrgent && second < shownSecond)
        {
            Sound.Play(tickSound);
            lastSecondsPulse.Starting();
        }
        shownSecond = second;

        // A duel counts in tenths: 7.23 seconds becomes 73 and reads 0:07.3.
        int time = MatchMaking_Obj.IsOn ? Maths.CeilToInt(Math.Max(secondsLeft, 0) * Tenths) : second;
        if (time == shownTime) return;
        shownTime = time;
        txt_TimeAttack.Text = MatchMaking_Obj.IsOn ? $"0:{time / Tenths:00}.{time % Tenths}" : SceneController.formatTime(time);
    }

    public void ShowGain(int seconds)
    {
        gainText.SetNumber(seconds, "+{0}");
        gainAnimation.StartingAndShow();
    }

    public void ShowPoints(int yours, int opponents)
    {
        MatchMaking_Points1.SetNumber(yours);
        MatchMaking_Points2.SetNumber(opponents);
    }

    public void UpdateTournamentProgress(float progress)
    {
        // The small addition makes up for rounding errors before the floor: a product of 28.9999
        // shows 29, while 28.9 still shows 28.
        ProgresoText.SetNumber(Maths.FloorToInt(progress * 100 + 0.001f), LoadLanguage.PercentFormat);
        ProgresoFillImage.Fill = progress;
        // More than display: this call rewrites the crowns won. With 3 crowns, a progress of 0.7
        // reaches 2 of them.
        TournamentProgress.UpdateProgressBar(progress);
    }

    protected override void OnFrame()
    {
        hud.ObjetivesPanelCanvasGroup.Alpha = hud.ProgresoPanelCanvasGroup.Alpha = 0;
        if (MatchMaking_Obj.IsOn) hud.PanelLifeCanvasGroup.Alpha = hud.PanelPerksCanvasGroup.Alpha = 0;
        if (shownMetal == TournamentMissionTempData.Metal) return;

        text_metalstolen.SetNumber(shownMetal = TournamentMissionTempData.Metal, "+{0}");
        text_metaluser.SetNumber(MetalBase.Metal);
    }

    void Show(bool isDuel)
    {
        Object.IsOn = true;
        (race.IsOn, MatchMaking_Obj.IsOn) = (!isDuel, isDuel);
        TimeAttackBG.Color = Palette.Gold;
        // Each match counts its metal from zero; OnFrame sees the change and redraws both labels.
        TournamentMissionTempData.Metal = 0;
        hud.fx_bullet_template.PayIn(metalPicture, text_metalstolen);
    }
}
