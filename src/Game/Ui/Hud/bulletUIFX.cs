namespace Halvex.Game;

/// The bullets that an enemy paid: shown where he fell, then flown to the reserve.
public class bulletUIFX : Component
{
    const float RestSeconds = 0.5f;
    const float FlightSeconds = 0.6f;
    const float BonusShare = 0.333f;
    const float RisingStep = 8;

    static readonly Vector2 aboveCrosshair = new(40, 48);
    static readonly Vector2 room = new(70, 30);

    public Box fxpoint, fxpoint_final;
    public Label txt_numbullets;

    /// Started when the bullets reach the reserve.
    public CanvasAnimation? arrival;

    Vector2 initialpos;

    public void UpdateFX(Entity _trpoint, int numbullets)
    {
        int bonus = Maths.CeilToInt(numbullets * BonusShare);
        txt_numbullets.Text = TeamFactor.TeamFactorGamblitAmmo > 1 ? $"{bonus}+{numbullets - bonus}" : $"+{numbullets}";
        if (_trpoint == null || Camera.Main is not { } camera) return;

        initialpos = Ui.FromViewport(camera.WorldToViewport(_trpoint.Transform.Position).XY) + aboveCrosshair;
        // Of two who fall together, the later one's bullets show above the other's, and above his points.
        var bullets = Transform.Parent!.GetAllInChildren<bulletUIFX>().Select(other => other.fxpoint.Center);
        var points = Scene.FindAll<CanvasPuntos>().Where(label => !label.isAvailable).Select(label => label.Center);
        List<Vector2> others = [.. bullets, .. points];
        while (others.Exists(other => HudView.AreTouching(other, initialpos, room))) initialpos.Y += RisingStep;
        fxpoint.Center = initialpos;
    }

    /// On the template: from now on the fallen pay something else than bullets, into another counter.
    public void PayIn(Picture goods, Label counter)
    {
        var icon = GetInChildren<Icon>(includeOff: true)!;
        (icon.Picture, icon.Color) = (goods, Color.White);
        (fxpoint_final, arrival) = (counter.Box, counter.Get<CanvasAnimation>());
    }

    public IEnumerator MovementToFinal(float totaltime)
    {
        fxpoint.Center = initialpos;
        yield return Wait.Seconds(RestSeconds);
        for (float time = 0; time < totaltime; time += Time.Delta)
        {
            float share = Maths.Clamp01(EaseFunction.EaseValue(EaseFunction.tipoEase.easeInOutBack, time / totaltime));
            fxpoint.Center = Vector2.Lerp(initialpos, fxpoint_final.Center, share);
            yield return null;
        }
        fxpoint.Center = fxpoint_final.Center;
    }

    protected override void OnStarted() => StartRoutine(Fly());

    IEnumerator Fly()
    {
        yield return MovementToFinal(FlightSeconds);
        arrival.Live?.Starting();
        Object.Destroy();
    }
}
