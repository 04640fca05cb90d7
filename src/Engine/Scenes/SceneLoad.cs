namespace Halvex.Engine;

/// A scene change that has been asked for. A routine can yield it to wait for the switch.
public sealed class SceneLoad(string name) : Wait
{
    public string Name => name;

    /// False holds the switch back.
    public bool MaySwitch { get; set; } = true;

    public bool IsDone { get; internal set; }

    /// 0.9 means that only the switch is left.
    public float Progress => IsDone ? 1 : Time.Frame > AskedInFrame ? 0.9f : 0;

    /// A load that a later one replaced is never done, but nobody waits for it any longer.
    public override bool IsOver => IsDone || Scene.PendingLoad != this;

    int AskedInFrame { get; } = Time.Frame;
}
