/*
 * Turns a script of FRAME:INPUT entries into actions kept by frame number, which `Run` sets off
 * through `Feed` just before that frame's logic. The whole script is parsed in the constructor, so
 * a malformed entry throws before any frame runs.
 */
namespace Halvex.Desktop;

/// Input at given frames, as "--keys" writes it.
public sealed class ScriptedInput
{
    readonly Dictionary<int, Action> byFrame = [];

    public ScriptedInput(string script)
    {
        foreach (string entry in script.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (entry.Split(':') is not [var when, var what]) throw new FormatException($"\"{entry}\" is not FRAME:INPUT");
            int frame = Values.Parse<int>(when);
            // Adding delegates chains them, so several entries for one frame run in the order
            // written.
            byFrame[frame] = byFrame.GetValueOrDefault(frame) + Parse(what);
        }
    }

    public void Feed(int frame) => byFrame.GetValueOrDefault(frame)?.Invoke();

    static Action Parse(string input)
    {
        // "+" holds a key down until a "-" entry releases it, and a bare name taps it.
        if (input.Split('=') is [var kind, var argument]) return Parse(kind, argument);
        var key = Values.Parse<Key>(input.TrimStart('+', '-'));
        return input[0] switch
        {
            '+' => () => Input.Press(key),
            '-' => () => Input.Release(key),
            _ => () => Input.Tap(key),
        };
    }

    static Action Parse(string kind, string argument)
    {
        if (kind == "type") return () => Input.Type(argument);
        var pair = Values.Parse<Vector2>(argument);
        // The script counts Y from the other edge: at a height of 720, 20 becomes 700. The height
        // is read when the action runs.
        return kind switch
        {
            "turn" => () => Input.Turn(pair),
            "point" => () => Input.MoveMouse(pair with { Y = Screen.Height - pair.Y }),
            "click" => Parse("point", argument) + Parse(nameof(Key.MouseLeft)),
            _ => throw new FormatException($"\"{kind}\" is none of click, point, turn and type"),
        };
    }
}
