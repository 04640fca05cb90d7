/*
 * Tries soldiers with special gear or roles: climbers, flyers, rocketeers, shield bearers,
 * gunners, riders of a jeep and tournament bosses, along with what a death does to covers,
 * cameras, bystanders and shadows. Each test builds its own scene from attributes and starts it,
 * and then sets on the living soldier what should differ, sometimes calling the method that takes
 * the change in. Until serves as a stopwatch too: the seconds it returns are held against a range.
 */
namespace Halvex.Tests;

/// The kinds of soldier, and the ways to enter and to fall, that the first chapter has no use for.
public class SpecialistTests : ArenaTest
{
    const string NeverMisses = "Probabilidad_damageToPlayer=1 ";

    /// <summary>
    /// Compares with the life at the start, so it stays true after a single hit and does not tell
    /// who fired it.
    /// </summary>
    static bool IsPlayerHurt => Player.actual_life < Player.initial_life;

    [Fact]
    public void One_climbs_after_the_other()
    {
        // Both get the same points, so they want to climb at the same place.
        for (int i = 0; i < 2; i++) Soldier(Point("0 20") + Point("0 14"), "isinitialclimbing=True IsInitialWalking=True");
        Start();

        Until(() => Soldiers[0].IsClimbing);
        Until(() => Soldiers[1].IsClimbing);

        // The second may start only when the first has finished, so they are never seen climbing
        // together here.
        Assert.False(Soldiers[0].IsClimbing);
    }

    [Fact]
    public void A_climber_comes_up_from_below_and_neither_walks_nor_fires_before_he_stands()
    {
        Soldier(
            Point("0 20") + Point("0 10"),
            NeverMisses + "isinitialclimbing=True IsInitialWalking=True canShootOnWalking=True speed_onalarm=0.7");
        Start(isDetected: true);
        var soldier = Soldiers[0];
        bool hasHit = false;
        soldier.PlayerDamagedCallback = () => hasHit = true;
        Frames(2);
        // Two frames in, even his head is still below the ground.
        Assert.True(soldier.Head.Position.Y < 0);

        Seconds(2);
        // Compared exactly: after two seconds he has not left his point at all. He could shoot
        // while walking and cannot miss, so only the climb holds his fire.
        Assert.Equal((20, false), (soldier.tr.Position.Z, hasHit));

        Until(() => soldier.tr.Position.Z < 19.9f, within: 1);
        // By the time he takes his first step he must be upright.
        Assert.True(soldier.Head.Position.Y > 1.3f);
        Until(() => hasHit);
    }

