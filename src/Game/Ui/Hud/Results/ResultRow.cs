/*
 * Fills one row of the end screen, or hides it when ResultSheet has no objective left for it and
 * passes null.
 */
namespace Halvex.Game;

/// One objective on the end screen.
public class ResultRow : Component
{
    public Label title, progress;
    public SceneObject reached, missed;

    public void Show(MissionObjetive? objective, bool isWon)
    {
        Object.IsOn = objective != null;
        if (objective == null) return;

        // After a loss even an accomplished objective shows as missed and dimmed.
        bool counts = isWon && objective.Accomplished;
        (reached.IsOn, missed.IsOn) = (counts, !counts);
        (title.Say, title.Alpha) = (objective.Name, counts ? 1 : 0.6f);
        progress.Text = objective.BareStatus;
    }
}
