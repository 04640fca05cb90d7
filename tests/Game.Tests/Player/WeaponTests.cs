/*
 * Covers the player's weapons from clip size and spread to hits, sounds, models and poses. Shots
 * mostly take two steps: CalculateLineOfFire works out what a bullet will meet and what it will
 * do, and ApplyHits makes it happen. Several tests depend on that split, as they trace without
 * applying. Guards and crates are set out before StartWith, since the mission picks them up when
 * it starts. The rotary gun tests use real input instead, because their subject is timing.
 */
namespace Halvex.Tests;

public class WeaponTests : RangeTest
{
    static PlayerWeapon Weapon => Player.CurrentWeapon;

    /// <summary>
    /// The eye is put at Z 3 with the point's own X and Y, so a ray straight ahead passes through
    /// the point. Nothing is hurt until the result is given to ApplyHits.
    /// </summary>
    static WeaponShootResult TraceTo(Vector3 point) => Weapon.CalculateLineOfFire(point.WithZ(3), Vector3.Forward);

    /// <summary>
    /// With a clip of 7, a team factor of 1.5 gives 10.5, and 2 from the perk makes 12.5, of which
    /// 12 count. The second row falls a hair short of 14 and must not drop to 13. In the last two
    /// rows the stock of 5 or 0 is the limit.
    /// </summary>
    [Theory]
    [InlineData(50, 1.5f, 2, 12)]
    [InlineData(50, 1.9999999f, 0, 14)]
    [InlineData(5, 1.5f, 2, 5)]
    [InlineData(0, 1, 0, 0)]
    public void A_clip_grows_with_team_and_perks_but_never_beyond_the_stock(int stock, float team, int perk, int expected)
    {
        // Adding the difference sets the stock to the wanted number, whatever it was before.
        Korvane.AddBulletsGamblit(stock - Korvane.bulletsGamblit);
        TeamFactor.TeamFactorextraclipbullets = team;
        PerkFactor.PerkFactorextraclipbullets = perk;

        Assert.Equal(expected, new PlayerWeapon { WeaponParams = { clipSize = 7 } }.CalculateClipSize());
    }

    [Fact]
    public void Upgrades_reach_the_missions_copy_and_leave_the_catalogue_alone()
    {
        var record = Resources.Load<DataWeapon>("Data/weapons_list/Kesu")!;
        // Stored before Upgraded is called, because that is when the stored value is taken into
        // the copy.
        Prefs.SetFloat("damage_1" + record.Name, 46);
        float catalogue = record.WeaponParameters.WeaponParams.damage;

        var weapon = PlayerWeapon.Upgraded(record);

        Assert.Equal((46, 20), (weapon.CalculateDamage(), weapon.WeaponParams.clipSize));
        Assert.Equal(catalogue, record.WeaponParameters.WeaponParams.damage);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(90)]
    public void Spread_opens_with_the_burst_up_to_its_limit_whichever_way_he_faces(float heading)
    {
        var weapon = new PlayerWeapon { WeaponParams = { blastWeapon = true, dispersionRatioMax = 0.05f } };
        var view = Quaternion.Euler(0, heading, 0);
        // Measures the sideways part of the deflected direction against the view's own right, so
        // one limit holds for both headings.
        float Aside() => MathF.Abs(Vector3.Dot(weapon.ApplyDispersion(view * Vector3.Forward), view * Vector3.Right));

        Assert.Equal(0, Aside(), 1e-5f);
        for (int shot = 0; shot < 10; shot++) weapon.AddShootToBurst();
        // The largest of 50 deflections has to be the limit itself: ten shots have opened the
        // spread fully and may not push it beyond. Ending the burst closes it at once.
        Assert.Equal(WeaponParams.MAX_DEVIATION, Enumerable.Range(0, 50).Max(_ => Aside()), 1e-5f);
        weapon.StopBurst();
        Assert.Equal(0, Aside(), 1e-5f);
    }

    /// <summary>
    /// The guards stand 1.5 apart and have only 20 health, so distance and not damage decides
    /// whether the second is reached.
    /// </summary>
    [Theory]
    [InlineData("Kesu", 1)]
    [InlineData("Zirra", 2)]
    public void A_bullet_reaches_the_man_behind_only_within_its_piercing_distance(string weapon, int victims)
    {
        Dummy("0 10", health: 20);
        Dummy("0 11.5", health: 20);
        StartWith(weapon);

        var result = TraceTo(Middle(Soldiers[0].Spine2));

        Assert.Equal(Soldiers.Take(victims), result.Enemies);
        // The trace already counts the deaths in its own Stats, while the mission's counter and
        // the guards stay untouched because nothing has been applied.
        Assert.Equal(victims, result.Stats!.enemiesDied);
        Assert.Equal(0, MissionTempData.enemiesDied);
        Assert.All(Soldiers, soldier => Assert.False(soldier.isDead));
    }

