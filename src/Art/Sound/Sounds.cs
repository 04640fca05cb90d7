using System.Runtime.InteropServices;

namespace Halvex.Art;

/// All clips, as "Sounds/weapon/rifle" and so on.
/// A family is one sound in several takes, all brought to the same felt loudness.
public static class Sounds
{
    public const string Folder = "Sounds/";

    /// Lower than this is only felt, and takes room from what is heard.
    const double LowestHertz = 25;

    const double PlaceLoudness = -16;

    static readonly Dictionary<string, Lazy<Take[]>> Recordings = [];

    public static IEnumerable<string> Names => Recordings.Keys;

    public static void Register()
    {
        AddWeapons();
        AddImpacts();
        AddPeople();
        AddInterface();
        Add("place/jungle", "Places", -7, () => [Place(PlaceSounds.Jungle(new(3)))]);
        Loop("place/river", "Places", -20, PlaceSounds.River);
        Songs.Register();
    }

    /// Makes or reads all sounds on other threads, so that none is missing when it is first played.
    public static Task PrepareAll()
    {
        var halfTheCores = new ParallelOptions { MaxDegreeOfParallelism = Math.Max(Environment.ProcessorCount / 2, 1) };
        return Task.Run(() => Parallel.ForEach(Recordings.Values, halfTheCores, takes => _ = takes.Value));
    }

    /// Offers a family under another path, in another group or louder. With a number, only that one of its takes.
    public static void Alias(string path, string family, string group, float decibels = 0, int? take = null) =>
        Provide(path, group, decibels, variation: 1, () =>
        {
            var all = Takes(family);
            return take is { } number ? [all[number % all.Length]] : all;
        });

