using System.Globalization;
using System.Reflection;

namespace Halvex.Engine;

/// A component's method that is known by its name only: to named calls, messages, buttons and clip events.
public sealed class Method
{
    internal const BindingFlags Declared =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Dictionary<(Type, string, int), Method?> Known = [];

    readonly MethodInvoker invoker;

    Method(MethodInfo info)
    {
        invoker = MethodInvoker.Create(info);
        ArgumentType = info.GetParameters().FirstOrDefault()?.ParameterType;
    }

    public Type? ArgumentType { get; }

    /// The method that takes no argument or one, or none if the class has no such method.
    public static Method? Find(Type type, string name, int arguments)
    {
        if (Known.TryGetValue((type, name, arguments), out var known)) return known;
        return Known[(type, name, arguments)] = Search(type, name, arguments);
    }

    static Method? Search(Type type, string name, int arguments)
    {
        for (var declaring = type; declaring != null; declaring = declaring.BaseType)
            foreach (MethodInfo info in declaring.GetMember(name, MemberTypes.Method, Declared))
                if (!info.IsGenericMethod && info.GetParameters().Length == arguments) return new(info);
        return null;
    }

    /// An exception is logged, not thrown. A method that is an iterator starts as a routine.
    public void Call(Component target, object? argument = null)
    {
        try
        {
            object? result = ArgumentType == null ? invoker.Invoke(target) : invoker.Invoke(target, Fit(argument, ArgumentType));
            if (result is IEnumerator steps) target.StartRoutine(steps);
        }
        catch (Exception exception)
        {
            Log.Failure(target, exception);
        }
    }

    static object? Fit(object? argument, Type type) => argument is IConvertible && type.IsPrimitive && argument.GetType() != type
        ? Convert.ChangeType(argument, type, CultureInfo.InvariantCulture)
        : argument;
}
