namespace Halvex.Game;

/// The place of a recorder for fights. The game has none, so nothing is ever recorded.
public class HX_SharePlay : Component
{
    public bool RecordedGame => false;

    public bool IsRecording => false;

    public void StartRecording() { }

    public void StopRecording() { }

    public void DiscardRecording() { }

    public void ShowSaveDialog() { }
}
