/*
 * Plays tournament matches and duels on simulated time and checks their clock, points, crowns,
 * guards and the rival's behaviour. Start enters a mission, begins a match against a given
 * opponent and returns once the mission is being played; StartDuel does so for a duel with
 * recorded kill times. The tests then fell soldiers through Hit and FellOne and read the outcome
 * from the static fields of TournamentMissionTempData. Several tests set the clock, the player's
 * life or the wave by hand to reach a situation without playing up to it.
 */
using static Halvex.Game.TournamentMissionTempData;

namespace Halvex.Tests;

public class MatchTests : MissionTest
{
    const string Duel = "SK3A_S_Mission_firingRange";

    /// <summary>
    /// Single throws unless there is exactly one boss, so this also checks that a match has one
    /// rival.
    /// </summary>
    static EnemyController Rival => Run.map_enemies.Single(soldier => soldier.isBoss);

    static List<EnemyController> Copies => Run.map_enemies.FindAll(soldier => !soldier.isBoss);

    static void Start(string mission = "SK3_base_1", int type = 1, OpponentData? opponent = null)
    {
        // Without this the player would shoot by himself, and kills would be counted that the test
        // did not make.
        Controls.AutomaticFire = false;
        Startup.Enter(null, mission);
        Begin(opponent ?? new() { LevelCombat = 600 }, type, DataTournaments.Load().Find(1), playerLevel: 520);
        Frames(3);
        Until(() => Run is { isplayingmision: true });
    }

    static void StartDuel(params List<float> kills)
    {
        // The edition has to be set before Start, which enters the program with it.
        Startup.PendingEdition = Edition.Find("season");
        Start(Duel, type: 0, new() { match_enemydata = new() { shoot_times = kills, percentage_headshots = 0 } });
    }

    /// <summary>
    /// The damage is a share of the soldier's own damage_objetive, so 1 is enough to fell him
    /// whatever his level, unless he is a rival who cannot be hurt at that moment.
    /// </summary>
    static void Hit(EnemyController soldier, float share = 1, bool isHead = false) => soldier.ApplyDamage(
        soldier.damage_objetive * share, 1, Vector3.Forward, null, soldier.Transform.Position,
        isHead ? EnemyBodyParameter.partesCuerpo.cabeza : EnemyBodyParameter.partesCuerpo.pecho, false);

    /// <summary>
    /// Waits for a soldier other than the rival, which also bridges the gap between two waves.
    /// </summary>
    static void FellOne(bool isHead = false)
    {
        Until(() => Standing.Exists(soldier => !soldier.isBoss));
        Hit(Standing.Find(soldier => !soldier.isBoss), isHead: isHead);
    }

    /// <summary>
    /// Integer division gives the expected wave: with 5 routes, copies 0 to 4 belong to wave 0, 5
    /// to 9 to wave 1 and 10 to 12 to wave 2. Within the first wave no two copies share a path. Six
    /// matches must show at least two wave sizes, or nothing was drawn.
    /// </summary>
    [Fact]
    public void Each_wave_takes_every_drawn_route_once_and_matches_differ()
    {
        HashSet<int> waveSizes = [];
        for (int match = 0; match < 6; match++)
        {
            Start("SK3_base_6", type: 2);
            var routes = Scene.FindAll<PathBase>();
            waveSizes.Add(routes.Count);

            Assert.All(routes, route => Assert.StartsWith("Temple", route.nodePaths[0].Name));
            Assert.Equal(Enumerable.Range(0, 13).Select(copy => copy / routes.Count), Copies.Select(copy => copy.OleadaAsignada));
            Assert.Equal(routes.Count, Copies.Take(routes.Count).DistinctBy(copy => string.Join(' ', copy.InitialPath)).Count());
        }
        Assert.True(waveSizes.Count > 1);
    }

    [Fact]
    public void A_stronger_opponent_brings_more_guards()
    {
        List<int> guards = [];
        for (int type = 0; type <= 2; type++)
        {
            Start(type: type);
            guards.Add(Copies.Count);
        }
        Assert.Equal([4, 6, 12], guards);
    }

