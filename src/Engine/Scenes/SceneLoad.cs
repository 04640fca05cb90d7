namespace Halvex.Engine;

/// A scene change that has been asked for. A routine can yield it to wait for the switch.
public sealed class SceneLoad(string name) : Wait
{
    public string Name => name;

    /// False holds the switch back.
    public bool MaySwitch { get; set; } = true;

    public bool IsDone { get; internal set; }

    /// Nearly all the time goes into the scene's art, which has a bar of its own from 0 to 1.
    public float Progress => IsDone ? 1 : 0;

    /// A load that a later one replaced is never done, but nobody waits for it any longer.
    public override bool IsOver => IsDone || Scene.PendingLoad != this;
}
