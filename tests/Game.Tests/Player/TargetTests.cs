/*
 * Puts one target at a time into a fixed line of fire and compares what the shot foretold with
 * what the target then lost. Most tests go through ShootAhead, which works out and applies a hit
 * directly, without input or camera. StartWith has to run first, because the weapon and the player
 * come from the started mission. The last two tests leave that path: one lets an InstantKill
 * object do the work, the other plays a whole drone mission to its end.
 */
namespace Halvex.Tests;

/// Bullets and blasts against everything that is not a plain guard, and the ways to kill from elsewhere than the cover.
public class TargetTests : RangeTest
{
    /// <summary>
    /// High enough that the bullets and the blast used here leave their target alive, so that each
    /// loss can be read from what remains.
    /// </summary>
    const float Health = 5000;
    const string Hull = """<BoxCollider size="1 1 1"/>""";

    static readonly Vector3 Eye = new(0, 1, 3);

    /// <summary>
    /// Read from the weapon in hand, so the expected values follow the catalogue. It needs a
    /// started mission.
    /// </summary>
    static float BulletDamage => Player.CurrentWeapon.CalculateDamage();

    /// <summary>
    /// The result is worked out before the hit is applied, so PredictsKill is a forecast. The wait
    /// lets the damage arrive, and callers can read the target's health straight afterwards.
    /// </summary>
    static WeaponShootResult ShootAhead()
    {
        var shot = Player.CurrentWeapon.CalculateLineOfFire(Eye, Vector3.Forward);
        Player.ApplyHits(shot, 0);
        Seconds(0.3f);
        return shot;
    }

    [Theory]
    [InlineData("", true)]
    [InlineData("onlyDestruibleOnMission='another'", false)]
    public void A_target_counts_only_while_bullets_can_break_it(string gate, bool counts)
    {
        StartWith();
        Place($"<object at='0 1 10'><DestructionSimple afectaDisparoCertero='true' {gate}/>{Hull}</object>");
        Assert.Equal(counts, ShootAhead().isDisparoCertero);
    }

    [Theory]
    [InlineData("dronController", 1)]
    [InlineData("MutantController", 1)]
    public void A_machine_takes_a_bullet_whole_and_a_blast_once_by_its_own_factor(string kind, float blastFactor)
    {
        StartWith();
        var machine = Place($"""
            <object at="0 1 10" layer="8"><{kind} isActivo="true" damage_global="{Health}"/>{Hull}</object>
            """).Get<HeavyEnemy>()!;

        var shot = ShootAhead();
        Assert.Equal((1, true, false), (shot.HitsCount, shot.isDisparoCertero, shot.PredictsKill));
        Assert.Equal(Health - BulletDamage, machine.damage_global);

        // The machine now has two colliders within the blast. It must still lose 100 times its
        // factor once; counting each collider would take 200 at a factor of 1.
        machine.Object.Add<SphereCollider>();
        var blast = ExplosionLogic.CalculateExplosionDamage(machine.Transform.Position, 2, 100, 1 << Layers.Enemies);
        Player.StartRoutine(ExplosionLogic.ApplyExplosionDamage(blast));
        Seconds(0.1f);
        Assert.Equal(Health - BulletDamage - 100 * blastFactor, machine.damage_global);

        // With 1 point left the next bullet is sure to kill, which turns the forecast from the
        // false seen above to true.
        machine.damage_global = 1;
        Assert.True(ShootAhead().PredictsKill);
        Assert.True(machine.isDamaged);
    }

    [Fact]
    public void A_bullet_hole_goes_along_with_the_machine_that_it_is_in()
    {
        StartWith();
        var drone = Place($"""
            <object at="0 1 10" layer="8" tag="metal"><dronController isActivo="true" damage_global="{Health}"/>{Hull}</object>
            """);

        ShootAhead();

        // The hole has to hang below the drone in the scene tree, as a child moves with its
        // parent.
        Assert.Contains(drone.Transform.Children, mark => mark.Find("Hole") != null);
    }

