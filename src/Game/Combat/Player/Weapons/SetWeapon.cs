namespace Halvex.Game;

/// A weapon that a scene can hand to the player.
public class SetWeapon : Component
{
    public PlayerWeapon WeaponParameters = new();

    protected override void OnStarted() => WeaponParameters.LoadParams();

    public void AssignWeaponToPlayer() => Scene.Find<PlayerControl>()?.ChangeWeapon(WeaponParameters);
}
