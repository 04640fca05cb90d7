/*
 * Shows a weapon's level and stats, and raises the level for bullets or after a rewarded video.
 * ShowWeaponStats has to run first with a weapon, since it stores weaponPress, on which the
 * buttons act. Both ways to pay end in UpgradeWeapon, which raises the level and calls
 * ShowWeaponStats again to redraw. ShowNotice swaps the button panel for a notice, and a redraw
 * brings the panel back.
 */
namespace Halvex.Game;

/// A weapon's four numbers, and on the equipment screen the sale of its next level.
public class WeaponStatsUI : Component
{
    public List<WeaponStatUI> stats = [];
    public Label level;
    public SceneObject panelButtopnUpgrade;
    public SceneObject buttonUpgradeWeapon;
    public Label text_button_level;
    public Button buttonVideoUpgradeWeapon;
    public SceneObject buttonResetDebug;
    public SceneObject upgraded;

    /// They take the place of the buttons until they are closed.
    public SceneObject videoads_failed, noammo_warning;

    /// None in the window of a new weapon, where nothing is sold.
    public SceneEquipmentController? sceneEquipController;

    DataWeapon weaponPress;

    public void ShowWeaponStats(int id) => ShowWeaponStats(LoadCartas.GetActualWeaponDatabyId(id));

    public void ShowWeaponStats(DataWeapon? weapon)
    {
        if (weapon == null) return;

        weaponPress = weapon;
        var levels = new WeaponLevels(weapon);
        // Without a controller the call gives null, and null == true is false, so no button
        // appears and the stats show no next level.
        bool isForSale = sceneEquipController?.UnLockWeapon(weapon) == true && levels.HasNext;
        ShowNotice(null);
        // A negative NextPrice offers the video instead of the sale for bullets, so the two
        // buttons are never on together.
        buttonUpgradeWeapon.IsOn = isForSale && levels.NextPrice >= 0;
        buttonVideoUpgradeWeapon.Object.IsOn = isForSale && levels.NextPrice < 0;
        buttonVideoUpgradeWeapon.Usable = true;
        buttonResetDebug.IsOn = App.IsDeveloper && levels.Level > 0;
        text_button_level.SetNumber(levels.NextPrice);
        text_button_level.Color = Korvane.bulletsGamblit >= levels.NextPrice ? Color.White : Palette.Red;
        level.Text = levels.Count > 0 ? $"{CardTexts.Level(levels.Level + 1)}/{levels.Count + 1}" : "";
        stats.ForEach(stat => stat.Show(levels, showsNext: isForSale));
    }

    public void PressButton_upgrade() => UpgradeWeapon(weaponPress, IsVideo: false);

    public void PressVideo()
    {
        // Kept in a local because weaponPress may change while the video runs; the reward goes to
        // the weapon it was started for.
        DataWeapon weapon = weaponPress;
        buttonVideoUpgradeWeapon.Usable = false;
        StartRoutine(RewardedVideo.Show("bullets", isWatched =>
        {
            buttonVideoUpgradeWeapon.Usable = true;
            if (isWatched) UpgradeWeapon(weapon, IsVideo: true);
            else ShowNotice(videoads_failed);
        }));
    }

    public void UpgradeWeapon(DataWeapon weapon, bool IsVideo)
    {
        var levels = new WeaponLevels(weapon);
        if (!levels.HasNext) return;
        if (!IsVideo && Korvane.bulletsGamblit < levels.NextPrice)
        {
            ShowNotice(noammo_warning);
            return;
        }

        // NextPrice is read before Raise, so the sum taken is the one just compared with the
        // balance.
        if (IsVideo) Korvane.counter_interstitial = Korvane.frecuencyInterAds - 2;
        else Korvane.AddBulletsGamblit(-levels.NextPrice);
        levels.Raise();
        upgraded.Replay();
        sceneEquipController?.ShowUpgrade();
        // Redraws the weapon on screen, which after a video need not be the one that was raised.
        ShowWeaponStats(weaponPress);
    }

    public void CloseNotice() => ShowNotice(null);

    public void ResetLevel()
    {
        new WeaponLevels(weaponPress).Reset();
        ShowWeaponStats(weaponPress);
    }

    void ShowNotice(SceneObject? notice)
    {
        panelButtopnUpgrade.IsOn = notice == null;
        videoads_failed.IsOn = notice == videoads_failed;
        noammo_warning.IsOn = notice == noammo_warning;
    }
}
