/*
 * Plays the games that wait in each entry's hourly Wins and Loses and turns them into score. A
 * step first adds its length to ElapsedTime, against which each entry then catches up. Simulated
 * entries follow a daily plan, while copycats play only games that UpdateCopycats gives them when
 * the player's score rises. SimulationDays is the last day that was turned to; it must lag behind
 * until the whole step has seen the new day, because each slice compares it with ElapsedTime.
 */
namespace Halvex.Game;

// Moves a tournament forward: everybody plays the hours of his plan, and gets a new one each day.
public static partial class UserGenerator
{
    const int MostGamesAnHour = 12;
    const int EveningHour = 16;

    /// The hours that the developer's view marks as playing time.
    public static readonly bool[] TIME_DISTRIBUTION = [.. Enumerable.Range(0, HoursADay).Select(hour => hour >= EveningHour)];
    public static readonly bool[] TIME_DISTRIBUTION_WEEKENDS = TIME_DISTRIBUTION;

    public static bool isWeekend(DateTime time) => time.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday;

    /// A routine that advances one slice of the entries in each frame.
    public static IEnumerator SimulateTimeStep(Simulation s, DateTime _from, DateTime _to, TournamentsBotsData botsData)
    {
        bool ends = _to > s.EndTime;
        if (ends) _to = s.EndTime;
        s.ElapsedTime += _to - _from;

        int first = 0;
        // With 250 simulated entries and a StepSize of 100, the slices 0 to 100 and 100 to 200
        // each take a frame, and 200 to 250 is played after the loop together with the copycats.
        for (; first + s.StepSize <= s.Simulated; first += s.StepSize)
        {
            SimulateTimeStep(s, first, first + s.StepSize, _to, botsData);
            yield return null;
        }
        SimulateTimeStep(s, first, s.Simulated, _to, botsData);
        SimulateCCTimeStep(s, s.Simulated, s.Simulated + s.CopyCatsEntries);
        // Raised only now: earlier, the remaining slices and the copycats would not notice the new
        // day and would skip finishing the old one.
        s.SimulationDays = s.ElapsedTime.Days;
        if (ends) End(s);
    }

    /// The whole step in one call, without the copycats.
    public static void SimulateCompleteTimeStep(Simulation s, DateTime _from, DateTime _to, TournamentsBotsData botsData)
    {
        bool ends = _to > s.EndTime;
        if (ends && s.Ended) return;
        if (ends) _to = s.EndTime;
        s.ElapsedTime += _to - _from;

        // The day is turned for all entries at once and SimulationDays raised before the hours are
        // played, so the check inside SimulateTimeStep does not turn it a second time.
        if (IsNewDay(s))
        {
            TurnToToday(s, s.entries[..s.Simulated], _to, botsData);
            s.SimulationDays = s.ElapsedTime.Days;
            s.NotifyDayPassed();
        }
        SimulateTimeStep(s, 0, s.Simulated, _to, botsData);
        if (ends) End(s);
    }

    public static void SimulateTimeStep(Simulation s, int first, int last, DateTime _to, TournamentsBotsData botsData)
    {
        if (IsNewDay(s)) TurnToToday(s, s.entries[first..last], _to, botsData);
        for (int i = first; i < last; i++) SimulateUserTimeStep(s.entries[i], s.ElapsedTime, s);
    }

    /// <summary>
    /// Copycats get no new plan. On a new day their waiting games are played out once, however many
    /// days have passed.
    /// </summary>
    public static void SimulateCCTimeStep(Simulation s, int first, int last)
    {
        for (int i = first; i < last && IsNewDay(s); i++)
        {
            SimulateCompleteDay(s.entries[i], s);
            // Games that came in too late for that day wait in its early hours, and are played in the new one.
            s.entries[i].blackboard.lasthourplayed = -1;
        }
        for (int i = first; i < last; i++) SimulateUserTimeStep(s.entries[i], s.ElapsedTime, s);
    }

    /// Plays the hours that have passed, and the present one once the entry's own minute has come.
    public static void SimulateUserTimeStep(FakeUserEntry entry, TimeSpan elapsedDayTime, Simulation s)
    {
        var plan = entry.blackboard;
        // With a minutesoffset of 30, an elapsed time of 14:20 into the day makes hour 13 the last
        // one due, and 14:30 makes it hour 14. The offset spreads the entries' score changes over
        // the hour.
        int lastDue = elapsedDayTime.Minutes >= plan.minutesoffset ? elapsedDayTime.Hours : elapsedDayTime.Hours - 1;
        while (plan.lasthourplayed < lastDue) PlayHour(entry, ++plan.lasthourplayed, s, isHurried: false);
    }

    /// <summary>
    /// Leaves lasthourplayed as it is, so the caller must follow with a new plan or set it back to
    /// -1.
    /// </summary>
    public static void SimulateCompleteDay(FakeUserEntry entry, Simulation s)
    {
        for (int hour = entry.blackboard.lasthourplayed + 1; hour < HoursADay; hour++) PlayHour(entry, hour, s, isHurried: true);
    }

    public static void DistributeWinsAlongHours(FakeUserEntry entry, int wins) =>
        AddGames(entry.blackboard, entry.blackboard.Wins, wins);

    public static void DistributeLosesAlongHours(FakeUserEntry entry, int loses) =>
        AddGames(entry.blackboard, entry.blackboard.Loses, loses);

