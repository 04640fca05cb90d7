/*
 * Runs the screen on which heroes and weapons are browsed. Ask stores the wanted view in static
 * fields before the screen is entered; OnStarted then prepares the cards and calls Open. Open
 * builds the strip through BuildStrip and shows one item through Present, which sets Shown and
 * ends in Refresh. Later choices come in through Show. Over a mission's start panel, Close only
 * switches the screen off, and Open brings it back without OnStarted.
 */
using static Halvex.Game.modeplayer;

namespace Halvex.Game;

/// Where heroes and weapons are looked at, unlocked, chosen and upgraded: over the start panel of a mission, or by itself.
public partial class SceneEquipmentController : MenuScreen, IBackButtonHandler
{
    /// The values of `Korvane.openEquipment`.
    public const int Characters = 1, MainSlot = 2, SniperSlot = 3;

    /// The main strip shows rifles, or in their place what a mission with a launcher or a drone is fought with.
    static mode_player mainWeapons;

    public FigureView figure;
    public ChapterScenery scenery;

    /// All that is hidden for a clear view of the figure.
    public SceneObject panels;
    public Button btn_showhidepanel;
    public CharacterPoseControlUI PhotocallControl;

    /// By view.
    public List<Button> MainButtons = [];
    public TileStrip strip;
    public EquipmentTile btn_characterselector_template, btn_weaponselector_template;
    public btn_Equipo_miniselect dotTemplate;
    public Transform dots;
    public ItemHeading heading;
    public SceneObject PerksPanel;
    public PerkRow perks_availables_seleted;
    public PanelSkillModificadas panelskill_selected;
    public WeaponStatsUI WeaponStatsPanel;
    public CanvasAnimation fx_changeline_selected;
    public Label txt_yourbullets;
    public SceneObject btn_market;

    /// Each way to fight has a hero of its own, and the mission decides between them.
    public MissionLoadout missionLoadout;
    public SceneObject missionDecides;
    public Label otherClass;

    /// <summary>
    /// In the order of the strip, which ShowNeighbour relies on. BuildStrip replaces the contents
    /// whenever a view is opened.
    /// </summary>
    readonly List<EquipmentTile> tiles = [];
    CanvasUIUpper UpperUI;
    /// <summary>
    /// Null when the screen stands by itself; Close then goes back through the menus instead of to
    /// a start panel.
    /// </summary>
    CanvasUIInicio? canvasinicio;

    public Unlockable Shown { get; private set; }
    public int BacksCounter { get; set; }

    /// Who goes into the mission at hand, and with what.
    public static (DataCharacter?, DataWeapon?) Selection
    {
        get
        {
            // Without a mission there is a hero for the default mode and no weapon. With one, what
            // the mission imposes goes before the player's own choice.
            if (MLoadMission.missionconfigData is not { } mission) return (LoadCartas.SelectedCharacter(default), null);
            mode_player mode = MissionBriefing.ModeOf(mission);
            return (MLoadMission.ImposedCharacter ?? LoadCartas.SelectedCharacter(mode),
                MLoadMission.ImposedWeapon ?? LoadCartas.SelectedWeapon(mode));
        }
    }

    /// Comes before each way in. No mode is asked for where no mission has been chosen.
    public static void Ask(int view, mode_player mode = default) =>
        (Korvane.openEquipment, mainWeapons) = (view, mode == mode_player.sniper ? default : mode);

    public void OpenCharacters() => Open(Characters);

    public void OpenWeapons() => Open(MainSlot);

    public void OpenWeaponsSniper() => Open(SniperSlot);

    public void Show(Unlockable item)
    {
        // Presses during a drag are ignored, so that sliding the strip doesn't choose the tile
        // under the finger.
        if (strip.isDragging || item == Shown) return;

        Present(item);
        strip.Centre(tiles.Find(tile => tile.Item == item)!.Transform, atOnce: false);
    }

    /// The neighbour on the strip: 1 is the next, -1 the one before.
    public void ShowNeighbour(int direction)
    {
        Ui.RestFocus(btn_showhidepanel);
        int position = tiles.FindIndex(tile => tile.Item == Shown);
        // Adding the count before taking the remainder keeps a step back from going negative: with
        // 5 tiles, -1 from position 0 gives 4, and 1 from position 4 gives 0.
        Show(tiles[(position + direction + tiles.Count) % tiles.Count].Item);
    }

    public void ShowHidePanels()
    {
        panels.IsOn = !panels.IsOn;
        btn_showhidepanel.Say = panels.IsOn ? "HIDE ALL PANELS" : "SHOW ALL PANELS";
        // Pose mode needs a hero. With none on the figure the panels still go away, but no poses
        // are offered.
        if (panels.IsOn) PhotocallControl.HidePoseMode();
        else if (figure.Hero is { } hero) PhotocallControl.StartPoseMode(hero);

        // The bar stays on, since it hears the back key.
        if (PhotocallControl.Object.IsOn) UpperUI.Hide();
        else UpperUI.Show();
    }

    public void ShowInfoCard() =>
        CanvasUICardMissionInfo.Open(Shown.Card, (Shown.Character != null ? "character_" : "weapon_") + Shown.Name);

    public void showdetail3D() => CanvasUINuevoPersonaje.Open(Shown.Card);

    public void Press_GotoBlackMarket() => MenuRoutes.ToMarket();

    public void UpdateYourBullets() => txt_yourbullets.SetNumber(Korvane.bulletsGamblit);

