/*
 * Turns the command line into one object of settings, and turns bad input into a FormatException
 * that names the option. Parse puts the words in a queue and hands each option name to Take, which
 * fetches a value through a callback only if that option has one. Small checkers turn the text
 * into a value or throw. Rules that join several options are tested after the last word, so the
 * options may come in any order. Names of scenes, missions and exhibits are checked here too, not
 * when they are first used.
 */
using System.Globalization;
using Halvex.Game;

namespace Halvex.Desktop;

/// The command line.
public sealed class Options
{
    /// <summary>
    /// The indentation of the closing quotes is cut from each line, so they set the left margin.
    /// The text is kept by hand: a new case in Take needs its line here.
    /// </summary>
    public const string Usage = """
        Halvex [options]
          --scene NAME       start in this scene, or in the scene file of that name
          --mission ID       start in this mission: of the campaign, a side line, an event or a cup
          --exhibit NAME     start in this exhibit of the workshop; --scene workshop lists them all
          --tour N           visit every place and screen, and draw each for N frames; --shot saves a picture of each.
                             With --edition only the screens, since the places are the same.
          --won ID           the campaign is won up to this mission, and the player holds what is usual there;
                             without --data this plays on a scratch folder
          --hard             the mission is played in hard mode, with what is usual there
          --edition NAME     make the progress that of an earlier install, which shows other features
          --clock "2027-01-05 12:00"
                             the wall clock starts at this local time
          --data FOLDER      where saved files and preferences live
          --seed N           make the run repeatable
          --frames N         quit after N frames
          --until STATE      quit when the mission is won, lost, or ended either way; campaign: when its last is won,
                             and the bot collects and buys what it needs on the way
          --speed N          game time per real time, in fixed steps; 0 is as fast as it can
          --draw-every N     with --speed: draw only a few frames in a row out of every N, to measure a long run
          --shot FILE        save the last frame as PNG
          --shot-every N     save every Nth frame instead, numbered; --shot-from N skips the first ones
          --size WxH         the window's size
          --quality N        the graphics level, as if chosen in the options: 0 low, 1 medium, 2 high
          --headless         no window, no graphics card, no sound
          --bot              the bot plays; with --bot-holds-fire it never shoots
          --bot-aim NAME     steady, or shaky: the bot plays as an ordinary player does
          --keys "30:Enter 90:+MouseLeft 120:-MouseLeft 40:click=640,360 50:turn=20,0"
                             input at given frames; clicks count from the top left
          --random-input     click, type and turn without sense, to find screens that break or hold the player
          --eye "x y z" --target "x y z" [--fov N]
                             look through a free camera
          --report           print the run's numbers at the end
          --developer        offer the cheats in the options
          --verbose          log more than warnings and errors
        """;

    /// <summary>
    /// In the nullable fields null means that the option was not given, which differs from a given
    /// zero: Speed 0 is a choice, Speed null is none.
    /// </summary>
    public string? Scene;
    public string? Mission;
    public int? Tour;
    public Milestone? Won;
    public bool IsHard;
    public Edition? Edition;
    public DateTime? UtcClock;
    public string? Data;
    public int? Seed;
    public int? Frames;
    public string? Until;
    public float? Speed;
    /// <summary>
    /// Zero, the default, leaves it off.
    /// </summary>
    public int DrawEvery;
    public string? Shot;
    public int ShotEvery;
    public int ShotFrom;
    public Vector2? Size;
    public int? Quality;
    public bool IsHeadless;
    public bool HasBot;
    public bool BotHoldsFire;
    public BotAim BotAim = BotAim.Steady;
    public ScriptedInput Keys = new("");
    public bool HasRandomInput;
    public Vector3? Eye;
    /// <summary>
    /// Unlike Eye it has a default, the origin, so --eye alone is enough to aim the camera.
    /// </summary>
    public Vector3 Target;
    public float FieldOfView = 43;
    public bool WantsReport;
    public bool IsDeveloper;
    public bool IsVerbose;
    public bool WantsHelp;

    /// Such a run would overwrite the player's progress, so it gets a folder that is thrown away.
    public bool NeedsScratchFolder => Workshop.Owns(Scene) || (Won != null && Data == null);

    /// Names are looked up in the content, which must be known by now.
    public static Options Parse(IEnumerable<string> arguments)
    {
        var options = new Options();
        var left = new Queue<string>(arguments);
        // It draws on the same queue as the loop below, so a value taken here is not read again as
        // an option. The next word is taken whatever it looks like, which lets a negative seed
        // such as -5 through.
        string NextValue() => left.TryDequeue(out string? value) ? value : throw new FormatException("a value is missing");

        while (left.TryDequeue(out string? name))
        {
            try
            {
                options.Take(name, NextValue);
            }
            catch (Exception mistake) when (mistake is FormatException or OverflowException or ArgumentException)
            {
                // The checkers do not know which option they serve, so the name is put in front
                // here: "--tour -1" ends as "--tour: it cannot be negative". Other kinds of
                // exception pass through unchanged.
                throw new FormatException($"{name}: {mistake.Message}");
            }
        }

        // These wait for the end of the loop because the partner may come later, as in
        // "--shot-every 10 --shot a.png".
        if (options.Shot != null && options.IsHeadless) throw new FormatException("--shot needs a window, so not --headless");
        if (options.ShotEvery > 0 && options.Shot == null) throw new FormatException("--shot-every needs --shot");
        // Tests for null and not for zero, so --speed 0 counts as given.
        if (options.DrawEvery > 0 && options.Speed == null) throw new FormatException("--draw-every needs --speed");
        return options;
    }

