/*
 * Switches the hub's own hero off and puts one of two panels in its place: the starter offer's
 * tile, or a hero and weapon with a countdown. Activate takes up the saved pair or has another
 * drawn, CreateNewHero puts it on the stand and starts CountDown, and that ends in ShowNextPair,
 * which begins the next round. When no pair can be drawn, ownHero comes back. The pair lives in
 * idhero and idweapon, which are saved with its end time so that it outlasts a restart.
 */
namespace Halvex.Game;

/// Takes the place of the hub's own hero: for some hours one hero and one weapon, sold together. A newer player sees the
/// starter pack there while it runs.
public class canvasuimenupersonaje : MenuScreen
{
    /// The featured pair, as places in the catalogues.
    public const string HeroKey = "feature_idhero", WeaponKey = "feature_idweapon";

    /// <summary>
    /// The second at which the pair ends, on the clock of convert_seconds_timenow.
    /// </summary>
    const string EndKey = "next_feature_hero";
    const float MenuScale = 0.95f;
    const float CameraPace = 2;

    public Transform? mainmenuRect;
    public Vector3 Offset;

    /// What gives way to this panel.
    public List<SceneObject?> ownHero = [];
    public SceneObject mycanvasuicharacter, mycanvasuipack;
    public FigureView figure;
    public Image name_image;
    public Label weaponName, description;
    public bool isRunning = true;
    public Vector3 pointIn, pointOut;
    /// <summary>
    /// In seconds: 10800 is three hours.
    /// </summary>
    public int TimeToNewHero = 10800;
    public string ManualPack = "featured_hero";
    public TextGraphic PrizeBtText;
    public OfferPack offerPack;
    public OfferPopUp offerpopup;
    public Transform infoPackTR;

    int idhero, idweapon;
    bool IsOut;

    static List<DataCharacter> Heroes => LoadCartas.mycharacters.characterslist;

    static List<DataWeapon> Weapons => LoadCartas.myweapons.weaponslist;

    static long SecondsLeft => SavedData.LoadLong(EndKey) - ConvertTime.convert_seconds_timenow();

    /// <summary>
    /// Owning both ends the pair before its time. Both indexes must be valid here, so Activate
    /// checks them first.
    /// </summary>
    bool IsPairOver => SecondsLeft < 1 || HasBoth(Heroes[idhero], Weapons[idweapon]);

    protected override void OnStarted()
    {
        Object.IsOn = Campaign.IsWon("mission_5", hard: false) && Korvane.isUserWithABTest_FeaturedHero;
        if (!Object.IsOn) return;

        mainmenuRect?.LocalScale = new(MenuScale);
        mainmenuRect?.LocalPosition += Offset;
        ownHero.SwitchAll(false);
        // Once that mission is won the starter offer is not even tried.
        if (Campaign.IsWon("mission_trendesierto_5", hard: false) || !ShowStarterOffer()) Activate();
    }

    protected override void Refresh()
    {
        if (mycanvasuicharacter.IsOn) NamePair();
        if (!mycanvasuipack.IsOn) return;

        // ShowStarterOffer adds a new tile, so the old one has to go first or two would stand
        // there.
        infoPackTR.GetInChildren<OfferPackItemUI>()!.Object.Destroy();
        if (!ShowStarterOffer()) ShowOwnHero();
    }

    protected override void OnFrame()
    {
        if (!mycanvasuicharacter.IsOn) return;

        Transform camera = figure.Stand.orbit;
        // A share of the distance that is left, so the camera slows as it arrives: at 60 frames a
        // second about 3% a frame. The clamp keeps a frame longer than half a second from
        // overshooting.
        float share = Maths.Clamp01(CameraPace * Time.Delta);
        camera.LocalPosition = Vector3.Lerp(camera.LocalPosition, IsOut ? pointOut : pointIn, share);
    }

    public void Activate()
    {
        (idhero, idweapon) = (SavedData.LoadInt(HeroKey, -1), SavedData.LoadInt(WeaponKey));
        // An unsaved hero loads as -1, which gives null here, as does an index past the end of a
        // catalogue.
        bool isKnown = Heroes.ElementAtOrDefault(idhero) != null && Weapons.ElementAtOrDefault(idweapon) != null;
        mycanvasuicharacter.IsOn = true;
        // Starting from the far point lets the camera glide in once CreateNewHero clears IsOut.
        figure.Stand.orbit.LocalPosition = pointOut;
        if (isKnown && !IsPairOver) CreateNewHero();
        else ShowNextPair();
    }

    /// Draws a pair of which the player lacks at least one. While there is a choice, it is another hero than the last, and
    /// nothing that he has. False when he has all that could be featured.
    public bool GenerateNewHeroId()
    {
        DataCharacter? last = Heroes.ElementAtOrDefault(idhero);
        List<DataCharacter> heroes = Heroes.FindAll(hero =>
            hero.availableOnFeatured && WeaponsOf(hero).Exists(weapon => !HasBoth(hero, weapon)));
        if (heroes.Count == 0) return false;

        // The order of the wishes matters. If the last hero is the only one not owned, the first
        // wish drops him, the second finds nobody, and an owned hero with a missing weapon is
        // drawn.
        DataCharacter hero = Draw(heroes, one => one != last, one => !Unlockable.Of(one).IsOwned);
        idhero = Heroes.IndexOf(hero);
        // For an owned hero the filter above guarantees a weapon that is not owned, so the pair
        // still lacks something.
        idweapon = Weapons.IndexOf(Draw(WeaponsOf(hero), one => !Unlockable.Of(one).IsOwned));
        SavedData.SaveInt(HeroKey, idhero);
        SavedData.SaveInt(WeaponKey, idweapon);
        SavedData.SaveLong(EndKey, ConvertTime.convert_seconds_timenow() + TimeToNewHero);
        SavedData.saveAllDataLocal();
        return true;
    }

