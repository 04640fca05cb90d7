/*
 * Tests the scripts that designers attach to level objects: switches, doors, timed swaps, tweens,
 * fleeing civilians, quiet covers, beams and blasts. PlayWith writes a level with the given
 * objects, plays it with a single wave and waits until the player stands still. The test then
 * triggers a script directly through Use, Arrive, ApplyDamage or OnExplode, or waits for it to
 * act, and checks the objects that Named finds. Times and distances are picked on either side of
 * the delays and sizes in the level text, so changing one usually means changing the other.
 */
namespace Halvex.Tests;

public class LevelScriptTests : MissionTest
{
    const string Gate = """
        <object name="Gate"><ClipPlayer clips="Test/Lift"/><Door AperturaAnimation="#."/><object name="Leaf"/></object>
        """;

    /// <summary>
    /// xUnit builds a new instance for each test case, so the clip is registered before any level
    /// asks for it. It lifts the leaf from 0 to 2 in half a second, which is why the tests read a
    /// height of 2 as open and 0 as shut.
    /// </summary>
    public LevelScriptTests() =>
        Resources.AddText("Test/Lift", "<clip length='0.5'><track target='Leaf' field='at.y' curve='0 0, 0.5 2'/></clip>");

    /// <summary>
    /// Finds switched-off objects too, because many asserts are about objects that are expected to
    /// be off.
    /// </summary>
    static SceneObject Named(string name) => Scene.FindObject(name, includeOff: true);

    static void PlayWith(string extras, string header = "")
    {
        WriteLevel(extras: extras);
        Play(Waves("1"), header);
        // The walk to the first stand takes game time, so waiting here lets the tests count their
        // seconds from a player who has arrived.
        Until(() => !Player.isMovingBetweenSpawns);
    }

