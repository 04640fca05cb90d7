namespace Halvex.Game;

/// The gun in a soldier's hands.
public class EnemyWeapon : Component
{
    public Transform SpawnBulletTransform;
    public SceneObject? MuzzleFlash;

    /// After this many shots he reloads in his next pause; with 0 he never does.
    public int Magazine = 24;

    /// Too heavy for the shoulder: he stands up with it and fires from the hip.
    public bool IsMinigun;

    /// Without it the gun sounds like the guards' rifle.
    public Clip? Shot;
}
