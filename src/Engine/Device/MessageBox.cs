using System.Runtime.InteropServices;
using SDL;

namespace Halvex.Engine;

/// A question in the system's own dialog. It opens between two frames, and the game stands still until it is answered.
public sealed class MessageBox(string title, string text, string[] buttons, Action<int> answer)
{
    /// The answer of a dialog that was closed without a button, or could not be opened.
    public const int NoButton = -1;

    static readonly Queue<MessageBox> waiting = [];

    public string Title => title;
    public string Text => text;
    public IReadOnlyList<string> Buttons => buttons;

    /// The one whose turn it is. A run without a window goes no further than this, until `Answer` is called.
    public static MessageBox? Next => waiting.TryPeek(out var box) ? box : null;

    public void Show() => waiting.Enqueue(this);

    public static void Answer(int button) => waiting.Dequeue().Tell(button);

    /// Withdraws all that have not opened yet.
    public static void DismissAll() => waiting.Clear();

    internal static unsafe void OpenNext(SDL_Window* parent)
    {
        if (Next is { } box) Answer(box.Ask(parent));
    }

    void Tell(int button) => App.Post(() => answer(button));

    unsafe int Ask(SDL_Window* parent)
    {
        nint[] texts = [.. buttons.Concat([title, text]).Select(Marshal.StringToCoTaskMemUTF8)];
        var keys = stackalloc SDL_MessageBoxButtonData[buttons.Length];
        for (int i = 0; i < buttons.Length; i++)
            keys[i] = new() { buttonID = i, text = (byte*)texts[i] };
        var dialog = new SDL_MessageBoxData
        {
            flags = SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION | SDL_MessageBoxFlags.SDL_MESSAGEBOX_BUTTONS_LEFT_TO_RIGHT,
            window = parent,
            title = (byte*)texts[^2],
            message = (byte*)texts[^1],
            numbuttons = buttons.Length,
            buttons = keys,
        };

        int pressed = NoButton;
        if (!SDL3.SDL_ShowMessageBox(&dialog, &pressed)) Log.Warning("No dialog could be opened: " + SDL3.SDL_GetError());
        Array.ForEach(texts, Marshal.FreeCoTaskMem);
        return pressed;
    }
}
