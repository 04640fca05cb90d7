/*
 * Runs the state machine of a layer and lays its pose over the values of the layers below. Advance
 * eases the weight, takes at most one transition, moves the playheads and tells marks; LayOver
 * then samples what Advance left behind. `head` is the state that was entered last and `left` the
 * one it fades from. `pose` keeps the result of the last LayOver, which Enter freezes when a fade
 * is interrupted.
 */
namespace Halvex.Engine;

/// One layer of one animator at work. During a fade the state that is left still counts as the current one,
/// but marks and further transitions are already those of the state that is entered.
sealed class LayerPlayer
{
    readonly Animator animator;
    readonly AnimatorController.Layer layer;
    /// <summary>
    /// Held by reference, so a parameter changed in this array counts from the next Advance.
    /// </summary>
    readonly float[] parameters;
    readonly LayerPose pose;
    readonly LayerPose leftPose;
    readonly LayerPose scratch;

    Playhead head;
    Playhead left;
    float fadeLength;
    float fadeRemaining;
    float easedWeight;
    bool hasEntered;

    // A fade that is cut short by another goes on from the very pose that it had reached.
    bool isLeftFrozen;

    public LayerPlayer(Animator animator, AnimatorController.Layer layer, float[] parameters, int channelCount)
    {
        this.animator = animator;
        this.layer = layer;
        this.parameters = parameters;
        pose = new LayerPose(channelCount);
        leftPose = new LayerPose(channelCount);
        scratch = new LayerPose(channelCount);
        head = new Playhead(layer.States[0], 0, parameters);
        Weight = easedWeight = layer.Weight;
    }

    public float Weight { get; set; }

    public bool IsFading => fadeRemaining > 0;

    public StateInfo Current => IsFading ? left.Info : head.Info;

    public StateInfo Next => IsFading ? head.Info : default;

    public bool Play(string? name, float progress)
    {
        var state = name == null ? head.State : Find(name);
        if (state != null) Enter(state, progress, fade: 0);
        return state != null;
    }

    public void Advance(float delta)
    {
        // Ease is the time for a full change of weight: at 0.5, going from 0 to 1 takes half a
        // second.
        easedWeight = layer.Ease > 0 ? Maths.MoveTowards(easedWeight, Weight, delta / layer.Ease) : Weight;
        // The first state is entered here and not in the constructor, unless Play has entered one
        // already.
        if (!hasEntered) Enter(head.State, head.Progress, fade: 0);
        TakeTransition();

        if (IsFading && !isLeftFrozen) left.Advance(delta, parameters);
        fadeRemaining -= delta;

        // Taken after the transition, so the stretch belongs to the state just entered and a mark
        // at its very start is told.
        float before = head.Progress;
        head.Advance(delta, parameters);
        // Asks the wanted weight, not the eased one: a layer told to vanish falls silent at once,
        // though it is still seen easing out.
        if (Weight > 0) TellMarks(head, before);
    }

    public void LayOver(float[] values)
    {
        if (easedWeight <= 0) return;

        head.Sample(pose, scratch);
        if (IsFading)
        {
            if (!isLeftFrozen) left.Sample(leftPose, scratch);
            // The share of the old pose falls from 1 to 0 as the fade runs out; halfway through it
            // is 0.5.
            pose.MixTowards(leftPose, Maths.SmoothStep(0, fadeLength, fadeRemaining));
        }
        pose.LayOver(values, easedWeight, layer.Adds);
    }

    AnimatorState? Find(string name)
    {
        foreach (var state in layer.States)
        {
            string path = state.Path;
            // Matches a whole path or a tail that begins after a dot: "Idle" finds "Base.Idle" but
            // not "Base.RunIdle".
            if (path.EndsWith(name, StringComparison.Ordinal) && (path.Length == name.Length || path[^(name.Length + 1)] == '.'))
                return state;
        }
        return null;
    }

    void TakeTransition()
    {
        foreach (var transition in head.State.Transitions)
        {
            if (transition.To == head.State && !transition.Restarts) continue;
            if (head.Progress < transition.After || !AllHold(transition.Conditions)) continue;

            // Triggers are consumed only once the transition is taken, so one that fails leaves
            // them for others.
            foreach (var condition in transition.Conditions) animator.ConsumeTrigger(condition.Parameter);
            Enter(transition.To, 0, transition.Fade);
            return;
        }
    }

    bool AllHold(AnimatorController.Condition[] conditions)
    {
        foreach (var condition in conditions)
        {
            if (!condition.Holds(parameters)) return false;
        }
        return true;
    }

    void Enter(AnimatorState state, float progress, float fade)
    {
        // Must be asked before fadeRemaining is overwritten below.
        isLeftFrozen = IsFading;
        if (isLeftFrozen) leftPose.CopyFrom(pose);

        bool leavesAState = hasEntered;
        hasEntered = true;
        left = head;
        head = new Playhead(state, progress, parameters);
        fadeLength = fadeRemaining = fade;

        // The callbacks come last, so they find the new state in place.
        if (leavesAState) animator.BehaviourOf(left.State)?.OnExit(animator);
        animator.BehaviourOf(state)?.OnEnter(animator);
    }

    /// Takes a copy of the playhead, since a call may change the state.
    void TellMarks(Playhead played, float from)
    {
        if (played.Leading is not { } motion) return;

        foreach (var mark in motion.Marks)
        {
            if (!motion.Passes(mark, from, played.Progress)) continue;
            // A call carried by the mark itself goes before the one that the state gives to that
            // name.
            animator.Tell(mark.Name, mark.Call ?? played.State.Calls.GetValueOrDefault(mark.Name));
        }
    }
}
