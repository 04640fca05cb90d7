/*
 * Checks what explodes: blasts, grenades, mines, rockets and the marks they leave, for the enemy's
 * weapons and the player's. Most tests set up crates or dummies first, then call StartWith to
 * begin the mission, since the scene is built from what was declared before. They then act and let
 * time run. The player's own throw takes two calls, Action_Grenade to ready it and StartGrenade to
 * let go, with a short wait between.
 */
namespace Halvex.Tests;

public class ExplosiveTests : RangeTest
{
    /// <summary>
    /// Activation comes right after the copy, so callers receive a grenade that is already live.
    /// </summary>
    static GrenadeController Arm(string path, Vector3 at)
    {
        var grenade = Resources.Load<GrenadeController>(path)!.Copy(at, Quaternion.Identity);
        grenade.Activation();
        return grenade;
    }

    [Fact]
    public void A_blast_weakens_in_three_bands_and_goes_by_priority()
    {
        Crate("Edge", "24 0.5 20", 500, """PrioridadEnLaExplosion="0" """);
        Crate("Half", "20 0.5 22.5", 500, """PrioridadEnLaExplosion="2" """);
        Crate("Core", "18 0.5 20", 500, """PrioridadEnLaExplosion="1" """);
        Crate("Clear", "20 0.5 14", 500);
        StartWith();

        // Centres lie 2, 2.5 and 4 from the blast and take 100, 75 and 50. Clear is 6 away, beyond
        // the radius of 5, and gets no record. The order follows the priorities 0, 1, 2, neither
        // distance nor the order of placing.
        var records = ExplosionLogic.CalculateExplosionDamage(new Vector3(20, 0.5f, 20), 5, 100, Layers.Shootable);

        Assert.Equal([("Edge", 50), ("Core", 100), ("Half", 75)], records.Select(it => (it.hit.Object.Name, it.DamageToApply)));
    }

    [Fact]
    public void A_blast_counts_each_soldier_once_and_only_those_it_kills()
    {
        foreach (string at in (string[])["9 20", "10 20", "11 20", "10 21", "10 19"]) Dummy(at);
        StartWith();
        // One soldier is dead beforehand and another gets too much health to die, so of five in
        // reach the blast kills three.
        Shoot(Soldiers[3], 1000);
        var survivor = Soldiers[4];
        survivor.SetCurrentHealth(100000);

        var records = ExplosionLogic.CalculateExplosionDamage(new Vector3(10, 1, 20), 3, 100, Layers.Shootable);
        // The damage is applied by a routine over time, so the counters can only be read after
        // waiting.
        Mission.StartRoutine(ExplosionLogic.ApplyExplosionDamage(records));
        Seconds(0.5f);

        Assert.True(survivor.GetCurrentHealth() < 100000);
        Assert.Equal((3, 3), (MissionTempData.num_totalmuertosExplosion, MissionTempData.num_maxmuertosUnaBala));
        // One blast with three dead counts once as a double and once as a triple.
        Assert.Equal((1, 1), (MissionTempData.num_dosmuertosUnaBala, MissionTempData.num_tresmuertosUnaBala));
    }

    [Fact]
    public void What_a_rockets_victim_pays_shows_in_the_reserve_at_once()
    {
        Dummy("2 18");
        StartWith("Gombro");
        AimAt(Middle(Soldiers[0].Spine2));
        FireOnce();

        // Stops as soon as the soldier is dead, with no extra time before the text is compared, so
        // a display that updates late fails.
        Until(() => Soldiers[0].isDead);

        Assert.Equal($"{Korvane.bulletsGamblit}", Player.Hud!.txt_bullets_Gamblit.Text);
    }

