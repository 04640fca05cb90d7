namespace Halvex.Art;

/// Two damped springs that are kicked by every shot: a quick one in the weapon and a slow one in the body.
public struct Recoil
{
    const float Damping = 0.65f;
    const float WeaponHertz = 3.8f;
    const float BodyHertz = 1.9f;
    const float LongestStep = 1 / 240f;

    // Metres back, then degrees of pitch, yaw and roll.
    Vector4 weapon;
    Vector4 weaponVelocity;

    // Degrees of chest pitch, chest yaw and head pitch, then metres of the hips.
    Vector4 body;
    Vector4 bodyVelocity;

    public readonly float WeaponBack => weapon.X;

    public readonly Quaternion WeaponTurn => Quaternion.Euler(weapon.Y, weapon.Z, weapon.W);

    /// A rifle has a power of 1, a shotgun 2.6. `stray`, from -1 to 1, is how far this shot throws the muzzle aside.
    public void Kick(float power, float stray)
    {
        weaponVelocity += new Vector4(1.9f, -140, 35 * stray, 55 * stray) * power;
        bodyVelocity += new Vector4(-62, 70, 21, -0.28f) * MathF.Pow(power, 1.3f);
    }

    public void Advance(float delta)
    {
        int steps = Maths.CeilToInt(delta / LongestStep);
        for (int i = 0; i < steps; i++)
        {
            Swing(ref weapon, ref weaponVelocity, WeaponHertz, delta / steps);
            Swing(ref body, ref bodyVelocity, BodyHertz, delta / steps);
        }
    }

    public readonly void Shake(ref Pose pose)
    {
        pose.Chest += new Vector3(body.X, body.Y, 0);
        pose.Head.X += body.Z;
        pose.Hip += new Vector3(0, body.W / 2, body.W);
        pose.Right.Shrug += weapon.X * 90;
    }

    static void Swing(ref Vector4 value, ref Vector4 velocity, float hertz, float delta)
    {
        float frequency = MathF.Tau * hertz;
        velocity -= (frequency * frequency * value + 2 * Damping * frequency * velocity) * delta;
        value += velocity * delta;
    }
}
