/*
 * Fills a popup about one card. Open spawns it, gives it the card and destroys it on closing;
 * Refresh leads to UpdateInfo, which decides whether the card may be named and which of
 * ShowLevels, ShowBonuses or ShowCharge describes it. For heroes, weapons and skills it also
 * starts ListSources, a routine that adds the places to find the card row by row. Because that
 * routine outlives the call, each update stops it before building the list again.
 */
using static Halvex.Game.DataCard;

namespace Halvex.Game;

/// Explains one card: what it does now and at its next level, where more of it can be found, and where it helps.
public class CanvasUICardMissionInfo : MenuPopup
{
    const float ListDelay = 0.75f, RowInterval = 0.05f;
    const float FullHeight = 500;
    const int MostLockedRows = 5;
    const string MarketGate = "mission_7";

    public DataCard mydatacard;
    public Box window;
    public CartaUI card;
    public Label titlecard, category, descriptioncard;

    public SceneObject skill_menu_obj;
    public Label levelcard, levelcard2;
    public canvasuidetail_uimejora firstRow, secondRow;
    public PerkRow character_obj;

    public SceneObject perkObj;
    public Label perkvalue, perk_consejo;
    public ChargeBar perkfillbar;

    /// Shown for a card that has a film. None has.
    public SceneObject? videoobj;

    public SceneObject whereToFind, missions;
    public canvasui_scrollmisiondetail blackmarket_detail, missiondetail_template;

    public event Action? OnCloseDetail;

    /// `control` is what the analytics call the button that was pressed.
    public static CanvasUICardMissionInfo Open(DataCard card, string? control = null)
    {
        if (control != null) Metricas.AddUIInteraction(control, Korvane.currentScreen.ToString(), "info");
        var popup = Resources.Spawn<CanvasUICardMissionInfo>("KorvanePrefabs/CanvasUICardDetailMissions")!;
        // Set before the popup opens, because UpdateInfo reads the card without a check for null.
        popup.mydatacard = card;
        popup.Open(() =>
        {
            // Listeners are told while the popup still exists; it is destroyed after them.
            popup.OnCloseDetail?.Invoke();
            popup.Object.Destroy();
        });
        return popup;
    }

    public override void Refresh() => UpdateInfo();

    public void PressOpenGoldSubscription()
    {
        Close();
        CanvasUIUpper.instance?.OpenGoldSubscriptionGold();
    }

    public void UpdateInfo()
    {
        // Rests on the order of the categories: those up to carta_weapon get levels or bonuses and
        // a list of sources. A category added before it would join them.
        bool isCollected = mydatacard.categoria <= _categoria.carta_weapon;
        // Collected cards and goods are named even if the player has never had them; other cards
        // stay hidden until LoadCartas knows them.
        bool isKnown = isCollected || mydatacard.IsGoods() || LoadCartas.IsKnown(mydatacard);
        card.ShowHiddenIfCardIsLock = !isKnown;
        card.UpdateCarta(mydatacard);
        card.newcard_text?.Object.IsOn = false;
        titlecard.Text = LoadLanguage.Upper(isKnown ? mydatacard.name : "UNKNOWN CARD");
        descriptioncard.Say = isKnown ? mydatacard.description : "find the card in the game to show more information";
        category.Text = CardTexts.Category(mydatacard);
        category.Color = CardTones.Of(mydatacard).Main;

        videoobj?.IsOn = mydatacard.video_streaming != "";
        skill_menu_obj.IsOn = whereToFind.IsOn = isCollected;
        // Takes off the height of the block that is hidden: with a block of 180, 500 becomes 320.
        window.Height = isCollected ? FullHeight : FullHeight - Box.Of(whereToFind).Height;
        perkObj.IsOn = mydatacard.perkability != null;
        character_obj.Show(mydatacard.character_owned);
        if (mydatacard.categoria == _categoria.carta_habilidad) ShowLevels();
        else if (isCollected) ShowBonuses();
        else if (perkObj.IsOn) ShowCharge();

        // The old routine must stop before its rows go, or it would add the rest of its rows to
        // the new list.
        StopAllRoutines();
        foreach (var row in missions.GetAllInChildren<canvasui_scrollmisiondetail>()) row.Object.Destroy();
        if (isCollected) StartRoutine(ListSources());
    }

