/*
 * Checks the simulated opponents of a cup: generating a population, laying out a tournament,
 * playing it forward in time, and storing and ranking it. Most tests call the generator functions
 * directly with fixed seeds and constant curves, so that counts can be stated exactly. Step drives
 * the time simulation to its end within one call. The later tests place a TournamentSimulation in
 * a scene through Runner, where the same work is spread over frames and results are kept in files,
 * so they have to run frames before they look.
 */
using System.Text.Json.Nodes;
using static Halvex.Game.SimulationFiles;
using static Halvex.Game.UserGenerator;

namespace Halvex.Tests;

public class SimulationTests : WorldTest
{
    static readonly DateTime Monday = new(2030, 4, 29, 0, 0, 0, DateTimeKind.Utc);

    static TournamentsBotsData Bots => DataTournaments.Load().Find(1).BotsConfiguration;

    /// <summary>
    /// With its three values equal the curve has a single possible result, so shares and sizes
    /// don't depend on the seed.
    /// </summary>
    static TriangleCurve Exactly(double value) => new(value, value, value);

    static FakeUsersList Population(int seed = 1, int list = 0) =>
        GenerateFakeUsers(new StringReader(PlayerNames.Lists()[list].Text), new(seed), Exactly(0.1), Exactly(0.3));

    /// <summary>
    /// The second share is taken from the simulated entries as a whole: with the defaults 600 of
    /// 1000 are simulated, of which 0.2 gives 120 hard and 0.3 gives 180 average ones. The 0.5
    /// splits the other 400 into copycats and padding. The player is added last and comes on top of
    /// the size, at index 1000.
    /// </summary>
    static Simulation Tournament(FakeUsersList users, int size = 1000, double simulated = 0.6, int days = 5)
    {
        var s = GenerateTournament(
            7, users, new(2), Monday, Monday.AddDays(days), Exactly(size), Exactly(simulated),
            Exactly(0.2), Exactly(0.3), 0.5f, Bots);
        AddPlayerDataToSimulation(s, new() { Name = "Me" });
        return s;
    }

    /// The frames that the step took.
    static int Step(Simulation s, TimeSpan elapsed)
    {
        // Counting starts at one because the last MoveNext, which returns false, also does work.
        // The elapsed time is measured from the start of the tournament and not from the previous
        // step, so successive calls pass growing values.
        int frames = 1;
        for (var step = SimulateTimeStep(s, s.SimulatedNow, s.StartTime + elapsed, Bots); step.MoveNext();) frames++;
        return frames;
    }

    static TournamentSimulation Runner(string more = "") => Place($"""
        <object><TournamentSimulation UsersHardPerc="0.1 0.1 0.1" UsersMidPerc="0.3 0.3 0.3" TournamentEntries="2500 2500 2500"
          PercentageSimulated="0.6 0.6 0.6" TournamentHardEntriesPerc="0.1 0.1 0.1" TournamentMidEntriesPerc="0.3 0.3 0.3"
          FixedSeed="true" {more}/></object>
        """).Get<TournamentSimulation>();

    /// <summary>
    /// The run lasts two days here, so a continuation at day three is past its end.
    /// </summary>
    static void Start(TournamentSimulation runner, DateTime now) =>
        runner.StartSimulation(DataTournaments.Load().Find(1), Monday, Monday.AddDays(2), now);

    /// <summary>
    /// Names are joined in file order, so a reordered property fails a test just as a renamed one
    /// does.
    /// </summary>
    static string Keys(JsonNode node) => string.Join(' ', node.AsObject().Select(pair => pair.Key));

    [Fact]
    public void A_seed_gives_one_population_in_three_tiers_which_its_file_keeps()
    {
        var users = Population();
        string file = SerializeUsersListToJson(users);

        // The hard share comes off first and the medium share is taken from the rest: 0.1 of
        // 12,000 is 1200, and 0.3 of the remaining 10,800 is 3240, which leaves 7560 easy users.
        Assert.Equal((12_000, 1200, 3240, 7560), (users.users.Count, users.hard.Count, users.medium.Count, users.easy.Count));
        Assert.Equal(2000, users.users.Count(user => user.name.StartsWith("ANONYMOUS")));
        Assert.Equal(file, SerializeUsersListToJson(Population()));
        Assert.NotEqual(file, SerializeUsersListToJson(Population(seed: 2)));
        Assert.Equal(file, SerializeUsersListToJson(LoadUsersListFromJson(file)));
        Assert.Matches("""^\{"users":\[\{"name":"[^"]+","timezone":\d+,"viplevel":2,"playerlevel":2\},""", file);
        Assert.Equal("users hard easy medium", Keys(JsonNode.Parse(file)));
    }

