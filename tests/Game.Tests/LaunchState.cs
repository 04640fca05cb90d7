/*
 * Notes the static fields of the game's types and puts them back on request, so that one process
 * can launch the game many times. The constructor collects reset actions and Restore runs them, as
 * often as needed.
 */
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Halvex.Tests;

/// The game's static state as its classes declare it, noted before anything has run. See `ResetsForLaunchAttribute`.
sealed class LaunchState
{
    const BindingFlags Declared = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    readonly List<Action> fieldResets = [];
    /// <summary>
    /// Kept apart so that a class's own reset runs after the fields have been restored.
    /// </summary>
    readonly List<Action> ownResets = [];

    public LaunchState()
    {
        foreach (var type in typeof(Korvane).Assembly.GetTypes().Where(IsHandWritten))
        {
            // Constants are left out, as they cannot be set.
            foreach (var field in type.GetFields(Declared | BindingFlags.Static).Where(field => !field.IsLiteral)) Note(field);
            NoteOwnResets(type, null);
        }
    }

    public void Restore()
    {
        foreach (var reset in fieldResets.Concat(ownResets)) reset();
    }

    static bool IsHandWritten(Type type) =>
        !type.ContainsGenericParameters && type.Namespace == typeof(Korvane).Namespace
        && !type.IsDefined(typeof(CompilerGeneratedAttribute));

    /// One that is full at launch is a table, which nobody changes.
    static bool IsEmptyCollection(object? value) => value is IEnumerable items && !items.GetEnumerator().MoveNext();

    void Note(FieldInfo field)
    {
        object? value = field.GetValue(null);
        // A readonly field cannot be set again, but its content is still restored below.
        if (!field.IsInitOnly) fieldResets.Add(() => field.SetValue(null, value));
        if (value is Array array)
        {
            // The copy is shallow: elements are put back, but changes inside an element are not
            // undone.
            var content = (Array)array.Clone();
            fieldResets.Add(() => Array.Copy(content, array, array.Length));
        }
        else if (IsEmptyCollection(value) && value.GetType().GetMethod("Clear", []) is { } clear)
        {
            // Clears the very instance seen at launch, which the first reset has put back.
            fieldResets.Add(() => clear.Invoke(value, null));
        }
        if (value != null) NoteOwnResets(value.GetType(), value);
    }

    void NoteOwnResets(Type type, object? holder)
    {
        // Without a holder, static methods are searched, otherwise those declared by the value's
        // exact type. A marked method must take no parameters.
        foreach (var method in type.GetMethods(Declared | (holder == null ? BindingFlags.Static : BindingFlags.Instance)))
            if (method.IsDefined(typeof(ResetsForLaunchAttribute))) ownResets.Add(() => method.Invoke(holder, null));
    }
}
