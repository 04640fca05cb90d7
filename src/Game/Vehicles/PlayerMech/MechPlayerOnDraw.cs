namespace Halvex.Game;

/// Marks the root of the player's walker's way.
public class MechPlayerOnDraw : Component
{
    public string? TagToShowOnScene;
}
