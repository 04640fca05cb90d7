/*
 * Records the callbacks of the engine in a list shared by all witnesses, so that tests can compare
 * their order across objects. The optional Reaction lets a test step in during a callback.
 */
namespace Halvex.Tests;

public interface IWitness;

/// Writes down every call that it gets, and does at each what the test asks of it.
public class Witness : Component, IWitness
{
    public static readonly List<string> Diary = [];

    public string Note = "";
    public Witness? Friend;
    public List<SceneObject> Things = [];
    public MethodCall? Call;
    public Action<string>? Reaction;

    public static string Story => string.Join(' ', Diary);

    public void Ping() => Write("ping");

    public void Count(int number) => Write($"count{number}");

    protected override void OnCreated() => Write("created");
    protected override void OnEnabled() => Write("enabled");
    protected override void OnStarted() => Write("started");
    /// <summary>
    /// Goes to the reaction only, so physics steps do not clutter the diaries of other tests.
    /// </summary>
    protected override void OnPhysicsStep() => Reaction?.Invoke("step");
    protected override void OnFrame() => Write("frame");
    protected override void OnAfterFrame() => Write("after");
    protected override void OnDisabled() => Write("disabled");
    protected override void OnDestroyed() => Write("destroyed");

    void Write(string call)
    {
        // Written before the reaction runs, so whatever the reaction sets off is listed after its
        // cause.
        Diary.Add(Note + call);
        Reaction?.Invoke(call);
    }
}
