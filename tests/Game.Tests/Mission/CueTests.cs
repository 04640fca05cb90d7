/*
 * Plays small generated levels to test scene scripts whose effect depends on the running mission:
 * cues, cover filters and night sight. A test writes its extra objects with WriteLevel, starts the
 * level with Play, lets game time pass with Seconds and then reads the scene, the HUD or the
 * player. WriteLevel comes before Play, since the objects must be in the level text when it
 * starts. The running mission is Id, so a rule that names Id applies and one that names another
 * mission does not.
 */
namespace Halvex.Tests;

public class CueTests : MissionTest
{
    [Fact]
    public void A_cue_fells_its_tower_and_speaks_at_its_turn_or_at_the_end_and_only_in_its_mission()
    {
        WriteLevel(extras: $"""
            <object name="Tower" at="20 0 20"><Toppling heading="90" restAngle="80"/></object>
            <object name="Other" at="-20 0 20"><Toppling/></object>
            <object><MissionCue mission="{Id}" turn="1" call="#Tower.Fall" speaker="Nuri" line="radio_soup"/></object>
            <object><MissionCue mission="another" call="#Other.Fall"/></object>
            <object name="Last" at="0 0 40"><Toppling/></object>
            <object><MissionCue mission="{Id}" atEnd="true" call="#Last.Fall"/></object>
            """);
        Play(Waves("1 1") + Counts(0, 1));
        Transform tower = Scene.FindObject("Tower").Transform;
        // Time passes with nobody killed, so a cue that ignored its turn would already have felled
        // the tower.
        Seconds(2);
        Assert.Equal(Vector3.Up, tower.Up);
        Assert.False(Run.Hud.radio.IsSpeaking);

        Kill();
        Seconds(8);
        Assert.Equal(("Nuri", "radio_soup"), (Run.Hud.radio.speakerName.Say, Run.Hud.radio.words.Say));
        // Heading 90 tips the tower towards the right axis and it rests 80 degrees from upright,
        // which leaves 90 - 80 = 10 degrees between its up vector and that axis.
        Assert.Equal(10, Vector3.Angle(tower.Up, Vector3.Right), 0.5f);
        Assert.Equal(Vector3.Up, Scene.FindObject("Other").Transform.Up);
        Assert.Equal(Vector3.Up, Scene.FindObject("Last").Transform.Up);

        Kill();
        // The fall need only have begun by now, so the assert asks for a tilt and not for the
        // resting angle.
        Seconds(0.7f);
        Assert.NotEqual(Vector3.Up, Scene.FindObject("Last").Transform.Up);
    }

    [Theory]
    [InlineData("Tomo", false)]
    [InlineData("Dako", true)]
    public void A_courier_looks_in_unless_he_is_the_player(string guest, bool comes)
    {
        WriteLevel(extras: $"""
            <object name="Guest" on="false"/>
            <object><MissionCue mission="{Id}" guest="{guest}" show="#Guest"/></object>
            """);
        Play(Waves("1"));
        Seconds(1);
        // The guest starts switched off, so only the cue can turn him on. Without includeOff the
        // search could not return him in the case where he stays off.
        Assert.Equal(comes, Scene.FindObject("Guest", includeOff: true).IsOn);
    }

    [Fact]
    public void A_stand_has_only_the_cover_of_the_mission_that_is_played()
    {
        // The pieces share one place and the same components, so nothing but the mission rule
        // decides which of them the stand lists.
        static string Piece(string name, string rule) => $"""
            <object name="{name}" at="0 0.5 0.8">
              <InMissions {rule}/><BoxCollider/><DestructionSimple AfectaCoverCercano="true"/>
            </object>
            """;
        // Id is the second entry after a comma and a space, so the test also needs the list to be
        // split and trimmed.
        WriteLevel(extras:
            Piece("Ours", $"only=\"x, {Id}\"") + Piece("Theirs", "only=\"x\"") + Piece("Usual", $"except=\"{Id}\""));
        Play(Waves("1"));
        Assert.Equal(["Ours"], Player.myspawnplayer.objs_destruibles.Select(piece => piece.Name));
    }

    [Theory]
    [InlineData("only", true)]
    [InlineData("except", false)]
    public void A_scope_sees_in_the_dark_only_in_the_missions_of_its_night(string rule, bool seesInTheDark)
    {
        // The rule is the attribute's name, so one mission id gives opposite results in the two
        // cases.
        WriteLevel(extras: $"""<object><InMissions {rule}="{Id}"/><NightSight from="#First"/></object>""");
        Play(Waves("1"));
        Assert.Equal(seesInTheDark, Player.myspawnplayer.EnabledNightVision);
    }
}
