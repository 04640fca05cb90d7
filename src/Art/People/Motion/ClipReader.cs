/*
 * Parses motion text line by line into named poses and clip drafts, and bakes the drafts into a
 * MotionLibrary. Each line becomes a queue of words from which the helpers take what they need at
 * the front, so the order of reads is the order of words in the file. A "clip" header makes its
 * draft the current one, and the lines below it add to that draft. Bake comes after the last Read.
 * Mistakes travel as FormatException up to Read, which logs them and goes on with the next line.
 */
using System.Globalization;

namespace Halvex.Art;

/// Reads the text files in which people's motions are written. The format is explained at the top of content/Clips/poses.txt.
public sealed class ClipReader
{
    /// <summary>
    /// The words of a pose are kept unparsed, so a mistake in them is reported at the line that
    /// uses the pose.
    /// </summary>
    readonly Dictionary<string, string[]> poses = [];
    readonly Dictionary<string, ClipDraft> drafts = [];

    /// <summary>
    /// The clip that lines now add to. Read does not reset it, so it carries over from one file to
    /// the next.
    /// </summary>
    ClipDraft? draft;

    ClipDraft Draft => draft ?? throw new FormatException("expected \"clip\" or \"def\" first");

    /// All files of content/Clips, the shared poses first.
    public static MotionLibrary ReadAll()
    {
        var reader = new ClipReader();
        var files = Resources.AllFiles.Where(file => file.Path.StartsWith("Clips/") && file.Extension == ".txt");
        // False sorts before true, which puts the poses first. The sort is stable, so the other
        // files keep their order.
        foreach (var file in files.OrderBy(file => file.Path != "Clips/poses")) reader.Read(file);
        return reader.Bake();
    }