    internal static void Add(
        string name, string group, float decibels, Func<Take[]> make, float variation = 0, Func<string>? version = null)
    {
        Recordings[name] = new(() => ArtCache.Get("Sound", name + version?.Invoke(), make, Write, Read));
        Provide(Folder + name, group, decibels, variation, () => Takes(name));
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

    static Take[] Takes(string name) => Recordings[name].Value;

    static void Provide(string path, string group, float decibels, float variation, Func<Take[]> takes) =>
        Resources.Provide(path, () => new Clip(takes)
        {
            Group = Resources.Load<SoundGroup>("Sound/Mixer/" + group),
            Decibels = decibels,
            Variation = variation,
        });

    static void AddWeapons()
    {
        Firearm("rifle", -12, Gun.Rifle);
        Firearm("oldrifle", -11.5, Gun.OldRifle);
        Firearm("shotgun", -10.5, Gun.Shotgun);
        Firearm("sniper", -10.5, Gun.Sniper);
        Firearm("pistol", -13, Gun.Pistol);
        Firearm("machinegun", -11.5, Gun.MachineGun);
        Firearm("launcher", -12, Gun.Launcher);

        Family("weapon/crossbow", "OwnGun", -15, WeaponSounds.Crossbow);
        Family("weapon/rocket_launch", "OwnGun", -11.5, WeaponSounds.RocketLaunch, takes: 3);
        Loop("weapon/rocket_flight", "EnemyGuns", -14, WeaponSounds.RocketFlight);
        Family("weapon/rocket_explosion", "Explosions", -9.5, s => WeaponSounds.Explosion(s, 1.25), takes: 3);
        Family("weapon/grenade_near", "Explosions", -10, s => WeaponSounds.Explosion(s, 0.9), takes: 3);
        Family("weapon/grenade_far", "Explosions", -15, WeaponSounds.FarExplosion, takes: 3);
        Family("weapon/charge", "Handling", -17, WeaponSounds.Charge, takes: 2);
        Family("weapon/dry", "Handling", -20, WeaponSounds.Dry);
        Family("weapon/pin", "Handling", -19, WeaponSounds.Pin, takes: 3);
        Family("weapon/throw", "Handling", -19, MoveSounds.Throw, takes: 3);
        Family("weapon/mag_out", "Handling", -18, WeaponSounds.MagazineOut);
        Family("weapon/mag_in", "Handling", -17, WeaponSounds.MagazineIn);
        Family("weapon/bolt", "Handling", -17, WeaponSounds.Bolt);
        Family("weapon/reload", "Handling", -17, WeaponSounds.Reload, takes: 3);
    }

    static void AddImpacts()
    {
        Family("impact/metal", "Impacts", -14, ImpactSounds.Metal, takes: 10);
        Family("impact/concrete", "Impacts", -14, ImpactSounds.Concrete);
        Family("impact/glass", "Impacts", -14, ImpactSounds.Glass);
        Family("impact/wood", "Impacts", -14, ImpactSounds.Wood);
        Family("impact/sand", "Impacts", -14, ImpactSounds.Sand);
        Family("impact/water", "Impacts", -15, ImpactSounds.Water);
        Family("impact/body", "Impacts", -15, ImpactSounds.Body);
        Family("impact/headshot", "Impacts", -12, ImpactSounds.Helmet);
        Family("impact/whizz", "Impacts", -15, ImpactSounds.Whizz, takes: 10);
        Family("impact/ricochet", "Impacts", -15, ImpactSounds.Ricochet);
        Family("impact/casing", "Impacts", -20, ImpactSounds.Casing);
        Family("impact/crate_break", "Impacts", -11, ImpactSounds.CrateBreaks);
        Family("impact/glass_break", "Impacts", -12, ImpactSounds.PaneBreaks, takes: 3);
        Family("impact/pot_break", "Impacts", -12, ImpactSounds.PotBreaks, takes: 3);
        Family("impact/bag_break", "Impacts", -13, ImpactSounds.BagBursts, takes: 3);
        Family("impact/barrel_explosion", "Explosions", -10, ImpactSounds.BarrelExplodes, takes: 3);
    }

    static void AddPeople()
    {
        Family("move/step_earth", "Steps", -20, MoveSounds.Earth);
        Family("move/step_gravel", "Steps", -20, MoveSounds.Gravel);
        Family("move/step_wood", "Steps", -20, MoveSounds.Plank);
        Family("move/step_metal", "Steps", -20, MoveSounds.Grate);
        Family("move/step_snow", "Steps", -20, MoveSounds.Snow);
        Family("move/cloth", "Steps", -26, MoveSounds.Cloth);
        Family("move/roll", "Steps", -18, MoveSounds.Slide, takes: 3);
        Family("move/whoosh", "Handling", -14, MoveSounds.Whoosh);

        foreach (var (name, speaker) in new[] { ("a", Speaker.Middle), ("b", Speaker.Deep), ("c", Speaker.High) })
        {
            Family($"voice/{name}_effort", "Voices", -17, speaker.Effort, takes: 4);
            Family($"voice/{name}_hurt", "Voices", -15, speaker.Hurt, takes: 4);
            Family($"voice/{name}_death", "Voices", -15, speaker.Death, takes: 3);
            Family($"voice/{name}_alarm", "Voices", -14, speaker.Alarm, takes: 3);
            Family($"voice/{name}_doubt", "Voices", -17, speaker.Doubt, takes: 3);
        }
    }

    static void AddInterface()
    {
        Cue("press", -20, InterfaceSounds.Press);
        Cue("back", -20, InterfaceSounds.Back);
        Cue("confirm", -18, InterfaceSounds.Confirm);
        Cue("locked", -18, InterfaceSounds.Locked);
        Cue("tick", -22, InterfaceSounds.Tick);
        Cue("hit", -19, InterfaceSounds.Hit);
        Cue("kill", -15, InterfaceSounds.Kill);
        Cue("reward", -16, InterfaceSounds.Reward);
        Cue("card", -20, InterfaceSounds.Card);
        Cue("card_rare", -15, InterfaceSounds.RareCard);
        Cue("level_up", -14, InterfaceSounds.LevelUp);
        Cue("detected", -13, InterfaceSounds.Detected);
        Loop("ui/heartbeat", "Interface", -18, InterfaceSounds.Heartbeat);
    }

    static void Firearm(string name, double loudness, Gun gun)
    {
        Family($"weapon/{name}", "OwnGun", loudness, gun.Shot);
        Alias($"{Folder}enemy/{name}", $"weapon/{name}", "EnemyGuns");
    }

    static void Cue(string name, double loudness, Func<Synth, Signal> make) =>
        Family($"ui/{name}", "Interface", loudness, make, takes: 1);

    static void Family(string name, string group, double loudness, Func<Synth, Signal> make, int takes = 5)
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

    static void Loop(string name, string group, double loudness, Func<Synth, Signal> make) => Add(name, group, 0, () =>
    {
        var sound = make(new(Synth.SeedOf(name))).Seamless(loop => loop.HighPass(LowestHertz));
        return [Record(Loudness.Fit(sound, loudness))];
    });

    static Take Place(SoundStage stage) => stage.Narrow(0.17).ToTake(PlaceLoudness - stage.Loudness);

    static void Write(BinaryWriter writer, Take[] takes)
    {
        writer.Write(takes.Length);
        foreach (var take in takes)
        {
            writer.Write(take.Samples.Length);
            writer.Write(take.Channels);
            writer.Write(MemoryMarshal.AsBytes(take.Samples.AsSpan()));
        }
    }

    static Take[] Read(BinaryReader reader) => [.. Enumerable.Range(0, reader.ReadInt32()).Select(_ =>
    {
        var take = new Take(GC.AllocateUninitializedArray<short>(reader.ReadInt32()), reader.ReadInt32());
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(take.Samples.AsSpan()));
        return take;
    })];
}