    /// <summary>
    /// A single word gets a four-digit number beginning with 2, 3 or 4, and an empty line becomes
    /// that number alone. Of three words one stays whole and the others shrink to initials, as in
    /// "A.B.Cc" or "Aa B.C."; the surplus spaces must not count as words. Which form appears
    /// depends on the seed, hence forty of them.
    /// </summary>
    [Theory]
    [InlineData("Kettle", @"^Kettle[234]\d{3}$")]
    [InlineData("", @"^[234]\d{3}$")]
    [InlineData(" Aa  Bb Cc ", @"^((\w\.){2}\w\w|\w\.\w\w \w\.|\w\w (\w\.){2}|\w \w \w\w|\w \w\w \w|\w\w \w \w)$")]
    public void Names_are_cut_down_to_one_word_and_initials(string line, string pattern)
    {
        foreach (int seed in Enumerable.Range(0, 40)) Assert.Matches(pattern, generateName(line, new(seed)));
    }

    [Fact]
    public void A_tournament_is_laid_out_in_blocks_and_never_wants_more_users_than_there_are()
    {
        var s = Tournament(Population());
        Assert.Equal((120, 180, 300), (s.HardcoreEntries, s.AverageEntries, s.CasualEntries));
        Assert.Equal((200, 200), (s.CopyCatsEntries, s.PaddingEntries));
        // Hard entries fill the first 120 places, copycats stand at 600 to 799 and padding follows
        // from 800, so the slice from 860 holds padding and, at its end, the player.
        Assert.All(s.entries[..120], entry => Assert.Equal(FakeUser.Hard, entry.user.viplevel));
        Assert.All(s.entries[860..], entry => Assert.Equal(0, entry.score));
        Assert.Equal(1001, s.entries.Select(entry => entry.user).Distinct().Count());

        // The request is for 1000 entries, but four names allow only four, plus the player. A hard
        // share of 0.75 takes three of them and leaves one easy user, which matches the single
        // casual entry.
        var few = Tournament(GenerateFakeUsersFromNames(["a", "b", "c", "d"], new(1), Exactly(0.75), Exactly(0)), simulated: 1);
        Assert.Equal((4, 5, 1), (few.Total, few.entries.Count, few.CasualEntries));
    }

    [Fact]
    public void The_tournament_file_has_its_stated_form_and_reads_back_the_same()
    {
        var users = Population();
        var s = Tournament(users);
        Step(s, new(1, 5, 30, 0));
        string file = SerializeSimulationJson(s);
        var tree = JsonNode.Parse(file);

        Assert.Equal(
            "entries player HardcoreEntries AverageEntries CasualEntries Simulated Total LevelCombatEntered CopyCatsEntries "
            + "PaddingEntries StartTimeFileTime EndTimeFileTime ElapsedTimeString SimulationDays Ended StepSize", Keys(tree));
        Assert.Equal("score easy medium hard wins losesscore winsscore username blackboard", Keys(tree["entries"][0]));
        Assert.Equal(
            "Score Victories Name Hard Normal Easy Tries TournamentID deviceID deviceName tier CL", Keys(tree["player"]));
        // One day, five hours and thirty minutes are written in the constant TimeSpan form, and
        // the plan of wins has one slot for each hour of the day.
        Assert.Equal(
            ("1.05:30:00", 24), ((string)tree["ElapsedTimeString"], tree["entries"][0]["blackboard"]["Wins"].AsArray().Count));
        // Entry 1000 is the player, who plays for himself and so has a plan with empty lists.
        Assert.Equal(
            """{"lasthourplayed":0,"minutesoffset":0,"Wins":[],"Loses":[],"totalwins":0,"GamesDistribution":[]}""",
            tree["entries"][1000]["blackboard"].ToJsonString());

        // Entries are tied back to the users passed in, and the player's data has to be attached
        // again before the two files can match. The id 7 isn't part of the file, so it reads back
        // as 0.
        var read = LoadSimulationFromJson(file, users, new(1));
        AddPlayerDataToSimulation(read, s.player);
        Assert.Equal((file, 0), (SerializeSimulationJson(read), read.id));

        var compact = LoadSimulation(SerializeSimulation(s), LoadUsers(SerializeUsers(users)), new(1));
        Assert.Equal(SerializeSimulation(s).ToJsonString(), SerializeSimulation(compact).ToJsonString());

        // The users are stored and loaded first because the packed tournament is rebuilt on top of
        // them.
        SimulationFiles.saveusersbinary(users);
        SimulationFiles.savebinary(s, remote: false);
        var packed = SimulationFiles.loadlocalbinary(SimulationFiles.loadusersbinary(), new(1));
        Assert.Equal(SerializeSimulation(s).ToJsonString(), SerializeSimulation(packed).ToJsonString());
    }

