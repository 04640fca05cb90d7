/*
 * Starts the chosen film, pauses the live mission, and on each frame of playback hands the
 * subtitle lines due at that moment to the boxes. The index settled in OnStarted picks the
 * subtitles for the whole film. EndReached closes the video, and BeginClosing gives the mission
 * back through videoplayer.ReleaseMission, which unpauses it and calls FinalPostVideo.
 */
namespace Halvex.Game;

/// A story film with subtitles. It holds the mission while it plays, and then hands over to the mission's end.
public class VideoPlayerVantor : FilmScreen
{
    public class VideoSubtitles
    {
        public List<VideoSubtitlesDetail> subtitles_lines = [];
    }

    public class VideoSubtitlesDetail
    {
        /// The line shows between these two, both included.
        public float CurrentTimeMs, CurrentTimeHideMs;
        public string TextToShow = "";
        public Vector2 pos_box = new(0, -120);
        public Vector2 box_dimensions = new(360, 50);
    }

    /// Into `_videoFiles` and `subtitles`; -1 for a film without subtitles.
    public int _VideoIndex;
    public int dividerScreen = 1;
    public List<string> _videoFiles = ["scene1_final.mp4", "scene2_intro.mp4"];
    public List<subtitleDetail> subtitlesBoxes = [];
    public List<VideoSubtitles> subtitles = [];

    protected override void OnStarted()
    {
        if (Get<videoplayer>() is { manualvideo: not "" } order) manualvideo = order.manualvideo;
        // A name missing from the list gives -1, so that film plays without subtitles. With no
        // name, the index set beforehand picks the film.
        if (manualvideo != "") _VideoIndex = _videoFiles.LastIndexOf(manualvideo);
        Play(manualvideo != "" ? manualvideo : _videoFiles[_VideoIndex], Math.Max(dividerScreen, 1));
        SceneController.instance.Live?.isPaused = true;
    }

    protected override void OnFrame()
    {
        if (!myvideo.IsPlaying || _VideoIndex < 0) return;
        foreach (var box in subtitlesBoxes) box.subtitles_canvas.Alpha = 0;
        if (_VideoIndex >= subtitles.Count) return;

        float milliseconds = myvideo.Time * 1000;
        // Counts the boxes handed out in this frame. With two boxes and three lines due, the first
        // two lines show and the third is dropped.
        int used = 0;
        foreach (var line in subtitles[_VideoIndex].subtitles_lines)
        {
            bool isDue = line.CurrentTimeMs <= milliseconds && milliseconds <= line.CurrentTimeHideMs;
            if (isDue && used < subtitlesBoxes.Count) subtitlesBoxes[used++].Show(line);
        }
    }

    protected override void EndReached()
    {
        Log.Info("End reached!");
        CloseVideo();
    }

    protected override void BeginClosing()
    {
        Log.Info("PressSkipVideo!");
        videoplayer.ReleaseMission();
    }
}
