/*
 * Covers the gun that the player mans as a seat and the gun that a guard mans. StartAtGun or
 * GuardGun writes the scene as markup before the start call builds it, and each test then drives
 * play by input and waits with Until, whose result is the time it took. Player and guns share one
 * stock, Korvane.bulletsGamblit, so several tests set or compare that number. Leaving a seat means
 * pressing Right and waiting until the player is at the cover named Aside.
 */
namespace Halvex.Tests;

public class MountedGunTests : RangeTest
{
    static PlayerTurrentSmartObject Seat => Scene.Find<PlayerTurrentSmartObject>()!;

    /// <summary>
    /// The settings go in as attributes of the seat's own element, so a test can change the seat
    /// before it exists. Aside must stay the right-hand neighbour, because tests leave the gun with
    /// Control.Right.
    /// </summary>
    void StartAtGun(string settings = "")
    {
        PlayerPoints = $"""
            <object prefab="Props/PlayerGun" name="Start">
              <SpawnPlayerValues nextSpawnPlayerRight="#Aside"/><PlayerTurrentSmartObject {settings}/>
            </object>
            <object prefab="Props/PlayerPoint" name="Aside" at="4 0 0"/>
            """;
        StartWith();
    }

    /// <summary>
    /// The name Nest is what the soldiers' Covers_Preferentes refers to; rename one and the guard
    /// no longer starts at the gun.
    /// </summary>
    void GuardGun() => Scenery("""
        <object name="CoberturasEnemies"><object prefab="Props/GuardGun" name="Nest" at="0 0 14" turn="0 180 0"/></object>
        """);

    [Fact]
    public void It_spins_up_fires_a_bullet_a_shot_overheats_and_comes_back()
    {
        Dummy("0 14", health: 400);
        StartAtGun();
        AimAt(Middle(Soldiers[0].Spine2));
        // Read after the start and before the trigger, so that the difference is exactly the first
        // shot.
        int bullets = Korvane.bulletsGamblit;

        Input.Press(Key.MouseLeft);
        Assert.InRange(Until(() => Shots > 0), 0.7f, 0.9f);
        Assert.Equal(bullets - 1, Korvane.bulletsGamblit);
        Assert.InRange(Until(() => !Seat.CanShoot()), 2.9f, 3.1f);
        Assert.True(Soldiers[0].isDead);
        Assert.Equal(1, Seat.hud.overheatbar.Fill);

        int shots = Shots;
        // The button is never released, so the next shot comes by itself once the gun has cooled
        // and spun up again.
        Assert.InRange(Until(() => Shots > shots), 3.7f, 4);
        Assert.False(Seat.hud.overheatLabel.Object.IsOn);
    }

    [Fact]
    public void Leaving_it_gives_back_the_rifle_and_the_aim_button()
    {
        StartAtGun();
        Assert.NotNull(Player.Refusal(Control.Aim));

        Player.Press(Control.Right);
        Until(() => Player.IsAtHisCover);

        Assert.Equal((true, false, 20), (Player.weapon_object_primaria.IsOn, Seat.turret.isActivo,
            Player.CurrentWeapon.CurrentClip));
        Assert.Null(Player.Refusal(Control.Aim));
        FireOnce();
    }

    [Fact]
    public void The_rifle_comes_back_with_no_more_than_the_gun_has_left_and_needs_no_reload()
    {
        StartAtGun();
        // Adding the difference leaves exactly 7 whatever the stock was; from 50 it would add -43.
        Korvane.AddBulletsGamblit(7 - Korvane.bulletsGamblit);
        Player.Press(Control.Right);
        Until(() => Player.IsAtHisCover);

        Assert.Equal((7, false), (Player.CurrentWeapon.CurrentClip, Player.ControlsUI!.btn_reload.Enabled));
    }

    [Fact]
    public void Levels_that_were_bought_for_the_rifle_go_to_the_rifle()
    {
        StartAtGun();
        // The damage is kept as a number before the upgrade, since the gun's parameters are read
        // again afterwards.
        var (gun, damage) = (Seat.turret.Weapon.WeaponParams, Seat.turret.Weapon.WeaponParams.damage);
        new WeaponLevels(Player.mydataweapon!).RaiseDamageTo(58);

        // Taken while he sits at the gun: the gun must keep its damage, and the 58 shows only on
        // the rifle he gets back.
        Player.TakeUpgrades();
        Assert.Equal(damage, gun.damage);

        Player.Press(Control.Right);
        Until(() => Player.IsAtHisCover);
        Assert.Equal(58, Player.CurrentWeapon.WeaponParams.damage);
    }

