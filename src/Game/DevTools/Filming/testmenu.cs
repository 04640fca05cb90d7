/*
 * Each button builds a mission name from a prefix and a number and pairs it with a fixed scene, so
 * mapa1_m1(3) asks for "mission_3" in "scene01". OpenFromCampaign looks the scene up instead, and
 * all of them end in Open.
 */
namespace Halvex.Game;

/// Buttons that jump straight into a mission, without a save.
public class testmenu : Component
{
    public void mapa1() => mapa1_m1(1);

    public void mapa1_m1(int valorm) => Open("mission_" + valorm, "scene01");

    public void mapa2_m(int valorm) => Open("mission_tren_" + valorm, "room_Tren");

    public void mapaDESIERTO_m(int valorm) => Open("mission_desert_" + valorm, "scene03_desert");

    public void mapa2LABORAROIO(int valorm) => Open("mission_lab_" + valorm, "scene02_lab");

    public void mapaBARCO(int valorm) => Open("mission_carguero_" + valorm, "scene_carguero");

    public void mapaNIEVE(int valorm) => Open("mission_nieve_" + valorm, "scene_nieve");

    public void OpenFromCampaign(string mission) => Open(mission, Campaign.Find(mission)?.Scene ?? "");

    static void Open(string mission, string scene)
    {
        // Both are checked before anything is chosen, so a refused jump leaves the earlier choice
        // of mission alone.
        if (!Scene.Exists(scene) || !MLoadMission.Exists(mission))
        {
            MenuRoutes.ShowNotAvailable();
            return;
        }
        Startup.ChooseMission(mission, MLoadMission.FindPath(mission));
        Scene.Load(scene);
    }
}
