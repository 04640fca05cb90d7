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
        if (SpawnWeapon && SpawnRef != null) TakePlayersWeapon();
        Transform.LocalPosition = LocalOffsetPosition;
        Transform.LocalEulerAngles = LocalOffsetRotation;
        Transform.LocalScale = LocalScale;
        PoseFraming.Apply(CameraPos);
        GetInChildren<AnimCharacterMenu>()?.Victory();
    }

    void TakePlayersWeapon()
    {
        if (Scene.Find<PlayerControl>(includeOff: true)?.weapon_object_primaria.Live is not { } weapon) return;
        SceneObject copy = weapon.Copy(SpawnRef);
        copy.Transform.SetLocal(Vector3.Zero, Quaternion.Identity);
        copy.SetLayerDeep(SpawnRef!.Object.Layer);

        // Who wins by what he did before he fell has dropped it.
        copy.Get<RigidBody>()?.Destroy();
        weapon.IsOn = false;
    }
}
