namespace Halvex.Engine;

/// A static list that is filled anew for each use. It is emptied with its scene, which a single object left in it would
/// keep in memory as a whole.
public sealed class Scratch<T> : List<T>
{
    public Scratch() => Scene.ScratchLists.Add(this);
}
