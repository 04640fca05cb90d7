namespace Halvex.Game;

/// A film without subtitles and without a mission, at half the screen's size.
public class VideoIntro : FilmScreen
{
    protected override void OnStarted() => Play(manualvideo, divider: 2);

    protected override void BeginClosing() => Log.Info("CloseVideo!");
}
