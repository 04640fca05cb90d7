namespace Halvex.Game;

// A round is a second of aiming, two of fire and one of quiet. The side cannons fire by turns; the central one when both
// are gone.
public partial class MechController
{
    const float AimTime = 1, BurstEnd = 3, RoundTime = 4;
    const float FlashTime = 0.04f, SoundTime = 0.1f;
    const float RecoilRate = 2, ShudderRate = 50, Shudder = 0.05f;

    /// Only the left cannon has the mission's chance, and it loses this much of it as it is worn down.
    const float WornMisses = 0.25f, PlainChance = 0.5f;

    /// A side cannon jams when a draw from 0 to 1 plus its wear comes out above this.
    const float JamsAbove = 1.25f;

    public Transform canonLeft, canonRight, canonCentral;

    /// The flashes, where the shots start, and the smoke of the same muzzles.
    public SceneObject spawnFire_canonLeft1, spawnFire_canonLeft2, spawnFire_canonRight1, spawnFire_canonRight2;
    public SceneObject spawnFire_canonCentral;
    public Particles humo_canonLeft1, humo_canonLeft2, humo_canonRight1, humo_canonRight2;

    /// Shown in the second before a burst.
    public SceneObject? warning;

    /// Seconds between two shots of the side cannons, and metres by which a shot throws one back.
    public float ratioFiring = 0.05f;
    public float recoilTravel = 0.75f;
    public bool isFiring;

    Cannon left, right, central;
    Cannon[] cannons = [];
    SceneObject? bullet;
    Vector3 initialBodyPosition_offset;
    float timeNextFire, timeNextRafaga, timeEndRafaga;
    bool isFiringforSound;
    int indiceSideFire;

    bool IsTakingAim => isFiring && !randomRotation && Time.Now < timeEndRafaga - BurstEnd + AimTime;

    void MountCannons()
    {
        left = new(canonLeft, LeftCannon, side: -1, wornSpread: 6)
        {
            Flashes = [spawnFire_canonLeft1, spawnFire_canonLeft2],
            Smokes = [humo_canonLeft1, humo_canonLeft2],
        };
        right = new(canonRight, RightCannon, side: 1, wornSpread: 10)
        {
            Flashes = [spawnFire_canonRight1, spawnFire_canonRight2],
            Smokes = [humo_canonRight1, humo_canonRight2],
        };
        central = new(canonCentral, CentralCannon, side: 1, wornSpread: 10) { Flashes = [spawnFire_canonCentral] };
        cannons = [left, right, central];
        bullet = Resources.Load<SceneObject>("Prefabs/bulletline_mech");
        hideFiring();
    }

    /// Recoil and shudder die away, and a wrecked cannon sinks.
    void Settle()
    {
        foreach (var cannon in cannons)
        {
            cannon.Recoil = Vector3.Mix(cannon.Recoil, Vector3.Zero, RecoilRate * Time.Delta);
            cannon.Mount.LocalPosition = cannon.RestPosition + cannon.Recoil;
            if (IsDown(cannon.Part)) Turn(cannon.Mount, Droop(cannon));
        }
        initialBodyPosition_offset = Vector3.Mix(initialBodyPosition_offset, Vector3.Zero, ShudderRate * Time.Delta);
        body.LocalPosition = initialBodyPosition + initialBodyPosition_offset;
    }

    Vector3 Droop(Cannon cannon) => Transform.TransformPoint(new Vector3(2 * cannon.Side, -2, 0.5f)) - cannon.Mount.Position;

    void RestCannons()
    {
        foreach (var cannon in cannons)
        {
            if (IsDown(cannon.Part)) continue;
            cannon.Mount.LocalRotation = Quaternion.Mix(cannon.Mount.LocalRotation, cannon.RestRotation, TurnRate * Time.Delta);
        }
    }

