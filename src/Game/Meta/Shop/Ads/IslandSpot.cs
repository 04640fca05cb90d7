namespace Halvex.Game;

/// What a desktop shows in place of a rewarded video: a few seconds of advertising from the island itself.
public class IslandSpot : Component
{
    public float seconds = 4;

    /// Text keys: the advertiser, and with "_TEXT" its slogan. Spot n plays in the land of chapter n + 1.
    public List<string> spots = [];
    public ChapterScenery imagebg;
    public Label advertiser;
    public Label slogan;
    public Image progress;

    float elapsed;

    public bool IsWatched => elapsed >= seconds;

    protected override void OnCreated()
    {
        int spot = Korvane.video_rewards_seen % spots.Count;
        imagebg.Chapter = spot + 1;
        advertiser.Say = spots[spot];
        slogan.Say = spots[spot] + "_TEXT";
    }

    protected override void OnFrame()
    {
        elapsed += Time.UnscaledDelta;
        progress.Fill = elapsed / seconds;
        if (IsWatched) CloseVideo();
    }

    public void CloseVideo() => Object.Destroy();
}
