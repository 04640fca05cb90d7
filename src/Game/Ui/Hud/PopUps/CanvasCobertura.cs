namespace Halvex.Game;

/// The health of a cover, in blue; then "NO COVER" in red.
public class CanvasCobertura : HealthPopUp
{
    const float DestroyedShowsFor = 3;
    const float Drop = 30;

    /// The panel that drops in.
    public Transform tr;
    public Image image_bg, image_icon, image_filldamage;

    /// Otherwise it rises from below.
    public bool DeArribaAbajo = true;

    Vector3 localpos;

    /// `damage` is the share of health that is lost.
    public void updateText(float damage)
    {
        if (isDamaged) return;
        if (damage >= DestroyedFrom)
        {
            ShowDestroyed();
            return;
        }

        ShowWhenIdle();
        ShowPercentLeft(damage);
        image_bg.Color = image_icon.Color = Palette.Blue.WithAlpha(140 / 255f);
        image_filldamage.Fill = 1 - damage;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        localpos = tr.LocalPosition;
    }

    protected override bool Animate(float progress)
    {
        float done = Maths.Clamp01(progress);
        float shown = actionShow ? EaseFunction.easeOutBounce(0, 1, done) : 1 - done;
        canvasgroup.Alpha = shown;
        tr.LocalPosition = localpos + (DeArribaAbajo ? Vector3.Up : Vector3.Down) * Drop * (1 - shown);
        return done < 1;
    }

    void ShowDestroyed()
    {
        isDamaged = true;
        ShowPanel();
        Invoke(nameof(hidePanel), DestroyedShowsFor);
        image_bg.Color = Palette.Red.WithAlpha(150 / 255f);
        image_icon.Color = Color.Black.WithAlpha(250 / 255f);
        image_filldamage.Fill = 0;
        damage_value_text.Say = "NO COVER";
    }
}