    [Fact]
    public void A_later_wave_does_not_wait_out_the_whole_match_again()
    {
        Start("SK3_base_6", type: 2);
        while (Run.id_oleada_actual == 0) FellOne();

        Until(() => Standing.Exists(soldier => !soldier.isBoss), seconds: 3);
    }

    /// Or the final shot is filmed, and he walks on.
    [Fact]
    public void A_hit_on_the_rival_while_he_walks_is_not_foretold_to_fell_him()
    {
        Start();
        Until(() => Rival is { isActivo: true, IsWalking: true }, seconds: 20);

        // The forecast has to agree with the hit that follows: damage worth his whole life leaves
        // him alive while he walks.
        Assert.True(Rival.AccumulateDamage(Rival.damage_objetive).IsAlive);
        Hit(Rival);
        Assert.False(Rival.isDead);
    }

    /// <summary>
    /// In the first case the clock starts at 26 and a body hit adds 4. At 48 the same hit would
    /// give 52, but the clock stops at its limit of 49. A kill pays 3 metal.
    /// </summary>
    [Theory]
    [InlineData(0, false, 26, 4, 49)]
    [InlineData(1, true, 21, 5, 44)]
    [InlineData(2, false, 16, 2, 39)]
    public void Kills_wind_the_clock_up_by_the_opponent_and_pay_metal(int type, bool isHead, int start, int gain, int limit)
    {
        Start(type: type);
        Assert.Equal(start, Run.TimeAttack_time, tolerance: 0.1);
        // A soldier must be up before the clock is read, because time spent waiting in FellOne
        // would spoil the exact sum below.
        Until(() => Standing.Count > 0);

        float before = Run.TimeAttack_time;
        FellOne(isHead);
        Assert.Equal((before + gain, 3, 3), (Run.TimeAttack_time, Metal, MetalBase.Metal));

        Until(() => Standing.Count > 0);
        Run.TimeAttack_time = limit - 1;
        FellOne();
        Assert.Equal(limit, Run.TimeAttack_time);
    }

    /// <summary>
    /// Shots are still counted while the trigger is held for three seconds, but the stock stays at
    /// 0 and does not go negative. The match also counts as one try.
    /// </summary>
    [Fact]
    public void A_match_starts_and_fires_without_bullets_and_spends_none()
    {
        Prefs.SetInt("bulletsGamblit", 0);
        Start();
        Seconds(1);
        Input.Press(Key.MouseLeft);
        Seconds(3);

        Assert.False(Run.isPaused);
        Assert.InRange(MissionTempData.disparos_Fallidos + MissionTempData.disparos_Certeros, 10, 30);
        Assert.Equal((0, 1), (Korvane.bulletsGamblit, PlayerDataHelper.LoadTournamentData().Tries));
    }

    /// <summary>
    /// Six kills against the strongest opponent reach one crown, which is kept although the match
    /// is lost. With the 9 stored before it makes 10, and one crate is pending.
    /// </summary>
    [Fact]
    public void When_time_runs_out_the_player_falls_and_keeps_the_crowns_that_he_reached()
    {
        SavedData.SaveInt("crowns", 9);
        Start(type: 2);
        for (int kills = 0; kills < 6; kills++) FellOne();
        Run.TimeAttack_time = 0.5f;

        Assert.Equal("lost", Verdict());
        Frames(2);
        Assert.Equal((true, false, 1), (isTimeOut, isWIN, Crowns));
        Assert.Equal((10, 1, 1), (SavedData.LoadInt("crowns"), TournamentCrates.Pending, PlayerDataHelper.EarnedPoints));
    }

