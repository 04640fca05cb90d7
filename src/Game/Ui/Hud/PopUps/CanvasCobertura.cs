namespace Halvex.Game;

/// The health of a cover, in blue; then "NO COVER" in red.
public class CanvasCobertura : HealthPopUp
{
    const float DestroyedShowsFor = 3;
    const float Drop = 30;

    /// From the screen's sides to its middle: clear of the buttons for a change of cover.
    const float SideMargin = 210;

    /// From the screen's foot to its own: over the radio in the middle, and over the weapon and the vitals beside that.
    const float FootMargin = 100, FootMarginAtSides = 165, SidesReach = 350;

    /// Clear of the crosshair and of a gun's heat under it.
    const float BelowCrosshair = 165;

    /// The panel that drops in.
    public Transform tr;
    public Image image_bg, image_icon, image_filldamage;

    /// Otherwise it rises from below.
    public bool DeArribaAbajo = true;

    Vector3 localpos;
    float raised;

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
        raised = (DeArribaAbajo ? Drop : -Drop) * (1 - shown);
        return done < 1;
    }

    protected override void OnAfterFrame()
    {
        base.OnAfterFrame();
        if (canvasgroup.Alpha > 0) tr.LocalPosition = localpos + Vector3.Up * raised + IntoView();
    }

    /// What he fights behind is often below the picture while he aims, or beside it, but its health must be seen.
    Vector3 IntoView()
    {
        bool isHis = SceneController.instance.Live?.myplayercontrol.Live is { IsFreeToAct: true } player
            && player.myspawnplayer.Live?.coberturaCanvasLinked == this;
        if (!isHis || HudView.HeroCamera is not { IsRunning: true } camera) return Vector3.Zero;

        Vector3 seen = camera.WorldToViewport(Transform.Position);
        if (seen.Z <= 0) return Vector3.Zero;
        Vector2 place = Ui.FromViewport(seen.XY), edge = Ui.Size / 2;
        float x = Maths.Clamp(place.X, SideMargin - edge.X, edge.X - SideMargin);
        float foot = edge.X - MathF.Abs(x) < SidesReach ? FootMarginAtSides : FootMargin;
        return new Vector3(x, Maths.Clamp(place.Y, foot - edge.Y, -BelowCrosshair), 0) - new Vector3(place, 0);
    }

    void ShowDestroyed()
    {
        isDamaged = true;
        ShowPanel();
        CancelInvoke(nameof(hidePanel));
        Invoke(nameof(hidePanel), DestroyedShowsFor);
        image_bg.Color = Palette.Red.WithAlpha(150 / 255f);
        image_icon.Color = Color.Black.WithAlpha(250 / 255f);
        image_filldamage.Fill = 0;
        damage_value_text.Say = "NO COVER";
    }
}
