namespace Halvex.Game;

/// Opens the reward screen in each of its forms, also those that no player reaches.
public class RewardExhibit : Component
{
    const int Picks = 3, Shown = 5, Purse = 40;

    public string mission = "";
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

    public void WonMission() => AfterMission(isWon: true);

    public void LostHardMission() => AfterMission(isWon: false);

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

    void AfterMission(bool isWon)
    {
        MLoadMission.carga_mission(mission, 0);
        CanvasUIRecompensa screen = Open();
        screen.InvokerScene = "CAMPAIGN";
        screen.hardmode = screen.showretry_onrecompensa = !isWon;
        screen.CreateSorterCardsFromMission(Picks, isWon, MLoadMission.missionconfigData.capitulo_id, isbossmission: false);
    }
}
