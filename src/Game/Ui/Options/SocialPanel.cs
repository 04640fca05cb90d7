namespace Halvex.Game;

/// What signing in to the game services is good for, and who is signed in.
public class SocialPanel : MenuPopup
{
    public Label player;

    protected override void OnFrame() =>
        player.Text = Account.IsSignedIn ? Account.UserName : LoadLanguage.gettext("NOT_SIGNED_IN");
}