    /// Back to the start panel.
    public void Close()
    {
        if (MenuRoutes.IsLeaving || AppExitManager.IsNativePopupOnForeground) return;
        if (canvasinicio == null)
        {
            MenuRoutes.Back();
            return;
        }
        // An outdated scene can't simply be uncovered again, so the mission is restarted.
        if (canvasinicio.IsSceneOutdated)
        {
            MenuRoutes.RestartMission();
            return;
        }

        // The mission's scene is still valid: the player in it takes over the upgrades made here,
        // the start panel comes back, and this screen is only switched off so that Open can use it
        // again.
        SceneController.instance.Live?.myplayercontrol.TakeUpgrades();
        UpperUI.Dismiss(this);
        SetCanvasInicio(true);
        Object.IsOn = false;
    }

    public bool CanHandleBack() => true;

    public void OnBack()
    {
        // With the panels hidden, the first back only brings them back; the next one closes the
        // screen.
        if (panels.IsOn) Close();
        else ShowHidePanels();
    }

    protected override void OnStarted()
    {
        Korvane.hasNewCharacterOrWeapon = false;
        // These three come before Open, which looks for the equipped item to show first.
        LoadCartas.UpdateCombinedCards();
        LoadCartas.UpdateActualCharacterDatabyMode();
        LoadCartas.UpdateActualWeaponsDatabyMode();
        // Has to be set before Open, which makes the start panel stand aside.
        canvasinicio = CanvasUIInicio.instance;
        var mission = MLoadMission.missionconfigData;
        (scenery.Chapter, scenery.Place) = (mission?.capitulo_id ?? Campaign.CurrentChapter().id, mission?.scene ?? "");
        btn_market.IsOn = MenuRoutes.IsMarketOpen;
        (missionLoadout.Object.IsOn, missionDecides.IsOn) = (mission != null, mission == null);
        // Anything but the hero and sniper views, such as a value of 0 that was never set, opens
        // the main weapons.
        Open(Korvane.openEquipment is Characters or SniperSlot ? Korvane.openEquipment : MainSlot);
        Warmup.LookAhead(() => LoadCartas.mycharacters.characterslist.Select(hero => hero.formenus_prefab_delayed?.Value));
    }

    protected override void OnDestroyed()
    {
        LoadCartas.UnloadDataCharacters();
        LoadCartas.UnloadDataWeapons();
    }

    /// Also the way in for a start panel that has opened this screen before.
    public void Open(int view)
    {
        // Changing tabs comes through here as well, so each step must bear being repeated while
        // the screen is open. The view is stored so that it is remembered outside this screen.
        Korvane.openEquipment = view;
        Object.IsOn = true;
        UpperUI = CanvasUIUpper.Obtain();
        // Asked for only while BacksCounter is 0, so that changing tabs doesn't register the
        // screen again.
        if (BacksCounter == 0) UpperUI.show_backButton(this);
        SetCanvasInicio(false);
        Korvane.Navigate(view == Characters ? Korvane.SCREENS.characters : Korvane.SCREENS.weapons);
        // Relies on the buttons standing in the order of the view constants: index 0 is
        // Characters, 1 MainSlot and 2 SniperSlot.
        foreach (var (index, tab) in MainButtons.Index())
            tab.Style = index + Characters == view ? Button.Kind.Main : Button.Kind.Second;

        mode_player slot = view == SniperSlot ? mode_player.sniper : mainWeapons;
        var weapons = LoadCartas.myweapons.weaponslist.Where(weapon => weapon.isAvailable && weapon.modeplayer == slot);
        var heroes = LoadCartas.mycharacters.characterslist;
        BuildStrip(view == Characters ? heroes.Select(Unlockable.Of) : weapons.Select(Unlockable.Of));

        // Starts with the hero who would go into the mission, or with the equipped weapon. If
        // neither is on the strip, the first tile is taken, so the strip must not be empty.
        EquipmentTile first =
            tiles.Find(tile => view == Characters ? tile.Item.Character == Selection.Item1 : tile.Item.IsEquipped) ?? tiles[0];
        // Present and not Show, because new tiles need their state even if the item was already on
        // show.
        Present(first.Item);
        strip.Centre(first.Transform, atOnce: true);
    }

    /// <summary>
    /// With true the start panel, the player's camera and the battle screen's navigation come back;
    /// with false the panel and the camera make way for this screen.
    /// </summary>
    void SetCanvasInicio(bool target)
    {
        canvasinicio.Live?.StandAside(!target);
        CameraPlayerLinks.instance.Live?.CamaraPlayerLocal_cam.Enabled = target;
        if (target) Korvane.Navigate(MenuRoutes.BattleScreen);
    }

    /// <summary>
    /// The tile list is cleared together with the strip, or it would keep tiles that are being
    /// destroyed. Tiles and dots are added in the same order.
    /// </summary>
    void BuildStrip(IEnumerable<Unlockable> items)
    {
        strip.Transform.DestroyChildren();
        dots.DestroyChildren();
        tiles.Clear();
        foreach (Unlockable item in items)
        {
            EquipmentTile tile =
                (item.Character != null ? btn_characterselector_template : btn_weaponselector_template).Copy(strip.Transform);
            tile.Fill(this, item);
            tiles.Add(tile);
            dotTemplate.Copy(dots).Fill(this, item);
        }
    }

    void Present(Unlockable item)
    {
        // Must be set before Refresh, which reads everything from Shown.
        Shown = item;
        if (item.Character != null) figure.Show(item.Character);
        else figure.Show(item.Weapon!);
        PerksPanel.IsOn = item.Character != null;
        WeaponStatsPanel.Object.IsOn = item.Weapon != null;
        // For a weapon this passes null, which clears the previous hero's perks from the row.
        perks_availables_seleted.Show(item.Character);
        panelskill_selected.CardWithhabilidadesToShow = item.Card != null ? [item.Card] : null;
        panelskill_selected.CreateBars();
        fx_changeline_selected.Starting();
        Refresh();
    }
}
