namespace Halvex.Game;

/// Shows objects of a screen while a film is between two of its moments.
public class FilmCaptions : Component
{
    public class Caption
    {
        public float From, To = float.MaxValue;
        public SceneObject Shown;
    }

    public VideoPlayer Player;
    public List<Caption> Captions = [];

    protected override void OnFrame()
    {
        if (!Player.IsPlaying) return;
        foreach (var caption in Captions) caption.Shown.IsOn = Player.Time >= caption.From && Player.Time < caption.To;
    }
}