    /// The options that start a mission with what a player holds when he meets it.
    public static string StartOf(string mission) =>
        Milestone.Before(mission) is { } won ? $"--mission {mission} --won {won.Name}" : $"--mission {mission}";

    /// <summary>
    /// Zero is allowed; only negative numbers are refused.
    /// </summary>
    static int Count(string text)
    {
        int count = Values.Parse<int>(text);
        return count >= 0 ? count : throw new FormatException("it cannot be negative");
    }

    /// <summary>
    /// The comparison is exact, so "Won" is not taken for "won".
    /// </summary>
    static string OneOf(string text, params string[] names) => names.Contains(text) ? text : throw NoneOf(text, names);

    /// <summary>
    /// OneOf has refused all but two names, so what is not shaky must be steady.
    /// </summary>
    static BotAim AimNamed(string text) => OneOf(text, "steady", "shaky") == "shaky" ? BotAim.Shaky : BotAim.Steady;

    /// <summary>
    /// Returns the exception instead of throwing it, so that callers can throw it inside an
    /// expression.
    /// </summary>
    static FormatException NoneOf(string text, IEnumerable<string> names) =>
        new($"\"{text}\" is none of {string.Join(", ", names)}");

    /// <summary>
    /// Accepts a file's path or a scene's name and returns the text as it came, without noting
    /// which of them it was.
    /// </summary>
    static string KnownScene(string text) =>
        File.Exists(text) || Engine.Scene.Exists(text) ? text : throw new FormatException($"there is no scene \"{text}\"");

    static string KnownMission(string text) =>
        MLoadMission.FindPath(text) != null ? text : throw new FormatException($"there is no mission \"{text}\"");

    static string SceneOfExhibit(string text) =>
        Exhibit.Find(text)?.SceneName ?? throw new FormatException($"there is no exhibit \"{text}\"");

    static Milestone MilestoneAfter(string text) =>
        Milestone.After(text) ?? throw new FormatException($"the campaign has no mission \"{text}\"");

    static Edition KnownEdition(string text) => Edition.Find(text) ?? throw NoneOf(text, Edition.Names);

    /// <summary>
    /// Text without a zone is read as local time and then converted: at one hour ahead of UTC,
    /// "2027-01-05 12:00" becomes 11:00 UTC. The invariant culture keeps the order of day and month
    /// the same on each machine.
    /// </summary>
    static DateTime LocalTimeAsUtc(string text) =>
        DateTime.Parse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeLocal | DateTimeStyles.AdjustToUniversal);

    void Take(string name, Func<string> value)
    {
        // A repeated option overwrites its earlier value, and --scene and --exhibit set the same
        // field, so the later of them counts.
        switch (name)
        {
            case "--scene": Scene = KnownScene(value()); break;
            case "--mission": Mission = KnownMission(value()); break;
            case "--exhibit": Scene = SceneOfExhibit(value()); break;
            case "--tour": Tour = Count(value()); break;
            case "--won": Won = MilestoneAfter(value()); break;
            // Fills in a milestone only if none is set, and a later --won replaces it, so --won
            // decides in either order. A milestone filled in here counts for NeedsScratchFolder
            // too.
            case "--hard": (IsHard, Won) = (true, Won ?? Milestone.OfHardMode); break;
            case "--edition": Edition = KnownEdition(value()); break;
            case "--clock": UtcClock = LocalTimeAsUtc(value()); break;
            // Made absolute at once, against the current folder; Machine.MakeDataFolder refuses a
            // path that is not rooted.
            case "--data": Data = Path.GetFullPath(value()); break;
            case "--seed": Seed = Values.Parse<int>(value()); break;
            case "--frames": Frames = Count(value()); break;
            case "--until": Until = OneOf(value(), "won", "lost", "ended", "campaign"); break;
            // A negative speed becomes 0, which means as fast as possible.
            case "--speed": Speed = MathF.Max(Values.Parse<float>(value()), 0); break;
            case "--draw-every": DrawEvery = Count(value()); break;
            case "--shot": Shot = value(); break;
            case "--shot-every": ShotEvery = Count(value()); break;
            case "--shot-from": ShotFrom = Count(value()); break;
            // "1280x720" becomes "1280 720", the form in which the vector is parsed.
            case "--size": Size = Values.Parse<Vector2>(value().Replace('x', ' ')); break;
            // OneOf limits the range, and Count then only turns the text into a number.
            case "--quality": Quality = Count(OneOf(value(), "0", "1", "2")); break;
            case "--headless": IsHeadless = true; break;
            case "--bot": HasBot = true; break;
            // Also switches the bot on, as --bot-aim does, so --bot need not be given as well.
            case "--bot-holds-fire": HasBot = BotHoldsFire = true; break;
            case "--bot-aim": (HasBot, BotAim) = (true, AimNamed(value())); break;
            case "--keys": Keys = new(value()); break;
            case "--random-input": HasRandomInput = true; break;
            case "--eye": Eye = Values.Parse<Vector3>(value()); break;
            case "--target": Target = Values.Parse<Vector3>(value()); break;
            case "--fov": FieldOfView = Values.Parse<float>(value()); break;
            case "--report": WantsReport = true; break;
            case "--developer": IsDeveloper = true; break;
            case "--verbose": IsVerbose = true; break;
            // Only sets a flag: the words after it are still parsed, and a mistake among them
            // still throws.
            case "--help" or "-h": WantsHelp = true; break;
            // Parse adds the unknown name to this message.
            default: throw new FormatException("there is no such option");
        }
    }
}
