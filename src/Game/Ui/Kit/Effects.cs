namespace Halvex.Game;

/// An effect of the interface plays when its object is switched on.
public static class Effects
{
    /// From its start, also while it still plays, and with every flash and spark under it.
    public static void Replay(this SceneObject effect)
    {
        effect.IsOn = false;
        foreach (Component part in effect.GetAllInChildren<Component>(includeOff: true))
        {
            if (part is Flash or Glitter) part.Object.IsOn = true;
        }
        effect.IsOn = true;
    }
}
