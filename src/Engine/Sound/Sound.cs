namespace Halvex.Engine;

/// Plays sounds. The main camera listens.
public static class Sound
{
    const int MostOneShots = 28;
    const float LongestWait = 0.15f;
    const float SecondsBetweenSearches = 3;

    /// How far the pitch of a clip with full variation strays.
    const float PitchStray = 0.03f;

    static readonly List<Voice> Voices = [];
    static readonly Stack<Voice> Spare = [];

    // Sound draws its own chances, so that a run plays the same whatever is heard.
    static readonly System.Random Chance = new(1);

    /// For tests and tools: a sound has begun.
    public static event Action<Clip>? Started;

    static Task<SoundCard?>? opening, search;
    static float lastSearch;

    /// Whoever needs the card while it still opens waits for it.
    internal static SoundCard? Card => opening?.Result;

    public static void Play(Clip? clip, float volume = 1, float pitch = 1) => Start(clip, volume, pitch);

    public static void PlayAt(Clip? clip, Vector3 point, float volume = 1, float pitch = 1) =>
        Start(clip, volume, pitch)?.Point = point;

    /// On another thread, since the system may take its time.
    public static void Open() => opening = Task.Factory.StartNew(OpenFirst, TaskCreationOptions.LongRunning);

    public static void Close()
    {
        Reset();
        Card?.Dispose();
        search?.Result?.Dispose();
        opening = search = null;
    }

    internal static Voice? Start(Clip? clip, float volume, float pitch, SoundSource? source = null, bool isMain = false)
    {
        if (clip == null) return null;
        var group = source?.Group ?? clip.Group;
        if (!isMain) MakeRoom(group);
        if (group != null && volume > 0 && group.Gain > 0) Mixer.Duck(group);

        var voice = Spare.TryPop(out var spare) ? spare : new();
        voice.Begin(clip, source, isMain);
        voice.Volume = volume * Mixer.ToGain(Stray(clip));
        voice.Pitch = pitch * (1 + PitchStray * Stray(clip));
        voice.Chance = Chance.NextSingle();
        Voices.Add(voice);
        Started?.Invoke(clip);
        return voice;
    }

    internal static bool IsPlaying(SoundSource source)
    {
        foreach (var voice in Voices)
            if (ReferenceEquals(voice.Source, source)) return true;
        return false;
    }

    internal static void Stop(SoundSource source, bool onlyMain)
    {
        for (int i = Voices.Count - 1; i >= 0; i--)
            if (ReferenceEquals(Voices[i].Source, source) && (Voices[i].IsMain || !onlyMain)) End(i);
    }

    /// At once, for no frame runs while the window is minimised.
    internal static void SetSilent(bool isSilent) => Card?.SetSilent(isSilent);

    /// Long takes that have no file to play from, and short ones beyond a limit, are read again when they are next played.
    internal static void EndScene() => Card?.EndScene(isPlaying: static take => Voices.Exists(voice => voice.Take == take));

    internal static void Update()
    {
        if (opening != null && Card == null) Search();
        Mixer.Update();
        var listener = Listener();
        foreach (var voice in Voices) voice.IsPrepared = Card == null || voice.Clip.Prepare(Card);
        for (int i = Voices.Count - 1; i >= 0; i--)
            if (!Advance(Voices[i], listener)) End(i);
        Card?.StartWaiting();
    }

    internal static void Reset()
    {
        while (Voices.Count > 0) End(Voices.Count - 1);
        Mixer.Reset();
        Started = null;
    }

    static SoundCard? OpenFirst()
    {
        var card = SoundCard.Open();
        if (card == null) Log.Warning("There is no sound device. The game is silent until there is one.");
        return card;
    }

    /// Headphones may be plugged into a machine that had no sound device.
    static void Search()
    {
        search ??= Task.Run(SoundCard.Open);
        if (!search.IsCompleted || Time.Real < lastSearch + SecondsBetweenSearches) return;
        (opening, search, lastSearch) = (search, null, Time.Real);
    }

    static Transform? Listener()
    {
        using FilmSet.Acting whileOneShows = new();
        return Camera.Main?.Transform;
    }

    static float Stray(Clip clip) => clip.Variation * (Chance.NextSingle() * 2 - 1);

    /// False when the voice is over.
    static bool Advance(Voice voice, Transform? listener)
    {
        if (FilmSet.IsSilent && voice.Source is { } source && FilmSet.Holds(source)) return true;
        if (Card == null && voice.Loops) return true;
        if (Card != null && !IsReady(voice))
        {
            // A frame never waits for a sound to be made: music comes in late, a late shot is left out.
            voice.Waited += Time.UnscaledDelta;
            return voice.Loops || voice.Waited < LongestWait;
        }

        // It begins to sound only now, so the frame that lies behind it is no part of its time.
        if (voice.Take == null) voice.Take = voice.Clip.NextTake(voice.Chance);
        else if (!voice.IsPaused) voice.Elapsed += Time.UnscaledDelta * voice.Speed;

        if (!voice.Loops && voice.Elapsed >= voice.Take.Length) return false;
        Card?.Apply(voice, voice.Offset(listener));
        return true;
    }

    /// Loops that began together wait for each other, or the layers of the music would run apart.
    static bool IsReady(Voice voice)
    {
        if (voice.Take != null) return true;
        if (!voice.Loops) return voice.IsPrepared;
        var branch = voice.Group?.Parent;
        foreach (var other in Voices)
            if (other is { Loops: true, Take: null, IsPrepared: false } && other.Group?.Parent == branch) return false;
        return true;
    }

    static void MakeRoom(SoundGroup? group)
    {
        (int Count, int Oldest) all = default, kin = default;
        for (int i = Voices.Count - 1; i >= 0; i--)
        {
            if (Voices[i].IsMain) continue;
            all = (all.Count + 1, i);
            if (Voices[i].Group == group) kin = (kin.Count + 1, i);
        }
        if (kin.Count >= group?.MostVoices) End(kin.Oldest);
        else if (all.Count >= MostOneShots) End(all.Oldest);
    }

    static void End(int index)
    {
        var voice = Voices[index];
        Voices.RemoveAt(index);
        Card?.Free(voice);
        voice.Source = null;
        Spare.Push(voice);
    }
}
