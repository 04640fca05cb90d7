/*
 * Handles choosing, buying and unlocking the item in Shown, and redraws the screen to match. Each
 * successful way to get or choose it ends in Celebrate, which plays the effects and calls Refresh.
 * Refresh keeps no state of its own: it reads Shown, the player's bullets and the mission at hand,
 * and sets the buttons, texts, tiles and dots from them. Present must have set Shown before any of
 * this runs.
 */
namespace Halvex.Game;

// What can be done with the item that is shown: choose it, or get it.
public partial class SceneEquipmentController
{
    public SceneObject obj_weapon_selected;
    public SceneObject btn_select_this_weapon;
    public Button btn_select_this_weapon_byAds;
    public SceneObject btn_select_this_weapon_byBullets;
    public Label txt_select_thisweapon_byBullets;
    public Label txt_select_thisweapon_byMission;
    public Label cardstounlocktext_infounlock;
    public SceneObject selectionEffect;
    public SceneObject upgradeEffect;

    /// Only the weapon in use is upgraded.
    public bool UnLockWeapon(DataWeapon weapon) => Unlockable.Of(weapon) is { IsOwned: true, IsEquipped: true };

    public void PressSelectCharacterOrWeapon()
    {
        if (!Shown.IsOwned) return;

        Shown.Equip();
        Celebrate();
    }

    public void PressUnlockWeaponByBullets()
    {
        if (Shown.IsOwned) return;

        // A failed purchase tells how many bullets are missing: at a price of 500 with 420 in
        // hand, 80.
        if (Shown.Buy()) Celebrate();
        else MenuRoutes.ToastText(LoadLanguage.Format("BULLETS_MISSING", Shown.BulletPrice - Korvane.bulletsGamblit));
    }

    public void PressUnlockWeaponByAds()
    {
        // Kept in a local because the player may move on to another item before the video ends.
        Unlockable item = Shown;
        item.WatchVideo(() =>
        {
            if (this == null) return;
            // Celebrates only if this video completed the unlock and the item is still on show.
            // Otherwise the redraw brings the count of remaining videos up to date.
            if (item.IsOwned && item == Shown) Celebrate();
            else Refresh();
        });
    }

    public void ShowUpgrade()
    {
        figure.InvokeUpgrade();
        upgradeEffect.Replay();
        UpdateYourBullets();
    }

    void Celebrate()
    {
        figure.Hero?.Victory();
        selectionEffect.Replay();
        LoadCartas.UpdateHabilidadesGlobales();
        Refresh();
    }

    protected override void Refresh()
    {
        heading.Show(Shown);
        bool isOwned = Shown.IsOwned;
        obj_weapon_selected.IsOn = isOwned && Shown.IsEquipped;
        btn_select_this_weapon.IsOn = isOwned && !Shown.IsEquipped;

        // Bullets and videos don't exclude each other, so an item with both prices shows both
        // buttons.
        btn_select_this_weapon_byBullets.IsOn = !isOwned && Shown.BulletPrice > 0;
        txt_select_thisweapon_byBullets.SetNumber(Shown.BulletPrice);
        txt_select_thisweapon_byBullets.Color = Korvane.bulletsGamblit >= Shown.BulletPrice ? Color.White : Palette.Red;
        btn_select_this_weapon_byAds.Object.IsOn = !isOwned && Shown.VideosLeft > 0;
        btn_select_this_weapon_byAds.Text = LoadLanguage.Format("WATCHXVIDEOSTOUNLOCK", Shown.VideosLeft);

        string cards = $"{Shown.CardsHeld}/{Shown.CardsNeeded}";
        // True when cards are the only way to the item. The main line then asks for them and the
        // "or collect" line stays off. With a price of 300 bullets it is the other way round,
        // provided the card has a chance of appearing; an item without a card gets no such line.
        bool needsCards = Shown is { BulletPrice: 0, VideosLeft: 0, MissionsNeeded: 0 };
        txt_select_thisweapon_byMission.Object.IsOn = !isOwned && (Shown.MissionsNeeded > 0 || needsCards);
        txt_select_thisweapon_byMission.Text = needsCards
            ? LoadLanguage.Format("COLLECT_CARDS", cards)
            : LoadLanguage.Format("UNLOCKONCHAPTERX", Shown.MissionsNeeded);
        cardstounlocktext_infounlock.Object.IsOn = !isOwned && !needsCards && Shown.Card?.porcentajeAparicion > 0;
        cardstounlocktext_infounlock.Text = LoadLanguage.Format("OR_COLLECT_CARDS", cards);

        if (MLoadMission.missionconfigData is { } mission)
        {
            missionLoadout.Show(mission);
            var mode = MissionBriefing.ModeOf(mission);
            string? imposed = Shown.Weapon != null ? MLoadMission.ImposedWeapon?.weapon_name : MLoadMission.ImposedCharacter?.name;
            // An item that the mission imposes is compared by name, otherwise the way to fight
            // decides. The note appears only for owned items, as the others can't be taken anyway.
            otherClass.Object.IsOn = isOwned && (imposed != null ? imposed != Shown.Name : Shown.Mode != mode);
            string taken = imposed ?? MissionBriefing.RoleKey(mode);
            otherClass.Text = LoadLanguage.Format("MISSION_TAKES", LoadLanguage.gettext(taken));
        }

        tiles.ForEach(tile => tile.UpdateChar(isShown: tile.Item == Shown));
        dots.GetAllInChildren<btn_Equipo_miniselect>().ForEach(dot => dot.UpdateIcon(Shown));
        WeaponStatsPanel.ShowWeaponStats(Shown.Weapon);
        UpdateYourBullets();
    }
}
