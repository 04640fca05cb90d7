namespace Halvex.Engine;

/// The program's log, on the console. A run with any error in it counts as failed.
public static class Log
{
    /// An error that comes back every frame would bury all others.
    const int MostRepeats = 3;

    static readonly Lock Gate = new();
    static readonly Dictionary<string, int> Repeats = [];

    public static event Action<string>? ErrorLogged;

    public static bool IsVerbose { get; set; }

    public static int ErrorCount { get; private set; }

    public static void Info(string text)
    {
        if (IsVerbose) Write("info", text);
    }

    public static void Warning(string text) => WriteFirstFew("warning", text);

    public static void Error(string text)
    {
        lock (Gate) ErrorCount++;
        WriteFirstFew("error", text);
        ErrorLogged?.Invoke(text);
    }

    internal static void Failure(Component source, Exception exception) => Error($"{source}: {exception}");

    static void WriteFirstFew(string level, string text)
    {
        lock (Gate)
        {
            Repeats[text] = Repeats.GetValueOrDefault(text) + 1;
            if (Repeats[text] <= MostRepeats) Write(level, text);
        }
    }

    static void Write(string level, string text) => Console.Error.WriteLine($"[{Time.Frame}] {level}: {text}");
}
