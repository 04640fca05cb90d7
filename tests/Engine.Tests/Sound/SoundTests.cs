/*
 * Checks sound in two ways: how sources, the mixer and scene loading behave over time, and whether
 * the generated clips keep to limits for level, clicks and loudness. The first kind advances the
 * world by frames or seconds and reads the state of sources and groups. The second reads the
 * 16-bit samples of the takes, mostly turned into a Signal for one channel, and measures them
 * directly.
 */
using Halvex.Art;

namespace Halvex.Tests;

public class SoundTests : WorldTest
{
    static SoundGroup Group(string name) => Resources.Load<SoundGroup>("Sound/Mixer/" + name)!;

    /// <summary>
    /// Samples of the channels alternate, so in stereo channel 1 takes the indices 1, 3, 5 and so
    /// on. Dividing by 32767 brings them to about -1 to 1. The result is a new signal, and changing
    /// it leaves the take as it was.
    /// </summary>
    static Signal Heard(Take take, int channel = 0) =>
        new([.. take.Samples.Where((_, i) => i % take.Channels == channel).Select(sample => sample / 32767f)]);

    /// <summary>
    /// One channel of zeros, for tests in which only the length matters.
    /// </summary>
    static Clip Silence(float seconds) => new(() => [new(new short[(int)(seconds * Clip.SampleRate)], 1)]);

    static Take[] Takes(string name) => Resources.Load<Clip>(Sounds.Folder + name)!.Takes;

