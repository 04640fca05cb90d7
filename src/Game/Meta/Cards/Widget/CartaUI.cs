/*
 * Fills a card widget from a DataCard and the player's holdings, and keeps its upgrade marks and
 * countdown going. UpdateCarta is the way in: it clears the last card, fetches the combined data,
 * then calls the private Show methods, which read mycartadata and mycombinedcartadata and so need
 * both to be set. RewardsUI splits the behaviour: on the reward screen copies are counted up and
 * the plain upgrade mark is held back, elsewhere both appear at once. LieFaceDown sets it, so
 * there it has to run before UpdateCarta.
 */
using static Halvex.Game.DataCard;

namespace Halvex.Game;

/// A card as every screen draws it, with what the player holds of it. A widget leaves out the parts that it has no use for.
public partial class CartaUI : Component
{
    const float HiddenAlpha = 0.7f;

    public DataCard mycartadata;
    public CardFace card_obj_front_image;
    public Group? mycanvasgroup;
    public Label? name_text;
    public Label? description_text;

    /// The amount of a currency.
    public Label? vnamemoneytext;
    public Label? perkorteamtext;
    public Label? variascartas_numtext;
    public Label? nivel_carta_text;
    public Label? num_cartas_text;
    public Image? copies_bar;
    public Group? canvasgroup_progresocards;
    public Badge? newcard_text;
    public Label? timeleft_text;
    public Transform? AditionalPrefabRef;
    public SceneObject? obj_incaseHidden;
    public SceneObject? cardselected_obj;
    public SceneObject? btnDetailmissions;
    public SceneObject? upgradeAvailable;
    public SceneObject? upgradeAvailableOro;
    public Label? counterdownOro_time;
    public SceneObject? obj_OnUpgradeCompleted;
    public CanvasAnimation? animCanvasOnUpdate;
    public CanvasAnimation? animCanvasOnClick;

    public bool ShowHiddenIfCardIsLock;
    public bool showPerkorTeamOnUpdate = true;
    public bool ShowinRed;

    /// Off where the card is only on offer, and what the player holds of it does not matter.
    public bool showsUpgrades = true;

    CombinedDataCards mycombinedcartadata;
    SceneObject? aditionalPrefabObj;
    bool isupgradeAvailable;
    string language = "";

    public event Action? OnOpenDetail;

    public bool isselected { get; private set; }

    /// Only these have copies that lead somewhere.
    bool IsCollected => mycartadata.categoria <= _categoria.carta_weapon;

    public void UpdateCarta(bool indicarRareza = false) => UpdateCarta(mycartadata, indicarRareza);

    public void UpdateCarta(ActiveCardList.ActivePerkCardInfo perkinfo)
    {
        // The time is written second, because UpdateCarta switches this label off through
        // ClearData.
        UpdateCarta(perkinfo.datacard);
        Show(timeleft_text, ConvertTime.convertLongToTimeStringShort((long)perkinfo.activeseconds_left));
    }

    /// `numcartasrepes` is the number of copies, or the amount of a currency, that is being handed over.
    public void UpdateCarta(
        DataCard mycarta, bool indicarRareza = false, int numcartasrepes = 0, bool endostiempos = false, bool inpremium = false)
    {
        ClearData();
        mycartadata = card_obj_front_image.Card = mycarta;
        mycombinedcartadata = LoadCartas.GetCombinedDataCard(mycarta);
        bool isHidden = card_obj_front_image.IsHidden = ShowHiddenIfCardIsLock && !LoadCartas.IsKnown(mycarta);
        obj_incaseHidden?.IsOn = isHidden;
        mycanvasgroup?.Alpha = isHidden ? HiddenAlpha : 1;
        animCanvasOnUpdate?.Starting();
        // A locked card stops here. ClearData has already switched off its texts and marks, so no
        // name, amount or progress of the last card is left on it.
        if (isHidden) return;

        CardTones tones = CardTones.Of(mycarta);
        name_text?.Object.IsOn = true;
        WriteName();
        name_text?.Color = indicarRareza ? tones.Light : Color.White;
        if (!ShowHiddenIfCardIsLock) ShowNewBadge(tones);
        if (showPerkorTeamOnUpdate) ShowCategory();
        ShowAmount(numcartasrepes, endostiempos, inpremium);
        if (AditionalPrefabRef != null) aditionalPrefabObj = mycarta.showaditionalprefab?.Copy(AditionalPrefabRef);
        // Goods and temporary cards have no description, copies or upgrades to show, so the rest
        // is left switched off.
        if (mycarta.IsGoods() || mycarta.categoria == _categoria.carta_temporal) return;

        description_text?.Object.IsOn = true;
        description_text?.Say = mycarta.description;
        if (IsCollected) ShowProgress(numcartasrepes, endostiempos);
        if (showsUpgrades) ShowUpgradeMarks();
    }

