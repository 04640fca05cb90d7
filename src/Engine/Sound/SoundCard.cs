using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Silk.NET.Core.Contexts;
using Silk.NET.OpenAL;

namespace Halvex.Engine;

/// Makes voices audible through OpenAL.
sealed unsafe class SoundCard : IDisposable
{
    const int ChannelCount = 64;

    /// Leaves room for the moments in which shots, blasts and music peak together.
    const float OutputGain = 0.85f;

    /// Of the short sounds that no scene has asked for, the card keeps those that were played last.
    const long MostShortBytes = 3_000_000;

    /// Sounds are pushed this many metres ahead, so that what passes the ear does not snap from one side to the other.
    const float Ahead = 1.5f;

    /// Beyond the first distance, the highs fall to about a third with each stretch of the second.
    const float ClearDistance = 10, DullingDistance = 28;

    // Of the extensions for the output limiter and for filters, which the binding does not carry.
    const int OutputLimiter = 0x199A;
    const int FilterType = 0x8001, LowPass = 1, LowPassGainOfHighs = 2, DirectFilter = 0x20005;

    readonly AL al;
    readonly ALContext alc;
    readonly Silk.NET.OpenAL.Device* device;
    readonly Context* context;
    readonly Stack<uint> idle;
    readonly Feeder feeder;
    readonly OutputFollower output;
    readonly List<uint> waiting = [];
    readonly delegate* unmanaged[Cdecl]<uint, int, float, void> setFilter;
    readonly uint distanceFilter;
    readonly List<Take> held = [];
    readonly Lock uploading = new();
    bool isClosed;

    SoundCard(INativeContext library, ALContext alc, Silk.NET.OpenAL.Device* device)
    {
        al = new AL(library);
        this.alc = alc;
        this.device = device;
        int[] attributes = [OutputLimiter, 1, 0];
        fixed (int* given = attributes) context = alc.CreateContext(device, given);
        alc.MakeContextCurrent(context);
        output = new(al, alc, device, attributes);
        al.DistanceModel(DistanceModel.None);
        SetSilent(false);
        idle = new(al.GenSources(ChannelCount));
        feeder = new(al);
        foreach (uint channel in idle) al.SetSourceProperty(channel, SourceBoolean.SourceRelative, true);

        uint filter;
        ((delegate* unmanaged[Cdecl]<int, uint*, void>)al.GetProcAddress("alGenFilters"))(1, &filter);
        ((delegate* unmanaged[Cdecl]<uint, int, int, void>)al.GetProcAddress("alFilteri"))(filter, FilterType, LowPass);
        setFilter = (delegate* unmanaged[Cdecl]<uint, int, float, void>)al.GetProcAddress("alFilterf");
        distanceFilter = filter;
    }

    /// None on a machine without sound; voices keep their time all the same.
    public static SoundCard? Open()
    {
        HushAlsa();
        if (!NativeLibrary.TryLoad("openal", typeof(SoundCard).Assembly, null, out nint handle)) return null;
        nint Export(string name) => NativeLibrary.TryGetExport(handle, name, out nint address) ? address : 0;
        var library = new LamdaNativeContext(Export);
        var alc = new ALContext(library);
        var device = alc.OpenDevice(null);
        return device != null ? new(library, alc, device) : null;
    }

    /// On another thread: making or reading the takes and copying a piece of music would each cost many frames.
    public Task Upload(Clip clip) => Task.Run(() =>
    {
        try
        {
            foreach (var take in clip.Takes) Upload(take);
        }
        catch (Exception exception)
        {
            Log.Error($"{clip}: {exception}");
            throw;
        }
    });

    public void SetSilent(bool isSilent) => al.SetListenerProperty(ListenerFloat.Gain, isSilent ? 0 : OutputGain);

    /// Gives a new voice a channel, and brings the channel in line with its voice.
    public void Apply(Voice voice, Vector3 offset)
    {
        if (voice.Channel == 0 && !Begin(voice)) return;
        uint channel = voice.Channel;
        float distance = offset.Length();
        al.SetSourceProperty(channel, SourceFloat.Gain, voice.GainAt(distance));
        al.SetSourceProperty(channel, SourceFloat.Pitch, MathF.Max(voice.Speed, 0.01f));
        // On a playing channel this waits for the mixing thread, so it is only said when it is news.
        if (voice.Loops != voice.DoesChannelLoop) SetLooping(voice);
        al.SetSourceProperty(channel, SourceVector3.Position, offset.X, 0, -MathF.Abs(offset.Z) - Ahead);
        setFilter(distanceFilter, LowPassGainOfHighs, MathF.Min(MathF.Exp((ClearDistance - distance) / DullingDistance), 1));
        al.SetSourceProperty(channel, (SourceInteger)DirectFilter, distanceFilter);

        if (voice.IsPaused == voice.IsChannelPaused) return;
        voice.IsChannelPaused = voice.IsPaused;
        if (voice.IsPaused) al.SourcePause(channel);
        else waiting.Add(channel);
    }

    /// All of a frame's sounds start on the same sample, which keeps the layers of the music together.
    public void StartWaiting()
    {
        fixed (uint* channels = CollectionsMarshal.AsSpan(waiting))
            if (waiting.Count > 0) al.SourcePlay(waiting.Count, channels);
        waiting.Clear();
    }

    public void Free(Voice voice)
    {
        if (voice.Channel == 0) return;
        if (voice.Take!.File != null) feeder.End(voice.Channel);
        al.SourceStop(voice.Channel);
        al.SetSourceProperty(voice.Channel, SourceInteger.Buffer, 0);
        idle.Push(voice.Channel);
        voice.Channel = 0;
    }

    public void EndScene(Predicate<Take> isPlaying)
    {
        lock (uploading)
        {
            long shortBytes = 0;
            foreach (var take in held.OrderByDescending(take => take.LastPlayed))
            {
                bool isShort = take.Length < Take.LongSeconds;
                if (isShort) shortBytes += take.ByteCount;
                if (take.IsWanted || isPlaying(take) || (isShort && shortBytes <= MostShortBytes)) continue;
                al.DeleteBuffer(take.Buffer);
                take.IsReleased = true;
            }
            held.RemoveAll(take => take.IsReleased);
            held.ForEach(take => take.IsWanted = false);
        }
    }

    public void Dispose()
    {
        lock (uploading) isClosed = true;
        feeder.Dispose();
        output.Dispose();
        alc.MakeContextCurrent(null);
        alc.DestroyContext(context);
        alc.CloseDevice(device);
    }

    /// Linux's own sound library prints a page of errors whenever it finds no device.
    static void HushAlsa()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out nint alsa)
            && NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out nint setHandler))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)setHandler)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore() { }

    /// Several clips may share a take.
    void Upload(Take take)
    {
        lock (uploading)
        {
            if (isClosed || take.Buffer != 0 || take.File != null) return;
            take.Buffer = al.GenBuffer();
            al.BufferData(take.Buffer, take.Format, take.Samples, Clip.SampleRate);
            take.Samples = [];
            held.Add(take);
        }
    }

    bool Begin(Voice voice)
    {
        if (!idle.TryPop(out voice.Channel)) return false;
        SetLooping(voice);
        if (voice.Take!.File != null) feeder.Begin(voice);
        else al.SetSourceProperty(voice.Channel, SourceInteger.Buffer, voice.Take.Buffer);
        voice.IsChannelPaused = true;
        return true;
    }

    void SetLooping(Voice voice)
    {
        voice.DoesChannelLoop = voice.Loops;
        al.SetSourceProperty(voice.Channel, SourceBoolean.Looping, voice.Loops && voice.Take!.File == null);
    }
}
