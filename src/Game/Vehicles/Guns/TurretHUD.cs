namespace Halvex.Game;

/// The heat of the mounted gun that the player mans.
public class TurretHUD : Component
{
    /// Up to here the bar shows nothing.
    const float Cold = 0.1f;
    const float BlinkTime = 0.3f;

    /// An empty bar is only hinted at: it lies across the fight, and looked like a part of it.
    const float EmptyAlpha = 0.35f;

    public Image overheatbar;
    public Label overheatLabel;

    /// Cold, and fully hot.
    public Color color1, color2;
    public Group? canvas;

    /// Comes and goes with the rest of the fight's display.
    public Group? withFight;

    FightOverlay? fight;

    public void Show() => SetShown(true);

    public void Hide() => SetShown(false);

    public void UpdateBar(float percentage)
    {
        overheatbar.Fill = percentage <= Cold ? 0 : percentage;
        if (percentage <= Cold) overheatLabel.Object.IsOn = false;
        else overheatbar.Color = Color.Lerp(color1, color2, percentage);
    }

    public void PlayOverheatAnimText(float time) => StartRoutine(Blink(time));

    protected override void OnEnabled() => fight = Scene.Find<FightOverlay>();

    protected override void OnAfterFrame()
    {
        float shown = fight == null ? 1 : fight.overlay.Alpha * fight.hud.rootcanvasgroup.Alpha;
        withFight?.Alpha = shown * (overheatbar.Fill > 0 ? 1 : EmptyAlpha);
    }

    void SetShown(bool isShown)
    {
        Object.IsOn = isShown;
        canvas?.Alpha = isShown ? 1 : 0;
    }

    IEnumerator Blink(float timeLeft)
    {
        for (bool isShown = false; timeLeft > 0; timeLeft -= BlinkTime, isShown = !isShown)
        {
            overheatLabel.Object.IsOn = isShown;
            yield return Wait.Seconds(BlinkTime);
        }
        overheatLabel.Object.IsOn = true;
    }
}
