/*
 * Tests how MLoadMission turns mission XML into data: header defaults, required parts, kill
 * tables, the funnel, neighbouring missions, side missions and the order of the campaign. Load
 * wraps the given pieces in a minimal mission, registers it under Id, loads it and returns the
 * static missionconfigData. The loader keeps that object and its document in static state, so
 * calls that build on a loaded mission must come after Load. Progress is simulated by saving 1
 * under a mission's name followed by _obj_0.
 */
using System.Globalization;
using static Halvex.Game.MissionConfigData;

namespace Halvex.Tests;

public class MissionFileTests : MissionTest
{
    /// <summary>
    /// The header goes inside Player and the sections beside it. The empty ConfigEnemigos comes
    /// last, so a test can put a filled one of its own in front of it.
    /// </summary>
    static MissionConfigData Load(string header = "", string sections = "")
    {
        Resources.AddText("missions/" + Id, $"<mission><Player>{header}</Player>{sections}<ConfigEnemigos/></mission>");
        Assert.True(MLoadMission.carga_mission(Id, 0));
        return MLoadMission.missionconfigData;
    }

    /// <summary>
    /// A missing value and an unreadable one can have different results: the chapter is 0 when
    /// absent but 1 for "x", and the camera factor is 1 when absent but 0 for "x". Of repeated
    /// elements the first counts, and spaces around a number are ignored.
    /// </summary>
    [Theory]
    [InlineData("", "capitulo_id", 0)]
    [InlineData("<capitulo>x</capitulo>", "capitulo_id", 1)]
    [InlineData("<capitulo> 3 </capitulo><capitulo>4</capitulo>", "capitulo_id", 3)]
    [InlineData("", "CombatLevelPro", 30)]
    [InlineData("<CombatLevel>x</CombatLevel>", "RecommendedCL", 20)]
    [InlineData("<CombatLevel>x</CombatLevel>", "CombatLevelPro", 50)]
    [InlineData("<FactorHard>1.5</FactorHard>", "factor_hard", 1.5f)]
    [InlineData("<FactorHard>1,5</FactorHard>", "factor_hard", 15f)]
    [InlineData("<isReplaying>1</isReplaying>", "isReplaying", false)]
    [InlineData("<isReplaying>TRUE</isReplaying>", "isReplaying", true)]
    [InlineData("", "mode_player", list_modes_player.sniper)]
    [InlineData("<mode_player>turret</mode_player>", "mode_player", list_modes_player.submachinegun)]
    [InlineData("<mode_player>drone</mode_player>", "mode_player", list_modes_player.drone)]
    [InlineData("<prefab_player>Player_Girl</prefab_player>", "skin_player", list_skin_player.ChineseGirl)]
    [InlineData("", "FollowCamMultiplier", 1f)]
    [InlineData("<FollowCamMultiplier>x</FollowCamMultiplier>", "FollowCamMultiplier", 0f)]
    [InlineData("<idtutorial>x</idtutorial>", "idtutorial", -1)]
    [InlineData("", "initialTimeAttack", 0f)]
    [InlineData("<max_timeattack_time>5</max_timeattack_time>", "max_timeattack_time", 39f)]
    [InlineData("<dronPath>Lap</dronPath>", "dronePath", "Lap")]
    public void Header_values_follow_their_own_rules_on_a_comma_device(string header, string field, object expected)
    {
        var before = CultureInfo.CurrentCulture;
        // In this culture "1.5" would be read as 15, because the dot only groups digits. The
        // expected results are the other way round, 1.5 for "1.5" and 15 for "1,5", so the loader
        // must not parse with the device's culture.
        CultureInfo.CurrentCulture = new CultureInfo("")
        {
            NumberFormat = { NumberDecimalSeparator = ",", NumberGroupSeparator = "." },
        };
        try
        {
            Assert.Equal(expected, typeof(MissionConfigData).GetField(field).GetValue(Load(header)));
        }
        finally
        {
            // Restored even when the assert fails, so that the comma culture does not leak into
            // whatever runs next.
            CultureInfo.CurrentCulture = before;
        }
    }

