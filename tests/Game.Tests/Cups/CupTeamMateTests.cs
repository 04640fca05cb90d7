/*
 * Checks how the team mate goes from cover to cover as the match moves on, by setting wave and
 * turn directly and reading where he stops and whether he may shoot.
 */
namespace Halvex.Tests;

public class CupTeamMateTests : RangeTest
{
    static PlayerIAApoyo Mate => Mission.myPlayerApoyo;

    static (string Cover, bool CanShoot) After(int wave, int turn)
    {
        (Mission.id_oleada_actual, Mission.turnoEnOleadaActual) = (wave, turn);
        // Gives him time to set out; otherwise the wait could end before his move has begun.
        Frames(2);
        Until(() => !Mate.IsChangingCover);
        return (Mate.myspawnplayer.Name, Mate.CanShoot);
    }

    /// <summary>
    /// Turn 2 of wave 0 already brings the change listed for wave 1, so reaching wave 1 moves him
    /// no further. The step to Step3 comes from the script on Step2, not from the list.
    /// </summary>
    [Fact]
    public void He_moves_on_when_the_match_has_passed_his_turn_and_a_cover_can_lengthen_his_route()
    {
        static string Step(int number, string script = "") => $"""
            <object prefab="Props/PlayerPoint" name="Step{number}" at="-3 0 {2 * number}">
              <SpawnPlayerValues nextSpawnPlayerFront="#Step{(number + 1) % 5}"/>{script}
            </object>
            """;
        PlayerPoints += Step(0) + Step(1) + Step(2, """<AddPlayerSupportCoverChange ownerType="SUPPORT" wave="1" turn="1"/>""")
            + Step(3) + Step(4);
        string changes = "<c><wave>0</wave><turn>1</turn><shoot>False</shoot></c>"
            + "<c><wave>1</wave><turn>0</turn><shoot>True</shoot></c>";
        Header += " IsMissionTournament=True initialTimeAttack=60 IsMissionApoyo=True "
            + $"support_data=<initial_spawn>Step0</initial_spawn><changes>{changes}</changes>";
        Soldier(Point("0 30"), "isBoss=True Probabilidad_damageToPlayer=0");
        Start();

        Assert.Equal(("Step1", false), After(wave: 0, turn: 1));
        Assert.Equal(("Step2", true), After(wave: 0, turn: 2));
        Assert.Equal(("Step2", true), After(wave: 1, turn: 0));
        Assert.Equal(("Step3", false), After(wave: 1, turn: 1));
        Assert.Equal(("Step3", false), After(wave: 2, turn: 0));
    }
}
