/*
 * Plays the boss fight in which the Crown can't be hurt itself and dies with the last of its
 * emitters. xUnit builds a new instance for each test, so the constructor sets the fight up afresh
 * and returns once the Crown and its first two emitters are active. The tests then shoot machines
 * by their index and read the outcome from the boss script, the mission and the player.
 */
namespace Halvex.Tests;

/// The Crown in the first wave of an arena, with two emitters in its first turn and one in its second.
public class CrownTests : RangeTest
{
    /// <summary>
    /// Follows the order in MoreActors: 0 is the Crown, 1 and 2 the emitters of turn 0, and 3 the
    /// one of turn 1. Reordering that text breaks the tests.
    /// </summary>
    static List<CustomEnemy> Machines => Mission.map_custom_enemies;
    static CustomEnemy Crown => Machines[0];
    static Chapter8_Boss_Events Script => Crown.Get<Chapter8_Boss_Events>()!;

    static string Machine(string prefab, int turn, string more = "") =>
        $"<custom_enemy>{Elements($"prefab={prefab} health=100 wave=1 turn={turn} path=Stand {more}")}</custom_enemy>";

    public CrownTests()
    {
        Cover("Stand", "0 20");
        Soldier(Point("8 30"), "Probabilidad_damageToPlayer=0");
        Soldier(Point("9 30"), "Probabilidad_damageToPlayer=0 oleada=1 turno=1");
        Scenery("""
            <object name="Stage"><ClipPlayer clips="Motions/SlideOpen"/><object name="Left"/><object name="Right"/></object>
            <object name="CrownLiftsTheFloor"><PlayAnimationOnEnable enabled="false" Anim="#Stage"/></object>
            """);
        MoreActors = $"""
            <custom_enemies>
              {Machine("Crown", 0, "is_boss=True")}{Machine("Laser_high", 0)}{Machine("Laser_high", 0)}{Machine("Laser_high", 1)}
            </custom_enemies>
            """;
        Start(isDetected: true);
        Script.Wave = 1;
        // 99 is far more than the enemies placed here, so reaching this count can't be what moves
        // the turn on. It is set before the wave is forced.
        Mission.enemiesDiedToNextTurno_enOleadaActual[1] = [99, 99];
        Mission.ForzarSiguienteOleada();
        // The fourth machine belongs to turn 1 and would not become active yet, hence only three
        // are awaited.
        Until(() => Machines.Take(3).All(machine => machine.isActive));
    }

    static void Shoot(CustomEnemy machine, float damage = 1000) =>
        machine.ApplyDamage(machine.Transform, damage, Vector3.Forward, machine.Transform.Position);

    [Fact]
    public void Nothing_hurts_it_and_no_shot_counts_on_its_death()
    {
        Assert.True(Crown.AccumulateDamage(5000).IsAlive);
        Shoot(Crown, 5000);
        Assert.Equal((100, false), (Crown.CurrentHealth, Crown.isDead));
    }

    [Fact]
    public void A_bullet_on_its_core_shows_on_the_glass()
    {
        var glass = Crown.Get<TheCrown>()!.Field;
        AimAt(glass.Transform.Position + Vector3.Up);
        FireOnce();
        Frames(2);
        Assert.True(glass.mesh.Material.GetFloat("_EffectTime") > 0);
    }

    [Fact]
    public void Each_turn_ends_with_its_last_emitter_and_the_fight_with_the_last_of_all()
    {
        // One entry for each turn, holding its number of emitters. The first shot leaves one of
        // two standing, so the turn stays 0; the second ends it.
        Assert.Equal([2, 1], Script.turns);
        Shoot(Machines[1]);
        Assert.Equal((0, false), (Script.currentTurn, Player.franjas_activas));

        Shoot(Machines[2]);
        Assert.Equal((1, true), (Script.currentTurn, Player.franjas_activas));
        Until(() => Scene.FindObject("Stage")!.Get<ClipPlayer>()!.IsPlaying, within: 1);
        // The next emitter isn't there at once: the stage has to start its clip first, and only
        // then is the machine awaited.
        Until(() => Machines[3].isActive, within: 4);
        Assert.Equal(1, Mission.turnoEnOleadaActual);

        Shoot(Machines[3]);
        // No shot was aimed at the Crown in this test, so its death follows from the emitter's.
        Assert.True(Crown.isDead && Mission.AreBossesBeaten);
    }
}
