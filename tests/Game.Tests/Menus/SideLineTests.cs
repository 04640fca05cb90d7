/*
 * Checks a line of side missions on the map: which mission it offers, the progress it shows, and
 * what choosing it does to difficulty and hero. Wins are written to SavedData before the map is
 * entered, then a SecondaryMissionsUI node is either given the line built here or picked from the
 * scene through CanvasUIMissions. The mode and hero chosen there live in static state, so the
 * tests follow them across selections and scene changes.
 */
namespace Halvex.Tests;

public class SideLineTests : MenuTest
{
    /// Five missions; the third waits for "gate", and the whole line for "mission_selva_1".
    static SecondaryMissions Line()
    {
        SecondaryMissions line = new() { chapter = 4, id = 9, MissionToBeat = "mission_selva_1" };
        foreach (string mission in (string[])["side_1", "side_2", "side_3", "side_4", "side_5"])
            line.missions.Add(new() { MissionFile = mission, MissionToBeat = mission == "side_3" ? "gate" : "" });
        return line;
    }

    /// <summary>
    /// The text counts the wins plus one for a mission on offer. With side_1 and side_2 won it
    /// reads 2/5 while "gate" is missing, and 3/5 once "gate" is won and side_3 opens. With five
    /// wins nothing is left to offer, so it stays at 5/5.
    /// </summary>
    [Theory]
    [InlineData("", "0/5", false)]
    [InlineData("mission_selva_1", "1/5", true)]
    [InlineData("mission_selva_1 side_1 side_2", "2/5", false)]
    [InlineData("mission_selva_1 side_1 side_2 gate", "3/5", true)]
    [InlineData("mission_selva_1 side_1 side_2 side_3 side_4 side_5", "5/5", false)]
    public void A_side_line_offers_the_first_mission_that_is_open_and_not_won(string won, string progress, bool isPlayable)
    {
        foreach (string mission in won.Split(' ')) SavedData.SaveInt(mission + "_obj_0", 1);
        Enter(MenuRoutes.Map);
        var node = Scene.FindAll<SecondaryMissionsUI>(includeOff: true)[0];

        // The second look must not take a lock for an open door.
        node.SetSecondaryMissions(Line());
        node.SetSecondaryMissions(Line());

        Assert.Equal((progress, isPlayable), (node.CompletionText.Text, node.isActivePlay));
    }

    [Fact]
    public void A_side_mission_is_played_in_the_usual_mode_and_leads_back_to_the_hard_map()
    {
        foreach (int mission in Enumerable.Range(1, 6)) SavedData.SaveInt($"mission_selva_{mission}_obj_0", 1);
        // The hero test below does without this win; it is added here, where hard mode is
        // selected.
        SavedData.SaveInt("mission_trendesierto_8_obj_0", 1);
        Enter(MenuRoutes.Map);
        var map = Scene.Find<CanvasUIMissions>();

        map.SelectHard();
        Assert.True(MissionTempData.isModeHard);
        map.SelectMission(Scene.FindAll<SecondaryMissionsUI>(includeOff: true)[0]);
        // The mark goes out on selection, while the mode flag is checked after StartMission.
        // Coming back to the map turns the flag on again, so the player's choice of hard has to
        // outlast the mission.
        Assert.False(CanvasUIInicio.instance.hardMark.IsOn);
        map.StartMission();
        Assert.False(MissionTempData.isModeHard);

        Enter(MenuRoutes.Map);
        Assert.True(MissionTempData.isModeHard);
    }

    [Fact]
    public void The_hero_of_a_side_line_is_not_forced_on_the_campaign()
    {
        foreach (int mission in Enumerable.Range(1, 6)) SavedData.SaveInt($"mission_selva_{mission}_obj_0", 1);
        Enter(MenuRoutes.Map);
        var map = Scene.Find<CanvasUIMissions>();

        map.SelectMission(Scene.FindAll<SecondaryMissionsUI>(includeOff: true)[0]);
        Assert.Equal("Rika", MLoadMission.SelectedCharacter?.Name);

        map.SelectMission(map.MissionUIs.First());
        Assert.Null(MLoadMission.SelectedCharacter);

        // Picks the side line again so that there is a hero to clear. Without this the last check
        // would pass on the null left by the campaign selection.
        map.SelectMission(Scene.FindAll<SecondaryMissionsUI>(includeOff: true)[0]);
        Enter(MenuRoutes.Hub);
        Scene.Find<MainMenuController>().GotoRandomMission();
        Assert.Null(MLoadMission.SelectedCharacter);
    }
}
