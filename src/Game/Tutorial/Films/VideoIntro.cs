namespace Halvex.Game;

/// A film without subtitles and without a mission, at half the size of a large screen.
public class VideoIntro : FilmScreen
{
    const int FewestRows = 720;

    protected override void OnStarted() => Play(manualvideo, divider: Screen.Height >= 2 * FewestRows ? 2 : 1);

    protected override void BeginClosing() => Log.Info("CloseVideo!");
}
