/*
 * Turns a controller's XML into an AnimatorController, and stops with a mistake at the first thing
 * that does not fit. The order of the steps in Read matters: motions and parameter names are
 * gathered first because states and conditions look them up, and layers then collect the channels
 * that parameters may name. Within a layer, all states are read before any transition, so a
 * transition may lead to a state further down the file. The dictionaries and the channel list fill
 * up along the way, so one reader serves one file.
 */
using System.Text.RegularExpressions;
using static Halvex.Engine.AnimatorController;

namespace Halvex.Engine;

/// Reads a controller's file. content/Animators/Soldier.xml explains the format.
sealed partial class ControllerReader(ContentFile file)
{
    const float UsualFade = 0.2f;

    readonly Dictionary<string, Motion> motions = [];
    readonly Dictionary<string, int> parameterIndex = [];
    readonly Dictionary<string, AnimatorState> states = [];
    readonly List<string> channels = [];

    public AnimatorController Read()
    {
        var root = new Markup(file, file.ReadXml());
        root.Allow("clips", "float int bool trigger clip layer");
        ReadMotions(root);

        // One element may declare several names, which then share its kind, start and channel.
        var declared = root.Children("float", "int", "bool", "trigger")
            .SelectMany(element => element.Words("name").Select(name => (Name: name, Element: element)))
            .ToList();
        foreach (var (name, element) in declared)
        {
            // The count before adding is the index, so numbers follow the order of `declared`.
            // Parameters is built from the same list, which keeps each index pointing at its own
            // parameter.
            if (!parameterIndex.TryAdd(name, parameterIndex.Count)) throw element.Mistake($"\"{name}\" is declared twice");
        }

        // Layers come first: only they tell which channels there are for parameters to be driven from.
        Layer[] layers = [.. root.Children("layer").Select(ReadLayer)];
        return new AnimatorController
        {
            Parameters = [.. declared.Select(parameter => ReadParameter(parameter.Name, parameter.Element))],
            ParameterIndex = parameterIndex,
            Layers = layers,
            Channels = [.. channels],
        };
    }

    void ReadMotions(Markup root)
    {
        if (root.Text("clips") is { } path)
        {
            var library = Resources.Load<MotionLibrary>(path) ?? throw root.Mistake($"there is no library of clips \"{path}\"");
            foreach (var (name, motion) in library.Motions) motions[name] = motion;
        }
        // Clips of the file come after those of the library, so one of the same name replaces the
        // shared motion for this controller.
        foreach (var clip in root.Children("clip")) motions[clip.Required("name")] = MotionReader.Read(clip);
    }

    Parameter ReadParameter(string name, Markup element)
    {
        element.Allow("name start from");
        // -1 stands for a parameter that no channel drives.
        int channel = -1;
        if (element.Text("from") is { } from)
        {
            channel = channels.IndexOf(from);
            if (channel < 0) throw element.Mistake($"no clip of this controller has the channel \"{from}\"");
        }
        // The tag itself is parsed as the kind, so the tags listed in Read have to match members
        // of Kind.
        return new Parameter(name, element.Parse<Kind>(element.Kind), element.Value("start", 0f), channel);
    }

    Layer ReadLayer(Markup layer)
    {
        layer.Allow("name kind weight ease", "state group any");
        string name = layer.Required("name");
        if (layer.Text("kind") is not (null or "add")) throw layer.Mistake("expected kind=\"add\", or no kind");

        List<AnimatorState> own = [];
        ReadStates(layer, name, own);
        // LayerPlayer starts in the first state of the layer, so a layer without one could not
        // run. That first state is the first in the order of the file, even if it lies inside a
        // group.
        if (own.Count == 0) throw layer.Mistake("expected a state");
        ReadTransitions(layer, name, []);
        return new Layer(name, [.. own], layer.Value("weight", 1f), layer.Value("ease", 0f), layer.Text("kind") == "add");
    }

