namespace Halvex.Game;

/// A piece that rattles, tears loose and is thrown through the air, without physics.
public class AnimationBreakAir : Component
{
    public float vibrationTimeDelay;
    public float vibrationTimeTotal;
    public float vibrationAmplitude = 0.1f;
    public float vibrationRotAmplitude = 0.1f;

    /// It is switched off after this long in the air.
    public float FlyingTimeTotal;

    /// Its speed in the parent's space.
    public Vector3 fuerza = new(6, 3, 2);

    public float gravity = -9.8f;

    /// In degrees a frame.
    public Vector3 forceRotation = new(0, 0, 0.5f);

    public bool isActivo;

    Vector3 initialLocalPos, initialLocalRot, angles;
    float vibrationTime, flyingTime;

    public void Activar()
    {
        if (isActivo) return;
        isActivo = true;
        initialLocalPos = Transform.LocalPosition;
        angles = initialLocalRot = Transform.LocalEulerAngles;
    }

    protected override void OnFrame()
    {
        if (!isActivo || MissionPause.IsOn) return;
        vibrationTime += Time.Delta;
        if (vibrationTime >= vibrationTimeDelay + vibrationTimeTotal) Fly();
        else if (vibrationTime >= vibrationTimeDelay) Rattle();
    }

    void Rattle()
    {
        Transform.LocalPosition = initialLocalPos + Random.Fx.InUnitSphere * vibrationAmplitude;
        Transform.LocalEulerAngles = angles = initialLocalRot + Random.Fx.InUnitSphere * vibrationRotAmplitude;
    }

    void Fly()
    {
        flyingTime += Time.Delta;
        if (flyingTime >= FlyingTimeTotal)
        {
            Enabled = Object.IsOn = false;
            return;
        }

        Transform.LocalPosition += fuerza * Time.Delta;
        fuerza.Y += gravity * Time.Delta;
        Transform.LocalEulerAngles = angles += forceRotation * PerFrame.Step(1);
    }
}
