namespace Halvex.Game;

/// The mission camera's image effect: grade, greying, damage, flashes, shock waves, the scope's lens and slow motion.
/// Its timers run on real time, so they keep their length in slow motion.
public partial class Orvath_LookupFilter : Component
{
    /// The `DepthFog` at which the scene's fog is as its author made it.
    public const float UsualFog = 0.87f;

    const float SlowMotionTilt = 0.25f, SlowMotionTint = 0.2f, SlowMotionTintPerFrame = 0.005f;
    const float UsualBloom = 0.42f, UsualThreshold = 0.09f;

    /// The `DepthProfundidad` at which the fog begins where its author put it.
    const float UsualDepth = 20;

    /// The far blur is whole this many times further off than it begins, at a `DepthLevel` of 1.
    const float BlurRamp = 2, LeastDepthLevel = 0.1f;

    /// An effect is left out of the picture until it is stronger than this.
    const float FaintestWave = 0.0005f, FaintestBlur = 0.01f, FaintestOverlay = 0.002f;

    /// A tint for each brightness. Without it the picture passes unchanged.
    public Texture? lookupTexture;

    /// Where on the screen wounds and flashes show, how the sun glares, and the specks on the lens.
    public Texture? DamagedTexture, FxTexture, SunTexture, DirtinessTexture;

    public TextFile? shader;

    public float amount = 1;
    public float redLuminance = 0.299f;
    public float greenLuminance = 0.587f;
    public float blueLuminance = 0.114f;
    public float Grey_amount = 1;
    public float Damage_amount;
    public float DamageCover_amount;
    public float DirtinessMultiplier = 1;
    public float gradientCircle = 1;

    public float DepthLevel = 1;
    public float DepthProfundidad = 1;
    public float DepthFog = 1;
    public float BlurProfundidad;
    public Color fogColor;
    public float FactorNearBlur;
    public float RadialBlur;
    public float bubblemultiplier;

    public Transform? positionRefSun;
    public LayerMask sunMask;

    /// The sun's place in the viewport, how much of it is seen, and how near it is to the middle.
    public Vector4 positionSun;

    public float Bloom_intensity = UsualBloom;
    public float Bloom_threshold = UsualThreshold;
    public bool isMotionBlur;
    public float SlowFX_amount;
    public float TiltFactor;

    /// The cheap pass: no flashes, bloom flashes, waves or blur. The fog stays, or places would change their look.
    public bool isLow;

    /// Leaves the scene's fog as it is, whatever `DepthFog` and `fogColor` say, and blurs nothing by its distance.
    public bool ForceNoDepth;
    public Camera thiscamera;

    /// Its first pictures use each variant of the shader once, so that none is compiled in the middle of a fight.
    int toRehearse = 6;
    int lastPicture;

    public Material? material { get; private set; }

    float RestingBloom => fogonazoBloomActivo ? previousValueBloom : Bloom_intensity;

    /// Light is added up in linear colours, whatever the picture is stored in.
    public static bool IsLinear() => true;

    protected override void OnStarted()
    {
        thiscamera = Get<Camera>()!;
        shader ??= Resources.Load<TextFile>("Shaders/Lookup");
        DamagedTexture ??= Resources.Load<Texture>("Lens/Wound");
        FxTexture ??= Resources.Load<Texture>("Lens/Flash");
        SunTexture ??= Resources.Load<Texture>("Lens/Sun");
        DirtinessTexture ??= Resources.Load<Texture>("Lens/Dirt");
        if (thiscamera == null || shader == null) Enabled = false;
    }

    protected override void OnDisabled() => LeaveCamera();

