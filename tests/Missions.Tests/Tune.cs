/*
 * Plays tournament missions with a shaky bot and writes the results to a text file for tuning.
 * Each plan line holds four fields split by spaces: mission, mode, type and number of seeds. Every
 * seed gets a relaunched world, and its result is added to that line's text; the test itself
 * asserts nothing about the scores.
 */
namespace Halvex.Tests;

[Collection(nameof(WorldTest))]
public class Tune : WorldTest
{
    [Fact]
    public void TuneCups()
    {
        var plan = File.ReadAllText("/tmp/cups-plan").Split('\n', StringSplitOptions.RemoveEmptyEntries);
        File.WriteAllText("/tmp/cups-out", "");
        foreach (string line in plan)
        {
            var p = line.Split(' ');
            string text = line + ":";
            foreach (int seed in Enumerable.Range(1, int.Parse(p[3])))
            {
                Relaunch();
                // The line's length shifts the dice: with 20 characters, seeds 1 and 2 become 37
                // and 54.
                Random.Seed(seed * 17 + line.Length);
                Startup.PendingMilestone = Milestone.After("mission_8");
                if (p[1] == "duel") Startup.PendingEdition = Edition.Find("season");
                Startup.Enter(null, p[0]);
                int type = int.Parse(p[2]);
                var op = new OpponentData { name = "x", LevelCombat = type switch { 0 => 515, 1 => 600, _ => 700 } };
                if (p[1] == "duel") op.match_enemydata = MatchMaking_enemydata.Select(type * 2, p[0]);
                TournamentMissionTempData.Begin(op, type, DataTournaments.Load().Find(1), 521);
                if (p[1] == "sniper") TournamentMissionTempData.mode_player = DataTournament.list_modes.sniper;
                Startup.AddBot(false, BotAim.Shaky);
                World.Step(1 / 30f);
                // At most 6000 steps, or 200 seconds; a run still going then is reported as it
                // stands, with p for playing outside duels.
                for (int i = 0; i < 30 * 200 && Startup.Outcome == "playing"; i++) World.Step(1 / 30f);
                var r = SceneController.instance;
                text += p[1] == "duel" ? $" {TournamentMissionTempData.your_matchpoints}:{TournamentMissionTempData.opponent_matchpoints}({MissionTempData.tiempojuego:0})"
                    : $" [{Startup.Outcome[0]} t{MissionTempData.tiempojuego:0} left{r.TimeAttack_time:0} {TournamentMissionTempData.completion * 100:0}% w{r.total_oleadas} hp{r.PlayerHealthShare * 100:0}]";
            }
            File.AppendAllText("/tmp/cups-out", text + "\n");
        }
    }
}
