/*
 * Presents a single card's hero or weapon, with its stars, level and perks or stats. Open spawns
 * the window and hands it the card; the caller may set further fields until OnStarted reads them
 * on the next frame. Greet uses that gap to mark the window as new and to attach the reward screen
 * that waits. OnStarted builds what is made once, and Refresh rewrites the texts. CloseThisWindow
 * is the way out for the back key too, and lets a waiting reward screen go on.
 */
namespace Halvex.Game;

/// The window that presents one hero or weapon: after a reward has unlocked it, or when the player asks.
public class CanvasUINuevoPersonaje : MenuScreen, IBackButtonHandler
{
    /// The heroes and weapons up to this id are the player's from the start.
    const int LastStarter = 4;
    const float WalkingSpeed = 1;
    const float FanfareSeconds = 1.2f;

    public DataCard cartalinked;

    /// The reward screen that waits for this window.
    public CanvasUIRecompensa? myuirecompensa;
    public bool show_btn_select;
    public bool show_btn_continue = true;

    public FigureView figure;
    public Label title;
    public ItemHeading heading;
    public Label actualranktext;
    public uicharacterstarslevel stars;
    public SceneObject heroPart;
    public PerkRow perks;
    public barraUISkillModified skilltemplate;
    public WeaponStatsUI WeaponStats;
    public SceneObject bulletRain;
    public SceneObject btn_continue;
    public SceneObject btn_select_obj, select_no_obj, select_yes_obj;

    Unlockable? item;
    bool isNew;

    public int BacksCounter { get; set; }

    /// It fills itself on the next frame, so the caller may still change its fields.
    public static CanvasUINuevoPersonaje Open(DataCard card)
    {
        var window = Resources.Spawn<CanvasUINuevoPersonaje>("KorvanePrefabs/CanvasUIDetailPersonaje")!;
        window.cartalinked = card;
        return window;
    }

    /// With a fanfare, for a hero or a weapon that has just become the player's.
    public static IEnumerator Greet(DataCard card, CanvasUIRecompensa? waiting = null)
    {
        // Stays set until the equipment screen starts and clears it.
        Korvane.hasNewCharacterOrWeapon = true;
        SceneObject? fanfare = Resources.Spawn(
            card.weapon_owned != null ? "KorvanePrefabs/CanvasUINewWeapon" : "KorvanePrefabs/CanvasUINuevoPersonaje");

        yield return Wait.RealSeconds(FanfareSeconds);
        // These fields are set in the same frame as Open, before OnStarted reads them. The fanfare
        // goes only afterwards, so that the window is already there to take its place.
        CanvasUINuevoPersonaje window = Open(card);
        (window.isNew, window.myuirecompensa, window.show_btn_select) = (true, waiting, true);
        fanfare?.Destroy();
    }

    public void SelectThis()
    {
        item?.Equip();
        figure.Hero?.Victory();
        (select_no_obj.IsOn, select_yes_obj.IsOn) = (false, true);
    }

    public void CloseThisWindow()
    {
        CanvasUIUpper.instance?.Dismiss(this);
        Object.Destroy();
        myuirecompensa.Live?.ContinueAfterUnlock();
    }

    public bool CanHandleBack() => true;

    public void OnBack() => CloseThisWindow();

    protected override void OnStarted()
    {
        // While a reward screen waits, no back button is asked for.
        CanvasUIUpper.instance?.show_backButton(this, doshowback: myuirecompensa == null);
        item = Unlockable.Of(cartalinked);
        btn_continue.IsOn = show_btn_continue;
        // Id 4 hides the button and 5 allows it. Without an item the id is null, and null > 4 is
        // false, so the button stays hidden.
        btn_select_obj.IsOn = show_btn_select && (item?.Character?.id ?? item?.Weapon!.id) > LastStarter;
        heroPart.IsOn = bulletRain.IsOn = item?.Character != null;
        WeaponStats.Object.IsOn = item?.Weapon != null;
        if (item == null) return;

        // The rarity counts from 0, so the lowest one still gets a star.
        stars.UpdateLevel((int)cartalinked.rareza + 1);
        if (item.Character != null) create_character(item.Character);
        else figure.Show(item.Weapon!);
        Refresh();
    }

    protected override void Refresh()
    {
        if (item == null) return;

        // Only a fresh unlock has a title; a window opened to look something up leaves it empty.
        title.Text = !isNew ? "" : LoadLanguage.gettext(item.Weapon != null ? "NEW WEAPON!" : "NEW CHARACTER!");
        heading.Show(item);
        actualranktext.Text = CardTexts.Level(LoadCartas.LevelCard(cartalinked) + 1);
        WeaponStats.ShowWeaponStats(item.Weapon);
    }

    /// <summary>
    /// Called from OnStarted and not from Refresh, because it adds skill rows without removing
    /// earlier ones; a second call would double them. The card needs at least one entry in
    /// nivelesMejora.
    /// </summary>
    void create_character(DataCharacter hero)
    {
        figure.Show(hero);
        if (figure.Hero is { canRunOnMenu: true } walker) walker.SetSpeed(WalkingSpeed);
        perks.Show(hero);
        // The values are factors, so 1 changes nothing and gets no row. A factor of 1.25 is passed
        // on as 0.25 to be written as a percentage.
        foreach (var change in cartalinked.nivelesMejora[0].SkillModificadas.Where(change => change.ValorToModify != 1))
        {
            barraUISkillModified row = skilltemplate.Copy(skilltemplate.Transform.Parent);
            string percent = CardTexts.Percent(change.ValorToModify - 1);
            row.Object.IsOn = true;
            row.UpdateBarActualMax(change.habilidadTomodify.name, change.ValorToModify, percent, percent, positiveisUP: true);
        }
    }
}
