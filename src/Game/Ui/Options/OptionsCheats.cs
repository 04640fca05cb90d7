namespace Halvex.Game;

/// Short cuts for developers; the options show them only when the program was started with the developer switch.
public class OptionsCheats : Component
{
    const int Characters = 4;

    static CanvasUIUpper Bar => CanvasUIUpper.Obtain();

    public void unlockAll()
    {
        foreach (MissionData mission in MissionsData.Load().MissionsList)
        {
            SavedData.SaveBool(mission.MissionString + "_isplayed", true);
            SavedData.SaveInt(mission.MissionString + "_obj_0", 1);
        }
        for (int id = 1; id <= Characters; id++) SavedData.VAR_SET_BOOL_CHARACTERID_IS_UNLOCKED(id, true);
        SavedData.SaveInt("rankpoints", 10000);
        SavedData.saveAllDataLocal();
        Scene.Load(MenuRoutes.Map);
    }

    public void MoreCups() => Bar.AddCups(100);

    public void MoreMoney() => Bar.AddMoney(50000);

    public void MoreGold() => Bar.AddGold(100);

    public void MoreTickets() => Bar.AddTickets(1, isclamp: false);
}
