/*
 * Fills the shared list opponents_selected, where the index is the difficulty: 0 easy, 1 average,
 * 2 hard. Both overloads of CalculateNewOpponents choose a level rule and the eligible characters,
 * let Build draw the opponents, and name them afterwards. Each call replaces the whole list, so it
 * has to run before the choice is shown.
 */
namespace Halvex.Game;

/// Makes the three opponents of the classic choice: easy, average and hard.
public static class LoadOpponents
{
    /// <summary>
    /// Row indices, both inclusive, or -1 where no row qualifies. FindOpponentsRange needs falling
    /// scores: for 90, 70, 50, 30, from 50 up to 90 gives 1 to 2.
    /// </summary>
    public record struct Range(int min, int max);

    public const int LowestLevel = 510;
    public const int Icons = 6;

    const int LevelSpread = 10;

    /// <summary>
    /// Its length also sets how many opponents Build makes, for tournaments too.
    /// </summary>
    static readonly int[] FixedLevels = [LowestLevel, 600, 700];

    public static List<OpponentData> opponents_selected = [];

    /// Couriers at fixed levels, each under his own name. The player does not meet himself.
    public static void CalculateNewOpponents()
    {
        LoadCartas.UpdateActualCharacterDatabyMode();
        var rivals = LoadCartas.mycharacters.characterslist.FindAll(courier =>
            courier != LoadCartas.myselectCharacter_submachine && courier != LoadCartas.myselectCharacter_sniper);
        Build(difficulty => FixedLevels[difficulty], rivals, mayBeMissionBoss: false);
        foreach (var opponent in opponents_selected) opponent.name = opponent.selected_character?.name ?? "";
    }

    /// Participants of a simulated tournament, the stronger the higher the player stands in it.
    public static void CalculateNewOpponents(
        int actuallevelcombat, DataTournament tournamentData, TournamentSimulation tournament)
    {
        var s = tournament.Tournament!;
        // A negative level means not yet set. The level of the first call is kept, so a player who
        // grows stronger later in the tournament doesn't raise his opponents.
        if (s.LevelCombatEntered < 0) s.LevelCombatEntered = actuallevelcombat;
        // Of 50 entries, first place gives 0.98 and last gives 0.
        float standing = Maths.Clamp01(1 - (float)tournament.PlayerEntry.Entry.Position / s.entries.Count);

        Build(
            difficulty => s.LevelCombatEntered + tournamentData.Difficulty.LevelsAbove(difficulty, standing),
            LoadCartas.mycharacters.characterslist.FindAll(tournamentData.characters_compatibles.Contains),
            tournamentData.DefaultEnemyAvailable);
        opponents_selected[0].name = UserGenerator.SelectEasyOponentFromTournament(s);
        opponents_selected[1].name = UserGenerator.SelectAverageOponentFromTournament(s);
        opponents_selected[2].name = UserGenerator.SelectHardcoreOponentFromTournament(s);
    }

    /// The rows whose scores lie from `minPoints` up to, but not including, `maxPoints`.
    public static Range FindOpponentsRange(List<TournamentEntryData> leaderboards, int minPoints, int maxPoints) => new(
        leaderboards.FindIndex(row => row.User.score < maxPoints),
        leaderboards.FindLastIndex(row => row.User.score >= minPoints));

    /// <summary>
    /// Removes the chosen from `characters`, so callers pass a list of their own, as FindAll
    /// returns.
    /// </summary>
    static void Build(Func<int, int> levelOf, List<DataCharacter> characters, bool mayBeMissionBoss)
    {
        opponents_selected = [];
        for (int difficulty = 0, level = LowestLevel; difficulty < FixedLevels.Length; difficulty++)
        {
            // The level never falls from one difficulty to the next, nor below 510: a first draw
            // of 510 - 7 becomes 510, and 600 + 4 gives 604.
            level = Math.Max(level, levelOf(difficulty) + Random.Range(-LevelSpread, LevelSpread));
            List<DataCharacter?> candidates = characters.FindAll(character => character.MinTournamentLevelCombat <= level)!;
            // Null stands for the mission's own boss. He is one candidate among equals where
            // allowed, and the only one when no character fits the level.
            if (mayBeMissionBoss || candidates.Count == 0) candidates.Add(null);

            var chosen = Random.Pick(candidates);
            opponents_selected.Add(new() { LevelCombat = level, icon_id = Random.Range(0, Icons), selected_character = chosen });
            // Keeps one character from appearing twice; for null it changes nothing.
            characters.Remove(chosen!);
        }
    }
}