    /// <summary>
    /// Unlike the header values above, these have no fallback: the load must throw, and the message
    /// must say which content is at fault.
    /// </summary>
    [Theory]
    [InlineData("", "<ConfigEnemigos><saltoTurnos>x</saltoTurnos></ConfigEnemigos>", "<saltoTurnos> holds \"x\"")]
    [InlineData("", "<Objetivos><Objetivo><CheckerId>4</CheckerId><title/></Objetivo></Objetivos>", "needs <Value>")]
    [InlineData("", "<Objetivos><Objetivo><CheckerId>25</CheckerId><title/><condition/></Objetivo></Objetivos>", "type")]
    [InlineData("<IsMissionApoyo>True</IsMissionApoyo><support_data><initial_spawn/></support_data>", "", "needs <changes>")]
    public void Required_content_stops_the_load_and_is_named(string header, string sections, string message) =>
        Assert.Contains(message, Assert.Throws<MissionFileException>(() => Load(header, sections)).Message);

    [Fact]
    public void Kills_per_turn_are_grouped_by_wave()
    {
        var table = Load(sections: """
            <ConfigEnemigos>
              <saltoTurnos wave="1">5</saltoTurnos><saltoTurnos>4</saltoTurnos><saltoTurnos wave="1">3</saltoTurnos>
            </ConfigEnemigos>
            """).enemiesDiedToNextTurno_enOleadaActual;
        // An element without a wave attribute counts for wave 0. Within a wave the document order
        // is kept, so wave 1 gets 5 and then 3 although another wave's value stands between them.
        Assert.Equal(new Dictionary<int, List<int>> { [0] = [4], [1] = [5, 3] }, table);
    }

    [Fact]
    public void A_mistake_in_the_funnel_costs_only_the_funnel()
    {
        string[] steps =
        [
            "loading_start", "loading_end", "cinematic_start", "cinematic_end", "wave_2_start",
            "win", "stars", "gacha_show", "gacha_first", "gacha_last",
        ];
        string most = string.Concat(steps.Select(step => $"<{step}_step>7</{step}_step>"));

        // These ten steps lack rank_step. The mission still loads, since Load asserts that, but it
        // does not count as a funnel mission until the eleventh step is added below.
        Assert.False(Load(sections: $"<ftuedata>{most}</ftuedata>").IsFTUEMission);
        var funnel = Load(sections: $"<ftuedata>{most}<rank_step>1</rank_step></ftuedata>").FTUEData;
        // The 2 in wave_2_start is the index into the array, and waves without a step hold -1.
        Assert.Equal([-1, -1, 7, -1, -1], funnel.waves_start_step);
    }

    [Fact]
    public void Team_mate_tournament_values_and_neighbours_are_read()
    {
        // Only the next mission is registered. The previous one has no file, which must give null
        // and not stop the load.
        Resources.AddText("missions/after", "<mission><Player><SpawnPlayer>There</SpawnPlayer></Player></mission>");
        var mission = Load("""
            <next_mission>after</next_mission><Previous_mission>not_packed</Previous_mission>
            <debug_tournament_id>4</debug_tournament_id><IsMissionApoyo>True</IsMissionApoyo>
            <support_data>
              <initial_spawn>Beside</initial_spawn><changes> <change><wave>2</wave><turn>1</turn></change> </changes>
            </support_data>
            """);
        // This reads the document that Load has just left in xmlDoc, so it has to follow it
        // directly.
        MLoadMission.fill_debug_tournamentdata(MLoadMission.xmlDoc, mission);

        Assert.Equal("There", MLoadMission.Next_missionconfigData.SpawnPlayer);
        Assert.Null(MLoadMission.Previous_missionconfigData);
        // The spaces around the change element must not count as entries, and the absent shoot
        // flag is read as false.
        Assert.True(Assert.Single(mission.supportData.changes) is { wave: 2, turn: 1, shoot: false });
        Assert.Equal((4, 2500), (mission.DebugTournamentId, mission.DebugPositionTournament));
    }

