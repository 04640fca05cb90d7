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
    internal void Ask(Action<bool> answer)
    {
        var how = Answers;
        if (how != Answers.Never) Device.After(how == Answers.Late ? LateDelay : UsualDelay, () => answer(how != Answers.Badly));
    }
}
