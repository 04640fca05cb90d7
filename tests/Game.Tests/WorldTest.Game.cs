namespace Halvex.Tests;

public abstract partial class WorldTest
{
    static LaunchState launchState;

    /// Every scene that a mission plays in. An exhibit's mission is there to be looked at.
    public static TheoryData<string> Levels => Catalogue(() =>
        MLoadMission.AllPaths().Select(MLoadMission.scenename_from_mission).Distinct().Where(scene => !Workshop.Owns(scene)));

    protected static List<string> MissionPathsIn(string scene) =>
        [.. MLoadMission.AllPaths().Where(path => MLoadMission.scenename_from_mission(path) == scene)];

    /// As if the program had been killed and started again on the same data folder.
    protected static void Relaunch()
    {
        World.Reset();
        ResetGame();
    }

    static partial void NoteGame() => launchState = new();

    static partial void ResetGame()
    {
        launchState.Restore();
        Settings.Set("language", "en");
        ClipPaths.Register();
    }
}
