using System.Reflection;

namespace Halvex.Art;

/// All clips, as "Sounds/weapon/rifle" and so on.
/// A family is one sound in several takes, all brought to the same felt loudness.
public static class Sounds
{
    public const string Folder = "Sounds/";

    /// Lower than this is only felt, and takes room from what is heard.
    const double LowestHertz = 25;

    /// A place never pauses, so what small speakers can't play would only take room from the rest.
    const double LowestHertzOfPlace = 40;

    const double PlaceLoudness = -16;

    static readonly Dictionary<string, Recording> Recordings = [];

    // The class whose list is being registered; a change in it makes its sounds again.
    static Type maker = typeof(Sounds);

    public static IEnumerable<string> Names => Recordings.Keys;

    public static void Register()
    {
        var methods = typeof(Sounds).Assembly.GetTypes().Where(type => !type.IsNested)
            .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.NonPublic));
        Recordings.Clear();
        foreach (var list in methods.Where(method => method.IsDefined(typeof(SoundListAttribute))))
        {
            maker = list.DeclaringType!;
            list.Invoke(null, null);
        }
    }

    /// Code asks for many short sounds only in the moment in which it plays them. That is time enough to read one, but
    /// not to make it.
    public static void MakeShortOnes()
    {
        foreach (var (name, recording) in Recordings)
            if (!name.StartsWith("music/") && !name.StartsWith("place/")) recording.PutOnDisk();
    }

    /// Gives back what long sounds were made from.
    public static void ForgetWork() => Songs.Forget();

    /// Offers a family under another path, in another group or louder.
    public static void Alias(string path, string family, string group, float decibels = 0) =>
        Resources.Provide(path, () => MakeClip(family, group, decibels));

    internal static void Add(
        string name, string group, float decibels, Func<Take[]> make, float variation = 0, Func<string>? version = null,
        bool maySetInLate = false)
    {
        var recording = new Recording(maker, name, version, make) { Variation = variation, MaySetInLate = maySetInLate };
        if (!Recordings.TryAdd(name, recording))
            Log.Error($"Two sounds are called \"{name}\"; expected one of them to be renamed.");
        Alias(Folder + name, name, group, decibels);
    }

    internal static Take Record(params Signal[] channels)
    {
        short[] samples = new short[channels[0].Samples.Length * channels.Length];
        for (int i = 0; i < samples.Length; i++)
        {
            float sample = channels[i % channels.Length].Samples[i / channels.Length];
            samples[i] = (short)MathF.Round(Math.Clamp(sample, -1, 1) * short.MaxValue);
        }
        return new(samples, channels.Length);
    }

    static Clip MakeClip(string family, string group, float decibels) =>
        new(() => Recordings[family].Takes, Recordings[family].MaySetInLate)
        {
            Group = Resources.Load<SoundGroup>("Sound/Mixer/" + group),
            Decibels = decibels,
            Variation = Recordings[family].Variation,
        };

    internal static void Cue(string name, double loudness, Func<Synth, Signal> make, string group = "Interface") =>
        Family($"ui/{name}", group, loudness, make, takes: 1);

    internal static void Family(string name, string group, double loudness, Func<Synth, Signal> make, int takes = 5)
    {
        const int SeedsApart = 7919;
        Take Make(int number)
        {
            var sound = make(new(Synth.SeedOf(name) + number * SeedsApart));
            return Record(Loudness.Fit(sound.HighPass(LowestHertz).Fade(0, 0.004), loudness));
        }

        // A lone take is in tune with the music, so it does not stray.
        Add(name, group, 0, () => [.. Enumerable.Range(1, takes).Select(Make)], variation: takes > 1 ? 1 : 0);
    }

    internal static void Loop(string name, string group, double loudness, Func<Synth, Signal> make) => Add(name, group, 0, () =>
    {
        var sound = make(new(Synth.SeedOf(name))).Seamless(loop => loop.HighPass(LowestHertz));
        return [Record(Loudness.Fit(sound, loudness))];
    });

    /// The stereo bed of a place, as "Sounds/place/jungle".
    internal static void Place(string name, float decibels, Func<SoundStage> make) =>
        Add($"place/{name}", "Places", decibels, () =>
        {
            var stage = make().HighPass(LowestHertzOfPlace);
            return [stage.Narrow(0.17).ToTake(PlaceLoudness - stage.Loudness)];
        });
}
