namespace Halvex.Game;

/// The screens that wait for a back press, the topmost last.
public class BackStack
{
    readonly List<IBackButtonHandler> screens = [];

    public bool IsEmpty => Top == null;

    /// Screens that were destroyed without being closed are dropped on the way.
    IBackButtonHandler? Top
    {
        get
        {
            screens.RemoveAll(static screen => screen.Live == null);
            return screens.Count > 0 ? screens[^1] : null;
        }
    }

    /// Adds a layer; a screen that is already here keeps its place.
    public void Push(IBackButtonHandler screen)
    {
        screen.BacksCounter++;
        if (!screens.Contains(screen)) screens.Add(screen);
    }

    public void Remove(IBackButtonHandler screen)
    {
        screen.BacksCounter = 0;
        screens.Remove(screen);
    }

    public void Clear()
    {
        screens.ForEach(screen => screen.BacksCounter = 0);
        screens.Clear();
    }

    /// Closes one layer of the top screen, if that one agrees.
    public void Back()
    {
        if (Top is not { } top || !top.CanHandleBack()) return;

        top.OnBack();
        if (top.BacksCounter <= 0) Remove(top);
    }

    /// Gives every screen one back press, top first, without asking.
    public void CloseAll()
    {
        while (Top is { } top)
        {
            top.OnBack();
            Remove(top);
        }
    }
}
