/*
 * The timed effects share one pattern: a start method sets a flag and a Timer, and OnFrame turns
 * the timer's share into a value and clears the flag when the effect is over. OnFrame therefore
 * overwrites Fx_amount or Bloom_intensity set from elsewhere while its flash runs. The wave
 * differs, as its radius and amplitude are carried on from frame to frame instead of being worked
 * out anew. CaptureScreenshot is a coroutine that slows the game's time, which these timers do not
 * follow.
 */
namespace Halvex.Game;

// Flash, bloom flash, shock wave and the front assault's ramp.
public partial class Orvath_LookupFilter
{
    /// The share of its time in which a flash rises.
    const float FlashRise = 0.3f;

    /// A blast that is nearer than the first distance shakes the picture like one at it; the second gives the plain amplitude.
    const float NearestWave = 40, UsualWave = 50;

    const float FirstWaveRadius = -0.2f;
    const float WaveRadiusLostPerMetre = 0.003f;
    const float AssaultRampSeconds = 1;
    const float CaptureTimeScale = 0.15f;

    static readonly Vector2 BottomMiddle = new(0.5f, 0);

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
    float intensidadmaxfx, intensidadmaxfxBloom;
    /// <summary>
    /// Bloom_intensity from before the flash. OnFrame puts it back at the end, and CopyLookFrom
    /// reads it meanwhile, so that another camera does not inherit the flash.
    /// </summary>
    float previousValueBloom;
    float maxRadiusWave;
    bool isWaveNearPlayer, isAssaultRising;
    int indicecaoutner;

    readonly record struct Timer(float Start, float Seconds)
    {
        /// <summary>
        /// A length of 0 gives 1, so the effect ends on its next frame and nothing is divided by
        /// zero.
        /// </summary>
        public float Share => Seconds > 0 ? (Time.Real - Start) / Seconds : 1;

        public static Timer For(float seconds) => new(Time.Real, seconds);
    }

    /// Starts anew when one is running.
    public void Fogonazo(float tiempofogonazo, float intensidad)
    {
        fogonazoActivo = true;
        flash = Timer.For(tiempofogonazo);
        intensidadmaxfx = intensidad;
    }

    public void FogonazoBloom(float tiempofogonazo, float intensidad)
    {
        // Must come before previousValueBloom is set, or a second flash would make the first one's
        // glow permanent.
        if (fogonazoBloomActivo) return;
        fogonazoBloomActivo = true;
        bloomFlash = Timer.For(tiempofogonazo);
        previousValueBloom = Bloom_intensity;
        intensidadmaxfxBloom = intensidad;
    }

    public void StartShockWave(
        Vector3 WorldPosition, float MaxRadius, float toTimeWave, float Amplitude, bool isNearPlayer = true)
    {
        if (isShockWaving || thiscamera == null) return;
        isShockWaving = true;
        wave = Timer.For(toTimeWave);
        isWaveNearPlayer = isNearPlayer;

        float distance = Vector3.Distance(Transform.Position, WorldPosition);
        RadiusWave = FirstWaveRadius;
        // Can fall to 0 or below: a MaxRadius of 0.5 at 200 metres gives -0.1, and SpreadWave then
        // ends the wave before dividing by it.
        maxRadiusWave = MaxRadius - distance * WaveRadiusLostPerMetre;
        // Grows with distance beyond 40 metres: the factor is 0.8 at 10 metres and 2 at 100.
        AmplitudeWave = MathF.Max(distance, NearestWave) / UsualWave * Amplitude;

        var seen = thiscamera.WorldToViewport(WorldPosition);
        // A point behind the camera can still have X and Y within 0 to 1, so its depth is checked
        // too.
        VectorCenterWave = seen is { X: >= 0 and <= 1, Y: >= 0 and <= 1, Z: > 0 } ? seen.XY : BottomMiddle;
    }

    public void ActivateFrontAssault()
    {
        if (modeFrontAssault) return;
        modeFrontAssault = isAssaultRising = true;
        frontAssault = Timer.For(AssaultRampSeconds);
    }

    public void DeActivateFrontAssault()
    {
        if (!modeFrontAssault) return;
        isAssaultRising = false;
        // The fall takes its full time from 1 even if the rise was cut short, and a repeated call
        // begins it again.
        frontAssault = Timer.For(AssaultRampSeconds);
    }

    /// Saves the picture at twice its size and without the controls, under "Screenshots" in the data folder.
    public IEnumerator CaptureScreenshot()
    {
        var controls = Scene.Find<InGameHUD>()?.ControlsUICanvasGroup;
        float scale = Time.Scale;
        iscapturing = true;
        Time.Scale = CaptureTimeScale;
        controls?.Alpha = 0;

        string folder = Directory.CreateDirectory(Path.Combine(App.DataFolder, "Screenshots", "capture")).FullName;
        string name = $"screenshot__{Clock.Now.Ticks}_{++indicecaoutner}_{Random.Fx.Range(0, 10000)}.png";
        Screen.Capture(Path.Combine(folder, name), magnification: 2);
        // Nothing is restored until both waits are over, so the frames between are still drawn
        // without the controls.
        yield return Wait.EndOfFrame;
        yield return Wait.EndOfFrame;

        controls.Live?.Alpha = 1;
        Time.Scale = scale;
        iscapturing = false;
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
            // Rising keeps the mode on even at a tilt of 0. Falling clears it at 0, and only then
            // can ActivateFrontAssault start anew.
            modeFrontAssault = isAssaultRising || TiltFactor > 0;
        }
    }

    /// <summary>
    /// The two branches do not meet: 0.3 gives 1.2, while a share just above it gives 0.7.
    /// </summary>
    static float FlashCurve(float share) => share <= FlashRise ? 4 * share : 1 - share;

    void SpreadWave()
    {
        isShockWaving = wave.Share < 1 && maxRadiusWave > 0;
        if (!isShockWaving) return;
        RadiusWave += PerFrame.Share(wave.Share * 0.1f) * (maxRadiusWave - RadiusWave);
        // The loss follows the radius: the share passed is 0 until the ring has grown past 0, and
        // 0.5 at half its greatest radius.
        AmplitudeWave *= 1 - PerFrame.Share(MathF.Max(RadiusWave, 0) / maxRadiusWave);
    }
}