    [Fact]
    public void Everybody_plays_an_hour_at_his_own_minute_and_missed_days_are_made_up_for()
    {
        var s = Tournament(Population(), size: 5000, simulated: 0.5);
        int ends = 0;
        s.SimulationEnded += () => ends++;

        Assert.Equal(3, Step(s, new(5, 10, 0)));
        var plans = s.entries[..2500].ConvertAll(entry => entry.blackboard);
        // At 5:10 somebody with a minute offset of 10 has already played hour 5, while one with an
        // offset of 11 is still at hour 4.
        Assert.All(plans, plan => Assert.Equal(plan.minutesoffset <= 10 ? 5 : 4, plan.lasthourplayed));

        Step(s, TimeSpan.FromDays(1));
        int afterOneDay = s.entries.Sum(entry => entry.wins);
        Step(s, TimeSpan.FromDays(4));
        Assert.Equal((4, 0), (s.SimulationDays, ends));
        // Four days should bring roughly four times the wins of the first. A jump that played only
        // its last day would give about twice as many and fall below the lower bound.
        Assert.InRange(s.entries.Sum(entry => entry.wins), 3 * afterOneDay, 8 * afterOneDay);

        // Both targets lie past the five-day end, so the elapsed time stops at five days and the
        // event must not be raised a second time.
        Step(s, TimeSpan.FromDays(9));
        Step(s, TimeSpan.FromDays(10));
        Assert.Equal((TimeSpan.FromDays(5), true, 1), (s.ElapsedTime, s.Ended, ends));
    }

    [Fact]
    public void A_hard_user_earns_double()
    {
        var s = Tournament(Population());
        var entry = s.entries[0];
        (entry.winsscore, entry.losesscore, entry.blackboard) = (0, 0, createEmptyBlackBoard(s.seed));
        (entry.blackboard.GamesDistribution, entry.blackboard.Wins[0]) = ([0, 1, 0], 3);

        // The drawn scores and plan have been replaced, so this hour plays exactly the three
        // planned wins. The distribution puts them all under hard, and 5400 for three is 1800
        // each, double the usual 900.
        SimulateUserTimeStep(entry, TimeSpan.FromHours(1), s);

        Assert.Equal((5400, 3), (entry.score, entry.hard));
    }

    [Fact]
    public void Copycats_play_a_game_for_each_that_the_player_scores_in_also_on_later_days()
    {
        var s = Tournament(Population());
        var copycats = s.entries[600..800];
        // Counts the games still waiting in a copycat's plan, whether they are to be won or lost.
        int Planned(FakeUserEntry entry) => entry.blackboard.Wins.Concat(entry.blackboard.Loses).Sum(games => games);
        // The player scores one minute before midnight and the copycats answer after it, so a game
        // that was planned must outlive the change of day.
        Step(s, new(0, 23, 59, 0));
        UpdatePlayerData(s, new() { Score = 100 });
        Step(s, new(1, 2, 0, 0));
        Assert.Contains(copycats, copycat => copycat.wins == 1);

        // Reporting the same score twice must plan one game and not two, since only a rise in the
        // score counts.
        UpdatePlayerData(s, new() { Score = 250 });
        UpdatePlayerData(s, new() { Score = 250 });
        Assert.All(copycats, copycat => Assert.Equal(1, Planned(copycat)));

        Step(s, new(1, 6, 0, 0));
        Assert.All(copycats, copycat => Assert.Equal(0, Planned(copycat)));
        Assert.Contains(copycats, copycat => copycat.wins == 2);
    }