    protected override void OnAfterFrame()
    {
        if (lookupTexture == null)
        {
            LeaveCamera();
            return;
        }

        TiltFactor = isMotionBlur ? SlowMotionTilt : 0;
        SlowFX_amount = isMotionBlur ? MathF.Min(SlowFX_amount + PerFrame.Step(SlowMotionTintPerFrame), SlowMotionTint) : 0;
        positionSun = MeasureSun();

        thiscamera.AddEffect(material ??= new() { Shader = shader });
        thiscamera.Bloom = isLow ? 1 : Bloom_intensity / UsualBloom;
        thiscamera.BloomThresholdShift = isLow ? 0 : Bloom_threshold - UsualThreshold;
        PassColours();
        PassDepth();
        PassTimedEffects();
    }

    /// Another camera takes over and should show the same picture.
    public void CopyLookFrom(Orvath_LookupFilter other)
    {
        lookupTexture = other.lookupTexture;
        amount = other.amount;
        redLuminance = other.redLuminance;
        greenLuminance = other.greenLuminance;
        blueLuminance = other.blueLuminance;
        Grey_amount = other.Grey_amount;
        Fx_amount = other.Fx_amount;
        (FxTexture, SunTexture) = (other.FxTexture, other.SunTexture);
        (Bloom_intensity, Bloom_threshold) = (other.RestingBloom, other.Bloom_threshold);
        (positionRefSun, sunMask) = (other.positionRefSun, other.sunMask);
        bubblemultiplier = other.bubblemultiplier;
        (DepthLevel, DepthProfundidad) = (other.DepthLevel, other.DepthProfundidad);
        (DepthFog, BlurProfundidad) = (other.DepthFog, other.isLow ? 0 : other.BlurProfundidad);
        fogColor = other.fogColor;
        ForceNoDepth = other.ForceNoDepth;
    }

    void LeaveCamera()
    {
        if (thiscamera != null && material != null)
        {
            thiscamera.RemoveEffect(material);
            thiscamera.Bloom = thiscamera.Fog = thiscamera.FogReach = 1;
            thiscamera.BloomThresholdShift = thiscamera.NearBlur = thiscamera.FarBlur = 0;
            thiscamera.FogTint = Color.Clear;
        }
        material = null;
    }

    void PassColours()
    {
        material!.SetTexture("_LookupTex", lookupTexture);
        material.SetTexture("_OverlayTex", DamagedTexture);
        material.SetTexture("_SunTex", SunTexture);
        material.SetTexture("_DirtinessTexture", DirtinessTexture);
        material.SetFloat("_Screenfactor", 1 / thiscamera.Aspect);
        material.SetFloat("_Amount", amount);
        material.SetVector("_GreyScale", new(redLuminance, greenLuminance, blueLuminance, Grey_amount));
        material.SetFloat("_OverlayAmount", Damage_amount);
        material.SetFloat("_OverlayCoverAmount", DamageCover_amount);
        material.SetFloat("_SlowEffect", SlowFX_amount);
        material.SetFloat("_GradientCircle", gradientCircle);
        material.SetFloat("_TiltFactor", TiltFactor);
        material.SetFloat("_RadialBlur", Korvane.MODE_TRAILER ? 0 : RadialBlur);
        material.SetFloat("_bubblemultiplier", Korvane.MODE_TRAILER ? 0 : bubblemultiplier);
        material.SetVector("_SunPos", positionSun);
        material.SetFloat("_DirtinessMultiplier", DirtinessMultiplier);
    }

