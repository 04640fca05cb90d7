/*
 * Checks the computer-controlled mate who supports the player. The constructor adds his route to
 * the scene, WayIn to First to Second, and each test then starts the mission and watches him draw
 * fire, shoot back or run on. He leaves First only when the Signal object's script is triggered.
 */
namespace Halvex.Tests;

public class TeamMateTests : RangeTest
{
    static PlayerIAApoyo Mate => Mission.myPlayerApoyo;

    public TeamMateTests()
    {
        // Appended, so the player's own points stay. Flag starts off and is switched on by the
        // script at Second, which makes it the proof of his arrival.
        PlayerPoints += """
            <object name="WayIn" at="-3 0 -1"><SpawnPlayerValues AutoNextSpawn="true" nextSpawnPlayerFront="#First"/></object>
            <object prefab="Props/PlayerPoint" name="First" at="-3 0 1">
              <SpawnPlayerValues nextSpawnPlayerFront="#Second"/>
            </object>
            <object prefab="Props/PlayerPoint" name="Second" at="-3 0 9">
              <ActivateGameObject ownerType="SUPPORT" GO="#Flag"/><object name="Flag" on="false"/>
            </object>
            <object name="Signal"><ForceCoverChangeSupport delay="0.5"/></object>
            """;
        Header += " IsMissionApoyo=True support_data=<initial_spawn>WayIn</initial_spawn><changes/>";
    }

    [Fact]
    public void He_draws_the_fire_that_the_player_pays_for_and_answers_it_without_hurting_anybody()
    {
        Soldier(Point("0 14"), "Probabilidad_damageToPlayer=1");
        Start(isDetected: true);
        Assert.Same(Mate.Transform, Soldiers[0].objetivoPlayer);

        Until(() => Player.actual_life < Player.initial_life && Player.Hud.damageApoyoCanvasGroup.Alpha > 0.5f);
        // A trail that points almost straight along +Z flies from the covers towards the soldier
        // at z 14, so it is the mate's answer.
        Until(() => Scene.FindAll<bulletTrailMove>().Exists(line => line.Transform.Forward.Z > 0.9f));
        Seconds(3);
        Assert.Equal(0, Soldiers[0].damage);

        Player.Kill(PlayerControl.origenDamage.enemigo, Vector3.Back, Vector3.Zero);
        // No shooting call may stay scheduled, or he would go on firing after death.
        Assert.Equal((true, false), (Mate.isDead, Mate.IsInvoking("shooting") || Mate.IsInvoking("end_shooting")));
    }

    [Fact]
    public void Sent_on_he_runs_to_his_next_cover_and_sets_off_its_scripts()
    {
        Start();
        Assert.Equal("First", Mate.myspawnplayer.Name);

        Scene.Find<ForceCoverChangeSupport>()!.Arrive(Player.Object);
        Until(() => Scene.FindObject("Flag") != null);

        Assert.InRange(Vector3.Distance(new(-3, 0, 9), Mate.Transform.Position), 0, 0.2f);
        Assert.True(Mate.anim.GetBool("IsLoR"));
        // Second names no next cover, so a further order must leave him where he is.
        Mate.ChangeCover();
        Assert.False(Mate.IsChangingCover);
    }
}
