/*
 * Checks how the bot chooses targets, aims, ducks and runs, and which enemies a wave lists.
 * StartAgainst registers a piece of XML as a prefab, starts an arena with it and waits until the
 * machine is alive; AddBot comes afterwards and plays from then on. The tests then watch the
 * machine's health, the number of shots fired or the player's position, often within time limits
 * that differ between steady and shaky aim.
 */
namespace Halvex.Tests;

/// Machines that exist only here, so that whatever deals with them can know nothing but `Enemy` and `AimPoint`.
public class EnemyViewTests : ArenaTest
{
    /// Flies to and fro at 20 degrees a second.
    public class Swing : Component
    {
        /// <summary>
        /// The angle runs from 30 down to -30 degrees and back in 6 seconds: at 0 s it is |0 - 60|
        /// - 30 = 30, at 1.5 s |30 - 60| - 30 = 0, at 3 s -30. The turn keeps the machine 12 units
        /// away at a height of 3.
        /// </summary>
        protected override void OnFrame() =>
            Transform.Position = Quaternion.Euler(0, MathF.Abs(Time.Now * 20 % 120 - 60) - 30, 0) * new Vector3(0, 3, 12);
    }

    static CustomEnemy Machine => Mission.map_custom_enemies[0];

    /// <summary>
    /// The arena's soldier is put behind the player and does no damage, so that the machine is the
    /// one to deal with. The text has to be registered before Start, under the name that the prefab
    /// element gives.
    /// </summary>
    void StartAgainst(string machine)
    {
        HasSentry = false;
        Soldier(Point("0 -20"), "Probabilidad_damageToPlayer=0");
        Resources.AddText("KorvanePrefabs/Enemies/Test", machine);
        MoreActors = "<custom_enemies><custom_enemy><prefab>Test</prefab><health>150</health></custom_enemy></custom_enemies>";
        Start(isDetected: true);
        Until(() => Machine.IsAlive);
    }

    static void AddBot(bool isShaky = false) => Startup.AddBot(holdsFire: false, isShaky ? BotAim.Shaky : BotAim.Steady);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_bot_shoots_down_a_small_machine_in_flight(bool isShaky)
    {
        StartAgainst("""<object layer="Enemies"><CustomEnemy/><Swing/><SphereCollider radius="0.3"/></object>""");
        AddBot(isShaky);

        Until(() => Machine.isDead, within: isShaky ? 20 : 4);
    }

    [Fact]
    public void It_fires_at_the_marks_that_are_on_and_not_at_all_while_none_is()
    {
        StartAgainst("""
            <object at="0 2 12" layer="Enemies">
              <CustomEnemy/><BoxCollider size="1 1 1"/>
              <object name="Core" at="3 0 0" layer="Enemies"><SphereCollider radius="0.3"/><AimPoint enabled="false"/></object>
            </object>
            """);
        // Collects the names of the parts that were hit. The core sits 3 units beside a box only
        // half a unit wide to each side, so a shot at the body would show up under another name.
        List<string> struck = [];
        Machine.DamageCallback = (part, _, _, _) => struck.Add(part.Name);
        AddBot();
        Seconds(3);
        // The machine is alive and in view, but its only mark is off, so not one shot may be fired
        // in 3 seconds.
        Assert.Equal(0, MissionTempData.num_disparos);

        Machine.GetInChildren<AimPoint>().Enabled = true;
        Until(() => Machine.isDead);
        Assert.Equal(["Core"], struck.Distinct());
    }