    /// Poses and clips of earlier files are known to later ones.
    public void Read(ContentFile file)
    {
        string[] lines = file.Text.Split('\n');
        for (int i = 0; i < lines.Length; i++)
        {
            // Drops everything from # on. The null separator splits at white space, which also
            // removes the \r of Windows line ends.
            var words = new Queue<string>(lines[i].Split('#')[0].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));
            try
            {
                if (words.Count > 0) ReadLine(words);
            }
            catch (FormatException problem)
            {
                // A mistake costs only the rest of its line; what the line had already set stays
                // set.
                Log.Error(file.Mistake(i + 1, problem.Message).Message);
            }
        }
    }

    /// <summary>
    /// Drafts are baked in parallel, so ClipDraft.Bake must not write to anything that drafts
    /// share.
    /// </summary>
    public MotionLibrary Bake() => new(drafts.AsParallel().ToDictionary(pair => pair.Key, pair => pair.Value.Bake()));

    void ReadLine(Queue<string> words)
    {
        string first = Word(words);
        switch (first)
        {
            case "def": poses[Word(words)] = [.. words]; break;
            case "clip": ReadHeader(words); break;
            case "L": Draft.LeftFoot.Plants.Add(ReadPlant(words)); break;
            case "R": Draft.RightFoot.Plants.Add(ReadPlant(words)); break;
            case "HL": Draft.LeftSupports.Add(ReadSupport(words)); break;
            case "HR": Draft.RightSupports.Add(ReadSupport(words)); break;
            case "step": ReadStep(words); break;
            case "spring": Draft.Springs[Channel(Word(words)).Name] = ReadSpring(words); break;
            case "call": Draft.Marks.Add(new Mark(Number(words), Word(words))); break;
            // Any other line must start with a time: "0.5!" gives 0.5 with Impact, a bare "0.5"
            // gives Smooth. A misspelt keyword lands here too and is reported as a bad number.
            default: ReadKeys(Parse(first.TrimEnd('!', '-', '~')), EaseOf(first[^1]), words); break;
        }
    }

    void ReadHeader(Queue<string> words)
    {
        string name = Word(words);
        // Becomes current before it is checked, so the lines below a header rejected further down
        // do not spill into the clip before it. A rejected draft never enters `drafts` and is not
        // baked.
        draft = new ClipDraft(name);
        while (words.TryDequeue(out string? word))
        {
            switch (word)
            {
                case "len": draft.Length = Number(words); break;
                case "speed": draft.Pace = Number(words); break;
                case "loop": draft.Loops = true; break;
                case "mirror": draft.Mirrors = true; break;
                case "swap": draft.Mirrors = draft.SwapsArms = true; break;
                case "add": draft.Usage = ClipDraft.Use.Add; break;
                case "upper": draft.Usage = ClipDraft.Use.Upper; break;
                case "over": draft.Usage = ClipDraft.Use.Over; break;
                default: throw Unknown(word, "len, speed, loop, mirror, swap, add, upper or over");
            }
        }
        if (draft.Length <= 0) throw new FormatException("expected \"len\" and the clip's seconds");
        if (!drafts.TryAdd(name, draft)) throw new FormatException($"there is a clip \"{name}\" already");
    }

    Footwork.Plant ReadPlant(Queue<string> words)
    {
        var (from, to) = (Number(words), Number(words));
        // Lift and Kick are copied from the step settings in force now, so a "step" line changes
        // them only for plants below it. "0 0.4 0.12 0.3" rests from 0 to 0.4 at x 0.12 and z 0.3.
        var plant = new Footwork.Plant(from, to, new Vector3(Number(words), 0, Number(words)), Draft.Step.Lift, Draft.Step.Kick);
        while (words.TryDequeue(out string? word))
        {
            float value = Number(words);
            plant = word switch
            {
                "yaw" => plant with { Yaw = value },
                "heel" => plant with { Heel = value },
                "y" => plant with { Place = plant.Place with { Y = value } },
                "lift" => plant with { Lift = value },
                "kick" => plant with { Kick = value },
                "side" => plant with { Side = value },
                "ride" => plant with { Rides = value > 0 },
                _ => throw Unknown(word, "yaw, heel, y, lift, kick, side or ride"),
            };
        }
        return plant;
    }

    void ReadStep(Queue<string> words)
    {
        while (words.TryDequeue(out string? word))
        {
            float value = Number(words);
            Draft.Step = word switch
            {
                "strike" => Draft.Step with { Strike = value },
                "off" => Draft.Step with { Off = value },
                "striketime" => Draft.Step with { StrikeTime = value },
                "offtime" => Draft.Step with { OffTime = value },
                "lift" => Draft.Step with { Lift = value },
                "kick" => Draft.Step with { Kick = value },
                _ => throw Unknown(word, "strike, off, striketime, offtime, lift or kick"),
            };
        }
    }

    void ReadKeys(float time, KeyTrack.Ease ease, Queue<string> words)
    {
        while (words.TryDequeue(out string? word))
        {
            if (word.StartsWith('='))
            {
                string[] pose = poses.GetValueOrDefault(word[1..]) ?? throw Unknown(word, "a pose that was defined before");
                // A queue of its own keeps the pose's last channel from taking numbers off this
                // line, and leaves the stored words whole for the next use.
                ReadKeys(time, ease, new Queue<string>(pose));
                continue;
            }

            var channel = Channel(word);
            // Each number has its own index: "chest" starts at 6 and is three wide, so its values
            // go to 6, 7 and 8.
            for (int part = 0; part < channel.Width; part++) Draft.SetKey(channel.Start + part, new(time, Number(words), ease));
        }
    }

    static ClipDraft.Support ReadSupport(Queue<string> words) =>
        new(Number(words), Number(words), new Vector3(Number(words), Number(words), Number(words)));

    static PoseChannels.Spring ReadSpring(Queue<string> words) =>
        new(Number(words), Number(words), words.Count > 0 ? Number(words) : 0);

    static KeyTrack.Ease EaseOf(char sign) => sign switch
    {
        '!' => KeyTrack.Ease.Impact,
        '-' => KeyTrack.Ease.Straight,
        '~' => KeyTrack.Ease.Through,
        _ => KeyTrack.Ease.Smooth,
    };

    static PoseChannels.Channel Channel(string name) =>
        PoseChannels.ByName.GetValueOrDefault(name) ?? throw Unknown(name, "a channel");

    static string Word(Queue<string> words) =>
        words.TryDequeue(out string? word) ? word : throw new FormatException("the line ends too early");

    static float Number(Queue<string> words) => Parse(Word(words));

    /// <summary>
    /// The invariant culture keeps the point as decimal sign whatever the machine's language.
    /// </summary>
    static float Parse(string word) =>
        float.TryParse(word, CultureInfo.InvariantCulture, out float value) ? value : throw Unknown(word, "a number");

    static FormatException Unknown(string word, string expected) => new($"expected {expected}, found \"{word}\"");
}
