/*
 * Drives the music as a chain of timed steps: StartMusic leads through the start piece to the
 * first loop, and ChangeMusicLoop and EndMusic go on from there. Each step sets its snapshot
 * through MoveTo, which records it in actualSnapShot so that Emphasise can return to it. Effects
 * play from clip lists filled in OnStarted; until then the impact and whizz calls find empty lists
 * and do nothing.
 */
namespace Halvex.Game;

/// A mission's sound: music in three layers that run together while snapshots choose what is heard,
/// impacts by material, and one-shot effects. Missing clips and sources are skipped.
public class AudioController : Component
{
    public const int Concrete = 0, Glass = 1, Metal = 2, Wood = 3, Sand = 4, Flesh = 5;

    /// The style of most heroes.
    public const string Assault = "Assault";

    const string Impacts = "KorvanePrefabs/AudioClips/impacts/sfx_res_";
    const float MusicDelay = 0.2f;
    const float StartPieceSeconds = 0.5f;
    const float SecondsUntilEndLoop = 0.6f;

    public static AudioController? instance;

    public Snapshot? MusicStart;
    public Snapshot? MusicLoop1, MusicLoop2, MusicLoop3;
    public Snapshot? MusicEnding, MusicEndingLoop;
    public Snapshot? SpecialFxHigh;
    public SoundSource? musicStartSource;
    public SoundSource? musicLoop1Source, musicLoop2Source, musicLoop3Source;
    public SoundSource? musicEndSource, musicEndLoopSource;
    public SoundSource? myaudioFXSource;
    public Clip? clipEndWin, clipEndLose;

    List<Clip> rafagasClips = [];
    /// <summary>
    /// Indexed by the material constants, Concrete = 0 to Flesh = 5, so the lists in OnStarted must
    /// be built in that same order.
    /// </summary>
    List<Clip>[] impactAudioClips = [];

    /// The music's snapshot; an emphasised effect returns to it.
    public Snapshot? actualSnapShot { get; private set; }

    /// The sound of a hero's style. What most missions play changes with the place, or it would be heard for hours.
    public static string PathFor(string style, string scene)
    {
        // The first arm settles all other styles before any scene is looked at. Assault in
        // "scene_metro_2" gives "AudioSource_Assault_Deep"; another style there gets no suffix.
        string place = scene switch
        {
            _ when style != Assault => "",
            "scene_nieve" or "scene_nieve_exterior" => "_Cold",
            "scene_metro" or "scene_metro_2" or "scene_metro_3" => "_Deep",
            _ => "",
        };
        return $"KorvanePrefabs/AudioClips/AudioSource_{style}{place}";
    }

    protected override void OnStarted()
    {
        instance = this;
        rafagasClips = Numbered("whizz", 10);
        impactAudioClips =
        [
            Numbered("concrete", 5), Numbered("glass", 5), Numbered("metal", 10),
            Numbered("wood", 5), Numbered("sand", 5), Numbered("body_impact", 5),
        ];
        // Above 0, this also makes PlayGenericImpactoAudio place impacts at their point instead of
        // playing them on this source.
        myaudioFXSource?.Spatial = Korvane.is3DAudio ? 0.9f : 0;
    }

    protected override void OnDestroyed()
    {
        // A newer controller may have taken over the field already; only the current one clears
        // it.
        if (ReferenceEquals(instance, this)) instance = null;
    }

    /// <summary>
    /// Counted from this call, the start piece sounds at 0.2 s, loop 1 begins to fade in at 0.7 s,
    /// and the start piece stops at 1.2 s.
    /// </summary>
    public void StartMusic() => Invoke(nameof(StartMusic2), MusicDelay);

    /// Intensity 2 or 3; anything else is 1.
    public void ChangeMusicLoop(int idm, float tiempoTo)
    {
        musicEndSource?.Stop();
        musicEndLoopSource?.Stop();
        // Layers that already run are left alone: restarting one would put it out of step with the
        // others.
        foreach (var loop in (ReadOnlySpan<SoundSource?>)[musicLoop1Source, musicLoop2Source, musicLoop3Source])
            if (loop is { IsPlaying: false }) loop.Play();
        MoveTo(idm switch { 2 => MusicLoop2, 3 => MusicLoop3, _ => MusicLoop1 }, tiempoTo);
        // The start piece is cut only when the fade is over, so the change leaves no gap.
        Invoke(nameof(StopStartPiece), tiempoTo);
    }

