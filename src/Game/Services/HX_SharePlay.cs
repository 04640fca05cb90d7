namespace Halvex.Game;

/// Keeps the place of a service that records and shares play. No platform of this game has one, so it never records.
public class HX_SharePlay : Component
{
    public bool RecordedGame => false;

    public bool IsRecording => false;

    public void StartRecording() { }

    public void StopRecording() { }

    public void DiscardRecording() { }

    public void ShowSaveDialog() { }
}
