namespace Halvex.Game;

/// The crosshair: a dot that turns red on a target, arms that spread with the weapon, and a flash where a shot struck.
public class MirillaController : Component
{
    const float SpreadRate = 25;
    const float FlashSeconds = 0.1f;
    const float FiringAlpha = 0.3f;
    const float RestingAlpha = 0.95f;

    static readonly Color red = new(1, 0, 0);

    public Image mirillaDefaultPoint, mirillaPoint, mirillasku;
    public Image mirillaUp, mirillaDown, mirillaLeft, mirillaRight;

    /// Short arms that stand in for the spreading ones between shots; a dot alone is lost on a large screen.
    public Image? restingArms;
    public float minOffset = 13, MaxOffset = 500;

    float actualOffset, TargetOffset;
    float targetAlphaMirilla = FiringAlpha;
    Routine? flashing;

    public bool isMirillaActiva { get; private set; }

    public void ActivarMirilla() =>
        (isMirillaActiva, mirillaDefaultPoint.Enabled, targetAlphaMirilla) = (true, true, FiringAlpha);

    public void DesactivarMirilla() => Rest(RestingAlpha);

    public void OcultarMirilla() => Rest(0);

    public void SelectTarget() => Tint(red);

    public void SetNoTarget() => Tint(Color.White);

    /// `radioTarget` is the weapon's dispersion, 0 to 1.
    public void UpdateRadius(float radioTarget)
    {
        if (isMirillaActiva) TargetOffset = minOffset + (MaxOffset - minOffset) * radioTarget;
    }

    /// Cuts the last shot's flash short: in a burst its end would hide this one's mark.
    public void Shoot(float screenPoint_x, float screenPoint_y, bool acierto)
    {
        if (!Object.IsActive) return;
        StopRoutine(flashing);
        flashing = StartRoutine(Flash(new Vector2(screenPoint_x, screenPoint_y), acierto));
    }

    protected override void OnStarted()
    {
        mirillaPoint.Enabled = mirillasku.Enabled = false;
        DesactivarMirilla();
    }

    protected override void OnFrame()
    {
        if (!isMirillaActiva) return;
        TargetOffset = Math.Clamp(TargetOffset, minOffset, MaxOffset);
        actualOffset = Maths.Lerp(actualOffset, TargetOffset, SpreadRate * Time.Delta);
        mirillaUp.Transform.LocalPosition = Vector3.Up * actualOffset;
        mirillaDown.Transform.LocalPosition = Vector3.Down * actualOffset;
        mirillaLeft.Transform.LocalPosition = Vector3.Left * actualOffset;
        mirillaRight.Transform.LocalPosition = Vector3.Right * actualOffset;
    }

    void Rest(float alpha)
    {
        (isMirillaActiva, mirillaDefaultPoint.Enabled, targetAlphaMirilla) = (false, true, alpha);
        ShowArms(false);
    }

    void Tint(Color color)
    {
        mirillaDefaultPoint.Color = color.WithAlpha(targetAlphaMirilla);
        restingArms?.Color = color.WithAlpha(targetAlphaMirilla > 0 ? RestingAlpha : 0);
    }

    void ShowArms(bool shown)
    {
        mirillaUp.Enabled = mirillaDown.Enabled = mirillaLeft.Enabled = mirillaRight.Enabled = shown;
        restingArms?.Enabled = !shown;
    }

    IEnumerator Flash(Vector2 pixel, bool isHit)
    {
        ShowArms(true);
        mirillaPoint.Enabled = true;
        mirillaPoint.Box.ScreenCenter = pixel;
        mirillasku.Color = isHit ? red : Color.White.WithAlpha(0.5f);
        mirillasku.Enabled = isHit;

        yield return Wait.Seconds(FlashSeconds);
        mirillaPoint.Enabled = mirillasku.Enabled = false;
        yield return Wait.Seconds(FlashSeconds);
        ShowArms(false);
    }
}