    [Fact]
    public void The_runner_ranks_a_tournament_stores_it_and_plays_it_to_its_end_after_a_restart()
    {
        var runner = Runner();
        Start(runner, Monday.AddHours(20));
        Frames(5);
        Assert.Equal(Enumerable.Range(1, 2501), runner.LeaderboardsRanking.Select(row => row.Entry.Position));
        // The scores are copied into an array, so they can be compared after the runner and its
        // lists are gone.
        int[] scores = [.. runner.LeaderboardsRanking.Select(row => row.Entry.score)];
        Assert.Equal(scores.OrderDescending(), scores);
        runner.Object.Destroy();

        Relaunch();
        (runner, int ends) = (Runner("""BotsConfig="Data/tournament_listSniperSeries/Bots" """), 0);
        runner.Simulation_Finished += () => ends++;
        // This runner takes up the stored tournament without being handed a cup by
        // StartSimulation, so the bots' settings come from the path in BotsConfig.
        Assert.True(runner.LoadSimulation());
        Assert.Equal(scores, runner.LeaderboardsRanking.Select(row => row.Entry.score));

        // The score is reported for the very moment at which the tournament starts, when nobody
        // can have earned 900 yet. It is set to 0 in the caller's own object.
        var cheat = new PlayerData { Score = 900 };
        runner.UpdatePlayerData(cheat, now: Monday);
        runner.ContinueSimulation(Monday.AddDays(3));
        Frames(5);
        Assert.Equal((0, 1, true), (cheat.Score, ends, runner.Tournament.Ended));

        runner.Object.Destroy();
        Assert.Equal(2, TournamentLeaderboard.Load("tournament_results.json").samples);
        Assert.Equal("name;score", StorageUtils.ReadAllLinesLocal("tournament_stats.csv")[0]);
    }

    [Fact]
    public void The_sliced_sort_gives_the_ranking_order()
    {
        var runner = Runner();
        Start(runner, Monday);
        // Pairs of values are kept rather than rows, so the reversal and the sort can't change
        // them. Including the name makes the order among equal scores count as well.
        var ranked = runner.LeaderboardsRanking.ConvertAll(row => (row.User.score, row.User.username));
        runner.LeaderboardsRanking.Reverse();

        runner.StartRoutine(runner.orderParticipantsSliced());
        Frames(30);

        Assert.Equal(ranked, runner.LeaderboardsRanking.Select(row => (row.User.score, row.User.username)));
    }

    /// <summary>
    /// The cases are a missing file, entries of the wrong kind, an empty list and JSON that breaks
    /// off. Each leads to a new population of 12,000.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("""{"users":[1,2]}""")]
    [InlineData("""{"users":[]}""")]
    [InlineData("""{"users":[{"name":"Cut sh""")]
    public void A_lost_population_is_made_again_without_costing_the_player_his_points(string? file)
    {
        if (file != null) WriteUsers(file);
        TournamentFile.Write("{}");
        PlayerDataHelper.SetPlayerEntry(1, Monday);
        PlayerDataHelper.SaveTournamentData(new() { Score = 12 });

        var runner = Runner("""LoadUsersOnAwake="true" """);
        Assert.Null(runner.Users);

        Assert.False(runner.LoadSimulation());
        Assert.Equal((12_000, 12), (LoadUsersListFromJson(ReadUsers()).users.Count, PlayerDataHelper.RecordedPoints));
        // The stored tournament refers to users who no longer exist, so it is dropped, while the
        // player's 12 points are kept outside it and survive.
        Assert.False(TournamentFile.Exists);
    }
}
