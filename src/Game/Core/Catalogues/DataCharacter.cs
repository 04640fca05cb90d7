namespace Halvex.Game;

/// A playable character. Of the four prices, those above 0 are ways to unlock it.
public class DataCharacter : Record
{
    public int id;
    public bool availableOnFeatured = true;
    public string name = "";
    public string description = "";
    public modeplayer.mode_player tipoPlayer;

    public Asset<SceneObject>? character_prefab_delayed;
    public Asset<SceneObject>? formenus_prefab_delayed;
    public Asset<SceneObject>? winpose_prefab_delayed;
    /// The figure that fights as a tournament opponent.
    public Asset<SceneObject>? enemy_prefab_delayed;
    public Asset<Picture>? image_face_delayed;
    public Asset<Picture>? image_naming;
    public Vector3 offsetMenuPosition;
    public Vector3 offsetMenuRotation;
    /// Moves the fight's camera, for a figure that is taller or broader than the others.
    public Vector3 extraoffsetCam;

    public int numBulletsToUnlock;
    public int numvideosAdsToUnlock;
    public int zs_nextmissionID_ToUnlock;
    public int numCardsToUnlock;
    /// The placement of the unlocking videos, and the preference that counts them.
    public string ad_placementID = "";
    public DataCard CardLinkedToUnlock;

    public List<DataPerk> perkability_available = [];
    public int MinTournamentLevelCombat = 500;

    /// For the catalogue's author; the game reads none of these.
    public SceneObject? formenus_prefab, character_prefab, enemy_prefab, weapon_prefab;
    public Asset<SceneObject>? weapon_prefab_delayed;
    public string prefab_string = "";
    public Picture? image_face, image_bgmission, image_bgmission_m, image_loadingmission;
    public Asset<Picture>? image_bgmission_delayed, image_bgmission_m_delayed, image_loadingmission_delayed;
    public Vector3 offsetMenuMiniImageFace;
}
