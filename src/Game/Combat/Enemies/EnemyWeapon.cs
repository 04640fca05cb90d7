namespace Halvex.Game;

/// The gun in a soldier's hands.
public class EnemyWeapon : Component
{
    public Transform SpawnBulletTransform;
    public SceneObject? MuzzleFlash;

    /// Without it the gun sounds like the guards' rifle.
    public Clip? Shot;
}