    [Theory]
    [InlineData(500, "hit")]
    [InlineData(20, "kill")]
    public void A_hit_ticks_and_a_kill_chimes_once_and_in_tune(int health, string expected)
    {
        Dummy("0 10", health);
        StartWith();
        List<Clip> heard = [];
        // Subscribed after the start, so the sounds of the mission's opening are not in the list.
        Sound.Started += heard.Add;

        Player.ApplyHits(TraceTo(Middle(Soldiers[0].Spine2)), 0);
        Seconds(0.3f);

        // The shot and the impact make sounds as well. Only those of the Feedback group are
        // counted, and there must be exactly one, so a kill may not tick and chime together.
        var feedback = heard.Where(clip => clip.Group?.Name == "Feedback").ToList();
        Assert.Same(Resources.Load<Clip>("Sounds/ui/" + expected).Takes, Assert.Single(feedback).Takes);
        Assert.Equal(0, feedback[0].Variation);
    }

    [Theory]
    [InlineData(500)]
    [InlineData(20)]
    public void A_head_shot_rings_once_whether_it_kills_or_not(int health)
    {
        Dummy("0 10", health);
        StartWith();
        List<string> heard = [];
        Sound.Started += clip => heard.Add(clip.Name);

        Player.ApplyHits(TraceTo(Middle(Soldiers[0].Head)), 0);
        Seconds(0.3f);

        // Single fails on a second ring too, which would show if hit and kill each played it.
        Assert.Single(heard, name => name.Contains("headshot"));
    }

    [Fact]
    public void Bullets_still_in_the_air_count_towards_a_predicted_kill()
    {
        Dummy("0 10", health: 60);
        StartWith();
        Vector3 head = Middle(Soldiers[0].Head);

        // No shot is applied, yet each trace remembers the damage under way. One head shot is less
        // than 60 and two are enough, so the second foretells the kill. The third does not, since
        // that death is already spoken for.
        Assert.Equal([false, true, false], Enumerable.Range(0, 3).Select(_ => TraceTo(head).PredictsKill).ToList());
    }

    /// <summary>
    /// Both rows fit a bullet that brings 85 to the first crate: 20 taken out leaves 65 for the
    /// second, and a crate of 90 swallows it all.
    /// </summary>
    [Theory]
    [InlineData(20, 65)]
    [InlineData(90, 0)]
    public void A_crate_takes_its_health_out_of_the_bullet(float crate, float arrives)
    {
        Crate("Front", "5 0.5 9", crate);
        Crate("Behind", "5 0.5 10", 500);
        StartWith("Zirra");

        Player.ApplyHits(TraceTo(new Vector3(5, 0.5f, 0)), 0);
        Seconds(0.3f);

        Assert.Equal(500 - arrives, Piece("Behind").actualDamage);
    }

    [Fact]
    public void A_force_field_lights_up_at_each_hit_and_fades_to_what_it_was()
    {
        Crate("Generator", "5 0.5 9", 500);
        StartWith();
        // The renderer goes to the crate and to shell in one assignment, so the test reads the
        // same material that the crate lights up.
        var shell = Piece("Generator").forcefieldRendererMaterial = new SceneObject().Add<MeshRenderer>();

        // The second hit comes 0.3 seconds after the first, while the glow is still there. It must
        // light up again without climbing past the range.
        for (int hit = 0; hit < 2; hit++)
        {
            Player.ApplyHits(TraceTo(new Vector3(5, 0.5f, 0)), 0);
            Seconds(0.3f);
            Assert.InRange(shell.Material.GetFloat("_BrightnessCollision"), 2, 4.5f);
        }
        Seconds(1);

        Assert.Equal((0, 0), (shell.Material.GetFloat("_BrightnessCollision"), shell.Material.GetFloat("_EffectTime")));
    }

    [Fact]
    public void A_bullet_kills_a_bystander()
    {
        Civilian(Point("2 10"));
        StartWith();
        var trader = Mission.map_civilians[0];

        Player.ApplyHits(TraceTo(Middle(trader.Hips)), 0);

        Assert.True(trader.isDead);
    }

    [Fact]
    public void The_burst_that_frees_a_prisoner_spares_him_until_he_runs()
    {
        Scenery("""<object name="Cell" at="2 0 10"><PrisonCell door="#Door"/><object name="Door"/></object>""");
        Civilian(Point("2 10"));
        StartWith();
        var prisoner = Mission.map_civilians[0];

        // Opening and shooting happen with no frame between them, as when a single burst does
        // both. A second later the same shot must kill, so the protection is only brief.
        Scene.Find<PrisonCell>().Open();
        Player.ApplyHits(TraceTo(Middle(prisoner.Hips)), 0);
        Assert.False(prisoner.isDead);

        Seconds(1);
        Player.ApplyHits(TraceTo(Middle(prisoner.Hips)), 0);
        Assert.True(prisoner.isDead);
    }