    [Fact]
    public void A_jet_pack_lifts_him_to_his_place_in_the_air_where_he_fires_sinks_to_reload_and_falls()
    {
        Soldier(
            Point("0 14") + Point("0 12"),
            NeverMisses + "prefab=Beetle IsFlying=True IsInitialWalking=True speed_interpoints=1 frecuencyShootDurationMin=3");
        Start(isDetected: true);
        var soldier = Soldiers[0];
        (soldier.InitialPath[0].Position, soldier.InitialPath[1].Position) = (new(0, -3, 14), new(0, 3, 12));
        // Point gives only a place on the ground, so the heights -3 and 3 are set on the points
        // after Start, and the path has to be worked out again to take them in.
        soldier.RecalculateInitialPath();

        Until(() => soldier.tr.Position.Y > 2.5f);
        Until(() => IsPlayerHurt);
        // The dip below 1.5 and the return above 2.5 are one reload; each has to be seen in turn.
        Until(() => soldier.tr.Position.Y < 1.5f, within: 20);
        Until(() => soldier.tr.Position.Y > 2.5f);

        Shoot(soldier, 1000);
        Until(() => soldier.Hips.Position.Y < 0.6f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_rocket_follows_the_laser_does_the_harm_and_is_replaced(bool isSlow)
    {
        Soldier(
            Point("0 20"),
            NeverMisses + $"prefab=Rocketeer prefab_weapon=Bazooka_game IsBazooka=True IsSlowMissil={isSlow} shooting_delay=2 "
            + "Potencia_damageToPlayer=50 frecuencyShootDurationMax=1 frecuencyShootMin=8 frecuencyShootMax=8");
        Wall("0 0.8", "3 2 0.3");
        Start(isDetected: true);
        var soldier = Soldiers[0];
        // The loose part of the weapon model is the rocket in the tube: off while one is in
        // flight, and on again once it has been replaced.
        var warhead = soldier.weapon_object!.Get<Art.WeaponModel>()!.LoosePart!;

        Until(() => soldier.laser_line_obj!.IsOn);
        // Counted from the moment the laser lights up, so it measures the shooting_delay of 2 s.
        // Laser and loose part must both be off as the rocket appears.
        Assert.Equal(2, Until(() => Scene.Find<bulletTrailMisil>() != null), 0.1f);
        Assert.Equal((false, false), (soldier.laser_line_obj!.IsOn, warhead.Enabled));

        // The time of flight over some 20 metres: about a second for the fast rocket, three to
        // four and a half for the slow one.
        Assert.InRange(Until(() => IsPlayerHurt), isSlow ? 3 : 0.8f, isSlow ? 4.5f : 1.5f);
        Until(() => warhead.Enabled, within: 2);
    }

    [Fact]
    public void A_shield_takes_the_players_bullets_until_it_falls_and_leaves_with_its_bearer()
    {
        Soldier(Point("1 12"), "prefab=ShieldBearer has_shield=True Damage_Objetive=1000");
        Start(isDetected: true);
        var (soldier, shield) = (Soldiers[0], Soldiers[0].Shield!);
        Seconds(1);
        // The pane has to follow the hand that holds it, not just stand near the man.
        Assert.True(Vector3.Distance(soldier.tr.FindDeep("LeftGrip")!.Position, shield.Transform.Position) < 0.2f);

        // The condition also does the aiming. Each poll moves the player's aim by a fifth of the
        // distance on screen that is left, so an offset of 100 changes it by 20, and the trigger
        // is pulled within 5 pixels. It stays down until Release below. Until the shield takes its
        // first harm the soldier must have none.
        Until(() =>
        {
            var offset = Camera.Main!.WorldToScreen(shield.Transform.Position).XY - Screen.Size / 2;
            (Player.posX, Player.posY) = (Player.posX + offset.X * 0.2f, Player.posY + offset.Y * 0.2f);
            if (offset.Length() < 5) Input.Press(Key.MouseLeft);
            Assert.Equal(0, soldier.damage);
            return shield.DamageLeft < shield.Damage;
        });
        Until(() => shield.Destroyed);
        Input.Release(Key.MouseLeft);
        // Broken means that the pane has dropped and each of its pieces is destroyed; after that
        // it must be whole again within 14 s.
        Until(() => shield.Transform.Position.Y < 0.4f && shield.Children!.All(piece => piece.Destroyed));
        Until(() => !shield.Destroyed, within: 14);

        Shoot(soldier, 1000);
        Until(() => !soldier.Object.IsOn, within: 12);
        Assert.Empty(Scene.FindAll<DestructibleShield>());

        // Readies the fallen soldier once more: his three panes must be back with him, and whole.
        soldier.PreStart();
        Assert.All(soldier.GetAllInChildren<DestructibleShield>(), pane => Assert.False(pane.Destroyed));
        Assert.Equal(3, soldier.GetAllInChildren<DestructibleShield>().Count);
    }

    [Fact]
    public void A_shield_that_hides_for_the_burst_comes_back_at_full_strength()
    {
        Soldier(Point("0 20"), "prefab=ShieldBearer has_shield=True frecuencyShootMin=3 frecuencyShootMax=3");
        Start(isDetected: true);
        var shield = Soldiers[0].Shield!;
        shield.HideOnShot = true;
        Frames();
        // Done before the burst, so that full strength at the end proves a repair and not just an
        // untouched shield.
        shield.ApplyDamage(20, shield.Transform.Position, Vector3.Forward);

        // It shrinks away while he shoots and is back at full size only when the burst is over.
        Until(() => shield.Transform.LocalScale.X < 0.1f);
        Assert.True(Soldiers[0].isShooting);
        Until(() => shield.Transform.LocalScale == Vector3.One);

        Assert.Equal((false, shield.Damage), (Soldiers[0].isShooting, shield.DamageLeft));
    }

    [Fact]
    public void A_gunner_stands_up_behind_a_low_cover_and_fires_over_it()
    {
        Soldier(Cover("Low", "0 20"), NeverMisses + "prefab=Gunner prefab_weapon=Minigun_game");
        Wall("0 19.3", "2 2.1 0.5");
        Start(isDetected: true);
        var soldier = Soldiers[0];

        Until(() => IsPlayerHurt);

        Assert.True(soldier.anim.CurrentState(0).Is("Base Layer.MG_Shoot_Long"));
        // He ducks again after the burst, so standing belongs to the shooting alone.
        Until(() => soldier.Head.Position.Y < 1.2f);
    }

    [Fact]
    public void A_mounted_gun_hurts_only_once_it_spins_and_is_left_when_it_breaks()
    {
        Scenery("""
            <object name="Gun" at="0 1 19">
              <TorretaController soporte="#Swivel" muzzleflash="#Swivel" posenemypos="#Seat">
                <weapon><WeaponParams damage="5"/></weapon>
              </TorretaController>
              <object name="Swivel"><object name="Seat" at="0 -1 1"/></object>
            </object>
            """);
        // The cover names the gun, and by taking this cover he comes to man it.
        Soldier(Cover("Nest", "0 20", "torretaAsociada='#Gun'"), NeverMisses + "IsMovingToCoverOnShoot=True");
        Start(isDetected: true);
        var (soldier, gun) = (Soldiers[0], Scene.Find<TorretaController>()!);

        Until(() => soldier.isShooting);
        // He counts as shooting from the moment the gun starts to spin, but the first harm comes
        // 0.9 to 2 s later.
        Assert.InRange(Until(() => IsPlayerHurt), 0.9f, 2);
        // His own weapon is put away while he is at the gun.
        Assert.False(soldier.weapon_object!.IsOn);

        gun.torretaDestruida();
        // All three must hold at the same poll: he shoots again, has let go of the gun and has his
        // own weapon out.
        Until(() => soldier is { isShooting: true, mytorreta: null, weapon_object.IsOn: true });
    }

    [Fact]
    public void The_first_death_in_a_cover_is_shown_in_the_panel_which_is_then_given_back()
    {
        Scenery("""
            <object><Canvas/><object name="Panel" rect="center 0 0 300 200" on="false"><SplitCamController/></object></object>
            <object name="Watcher"><DeathCam DeathCamera="#Lens" Split="#Panel"/>
              <object name="Lens"><Camera order="1"/></object>
            </object>
            """);
        Soldier(Cover("Watched", "0 20", "camaraMuerte='#Watcher'"), "IsMovingToCoverOnShoot=True");
        Soldier(Point("5 20"), "IsMovingToCoverOnShoot=True");
        Start(isDetected: true);
        // The first man has to be in the cover, not on his way to it, for his death to be shown.
        Until(() => Soldiers[0].isCover);
        var (cover, watcher) = (Soldiers[0].cover_Actual!, Scene.Find<DeathCam>()!);

        Shoot(Soldiers[0], 1000);
        Assert.True(watcher.DeathCamera.Object.IsOn);
        // The dead man keeps the cover for a second, the time of the show, before it goes to
        // someone else.
        Assert.Equal(1, Until(() => cover.enemyasignado != Soldiers[0]), 0.1f);
        Until(() => Soldiers[1].isCover);
        // The panel is given back when the camera is off and the panel has no camera linked to it.
        Assert.Equal((false, null), (watcher.DeathCamera.Object.IsOn, watcher.Split!.CameraObjLinked));

        Shoot(Soldiers[1], 1000);
        // The second death in the same cover frees it at once and turns no camera on.
        Assert.Equal((true, false), (cover.isEmpty, watcher.DeathCamera.Object.IsOn));
    }

    [Fact]
    public void A_death_on_the_way_to_a_cover_is_not_shown()
    {
        Scenery("""<object prefab="KorvanePrefabs/DeathCam" name="Watcher"/>""");
        Cover("Watched", "0 20", "camaraMuerte='#Watcher'");
        Soldier(Point("5 20"), "IsMovingToCoverOnShoot=True");
        Start(isDetected: true);
        Until(() => Soldiers[0].isMovingToCover);
        var cover = Soldiers[0].cover_Actual!;

        Shoot(Soldiers[0], 1000);
        // The cover is free straight away, and its one showing is not used up.
        Assert.Equal((true, false), (cover.isEmpty, cover.deathCamShowed));
    }

    [Fact]
    public void A_cup_boss_bears_his_rivals_name_and_pays_scrap_instead_of_bullets()
    {
        Soldier(Point("0 20"), "isBoss=True");
        Start();
        MLoadMission.missionconfigData.IsMissionTournament = true;
        TournamentMissionTempData.opponentData = new() { name = "Oda" };
        var (boss, bullets) = (Soldiers[0], Korvane.bulletsGamblit);
        boss.rewardsbase = 7;

        // The tournament data are set only after Start, so the name has to be brought up to date
        // by hand.
        boss.UpdateLevelEnemy();
        Assert.Equal("Oda", boss.GetInChildren<Label>()!.Text);

        Shoot(boss, 1000);
        // The reward of 7 goes into the metal of the mission and into the saved total, while the
        // count of bullets stays what it was before.
        Assert.Equal((7, 7, bullets), (TournamentMissionTempData.Metal, Prefs.GetInt("metalbase"), Korvane.bulletsGamblit));
    }

    [Fact]
    public void A_rivals_own_weapon_replaces_the_rifle_only_if_his_character_can_hold_it()
    {
        Soldier(Point("0 20"), NeverMisses);
        Start(isDetected: true);
        var (boss, rifle) = (Soldiers[0], Soldiers[0].weapon_object);
        // The weapon has an offset for character 3 only. For character 2 there is none, so the
        // rifle must stay the very same object.
        var weapon = new DataWeapon { forgame_prefab_delayed = new("Models/Torvak"), offsets = [new() { idCharacter = 3 }] };

        boss.createweaponmodel(2, weapon);
        Assert.Same(rifle, boss.weapon_object);

        boss.createweaponmodel(3, weapon);
        // The muzzle must hang on the new model, and the hit that follows shows that he can shoot
        // with it.
        Assert.True(rifle == null && boss.muzzle_spawn.IsChildOf(boss.weapon_object!.Transform));
        Until(() => IsPlayerHurt);
    }

    (EnemyController Rider, JeepControllerAni Jeep) StartInJeepAs(string role)
    {
        Scenery("""
            <object name="Jeep" at="0 1 15">
              <JeepControllerAni JeepRoot="#." posiciones_jeep="#Wheel #Bench" JeepDesparentarEnemyOnDie="false"/>
              <object name="Wheel"/><object name="Bench" at="-1 0 0"/>
            </object>
            """);
        // Kept far away and with a range of 1, so that harm to the player can come only from the
        // rider.
        Soldier(Point("50 50"), "distance_max_raycast_shoot=1");
        // The delay of 1 leaves time to give him the jeep and his role after Start, before he
        // enters.
        Soldier("", NeverMisses + "retardo=1");
        Start(isDetected: true);
        var (rider, jeep) = (Soldiers[1], Scene.Find<JeepControllerAni>()!);
        (rider.myjeep, rider.JeepAction, rider.parentnullondie) = (jeep, role, true);
        return (rider, jeep);
    }

    [Fact]
    public void A_driver_keeps_his_hands_on_the_wheel_until_he_gets_out()
    {
        var (driver, jeep) = StartInJeepAs("conductor");

        // Five seconds with a sure shot and no harm done: the wheel keeps him from shooting, and
        // once he has got out he does.
        Seconds(5);
        Assert.Equal((driver, false, false), (jeep.conductor, driver.weapon_object!.IsOn, IsPlayerHurt));

        driver.bajarJeep();
        Until(() => IsPlayerHurt);
    }

    [Fact]
    public void A_passenger_rides_on_his_seat_and_falls_off_with_the_vehicles_speed()
    {
        var (rider, jeep) = StartInJeepAs("paquete");
        // Drives the jeep one step at each poll, at 0.5 metres a second while the rider lives and
        // at 8 once he is dead. When the condition is met it does not move, so the positions can
        // be compared exactly afterwards.
        bool DriveUntil(bool isThere)
        {
            jeep.Transform.Translate(Vector3.Right * (isThere ? 0 : Time.Delta * (rider.isDead ? 8 : 0.5f)));
            return isThere;
        }

        Until(() => DriveUntil(IsPlayerHurt));
        // The bench is one metre to the left of the jeep, and he sits precisely there.
        Assert.Equal(jeep.Transform.Position + Vector3.Left, rider.tr.Position);

        rider.KillEnemy();
        Until(() => DriveUntil(rider.tr.Parent == null));
        // The body takes over the speed of 8 as it comes loose; the range allows for what the fall
        // changes.
        Assert.InRange(rider.Spine2.Get<RigidBody>()!.Velocity.X, 5, 11);
    }

    [Fact]
    public void A_whirling_body_comes_to_rest_after_six_seconds()
    {
        Soldier(Point("0 20"));
        Start();
        var soldier = Soldiers[0];
        (soldier.activeRotaForce, soldier.tempRotaBody) = (true, soldier.Hips.Get<RigidBody>());

        Shoot(soldier, 1000);

        Until(() => soldier.tempRotaBody!.AngularVelocity.Length() > 15, within: 1);
        // Up to a second has gone by in the wait above, so six seconds in all leave 5 to 6.5 here.
        Assert.InRange(Until(() => !soldier.Enabled), 5, 6.5f);
        // A body whirled too hard can end up with positions that are no longer numbers.
        Assert.True(float.IsFinite(soldier.Hips.Position.X));
    }

    [Fact]
    public void A_seized_bystander_struggles_and_cowers_when_his_attacker_falls()
    {
        Soldier(Point("0 21"));
        Civilian(Point("0 20"), "speed_interpoints=0 isalertZombie=True");
        Start();
        // This link lets the attacker's death reach his victim.
        var victim = Soldiers[0].civilian = Mission.map_civilians[0];
        var animator = victim.Get<Animator>()!;
        // Puts the bystander into the struggle by hand, and the state is checked first so that the
        // fall afterwards is a real change.
        animator.SetBool("fight_IN", true);
        Seconds(2);
        Assert.True(animator.CurrentState(0).Is("Base Layer.Fight"));

        Shoot(Soldiers[0], 1000);

        Until(() => victim.Hips.Position.Y < 0.5f, within: 2);
    }

    [Theory]
    [InlineData("refSunCircle1", 2)]
    [InlineData("refSun1", 3)]
    [InlineData("refSun2", 1)]
    public void Ground_shadows_follow_the_scenes_suns_and_go_at_death(string sun, int patches)
    {
        Scenery($"""<object name="{sun}" at="0 50 0"/>""");
        Soldier(Point("0 20"));
        Start();
        Frames(2);
        // Counts only patches within a metre of his place at 20, so that those of others are left
        // out.
        static int PatchesUnderHim() =>
            Scene.FindAll<DecalController>().Count(patch => patch.Transform.Position.Z is > 19 and < 21);

        Assert.Equal(patches, PatchesUnderHim());
        Shoot(Soldiers[0], 1000);
        // No frame passes after the shot: the patches must go with the death itself.
        Assert.Equal(0, PatchesUnderHim());
    }

    [Theory]
    [InlineData(0, Korvane.enumcolores.naranja)]
    [InlineData(0.3f, Korvane.enumcolores.rojo)]
    public void A_marksmans_sign_is_one_colour_on_from_a_riflemans(float difficulty, Korvane.enumcolores colour)
    {
        Soldier(Point("0 20"));
        Soldier(Point("4 20"), "prefab=Sniper retardo=1");
        Start();
        // The marksman comes a second late, so the difficulty is set before he becomes active and
        // his sign takes its colour from it.
        Mission.difficultyFactor = difficulty;
        Until(() => Soldiers[1].isActivo);
        var signs = Soldiers[1].GetInChildren<SoldierSigns>(includeOff: true)!;
        Assert.Equal(Korvane._color(colour), signs.alert_standard_image.Color);
    }
}
