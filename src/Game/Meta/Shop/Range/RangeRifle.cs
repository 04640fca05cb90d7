namespace Halvex.Game;

/// The gun in the player's hands at the shooting range: it jumps back at a shot, and settles.
public class RangeRifle : Component
{
    const float SettlingSeconds = 0.4f;
    const float KickBack = 0.07f, KickDegrees = 6;
    const float BoltDelay = 0.3f;

    public Clip? shot, bolt;

    float kick;

    public void Fire()
    {
        kick = 1;
        Sound.Play(shot);
        CancelInvoke();
        Invoke(nameof(WorkBolt), BoltDelay);
    }

    protected override void OnFrame()
    {
        kick = MathF.Max(kick - Time.Delta / SettlingSeconds, 0);
        Transform.LocalPosition = Vector3.Back * (KickBack * kick * kick);
        Transform.LocalRotation = Quaternion.Euler(-KickDegrees * kick * kick, 0, 0);
    }

    void WorkBolt() => Sound.Play(bolt, volume: 0.6f);
}
