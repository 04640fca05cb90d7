namespace Halvex.Game;

/// The place of a recorder for the whole screen. The game has none.
public class VantorReplayKitManager : Component
{
    protected override void OnStarted() => Invoke(nameof(StartRecord), 0.5f);

    public void StartRecord() { }
}
