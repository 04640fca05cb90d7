namespace Halvex.Game;

/// Shows the face that the player has chosen.
public class avatar_image : Component
{
    public Image avataricon;

    public void UpdateAvatar() => avataricon.Picture = GetInParent<UITournamentController>()?.your_avatar;

    protected override void OnEnabled() => UpdateAvatar();
}