    [Fact]
    public void A_menu_reads_a_side_mission_without_disturbing_the_one_in_play_and_can_complete_it()
    {
        var inPlay = Load();
        var chain = new SecondaryMissions { chapter = 4, MissionToBeat = Id, missions = [new() { MissionFile = "fern_1" }] };
        Resources.AddText(MLoadMission.build_secondary_missions_path("fern_1", "scene_selva"),
            MissionText(header: "<CombatLevel>x</CombatLevel><max_timeattack_time>x</max_timeattack_time>"));

        var side = MLoadMission.carga_mission_formenu(chain.BuildMissionPath(chain.CurrentMission()));
        // Reading for a menu must leave the static mission untouched, since the one in play is
        // still using it.
        Assert.Same(inPlay, MLoadMission.missionconfigData);
        // Both values in the file are unreadable, so 500 and 999999 are the fallbacks that this
        // way of reading uses.
        Assert.Equal(("fern_1", 500, 999999), (side.missionstring, side.CombatLevel, side.max_timeattack_time));

        // Completing the menu's object twice must not add its objectives again, which is why one
        // objective is expected below.
        Assert.True(MLoadMission.carga_mission(side) && MLoadMission.carga_mission(side));
        Assert.Same(side, MLoadMission.missionconfigData);
        Assert.Equal((1, 1), (side.objetives.Count, side.factor_desplaz_zoom));

        Assert.False(chain.IsCatalogueUnlocked());
        // The saved first objective of MissionToBeat is what unlocks the chain; before it is saved
        // the catalogue is closed.
        SavedData.SaveInt(Id + "_obj_0", 1);
        Assert.True(chain.IsCatalogueUnlocked());
    }

    [Fact]
    public void Small_queries_read_only_what_they_need()
    {
        string[] ids = ["12", "x", "40"];
        string cards = string.Concat(ids.Select(id => $"<cards_potencialrewards>{id}</cards_potencialrewards>"));
        Load("<capitulo>2</capitulo><mision>5</mision><title>mission_selva_1_title</title>", $"<Recompensa>{cards}</Recompensa>");

        // The unreadable id is left out and not turned into 0. A mission without a file gives
        // null, which a caller can tell from a mission without cards.
        Assert.Equal([12, 40], MLoadMission.cardsids_mission(Id));
        Assert.Null(MLoadMission.cardsids_mission("none"));
        // The title in the file is a language key, so the expected name is its translation.
        Assert.Equal("<size=15>Chapter 2  Mission 5</size>\nLost Parcel", MLoadMission.Get_Full_Name_Mission(Id));
    }

    [Fact]
    public void The_catalogue_follows_the_chapters_and_the_locked_last_one_is_never_reached()
    {
        var campaign = MissionsData.Load();
        Assert.Equal(MLoadMission.GetListMissionsString(), campaign.MissionsList.Select(row => row.MissionString));
        // IndexOf counts from 0 and the accumulated number from 1 across the chapters, hence the
        // added one.
        Assert.Equal(campaign.IndexOf("mission_trendesierto_3") + 1, MLoadMission.missionAcumulatedNumber(3, 3));
        Assert.Empty(MLoadMission.GetListMissionsFromChapterString(7));

        // Only the last mission of chapter 1 is marked as won, and that alone must move the
        // progress on to chapter 2.
        SavedData.SaveInt(MLoadMission.GetListMissionsFromChapterString(1)[^1] + "_obj_0", 1);
        Assert.Equal(2, MLoadMission.GetLastChapterindexInProgress(out _, out _));
        foreach (string mission in MLoadMission.GetListMissionsString()) SavedData.SaveInt(mission + "_obj_0", 1);
        // With all missions won there is no next chapter to enter, so the result must stop at 6
        // and not run on to 7, whose list is empty.
        Assert.Equal(6, MLoadMission.GetLastChapterindexInProgress(out _, out _));
    }
}
