namespace Halvex.Engine;

/// Plays a controller on its object. Everything but the playing itself also works while the object is off,
/// and a parameter or layer that the controller lacks is ignored.
public class Animator : Component
{
    readonly Dictionary<AnimatorState, StateBehaviour> behaviours = [];

    AnimatorController? boundController;
    float[] parameters = [];
    LayerPlayer[] layers = [];
    IRig? rig;
    float[] rest = [];
    float[] values = [];

    public AnimatorController? Controller { get; set; }

    public float Speed { get; set; } = 1;

    /// For screens that are shown while the game's time stands still.
    public bool UsesUnscaledTime { get; set; }

    public void SetFloat(string name, float value)
    {
        if (IndexOf(name) is >= 0 and var index) parameters[index] = value;
    }

    public void SetInt(string name, int value) => SetFloat(name, value);

    public void SetBool(string name, bool value) => SetFloat(name, value ? 1 : 0);

    /// A trigger stays set until a transition uses it up.
    public void SetTrigger(string name) => SetBool(name, true);

    public void ResetTrigger(string name) => SetBool(name, false);

    public float GetFloat(string name) => IndexOf(name) is >= 0 and var index ? parameters[index] : 0;

    public bool GetBool(string name) => GetFloat(name) != 0;

    /// -1 for a layer that does not exist.
    public int LayerIndex(string name)
    {
        Bind();
        for (int i = 0; i < layers.Length; i++)
        {
            if (Controller!.Layers[i].Name == name) return i;
        }
        return -1;
    }

    public void SetLayerWeight(int layer, float weight) => Layer(layer)?.Weight = weight;

    public void SetLayerWeight(string layer, float weight) => SetLayerWeight(LayerIndex(layer), weight);

    public StateInfo CurrentState(int layer) => Layer(layer)?.Current ?? default;

    /// No state unless the layer is in a transition.
    public StateInfo NextState(int layer) => Layer(layer)?.Next ?? default;

    public bool IsInTransition(int layer) => Layer(layer)?.IsFading ?? false;

    /// Jumps to a state, named by its path or the end of it; null is the state that the layer is in.
    public void Play(string? state, int layer = 0, float progress = 0)
    {
        if (Layer(layer)?.Play(state, progress) == false) Log.Warning($"The animator of {Name} has no state \"{state}\"");
    }

    /// This animator's instance of a state behaviour, if its controller has one.
    public T? Behaviour<T>() where T : StateBehaviour
    {
        Bind();
        return behaviours.Values.OfType<T>().FirstOrDefault();
    }

    /// Starts over: first states, first values, first weights.
    public void Rebind()
    {
        boundController = Controller;
        var controller = Controller ?? new AnimatorController();
        parameters = [.. controller.Parameters.Select(parameter => parameter.Start)];
        layers = [.. controller.Layers.Select(layer => new LayerPlayer(this, layer, parameters, controller.Channels.Length))];
        rig = null;

        behaviours.Clear();
        foreach (var state in controller.Layers.SelectMany(layer => layer.States))
        {
            if (state.Behaviour != null) behaviours[state] = (StateBehaviour)Activator.CreateInstance(state.Behaviour)!;
        }
    }

    /// Plays on for so many seconds at once, whatever the clocks and `Speed` say.
    public void Advance(float seconds)
    {
        Bind();
        if (boundController is not { } controller) return;
        rig ??= BindRig(controller.Channels);

        if (seconds != 0)
        {
            foreach (var layer in layers) layer.Advance(seconds);
        }

        // A call made by a mark may have destroyed the object or started the animator over.
        if (this == null || rig == null) return;

        rest.CopyTo(values, 0);
        foreach (var layer in layers) layer.LayOver(values);
        for (int i = 0; i < parameters.Length; i++)
        {
            if (controller.Parameters[i].Channel is >= 0 and var channel) parameters[i] = values[channel];
        }
        rig.Apply(values, seconds);
    }

    internal StateBehaviour? BehaviourOf(AnimatorState state) =>
        state.Behaviour == null ? null : behaviours.GetValueOrDefault(state);

    internal void ConsumeTrigger(int parameter)
    {
        if (boundController!.Parameters[parameter].Kind == AnimatorController.Kind.Trigger) parameters[parameter] = 0;
    }

    internal void Tell(string mark, MarkCall? call)
    {
        if (this == null) return;
        rig?.OnMark(mark);
        call?.Send(Object);
    }

    internal override void OnAnimate() => Advance((UsesUnscaledTime ? Time.UnscaledDelta : Time.Delta) * Speed);

    IRig BindRig(string[] channels)
    {
        var found = Get<IRig>() ?? new ObjectRig(Transform);
        rest = new float[channels.Length];
        values = new float[channels.Length];
        found.Bind(channels, rest);
        return found;
    }

    void Bind()
    {
        if (!ReferenceEquals(boundController, Controller)) Rebind();
    }

    int IndexOf(string parameter)
    {
        Bind();
        return boundController != null && boundController.ParameterIndex.TryGetValue(parameter, out int index) ? index : -1;
    }

    LayerPlayer? Layer(int index)
    {
        Bind();
        return index >= 0 && index < layers.Length ? layers[index] : null;
    }
}
