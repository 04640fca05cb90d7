/*
 * Builds tournaments and daily plans. The entries lie in blocks, told apart only by counts:
 * hardcore, average, casual, copycats, padding, and the player's entry at index Total. Steps,
 * saving and opponent selection rely on this order, so the list must not be sorted or have entries
 * inserted. Generation shuffles the tiers, fills the simulated blocks with planned entries, tops
 * up with idle ones and gives some of them a first score; the player is added afterwards by
 * AddPlayerDataToSimulation.
 */
namespace Halvex.Game;

// Who takes part in a tournament, and what each plans to play in a day.
public static partial class UserGenerator
{
    const double LikeliestMediumShare = 0.8, LikeliestHardShareOfRest = 0.7;
    const float MostPaddingThatScores = 0.3f;
    const float CopyCatsOfACopyCatTournament = 0.75f;
    const int MinutesAnHour = 60;

    public static Simulation GenerateTournament(
        int id, FakeUsersList users, System.Random rand, DateTime startTime, DateTime end,
        TriangleCurve _paramsForParticipants, TriangleCurve percentageSimulated, TriangleCurve _paramsForHard,
        TriangleCurve _paramsForMid, float CopyCatsPercentage, TournamentsBotsData botsData)
    {
        var s = BeginTournament(users, rand, startTime, end, _paramsForParticipants);
        s.id = id;
        // With a Total of 200 and draws of 0.5, 0.2 and 0.3, wanted is 100, split into 20
        // hardcore, 30 average and 50 casual. Each block is also capped by the users its tier has;
        // a shortage of casual users leaves places to the idle entries.
        int wanted = Math.Min((int)(percentageSimulated.Draw(rand) * s.Total), s.Total);
        s.HardcoreEntries = Math.Min((int)(_paramsForHard.Draw(rand) * wanted), Math.Min(users.hard.Count, wanted));
        s.AverageEntries =
            Math.Min((int)(_paramsForMid.Draw(rand) * wanted), Math.Min(users.medium.Count, wanted - s.HardcoreEntries));
        s.CasualEntries = Math.Min(wanted - s.HardcoreEntries - s.AverageEntries, users.easy.Count);
        s.Simulated = s.HardcoreEntries + s.AverageEntries + s.CasualEntries;

        var simulated = users.hard.Take(s.HardcoreEntries).Concat(users.medium.Take(s.AverageEntries))
            .Concat(users.easy.Take(s.CasualEntries));
        foreach (var user in simulated)
        {
            var entry = new FakeUserEntry();
            entry.Link(user);
            // Needs the linked user, whose viplevel selects the tier's curves and whose timezone
            // shifts the hours.
            PlanDay(entry, s, botsData, startTime);
            s.entries.Add(entry);
        }

        AddIdleEntries(s, users, CopyCatsPercentage);
        // The upper bound is exclusive: with 100 padding entries, the first 0 to 29 of them get a
        // score.
        int scoring = s.Simulated + s.CopyCatsEntries + rand.Next(0, (int)(s.PaddingEntries * MostPaddingThatScores));
        foreach (var entry in s.entries.Take(scoring)) InitScore(s, entry);
        return s;
    }

    /// A tournament in which nobody plays unless the player does.
    public static Simulation GenerateCCTournament(
        FakeUsersList users, System.Random rand, DateTime startTime, DateTime end, TriangleCurve _paramsForParticipants)
    {
        var s = BeginTournament(users, rand, startTime, end, _paramsForParticipants);
        AddIdleEntries(s, users, CopyCatsOfACopyCatTournament);
        return s;
    }

    public static FakeUserBlackboard createEmptyBlackBoard(System.Random rand)
    {
        double medium = NextTriangular(rand, 0, 1, LikeliestMediumShare);
        // Drawn from what medium left, so the three shares add up to 1. A medium share of 0.8
        // leaves 0.2, with 0.14 the likeliest for hard and the remainder going to easy.
        double hard = NextTriangular(rand, 0, 1 - medium, (1 - medium) * LikeliestHardShareOfRest);
        return new()
        {
            GamesDistribution = [medium, hard, 1 - medium - hard],
            minutesoffset = (byte)rand.Next(MinutesAnHour),
            lasthourplayed = -1,
            Wins = new byte[HoursADay],
            Loses = new byte[HoursADay],
        };
    }

    public static FakeUserBlackboard RecalculateParams(
        System.Random rand, FakeUserEntry entry, Simulation s, TournamentsBotsData botsData) =>
        Plan(rand, entry, s, botsData, botsData.PlayTimeBuckets);

    public static FakeUserBlackboard RecalculateParamsForWeekend(
        System.Random rand, FakeUserEntry entry, Simulation s, TournamentsBotsData botsData) =>
        Plan(rand, entry, s, botsData, botsData.PlayTimeBucketsWeekend);

    /// One imagined game, so that a new tournament's table is not all zeros.
    public static void InitScore(Simulation s, FakeUserEntry entry)
    {
        var odds = new VipOdds(entry.user.viplevel);
        double[] shares = entry.blackboard.GamesDistribution;
        bool isWon = odds.Wins(s.seed);
        double u = s.seed.NextDouble();
        // The shares are stacked: with 0.5 medium and 0.3 hard, a draw of 0.6 gives a hard
        // opponent and one of 0.9 an easy one.
        int opponent = u < shares[0] ? FakeUser.Medium : u < shares[0] + shares[1] ? FakeUser.Hard : FakeUser.Easy;
        int points = new Tier().PointsAgainst(opponent);

        if (isWon) entry.winsscore += (int)(odds.Factor * points);
        else entry.losesscore += (int)(odds.ShareOfALoss(s.seed, opponent) * points);
        entry.score = entry.losesscore + entry.winsscore;
    }