    [Theory]
    [InlineData(8)]
    [InlineData(18)]
    public void An_enemys_grenade_lands_near_the_player_and_stands_still_in_a_pause(float distance)
    {
        StartWith();
        LeaveGraceTime();
        var grenade = Arm("Prefabs/Grenade", new Vector3(2, 1.6f, distance));
        grenade.Launching();
        Seconds(1);

        Mission.isPaused = true;
        Vector3 inMidAir = grenade.Transform.Position;
        // The wait is longer than the 3 seconds granted after the pause, so a fuse that kept
        // running would go off here.
        Seconds(4);
        Assert.Equal((inMidAir, false), (grenade.Transform.Position, grenade.IsExploded));

        Mission.isPaused = false;
        Until(() => grenade.IsExploded, within: 3);
        Assert.True(Player.actual_life < Player.initial_life, $"It went off at {grenade.Transform.Position}");
        Assert.Empty(Mission.grenadesActivas);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_mine_hurts_him_from_afar_unless_he_shoots_it(bool isShot)
    {
        StartWith();
        LeaveGraceTime();
        var mine = Arm("Prefabs/Mine", new Vector3(1, 1.4f, 9));
        AimAt(mine.Transform.Position);

        if (isShot) FireOnce();
        Seconds(6.5f);

        // A mine that is shot must cost him nothing at all and count as one hit. Left alone it
        // goes off within the 6.5 seconds. Either way it has to leave the list of active grenades.
        Assert.Equal(isShot, Player.actual_life == Player.initial_life);
        Assert.Equal(isShot ? 1 : 0, MissionTempData.num_granadas_enemigas_acertadas);
        Assert.Empty(Mission.grenadesActivas);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_enemys_rocket_waits_out_a_pause_and_hurts_him_unless_it_is_shot_down(bool isShot)
    {
        StartWith();
        LeaveGraceTime();
        var rocket = Resources.Spawn<bulletTrailMisil>("Prefabs/bulletlineMisilEnemySlow")!;
        rocket.Transform.Position = new Vector3(0, 1, 8);
        rocket.StartMissile(Player.Hips.Position);
        Mission.isPaused = true;
        Seconds(2);
        Mission.isPaused = false;

        // The shot starts at z = 3 and goes forwards. It can only meet the rocket if that is still
        // near z = 8, so one that flew on during the pause would be missed.
        if (isShot) Player.CurrentWeapon.CalculateLineOfFire(new Vector3(0, 1, 3), Vector3.Forward);
        Seconds(2);

        Assert.Equal(isShot, Player.actual_life == Player.initial_life);
    }

    /// <summary>
    /// The layout is scaled as a whole. At 5 the aim is at (20, 65), the second soldier at (30, 65)
    /// is 10 away, and the first at (-45, 60) about 65.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(5)]
    public void His_own_grenade_reaches_the_enemy_nearest_the_aim_near_and_far(int far)
    {
        Dummy($"{-9 * far} {12 * far}");
        Dummy($"{6 * far} {13 * far}");
        StartWith();
        AimAt(new Vector3(4, 1, 13) * far);

        Player.Action_Grenade();
        Seconds(0.3f);
        Player.StartGrenade();
        Until(() => Soldiers[1].isDead, within: 5);

        Assert.False(Soldiers[0].isDead);
        // After the throw he must no longer hold on to the grenade.
        Assert.Null(Player.mygrenadecontroller);
    }

    [Fact]
    public void A_pilots_grenade_is_thrown_from_the_drone_beyond_the_wall_before_him()
    {
        Lap("0 6 20", "0 6 30");
        // The wall stands between the player and the soldier at z = 45, while the drone's path
        // starts behind it at z = 20. A throw from the player's own place would hit the wall.
        Wall("0 10", "40 80 1");
        HasSentry = false;
        Dummy("0 45");
        StartWith("Bizik", "dronPath=Lap dronSpeed=0");
        // The throw waits until the drone's camera has arrived.
        Until(() => Player.dronplayercontrol!.isCamInFinalPos);

        Player.Action_Grenade();
        Seconds(0.3f);
        Player.StartGrenade();

        Until(() => Soldiers[0].isDead, within: 5);
    }

    [Theory]
    [InlineData(true, 4)]
    [InlineData(false, -6)]
    public void Only_from_a_ride_is_his_grenade_thrown_at_a_drone(bool isRiding, float aimedX)
    {
        // The prefab and the extra actors must be registered before StartWith, which creates the
        // drone from them.
        Resources.AddText("KorvanePrefabs/drones/Wasp", "<object><dronController/></object>");
        MoreActors = $"""
            <Drones><Drone id="1">
              <prefab>Wasp</prefab><oleada>0</oleada><turno>0</turno><grupoCobertura>0</grupoCobertura>{Point("4 13")}
              <IsInitialActivo>True</IsInitialActivo><IsLoopingWay>False</IsLoopingWay>
            </Drone></Drones>
            """;
        Dummy("-6 13");
        StartWith();
        // Having a parent object is what makes him count as riding.
        if (isRiding) Player.ObjetoPadre = Player.myspawnplayer.Transform;
        AimAt(new Vector3(4, 1, 13));

        Player.Action_Grenade();
        Seconds(0.3f);
        Player.StartGrenade();
        Seconds(0.5f);

        // He aims right at the drone at x = 4. On foot the drone is passed over and the target
        // becomes the soldier at x = -6, though he is 10 away from the aim.
        Assert.Equal(aimedX, Player.grenadetargetpoint.X, 0.5f);
    }

    [Fact]
    public void The_dots_of_a_throw_vanish_when_he_falls()
    {
        StartWith();
        Player.Action_Grenade();
        static int Dots() => Scene.FindAll<SpriteRenderer>().Count(sprite => sprite.Name == "Light(Clone)");
        Seconds(0.3f);
        // Makes sure that dots were there, as the count of zero below would otherwise prove
        // nothing.
        Assert.InRange(Dots(), 5, 101);

        Player.Kill(PlayerControl.origenDamage.enemigo, default, default);
        Seconds(0.3f);

        Assert.Equal(0, Dots());
    }

    [Fact]
    public void A_grenade_that_goes_off_in_his_hand_does_not_leave_him_invulnerable()
    {
        StartWith();
        LeaveGraceTime();
        Player.Action_Grenade();
        // The grenade goes off before StartGrenade is called, so whatever protects him during a
        // throw has to end without the throw itself.
        Player.mygrenadecontroller.ExplosionNow();
        Seconds(0.5f);

        Hurt(50);

        Assert.True(Player.actual_life < Player.initial_life);
    }

    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(0, 0, -1)]
    [InlineData(1, 0, 0)]
    [InlineData(-1, 0, 0)]
    [InlineData(0, 1, 0)]
    [InlineData(0, -1, 0)]
    public void A_scorch_mark_faces_outwards_and_is_cut_to_its_box(float x, float y, float z)
    {
        var box = Place("""<object at="3 0 0"><BoxCollider size="1 1 1"/></object>""").Get<BoxCollider>();
        var normal = new Vector3(x, y, z);

        var quad = new ScorchMarks().CreateDecalPlane(new Vector3(3, 0, 0) + normal / 2, normal, box);

        // The cross product of two edges points along the normal only if the corners wind the
        // right way, and has length 1 only if the quad covers the whole 1 by 1 face.
        Assert.Equal(normal, Vector3.Cross(quad[1].Position - quad[0].Position, quad[2].Position - quad[0].Position));
        // The face shows the middle half of the picture, from 0.25 to 0.75, so the mark is cut at
        // the box's edges rather than squeezed onto it.
        Assert.Equal((new Vector2(0.25f), new Vector2(0.75f)), (quad[0].Uv, quad[3].Uv));
    }

    [Fact]
    public void A_launched_grenade_hangs_still_in_a_pause()
    {
        StartWith("Plokka");
        FireOnce();
        // The projectile need not exist at the moment of firing, so the test waits for it before
        // taking its position.
        Until(() => Scene.Find<GrenadeProjectile>() != null);
        Transform grenade = Scene.Find<GrenadeProjectile>()!.Transform;
        Vector3 before = grenade.Position;

        Mission.isPaused = true;
        Seconds(5);
        Assert.Equal(before, grenade.Position);

        Mission.isPaused = false;
        Seconds(0.2f);
        // Moving on after the pause shows that the grenade was held in flight and had not simply
        // come to rest.
        Assert.True(grenade.Position.Z > before.Z + 1);
    }
}
