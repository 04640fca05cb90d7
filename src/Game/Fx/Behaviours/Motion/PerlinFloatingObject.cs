namespace Halvex.Game;

/// Floats on smooth noise between its rest pose and that pose plus its weights.
public class PerlinFloatingObject : Component
{
    /// What floats; this object when empty.
    public Transform? tr;

    public bool automaticActivate;
    public float activateTime;
    public Vector3 FlyingNoiseWeights = new(0.02f, 1, 0.02f);
    public bool enableflyRotation;
    public Vector3 FlyingNoiseWeightsRotation = new(0.02f, 1, 0.02f);
    public float LerpSpeed = 0.03f;
    public bool isActive;

    // The smoothed angles are kept here: read back from the transform, 0 could come back as 359.9.
    Vector3 originalpos, originalrot, angles;
    float activatedAt;

    protected virtual float NoiseTime => Time.Now - activatedAt;

    Transform Moved => tr.Live ?? Transform;

    protected override void OnStarted()
    {
        if (automaticActivate) ActivateOn();
    }

    public virtual void ActivateOn()
    {
        if (activateTime > 0) Invoke(nameof(Activate), activateTime);
        else Activate();
    }

    public void Activate()
    {
        originalpos = Moved.LocalPosition;
        angles = originalrot = Moved.LocalEulerAngles;
        activatedAt = Time.Now;
        isActive = true;
    }

    protected override void OnFrame()
    {
        if (!isActive) return;
        float noise = Maths.Perlin(0.5f, NoiseTime);
        float share = PerFrame.Share(LerpSpeed);
        Moved.LocalPosition = Vector3.Mix(Moved.LocalPosition, originalpos + FlyingNoiseWeights * noise, share);
        if (!enableflyRotation) return;
        angles = Vector3.Mix(angles, originalrot + FlyingNoiseWeightsRotation * noise, share);
        Moved.LocalEulerAngles = angles;
    }
}