    public static void AddPlayerDataToSimulation(Simulation s, PlayerData data)
    {
        // A tournament stored with the player's entry reuses it; a generated one gets it appended.
        // The user linked next is a new object, because UpdatePlayerName writes the name into it
        // and must not rename someone in the population.
        if (s.entries.Count == s.Total) s.entries.Add(new());
        s.entries[s.Total].Link(new FakeUser());
        UpdatePlayerName(s, data);
    }

    public static string SelectHardcoreOponentFromTournament(Simulation s) => NameFromBlock(s, 0, s.HardcoreEntries);

    public static string SelectAverageOponentFromTournament(Simulation s) =>
        NameFromBlock(s, s.HardcoreEntries, s.AverageEntries);

    public static string SelectEasyOponentFromTournament(Simulation s) =>
        NameFromBlock(s, s.HardcoreEntries + s.AverageEntries, s.CasualEntries);

    static string NameFromBlock(Simulation s, int first, int size) => s.entries[s.seed.Next(first, first + size)].username;

    static Simulation BeginTournament(FakeUsersList users, System.Random rand, DateTime start, DateTime end, TriangleCurve size)
    {
        foreach (var tier in (List<FakeUser>[])[users.hard, users.medium, users.easy]) Shuffle(rand, tier);
        return new() { seed = rand, StartTime = start, EndTime = end, Total = Math.Min((int)size.Draw(rand), users.users.Count) };
    }

    /// Fills the tournament up from the users whom the simulated blocks left over: first copycats, then padding.
    static void AddIdleEntries(Simulation s, FakeUsersList users, float copyCatShare)
    {
        // Skipping the users already taken keeps anyone from being entered twice. Empty queues are
        // removed here and in the loop, so the draw among tiers cannot pick one.
        List<Queue<FakeUser>> tiers =
        [
            new(users.easy.Skip(s.CasualEntries)),
            new(users.medium.Skip(s.AverageEntries)),
            new(users.hard.Skip(s.HardcoreEntries)),
        ];
        tiers.RemoveAll(tier => tier.Count == 0);
        while (s.entries.Count < s.Total && tiers.Count > 0)
        {
            var entry = new FakeUserEntry { blackboard = createEmptyBlackBoard(s.seed) };
            var tier = tiers[s.seed.Next(tiers.Count)];
            entry.Link(tier.Dequeue());
            if (tier.Count == 0) tiers.Remove(tier);
            s.entries.Add(entry);
        }

        // Lowered to the entries actually found before the rest is divided. With 100 in total, 60
        // simulated and a share of 0.25, there are 10 copycats and 30 padding entries.
        s.Total = s.entries.Count;
        s.CopyCatsEntries = (int)((s.Total - s.Simulated) * copyCatShare);
        s.PaddingEntries = s.Total - s.Simulated - s.CopyCatsEntries;
    }

    static void PlanDay(FakeUserEntry entry, Simulation s, TournamentsBotsData botsData, DateTime day)
    {
        if (isWeekend(day)) RecalculateParamsForWeekend(s.seed, entry, s, botsData);
        else RecalculateParams(s.seed, entry, s, botsData);
    }

    static FakeUserBlackboard Plan(System.Random rand, FakeUserEntry entry, Simulation s, TournamentsBotsData bots, bool[] hours)
    {
        // Replaces the entry's plan at once, including games not yet played, so the old day must
        // be finished first. A user whose level has no tier keeps this empty plan.
        var plan = entry.blackboard = createEmptyBlackBoard(rand);
        if (bots.OfTier(entry.user.viplevel) is not var (decision, modeOverTime, wins)) return plan;

        var (least, most, games) = ((float)decision.Min, (float)decision.Max, wins.Evaluate(1));
        for (int local = 0; local < HoursADay; local++)
        {
            if (!hours[local]) continue;
            // The share of the tournament that will have passed: 48 hours elapsed plus local hour
            // 12, out of 240, gives 0.25.
            float progress = (float)((s.ElapsedTime.TotalHours + local) / (s.EndTime - s.StartTime).TotalHours);
            float mode = Maths.Clamp01(modeOverTime.Evaluate(progress)) * (most - least) + least;
            if (NextTriangular(rand, decision.Min, decision.Max, mode) < VipOdds.EvenChance) continue;

            // Turns the user's local hour into the tournament's: local hour 16 in timezone 3 is
            // stored at 13, and local hour 1 wraps round to HoursADay - 2.
            int hour = (local - entry.user.timezone + HoursADay) % HoursADay;
            // Rounding can pass the number of games: 5.55 out of 5.6 becomes 6 wins, and the
            // losses are then held at 0 instead of turning negative.
            int won = (int)Math.Round(NextTriangular(rand, 0, games, wins.Evaluate(progress)));
            (plan.Wins[hour], plan.Loses[hour]) = ((byte)won, (byte)Math.Max(games - won, 0));
            plan.totalwins += won;
        }
        return plan;
    }
}
