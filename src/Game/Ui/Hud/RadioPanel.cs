namespace Halvex.Game;

/// Shows what is said over the radio, one line after the other, with the speaker's face, name and voice.
public class RadioPanel : Component
{
    // A line stays for a moment to find it, and then by its length.
    const float GlanceSeconds = 2.2f;
    const float SecondsPerLetter = 0.04f;
    const float ShortestSeconds = 3.5f;
    const float FadesPerSecond = 6;

    // Where the face is in a portrait, as shares of the picture. Those of guards end at the chest.
    static readonly Rect heroFace = new(0.22f, 0.04f, 0.56f, 0.46f);
    static readonly Rect guardFace = new(0.15f, 0.06f, 0.7f, 0.74f);

    public Group group;
    public Label speakerName, words;
    public Image face;

    /// Stands in for a speaker who has no portrait.
    public SceneObject noFace;

    readonly Queue<(string Speaker, string Line)> waiting = [];
    float left;

    public bool IsSpeaking => left > 0 || waiting.Count > 0;

    public static float SecondsFor(string line) =>
        MathF.Max(GlanceSeconds + SecondsPerLetter * LoadLanguage.gettext(line).Length, ShortestSeconds);

    /// The speaker is a name such as "Nuri": the key of its text and, in lower case, the name of its portrait and voice.
    public void Say(string speaker, string line) => waiting.Enqueue((speaker, line));

    /// Cuts off whoever is speaking or waiting to.
    public void Interrupt(string speaker, string line)
    {
        waiting.Clear();
        Begin(speaker, line);
    }

    protected override void OnAfterFrame()
    {
        if (MissionPause.IsOn) return;

        left -= Time.UnscaledDelta;
        if (left <= 0 && group.Alpha == 0 && waiting.TryDequeue(out var next)) Begin(next.Speaker, next.Line);
        group.Alpha = Maths.MoveTowards(group.Alpha, left > 0 ? 1 : 0, FadesPerSecond * Time.UnscaledDelta);
    }

    void Begin(string speaker, string line)
    {
        string file = speaker.ToLowerInvariant();
        var hero = Resources.Load<Picture>("Pictures/Heroes/" + file);
        face.Picture = hero ?? Resources.Load<Picture>("Pictures/Guards/" + file);
        face.Crop = hero != null ? heroFace : guardFace;
        noFace.IsOn = face.Picture == null;
        (speakerName.Say, words.Say, left) = (speaker, line, SecondsFor(line));
        Sound.Play(Resources.Load<Clip>("Sounds/radio/" + file) ?? Resources.Load<Clip>("Sounds/radio/anybody"));
    }
}
