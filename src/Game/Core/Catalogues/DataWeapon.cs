using Mode = Halvex.Game.modeplayer.mode_player;

namespace Halvex.Game;

/// A weapon that the player can own. It is unlocked in the same ways as a character.
public class DataWeapon : Record
{
    /// How one character holds the weapon; rotations are Euler angles.
    public class offsetbyCharacter
    {
        public int idCharacter;
        public Vector3 game_posIdle;
        public Vector3 game_rotIdle;
        public Vector3 game_posFire;
        public Vector3 game_rotFire;
        public Vector3 menu_pos;
        public Vector3 menu_rot;
        public Vector3 detailmenu_pos;
        public Vector3 detailmenu_ros;
    }

    public int id;
    public bool isAvailable = true;
    public bool availableOnFeatured = true;
    public string weapon_name = "";
    public string description = "";
    /// The selector of the equipment screen that lists the weapon.
    public Mode modeplayer;
    /// The mode in which it can be the chosen weapon.
    public Mode tipoPlayer;
    public PlayerWeapon WeaponParameters = new();

    public Asset<SceneObject>? forgame_prefab_delayed;
    public Asset<SceneObject>? formenus_prefab_delayed;
    public Asset<Picture>? image_face_delayed;
    public List<offsetbyCharacter> offsets = [];
    public Vector3 offsetMenuPosition;
    public Vector3 offsetMenuRotation;

    public int numBulletsToUnlock;
    public int numvideosAdsToUnlock;
    public int zs_nextmissionID_ToUnlock;
    public int numCardsToUnlock;
    public string ad_placementID = "";
    public DataCard CardLinkedToUnlock;

    /// For the catalogue's author; the game reads none of these.
    public SceneObject? formenus_prefab, forgame_prefab;
    public Picture? image_face;
    public bool ponerenlaespaldamenu;
    public int indexposecharactermenu = -1;
    public Vector3 offsetMenuMiniImageFace;
}
