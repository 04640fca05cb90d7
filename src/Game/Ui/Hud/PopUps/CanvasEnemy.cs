namespace Halvex.Game;

/// The health of a machine, of one of its parts or of a piece of scenery. Once that is destroyed, it never opens again.
public class CanvasEnemy : HealthPopUp
{
    public enum tipoEase { easeInBack, easOutBack, spring, easeOutCubic, easeOutBounce, easeOutElastic }

    public tipoEase EaseModeIn, EaseModeOut;

    /// Slides from the actor to where the file put it.
    public Transform CanvasRect;
    public Transform? bgbox;
    public SceneObject? showhidebgbox;
    public Label? damage_text;
    public Image? healthBar;

    /// How far the slide lags behind the fade.
    public float delayTimeBet = 0.2f;

    /// Otherwise the value is a plain amount.
    public bool isPorcentaje = true;

    Vector3 localpos, bgbox_initialScale;

    public void updateText(float damage, string rango)
    {
        damage_text?.Text = rango;
        updateDamage(damage);
    }

    /// `damage` is the share of health that is lost.
    public void updateDamage(float damage)
    {
        if (isDamaged)
        {
            canvasgroup.Alpha = 0;
            return;
        }

        if (isPorcentaje) ShowPercentLeft(damage);
        else damage_value_text.SetNumber(Maths.CeilToInt(damage));
        healthBar?.Fill = 1 - damage;

        isDamaged = isPorcentaje ? damage >= DestroyedFrom : damage <= 0;
        if (!isDamaged) ShowWhenIdle();
        else if (actionShow) hidePanel();
    }

    public float EaseValue(tipoEase ease, float t) => ease switch
    {
        tipoEase.easeInBack => EaseFunction.easeInBack(0, 1 + delayTimeBet, t),
        tipoEase.easOutBack => EaseFunction.easeOutBack(0, 1 + delayTimeBet, t),
        tipoEase.spring => EaseFunction.spring(0, 1 + delayTimeBet, t),
        tipoEase.easeOutCubic => EaseFunction.easeOutCubic(0, 1 + delayTimeBet, t),
        tipoEase.easeOutBounce => EaseFunction.easeOutBounce(0, 1 + delayTimeBet, t),
        tipoEase.easeOutElastic => EaseFunction.easeOutElastic(0, 1 + delayTimeBet, t),
        _ => t,
    };

    protected override void OnCreated()
    {
        base.OnCreated();
        localpos = CanvasRect.LocalPosition;
        bgbox_initialScale = bgbox?.LocalScale ?? Vector3.One;
        showhidebgbox?.IsOn = false;
        Pose(slid: 0, opened: 0);
    }

    protected override bool Animate(float progress)
    {
        float end = 1 + delayTimeBet;
        float eased = EaseValue(actionShow ? EaseModeIn : EaseModeOut, progress);
        if (actionShow) Pose(eased - delayTimeBet, eased);
        else Pose(end - eased, 1 - eased);

        if (actionShow && eased > 0.9f) showhidebgbox?.IsOn = true;
        if (!actionShow && eased < 0.1f) showhidebgbox?.IsOn = false;
        return eased < end && progress < end;
    }

    void Pose(float slid, float opened)
    {
        canvasgroup.Alpha = Maths.Clamp01(opened);
        CanvasRect.LocalPosition = localpos * Maths.Clamp01(slid);
        bgbox?.LocalScale = bgbox_initialScale.WithX(bgbox_initialScale.X * canvasgroup.Alpha);
    }
}
