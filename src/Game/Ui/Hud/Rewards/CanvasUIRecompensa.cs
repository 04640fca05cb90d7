namespace Halvex.Game;

/// The screen through which rewards reach the player: cards lie face down, and each is granted as it is turned over.
/// What has not been turned over yet is stored as pending, so that closing the game loses nothing.
public partial class CanvasUIRecompensa : Component, IBackButtonHandler
{
    const float RevealInterval = 0.3f;
    const float WidestRow = 1200;

    public CartaUI CartaTemplate;
    public Row cardRow;
    public Label eligecartastext;
    public Button btnopen;
    public Button btncontinue;

    /// Where the analytics say that the currencies came from.
    public string source_id = "";

    readonly List<CartaUI> CartasSinMostrar = [];
    CanvasUIUpper UpperUI;
    int indexSorteCardsAccepted;
    bool isOpeningAll;

    public List<_SortedCards> RandomSortedCards { get; private set; } = [];
    public int BacksCounter { get; set; }

    int PicksLeft => RandomSortedCards.Count - indexSorteCardsAccepted;

    /// The caller fills it in the same frame.
    public static CanvasUIRecompensa Create() => Resources.Spawn<CanvasUIRecompensa>("KorvanePrefabs/CanvasUIRecompensa");

    public void SetSortedCards(List<_SortedCards> cards, bool frompendingrewards = false)
    {
        RandomSortedCards = cards;
        if (!frompendingrewards) RewardsHelper.AddPendingRewards(cards);
        SavedData.saveAllDataRemote();
    }

    public void CreateSorterCardsFromCofre(CratesData data, int tipocofrePrevio)
    {
        source_id = $"chest_{tipocofrePrevio}";
        SetSortedCards(CrateDraw.From(data.Crates[tipocofrePrevio]));
    }

    protected override void OnStarted()
    {
        UpperUI = CanvasUIUpper.Obtain();
        UpperUI.CloseGoldPanel(disableUpperUI: true);
        UpperUI.show_backButton(this, doshowback: false);
        UpperUI.hide_temporalbackButton();
        LayOutCards();
        Refresh();
    }

    /// Whichever card is chosen, it turns out to be the next of the list.
    public void SelectCard(CartaUI cardSelected)
    {
        if (!CartasSinMostrar.Remove(cardSelected)) return;
        _SortedCards entry = RandomSortedCards[indexSorteCardsAccepted++];
        RewardsHelper.ConsumePending(entry);
        Grant(entry, cardSelected);
        cardSelected.Card_Accepted();
        if (PicksLeft == 0) SaveCards();
        Refresh();
    }

    public void OpenAll()
    {
        if (isOpeningAll) return;
        isOpeningAll = true;
        StartRoutine(OpenOneByOne());
    }

    public void PressContinue()
    {
        UpperUI.Dismiss(this);
        UpperUI.temporalDisabled(false);
        UpperUI.UpdateValues();
        Object.Destroy();
    }

    public bool CanHandleBack() => true;

    /// Back never leaves a card behind: it first turns them over.
    public void OnBack()
    {
        if (PicksLeft > 0) OpenAll();
        else PressContinue();
    }

    static void SaveCards()
    {
        ActiveCardList.SaveInfoToDisk();
        LoadCartas.Save_TusCartas();
        SavedData.saveAllDataRemote();
    }

    void LayOutCards()
    {
        for (int i = 0; i < RandomSortedCards.Count; i++)
        {
            CartaUI card = CartaTemplate.Copy(cardRow.Transform);
            card.LieFaceDown(place: i, onChosen: () => SelectCard(card));
            CartasSinMostrar.Add(card);
        }

        float width = RandomSortedCards.Count * (CartaUI.Width + cardRow.Gap);
        cardRow.Transform.LocalScale = new(MathF.Min(WidestRow / width, 1));
    }

    IEnumerator OpenOneByOne()
    {
        while (CartasSinMostrar is [var next, ..])
        {
            SelectCard(next);
            yield return Wait.RealSeconds(RevealInterval);
        }
    }

    void Refresh()
    {
        eligecartastext.Text = PicksLeft > 0 ? LoadLanguage.Format("REWARD_CHOOSE", PicksLeft) : "";
        btnopen.Object.IsOn = PicksLeft > 0;
        btncontinue.Object.IsOn = PicksLeft == 0;
    }
}
