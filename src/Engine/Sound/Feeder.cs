using Silk.NET.OpenAL;

namespace Halvex.Engine;

/// Keeps the channels that play from a file a few seconds ahead. It has its own thread, for no frame runs while a scene loads.
sealed unsafe class Feeder : IDisposable
{
    sealed class Feed(Voice voice, Take take, uint[] buffers)
    {
        public readonly uint Channel = voice.Channel;
        public long Next;

        public Take Take => take;
        public uint[] Buffers => buffers;
        public bool Loops => voice.DoesChannelLoop;
    }

    /// A buffer holds a second.
    const int BuffersAhead = 4;
    const int MostChannels = 2;
    const int MillisecondsBetweenRounds = 250;

    readonly AL al;
    readonly List<Feed> feeds = [];
    readonly short[] second = new short[Clip.SampleRate * MostChannels];
    readonly Lock gate = new();
    bool isClosed;

    public Feeder(AL al)
    {
        this.al = al;
        new Thread(Run) { IsBackground = true, Name = nameof(Feeder) }.Start();
    }

    public void Begin(Voice voice)
    {
        lock (gate)
        {
            // A channel that has stopped would count all that it is given as played.
            al.SourceRewind(voice.Channel);
            Feed feed = new(voice, voice.Take!, al.GenBuffers(BuffersAhead));
            foreach (uint buffer in feed.Buffers) Queue(feed, buffer);
            feeds.Add(feed);
        }
    }

    public void End(uint channel)
    {
        lock (gate)
        {
            var feed = feeds.Find(feed => feed.Channel == channel)!;
            feeds.Remove(feed);
            al.SourceStop(channel);
            al.SetSourceProperty(channel, SourceInteger.Buffer, 0);
            al.DeleteBuffers(feed.Buffers);
        }
    }

    public void Dispose()
    {
        lock (gate) isClosed = true;
    }

    void Run()
    {
        while (true)
        {
            Thread.Sleep(MillisecondsBetweenRounds);
            lock (gate)
            {
                if (isClosed) return;
                Refill();
            }
        }
    }

    /// Channels that have run dry go on together, which keeps the layers of the music in step.
    void Refill()
    {
        uint* dry = stackalloc uint[feeds.Count];
        int dryCount = 0;
        foreach (var feed in feeds)
        {
            al.GetSourceProperty(feed.Channel, GetSourceInteger.BuffersProcessed, out int played);
            bool hasMore = false;
            for (int i = 0; i < played; i++)
            {
                uint buffer;
                al.SourceUnqueueBuffers(feed.Channel, 1, &buffer);
                hasMore |= Queue(feed, buffer);
            }
            if (hasMore && played == BuffersAhead) dry[dryCount++] = feed.Channel;
        }
        if (dryCount > 0) al.SourcePlay(dryCount, dry);
    }

    /// False at the end of a take that does not loop.
    bool Queue(Feed feed, uint buffer)
    {
        int count = feed.Take.File!.Read(feed.Next, second.AsSpan(0, Clip.SampleRate * feed.Take.Channels), feed.Loops);
        if (count == 0) return false;
        feed.Next += count;
        fixed (short* samples = second) al.BufferData(buffer, feed.Take.Format, samples, count * sizeof(short), Clip.SampleRate);
        al.SourceQueueBuffers(feed.Channel, 1, &buffer);
        return true;
    }
}
