namespace Halvex.Engine;

/// A light with a reach. Fixed ones may be many: they are baked, walls stop them, and the hour dims them.
/// Of those that move or flash, each mesh takes the few that matter most to it.
public sealed class Lamp : Component
{
    static readonly Roster<Lamp> AllMoving = new(), AllFixed = new();

    /// The outer share of a cone over which its light fades.
    const float ConeEdge = 0.45f;

    const float FlickersPerSecond = 9;

    /// A seen beam is drawn in this many stretches.
    const int BeamStretches = 5;

    /// Linear light.
    public Vector3 Light = new(4, 2.2f, 0.8f);

    public float Radius = 3;

    /// Degrees across of a cone along its object's forward; 0 shines all round.
    public float Cone;

    /// It neither moves nor changes while it is on. Switching it is cheap.
    public bool IsFixed;

    /// Seconds in which a moving one dies down after it was switched on; 0 burns on.
    public float Life;

    /// The share of its light by which a moving one wavers, like a flame.
    public float Flicker;

    /// Metres across of the glow that is seen round it.
    public float Halo;

    /// From 0 to 1: how well its cone is seen in the air.
    public float Beam;

    float litAt;

    /// Differs whenever a fixed lamp has come or gone.
    internal static int FixedVersion { get; private set; }

    /// All that it lights.
    public LampReach Pool => new(Transform.Position, Radius, Aim);

    internal float Strength
    {
        get
        {
            float left = Life > 0 ? Maths.Clamp01(1 - (Time.Now - litAt) / Life) : 1;
            return Flicker > 0 ? left * (1 - Flicker * Maths.Perlin(Time.Now * FlickersPerSecond, Transform.Position.X)) : left;
        }
    }

    /// A box round all that it lights.
    internal Bounds Reach => new(Transform.Position, new(2 * Radius));

    /// Its share of light in a direction is the dot product with (direction, 1), held between 0 and 1.
    internal Vector4 Aim
    {
        get
        {
            if (Cone <= 0) return Vector4.UnitW;
            float outer = MathF.Cos(Cone / 2 * Maths.Deg2Rad), inner = MathF.Cos(Cone / 2 * (1 - ConeEdge) * Maths.Deg2Rad);
            return new Vector4(Transform.Forward, -outer) / (inner - outer);
        }
    }

    internal static List<Lamp> Moving => AllMoving.Seen;
    internal static List<Lamp> Fixed => AllFixed.Seen;

    public void Flash() => litAt = Time.Now;

    protected internal override void OnEnabled()
    {
        (IsFixed ? AllFixed : AllMoving).Of(this).Add(this);
        if (IsFixed) FixedVersion++;
        Flash();
    }

    protected internal override void OnDisabled()
    {
        if (AllFixed.Remove(this)) FixedVersion++;
        else AllMoving.Remove(this);
    }

    /// Its halo and its beam.
    internal void Emit(QuadBatch batch, in View view, float brightness)
    {
        if ((Halo <= 0 && Beam <= 0) || !view.Sees(Object.Layer, Reach)) return;
        float brightest = MathF.Max(MathF.Max(Light.X, Light.Y), MathF.Max(Light.Z, float.Epsilon));
        var color = new Color(Vector3.SquareRoot(Light / brightest), Maths.Clamp01(brightness * Strength));
        if (Halo > 0) EmitHalo(batch, view.Eye, color);
        if (Beam > 0 && Cone > 0) EmitBeam(batch, view.Eye, color);
    }

    /// It stands a little nearer than the lamp, or the lamp's own housing would cut it.
    void EmitHalo(QuadBatch batch, Vector3 eye, Color color)
    {
        const float GlowOpacity = 0.6f, FromBehind = 0.3f;
        var toEye = eye - Transform.Position;
        float facing = Maths.Clamp01(Vector4.Dot(Aim, new(toEye.Normalized, 1)));
        float shown = color.A * float.Lerp(FromBehind, 1, facing) * Maths.Clamp01(toEye.Length() / Halo - 1);
        var at = Transform.Position + toEye.Normalized * MathF.Min(Halo / 2, 0.5f);
        batch.AddFacing(at, new(Halo / 2), 0, color.WithAlpha(shown * GlowOpacity), SpriteShape.Glow);
        batch.AddFacing(at, new Vector2(0.6f, 0.3f) * Halo, 0, color.WithAlpha(shown * facing / 2), SpriteShape.Star);
    }

    /// Seen along its length, a band would turn about; it fades there, and the halo takes over.
    void EmitBeam(QuadBatch batch, Vector3 eye, Color color)
    {
        // The last part of its way is the widest, and too faint to be seen.
        const float Opacity = 0.45f, MouthWidth = 0.15f, SeenShare = 0.8f;
        var (from, along) = (Transform.Position, Transform.Forward);
        float fromSide = Maths.SmoothStep(0.05f, 0.4f, Vector3.Cross(along, (eye - from).Normalized).Length());
        float widening = 2 * MathF.Tan(MathF.Min(Cone, 120) / 2 * Maths.Deg2Rad);
        QuadBatch.Joint last = default;
        for (int i = 0; i <= BeamStretches; i++)
        {
            float share = SeenShare * i * i / (BeamStretches * BeamStretches), way = share * Radius * 0.7f;
            var shade = color.WithAlpha(color.A * Beam * Opacity * fromSide * (1 - share) * (1 - share));
            var joint = batch.JointAt(from + along * way, along, MouthWidth + way * widening, shade);
            if (i > 0) batch.AddEvenBand(last, joint, SpriteShape.Beam);
            last = joint;
        }
    }
}
