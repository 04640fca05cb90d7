/*
 * Ties the skill tiles to the totals beside them. OnStarted subscribes to every tile: opening one
 * closes the rest, and a change in one goes through ShowTotals to the sums, the combat level, the
 * notifications and the hint to get more cards. Refresh rereads the tiles first, since the hint
 * counts their flags.
 */
namespace Halvex.Game;

/// The team screen: the ten skills, and what they add up to.
public class SkillMenuController : MenuScreen, IBackButtonHandler
{
    const float HintDelay = 0.1f;

    public List<SkillUI> skill_list = [];
    public CombatLevelUI mycombatlevelui;
    public PanelSkillModificadas panelskill_equipo;
    public SceneObject showMoreCardsOBJ;
    public bool HandleBackBt = true;

    public int BacksCounter { get; set; }

    public void CheckNeedMoreCards()
    {
        int count = skill_list.Count(tile => tile.CanBeUpgraded);
        Log.Info($"[SkillMenuController] counter_cards_to_upgrade: {count}");
        showMoreCardsOBJ.IsOn = count == 0 && MenuRoutes.IsMarketOpen;
        if (showMoreCardsOBJ.IsOn) CanvasUIUpper.Obtain().Show_Tag_More_Cards();
        else CanvasUIUpper.Obtain().tag_get_more_cards.IsOn = false;
    }

    public void GetMoreCards() => MenuRoutes.ToMarket();

    public void CloseTiles() => skill_list.ForEach(tile => tile.PressOut_Skill());

    public bool CanHandleBack() => HandleBackBt;

    public void OnBack()
    {
        // With a tile open, back only closes it; the next press leaves the screen.
        if (skill_list.Exists(tile => tile.IsOpen)) CloseTiles();
        else MenuRoutes.Back();
    }

    protected override void OnStarted()
    {
        CanvasUIUpper.Obtain().show_backButton(this);
        foreach (SkillUI tile in skill_list)
        {
            // Opened comes before the tile opens itself, so closing all of them does not undo the
            // press.
            tile.Opened += CloseTiles;
            tile.SkillChanged += ShowTotals;
        }
        ShowSums();
        // CanBeUpgraded stays false until a tile has run UpdateInfo in its own OnStarted, so
        // counting here at once could miss tiles.
        Invoke(nameof(CheckNeedMoreCards), HintDelay);
    }

    protected override void Refresh()
    {
        skill_list.ForEach(tile => tile.UpdateInfo());
        ShowSums();
        CheckNeedMoreCards();
    }

    void ShowTotals()
    {
        ShowSums();
        mycombatlevelui.UpdateLevelCombat();
        CanvasUIUpper.Obtain().checkEquipoNotifications();
        CheckNeedMoreCards();
    }

    void ShowSums()
    {
        LoadCartas.UpdateActualCharacterDatabyMode();
        LoadCartas.UpdateActualWeaponsDatabyMode();
        LoadCartas.UpdateHabilidadesGlobales();
        panelskill_equipo.CardWithhabilidadesToShow = LoadCartas.habilidades_globales;
        panelskill_equipo.CreateBars();
    }
}