    /// Takes away all that the last card put on the widget.
    public void ClearData()
    {
        // Both the countdown and the counting routine work on whatever card the widget holds when
        // they wake. Left running, they would write the last card's numbers over the new one, or
        // finish an upgrade in its name.
        CancelInvoke(nameof(UpdateTimeCountdownOro));
        StopRoutine(counting);
        aditionalPrefabObj.Live?.Destroy();
        isupgradeAvailable = false;
        // UpdateCarta switches back on just what the new card uses, so a part that depends on the
        // card and is missing from this list would stay visible on the next one.
        ReadOnlySpan<Entity?> parts =
        [
            name_text, description_text, vnamemoneytext, perkorteamtext, variascartas_numtext, newcard_text, timeleft_text,
            canvasgroup_progresocards, upgradeAvailable, upgradeAvailableOro,
        ];
        foreach (Entity? part in parts)
            part?.Object.IsOn = false;
    }

    public void Selecciona() => Select(true);

    public void Deselecciona() => Select(false);

    public void Desmarca() => cardselected_obj?.IsOn = false;

    public void Card_ActivateAnimation() => animCanvasOnClick?.Starting();

    /// <summary>
    /// Lets the reward screen bring out the mark that ShowUpgradeMarks held back. It stays off
    /// while an upgrade is counting down, since that branch leaves isupgradeAvailable false.
    /// </summary>
    public void AvailableToPressToUpgradeNow() => upgradeAvailable?.IsOn = isupgradeAvailable;

    public void PressToUpgradeNow()
    {
        // A mark that the widget lacks counts as off, so the press does something only while one
        // of the two is visible.
        if (upgradeAvailable is not { IsOn: true } && upgradeAvailableOro is not { IsOn: true }) return;

        Log.Info($"Press Direct Upgrade Card:{mycartadata.name}");
        if (RewardsUI != null) RewardsUI.ContinueToTeam();
        else MenuRoutes.ToTeam();
    }

    public void ShowDetailCardMissions() => OnOpenDetail?.Invoke();

    public void UpdateTimeCountdownOro()
    {
        // While at least a second is left, the method books itself again a second later; at 0 it
        // falls through to the finish.
        if (LoadCartas.UpdateTimeCountdownOro(mycartadata, out long timeleft) && timeleft >= 1)
        {
            counterdownOro_time?.Text = CardTexts.ReceiveNow(timeleft);
            Invoke(nameof(UpdateTimeCountdownOro), 1);
            return;
        }

        // Another screen may have finished it since the last second.
        if (LoadCartas.IsUpgradeWaiting(mycartadata)) LoadCartas.MejoraNivelCartaNow(mycartadata, isbygold: false);
        // This object is not among the parts that ClearData switches off, so it stays on through
        // the redraw below, which reads the card's data again after the upgrade.
        obj_OnUpgradeCompleted?.IsOn = true;
        UpdateCarta(indicarRareza: true);
    }

    protected override void OnAfterFrame()
    {
        // The name is stored as finished capitals in one language, so a switch means writing it
        // again. WriteName notes the language, which keeps this to once per switch.
        if (mycartadata != null && language != Ui.Language) WriteName();
    }

    void WriteName()
    {
        language = Ui.Language;
        name_text?.Text = LoadLanguage.Upper(mycartadata.name);
    }

    static void Show(Label? label, string text)
    {
        label?.Object.IsOn = true;
        label?.Text = text;
    }

    void Select(bool selected)
    {
        isselected = selected;
        cardselected_obj?.IsOn = selected;
    }

    void ShowNewBadge(CardTones tones)
    {
        newcard_text?.Object.IsOn = !SavedData.VAR_GET_BOOL_CARDUNLOCKED(mycartadata.id) && !mycartadata.IsGoods();
        newcard_text?.Color = tones.Main;
    }