    public static void UpdateCopycats(Simulation sim)
    {
        foreach (var copycat in sim.entries.Skip(sim.Simulated).Take(sim.CopyCatsEntries))
        {
            if (new VipOdds(copycat.user.viplevel).Wins(sim.seed)) DistributeWinsAlongHours(copycat, 1);
            else DistributeLosesAlongHours(copycat, 1);
        }
    }

    public static void UpdatePlayerData(Simulation sim, PlayerData data)
    {
        // The entry's score, not the record's: a caller may have raised the very record that it placed before.
        bool hasScored = data.Score > PlayerEntryOf(sim).score;
        UpdatePlayerName(sim, data);
        if (hasScored) UpdateCopycats(sim);
    }

    public static void UpdatePlayerName(Simulation sim, PlayerData data)
    {
        var entry = PlayerEntryOf(sim);
        sim.player = data;
        entry.user.name = entry.username = data.Name;
        (entry.wins, entry.hard, entry.medium, entry.easy) = (data.Victories, data.Hard, data.Normal, data.Easy);
        entry.score = data.Score;
    }

    static FakeUserEntry PlayerEntryOf(Simulation sim) =>
        sim.entries.Count > sim.Total
            ? sim.entries[^1]
            : throw new InvalidOperationException("The player is not part of the simulation");

    static bool IsNewDay(Simulation s) => s.SimulationDays < s.ElapsedTime.Days;

    static void End(Simulation s)
    {
        if (s.Ended) return;
        // Set before the notification, because a handler may take it back, as Simulation_OnEnd
        // does; setting it afterwards would undo that.
        s.Ended = true;
        s.NotifyEndSimulation();
    }

    /// Finishes the day that was being played and every day that was missed, and plans the present one.
    static void TurnToToday(Simulation s, List<FakeUserEntry> slice, DateTime today, TournamentsBotsData botsData)
    {
        // With SimulationDays at 2 and five days elapsed, this finishes day 2, plans and plays
        // days 3 and 4, and leaves day 5 planned but unplayed.
        foreach (var entry in slice) SimulateCompleteDay(entry, s);
        for (int day = s.SimulationDays + 1; day < s.ElapsedTime.Days; day++)
        {
            foreach (var entry in slice)
            {
                PlanDay(entry, s, botsData, s.StartTime.AddDays(day));
                SimulateCompleteDay(entry, s);
            }
        }
        foreach (var entry in slice) PlanDay(entry, s, botsData, today);
    }

    static void PlayHour(FakeUserEntry entry, int hour, Simulation s, bool isHurried)
    {
        var plan = entry.blackboard;
        var won = ByOpponent(plan.Wins[hour], plan.GamesDistribution);
        var lost = ByOpponent(plan.Loses[hour], plan.GamesDistribution);
        entry.wins += plan.Wins[hour];
        // Emptied once read, so an hour that is played again adds nothing until new games are put
        // into it.
        plan.Wins[hour] = plan.Loses[hour] = 0;

        var (odds, tier) = (new VipOdds(entry.user.viplevel), s.player.tier);
        (entry.easy, entry.medium, entry.hard) = (entry.easy + won.Easy, entry.medium + won.Medium, entry.hard + won.Hard);
        entry.winsscore += (int)(odds.Factor * won.Hard * tier.winPointsOp3
            + (odds.Factor * won.Easy * tier.winPointsOp1 + odds.Factor * won.Medium * tier.winPointsOp2));
        Lose(lost.Hard, FakeUser.Hard);
        Lose(lost.Medium, FakeUser.Medium);
        Lose(lost.Easy, FakeUser.Easy);
        entry.score = entry.losesscore + entry.winsscore;

        void Lose(int games, int opponent)
        {
            for (int i = 0; i < games; i++)
            {
                double share = isHurried ? s.seed.NextDouble() : odds.ShareOfALoss(s.seed, opponent);
                entry.losesscore += (int)(share * tier.PointsAgainst(opponent));
            }
        }
    }

    static (int Easy, int Medium, int Hard) ByOpponent(int games, double[] shares)
    {
        // The shares are medium, hard, easy. For 10 games and shares of 0.6, 0.3 and 0.1, medium
        // gets 6, hard gets 0.3 / 0.4 of the remaining 4, which is 3, and easy the last 1. Easy
        // takes what is left, so rounding neither loses nor adds a game.
        int medium = Math.Min((int)Math.Round(shares[0] * games), games);
        double rest = shares[1] + shares[2];
        int hard = rest > 0 ? Math.Min((int)Math.Round(shares[1] / rest * (games - medium)), games - medium) : 0;
        return (games - medium - hard, medium, hard);
    }

    /// From the next hour on, round the clock, as far as there is room.
    static void AddGames(FakeUserBlackboard plan, byte[] outcome, int games)
    {
        // If hour 13 was played last, hour 14 already holds 11 games and 3 are to be added, one
        // goes to hour 14 and two to hour 15. After one full round, games that found no room are
        // dropped.
        for (int i = 1; i <= HoursADay && games > 0; i++)
        {
            int hour = (plan.lasthourplayed + i) % HoursADay;
            int added = Math.Clamp(MostGamesAnHour - plan.Wins[hour] - plan.Loses[hour], 0, games);
            outcome[hour] += (byte)added;
            games -= added;
        }
    }
}
