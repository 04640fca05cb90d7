namespace Halvex.Game;

/// One crown on a match's progress bar.
public class TournamentProgressPoint : Component
{
    public bool IsCrown = true;
    public Color color, color_notcompleted;
    public Image Point;

    /// Lights up, with its sound, when the crown is won.
    public SceneObject Fx;

    public void SetCompleted(bool completed)
    {
        Point.Color = completed ? color : color_notcompleted;
        Fx.IsOn = completed;
    }
}