    public void CreateNewHero()
    {
        var (hero, weapon) = (Heroes[idhero], Weapons[idweapon]);
        figure.Show(hero, weapon);
        figure.Hero?.SetSpeed(isRunning && figure.Hero.canRunOnMenu ? 1 : 0);
        name_image.Picture = TextureSpriteManager.GetSpriteFromAsset(hero.image_naming);
        name_image.Object.IsOn = name_image.Picture != null;
        NamePair();
        IsOut = false;
        // Leaves one countdown running, whichever call brought the pair here.
        StopAllRoutines();
        StartRoutine(CountDown());
    }

    public void PressGetHero()
    {
        if (MenuRoutes.IsLeaving) return;

        MenuRoutes.ToMarket();
        Metricas.AddUIInteraction("openHero", $"heroID{idhero}");
    }

    /// The store may answer late: it is the pair of this moment that is bought.
    public void Purchase_Click()
    {
        var (hero, weapon) = (Heroes[idhero], Weapons[idweapon]);
        Metricas.AddUIInteraction(ManualPack, "buy");
        Metricas.AddUIInteraction($"purchaseH{idhero}W{idweapon}", "buy");
        CanvasUIUpper.PurchaseProduct(ManualPack, receipt =>
        {
            if (receipt == null) return;

            // An end time of 0 makes IsPairOver true, so a running CountDown moves on to another
            // pair at its next check.
            SavedData.SaveLong(EndKey, 0);
            _SortedCards heroCards = new(hero.CardLinkedToUnlock, hero.numCardsToUnlock);
            RewardsHelper.Give([heroCards, new(weapon.CardLinkedToUnlock, weapon.numCardsToUnlock)], ManualPack);
        });
    }

    public void PurchaseableItem_OnSelected(PurchaseableItemUI item) => ShowOwnHero();

    void NamePair()
    {
        DataWeapon weapon = Weapons[idweapon];
        // A weapon that needs no cards is not announced as part of the sale.
        weaponName.Text = weapon.numCardsToUnlock > 0 ? "+ " + LoadLanguage.Upper(weapon.weapon_name) : "";
        PrizeBtText.Text = Purchases.PriceText(ManualPack);
    }

    void ShowNextPair()
    {
        if (GenerateNewHeroId()) CreateNewHero();
        else ShowOwnHero();
    }

    void ShowOwnHero()
    {
        mycanvasuicharacter.IsOn = mycanvasuipack.IsOn = false;
        ownHero.SwitchAll(true);
    }

    static List<DataWeapon> WeaponsOf(DataCharacter hero) =>
        Weapons.FindAll(weapon => weapon.availableOnFeatured && weapon.modeplayer == hero.tipoPlayer);

    static bool HasBoth(DataCharacter hero, DataWeapon weapon) =>
        Unlockable.Of(hero).IsOwned && Unlockable.Of(weapon).IsOwned;

    /// By lot. Each wish narrows the choice if anything is left of it.
    static T Draw<T>(List<T> candidates, params ReadOnlySpan<Predicate<T>> wishes)
    {
        foreach (Predicate<T> wish in wishes)
        {
            // A wish that nobody meets is passed over, so a list that starts with candidates never
            // becomes empty.
            if (candidates.FindAll(wish) is { Count: > 0 } wished) candidates = wished;
        }
        return Random.Pick(candidates);
    }

    bool ShowStarterOffer()
    {
        // Unlocking comes before the check, so that an offer earned just now can count as current.
        PurchaseablePackUtils.UnlockAvailableOffers([offerPack], Clock.UtcNow);
        if (!PurchaseablePackUtils.IsCurrent(offerPack)) return false;

        OfferPack level = offerPack.ObtainPack(Clock.UtcNow);
        // ObtainPack may return another level of the chain, so that level's own time and tile are
        // checked. Up to here the screen is untouched, and the caller can fall back.
        if (!PurchaseablePackUtils.IsOfferAvailable(level, Clock.UtcNow) || level.PrefabUIItem == null) return false;

        mycanvasuipack.IsOn = true;
        OfferPackItemUI tile = level.PrefabUIItem.Copy(infoPackTR);
        tile.DefaultPopUp = offerpopup;
        tile.SetPurchaseableItem(level);
        tile.OnPurchase += PurchaseableItem_OnSelected;
        tile.InvokeRepeating(nameof(tile.Refresh), 1, 1);
        return true;
    }

    IEnumerator CountDown()
    {
        string text = Weapons[idweapon].numCardsToUnlock > 0 ? "FEATURE_HERO_DESC" : "FEATURE_HERO_ALONE";
        while (!IsPairOver)
        {
            description.Text = LoadLanguage.Format(text, ConvertTime.convertLongToTimeString(SecondsLeft));
            yield return Wait.Seconds(1);
        }
        // OnFrame now draws the camera back. In the second that follows it covers about 86% of the
        // way, and then the pair changes.
        IsOut = true;
        yield return Wait.Seconds(1);
        ShowNextPair();
    }
}
