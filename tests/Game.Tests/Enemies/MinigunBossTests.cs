/*
 * Sends a boss through a mission of waves and checks how he heals, changes covers, uses his shield
 * and saws at things. The constructor builds and starts the same scene before each test, as xUnit
 * makes a new instance for each, and returns once he is active. The tests then push the waves on
 * by hand and read his script and the targets.
 */
namespace Halvex.Tests;

/// Bron over four waves, with a row of three covers and two things to saw.
public class MinigunBossTests : RangeTest
{
    const float Health = 1000;

    /// <summary>
    /// He must be placed before the guards to be the first soldier.
    /// </summary>
    static EnemyController Bron => Soldiers[0];
    static BossEnemyMinigun Script => Bron.Get<BossEnemyMinigun>()!;

    static MinigunObjetive Target(string name) => Scene.FindObject(name)!.Get<MinigunObjetive>()!;

    public MinigunBossTests()
    {
        Soldier(
            Cover("First", "0 10") + Cover("Second", "0 15") + Cover("Third", "0 20"),
            $"prefab=Bron prefab_weapon=Minigun_game oleada=3 oleada_nacimiento=0 isBoss=True Damage_Objetive={Health} "
            + "IsMovingToCoverOnShoot=True Probabilidad_damageToPlayer=1 Potencia_damageToPlayer=0.1");
        // guard / 2 puts two guards into each of the waves 0, 1 and 2. They never hit, so life
        // that the player loses is the boss's doing.
        for (int guard = 0; guard < 6; guard++)
            Soldier(Point($"{6 + guard} 30"), $"oleada={guard / 2} Probabilidad_damageToPlayer=0");
        Scenery("""
            <object name="Early" at="1 1 2">
              <MinigunObjetive explosions_refs="#Blast #Blast" objsToShow="#Ruin"/>
              <object name="Blast"/><object name="Ruin" on="false"/>
            </object>
            <object name="Late" at="-1 1 2"><MinigunObjetive indexOleada="1"/></object>
            """);
        Start(isDetected: true);
        Until(() => Bron.isActivo);
    }

    [Fact]
    public void Hurt_ahead_of_the_waves_he_heals_one_cover_further_back_and_drops_his_shield_once_he_has_sawn()
    {
        // Written straight into his damage. Healing stops just below half, and he has moved on to
        // step 1 although no wave was forced.
        Bron.damage = 0.6f * Health;
        Seconds(6);
        Assert.InRange(Bron.damage, 0.49f * Health, 0.5f * Health);
        Assert.Equal((1, "Second", true), (Script.idUltimaOleada, Bron.cover_Actual?.Name, Script.shield!.IsOn));
        Assert.InRange(Bron.Transform.Position.Z, 14.5f, 15.5f);

        // The new wave alone does not take the shield away; his next burst does.
        Mission.ForzarSiguienteOleada();
        Seconds(1);
        Assert.True(Script.shield.IsOn);
        Until(() => Script.isShooting, within: 15);
        Frames(2);
        Assert.False(Script.shield.IsOn);
    }

    [Fact]
    public void After_his_last_cover_the_steps_go_on_and_no_shield_keeps_him()
    {
        for (int wave = 1; wave <= 3; wave++)
        {
            Mission.ForzarSiguienteOleada();
            Seconds(4);
        }
        // The cover stays at index 2, the last of three, while the count of waves runs on past it.
        Assert.Equal((2, "Third", false), (Script.idcover, Bron.cover_Actual?.Name, Script.shield!.IsOn));
        Assert.True(Script.idUltimaOleada >= 3);
    }

    [Fact]
    public void Each_wave_has_one_long_burst_which_spares_the_player()
    {
        Until(() => Script.isShooting, within: 15);
        Assert.Equal((true, false), (Target("Early").isAnimated, Target("Late").isAnimated));
        // Read once the burst has begun, so earlier harm does not matter.
        float life = Player.actual_life;
        Seconds(2.9f);
        Assert.True(Bron.isShooting && Bron.anim.GetBool("MGShootLong"));
        Assert.True(Player.actual_life >= life);
        // Blast is named twice in explosions_refs, hence two children.
        Assert.Equal(2, Target("Early").Transform.Find("Blast")!.Children.Count);
        Assert.NotNull(Scene.FindObject("Ruin"));

        Seconds(12);
        Assert.False(Target("Late").isAnimated);
        Assert.True(Player.actual_life < life, "he turns on the player again");

        Mission.ForzarSiguienteOleada();
        Until(() => Target("Late").isAnimated, within: 15);
    }
}
