/*
 * Resolves channel names once in Bind, into one setter for each channel, so that Apply only has to
 * run through them each time. Bind also reports the value that each field has at that moment as
 * its rest. Values given to Apply must be in the order of the channels last bound.
 */
using System.Linq.Expressions;

namespace Halvex.Engine;

/// Writes channels to plain objects. A channel is named "Path/To/Child:field", where the field is one of
/// at.x, turn.y, scale.z (any axis), scale, on, or a float of a component, as in Group.Alpha.
sealed class ObjectRig(Transform root) : IRig
{
    Action<float>[] setters = [];

    public void Bind(string[] channels, Span<float> rest)
    {
        // Angles read back from a rotation are ambiguous, so the tracks of one object share the angles that they write.
        var angles = new Dictionary<Transform, float[]>();
        setters = new Action<float>[channels.Length];
        for (int i = 0; i < channels.Length; i++)
        {
            string[] parts = channels[i].Split(':');
            // An empty path means the root itself. Otherwise the path is tried as written, and
            // then FindDeep is asked.
            var target = parts[0].Length == 0 ? root : root.Find(parts[0]) ?? root.FindDeep(parts[0]);
            var field = target == null ? null : Field(target, parts[^1], angles);
            // A channel that finds nothing is logged and gets a setter that does nothing, so the
            // others keep their indices and still play.
            if (field == null) Log.Error($"{root.Name} has nothing for the animated channel \"{channels[i]}\"");
            (rest[i], setters[i]) = field ?? (0, _ => { });
        }
    }

    public void Apply(ReadOnlySpan<float> values, float delta)
    {
        for (int i = 0; i < setters.Length; i++) setters[i](values[i]);
    }

    public void OnMark(string name)
    {
    }

    static (float, Action<float>)? Field(Transform target, string field, Dictionary<Transform, float[]> angles) =>
        field.Split('.') switch
        {
            ["on"] => (target.Object.IsOn ? 1 : 0, value => target.Object.IsOn = value >= 0.5f),
            ["scale"] => (target.LocalScale.X, value => target.LocalScale = new Vector3(value)),
            ["scale", var axis] when Axis(axis) is int i =>
                (target.LocalScale[i], value => target.LocalScale = target.LocalScale.WithElement(i, value)),
            ["at", var axis] when Axis(axis) is int i =>
                (target.LocalPosition[i], value => target.LocalPosition = target.LocalPosition.WithElement(i, value)),
            ["turn", var axis] when Axis(axis) is int i => Angle(target, i, angles),
            [var component, var member] => Member(target, component, member),
            _ => null,
        };

    /// <summary>
    /// Gives 0, 1 or 2. Null makes the `is int i` guard fail, so the name falls through to the
    /// component case.
    /// </summary>
    static int? Axis(string name) => name is "x" or "y" or "z" ? name[0] - 'x' : null;

    static (float, Action<float>) Angle(Transform target, int axis, Dictionary<Transform, float[]> known)
    {
        var start = target.LocalEulerAngles;
        // Only the first channel of an object stores its angles; later ones share that array. If
        // turn.x writes 30 and then turn.y writes 45, the second setter keeps the 30.
        known.TryAdd(target, [start.X, start.Y, start.Z]);
        float[] angles = known[target];

        void Set(float value)
        {
            angles[axis] = value;
            target.LocalEulerAngles = new Vector3(angles);
        }

        return (angles[axis], Set);
    }

    static (float, Action<float>)? Member(Transform target, string componentName, string memberName)
    {
        var component = target.GetAll<Component>().FirstOrDefault(candidate => candidate.GetType().Name == componentName);
        // Takes the first public member of that name; a missing component or member ends here too.
        if (component?.GetType().GetMember(memberName) is not [var info, ..]) return null;

        var member = Expression.MakeMemberAccess(Expression.Constant(component), info);
        if (member.Type != typeof(float)) return null;

        var value = Expression.Parameter(typeof(float));
        // The getter runs just once, so it is interpreted to save compiling; the setter runs at
        // each Apply and is compiled.
        return (
            Expression.Lambda<Func<float>>(member).Compile(preferInterpretation: true)(),
            Expression.Lambda<Action<float>>(Expression.Assign(member, value), value).Compile());
    }
}