    /// <summary>
    /// The long clock and the huge life keep the match from ending while the rival makes his round.
    /// A full hit during the round leaves him standing; after his third path it fells him and wins
    /// all three crowns without a guard being felled. The campaign index must not move.
    /// </summary>
    [Fact]
    public void The_rival_is_the_chosen_courier_runs_his_round_unhurt_and_his_fall_wins_every_crown()
    {
        Startup.Enter(MenuRoutes.Hub, null);
        Start(type: 2, opponent: new() { LevelCombat = 700, selected_character = LoadCartas.FindCharacter(6) });
        int next = Korvane.zs_nextmissionID;
        Assert.Equal("Lia", Rival.Get<BossEvent>().Title);
        Assert.InRange(Rival.damage_objetive, 0.5f * 1400, 0.95f * 1400);

        (Run.TimeAttack_time, Player.actual_life) = (100, 1e6f);
        var tour = Rival.Get<BossEnemyTournament>();
        Until(() => tour.id_last_change == 2, seconds: 60);
        Hit(Rival);
        Assert.False(Rival.isDead);

        Until(() => !Rival.IsWalking && tour.tourpath_list.Count == 3);
        Hit(Rival);
        Assert.Equal("won", Verdict());
        Assert.Equal((true, 1, 3, next), (isWIN, completion, Crowns, Korvane.zs_nextmissionID));
    }

    /// <summary>
    /// The rival has made no move yet. A most of 1 allows one, and 0 is used up already. A point
    /// that minds the alarm does not drive him on here. The second of waiting is longer than the
    /// point's delay of 0.5.
    /// </summary>
    [Theory]
    [InlineData(1, false, 1)]
    [InlineData(0, false, 0)]
    [InlineData(1, true, 0)]
    public void A_point_drives_the_rival_on_unless_he_has_moved_enough_or_it_minds_the_alarm(int most, bool minds, int changes)
    {
        Start();
        (Run.TimeAttack_time, Player.actual_life) = (100, 1e6f);
        Until(() => Rival is { isActivo: true, IsWalking: false }, seconds: 40);
        var point = new SceneObject("Point").Add<ForceBossTournamentChangeCover>();
        (point.IdMax, point.Delay, point.CheckAlarm) = (most, 0.5f, minds);
        point.Arrive(Player.Object);
        Seconds(1);

        Assert.Equal(changes, Rival.Get<BossEnemyTournament>().id_last_change);
    }

    [Fact]
    public void Outflanked_from_the_side_cover_the_rival_moves_on_before_his_time()
    {
        Start();
        (Run.TimeAttack_time, Player.actual_life) = (100, 1e6f);
        var tour = Rival.Get<BossEnemyTournament>();
        Until(() => tour.tourpath_list.Count == 1, seconds: 40);
        Input.Tap(Key.D);

        Until(() => tour.id_last_change == 1, seconds: 4);
    }

    /// <summary>
    /// The mate changes with the rival, so that the same courier does not appear on both sides.
    /// Setting the wave by hand sends him to the next cover, and at the last one he no longer
    /// shoots.
    /// </summary>
    [Theory]
    [InlineData(6, "Vito")]
    [InlineData(8, "Dako")]
    public void The_temples_team_mate_is_neither_player_nor_rival_and_ends_his_route_holding_his_fire(int rival, string mate)
    {
        Startup.Enter(MenuRoutes.Hub, null);
        Start("SK3_base_6", opponent: new() { LevelCombat = 600, selected_character = LoadCartas.FindCharacter(rival) });
        var figure = LoadCartas.mycharacters.characterslist.Find(courier => courier.name == mate).character_prefab_delayed.Value;
        Assert.StartsWith(figure.Name, Run.myPlayerApoyo.Name);

        foreach (var (wave, cover) in ((int, string)[])[(0, "MateBeside"), (1, "MateForward"), (3, "MateBack")])
        {
            Run.id_oleada_actual = wave;
            Until(() => Run.myPlayerApoyo.myspawnplayer.Name == cover, seconds: 5);
            Assert.Equal(wave < 3, Run.myPlayerApoyo.CanShoot);
        }
    }

