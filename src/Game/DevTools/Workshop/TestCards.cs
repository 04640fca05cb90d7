namespace Halvex.Game;

/// Opens the cards that a mission would pay a player who has come as far as a chapter.
public class TestCards : Component
{
    const int Chapters = 20, Picks = 5;

    public string mission_toLoad = "";
    public int lastchapterid;

    public void createCards()
    {
        if (!MLoadMission.carga_mission(mission_toLoad, 0)) return;
        for (int chapter = 0; chapter < Chapters; chapter++)
        {
            if (chapter <= lastchapterid) SavedData.SaveBool($"chapter{chapter}_unlock", true);
            else SavedData.RemoveData($"chapter{chapter}_unlock");
        }
        SavedData.saveAllDataLocal();
        if (CanvasUIRecompensa.IsOpen) return;

        var screen = CanvasUIRecompensa.Create();
        screen.HasOwnRoute = true;
        screen.CreateSorterCardsFromMission(Picks, completado: true, lastchapterid, isbossmission: false);
    }
}
