namespace Halvex.Game;

/// Hides its object from players whose game has memberships.
public class ShowHideOnVersion156 : Component
{
    protected override void OnStarted() => Object.IsOn &= !Korvane.isUserWithbuild156_Subscriptions;
}