    [Fact]
    public void A_shot_switch_opens_its_door_drops_its_wall_and_skips_what_is_unavailable()
    {
        PlayWith($"""
            {Gate}
            <object name="Switch" prefab="Props/FuseBox">
              <DestructibleSwitch DoorsToOpen="#Gate" UseSOs="#Skipped #Used"/>
              <DestructibleShieldWall shieldobj="#Field" destruible="#Field"/>
            </object>
            <object name="Field" scale="1 4 1"><DestructionSimple/></object>
            <object name="Skipped"><ActivateGameObject GO="#A" isAvailable="false"/><object name="A" on="false"/></object>
            <object name="Used"><ActivateGameObject GO="#B"/><object name="B" on="false"/></object>
            """);

        // The damage stands for the shot. The level text gives the switch no DestructionSimple of
        // its own, so this relies on the prefab to bring one.
        Named("Switch").Get<DestructionSimple>().ApplyDamage(99, Vector3.Zero, Vector3.Zero, Quaternion.Identity);
        Seconds(0.25f);
        // The wall sinks from a height of 4 and is caught about halfway, at 2. After 0.6 seconds
        // in all it must be gone, and the door's half-second clip has had time to end.
        Assert.Equal(2, Named("Field").Transform.LocalScale.Y, 0.3f);
        Seconds(0.35f);

        Assert.Equal((false, true), (Named("Field").IsOn, Named("Field").Get<DestructionSimple>().isDamaged));
        Assert.False(Named("Switch").Get<MeshRenderer>().Enabled);
        Assert.Equal((2, false, true), (Named("Leaf").Transform.Position.Y, Named("A").IsOn, Named("B").IsOn));
    }

    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 0)]
    public void An_alarm_during_the_wait_keeps_a_guarded_door_shut(bool isAlarm, float height)
    {
        PlayWith($"""{Gate}<object name="Opener"><OpenDoorSmartObject Door="#Gate" Delay="1" CheckAlarm="true"/></object>""");
        Named("Opener").Get<SmartObject>().Use();
        Seconds(0.5f);
        // The alarm is raised halfway through the one-second delay, so it counts only if the
        // script looks at the state when the delay ends and not when Use is called.
        if (isAlarm) Run.estadoescena = SceneController.EstadosEscena.detectado;
        // This makes 1.7 seconds since Use: a door that opens after 1 second ends its clip at 1.5,
        // so its height is settled when it is read.
        Seconds(1.2f);
        Assert.Equal(height, Named("Leaf").Transform.Position.Y);
    }

    [Fact]
    public void A_pause_holds_the_swap_and_the_tween_and_a_tween_knows_its_mission()
    {
        PlayWith($"""
            <object name="Swap"><ShowHideObjects Delay="1" objs_to_show="#New" objs_to_hide="#Old"/></object>
            <object name="New"/><object name="Old" on="false"/>
            <object name="Crane">
              <ObjectAnimation mission_toActivate="{Id}" TimeAniPosition="60" target_Position="60 0 0"/>
            </object>
            """);
        Named("Swap").Get<SmartObject>().Arrive(Player.Object);
        // The crane's tween may already have run during the walk to the stand, so its position is
        // taken as it is and not assumed to be 0.
        float reached = Named("Crane").Transform.Position.X;
        Run.isPaused = true;
        Seconds(3);
        // The level text has New on and Old off, yet before the swap the reverse is expected: the
        // script itself must first hide what it will show later. Three paused seconds outlast the
        // delay of one, so a timer that ignored the pause would fail here.
        Assert.Equal((false, true, reached), (Named("New").IsOn, Named("Old").IsOn, Named("Crane").Transform.Position.X));

        Run.isPaused = false;
        Seconds(1.3f);
        Assert.Equal((true, false), (Named("New").IsOn, Named("Old").IsOn));
        // The tween covers 60 units in 60 seconds, so 1.3 seconds without a pause add 1.3 units.
        Assert.Equal(reached + 1.3f, Named("Crane").Transform.Position.X, 0.05f);
    }

    [Fact]
    public void Named_civilians_flee_in_turn_and_a_dead_one_takes_no_time()
    {
        WriteLevel(extras: """
            <object name="Siren">
              <EnableCiviliansRunAway CivilianNames="civilian1_0_0, nobody, civilian2_0_0, civilian3_0_0"/>
            </object>
            """);
        string civilians = string.Concat(Enumerable.Range(1, 3).Select(id =>
            $"<Civil id='{id}' like='Shopper' prefab='Porter' oleada='0' inital_Path='Post' CaminoFuga='Wall'/>"));
        Play($"{Waves("1")}<kinds/><Civiles>{civilians}</Civiles>");
        Seconds(1);
        // Index 1 is the civilian with id 2, the one named civilian2_0_0 in the siren's list.
        Run.map_civilians[1].isDead = true;

        Named("Siren").Get<SmartObject>().Use();

        Seconds(1.5f);
        // The first is already running while the third still waits. The third must start by 2.2
        // seconds, which fails if the dead civilian or the name that matches nobody holds it up
        // for long.
        Assert.Equal([true, false], new[] { Run.map_civilians[0].isMoving, Run.map_civilians[2].isMoving });
        Seconds(0.7f);
        Assert.True(Run.map_civilians[2].isMoving);
    }

    [Fact]
    public void A_soldier_holds_his_fire_only_while_he_has_the_quiet_cover()
    {
        PlayWith("""<object name="Quiet"><DisableEnemyShootingSO/></object>""");
        var (quiet, soldier) = (Named("Quiet").Get<SmartObject>(), Standing[0]);
        // The soldier is handed to the cover directly, so the test does not depend on his path or
        // on when he would get there.
        quiet.Arrive(soldier.Object);
        Assert.False(soldier.isActivoToShooting);
        quiet.Leave();
        Assert.True(soldier.isActivoToShooting);
    }

    [Fact]
    public void A_beam_spares_a_player_in_cover_and_hits_one_who_fires_once()
    {
        PlayWith("""<object name="Beam" at="0 1 2"><barreraGolpe DamageToApply="20"/></object>""");
        float life = Player.actual_life;
        Seconds(4);
        // AvisoOnce shows that the beam has been at work in these seconds, so the unchanged life
        // comes from the cover and not from an idle beam.
        Assert.Equal((true, life), (Named("Beam").Get<barreraGolpe>().AvisoOnce, Player.actual_life));

        Input.Press(Key.MouseLeft);
        Until(() => Player.actual_life < life);
        life = Player.actual_life;
        Seconds(1);
        // Life is read again after the hit and may only stay or rise, so a second hit within the
        // next second would fail.
        Assert.True(Player.actual_life >= life);
    }

    [Fact]
    public void A_beam_that_could_not_hurt_him_claims_no_hit()
    {
        PlayWith("""<object name="Beam" at="0 1 2"><barreraGolpe/></object>""");
        MissionTempData.tiempojuego = 0;
        Input.Press(Key.MouseLeft);
        // Without this wait the assert below would pass simply because the beam had not acted yet.
        Until(() => Named("Beam").Get<barreraGolpe>().ActivationOnce);
        Assert.NotEqual("YOU WERE HIT!", Run.Hud.panelCentralText.Text);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(9, false)]
    public void A_shaking_blast_hurts_only_within_its_radius_but_always_shakes(float distance, bool hurts)
    {
        PlayWith("""<object name="Blast"><ShakeExplosion explosionRadius="3" explosionDamage="20" ShakeForce="2"/></object>""");
        float life = Player.actual_life;
        // The blast is placed relative to the player: 0 lies inside the radius of 3 and 9 outside
        // it, while the shake must equal ShakeForce in both cases.
        Named("Blast").Get<ShakeExplosion>().OnExplode(Player.Transform.Position + Vector3.Right * distance, false);
        Assert.Equal((hurts, 2), (Player.actual_life < life, Player.externalShakeEffectValue));
        Frames(3);
        // A few frames let the shake reach the head, where a NaN or an infinity from its
        // arithmetic would show up in the height.
        Assert.True(float.IsFinite(Player.Head.Position.Y));
    }
}
