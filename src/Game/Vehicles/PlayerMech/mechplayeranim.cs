namespace Halvex.Game;

/// Takes the footstep marks of the outside model's clips. The steps that the player hears are those of the walk itself.
public class mechplayeranim : Component
{
    public void pisada(int lado) { }
}
