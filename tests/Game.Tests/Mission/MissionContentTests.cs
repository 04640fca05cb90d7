/*
 * Checks the shipped missions and also the code that loads and checks them. Some tests walk the
 * files from MLoadMission.AllPaths or the catalogue rows and look for contradictions. Others
 * register a sound text under the test's own mission id, plant one mistake and expect MissionCheck
 * to name it. The last two feed random damage to the loader and to whole played missions.
 * MissionCheck returns its problems as lines of text, so an empty list means success and the
 * joined lines serve as the failure message.
 */
using System.Xml.Linq;

namespace Halvex.Tests;

public class MissionContentTests : MissionTest
{
    [Fact]
    public void Every_mission_finds_all_that_it_names()
    {
        var paths = MLoadMission.AllPaths().ToList();
        var problems = MissionCheck.Run(paths);

        // One known path is demanded, so an empty list of missions cannot let the whole test pass
        // unnoticed.
        Assert.Contains("missions/mission_selva_1", paths);
        // Catalogue rows name a mission without its folder, so equal file names in two folders
        // could not be told apart.
        Assert.Distinct(paths.Select(Path.GetFileName));
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    [Fact]
    public void No_mission_holds_what_nobody_reads()
    {
        var problems = MissionCheck.FindUnread(MLoadMission.AllPaths());
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    [Fact]
    public void The_catalogue_agrees_with_the_mission_files()
    {
        // Rows without a mission file are passed over, so the agreement is checked only where both
        // sides exist.
        foreach (var row in MissionsData.Load().MissionsList.Where(row => MLoadMission.Exists(row.MissionString)))
        {
            var file = MLoadMission.carga_mission_formenu(row.MissionString, 0);
            Assert.Equal((row.Scene, row.Title, row.Description), (file.scene, file.mission_title, file.mission_description));
        }
    }

    [Fact]
    public void No_mission_with_a_launcher_recommends_bigger_clips_piercing_or_critical_hits()
    {
        const int deepPockets = 1, longNeedle = 3, sharpEye = 5;
        var mistaken = MissionsData.Load().MissionsList.Select(row => MLoadMission.carga_mission_formenu(row.MissionString, 0))
            .Where(mission => mission.mode_player == MissionConfigData.list_modes_player.bazooka
                && mission.cards_potencialrewards.Intersect([deepPockets, longNeedle, sharpEye]).Any());
        // Comparing names with an empty list, and not just a count with zero, makes a failure
        // print the missions at fault.
        Assert.Equal([], mistaken.Select(mission => mission.missionstring));
    }

    /// Some bullets fell two, but nobody can count on that.
    [Fact]
    public void A_star_for_few_shots_leaves_a_sniper_one_for_each_guard()
    {
        foreach (string path in MLoadMission.AllPaths())
        {
            // Loading fills the static missionconfigData and enemiesData that are read below, so
            // it has to come first in each round.
            MLoadMission.carga_mission(path);
            var header = MLoadMission.missionconfigData;
            if (header.mode_player != MissionConfigData.list_modes_player.sniper) continue;
            var star = header.objetives.Find(objective => objective.ObjType == MissionObjetiveTypes.SHOOTS);
            // Without a star for shots, star is null and the comparison is false, so the mission
            // passes. With 8 enemies a limit of 8 passes and one of 7 fails.
            Assert.False(star?.Value < MLoadMission.enemiesData.Count, path);
        }
    }

    /// <summary>
    /// Some replacements name a thing that exists but has the wrong role: Post is a point and no
    /// cover, and Second is a point that starts no intro. The angle brackets in the patterns keep a
    /// replacement from hitting part of a longer value.
    /// </summary>
    [Theory]
    [InlineData("<prefab>Rifleman<", "<prefab>Riffleman<", "<prefab> \"Riffleman\"")]
    [InlineData(">Post<", ">Pots<", "<inital_Path> \"Pots\"")]
    [InlineData(">Wall<", ">Post<", "<Covers_Preferentes> \"Post\"")]
    [InlineData(">Entry<", ">Exit<", "<SpawnPlayer> \"Exit\"")]
    [InlineData(">Entry<", ">Second<", "starts no intro")]
    [InlineData(">Mission<", ">No such key<", "<title> \"No such key\"")]
    [InlineData(">test_range<", ">moon<", "<scene> \"moon\"")]
    [InlineData("<turno>0<", "<turno>1<", "<saltoTurnos> is missing")]
    [InlineData("<turno>", "<JeepPath>Lap</JeepPath><turno>", "<JeepPath> \"Lap\"")]
    [InlineData("</Player>", "<id_player_forced>77</id_player_forced></Player>", "<id_player_forced> \"77\"")]
    [InlineData("</Player>", "<movie_finish>finale</movie_finish></Player>", "<movie_finish> \"finale\"")]
    [InlineData("</Player>", "</Player><enemyspawners><spawn><name>Gate</name><prefabs/></spawn></enemyspawners>", "\"Gate\"")]
    public void The_check_names_file_element_and_name(string good, string bad, string expected)
    {
        string text = MissionText(Squad(Soldier(0, 0, "<Covers_Preferentes>Wall</Covers_Preferentes>")));
        WriteLevel();
        Resources.AddText("missions/" + Id, text);
        // The untouched text must be free of problems, so whatever is reported later comes from
        // the replacement. If the pattern no longer occurs in the text, nothing is replaced and
        // the last assert fails.
        Assert.Empty(MissionCheck.Run("missions/" + Id));

        Resources.AddText("missions/" + Id, text.Replace(good, bad));
        var problems = MissionCheck.Run("missions/" + Id);
        Assert.Contains(problems, line => line.StartsWith($"missions/{Id}.xml") && line.Contains(expected));
    }

    [Theory]
    [InlineData("Chapter5/fern_1", "belongs at missions/Secondaries/Chapter4/fern_1")]
    [InlineData("Chapter4/fern_0", "no line.xml")]
    public void A_side_mission_that_the_map_cannot_find_is_named(string file, string expected)
    {
        string path = "missions/Secondaries/" + file;
        // The content is copied from a mission that is in its right place, so the path is the only
        // thing wrong, and Assert.Single allows no further problem.
        Resources.AddText(path, Resources.FileAt("missions/Secondaries/Chapter4/fern_1").Text);
        string problem = Assert.Single(MissionCheck.Run(path));
        Assert.StartsWith(path + ".xml: ", problem);
        Assert.Contains(expected, problem);
    }

    [Fact]
    public void A_thousand_damaged_files_load_or_fail_with_their_line()
    {
        // The texts are read once before the loop, so each round damages a fresh original and the
        // damage does not pile up.
        var originals = MLoadMission.AllPaths().Select(path => Resources.Load<TextFile>(path).Text).ToList();
        int refused = 0;
        for (int i = 0; i < 1000; i++)
        {
            Resources.AddText("missions/" + Id, Damage(originals[i % originals.Count]));
            if (Xunit.Record.Exception(() => MLoadMission.carga_mission(Id, 0)) is not { } failure) continue;
            // IsType accepts this exact type only, so a parsing or null reference exception that
            // escapes the loader fails the test, as does a message without a line.
            Assert.Contains("line ", Assert.IsType<MissionFileException>(failure).Message);
            refused++;
        }
        // The bounds keep the test meaningful: if nearly nothing or nearly everything were
        // refused, the damage would no longer try both outcomes.
        Assert.InRange(refused, 100, 900);
    }

    [Fact]
    public void A_damaged_file_ends_at_an_end_screen_or_in_the_hub()
    {
        string original = MissionText(Waves("2 1|1") + Counts(0, 1));
        WriteLevel();
        for (int i = 0; i < 30; i++)
        {
            Resources.AddText("missions/" + Id, Damage(original));
            Startup.Enter(Level, Id);
            Frames(2);
            // A mission that cannot be started must lead back to the hub, which is the scene named
            // main.
            if (Scene.Name == "main") continue;

            PressStart();
            // Killing whoever stands every half second for up to 60 rounds gives the mission 30
            // seconds of game time to end; a wave that never comes leaves it hanging and fails
            // below.
            for (int round = 0; round < 60 && !Run.isfinalmision; round++)
            {
                Standing.ForEach(soldier => soldier.KillEnemy());
                Seconds(0.5f);
            }
            Assert.True(Run.isfinalmision, Resources.FileAt("missions/" + Id).Text);
        }
        ExpectError(Id);
    }

    /// Cuts the text, shuffles its lines, or removes or replaces some of its values.
    static string Damage(string text)
    {
        // The numbers probe the limits: 2147483647 is the largest int, 99999999999 overflows it
        // and 1e39 is beyond the range of a float.
        string[] junk = ["", "x", "-1", "7", "2147483647", "99999999999", "NaN", "1e39", "1,5", "True", "../language", "\u2603"];
        string[] lines = text.Split('\n');
        // Only 0 and 1 have cases of their own, so most rounds edit elements. Those texts stay
        // well-formed XML, which takes them past the parser to the rules for the values.
        switch (Random.Range(0, 6))
        {
            case 0:
                return text[..Random.Range(0, text.Length)];
            case 1:
                int from = Random.Range(0, lines.Length - 3);
                // Three neighbouring lines a, b, c become c, b, a, which can put a closing tag
                // before its opening one.
                lines.AsSpan(from, 3).Reverse();
                return string.Join('\n', lines);
            default:
                var document = XElement.Parse(text);
                for (int i = Random.Range(1, 5); i > 0; i--)
                {
                    // Descendants leaves out the root, so the root stays. The list is built anew
                    // for each edit because an earlier one may have removed a whole branch.
                    var element = Random.Pick(document.Descendants().ToList());
                    // An element with attributes gets junk in its first one half of the time.
                    // Otherwise a parent is removed with its children, while a leaf is removed one
                    // time in five and else given a junk value.
                    if (element.HasAttributes && Random.Value < 0.5f) element.FirstAttribute.Value = Random.Pick(junk);
                    else if (element.HasElements || Random.Value < 0.2f) element.Remove();
                    else element.Value = Random.Pick(junk);
                }
                return document.ToString();
        }
    }
}
