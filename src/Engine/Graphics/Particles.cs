using System.Runtime.InteropServices;

namespace Halvex.Engine;

/// A spray of sprites on the game clock: a burst at its start and a steady stream while it lasts.
public sealed class Particles : EffectRenderer
{
    public SpriteShape Sprite;
    public bool PlaysOnStart = true;
    public bool Loops;
    public int Burst;

    /// Particles a second, for Duration seconds or for ever in a loop.
    public float Rate;

    public float Duration = 1;
    public float Delay;
    public int Most = 200;
    public Interval Life = 1;
    public Interval Speed;
    public Interval Size = 0.2f;

    /// The size at the end over the size at the start.
    public float Growth = 1;

    /// In the object's space; particles leave within Spread degrees of it.
    public Vector3 Direction = Vector3.UnitZ;

    public float Spread = 25;

    /// They start inside an ellipsoid with these half axes.
    public Vector3 Area;

    /// Downwards, in metres a second squared; below 0 they rise.
    public float Gravity;

    public float Drag;

    /// Degrees a second, either way.
    public float Spin;

    /// Above 0, a particle is a streak as long as its way in that many seconds.
    public float Stretch;

    public Color StartColor = Color.White;
    public Color EndColor = Color.White.WithAlpha(0);

    /// The share of its life in which a particle appears.
    public float FadeIn;

    /// False carries them along with the object.
    public bool InWorldSpace = true;

    /// The air's own velocity, as on the roof of a train. Smoke has caught up with it after a second.
    public static Vector3 Draught { get; set; }

    readonly List<Particle> alive = [];
    float clock, owed;
    bool isEmitting, hasBurst, isPaused;
    Bounds extent;

    struct Particle
    {
        public Vector3 Position, Velocity;
        public float Age, Life, Size, Angle, Spin;
    }

    /// It emits, or some of its particles still live.
    public bool IsPlaying => !isPaused && (isEmitting || alive.Count > 0);

    public bool IsStopped => !isEmitting && alive.Count == 0;

    public override Bounds Bounds => InWorldSpace ? extent : extent.Transformed(Transform.Matrix);

    /// Goes on after a pause, else starts from the beginning.
    public void Play()
    {
        bool goesOn = isPaused || (Loops && isEmitting);
        isPaused = false;
        if (goesOn) return;
        clock = -Delay;
        hasBurst = false;
        isEmitting = true;
    }

    /// Emits no more; the living ones end their lives.
    public void Stop() => isEmitting = isPaused = false;

    public void Pause() => isPaused = true;

    public void Clear() => alive.Clear();

    public void Emit(int count)
    {
        var aim = Quaternion.LookRotation(Direction);
        float scale = InWorldSpace ? Transform.Scale.X : 1;
        for (int i = 0; i < count && alive.Count < Most; i++)
        {
            var roll = Quaternion.Euler(0, 0, Random.Fx.Value * 360);
            var tilt = Quaternion.Euler(Spread * MathF.Sqrt(Random.Fx.Value), 0, 0);
            var heading = aim * (roll * (tilt * Vector3.Forward));
            var start = Random.Fx.InUnitSphere * Area;
            alive.Add(new()
            {
                Position = InWorldSpace ? Transform.TransformPoint(start) : start,
                Velocity = (InWorldSpace ? Transform.Rotation * heading : heading) * Speed.Draw() * scale,
                Life = Life.Draw(),
                Size = Size.Draw() * Transform.Scale.X,
                Angle = Random.Fx.Value * 360,
                Spin = Random.Fx.Range(-Spin, Spin),
            });
        }
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        if (PlaysOnStart) Play();
    }

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        Stop();
        Clear();
    }

    protected internal override void OnAfterFrame()
    {
        if (!IsPlaying) return;
        Move();
        if (isEmitting) EmitDue();
        Measure();
    }

    internal override void Emit(QuadBatch batch)
    {
        foreach (ref var particle in CollectionsMarshal.AsSpan(alive))
        {
            float age = particle.Age / particle.Life;
            float size = particle.Size * float.Lerp(1, Growth, 1 - (1 - age) * (1 - age));
            var color = Color.Lerp(StartColor, EndColor, age);
            if (age < FadeIn) color.A *= age / FadeIn;
            var at = InWorldSpace ? particle.Position : Transform.TransformPoint(particle.Position);
            var velocity = InWorldSpace ? particle.Velocity : Transform.Rotation * particle.Velocity;
            if (Stretch > 0) batch.AddStreak(at, velocity * Stretch, size, color, Sprite);
            else batch.AddFacing(at, new(size / 2), particle.Angle, color, Sprite);
        }
    }

    void EmitDue()
    {
        clock += Time.Delta;
        if (clock < 0) return;
        if (!hasBurst) Emit(Burst);
        hasBurst = true;
        owed += Rate * Time.Delta;
        Emit((int)owed);
        owed %= 1;

        if (!Loops) isEmitting = Rate > 0 && clock < Duration;
        else if (clock >= Duration) (clock, hasBurst) = (0, false);
    }

    void Move()
    {
        float delta = Time.Delta;
        float slowing = MathF.Exp(-Drag * delta);
        var blown = InWorldSpace && Sprite == SpriteShape.Smoke ? Draught * delta : Vector3.Zero;
        for (int i = alive.Count - 1; i >= 0; i--)
        {
            ref var particle = ref CollectionsMarshal.AsSpan(alive)[i];
            particle.Velocity = (particle.Velocity + Vector3.Down * (Gravity * delta)) * slowing;
            particle.Position += particle.Velocity * delta + blown * MathF.Min(particle.Age, 1);
            particle.Angle += particle.Spin * delta;
            particle.Age += delta;
            if (particle.Age >= particle.Life) alive.RemoveAt(i);
        }
    }

    void Measure()
    {
        for (int i = 0; i < alive.Count; i++)
        {
            var own = new Bounds(alive[i].Position, new(alive[i].Size * MathF.Max(Growth, 1)));
            extent = i == 0 ? own : extent.Including(own);
        }
    }
}