    [Fact]
    public void A_supply_drop_fills_its_belt_and_leaves_the_rifle_alone()
    {
        StartAtGun();
        // An empty stock is what makes the supply drop open.
        Korvane.AddBulletsGamblit(-Korvane.bulletsGamblit);
        var drop = SceneController.instance!.Hud.pausenomorebullets;
        Until(() => drop.IsOpen);

        drop.PressVideo();
        Seconds(0.2f);

        Assert.Equal((false, 0), (Player.is_reloading, MissionTempData.num_clips_consumed));
        Assert.Equal(Korvane.bulletsGamblit, Player.CurrentWeapon.CurrentClip);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void It_is_the_last_of_his_cover_and_may_take_him_along(bool kills)
    {
        StartAtGun($"KillOnDestroy=\"{kills}\"");
        LeaveGraceTime();
        var gun = Seat.turret.Get<DestructionSimple>()!;

        // The first blow stops one short of what the gun has left and the second passes it by 19,
        // so the gun breaks on a hit that is larger than its remainder.
        Hurt(gun.actualDamage - 1);
        Hurt(20);

        Assert.Equal((true, false, kills), (Seat.turret.isDamaged, Seat.isAvailable, Player.isDead));
        // Control of the weapon returns to the player himself in both cases, even if the gun took
        // him along.
        Assert.Same(Player, Player.WeaponControl);
        Assert.Equal(MLoadMission.missionconfigData.FoV, Player.ZoomCam);
    }

    [Fact]
    public void A_guard_who_starts_at_one_mans_it_and_it_is_marked_until_it_is_wrecked()
    {
        GuardGun();
        Soldier("<Covers_Preferentes>Nest</Covers_Preferentes>", "Probabilidad_damageToPlayer=1");
        HasSentry = false;
        Start(isDetected: true);
        var gun = Scene.Find<TorretaController>()!;

        Until(() => Player.actual_life < Player.initial_life);
        Assert.Equal(PlayerControl.origenDamage.torreta, Player.lastOrigenDamage);

        var (signs, life) = (Soldiers[0].GetInChildren<SoldierSigns>()!, Player.actual_life);
        // The signs are hidden by hand so that only a further hit can bring them back to full
        // alpha.
        signs.desactivarCanvasGroupNow();
        Until(() => Player.actual_life < life);
        Seconds(0.5f);
        Assert.Equal(1, signs.canvasgroup.Alpha);

        // The mark is fetched once, with objects that are off included, because the last check
        // needs it after it has been switched off.
        var mark = gun.GetInChildren<targetObject>(includeOff: true)!;
        Assert.True(mark.Object.IsActive);

        var piece = gun.Get<DestructionSimple>()!;
        // Nothing has damaged the gun so far, so the destruction counted below comes from
        // AutoDestruction alone.
        Assert.Equal(piece.initialDamage, piece.actualDamage);
        piece.AutoDestruction(Vector3.Zero, 0);
        Until(() => Soldiers[0].weapon_object!.IsOn);
        Assert.Equal((1, false), (MissionTempData.num_torretas_destrozadas, mark.Object.IsActive));
    }

    [Fact]
    public void A_guards_gun_whines_once_before_each_burst_and_a_hit_silences_it_until_the_next()
    {
        GuardGun();
        // A hit chance of 0 keeps the player unhurt during the wait, and 500 leaves the guard
        // alive after the hit of 20.
        Soldier("<Covers_Preferentes>Nest</Covers_Preferentes>", "Damage_Objetive=500 Probabilidad_damageToPlayer=0");
        HasSentry = false;
        Start(isDetected: true);
        List<string> heard = [];
        // Listening begins after the start, so only sounds from here on are compared.
        Sound.Started += clip => heard.Add(clip.Name);
        var gun = Scene.Find<TorretaController>()!;

        Until(() => gun.CanShoot());
        Assert.DoesNotContain(heard, name => name.Contains("whizz"));
        // Long enough for the burst loop to start, so the hit interrupts a burst and not the whine
        // before it.
        Seconds(0.1f);
        Shoot(Soldiers[0], 20);
        Seconds(1);
        Until(() => gun.CanShoot());
        Seconds(0.1f);

        // The filter keeps only the gun's own sounds. There is one spin-down because the second
        // burst is still running when the list is compared.
        Assert.Equal(
            ["sfx_res_torreta_enginestart", "sfx_rt_gp_tower_burst_loop", "gun_spin_down",
                "sfx_res_torreta_enginestart", "sfx_rt_gp_tower_burst_loop"],
            heard.Where(name => name.Contains("_tor") || name.Contains("tower") || name.Contains("gun_spin")));
    }

    [Fact]
    public void Automatic_fire_wastes_no_bullets_on_a_gun_that_nobody_has_manned()
    {
        GuardGun();
        StartWith();
        Controls.AutomaticFire = true;
        var gun = Scene.Find<TorretaController>()!;
        AimAt(gun.soporte!.Position);
        Seconds(1);
        Assert.Equal(0, Shots);

        // The aim has not moved and no key is pressed, so manning the gun is all that turns it
        // into a target for automatic fire.
        gun.ActivarTorreta();
        Until(() => gun.isDamaged);
    }
}
