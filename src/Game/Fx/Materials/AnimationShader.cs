/*
 * While isActive is set, each frame turns currentTime into a share of TargetTime, reads the curves
 * at that share and writes the result to Property on the shared material. The vint kind only runs
 * the clock and writes nothing. Enabling may store the value that disabling writes back.
 */
namespace Halvex.Game;

/// Drives one value of a shared material by curves, and gives it back when it is disabled.
public class AnimationShader : Component
{
    public enum _tipoValorShader { vfloat, vint, vcolor }

    public Material materialToAnimator;
    public string Property = "";
    public _tipoValorShader tipoValorShader;
    public bool isActive;

    /// The value is remembered at the first enabling.
    public bool isActiveOnEnable;

    public bool isLoop;
    public float TargetTime = 1;
    public float currentTime;
    public Curve animationCurveFloat = new();
    public bool isPerlinNoise;
    public float PerlinNoiseRange;
    public Curve animationCurveColorR = new(), animationCurveColorG = new(), animationCurveColorB = new();

    Vector4? initial;

    protected override void OnEnabled()
    {
        if (isActiveOnEnable && tipoValorShader != _tipoValorShader.vint) initial ??= materialToAnimator.GetVector(Property);
    }

    protected override void OnFrame()
    {
        if (!isActive) return;
        currentTime += Time.Delta;
        float share = TargetTime > 0 ? currentTime / TargetTime : 1;
        // The share is worked out before the clock restarts, so this frame still shows the curve's
        // end. Without a loop the clock stays past TargetTime, so a replay needs currentTime set
        // to 0 along with isActive.
        if (share >= 1 && isLoop) currentTime = 0;
        isActive = share < 1 || isLoop;

        if (tipoValorShader == _tipoValorShader.vcolor)
        {
            var (red, green, blue) = (animationCurveColorR, animationCurveColorG, animationCurveColorB);
            materialToAnimator.SetColor(Property, new(red.Evaluate(share), green.Evaluate(share), blue.Evaluate(share)));
        }
        else if (tipoValorShader == _tipoValorShader.vfloat)
        {
            // The range sets where the noise is sampled, not how strong it is.
            float noise = isPerlinNoise ? Maths.Perlin(Random.Fx.Range(-PerlinNoiseRange, PerlinNoiseRange), 0) : 0;
            materialToAnimator.SetFloat(Property, animationCurveFloat.Evaluate(share) + noise);
        }
    }

    protected override void OnDisabled()
    {
        if (initial is { } value) materialToAnimator.SetVector(Property, value);
    }
}