    [Fact]
    public void A_source_keeps_its_time_without_a_sound_card()
    {
        var source = new SceneObject().Add<SoundSource>();
        source.Clip = Silence(1);
        // At double pitch the clip of one second lasts 0.5 seconds. It plays for 0.4, the paused
        // second does not count, and the 0.15 after resuming takes it past its end.
        source.Pitch = 2;
        source.Play();
        Seconds(0.4f);
        source.Pause();
        Seconds(1);
        source.Resume();
        Frames();
        Assert.True(source.IsPlaying);
        Seconds(0.15f);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_slow_frame_before_a_short_sound_does_not_cut_it_off()
    {
        var source = new SceneObject().Add<SoundSource>();
        source.PlayOnce(Silence(0.06f));
        // This step is longer than the whole sound of 0.06 seconds. If its time were counted as
        // played, the source would have stopped already.
        World.Step(0.1f);
        Frames(3);
        Assert.True(source.IsPlaying);
    }

    [Fact]
    public void A_scene_waits_for_its_sounds_but_not_for_music_that_may_set_in_late()
    {
        using ManualResetEventSlim sceneIsThere = new();
        bool isShotMade = false, isMusicMade = false;
        Resources.Provide("Test/Shot", () => new Clip(() =>
        {
            Thread.Sleep(100);
            isShotMade = true;
            return [new(new short[10], 1)];
        }));
        Resources.Provide("Test/Music", () => new Clip(() =>
        {
            // The event is set only after the assertion, so music can not be ready by then. If the
            // scene did wait for it, the timeout would end the wait and the test would fail
            // instead of hanging.
            sceneIsThere.Wait(TimeSpan.FromSeconds(10));
            isMusicMade = true;
            return [new(new short[10], 1)];
        }, maySetInLate: true));
        Resources.AddText("Scenes/menu", """
            <scene>
              <object><SoundSource clip="Test/Shot"/></object>
              <object><SoundSource clip="Test/Music" loop="true" playsOnStart="true"/></object>
            </scene>
            """);
        App.IsHeadless = false;
        Warmup.ShowWait = _ => { };
        Sound.Open();
        try
        {
            Scene.Load("menu");
            Frames();
            Assert.Equal((true, false), (isShotMade, isMusicMade));
        }
        finally
        {
            // Comes before closing, so that the making of the music does not have to sit out its
            // ten seconds.
            sceneIsThere.Set();
            Sound.Close();
        }
    }

    [Fact]
    public void Snapshots_fade_on_real_time_and_a_parameter_silences_its_branch()
    {
        float full = Group("Layer3").Gain;
        // Game time stands still, so the fade can only get on by real time.
        Time.Scale = 0;
        Resources.Load<Snapshot>("Sound/Mixer/MusicLoop2")!.TransitionTo(1);
        Seconds(0.5f);
        // Halfway through a fade of one second the gain itself is halved, so it falls in a
        // straight line.
        Assert.Equal(full / 2, Group("Layer3").Gain, 0.02);
        Seconds(0.6f);
        Assert.Equal((full, 0), (Group("Layer2").Gain, Group("Layer3").Gain));

        Mixer.SetParameter("MusicVolume", Mixer.Off);
        Assert.Equal(0, Group("Layer1").Gain);
        Assert.True(Group("Impacts").Gain > 0);
    }

    [Fact]
    public void An_explosion_ducks_the_music_for_a_while()
    {
        float before = Group("Layer1").Gain;
        Sound.Play(new(() => [new(new short[10], 1)]) { Group = Group("Explosions") });
        // Measured right after Play with no frame in between, so the music must be lowered inside
        // the call. After 1.5 seconds it is back at exactly the old gain.
        Assert.Equal(before * Mixer.ToGain(-8), Group("Layer1").Gain, 0.001);
        Seconds(1.5f);
        Assert.Equal(before, Group("Layer1").Gain);
    }

    [Fact]
    public void Every_sound_is_audible_unclipped_and_without_a_click_at_its_end()
    {
        // The clips are all loaded on the test's own thread while the list is built. Only the
        // making of their takes, which reading Takes sets off, is spread over several threads.
        Parallel.ForEach([.. Sounds.Names.Select(name => Resources.Load<Clip>(Sounds.Folder + name)!)], clip => _ = clip.Takes);
        foreach (string name in Sounds.Names)
        {
            foreach (var take in Takes(name))
            {
                short[] samples = take.Samples;
                // Widened to int first, because Math.Abs throws for the lowest short, -32768.
                int peak = samples.Max(sample => Math.Abs((int)sample));
                // Skipping by the number of channels compares a sample with the next one of the
                // same channel, not with its neighbour on the other side.
                int steepest = samples.Zip(samples.Skip(take.Channels), (before, after) => Math.Abs(after - before)).Max();
                int atSeam = Math.Abs(samples[^take.Channels] - samples[0]);
                Assert.True(peak is > 1500 and < 30000, $"{name} peaks at {peak}");
                // The jump from the end to the start may be as large as the steepest step within
                // the sound, or as the first sample. A sound that starts hard at 4000 and ends at
                // 0 jumps by 4000 and passes.
                Assert.True(atSeam <= Math.Max(steepest, Math.Abs((int)samples[0])), $"{name} jumps at its end");
            }
        }
    }

    [Fact]
    public void A_loop_goes_on_without_a_click()
    {
        // The number of samples in a hundredth of a second, the stretch looked at on either side
        // of the seam.
        const int nearby = Clip.SampleRate / 100;
        foreach (string name in Sounds.Names)
        {
            var heard = Heard(Takes(name)[0]).Samples;
            float Steepest(Range part) => heard[part].Zip(heard[part].Skip(1), (a, b) => Math.Abs(b - a)).Max();
            var (before, after) = (Steepest(^nearby..), Steepest(..nearby));
            // Whatever is no loop fades away.
            if (before < 0.002f) continue;
            float atSeam = Math.Abs(heard[0] - heard[^1]);
            // The calmer side sets the limit: with steepest steps of 0.01 before and 0.03 after
            // the seam, the jump must stay below 0.02.
            Assert.True(atSeam < 2 * Math.Min(before, after), $"{name} clicks at its seam");
        }
    }

    [Fact]
    public void A_place_is_heard_on_small_speakers_too()
    {
        foreach (string name in Sounds.Names.Where(name => name.StartsWith("place/") && Takes(name)[0].Length >= 15))
        {
            var (left, right) = (Heard(Takes(name)[0]), Heard(Takes(name)[0], 1));
            // The whole is measured before the filters are applied, so it holds the full sound in
            // any case.
            double whole = Loudness.OfPiece(left, right), small = Loudness.OfPiece(left.HighPass(150), right.HighPass(150));
            Assert.True(whole - small < 4, $"{name} loses {whole - small:0.0} dB without its lowest notes");
        }
    }

    [Fact]
    public void A_rifle_shot_is_as_loud_as_it_should_be_and_no_bass_drum()
    {
        foreach (var shot in Takes("weapon/rifle").Select(take => Heard(take)))
        {
            Assert.Equal(-12, Loudness.OfHit(shot), 0.5);
            // Filters a copy, so the right side still measures the full shot. Losing 4 dB or more
            // without the range below 250 would mean that the shot lives on its bass.
            Assert.True(Loudness.OfHit(shot.Copy().HighPass(250)) > Loudness.OfHit(shot) - 4);
        }
    }

    [Theory]
    [InlineData("mission", 96)]
    [InlineData("sniper", 72)]
    [InlineData("bazooka", 76.8)]
    [InlineData("drone", 64)]
    [InlineData("cold", 600 / 7.0)]
    [InlineData("deep", 80)]
    public void A_missions_layers_are_equally_long_and_together_as_loud_as_planned(string song, double seconds)
    {
        Take[] layers = [.. new[] { 1, 2, 3 }.Select(layer => Takes($"music/{song}_{layer}")[0])];
        // Adds up one channel of the three layers, as they sound when played together. Heard gives
        // fresh signals on each call, so the sums for left and right do not disturb each other.
        Signal Sum(int channel) => layers.Select(layer => Heard(layer, channel)).Aggregate((sum, layer) => sum.Add(layer));

        // Times 2 because the samples of both channels stand in one array. Equal lengths keep the
        // layers together when they repeat.
        Assert.All(layers, layer => Assert.Equal(Signal.Count(seconds) * 2, layer.Samples.Length));
        Assert.Equal(-17.5, Loudness.OfPiece(Sum(0), Sum(1)), 0.3);
        // The first layer also has to carry the music alone, so it gets its own target, with more
        // room than the sum.
        Assert.Equal(-23, Loudness.OfPiece(Heard(layers[0], 0), Heard(layers[0], 1)), 1.5);
    }
}
