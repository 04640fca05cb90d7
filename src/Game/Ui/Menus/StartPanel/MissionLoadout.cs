/*
 * Fills the start panel with the hero and weapon for one mission. Show first brings the character
 * and weapon data to the current mode, then settles hero and weapon through a chain of fallbacks,
 * and last writes pictures, names and role.
 */
namespace Halvex.Game;

/// Who goes into a mission, and with what.
public class MissionLoadout : Component
{
    public Image heroPicture;
    public Label heroName;
    public Label heroRole;
    public Image? weaponPicture;
    public Label weaponName;

    public void Show(MissionConfigData mission)
    {
        LoadCartas.UpdateActualCharacterDatabyMode();
        LoadCartas.UpdateActualWeaponsDatabyMode();
        modeplayer.mode_player mode = MissionBriefing.ModeOf(mission);
        DataCharacter? forced =
            mission.id_player_forced > 0 ? LoadCartas.GetActualCharacterDatabyId(mission.id_player_forced) : null;
        // An explicit pick beats the mission's forced character, which beats the one selected for
        // the mode. That last lookup must find someone, since hero is read below without a null
        // check.
        DataCharacter hero = MLoadMission.SelectedCharacter ?? forced ?? LoadCartas.SelectedCharacter(mode)!;
        DataWeapon? weapon = MLoadMission.SelectedWeapon ?? LoadCartas.GetActualWeaponDatabyId(mission.id_weapon_forced)
            ?? LoadCartas.SelectedWeapon(mode);

        heroPicture.Picture = hero.image_face_delayed?.Value;
        heroName.Text = LoadLanguage.Upper(hero.name);
        heroRole.Say = MissionBriefing.RoleKey(hero.tipoPlayer);
        weaponPicture?.Picture = weapon?.image_face_delayed?.Value;
        weaponName.Text = weapon == null ? "" : LoadLanguage.Upper(weapon.weapon_name);
    }
}
