namespace Halvex.Game;

/// A weapon that a scene can hand to the player.
public class SetWeapon : Component
{
    public class offsetbyCharacter
    {
        public int idCharacter;
        public Vector3 offsetWeapon;
    }

    public PlayerWeapon WeaponParameters = new();

    /// Notes for the level's author; nothing reads them.
    public bool isActive = true;
    public List<offsetbyCharacter> offsets = [];

    protected override void OnStarted() => WeaponParameters.LoadParams();

    public void AssignWeaponToPlayer() => Scene.Find<PlayerControl>()?.ChangeWeapon(WeaponParameters);
}
