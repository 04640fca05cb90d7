/*
 * Public calls start the effects, and OnFrame works out their present strength from real time and
 * keeps it in Fx_amount, Bloom_intensity, TiltFactor and the wave's fields. PassTimedEffects hands
 * flash, bloom and wave on to the shader. A flash can be restarted, but a bloom flash, a wave and
 * the assault ignore a second start while they run. CaptureScreenshot stands apart: it is a
 * coroutine that hides the controls while the picture is saved.
 */
namespace Halvex.Game;

// Flash, bloom flash, shock wave and the front assault's ramp.
public partial class Orvath_LookupFilter
{
    public float Fx_amount;
    public bool fogonazoActivo;
    public bool fogonazoBloomActivo;

    public bool isShockWaving;
    public Vector2 VectorCenterWave = new(0.5f);
    public float RadiusWave;
    public float AmplitudeWave;

    public bool modeFrontAssault;
    public bool iscapturing;

    Timer flash, bloomFlash, wave, frontAssault;
    float intensidadmaxfx, intensidadmaxfxBloom, previousValueBloom, maxRadiusWave;
    bool isWaveNearPlayer, isAssaultRising;
    int indicecaoutner;

    readonly record struct Timer(float Start, float Seconds)
    {
        /// <summary>
        /// Goes past 1 once the time is over, so its users compare or clamp it. A length of zero
        /// counts as over at once.
        /// </summary>
        public float Share => Seconds > 0 ? (Time.Real - Start) / Seconds : 1;
    }

    /// Starts anew when one is running.
    public void Fogonazo(float tiempofogonazo, float intensidad) =>
        (fogonazoActivo, flash, intensidadmaxfx) = (true, new(Time.Real, tiempofogonazo), intensidad);

    public void FogonazoBloom(float tiempofogonazo, float intensidad)
    {
        // A second start would store the flash's own brightness as the value to go back to.
        if (fogonazoBloomActivo) return;
        (fogonazoBloomActivo, bloomFlash) = (true, new(Time.Real, tiempofogonazo));
        (previousValueBloom, intensidadmaxfxBloom) = (Bloom_intensity, intensidad);
    }

    public void StartShockWave(Vector3 WorldPosition, float MaxRadius, float toTimeWave, float Amplitude, bool isNearPlayer = true)
    {
        if (isShockWaving || thiscamera == null) return;
        float distance = Vector3.Distance(Transform.Position, WorldPosition);
        var centre = thiscamera.WorldToViewport(WorldPosition).XY;
        (isShockWaving, wave, isWaveNearPlayer) = (true, new(Time.Real, toTimeWave), isNearPlayer);
        RadiusWave = -0.2f;
        // A hundred metres cost 0.3, so a MaxRadius of 1 becomes 0.7 there. At 0 or less,
        // SpreadWave ends the wave on its first frame.
        maxRadiusWave = MaxRadius - distance * 0.003f;
        AmplitudeWave = MathF.Max(distance, 40) / 50 * Amplitude;
        VectorCenterWave = centre is { X: >= 0 and <= 1, Y: >= 0 and <= 1 } ? centre : new(0.5f, 0);
    }

    public void ActivateFrontAssault()
    {
        if (!modeFrontAssault) (modeFrontAssault, isAssaultRising, frontAssault) = (true, true, new(Time.Real, 1));
    }

    public void DeActivateFrontAssault()
    {
        // The fall starts from 1, however far the rise had come, and a new activation is ignored
        // until it is over.
        if (modeFrontAssault) (isAssaultRising, frontAssault) = (false, new(Time.Real, 1));
    }

    /// Saves the picture without the controls, under "Screenshots" in the data folder.
    public IEnumerator CaptureScreenshot()
    {
        var controls = Scene.Find<InGameHUD>()?.ControlsUICanvasGroup;
        float scale = Time.Scale;
        (iscapturing, Time.Scale) = (true, 0.15f);
        controls?.Alpha = 0;

        string folder = Directory.CreateDirectory(Path.Combine(App.DataFolder, "Screenshots", "capture")).FullName;
        Screen.Capture(Path.Combine(folder, $"screenshot__{Clock.Now.Ticks}_{++indicecaoutner}_{Random.Range(0, 10000)}.png"));
        yield return Wait.EndOfFrame;
        yield return Wait.EndOfFrame;

        // The controls may have gone during the two waits, hence the check for a live object.
        controls.Live?.Alpha = 1;
        (iscapturing, Time.Scale) = (false, scale);
    }

    protected override void OnFrame()
    {
        if (fogonazoActivo)
        {
            fogonazoActivo = flash.Share < 1;
            Fx_amount = fogonazoActivo ? intensidadmaxfx * FlashCurve(flash.Share) : 0;
        }
        if (fogonazoBloomActivo)
        {
            fogonazoBloomActivo = bloomFlash.Share < 1;
            Bloom_intensity = fogonazoBloomActivo ? intensidadmaxfxBloom * FlashCurve(bloomFlash.Share) : previousValueBloom;
        }
        if (isShockWaving) SpreadWave();
        if (modeFrontAssault)
        {
            TiltFactor = Maths.Clamp01(isAssaultRising ? frontAssault.Share : 1 - frontAssault.Share);
            modeFrontAssault = isAssaultRising || TiltFactor > 0;
        }
    }

    /// <summary>
    /// Climbs to 1.2 at a share of 0.3, then goes on from 0.7 down to 0: half way through, an
    /// intensity of 2 gives 1.
    /// </summary>
    static float FlashCurve(float share) => share <= 0.3f ? 4 * share : 1 - share;

    void SpreadWave()
    {
        isShockWaving = wave.Share < 1 && maxRadiusWave > 0;
        if (!isShockWaving) return;
        // The share of the remaining way grows with the wave's age, from 0 towards 0.1, so the
        // ring sets off slowly.
        RadiusWave += PerFrame.Share(wave.Share * 0.1f) * (maxRadiusWave - RadiusWave);
        AmplitudeWave *= 1 - PerFrame.Share(MathF.Max(RadiusWave, 0) / maxRadiusWave);
    }
}
