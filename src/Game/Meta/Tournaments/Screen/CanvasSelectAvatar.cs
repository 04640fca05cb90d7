/*
 * Lays out one button for each picture in the controller's avatar_list. A click stores the index
 * through ChooseAvatar, then updates the avatar pictures in the scene and closes the popup.
 */
namespace Halvex.Game;

/// The faces that the player can choose from.
public class CanvasSelectAvatar : MenuPopup
{
    const int Columns = 5;
    const float Pitch = 60;

    public Button avatar_template;
    public UITournamentController UITournament;

    public void SelectThisAvatar(int index)
    {
        Log.Info("Press avatar n# " + index);
        UITournament.ChooseAvatar(index);
        Scene.FindAll<avatar_image>().ForEach(picture => picture.UpdateAvatar());
        Close();
    }

    protected override void OnCreated()
    {
        foreach (var (index, face) in UITournament.avatar_list.Index())
        {
            // Index 7 goes to column 2 of the second row, at (120, -60).
            var button = avatar_template.CopyBeside(Pitch * new Vector2(index % Columns, -(index / Columns)));
            button.GetInChildren<Figure>()!.Picture = face;
            button.Clicked += () => SelectThisAvatar(index);
        }
    }
}
