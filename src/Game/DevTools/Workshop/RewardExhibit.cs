namespace Halvex.Game;

/// Opens the reward screen in each of its forms, also those that no player reaches.
public class RewardExhibit : Component
{
    const int Picks = 3, Shown = 5, Purse = 40, Tokens = 20;

    public string mission = "", eventMission = "";
    public DataCard token;
    public CratesData crates;
    public List<DataCard> cards = [];

    protected override void OnStarted()
    {
        Korvane.addgold(Purse);
        // The tour would lock the cards that are for sale.
        SavedData.SaveInt(TutorialMenusController.StepKey, TutorialMenusController.TourOver);
        CanvasUIUpper.Obtain();
    }

    public void Crate(int type) => Open().CreateSorterCardsFromCofre(crates, type);

    public void CrateFromList() => Open().CreateSorterCardsFromCofre(
        Shown, Picks, showcofreprevio: true, CratesData.Classic, cards, null, null, CanvasUIRecompensa.origenCofre.Eventos);

    /// Ten copies each, which is enough for a hero and a weapon.
    public void EveryKind() => Open().SetSortedCards(cards.ConvertAll(card => new _SortedCards(card, 10) { intwotimes = true }));

    public void WonMission() => AfterMission(mission, isWon: true);

    public void LostHardMission() => AfterMission(mission, isWon: false);

    /// Pays tokens, which only players with the token shop are offered to double.
    public void WonEventMission()
    {
        Edition.Find("season")!.Install();
        AfterMission(eventMission, isWon: true, [token.id]);
    }

    public void SideMission()
    {
        MLoadMission.carga_mission(mission, 0);
        Open().CreateSortedCardsFromSecondaryMission(1);
    }

    public void Experience(int points) => CanvasUIUpper.Obtain().AddExperience(points, showCanvas: true);

    static CanvasUIRecompensa Open()
    {
        CanvasUIRecompensa screen = CanvasUIRecompensa.Create();
        screen.HasOwnRoute = true;
        return screen;
    }

    static void AfterMission(string mission, bool isWon, List<int>? surePrizes = null)
    {
        MLoadMission.carga_mission(mission, 0);
        MissionConfigData config = MLoadMission.missionconfigData;
        if (surePrizes != null)
            (config.cards_forzadas_firsttime, config.cards_forzadas_firsttime_count) = (surePrizes, [Tokens]);

        CanvasUIRecompensa screen = Open();
        screen.InvokerScene = "CAMPAIGN";
        screen.hardmode = screen.showretry_onrecompensa = !isWon;
        screen.CreateSorterCardsFromMission(Picks, isWon, config.capitulo_id, isbossmission: false);
    }
}
