/*
 * Tests the mission editor by sending missions through export and import and comparing what comes
 * back. OpenEditor enters the editor scene with a mission, and ExportTestMission does so for a
 * small generated one and leaves both its scene and its export file for the caller. The editor
 * works on the loaded scene and on real files in the export folder, so tests delete a file when
 * its later presence or absence has to prove something. Values are compared with a small
 * tolerance, because exported positions are rounded.
 */
using System.Xml.Linq;

namespace Halvex.Tests;

public class MissionEditorTests : MissionTest
{
    static MissionEditor OpenEditor(string mission)
    {
        Startup.Enter("mission_editor", mission);
        // The editor is looked up only after two frames, which give the scene time to come up.
        Frames(2);
        return Scene.Find<MissionEditor>();
    }

    static MissionEditor ExportTestMission()
    {
        WriteLevel();
        // The text has to be registered before the editor opens, since the editor is opened by the
        // mission's id.
        Resources.AddText("missions/" + Id, MissionText(Squad(Soldier(0, 0, "<Covers_Preferentes>Wall</Covers_Preferentes>"))));
        var editor = OpenEditor(Id);
        editor.Export();
        return editor;
    }

    /// <summary>
    /// Takes only elements without children, in document order, so a lost, added or moved value
    /// shows up as a difference between two lists.
    /// </summary>
    static List<XElement> ExportedValues(string mission) =>
        [.. XElement.Load(MLoadMission.ExportPath(mission)).Descendants().Where(element => !element.HasElements)];

    /// <summary>
    /// Numbers are parsed only when the texts differ. The tolerance of 0.002 forgives a last digit
    /// that changes when a value rounded to three decimals is placed in the scene and exported
    /// again.
    /// </summary>
    static bool AreAlike(XElement first, XElement second) => first.Name == second.Name && (first.Value == second.Value
        || MathF.Abs(Values.Parse<float>(first.Value) - Values.Parse<float>(second.Value)) < 0.002f);

    [Theory]
    [InlineData(Id)]
    [InlineData("mission_selva_4")]
    public void Import_into_an_empty_scene_loses_nothing_of_an_export(string mission)
    {
        var editor = mission == Id ? ExportTestMission() : OpenEditor(mission);
        editor.Export();
        var before = ExportedValues(mission);

        editor.Clear();
        Assert.Empty(Scene.FindAll<SpawnPlayerValues>());
        editor.Import();
        // The import has read this file by now. Deleting it makes sure that the values compared
        // below come from the second export and not from a leftover of the first.
        File.Delete(MLoadMission.ExportPath(mission));
        editor.Export();

        Assert.Equal(before, ExportedValues(mission), AreAlike);
        Assert.NotEmpty(Scene.FindAll<CoberturaEnemy>());
    }

    [Fact]
    public void Without_a_mission_the_editor_says_that_there_is_nothing_to_export()
    {
        var editor = OpenEditor("");
        // Opening without a mission already reports an error, which is expected here before Export
        // adds its own.
        ExpectError("no such mission");
        editor.Export();
        ExpectError("no mission to export");
    }

    [Fact]
    public void Points_merged_from_another_missions_file_read_back_from_the_scene_text()
    {
        OpenEditor("mission_selva_4").Export();
        var before = ExportedValues("mission_selva_4");
        var editor = ExportTestMission();
        // The name in this field makes the import read another mission's export while the test
        // mission stays open.
        editor.file.Text = "mission_selva_4_export.xml";
        editor.Import();
        editor.WriteSceneText();

        var text = XElement.Load(Path.Combine(MLoadMission.ExportFolder, Id + "_points.xml"));
        // Wall comes from the test level and not from the imported file, so the written text must
        // leave it out.
        Assert.DoesNotContain(text.Descendants(), point => (string?)point.Attribute("name") == "Wall");
        // The written points now serve as the scene's own text, so the export that follows shows
        // whether the mission finds all its points in them.
        Resources.AddText("Scenes/scene_selva", text.ToString());
        OpenEditor("mission_selva_4").Export();
        Assert.Equal(before, ExportedValues("mission_selva_4"), AreAlike);
    }