    public void EndMusic(bool iswin)
    {
        // The clip has to be in place before PlayEnding plays this source.
        musicEndSource?.Clip = iswin ? clipEndWin : clipEndLose;
        StopStartPiece();
        PlayEnding(MusicEnding, 0.5f);
        // The wait of 0.6 s outlasts the fade of 0.5 s into MusicEnding, so the ending's snapshot
        // is fully reached before the loop's takes over.
        Invoke(nameof(EndMusicLoop), SecondsUntilEndLoop);
    }

    public void PlayGenericImpactoAudio(int tipoImpacto) => PlayGenericImpactoAudio(tipoImpacto, Random.Fx.Range(0.2f, 0.5f));

    public void PlayGenericImpactoAudio(int tipoImpacto, float volume)
    {
        var player = SceneController.instance.Live?.myplayercontrol.Live;
        // Without a living player the point falls back to the origin, which matters only when
        // impacts are spatial.
        PlayGenericImpactoAudio(tipoImpacto, volume, player?.Transform.Position ?? Vector3.Zero);
    }

    public void PlayGenericImpactoAudio(int tipoImpacto, float volume, Vector3 point)
    {
        // Unknown materials and those whose clips were not found stay silent; Pick below needs a
        // list with entries.
        if (tipoImpacto < 0 || tipoImpacto >= impactAudioClips.Length || impactAudioClips[tipoImpacto].Count == 0) return;
        if (Mixer.GetParameter(checkMusic.EffectsVolume) < 0) volume = 0;
        var clip = Random.Fx.Pick(impactAudioClips[tipoImpacto]);
        if (myaudioFXSource?.Spatial > 0) Sound.PlayAt(clip, point, volume);
        else myaudioFXSource?.PlayOnce(clip, volume);
    }

    /// Now and then a bullet of an enemy's burst is heard passing.
    public void PlayRafagaAudio()
    {
        // The count is checked here because PlayRafagaAudio2 picks from the list without looking.
        if (rafagasClips.Count > 0 && Random.Fx.Range(0, 3) == 0) Invoke(nameof(PlayRafagaAudio2), 0.1f);
    }

    public void PlayAudio(Clip? clip, float volumeTo, float delayTo = 0) => StartRoutine(PlayLater(clip, volumeTo, delayTo));

    /// The music steps back for this effect.
    public void PlaySpecialFXHigh(Clip? clip, float volumeTo, float delayTo, float durationTo) =>
        StartRoutine(Emphasise(clip, volumeTo, delayTo, durationTo));

    /// The effects are the listener's own: they sound from wherever the camera is.
    protected override void OnAfterFrame()
    {
        if (Camera.Main is { } listener) myaudioFXSource?.Transform.Position = listener.Transform.Position;
    }

    /// <summary>
    /// OfType drops the paths that gave no clip, so a list can be shorter than count, or empty, but
    /// holds no null.
    /// </summary>
    static List<Clip> Numbered(string name, int count) =>
        [.. Enumerable.Range(0, count).Select(number => Resources.Load<Clip>(Impacts + name + number)).OfType<Clip>()];

    void StartMusic2()
    {
        musicEndSource?.Stop();
        musicStartSource?.Play();
        MoveTo(MusicStart, 0.5f);
        Invoke(nameof(AutomaticMusicLoop), StartPieceSeconds);
    }

    void AutomaticMusicLoop() => ChangeMusicLoop(1, 0.5f);

    void StopStartPiece() => musicStartSource?.Stop();

    void EndMusicLoop() => PlayEnding(MusicEndingLoop, 1);

    void PlayEnding(Snapshot? snapshot, float seconds)
    {
        musicEndSource?.Play();
        musicEndLoopSource?.Play();
        MoveTo(snapshot, seconds);
    }

    void MoveTo(Snapshot? snapshot, float seconds)
    {
        // Recorded even when the snapshot is missing; Emphasise then has nothing to return to and
        // skips that step.
        actualSnapShot = snapshot;
        snapshot?.TransitionTo(seconds);
    }

    void PlayRafagaAudio2() => myaudioFXSource?.PlayOnce(Random.Fx.Pick(rafagasClips), Random.Fx.Range(0.05f, 0.1f));

    IEnumerator PlayLater(Clip? clip, float volume, float delay)
    {
        yield return Wait.Seconds(delay);
        myaudioFXSource?.PlayOnce(clip, volume);
    }

    IEnumerator Emphasise(Clip? clip, float volume, float delay, float duration)
    {
        // Waits for the whole of PlayLater, so the music steps back as the clip starts. With a
        // delay of 1 and a duration of 2, it yields after 1 s and begins to return after 3 s.
        yield return PlayLater(clip, volume, delay);
        SpecialFxHigh?.TransitionTo(0.1f);
        yield return Wait.Seconds(duration);
        // Read only now, so a change of music during the effect is respected.
        actualSnapShot?.TransitionTo(0.3f);
    }
}