    void PassDepth()
    {
        float reach = MLoadMission.missionconfigData?.mode_player switch
        {
            MissionConfigData.list_modes_player.sniper => 2,
            MissionConfigData.list_modes_player.bazooka => 1.5f,
            _ => 1,
        };
        material!.SetFloat("_DepthLevel", DepthLevel);
        material.SetFloat("_DepthProfundidad", DepthProfundidad * reach);
        material.SetFloat("_DepthFogMultiplier", DepthFog);
        material.SetColor("_fogColor", fogColor);
        material.SetFloat("_blurProfundidad", BlurProfundidad);
        material.SetFloat("_factorblurNear", FactorNearBlur);

        // The scene is fogged as it is drawn, and blurred before it is graded, so the camera does both.
        bool hasDepth = !ForceNoDepth;
        bool isBlurred = hasDepth && !isLow;
        thiscamera.Fog = hasDepth ? DepthFog / UsualFog : 1;
        thiscamera.FogReach = hasDepth ? DepthProfundidad * reach / UsualDepth : 1;
        thiscamera.FogTint = hasDepth ? fogColor : Color.Clear;
        thiscamera.NearBlur = isBlurred && FactorNearBlur > FaintestBlur ? FactorNearBlur : 0;
        thiscamera.FarBlur = isBlurred && BlurProfundidad > FaintestBlur ? MathF.Min(BlurProfundidad, 1) : 0;
        thiscamera.FarBlurFrom = DepthProfundidad * reach;
        thiscamera.FarBlurTo = thiscamera.FarBlurFrom * (1 + BlurRamp / MathF.Max(DepthLevel, LeastDepthLevel));
    }

    void PassTimedEffects()
    {
        bool isWaving = isShockWaving && !isLow && AmplitudeWave > FaintestWave;
        float flash = isLow ? 0 : Fx_amount;
        material!.SetTexture("_EffectTex", FxTexture);
        material.SetFloat("_AmountEffect", flash);
        material.SetFloat("_CenterX", VectorCenterWave.X);
        material.SetFloat("_CenterY", VectorCenterWave.Y);
        material.SetFloat("_Radius", isWaving ? RadiusWave : 0);
        material.SetFloat("_Amplitude", isWaving ? AmplitudeWave : 0);
        material.SetFloat("_AditiveNearPlayer", isWaveNearPlayer ? 2 : 0);
        material.SetVector("_Parameter", new(0.475f, 0, Bloom_threshold, Bloom_intensity));

        if (toRehearse > 0 && Screen.Pictures > lastPicture) toRehearse--;
        lastPicture = Screen.Pictures;

        // Most frames need none of this, and on a software renderer what is not compiled in costs nothing.
        bool isBlurred = !isLow && (RadialBlur > FaintestBlur || isMotionBlur);
        bool isBent = isBlurred || isWaving || MathF.Abs(bubblemultiplier) > FaintestOverlay;
        bool isTinted = Damage_amount + DamageCover_amount + SlowFX_amount > FaintestOverlay;
        material.SetKeyword("TINTED", isBent || isTinted || toRehearse > 1);
        material.SetKeyword("FLASHED", isBent || flash > FaintestOverlay || toRehearse is 1 or > 2);
        material.SetKeyword("BENT", isBent || toRehearse > 3);
        material.SetKeyword("BLURRED", isBlurred || toRehearse > 4);
    }

    Vector4 MeasureSun()
    {
        if (positionRefSun == null) return new(0, 0, 0, 1);
        var seen = thiscamera.IsRunning ? thiscamera.WorldToViewport(positionRefSun.Position) : new(0, 0, -1);
        var (x, y) = (seen.X, seen.Y);

        var toSun = positionRefSun.Position - Transform.Position;
        float visible = Physics.Raycast(Transform.Position, toSun, out _, toSun.Length(), sunMask) ? 0 : 1;
        if (x > 1.2f) visible = Maths.Clamp01(1 - (x - 1.2f) * 2);
        if (x < -0.2f) visible = MathF.Min(visible, Maths.Clamp01(1 + 2 * x));
        if (y > 1.2f) visible = MathF.Min(visible, Maths.Clamp01(1 - (y - 1.2f) * 2));
        if (y < -0.2f) visible = MathF.Min(visible, Maths.Clamp01(1 + 2 * y));

        float outside = y < 0.3f ? 0 : y >= 0.7f ? y - 0.7f : x < 0.3f ? 0.3f - x : x - 0.7f;
        return new(x, y, seen.Z < 0 ? 0 : visible, Math.Clamp(1 - 1.25f * outside, 0.25f, 1));
    }
}
