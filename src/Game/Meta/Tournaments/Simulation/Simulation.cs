using System.Text.Json.Serialization;

namespace Halvex.Game;

/// One simulated tournament. The fields that are not ignored are those of "tournament.json", in its order.
public class Simulation
{
    [JsonIgnore] public int id;

    /// Block after block: hard, medium, easy, copycats, padding; then the player, at `Total`.
    public List<FakeUserEntry> entries = [];
    public PlayerData player = new();
    public int HardcoreEntries;
    public int AverageEntries;
    public int CasualEntries;
    public int Simulated;
    public int Total;

    /// The player's combat level when his first opponents were chosen.
    public int LevelCombatEntered = -1;

    /// Copycats play one game for each that the player scores in; the padding never plays.
    public int CopyCatsEntries;
    public int PaddingEntries;
    [JsonIgnore] public TimeSpan ElapsedTime;
    [JsonIgnore] public DateTime StartTime;
    [JsonIgnore] public DateTime EndTime;
    public long StartTimeFileTime;
    public long EndTimeFileTime;
    public string ElapsedTimeString = "";
    [JsonIgnore] public System.Random seed;

    /// The days that have been played to their end.
    public int SimulationDays;
    public bool Ended;

    /// How many entries one frame advances.
    public int StepSize = 1000;

    public event Action? SimulationDayEvent;

    public event Action? SimulationEnded;

    [JsonIgnore] public DateTime SimulatedNow => StartTime + ElapsedTime;

    public void NotifyDayPassed() => SimulationDayEvent?.Invoke();

    public void NotifyEndSimulation() => SimulationEnded?.Invoke();
}
