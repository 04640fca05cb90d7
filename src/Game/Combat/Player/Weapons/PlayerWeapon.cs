namespace Halvex.Game;

/// A weapon: its numbers, what is left in its clip, and the burst it is in. The catalogue holds one for each kind;
/// a mission works on its own copy.
public class PlayerWeapon
{
    public WeaponParams WeaponParams = new();
    public ProjectileParams ProjectilesParams = new();

    /// Without a pool every projectile is a new copy.
    public GameObjectPool? Pool;
    public Transform? Weapon;
    public Transform? Muzzle;
    public string MuzzleFlashName = "";

    /// A rocket or an arrow sits in plain sight, as the model's child of this name, until it is fired.
    public bool IsProjectileVisible;
    public string FakeProjectileName = "";
    public SceneObject? FakeProjectile;

    public int CurrentClip;

    int shootInBurst;

    /// The widest spread drawn in this burst; the crosshair opens that far.
    public float CurrentDispersion { get; private set; }

    static float BonusFactor => PerkFactor.PerkFactorDamage * TeamFactor.TeamFactorDamage;

    /// A fresh copy of a catalogue weapon, with the upgrades that the player bought.
    public static PlayerWeapon Upgraded(DataWeapon record)
    {
        var weapon = (PlayerWeapon)record.WeaponParameters.MemberwiseClone();
        weapon.WeaponParams = weapon.WeaponParams.Clone();
        new WeaponLevels(record).WriteInto(weapon.WeaponParams);
        return weapon;
    }

    public float CalculateDamage() => WeaponParams.damage * BonusFactor * Korvane.damageGamblitFactor;

    /// For rockets, arrows and launched grenades, which carry their own damage. Later rounds of the campaign take nothing
    /// from it, since launchers have no levels that would make up for that.
    public float CalculateProjectileFactor() =>
        BonusFactor * (WeaponParams.damageInit > 0 ? WeaponParams.damage / WeaponParams.damageInit : 1);

    public float CalculateReloadTime() =>
        WeaponParams.reloadTime / TeamFactor.TeamFactorFastReload * PerkFactor.PerkFactorFastReload;

    public float CalculateCriticalRate() => WeaponParams.criticalRate + TeamFactor.TeamCriticalHit;

    public float CalculatePiercingDistance() => ProjectilesParams.piercingDistance * TeamFactor.TeamFactorPerforationLength;

    /// A clip never holds more than the player owns.
    public int CalculateClipSize()
    {
        // Keeps a whole number of bullets from falling short of itself.
        const float Slack = 0.001f;
        int size = Maths.FloorToInt(TeamFactor.TeamFactorextraclipbullets * WeaponParams.clipSize + Slack);
        return Math.Min(MissionTempData.Reserve, size + PerkFactor.PerkFactorextraclipbullets);
    }

    public float GetDamage(out bool critical)
    {
        critical = Random.Value < CalculateCriticalRate();
        return CalculateDamage() * (critical ? WeaponParams.criticalMultiplier : 1);
    }

    public void Reload()
    {
        CurrentClip = CalculateClipSize();
        StopBurst();
    }

    public void AddShootToBurst() => shootInBurst++;

    public void StopBurst()
    {
        shootInBurst = 0;
        CurrentDispersion = 0;
    }

    /// Spreads across the aim, twice as wide as high. The first shot of a burst is true. The result is not normalised.
    public Vector3 ApplyDispersion(Vector3 direction)
    {
        if (!WeaponParams.blastWeapon) return direction;

        const float limit = WeaponParams.MAX_DEVIATION;
        float spread = Random.Range(WeaponParams.dispersionRatioMin, WeaponParams.dispersionRatioMax) * shootInBurst;
        float aside = Math.Clamp(spread * Random.Range(-1f, 1f), -limit, limit);
        float up = Math.Clamp(spread * Random.Range(-0.5f, 0.5f), -limit, limit);
        CurrentDispersion = MathF.Max(CurrentDispersion, MathF.Max(MathF.Abs(aside), MathF.Abs(up)));
        return direction + Quaternion.LookRotation(direction) * new Vector3(aside, up, 0);
    }

    /// Settles one bullet at once: what it meets, and whom it is going to kill. Nobody is hurt yet.
    public WeaponShootResult CalculateLineOfFire(Vector3 start, Vector3 direction) =>
        new LineOfFire(this).Trace(start, direction);

    /// Finds the projectile's template.
    public void LoadParams()
    {
        var bullet = ProjectilesParams;
        if (bullet.prefab == null && bullet.prefabName != "")
        {
            bullet.prefab = Resources.Load<SceneObject>(bullet.prefabName);
            if (bullet.prefab == null) Log.Error("Wrong prefab name for the projectile");
        }
        if (Pool != null) Pool.Prefab = bullet.prefab;
    }

    public void CreateProjectilesPool() => Pool.Live?.CreateObjects();

    public void SpawnProjectile(
        Hit target, Transform? parent, Vector3 shootPoint, Vector3 shootDirection, Vector3 muzzlePosition,
        Vector3 lastmuzzlePosition)
    {
        if (Korvane.MODE_TRAILER || Pool.Live is { HasFree: false }) return;

        var copy = Pool != null ? Pool.Request() : ProjectilesParams.prefab?.Copy(parent);
        if (copy == null) return;

        var projectile = copy.Get<Projectile>();
        if (projectile == null)
        {
            Log.Error("No projectile object for the projectil. WTF?");
            return;
        }

        projectile.IgnoreTimeScale = true;
        projectile.Pool = Pool;
        projectile.WeaponShellsSpawn = Weapon;
        projectile.DamageFactor = CalculateProjectileFactor();
        projectile.Shoot(target, WeaponParams, shootPoint, shootDirection, muzzlePosition, lastmuzzlePosition);
    }
}
