using Halvex.Game;

namespace Halvex.Desktop;

/// Visits every place, with one of its missions, and every screen, and draws each for so many frames.
sealed class Tour(int framesEach, bool withPlaces)
{
    readonly Queue<(string Scene, string? Mission)> left = new(withPlaces ? [.. Places, .. Screens] : Screens);
    int leaveAt;

    public bool IsOver { get; private set; }

    /// Now the last picture of this stop is drawn.
    public bool IsLeaving => Time.Frame == leaveAt - 1;

    public string StopName => InFront == null ? Scene.Name : $"{Scene.Name}-{InFront.GetType().Name}";

    /// A pop-up that came by itself. It gets a picture of its own, and then the screen under it.
    static Component? InFront => Scene.Find<RateUsPopUp>() ?? (Component?)Scene.Find<MenuPopup>();

    static IEnumerable<(string Scene, string? Mission)> Places => MLoadMission.AllPaths()
        .Select(path => (Scene: MLoadMission.scenename_from_mission(path), (string?)Path.GetFileName(path)))
        .Where(stop => !Workshop.Owns(stop.Scene))
        .DistinctBy(stop => stop.Scene);

    static IEnumerable<(string, string?)> Screens => Scene.Names
        .Except(Places.Select(place => place.Scene))
        .Where(name => !Workshop.Owns(name) && name != MissionEditor.SceneName)
        .Select(name => (name, (string?)null));

    public void Continue()
    {
        bool isCovered = LoadingCover.IsShown || ScreenFadeInOut.instance is { IsShown: true };
        if (isCovered) leaveAt = Time.Frame + framesEach;
        if (Scene.PendingLoad != null || Time.Frame < leaveAt) return;
        if (InFront is { } popUp)
        {
            if (popUp is MenuPopup panel) panel.Close();
            else ((RateUsPopUp)popUp).OnResponse(RateUsPopUp.Response.CANCEL);
            leaveAt = Time.Frame + framesEach;
            return;
        }
        IsOver = !left.TryDequeue(out var stop);
        if (IsOver) return;

        if (stop.Mission != null) Startup.ChooseMission(stop.Mission, MLoadMission.FindPath(stop.Mission));
        Scene.Load(stop.Scene);
        leaveAt = Time.Frame + framesEach;
    }
}