    /// <summary>
    /// The value is a factor, so 1.2 is a bonus of 0.2. Only the level's first skill counts.
    /// </summary>
    static float Bonus(DataMejora level) => level.SkillModificadas[0].ValorToModify - 1;

    void ShowLevels()
    {
        List<DataMejora> levels = mydatacard.nivelesMejora;
        int level = LoadCartas.LevelCard(mydatacard);
        // level counts from 0 and is shown from 1. At the top, next is the last level again: of
        // five levels, level 4 gives index 4 for both, canGrow is false and the row reads MAX.
        DataMejora now = levels[level], next = levels[Math.Min(level + 1, levels.Count - 1)], last = levels[^1];
        bool canGrow = now.NivelCombate < last.NivelCombate;
        string max = LoadLanguage.gettext("MAX");

        levelcard.Text = CardTexts.Level(level + 1);
        levelcard2.Text = canGrow ? CardTexts.Level(level + 2) : "";
        firstRow.Show(mydatacard.name, level > 0 ? CardTexts.SignedPercent(Bonus(now)) : "-",
            canGrow ? CardTexts.SignedPercent(Bonus(next)) : max);
        firstRow.Fill(Bonus(now), Bonus(next), Bonus(last));
        secondRow.Show("COMBAT LEVEL", level > 0 ? $"+{now.NivelCombate}" : "-", canGrow ? $"+{next.NivelCombate}" : max);
        secondRow.Fill(now.NivelCombate, next.NivelCombate, last.NivelCombate);
    }

    /// Heroes and weapons have one level, with one or two bonuses.
    void ShowBonuses()
    {
        levelcard.Text = levelcard2.Text = "";
        List<DataModifySkill> bonuses = mydatacard.nivelesMejora[0].SkillModificadas;
        foreach (var (index, row) in new[] { firstRow, secondRow }.Index())
        {
            // Hides the second row when the card has a single bonus.
            row.Object.IsOn = index < bonuses.Count;
            if (bonuses.ElementAtOrDefault(index) is { } bonus) row.Show(bonus);
        }
    }

    void ShowCharge()
    {
        float charge = mydatacard.perkability_valueToApply;
        string sentence = LoadLanguage.gettext("This card increases the charge level by");
        perk_consejo.Text = $"{sentence} <size=30><color=#BFED2EFF>{CardTexts.Percent(charge)}</color></size>";
        // perkability is not null here, as UpdateInfo calls this only when perkObj is on.
        perkvalue.Text = CardTexts.SignedPercent(charge) + mydatacard.perkability!.sufijo;
        perkfillbar.Show(charge, mydatacard.perkability.MinporcentajeToApply);
    }

    /// The market, then the missions for which the card is recommended and that have been played, the latest first.
    IEnumerator ListSources()
    {
        // The market row opens with the normal version of the gate mission; a win on hard is not
        // asked for.
        bool isOpen = Campaign.IsWon(MarketGate, hard: false);
        blackmarket_detail.UpdateUI(LoadLanguage.gettext("Black Market"), MenuRoutes.Market, isOpen);
        yield return Wait.RealSeconds(ListDelay);

        int locked = 0;
        // A card without a list of missions gives null, which is read as an empty list.
        foreach (string mission in Enumerable.Reverse(LoadCartas.GetListMissions_FromCard(mydatacard.id) ?? []))
        {
            if (!SavedData.LoadBool(mission + "_isplayed", false)) continue;

            // Done before Left is read, so that the row shows the replays as they stand now.
            Replays.Regenerate(mission);
            canvasui_scrollmisiondetail row = missiondetail_template.Copy(missiondetail_template.Transform.Parent);
            row.Object.IsOn = missions.IsOn = true;
            row.UpdateUI(MLoadMission.Get_Full_Name_Mission(mission), mission, Replays.Left(mission) > 0);
            // Only unavailable rows count towards the limit. The fifth of them is still shown and
            // ends the list, while rows that can be played are not limited.
            if (!row.isavailable && ++locked == MostLockedRows) break;
            // Lets the rows appear one after another; real seconds keep the list going even if
            // game time is paused.
            yield return Wait.RealSeconds(RowInterval);
        }
    }
}
