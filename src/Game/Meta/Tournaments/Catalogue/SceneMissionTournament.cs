namespace Halvex.Game;

/// A match's mission file and the scene that it plays in.
public record SceneMissionTournament(string scene, string mission);
