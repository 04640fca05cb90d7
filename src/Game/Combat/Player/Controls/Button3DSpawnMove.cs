namespace Halvex.Game;

/// An arrow beside the player that leads to a neighbouring cover.
public class Button3DSpawnMove : Component, IClick
{
    public enum SpawnDirection { FWD, BACK, RIGHT, LEFT }

    public SpawnDirection Direction;
    public PlayerControl? Player;

    /// The cover that it leads to.
    public SpawnPlayerValues? SP;

    public Control Control => Direction switch
    {
        SpawnDirection.FWD => Control.Forward,
        SpawnDirection.BACK => Control.Back,
        SpawnDirection.RIGHT => Control.Right,
        _ => Control.Left,
    };

    public void OnClick(Pointer pointer)
    {
        if (Player != null && !Player.isMovingBetweenSpawns) Player.Press(Control);
    }
}