    void ShowCategory()
    {
        // Also called from Card_Accepted_step2, so a widget with showPerkorTeamOnUpdate off still
        // gets its category once the card has opened.
        if (mycartadata.IsGoods() || perkorteamtext == null) return;

        CardTones tones = CardTones.Of(mycartadata);
        perkorteamtext.Object.IsOn = true;
        perkorteamtext.Say = CardTexts.CategoryKey(mycartadata);
        perkorteamtext.Color = tones.Light;
        perkorteamtext.Get<Slab>()!.Color = tones.Deep;
        perkorteamtext.Get<Slab>()!.Border = tones.Main;
    }

    void ShowAmount(int amount, bool inTwoStages, bool hasPremiumShare)
    {
        if (amount <= 0) return;
        if (mycartadata.IsGoods())
        {
            Show(vnamemoneytext, $"{amount}");
            // Other goods show their full amount at once; money may have it replaced by a running
            // count.
            if (mycartadata.rareza == _tiposrareza.money) CountMoney(amount, inTwoStages, hasPremiumShare);
            return;
        }

        CardTones tones = CardTones.Of(mycartadata);
        Show(variascartas_numtext, $"x{amount}");
        variascartas_numtext?.Color = tones.Deep;
        variascartas_numtext?.Get<Slab>()!.Color = tones.Light;
        variascartas_numtext?.Get<Slab>()!.To = tones.Main;
    }

    void ShowProgress(int received, bool inTwoStages)
    {
        canvasgroup_progresocards?.Object.IsOn = true;
        // ShowUpgradeMarks may have made the group transparent for an earlier card, and switching
        // the object on does not undo that.
        canvasgroup_progresocards?.Alpha = 1;
        // Levels are stored from 0 and shown from 1.
        nivel_carta_text?.SetNumber(mycombinedcartadata.level + 1);
        nivel_carta_text?.Get<Slab>()!.Color = CardTones.Of(mycartadata).Main.Darker(0.25f);
        if (RewardsUI == null) ShowCopies(mycombinedcartadata.num_cards_actual_thislevel);
        else counting = StartRoutine(CountCopies(received, inTwoStages));
    }

    void ShowCopies(int held)
    {
        int needed = mycombinedcartadata.num_cards_needed_thislevel;
        // Copies beyond the need are cut off, so 12 held of 10 reads 10/10; a carta_habilidad
        // keeps its surplus and reads 12/10.
        if (mycartadata.categoria != _categoria.carta_habilidad) held = Math.Min(held, needed);

        // A need of 0 means that no further level exists: the bar is full and green and the text
        // says MAX. The test also avoids a division by zero.
        copies_bar?.Fill = needed > 0 ? (float)held / needed : 1;
        copies_bar?.Color = held >= needed ? Palette.Green : Palette.Blue.Darker(0.25f);
        num_cartas_text?.Text = needed == 0 ? LoadLanguage.gettext("MAX")
            : ShowinRed && held < needed ? $"<color=#94C9FF86>{held}</color>/{needed}"
            : $"{held}/{needed}";
    }

    void ShowUpgradeMarks()
    {
        bool isReady = MenuRoutes.IsTeamOpen && LoadCartas.CheckCardsSuficientesToMejorar(mycartadata, out _);
        btnDetailmissions?.IsOn = !isReady;
        if (!isReady) return;

        Metricas.Add_CardAvailableToUpgrade(mycombinedcartadata);
        CanvasUIUpper.instance?.checkEquipoNotifications();
        // The progress gives way to the upgrade mark by alpha alone. On the reward screen it stays
        // visible, because the copies are still being counted there.
        if (RewardsUI == null) canvasgroup_progresocards?.Alpha = 0;
        // A waiting upgrade takes the countdown only if the widget has a part for it; otherwise it
        // falls through to the plain mark.
        if (LoadCartas.IsUpgradeWaiting(mycartadata) && upgradeAvailableOro != null)
        {
            upgradeAvailableOro.IsOn = true;
            UpdateTimeCountdownOro();
            return;
        }

        isupgradeAvailable = true;
        if (RewardsUI == null) AvailableToPressToUpgradeNow();
    }
}
