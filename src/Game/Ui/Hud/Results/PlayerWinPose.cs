namespace Halvex.Game;

/// Sets up the figure that stands behind the end screen after a win, with the weapon that the player used.
public class PlayerWinPose : Component
{
    public bool SpawnWeapon;
    public Transform? SpawnRef;
    public Vector3 LocalOffsetPosition, LocalOffsetRotation, LocalScale = Vector3.One;
    public Transform? CameraPos;

    protected override void OnStarted()
    {
        if (SpawnWeapon && SpawnRef != null && Scene.Find<PlayerControl>()?.weapon_object_primaria.Live is { } weapon)
        {
            SceneObject copy = weapon.Object.Copy(SpawnRef);
            copy.Transform.LocalPosition = Vector3.Zero;
            copy.SetLayerDeep(SpawnRef.Object.Layer);
        }
        Transform.LocalPosition = LocalOffsetPosition;
        Transform.LocalEulerAngles = LocalOffsetRotation;
        Transform.LocalScale = LocalScale;
        PoseFraming.Apply(CameraPos);
    }
}
