namespace Halvex.Engine;

/// Three separate switches for everything on and under an object.
public class Group : Component
{
    public float Alpha = 1;

    /// Whether the controls inside can be used.
    public bool Reacts = true;

    /// Whether the pointer stops at what is inside; otherwise it reaches what lies beneath.
    public bool Blocks = true;

    /// Its images are painted while it is still invisible, a few in each frame, so that none is late when it appears.
    public bool IsReadyToShow;

    public void Show(bool shown)
    {
        Alpha = shown ? 1 : 0;
        Reacts = shown;
        Blocks = shown;
    }

    internal static bool AllReact(Transform? element)
    {
        for (; element != null; element = element.Parent)
        {
            if (element.Get<Group>() is { Enabled: true, Reacts: false }) return false;
        }
        return true;
    }

    internal static bool AllShow(Transform? element)
    {
        for (; element != null; element = element.Parent)
        {
            if (element.Get<Group>() is { Enabled: true, Alpha: <= 0 }) return false;
        }
        return true;
    }
}