    [Fact]
    public void An_urgent_mark_in_the_scenery_comes_before_the_enemy_and_only_until_it_breaks()
    {
        Scenery("""
            <object at="-6 2 12"><BoxCollider/><DestructionSimple actualDamage="60"/><AimPoint isUrgent="true"/></object>
            """);
        // Nearer to the middle than the console at x = -6, so the console can't win merely by
        // lying closer to the aim.
        StartAgainst("""<object at="1 2 12" layer="Enemies"><CustomEnemy/><BoxCollider/></object>""");
        var console = Scene.Find<DestructionSimple>();
        AddBot();

        Until(() => console.isDamaged);
        // Read at the moment the console breaks: until then the machine must not have been
        // touched.
        Assert.Equal(Machine.InitialHealth, Machine.CurrentHealth);
        Until(() => Machine.isDead);
    }

    [Theory]
    [InlineData(false, 0.3f, 1.6f)]
    [InlineData(true, 2, 12)]
    public void An_ordinary_player_has_to_find_an_enemy_beside_the_screen(bool isShaky, float soonest, float latest)
    {
        // 12 to the left and 6 ahead is about 63 degrees off the view, so the bot has to turn
        // before it can fire. The limits are seconds until the first shot.
        StartAgainst("""<object at="-12 2 6" layer="Enemies"><CustomEnemy/><BoxCollider/></object>""");
        AddBot(isShaky);

        Assert.InRange(Until(() => MissionTempData.num_disparos > 0, within: 20), soonest, latest);
    }

    [Fact]
    public void An_ordinary_player_ducks_when_hurt_and_comes_up_again()
    {
        StartAgainst("""<object at="0 2 12" layer="Enemies"><CustomEnemy/><BoxCollider/></object>""");
        // Keeps the machine alive under fire, so the bot has a reason to come up again.
        Machine.CurrentHealth = float.MaxValue;
        Controls.AutomaticFire = true;
        AddBot(isShaky: true);
        Until(() => MissionTempData.num_disparos > 0);

        Player.ApplyDirectDamage(20, Vector3.Back, Vector3.Zero, PlayerControl.origenDamage.enemigo);
        // Ducking sooner than the reaction time would be as wrong as ducking too late. The second
        // wait measures how long the bot stays down.
        Assert.InRange(Until(() => Player.istercerapersona), BotAim.Shaky.ReactionTime, 1.4f);
        Assert.InRange(Until(() => !Player.istercerapersona), 1.3f, 3);
    }

    [Fact]
    public void The_bot_runs_once_from_an_attack_that_cover_does_not_stop()
    {
        PlayerPoints = """
            <object name="Start"><SpawnPlayerValues nextSpawnPlayerRight="#Side" timeRunningMercenarioRight="0.5"/></object>
            <object name="Side" at="3 0 0">
              <SpawnPlayerValues nextSpawnPlayerLeft="#Start" timeRunningMercenarioLeft="0.5"/>
            </object>
            """;
        StartAgainst("""<object at="0 2 12"><CustomEnemy/></object>""");
        AddBot();
        // Stays on for the whole test, so a bot that answered it again and again would run back to
        // the start.
        Machine.IsAboutToStrike = true;
        for (int frame = 0; frame < 240; frame++)
        {
            // Set anew each frame to suit the place where the player stands, so the way back is
            // open too and staying is the bot's own choice.
            Player.CanMovingToRightSpawn = Player.myspawnplayer.Name == "Start";
            Player.CanMovingToLeftSpawn = Player.myspawnplayer.Name == "Side";
            Frames();
            // After 90 frames the run must be over, and from there to the end any return fails.
            if (frame > 90) Assert.Equal("Side", Player.myspawnplayer.Name);
        }
    }

    [Fact]
    public void The_wave_lists_a_boss_who_fights_ahead_of_his_own_and_no_bystander()
    {
        Soldier(Point("0 12"), "oleada=1 oleada_nacimiento=0 isBoss=True");
        Soldier(Point("3 12"), "oleada=1");
        Civilian(Point("-3 12"));
        Start();

        // The boss belongs to wave 1 but is born in wave 0, so he is listed now, while the
        // ordinary soldier of wave 1 and the civilian are not.
        Assert.Equal([Soldiers[2], Soldiers[0]], Mission.enemies_OleadaActual);
    }
}
