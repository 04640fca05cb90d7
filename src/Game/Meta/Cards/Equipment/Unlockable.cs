namespace Halvex.Game;

/// A hero or a weapon as the equipment screen sees it: what it is, whether the player owns it, and how he can get it.
public sealed record Unlockable
{
    string purchaseKey = "", placement = "";
    int videos;

    Unlockable() { }

    public DataCharacter? Character { get; private init; }
    public DataWeapon? Weapon { get; private init; }
    public DataCard Card { get; private init; }
    public modeplayer.mode_player Mode { get; private init; }

    /// The ways to get it; 0 where there is none. The first of the three that it has decides, and cards always do.
    public int BulletPrice { get; private init; }
    public int MissionsNeeded { get; private init; }
    public int VideosLeft => videos > 0 ? Math.Max(videos - Prefs.GetInt(placement, 0), 0) : 0;
    public int CardsNeeded { get; private init; }

    public string Name => Character?.name ?? Weapon!.weapon_name;
    public string Description => Character?.description ?? Weapon!.description;
    public Picture? Face => TextureSpriteManager.GetSpriteFromAsset(Character?.image_face_delayed ?? Weapon?.image_face_delayed);
    public int CardsHeld => Card == null ? 0 : LoadCartas.GetCombinedDataCard(Card).count;

    public bool IsOwned => IsPaid || (Card != null && CardsHeld >= CardsNeeded);

    public bool IsEquipped =>
        Character != null ? LoadCartas.SelectedCharacter(Mode) == Character : LoadCartas.SelectedWeapon(Mode) == Weapon;

    /// Where payments are noted: with bullets, and with videos.
    public IEnumerable<string> Preferences => [purchaseKey, placement];

    bool IsPaid => BulletPrice > 0 ? Prefs.GetInt(purchaseKey, 0) >= 1
        : MissionsNeeded > 0 ? Korvane.HasReached(MissionsNeeded)
        : videos > 0 && VideosLeft == 0;

    public static Unlockable Of(DataCharacter hero) => new()
    {
        Character = hero,
        Card = hero.CardLinkedToUnlock,
        Mode = hero.tipoPlayer,
        BulletPrice = hero.numBulletsToUnlock,
        MissionsNeeded = hero.zs_nextmissionID_ToUnlock,
        CardsNeeded = hero.numCardsToUnlock,
        purchaseKey = $"character{hero.id}purchased",
        placement = hero.ad_placementID,
        videos = hero.numvideosAdsToUnlock,
    };

    public static Unlockable Of(DataWeapon weapon) => new()
    {
        Weapon = weapon,
        Card = weapon.CardLinkedToUnlock,
        Mode = weapon.tipoPlayer,
        BulletPrice = weapon.numBulletsToUnlock,
        MissionsNeeded = weapon.zs_nextmissionID_ToUnlock,
        CardsNeeded = weapon.numCardsToUnlock,
        purchaseKey = $"weapon{weapon.id}purchased",
        placement = weapon.ad_placementID,
        videos = weapon.numvideosAdsToUnlock,
    };

    public static Unlockable? Of(DataCard? card) =>
        card?.character_owned != null ? Of(card.character_owned) : card?.weapon_owned != null ? Of(card.weapon_owned) : null;

    /// What he carries is no longer new to him.
    public void Equip()
    {
        if (Character != null) LoadCartas.SetActualCharacter(Character);
        else LoadCartas.SetActualWeapon(Weapon!);
        if (Card != null) LoadCartas.SetCharacterOrWeaponUnlocked(Card);
        SavedData.saveAllDataLocal();
    }

    /// Pays, and equips it. False when the player has too few bullets.
    public bool Buy()
    {
        if (Korvane.bulletsGamblit < BulletPrice) return false;

        SavePoint.After(() =>
        {
            Korvane.AddBulletsGamblit(-BulletPrice);
            CountAsBought();
            Equip();
        });
        return true;
    }

    public void CountAsBought() => Prefs.SetInt(purchaseKey, 1);

    /// The video counts also when whoever asked for it has gone. The last one equips.
    public void WatchVideo(Action then) => RewardedVideo.Request(placement, () =>
    {
        Prefs.SetInt(placement, Prefs.GetInt(placement, 0) + 1);
        if (IsOwned) Equip();
        else Prefs.Save();
        then();
    });
}
