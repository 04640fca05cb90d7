/*
 * Checks what makes the player fire, hold his fire, reload and refuse. Tests set up dummies and
 * scenery, start the mission, drive him by keys, by commands or by automatic fire, and compare
 * Shots, the clip, the stock in Korvane and the words on the HUD. Until both waits and returns the
 * seconds it took, which is how cadency, bolt and reload times are measured. The stock includes
 * the bullets in the clip, and istercerapersona is true while he is down in cover.
 */
namespace Halvex.Tests;

public class FiringTests : RangeTest
{
    [Fact]
    public void The_shortest_click_from_cover_fires_exactly_one_shot_and_he_ducks_again()
    {
        StartWith();

        Input.Tap(Key.MouseLeft);
        // Long enough to rise, fire and duck again after a button that was let go at once.
        Seconds(1.2f);

        Assert.Equal((1, 19, 49), (Shots, Player.CurrentWeapon.CurrentClip, Korvane.bulletsGamblit));
        Assert.True(Player.istercerapersona);
    }

    [Fact]
    public void A_clip_that_a_boost_has_doubled_holds_the_usual_number_once_it_ends_and_no_bullet_is_lost()
    {
        StartWith();
        // The kind of boost has to be stored before Accept, and the reload after it fills the clip
        // to the doubled 40.
        Prefs.SetInt("id_event", (int)TimedBoost.Kind.Capacity);
        TimedBoost.Accept();
        Player.CurrentWeapon.Reload();
        FireOnce();
        Seconds(1);
        var hud = Player.Hud!;
        Assert.Equal(("39", "40"), (hud.txt_bulletsRemain.Text, hud.txt_bulletsRemainT.Text));

        // The clock is moved instead of waiting. The short run after it lets the game notice that
        // the boost is over.
        Clock.UtcNow += TimedBoost.Duration;
        Seconds(1.1f);
        // The clip is cut from 39 to 20, but the stock stays at 49, since only one bullet was
        // fired.
        Assert.Equal(("20", "20", "49"), (hud.txt_bulletsRemain.Text, hud.txt_bulletsRemainT.Text, hud.txt_bullets_Gamblit.Text));

        FireOnce();
        // Null means that nothing speaks against a reload: after this shot the clip counts as
        // short of its usual size again.
        Assert.Null(Player.Refusal(Control.Reload));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Held_fire_at_scenery_keeps_him_up_and_keeps_the_cadency_also_in_slow_motion(bool isSlow)
    {
        StartWith();
        if (isSlow) TIMESCALING.instance!.ActivateSlowMotion(0.25f, 0, 10);
        Input.Press(Key.MouseLeft);
        Until(() => Shots == 1);

        // The same ninety frames must give nine or ten more shots in both rows, so slow motion may
        // not stretch the time between shots.
        for (int frame = 0; frame < 90; frame++)
        {
            Frames();
            Assert.False(Player.istercerapersona);
        }

        Assert.InRange(Shots - 1, 9, 10);
    }

    /// <summary>
    /// The cadencies are mostly no whole number of frames. At 30 frames a second 0.126 is 3.78
    /// frames. Rounded up to 4 each time, twenty shots would take 2.67 seconds instead of 2.52,
    /// which is more than the one frame allowed. The remainder has to be carried over from shot to
    /// shot.
    /// </summary>
    [Theory]
    [InlineData(30, 0.14f)]
    [InlineData(30, 0.126f)]
    [InlineData(60, 0.14f)]
    [InlineData(144, 0.08f)]
    [InlineData(30, 0.14f, true)]
    public void He_fires_as_fast_at_any_frame_rate_and_gains_nothing_by_a_pause(int frameRate, float cadency, bool isMounted = false)
    {
        if (isMounted)
        {
            // Has to be set before StartWith, so that he starts at a mounted gun.
            PlayerPoints = """
                <object prefab="Props/PlayerGun" name="Start">
                  <SpawnPlayerValues/><PlayerTurrentSmartObject OverheatTime="9"/>
                </object>
                """;
        }
        StartWith();
        Player.CurrentWeapon.WeaponParams.cadency = cadency;
        // Enough for all 23 shots, as a reload would spoil the times.
        Player.CurrentWeapon.CurrentClip = 50;
        // Steps the world at the tested frame rate until that many shots are out and turns the
        // frames into seconds. It gives up after ten seconds, so a gun that stays silent fails the
        // test instead of hanging it.
        float SecondsToShot(int number)
        {
            int frames = 0;
            for (; Shots < number && frames < 10 * frameRate; frames++) World.Step(1f / frameRate);
            return (float)frames / frameRate;
        }

        Input.Press(Key.MouseLeft);
        // The result is dropped, because it includes the time he needs to rise.
        SecondsToShot(1);
        Assert.Equal(20 * cadency, SecondsToShot(21), 1f / frameRate);

        Input.Release(Key.MouseLeft);
        // Longer than any cadency in the rows. The time that passed may allow shot 22 at once, but
        // shot 23 has to wait a full cadency again.
        Seconds(0.25f);
        Input.Press(Key.MouseLeft);
        SecondsToShot(22);
        Assert.InRange(SecondsToShot(23), cadency, cadency + 1f / frameRate);
    }

    [Fact]
    public void An_empty_clip_is_reloaded_once_and_held_fire_goes_on()
    {
        StartWith();
        Player.CurrentWeapon.CurrentClip = 2;
        Input.Press(Key.MouseLeft);
        Until(() => Player.is_reloading);

        Assert.True(Player.istercerapersona);
        // The reload itself has to take 2.1 seconds, give or take a tenth.
        Assert.Equal(2.1f, Until(() => !Player.is_reloading), 0.1f);
        Until(() => Shots == 7);
        // Two of the seven shots came from the old clip and five from the new one, which leaves 15
        // of 20.
        Assert.Equal((15, 1), (Player.CurrentWeapon.CurrentClip, MissionTempData.num_clips_consumed));
    }

    [Fact]
    public void Without_bullets_nothing_is_fired_and_new_ones_are_loaded_first()
    {
        StartWith();
        Korvane.AddBulletsGamblit(-Korvane.bulletsGamblit);
        // Reloading from an empty stock leaves him with nothing to fire.
        Player.CurrentWeapon.Reload();
        Player.Press(Control.Fire);
        Seconds(0.4f);
        Assert.Equal((0, "OUT OF AMMO"), (Shots, Player.Refusal(Control.Reload)));

        // Fire was pressed once and not let go, so the new bullets alone must set off the loading
        // and the shot. One of the three is gone afterwards.
        Korvane.AddBulletsGamblit(3);
        Until(() => Shots == 1);
        Assert.Equal(2, Player.CurrentWeapon.CurrentClip);
    }

    /// <summary>
    /// Only the first row may fire. Each of the others changes one thing: automatic fire is off,
    /// the aim is held by the player, or an objective demands that he stays unseen.
    /// </summary>
    [Theory]
    [InlineData(true, false, false, true)]
    [InlineData(true, true, false, false)]
    [InlineData(false, false, false, false)]
    [InlineData(true, false, true, false)]
    public void He_fires_by_himself_at_an_enemy_unless_the_player_has_taken_over_or_an_alarm_would_lose_it_all(
        bool isAutomatic, bool holdsAim, bool mustStayUnseen, bool dies)
    {
        Dummy("2 12");
        StartWith();
        if (mustStayUnseen) SceneController.instance!.objetives = [new() { ObjType = MissionObjetiveTypes.STEALTH_FIRSTOBJETIVE }];
        Controls.AutomaticFire = isAutomatic;
        if (holdsAim) Rise();

        AimAt(Middle(Soldiers[0].Spine2));
        Seconds(1.5f);

        Assert.Equal(dies, Soldiers[0].isDead);
        // With dies false the range is 0 to 0, so not a single shot is allowed.
        Assert.InRange(Shots, 0, dies ? 3 : 0);
    }

    [Fact]
    public void Automatic_fire_waits_for_a_star_that_he_would_lose_by_it_even_one_he_owns_and_returns_once_he_is_seen()
    {
        Dummy("2 12", health: 100000);
        StartWith();
        // The star is already his, and still he has to hold his fire.
        Mission.objetives = [new() { ObjType = MissionObjetiveTypes.STEALTH, AccomplishedAlready = true }];
        Controls.AutomaticFire = true;

        AimAt(Middle(Soldiers[0].Spine2));
        Seconds(1.5f);
        // The target is recognised and shown in red. Only the shot is held back.
        Assert.Equal((true, 0), (Player.hasTargetRed, Shots));

        // Once he is detected there is nothing left to lose by a shot.
        Mission.PlayerDetected();
        Until(() => Shots > 0, within: 1.5f);
    }

    /// <summary>
    /// The last value tells whether he fires at that part. The aim turns red in all rows, so a red
    /// target alone does not mean automatic fire.
    /// </summary>
    [Theory]
    [InlineData("mechs/Mech_walker", "Left", true)]
    [InlineData("mechs/Mech_walker", "Pelvis", false)]
    [InlineData("Spiders/Spider_beetle", "Turret", true)]
    [InlineData("Spiders/Spider_tank", "Field", false)]
    public void He_fires_by_himself_at_a_machine_where_a_bullet_hurts_it(string prefab, string part, bool fires)
    {
        Dummy("40 40");
        StartWith();
        Controls.AutomaticFire = true;
        var machine = Resources.Spawn("KorvanePrefabs/" + prefab, new Vector3(0, 0, 12), Quaternion.Identity)!;
        // The machine is spawned after the start, so it is switched on by hand.
        machine.IsOn = machine.Get<HeavyEnemy>()!.isActivo = true;
        Frames(2);

        AimAt(machine.Transform.FindDeep(part)!.Get<Collider>()!.Bounds.Center);
        Assert.Equal((true, fires), (Player.hasTargetRed, Player.automatic_shooting));

        // A broken machine must stop being a target even though the aim still rests on it.
        machine.Get<HeavyEnemy>()!.isDamaged = true;
        Seconds(0.1f);
        Assert.Equal((false, false), (Player.hasTargetRed, Player.automatic_shooting));
    }

    [Theory]
    [InlineData("Kesu", true)]
    [InlineData("Gombro", false)]
    public void Automatic_fire_runs_on_into_the_sky_but_spends_no_rocket_there(string weapon, bool runsOn)
    {
        Dummy("2 12", health: 100000);
        StartWith(weapon);
        Controls.AutomaticFire = true;

        AimAt(Middle(Soldiers[0].Spine2));
        // Automatic fire has to be running before the aim swings into the sky. Otherwise the row
        // for Gombro would prove nothing.
        Assert.True(Player.automatic_shooting);
        AimAt(View.Position + new Vector3(0, 5, 10));

        Assert.Equal(runsOn, Player.automatic_shooting);
    }

    [Fact]
    public void He_fires_by_himself_at_a_dangerous_thing_until_it_is_broken()
    {
        Dummy("40 40");
        Scenery("""<object prefab="Levels/Lab/Props/PowerConsole" name="Console" at="0 0 12"/>""");
        StartWith();
        Controls.AutomaticFire = true;
        var console = Scene.FindObject("Console")!.Get<DestructionSimple>()!;

        AimAt(console.Get<Collider>()!.Bounds.Center);
        Until(() => console.isDamaged);
        int shots = Shots;
        Seconds(2);
        Assert.Equal((false, false), (Player.hasTargetRed, Player.automatic_shooting));
        // A few shots may still leave around the moment it breaks, but fire must not go on for the
        // two seconds.
        Assert.InRange(Shots - shots, 0, 3);
    }

    [Fact]
    public void One_who_waits_for_his_wave_is_no_target_and_a_shot_at_him_is_told_to_be_out_of_range()
    {
        Dummy("40 40");
        // He belongs to a later wave but is already visible, so he can be aimed at before his
        // turn.
        Soldier(Point("2 12"), "oleada=1 showOnStart=True");
        Start();
        Controls.AutomaticFire = true;

        AimAt(Middle(Soldiers[1].Spine2));
        Seconds(1.5f);

        Assert.Equal((false, 0), (Player.hasTargetRed, Shots));

        FireOnce();
        // The bullet is fired but does him no harm, and the HUD gives the reason.
        Assert.Equal(("Out of range", 0), (Player.Hud!.refusal.words.Text, Soldiers[1].damage));
    }

    [Fact]
    public void A_head_shot_kills_at_once_and_the_perk_pays_back_no_more_than_is_missing()
    {
        Dummy("2 12");
        StartWith();
        // The shot leaves 19 in the clip, and two back would make 21. The clip must stop at 20.
        PerkFactor.PerkFactorBulletsHeadshot = 2;
        AimAt(Middle(Soldiers[0].Head));

        FireOnce();
        Frames(2);

        Assert.True(Soldiers[0].isDead);
        Assert.Equal((1, 20), (MissionTempData.headshots, Player.CurrentWeapon.CurrentClip));
    }

    [Fact]
    public void A_click_only_raises_a_sniper_and_rising_again_does_not_hurry_his_bolt()
    {
        StartWith("Lintu");
        Input.Tap(Key.MouseLeft);
        Seconds(2);
        // For a sniper the click is used up by raising the scope, and no shot follows.
        Assert.Equal((true, 0), (Player.scope_activated, Shots));

        FireOnce();
        Input.Tap(Key.MouseRight);
        Until(() => !Player.scope_activated, within: 0.2f);
        Input.Press(Key.MouseRight);
        Input.Press(Key.MouseLeft);
        // The bolt takes two seconds from the first shot. Up to 0.2 of them pass while the scope
        // goes down, so about 1.8 remain. Rising again must neither shorten the wait nor start it
        // anew.
        Assert.InRange(Until(() => Shots == 2), 1.7f, 2.1f);
    }

    [Fact]
    public void A_pause_does_not_work_a_snipers_bolt()
    {
        StartWith("Lintu");
        Input.Press(Key.MouseLeft);
        Until(() => Shots == 1);

        Mission.isPaused = true;
        Seconds(3);
        Mission.isPaused = false;

        // Three paused seconds count for nothing: the whole two seconds are still to come.
        Assert.Equal(2, Until(() => Shots == 2), 0.05f);
    }

    [Theory]
    [InlineData(Control.Fire)]
    [InlineData(Control.Aim)]
    [InlineData(Control.Reload)]
    public void A_control_that_is_switched_off_ignores_its_key_and_says_so(Control control)
    {
        StartWith();
        // With one bullet missing the reload has a use, so a refusal can only come from the
        // switched-off button.
        Player.CurrentWeapon.CurrentClip--;
        var buttons = Player.ControlsUI!;
        Action<bool> enable = control switch
        {
            Control.Fire => buttons.EnableFireBtn,
            Control.Aim => buttons.EnableAimBtn,
            _ => buttons.EnableBtnReload,
        };

        enable(false);
        Input.Press(Controls.KeyOf(control));
        Seconds(0.6f);
        Assert.Equal((0, true, false), (Shots, Player.istercerapersona, Player.is_reloading));
        Assert.Equal("Not now", Player.Hud!.refusal.words.Text);

        Input.ReleaseAll();
        // One frame with all keys up makes the next press a new one.
        Frames();
        enable(true);
        Input.Press(Controls.KeyOf(control));
        // Fire and aim show by his rising, reload by the reload itself.
        Until(() => !Player.istercerapersona || Player.is_reloading, within: 0.5f);
    }

    [Fact]
    public void A_key_without_a_use_says_why()
    {
        StartWith();
        Input.Tap(Key.Digit1);
        Seconds(0.1f);
        Assert.Equal("Not now", Player.Hud!.refusal.words.Text);

        Korvane.AddBulletsGamblit(-Korvane.bulletsGamblit);
        Input.Tap(Key.R);
        Seconds(0.1f);
        Assert.Equal("OUT OF AMMO", Player.Hud.refusal.words.Text);
    }

    [Fact]
    public void The_teams_sharp_eye_adds_to_the_weapons_critical_rate()
    {
        StartWith();
        TeamFactor.TeamCriticalHit = 0.5f;

        // The weapon's own rate comes on top of the team's 0.5. At one half, 400 draws give about
        // 200 with a standard deviation of 10, so the limits leave wide room for chance.
        int critical = Enumerable.Range(0, 400).Count(_ => Player.CurrentWeapon.GetDamage(out bool isCritical) > 0 && isCritical);

        Assert.InRange(critical, 150, 250);
    }

    [Fact]
    public void The_sniper_fires_only_through_the_scope_and_every_two_seconds()
    {
        StartWith("Lintu");
        Input.Press(Key.MouseLeft);

        Until(() => Shots == 1);
        Assert.True(Player.scope_activated);
        Assert.Equal(2, Until(() => Shots == 2), 0.05f);
        Assert.InRange(Player.CamaraPlayerCam.FieldOfView, 5, 15);

        Input.Release(Key.MouseLeft);
        Until(() => !Player.scope_activated, within: 2);
    }

    [Fact]
    public void No_scope_covers_the_fall_of_a_sniper_who_was_just_rising()
    {
        StartWith("Lintu");
        Input.Press(Key.MouseRight);
        Until(() => !Player.istercerapersona);
        // Killed in the first moment after leaving cover, before the scope is up. What was begun
        // must not put it on afterwards.
        Player.Kill(PlayerControl.origenDamage.enemigo, default, default);
        Seconds(0.5f);
        Assert.False(Player.scope_activated);
    }

    [Fact]
    public void A_charging_weapon_fires_late_and_not_at_all_when_let_go()
    {
        StartWith("Peldo");
        // Rising first keeps that time out of the measured charge.
        Rise();
        Player.SendShootCommand();
        // Shorter than the half second of charging that the last line measures, so letting go has
        // to cancel the shot.
        Seconds(0.3f);
        Player.SendStopShootCommand();
        Seconds(0.5f);
        Assert.Equal(0, Shots);

        Input.Press(Key.MouseLeft);
        Assert.Equal(0.5f, Until(() => Shots == 1), 0.08f);
    }

    [Theory]
    [InlineData("Gombro")]
    [InlineData("Sirelo")]
    [InlineData("Plokka")]
    public void Rockets_arrows_and_grenades_carry_their_own_damage_and_grow_with_upgrades(string weapon)
    {
        Dummy("1 8", health: 10000);
        Wall("0 9", "20 8 1");
        StartWith(weapon);
        var numbers = Player.CurrentWeapon.WeaponParams;
        // Stands for an upgraded weapon: the projectile has to bring this number along and not the
        // initial one.
        numbers.damage = 4 * numbers.damageInit;
        AimAt(Middle(Soldiers[0].Spine2));

        FireOnce();
        // Nothing is hurt at the trigger, since the damage comes with the projectile's arrival.
        Assert.Equal(0, Soldiers[0].damage);
        Until(() => Soldiers[0].damage > 0, within: 3);
        Assert.Equal((1, 0), (MissionTempData.disparos_Certeros, MissionTempData.disparos_Fallidos));

        // A blast counts three times on a soldier, and at least half at its edge.
        Assert.InRange(Soldiers[0].damage, 1.5f * numbers.damage, 3 * numbers.damage);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_a_rocket_he_rises_again_only_while_the_aim_key_is_held(bool isHeld)
    {
        Dummy("1 8", health: 10000);
        StartWith("Gombro");
        Rise();
        FireOnce();
        // Rise holds the right button, so this is what sets the two rows apart.
        if (!isHeld) Input.Release(Key.MouseRight);
        // Waiting for the start of the reload comes first. Until then is_reloading may still be
        // false, and the next wait would end at once.
        Until(() => Player.anim.GetBool("IsReload"));
        Until(() => !Player.is_reloading);
        Seconds(0.5f);

        Assert.Equal(!isHeld, Player.istercerapersona);
    }

    [Fact]
    public void A_rocket_into_the_sky_flies_and_is_cleared_away()
    {
        StartWith("Gombro");
        AimAt(new Vector3(0, 30, 100));

        FireOnce();

        Assert.NotNull(Scene.Find<bulletTrailMisil>());
        Until(() => Scene.Find<Projectile>() == null, within: 12);
    }

    [Theory]
    [InlineData("Kesu")]
    [InlineData("Gombro")]
    public void A_pool_of_one_projectile_serves_again_and_costs_no_hit_while_it_is_out(string weapon)
    {
        Dummy("1 10", health: 9000);
        StartWith(weapon);
        var gun = Player.CurrentWeapon;
        // Gives the gun a new pool. The parameters are loaded and the projectiles created again
        // before it is used.
        gun.Pool = new SceneObject("Pool").Add<GameObjectPool>();
        gun.LoadParams();
        gun.CreateProjectilesPool();
        Rise();

        // The pauses give the projectile more or less time to come back before the next shot. Each
        // shot has to wound him, whichever pause came before.
        float[] pauses = weapon == "Kesu" ? [0.3f, 1.5f, 0] : [10, 0];
        foreach (float pause in pauses)
        {
            AimAt(Middle(Soldiers[0].Spine2));
            float before = Soldiers[0].damage;
            FireOnce();
            // No projectile is left in the pool, so the one in flight is the only one.
            Assert.False(gun.Pool.HasFree);
            Until(() => Soldiers[0].damage > before, within: 1);
            Seconds(pause);
        }
    }

    [Fact]
    public void A_box_that_is_shot_open_hands_him_the_weapon_in_it()
    {
        // The box holds 10 and, when destroyed, calls AssignWeaponToPlayer on its own SetWeapon.
        Scenery("""
            <object name="Box" at="1 0.5 8">
              <BoxCollider size="0.5 1 0.5"/><targetObject HasTargetMark="true"/>
              <DestructionSimple actualDamage="10" functionToActivateOnDestroyed="#.:SetWeapon"
                functionToCall="AssignWeaponToPlayer"/>
              <SetWeapon><WeaponParameters><WeaponParams damage="50" clipSize="4" reloadTime="0.5" cadency="0.2"/></WeaponParameters>
              </SetWeapon>
            </object>
            """);
        StartWith();
        AimAt(Piece("Box").Transform.Position);
        FireOnce();
        Until(() => Player.CurrentWeapon.WeaponParams.damage == 50, within: 1);

        FireOnce();
        // The new weapon holds 4 and has fired once. The other shot opened the box with the old
        // weapon.
        Assert.Equal((3, 2), (Player.CurrentWeapon.CurrentClip, Shots));
    }

    [Fact]
    public void Held_fire_goes_to_the_gun_that_he_mans_and_leaves_his_own_alone()
    {
        StartWith();
        var gun = new JammedGun();
        Player.ChangeWeaponControl(gun);

        Input.Press(Key.MouseLeft);
        Seconds(0.5f);

        // IsReadyToShoot returns the state of the trigger here, so true proves that the held key
        // reached this gun.
        Assert.True(gun.IsReadyToShoot());
        Assert.Equal((true, false), (Player.istercerapersona, Player.IsReadyToShoot()));
    }

    /// Takes the trigger, but never gets a shot out.
    sealed class JammedGun : IWeaponControl
    {
        bool isTriggerDown;

        public void SendShootCommand() => isTriggerDown = true;
        public void SendStopShootCommand() => isTriggerDown = false;
        public bool IsReadyToShoot() => isTriggerDown;
        public bool ShootCommandAvailable() => true;
        public bool CanShoot() => false;
        public bool NeedReloading() => false;
        public bool SecondaryActionAvailable() => false;
        /// <summary>
        /// Thrown if anyone fires although CanShoot says no, which would fail the test.
        /// </summary>
        public WeaponShootResult ActionShoot() => throw new InvalidOperationException("It is jammed.");
        public void UpdateWeaponControl() { }
        public void ActionReload() { }
        public void ActionSecondary() { }
        public void SendAlternateCommand() { }
        public void ClearState() { }
        public void EnableShootCommand(bool enabled) { }
        public void EnableAlternateCommand(bool enabled) { }
    }
}