    [Fact]
    public void A_custom_enemys_death_is_predicted_for_the_bullet_that_brings_it()
    {
        StartWith();
        var enemy = Place($"""<object at="0 1 10" layer="8"><CustomEnemy isActive="true"/>{Hull}</object>""").Get<CustomEnemy>()!;
        // Three bullets leave half a bullet's worth of health, so the fourth is the one that
        // kills. The array is filled in order, and each element fires a real shot before the next
        // is worked out.
        enemy.CurrentHealth = 3.5f * BulletDamage;

        bool[] predictions = [.. Enumerable.Range(0, 4).Select(_ => ShootAhead().PredictsKill)];

        Assert.Equal([false, false, false, true], predictions);
        Assert.True(enemy.isDead);
    }

    /// <summary>
    /// A thickness of 4 and a strength of 10 together cost the bullet 14 points. In the other two
    /// rows one of the values alone is 100, which stops the bullet, and null stands for no hit
    /// behind the shield.
    /// </summary>
    [Theory]
    [InlineData(4, 10, 14)]
    [InlineData(4, 100, null)]
    [InlineData(100, 10, null)]
    public void A_shield_takes_its_thickness_and_its_strength_out_of_the_bullet(float thickness, float strength, int? lost)
    {
        Dummy("0 10", Health);
        StartWith();
        Place($"""
            <object at="0 1 9.5" layer="8">
              <BoxCollider size="1 2 0.05"/><DestructibleShield Thickness="{thickness}" Damage="{strength}" AutoRestoreTime="9"/>
            </object>
            """);
        Frames();

        var hits = ShootAhead().Hits;

        Assert.Equal(HitData.HitType.SHIELD, hits[0].Type);
        var behind = hits.Find(hit => hit.Type == HitData.HitType.ENEMY);
        // Dividing by the body part's multiplier gives back the bullet's own damage, wherever it
        // struck. For a stopped bullet both sides are null: the left because lost is null, the
        // right because there is no hit behind.
        Assert.Equal(BulletDamage - lost, behind?.DamageToApply / behind?.myenemybody.damage_multiplier);
    }

    [Fact]
    public void The_free_kill_takes_its_time_and_then_a_guard_of_any_health()
    {
        Dummy("3 12", Health);
        StartWith();
        var kill = Resources.Spawn<InstantKill>("KorvanePrefabs/Instantkill")!;
        (kill.timetoAction, kill.target, kill.playercam, kill.myplayer) = (2.5f, Soldiers[0], View, Player);

        Assert.Equal(2.5f, Until(() => Soldiers[0].isDead), 0.1f);
        // The variable is not reassigned, so this compares equal to null only once the object has
        // been destroyed.
        Assert.True(kill == null);
    }

    [Fact]
    public void From_a_drone_he_marks_and_fires_along_its_view_and_the_last_shot_starts_at_its_cannon()
    {
        // The drone's prefab must be registered before StartWith, as the mission builds the drone
        // while it starts. Camera reference and both cannons point at the root, so they share the
        // drone's own position.
        Resources.AddText("KorvanePrefabs/drones/dronPlayer", """
            <object>
              <dronPlayerController CameraPlayer="#Lens" refposCam="#." weaponFireLeft="#." weaponFireRight="#."/>
              <object name="Lens"><Camera/></object>
            </object>
            """);
        Lap("9 6 5", "9 6 30");
        HasSentry = false;
        Dummy("9 14");
        StartWith("Bizik", "dronPath=Lap dronSpeed=0 hasDisparoFinalAssault=True");
        var drone = Player.dronplayercontrol;
        Until(() => drone.isCamInFinalPos);
        // Only the pitch needs setting: the drone's path and the guard both lie at X 9, so the
        // guard is straight ahead.
        drone.pitch = Quaternion.LookRotation(Middle(Soldiers[0].Spine2) - drone.Transform.Position).EulerAngles.X;
        TargettingScreen.instance!.CreateTargetting(Soldiers[0].Spine2);
        Seconds(0.5f);
        var mark = TargettingScreen.instance.GetAllInChildren<Graphic>().Find(graphic => graphic.Enabled);
        Assert.InRange(mark!.Transform.LocalPosition.Length(), 0, 40);

        FireOnce();

        var film = Scene.Find<DisparoFinal>()!;
        // Both cannons are the drone's root, so the film of the last shot has to begin exactly at
        // the drone. Its own camera must be off by then, leaving the view to the film.
        Assert.Equal(drone.Transform.Position, film.Transform.Position);
        Assert.False(drone.CameraPlayer.Enabled);
        Until(() => Startup.Outcome == "won");
    }
}