    void Fight()
    {
        enemy_insideani?.SetFloat("idleID", 0.5f);
        isSearching = false;
        Turn(body, (objetivoPlayer.Position - Transform.Position).Flat);
        Vector3 aim = objetivoPlayer.Position + Vector3.Up * Random.Fx.Range(0.2f, 1.5f);
        foreach (var cannon in cannons)
        {
            Vector3 spread = Random.Fx.InUnitSphere * (Wear(cannon.Part) * cannon.WornSpread);
            if (!IsDown(cannon.Part)) Turn(cannon.Mount, aim + spread - cannon.Mount.Position);
        }

        if (!isFiring && Time.Now >= timeNextRafaga)
            (timeNextFire, timeEndRafaga, timeNextRafaga) = (Time.Now + AimTime, Time.Now + BurstEnd, Time.Now + RoundTime);
        Firing();
    }

    void Firing()
    {
        bool wasFiring = isFiring;
        isFiring = isActivoToShooting && Time.Now < timeEndRafaga && !(AreSidesDown && isCentralDamaged);
        if (wasFiring && !isFiring) EndFiring();
        if (!isFiring || Time.Now <= timeNextFire) return;

        initialBodyPosition_offset = Random.Fx.InUnitSphere * Shudder;
        var cannon = AreSidesDown ? central : !isLeftDamaged && (isRightDamaged || indiceSideFire == 0) ? left : right;
        indiceSideFire = cannon == left ? 1 : 0;
        if (cannon == central || Random.Range(0, Wear(cannon.Part) + 1) <= JamsAbove) Shoot(cannon);

        Invoke(nameof(hideFiring), FlashTime);
        timeNextFire = Time.Now + (cannon == central ? 2 : 1) * ratioFiring;

        // The sound bridges the gap to the next shot, or it would start anew with each.
        CancelInvoke(nameof(stopFiringforSound));
        Invoke(nameof(stopFiringforSound), timeNextFire - Time.Now + SoundTime);
    }

    void Shoot(Cannon cannon)
    {
        int muzzle = Random.Fx.Range(0, cannon.Flashes.Length);
        cannon.Flashes[muzzle].IsOn = isFiringforSound = true;
        if (cannon != central)
        {
            cannon.Recoil = new Vector3(0.01f * cannon.Side, -0.01f, -recoilTravel);
            cannon.Smokes[muzzle].Stop();
            if (cannon.Smokes[1 - muzzle].IsStopped) cannon.Smokes[1 - muzzle].Play();
            body.Rotate(new Vector3(0, cannon.Side, 0.5f));
        }

        float wear = Wear(cannon.Part);
        Vector3 start = cannon.Flashes[muzzle].Transform.Position;
        Vector3 aim = objetivoPlayer.Position + Random.Fx.InUnitSphere * ((1 + 2.1f * wear) * 0.5f);
        bullet?.Copy(start, Quaternion.LookRotation(aim - start));

        if (Random.Value > (cannon == left ? probabilidad_damageToPlayer - WornMisses * wear : PlainChance)) return;
        Vector3 back = (start - objetivoPlayer.Position).Normalized;
        myplayercontroller.Live?.ApplyDamage(damageToApply, back, aim, back, Object, PlayerControl.origenDamage.mech, Object);
    }

    void EndFiring()
    {
        foreach (var cannon in cannons)
        {
            foreach (var smoke in cannon.Smokes)
                if (smoke.IsStopped) smoke.Play();
        }
    }

    void hideFiring()
    {
        foreach (var cannon in cannons)
        {
            foreach (var flash in cannon.Flashes) flash.IsOn = false;
        }
    }

    void stopFiringforSound() => isFiringforSound = false;

    /// `wornSpread` is the metres by which its aim wanders just before it breaks.
    sealed class Cannon(Transform mount, int part, int side, float wornSpread)
    {
        public readonly Transform Mount = mount;
        public readonly int Part = part, Side = side;
        public readonly float WornSpread = wornSpread;
        public readonly Vector3 RestPosition = mount.LocalPosition;
        public readonly Quaternion RestRotation = mount.LocalRotation;
        public SceneObject[] Flashes = [];
        public Particles[] Smokes = [];
        public Vector3 Recoil;
    }
}
