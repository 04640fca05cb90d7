namespace Halvex.Game;

/// Stands in for whatever would set a behaviour off in a mission.
public class ExhibitCue : Component
{
    /// Seconds from the start.
    public float At;

    public MethodCall? Call;
    public List<Component> Enables = [];
    public List<SceneObject?> Shows = [];

    /// The exhibit starts over.
    public bool Restarts;

    protected override void OnStarted() => Invoke(nameof(Give), At);

    void Give()
    {
        Call?.Invoke();
        foreach (var component in Enables) component.Enabled = true;
        Shows.SwitchAll(true);
        if (Restarts) Scene.Load(Scene.Name);
    }
}