    /// <summary>
    /// A group without a name adds nothing to the path: a state "Idle" in such a group of the layer
    /// "Base" is still "Base.Idle".
    /// </summary>
    static string PathOf(Markup element, string scope) => element.Text("name") is { } name ? $"{scope}.{name}" : scope;

    /// <summary>
    /// Flattens nested groups into one list, depth first. Groups live on only in the paths and in
    /// the transitions that their states inherit.
    /// </summary>
    void ReadStates(Markup holder, string scope, List<AnimatorState> into)
    {
        foreach (var child in holder.Children("state", "group"))
        {
            if (child.Kind == "group")
            {
                child.Allow("name", "state group to");
                ReadStates(child, PathOf(child, scope), into);
                continue;
            }

            var state = ReadState(child, $"{scope}.{child.Required("name")}");
            // Two states can clash even from different groups, since groups without a name share
            // the scope around them.
            if (!states.TryAdd(state.Path, state)) throw child.Mistake($"there is a state \"{state.Path}\" already");
            into.Add(state);
        }
    }

    AnimatorState ReadState(Markup state, string path)
    {
        state.Allow("name clip clips blend pace pick smooth speed speedBy behaviour", "to call");
        string[] names = [.. state.Words("clip"), .. state.Words("clips")];
        // The first word is the parameter and the others are thresholds: clips="walk run" with
        // pace="speed 1.5 4" blends by "speed", with walk at 1.5 and run at 4.
        string[] blend = [.. state.Words("blend"), .. state.Words("pace"), .. state.Words("pick")];
        float[] thresholds = [.. blend.Skip(1).Select(state.Parse<float>)];
        // Without thresholds the clips stand at 0, 1, 2 and so on, which suits a pick by number.
        if (thresholds.Length == 0) thresholds = [.. names.Select((_, index) => (float)index)];
        if (names.Length > 1 && blend.Length == 0) throw state.Mistake("several clips; expected blend, pace or pick");
        // Playhead walks the entries upwards and relies on this order. Equal neighbours pass, and
        // so does a state with no clips and no thresholds.
        if (thresholds.Length != names.Length || !thresholds.SequenceEqual(thresholds.Order()))
            throw state.Mistake("expected one threshold for each clip, in rising order");

        AnimatorState.Entry[] entries = [.. names.Select((name, index) => EntryFor(state, name, thresholds[index]))];
        return new AnimatorState
        {
            Path = path,
            Entries = entries,
            Blend = blend.Length > 0 ? ParameterOf(state, blend[0]) : -1,
            Picks = state.Text("pick") != null,
            KeepsPace = state.Text("pace") != null,
            Smoothing = state.Value("smooth", 0f),
            Speed = state.Value("speed", 1f),
            SpeedFactor = state.Text("speedBy") is { } factor ? ParameterOf(state, factor) : -1,
            Calls = ReadCalls(state, entries),
            Behaviour = state.Text("behaviour") is { } type
                ? TypeIndex.Find(type, typeof(StateBehaviour)) ?? throw state.Mistake($"there is no state behaviour \"{type}\"")
                : null,
        };
    }

    AnimatorState.Entry EntryFor(Markup state, string name, float threshold)
    {
        // A name is sought among the controller's own motions first, and only then as a resource.
        var motion = motions.GetValueOrDefault(name)
            ?? Resources.Load<Motion>(name)
            ?? throw state.Mistake($"there is no clip \"{name}\"");
        // Only new names are appended, so slots handed out earlier stay valid. With channels a, b
        // and a motion of b, c the list becomes a, b, c and the motion's slots are 1, 2.
        channels.AddRange([.. motion.Channels.Except(channels)]);
        return new AnimatorState.Entry(motion, [.. motion.Channels.Select(channel => channels.IndexOf(channel))], threshold);
    }

