using System.Runtime.CompilerServices;

namespace Halvex.Art;

/// The names that clip files give to the numbers of a pose, and how each of them behaves.
static class PoseChannels
{
    public enum Sort
    {
        Number,

        /// Changes its x in a mirror.
        Place,

        /// Changes its yaw and roll in a mirror.
        Turn,
    }

    /// A channel runs through a damped spring and arrives `Late`, which gives overlap and follow-through for free.
    public readonly record struct Spring(float Hertz, float Damping, float Late);

    public sealed record Channel(string Name, int Start, Sort Sort, Spring Spring = default, string? Twin = null)
    {
        public int Width => Sort == Sort.Number ? 1 : 3;

        public float MirrorSign(int part) => (Sort, part) is (Sort.Place, 0) or (Sort.Turn, > 0) ? -1 : 1;
    }

    static readonly Spring HandPlace = new(7, 0.7f, 0.02f);
    static readonly Spring HandTurn = new(7, 0.7f, 0.03f);

    // Only ever asked where its fields lie.
    static Pose layout;

    public static readonly Dictionary<string, Channel> ByName = new Channel[]
    {
        new("hip", At(ref layout.Hip.X), Sort.Place),
        new("pel", At(ref layout.Pelvis.X), Sort.Turn, new(9, 0.9f, 0)),
        new("chest", At(ref layout.Chest.X), Sort.Turn, new(6, 0.75f, 0.015f)),
        new("head", At(ref layout.Head.X), Sort.Turn, new(5, 0.8f, 0.03f)),
        new("gun", At(ref layout.Gun.X), Sort.Place, new(6, 0.6f, 0.03f)),
        new("gunr", At(ref layout.GunTurn.X), Sort.Turn, new(5, 0.6f, 0.035f)),
        new("aim", At(ref layout.Aim), Sort.Number),
        new("busy", At(ref layout.Busy), Sort.Number),
        new("lat", At(ref layout.Lateral), Sort.Number),
        new("hit", At(ref layout.Hit), Sort.Number),
        new("pump", At(ref layout.Pump), Sort.Number),
        new("leap", At(ref layout.Leap), Sort.Number),
        new("rootx", At(ref layout.Root.X), Sort.Number),
        new("rootz", At(ref layout.Root.Y), Sort.Number),
        new("lh", At(ref layout.Left.Hand.X), Sort.Place, HandPlace, "rh"),
        new("rh", At(ref layout.Right.Hand.X), Sort.Place, HandPlace, "lh"),
        new("lhr", At(ref layout.Left.HandTurn.X), Sort.Turn, HandTurn, "rhr"),
        new("rhr", At(ref layout.Right.HandTurn.X), Sort.Turn, HandTurn, "lhr"),
        new("lfree", At(ref layout.Left.Free), Sort.Number, Twin: "rfree"),
        new("rfree", At(ref layout.Right.Free), Sort.Number, Twin: "lfree"),
        new("lmag", At(ref layout.Left.OnMagazine), Sort.Number),
        new("lbolt", At(ref layout.Left.OnBolt), Sort.Number),
        new("rbolt", At(ref layout.Right.OnBolt), Sort.Number),
        new("elbl", At(ref layout.Left.Elbow), Sort.Number, Twin: "elbr"),
        new("elbr", At(ref layout.Right.Elbow), Sort.Number, Twin: "elbl"),
        new("kneel", At(ref layout.Left.Knee), Sort.Number, Twin: "kneer"),
        new("kneer", At(ref layout.Right.Knee), Sort.Number, Twin: "kneel"),
        new("clavl", At(ref layout.Left.Shrug), Sort.Number, Twin: "clavr"),
        new("clavr", At(ref layout.Right.Shrug), Sort.Number, Twin: "clavl"),
    }.ToDictionary(channel => channel.Name);

    /// One name for each number of a pose. Controllers drive their parameters from those that have a channel's name.
    public static readonly string[] Names = NameEveryNumber();

    public static int Count => Unsafe.SizeOf<Pose>() / sizeof(float);

    /// Hips, pelvis, chest and head.
    public static bool IsOfTrunk(int index) => index < ByName["gun"].Start;

    static int At(ref float field) => (int)Unsafe.ByteOffset(ref layout.Hip.X, ref field) / sizeof(float);

    static string[] NameEveryNumber()
    {
        string[] names = [.. Enumerable.Range(0, Count).Select(index => $"pose.{index}")];
        foreach (var channel in ByName.Values.Where(channel => channel.Width == 1)) names[channel.Start] = channel.Name;
        return names;
    }
}