    [Fact]
    public void Every_catalogue_weapon_has_a_model_a_projectile_and_a_voice_of_its_own()
    {
        var records = Resources.Load<DataWeapons>("Data/weapons_list")!.weaponslist;
        foreach (var record in records)
        {
            var weapon = PlayerWeapon.Upgraded(record);
            var model = record.forgame_prefab_delayed.Value!.Transform;
            var sounds = weapon.WeaponParams.Sounds;
            // The projectile's prefab is read below, so the parameters have to be loaded first.
            weapon.LoadParams();

            Assert.NotNull(weapon.ProjectilesParams.prefab?.Get<Projectile>());
            Assert.NotNull(model.FindDeep("spawnweapon"));
            // A weapon whose projectile can be seen needs a part of that name on its model; for
            // the others nothing is looked up. The record's name tells which weapon failed.
            Assert.True(!weapon.IsProjectileVisible || model.FindDeep(weapon.FakeProjectileName) != null, record.Name);
            string[] paths = [sounds.shootSfxs[0], sounds.undertoneSfx, sounds.chargeSFX];
            // An empty path means that the weapon has no such sound and is passed over. A path
            // that is given must load.
            Assert.All(paths.Where(path => path != ""), path => Assert.True(Resources.Load<Clip>(path) != null, path));
        }

        var voices = records.Select(record => record.WeaponParameters.WeaponParams.Sounds);
        // Two weapons may share a sound file as long as their pitch differs; only the pair has to
        // be unique.
        Assert.Distinct(voices.Select(sounds => (sounds.shootSfxs[0], sounds.Pitch)));
    }

    [Fact]
    public void A_rotary_gun_winds_up_sounds_for_as_long_as_it_fires_and_winds_down()
    {
        StartWith("Yarel");
        var windUp = Player.anim.Behaviour<WeaponShootBehaviour>()!;
        Assert.Equal((true, true), (windUp.OnBeforeShoot != null, windUp.OnEndShoot != null));
        bool IsFiring() => Player.myaudioSource!.IsPlaying;

        Input.Press(Key.MouseLeft);
        Seconds(0.2f);
        // After 0.2 seconds the gun is only winding up: its source plays, but there is no shot and
        // no firing sound yet.
        Assert.Equal((0, false, true), (Shots, IsFiring(), windUp.Source!.IsPlaying));
        Until(() => Shots > 0);
        Assert.True(IsFiring());
        // Long enough to show that the firing sound goes on with the burst and does not end with a
        // single take.
        Seconds(2.5f);
        Assert.True(IsFiring());

        // The button stays down throughout, so the pause alone silences the gun and firing is
        // heard again after the resume.
        Mission.Pause();
        Seconds(0.1f);
        Assert.False(IsFiring());
        Mission.Resume();
        Seconds(0.2f);
        Assert.True(IsFiring());

        Input.Release(Key.MouseLeft);
        Seconds(0.5f);
        // The wind-up's source is playing again, now for the winding down, after the firing sound
        // has ended.
        Assert.Equal((false, true), (IsFiring(), windUp.Source.IsPlaying));
    }

    [Fact]
    public void A_rotary_gun_fires_at_once_when_he_is_already_up()
    {
        StartWith("Yarel");
        Rise();
        Input.Press(Key.MouseLeft);
        // Rising first has spun the gun up, so the 0.1 seconds allowed here are less than the 0.2
        // that passed without a shot from cover.
        Until(() => Shots > 0, within: 0.1f);
    }

    [Fact]
    public void A_sniper_rifle_without_a_voice_of_its_own_takes_the_missions()
    {
        // Changed in the catalogue before the start, because the mission's weapon is made from
        // this record.
        Resources.Load<DataWeapon>("Data/weapons_list/Lintu")!.WeaponParameters.WeaponParams.OverrideDefaultSfxs = false;

        StartWith("Lintu");

        Assert.Same(Resources.Load<Clip>("Sounds/weapon/sniper"), Assert.Single(Player.fireAudioClips));
        Assert.Equal(3, Player.reloadAudioClips.OfType<Clip>().Count());
    }

    [Theory]
    [InlineData(true, 0.1f)]
    [InlineData(false, 0)]
    public void A_weapon_takes_the_pose_written_for_its_bearer_and_fires_without_one(bool isHis, float lift)
    {
        var poses = Resources.Load<DataWeapon>("Data/weapons_list/Kesu")!.offsets;
        poses.Clear();
        // The poses cover the ids 0 to 19, so the test need not know which one the player has.
        // With -1 none of them is his, and the weapon must stay at its usual height and still
        // fire.
        for (int id = 0; id < 20; id++) poses.Add(new() { idCharacter = isHis ? id : -1, game_posIdle = Vector3.Up * 0.1f });

        StartWith();

        Assert.Equal(lift, Player.weapon_object_primaria.Transform.LocalPosition.Y, 0.001f);
        FireOnce();
    }
}
