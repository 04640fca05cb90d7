namespace Halvex.Engine;

/// How a service answers.
public enum Answers { Well, Badly, Late, Never }

/// The line to something that a phone would provide. The setting of its name says how it answers, as in `cloud = late`.
public sealed class Service(string name)
{
    public const float UsualDelay = 0.1f;

    /// Longer than any time limit of the game.
    public const float LateDelay = 35;

    public Answers Answers
    {
        get => Enum.TryParse(Settings.Get(name), ignoreCase: true, out Answers set) ? set : Answers.Well;
        set => Settings.Set(name, value.ToString());
    }

    /// The answer tells whether the service is willing. It comes in a later frame, on the game thread, or not at all.
    /// No frame comes any more when the program quits: then it comes at once.
    internal void Ask(Action<bool> answer)
    {
        var how = Answers;
        if (App.IsQuitting && how is Answers.Well or Answers.Badly) answer(how == Answers.Well);
        else if (how != Answers.Never)
            Device.After(how == Answers.Late ? LateDelay : UsualDelay, () => answer(how != Answers.Badly));
    }
}
