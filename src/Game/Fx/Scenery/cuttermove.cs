namespace Halvex.Game;

/// Puts a cutting tool away when a clip or a script says that it is through.
public class cuttermove : Component
{
    public SceneObject? cutter;

    public void avanza() => cutter.Live?.IsOn = false;
}
