/*
 * Shows one ranked entry; the caller supplies the name and the reward, so the row looks up
 * neither.
 */
namespace Halvex.Game;

/// One row of the league table.
public class UserItemUI : Component
{
    public Label position;
    public Label nameuser;
    public Label points;
    public Label rewards;
    public SceneObject icon;
    public SceneObject imagePlayer;

    public void SetData(LeagueEntry entry, string name, int reward)
    {
        position.SetNumber(entry.rank);
        nameuser.Text = name;
        points.SetNumber(entry.score);
        rewards.Text = reward > 0 ? $"+{reward}" : "";
        // A reward of 0 leaves the text empty and hides the icon.
        icon.IsOn = reward > 0;
        imagePlayer.IsOn = entry.isMe;
    }
}