    /// The game waits for these calls, so a clip that could never make one is refused here and not found out in a stuck fight.
    static Dictionary<string, MarkCall> ReadCalls(Markup state, AnimatorState.Entry[] entries)
    {
        Dictionary<string, MarkCall> calls = [];
        foreach (var call in state.Children("call"))
        {
            call.Allow("mark method");
            string name = call.Required("mark");
            // The loop below would run zero times for a state without clips and let the call
            // through, so that case is refused here.
            if (entries.Length == 0) throw call.Mistake($"the state has no clip to carry the mark \"{name}\"");
            foreach (var (motion, _, _) in entries)
            {
                // Each clip of a blend needs the mark, because only the leading one has its marks
                // told.
                if (!motion.Marks.Any(mark => mark.Name == name && mark.Time <= motion.Length))
                    throw call.Mistake($"the clip \"{motion.Name}\" has no mark \"{name}\"");
            }
            calls[name] = MarkCall.Parse(call.Required("method"));
        }
        return calls;
    }

    void ReadTransitions(Markup holder, string scope, Transition[] inherited)
    {
        // Inherited transitions stand in front, and LayerPlayer takes the first that fits, so
        // those of the layer go before those of a group, and both before the state's own.
        Transition[] transitions = [.. inherited, .. holder.Children("any", "to").Select(to => ReadTransition(to, scope))];
        if (holder.Kind == "state") states[scope].Transitions.AddRange(transitions);
        foreach (var child in holder.Children("state", "group")) ReadTransitions(child, PathOf(child, scope), transitions);
    }

    Transition ReadTransition(Markup element, string scope)
    {
        element.Allow("to state when after fade restart");
        // Without "when" the condition list is empty and counts as fulfilled. Negative infinity
        // for "after" lets the transition go at any progress, even below 0 when a state runs
        // backwards.
        return new Transition(
            FindState(element, element.Required(element.Kind == "any" ? "to" : "state"), scope),
            [.. element.Words("when").Select(condition => ReadCondition(element, condition))],
            element.Value("after", float.NegativeInfinity),
            element.Value("fade", UsualFade),
            element.Value("restart", false));
    }

    /// Looks in the nearest group first, then ever further out.
    AnimatorState FindState(Markup element, string name, string scope)
    {
        // From "Base.Combat.Slash", the name "Idle" is tried as "Base.Combat.Slash.Idle",
        // "Base.Combat.Idle" and "Base.Idle", and then refused.
        if (states.TryGetValue($"{scope}.{name}", out var state)) return state;
        int dot = scope.LastIndexOf('.');
        return dot < 0 ? throw element.Mistake($"this layer has no state \"{name}\"") : FindState(element, name, scope[..dot]);
    }

    Condition ReadCondition(Markup element, string text)
    {
        // Text without a comparison is a flag: "armed" holds while the value is not 0, "!armed"
        // while it is 0.
        if (Comparison().Match(text) is not { Success: true } match)
            return new Condition(ParameterOf(element, text.TrimStart('!')), text.StartsWith('!') ? Test.Equal : Test.Unequal, 0);

        var (left, sign, right) = (match.Groups[1].Value, match.Groups[2].Value, match.Groups[3].Value);
        // The parameter may stand on the right, which spares escaping "<" in XML: "0.5>speed" is
        // reversed, so ">" becomes Below and the condition reads speed below 0.5.
        bool isReversed = parameterIndex.ContainsKey(right);
        var test = sign switch
        {
            "=" => Test.Equal,
            "!=" => Test.Unequal,
            _ => (sign == ">") == isReversed ? Test.Below : Test.Above,
        };
        return new Condition(
            ParameterOf(element, isReversed ? right : left),
            test,
            element.Parse<float>(isReversed ? left : right));
    }

    int ParameterOf(Markup element, string name) =>
        parameterIndex.TryGetValue(name, out int index) ? index : throw element.Mistake($"there is no parameter \"{name}\"");

    /// <summary>
    /// The first group cannot contain a sign, so "!armed" does not match and is left to be read as
    /// a flag.
    /// </summary>
    [GeneratedRegex("^([^!=<>]+)(!=|=|<|>)(.+)$")]
    private static partial Regex Comparison();
}