    /// <summary>
    /// Of the opponent's times 1 and 12 fall within the 25 seconds and 30 does not, which gives 4
    /// points at 2 a kill. Two kills by the player tie with that and win; one kill makes 2 points
    /// and loses.
    /// </summary>
    [Theory]
    [InlineData(2, "won")]
    [InlineData(1, "lost")]
    public void A_duel_lasts_25_seconds_and_a_tie_is_the_players(int kills, string outcome)
    {
        StartDuel(1, 12, 30);
        Seconds(4);
        Assert.Equal(0, opponent_matchpoints);
        for (int kill = 0; kill < kills; kill++) FellOne();
        Seconds(19);

        Assert.Equal(outcome, Verdict());
        Frames(2);
        Assert.Equal((2 * kills, 4, kills - 1), (your_matchpoints, opponent_matchpoints, PlayerDataHelper.EarnedPoints));
        Assert.Equal(25, MissionTempData.tiempojuego, tolerance: 0.2);
    }

    [Fact]
    public void A_pause_forfeits_a_duel_but_a_change_of_cover_costs_nothing()
    {
        StartDuel();
        Seconds(1);
        Input.Tap(Key.D);
        Until(() => Player.isMovingBetweenSpawns);
        float before = Run.TimeAttack_time;
        Until(() => !Player.isMovingBetweenSpawns);
        Seconds(0.5f);
        // Only the half second after the move is missing, so the clock stood still while the
        // player changed cover.
        Assert.Equal(before - 0.5f, Run.TimeAttack_time, tolerance: 0.1);
        Assert.Equal(0, opponent_matchpoints);

        Scene.Find<PauseMenu>().PauseGame();
        Seconds(3);
        Scene.Find<PauseMenu>().GotoResume();
        FellOne();
        Seconds(1);
        // The opponent has no recorded kills and the player has one, so the opponent's lead can
        // only come from the pause.
        Assert.True(opponent_matchpoints > your_matchpoints);
    }

    [Fact]
    public void Every_match_of_the_catalogue_has_its_file_and_duels_their_recorded_opponents()
    {
        // Copied before the edition is installed, because installing it changes what
        // DataTournament.missions holds and both lists are checked below.
        List<SceneMissionTournament> matches = [.. DataTournament.missions];
        Edition.Find("season").Install();
        Assert.Equal(26, DataTournament.missions.Distinct().Count());
        Assert.All(
            DataTournament.missions, duel => Assert.Equal(duel.mission, MatchMaking_enemydata.Select(-1, duel.mission).mission));

        foreach (var match in matches.Concat(DataTournament.missions))
        {
            Assert.True(MLoadMission.carga_mission(match.mission, 0));
            Assert.Equal(
                (match.scene, true), (MLoadMission.missionconfigData.scene, MLoadMission.missionconfigData.IsMissionTournament));
        }
    }

    /// <summary>
    /// Joins neighbouring points into legs, so A, B, C gives A-B and B-C, and casts a line along
    /// each at knee height. Routes that are switched off are included, since a match draws only
    /// some. Legs between different heights and hits on triggers do not count.
    /// </summary>
    [Fact]
    public void No_route_leads_through_anything()
    {
        const float Knee = 0.55f;
        Start();
        var ways = Scene.FindAll<PathBase>(includeOff: true).ConvertAll(route => route.nodePaths);
        foreach (var tour in Scene.FindAll<TourPath>())
            ways.Add([tour.GetInParent<CoberturaEnemy>().Transform, .. tour.positions, tour.cover.Transform]);

        var blocked = ways.SelectMany(way => way.Zip(way.Skip(1))).Distinct().Where(leg =>
            Physics.Linecast(leg.First.Position + Vector3.UnitY * Knee, leg.Second.Position + Vector3.UnitY * Knee, out var hit)
            && !hit.Collider.IsTrigger && leg.First.Position.Y == leg.Second.Position.Y);
        // Compared as text, so a failure names the blocked legs.
        Assert.Equal("", string.Join(", ", blocked.Select(leg => $"{leg.First.Name}-{leg.Second.Name}")));
    }
}
