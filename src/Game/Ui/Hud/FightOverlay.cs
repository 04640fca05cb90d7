/*
 * Works out after each frame whether the fight is on, and moves the overlay's alpha towards that
 * answer. The root group of the HUD is handled apart from it and switches without a fade. While
 * the overlay can be seen, the crosshair, progress and portrait are refreshed too.
 */
namespace Halvex.Game;

/// Fades the HUD in for the fight and out for the intro, the last shot and the screens around it.
public class FightOverlay : Component
{
    const float FadesPerSecond = 4;
    const float FillsPerSecond = 0.8f;

    public Group overlay;
    public Group crosshair;
    public InGameHUD hud;
    public Image portrait;
    public Label waveText, progressText;
    public Bar progressBar;

    DataCharacter? shownHero;

    protected override void OnCreated() => overlay.Show(false);

    protected override void OnAfterFrame()
    {
        if (SceneController.instance.Live is not { } mission) return;
        bool isFighting = mission is { isplayingmision: true, IsEnding: false, myplayercontrol.IsInCutaway: false };
        overlay.Alpha = Maths.MoveTowards(overlay.Alpha, isFighting ? 1 : 0, FadesPerSecond * Time.UnscaledDelta);
        // Comes after the fade so that the last bullet hides the overlay at once.
        if (mission.myplayercontrol.Live is { lanzarbalafinal: true }) overlay.Alpha = 0;
        // Input follows the state and not the alpha, so the overlay stops reacting as soon as its
        // fade out begins.
        overlay.Reacts = overlay.Blocks = isFighting;
        // A pause held by a lesson covers the HUD only if time stands still.
        bool isCovered = mission is { isplayingmision: true, isPaused: true } && (!mission.IsHeldByLesson || Time.Scale == 0);
        hud.rootcanvasgroup.Alpha = isCovered || mission.IsShowingPose || Korvane.MODE_TRAILER ? 0 : 1;
        if (overlay.Alpha <= 0) return;

        // The counter leaves while the player runs and cannot shoot.
        crosshair.Alpha = hud.bulletsCounterCanvasGroup.Alpha;
        ShowProgress(mission);
        // The picture is fetched only when the hero changes.
        if (shownHero != HudView.Hero) portrait.Picture = (shownHero = HudView.Hero)?.image_face_delayed?.Value;
    }

    void ShowProgress(SceneController mission)
    {
        // The divisor is at least 1, so a mission without enemies gives 0 and not NaN.
        float beaten = (float)MissionTempData.enemiesDied / Math.Max(1, mission.total_enemigos_mision);
        progressBar.Fill = Maths.MoveTowards(progressBar.Fill, Maths.Clamp01(beaten), FillsPerSecond * Time.UnscaledDelta);
        progressBar.Parts = mission.total_oleadas;
        progressText.SetNumber(Math.Max(0, mission.total_enemigos_mision - MissionTempData.enemiesDied));
        // The wave's index starts at 0: with three waves, 0 reads as 1, and an index of 3 still
        // reads as 3.
        waveText.SetNumber(Math.Min(mission.id_oleada_actual + 1, mission.total_oleadas), LoadLanguage.gettext("WAVE {0}"));
    }
}