    [Fact]
    public void Exported_soldiers_read_back_as_they_were()
    {
        OpenEditor("mission_selva_6").Export();
        var exported = MissionElement.Parse(File.ReadAllText(MLoadMission.ExportPath("mission_selva_6")));

        // The covers are joined into one string because a tuple would compare two lists by
        // reference and call equal contents different.
        static object Essence(EnemyData soldier) => (
            soldier.prefab_name, soldier.oleada_asignada, soldier.isBoss, soldier.Damage_Objetive,
            soldier.Probabilidad_damageToPlayer, soldier.frecuencyShootMin, string.Join(' ', soldier.Covers_Preferentes));
        var readBack = MLoadMission.LoadEnemies(exported.Children("Enemigos/Enemigo"));
        Assert.Equal(MLoadMission.enemiesData.Select(Essence), readBack.Select(Essence));
        Assert.False(exported.Has("Player/Zbuffer3person"));
    }

    [Fact]
    public void Shooting_pauses_survive_an_export_whatever_their_value()
    {
        WriteLevel();
        const string Pauses = "<frecuencyShootMin>1.5</frecuencyShootMin><frecuencyShootMax>3.5</frecuencyShootMax>";
        Resources.AddText("missions/" + Id, MissionText(Squad(Soldier(0, 0, Pauses))));
        OpenEditor(Id).Export();

        var exported = MissionElement.Parse(File.ReadAllText(MLoadMission.ExportPath(Id)));
        // The soldier is read through the loader and not from the raw XML, so writing and reading
        // must both keep the two pauses.
        var soldier = MLoadMission.LoadEnemies(exported.Children("Enemigos/Enemigo"))[0];
        Assert.Equal((1.5f, 3.5f), (soldier.frecuencyShootMin, soldier.frecuencyShootMax));
    }

    [Fact]
    public void The_editors_curves_run_from_the_first_waypoint_to_the_last()
    {
        Vector3[] way = [Vector3.Right, new(5, 0, 9)];
        var open = SpawnPlayerValues.GetBezierCurve(way, isLoop: false);
        var drawn = SpawnPlayerValues.DrawCurved(way);
        // The ends must match the waypoints exactly, without a tolerance, so a curve that merely
        // comes close to its last point fails.
        Assert.Equal((19, way[0], way[1]), (open.Count, open[0], open[^1]));
        Assert.Equal((41, way[0], way[1]), (drawn.Count, drawn[0], drawn[^1]));
    }

    [Fact]
    public void Import_merges_with_what_the_scene_holds()
    {
        var editor = ExportTestMission();
        // The four edits make different cases for the merge: a point moved slightly, one renamed
        // in place, one missing and one moved by a whole unit.
        var post = Scene.FindObject("Post").Transform;
        post.Position += new Vector3(0.1f, 0, 0);
        Scene.FindObject("Wall").Name = "Renamed";
        Scene.FindObject("Entry").Destroy();
        Scene.FindObject("First").Transform.Position += Vector3.Right;

        editor.Import();

        Assert.Equal(1.25f, post.Position.X);
        // The renamed wall must be recognised although its name no longer matches; a merge by name
        // alone would add a second cover.
        Assert.Single(Scene.FindAll<CoberturaEnemy>());
        var entry = Scene.FindObject("Entry").Get<SpawnPlayerValues>();
        var twin = entry.nextSpawnPlayerFront;
        // First now stands elsewhere, so the file's point is added under a free name, and the
        // links of the restored entry must lead through this twin to Second.
        Assert.Equal(("First_2", "Second"), (twin.Name, twin.nextSpawnPlayerFront.Name));
        Assert.Equal("FCam0", Assert.Single(entry.nextSpawnPlayerFront_CameraPoints).Name);
    }

    [Fact]
    public void An_export_with_a_missing_point_writes_nothing()
    {
        var editor = ExportTestMission();
        // The helper has already exported once, so the old file must go before its absence can
        // show that the failed export wrote nothing.
        File.Delete(MLoadMission.ExportPath(Id));
        Scene.FindObject("Wall").Destroy();

        editor.Export();

        ExpectError("\"Wall\"");
        Assert.False(File.Exists(MLoadMission.ExportPath(Id)));
    }

    /// <summary>
    /// 2.0625 has an exact binary form, so at three decimals it is a true half: 2062.5 thousandths
    /// go to the even 2062, where rounding away from zero would give 2.063.
    /// </summary>
    [Theory]
    [InlineData(1.23456f, 1.235f)]
    [InlineData(2.0625f, 2.062f)]
    [InlineData(-2.0625f, -2.062f)]
    public void Positions_round_halves_to_even(
        float value, float expected) => Assert.Equal(expected, MLoadMission.roundfloat(value));
}
