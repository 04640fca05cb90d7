namespace Halvex.Engine;

/// The light of all fixed lamps at probes in a grid, and the direction from which most of it comes. Scenery and people
/// read the same grid, so a lamp costs nothing in play. When lamps are switched, only their surroundings are baked again.
/// It hands over what it has baked and keeps none of it, for that is many megabytes.
public sealed class LampGrid
{
    /// What a byte of 255 stands for. The bytes hold square roots, which keeps dim light free of steps.
    internal const float Brightest = 8;

    const int MostProbes = 1_500_000, MostOnProcessor = 750_000, MostAcross = 1024;

    static readonly uint FromNowhere = new Color(0.5f, 0.5f, 0.5f).Pack();

    readonly Dictionary<Lamp, BakedLamp> baked = [];
    int version = -1;
    bool isOfFilm;

    public bool IsEmpty => baked.Count == 0;

    /// The grid's box. Its outermost probes are dark.
    internal Bounds Room { get; private set; }

    internal float Spacing { get; private set; }
    internal (int X, int Y, int Z) Size { get; private set; }

    /// Neighbouring slices of the grid along z.
    public sealed class Slices
    {
        readonly LampGrid grid;

        internal Slices(LampGrid grid, int first, int count)
        {
            (this.grid, First, Count) = (grid, first, count);
            Lights = GC.AllocateUninitializedArray<uint>(grid.Size.X * grid.Size.Y * count);
            Directions = GC.AllocateUninitializedArray<uint>(Lights.Length);
        }

        internal int First { get; }
        internal int Count { get; }
        internal uint[] Lights { get; }
        internal uint[] Directions { get; }

        /// Where in these arrays a row along x begins.
        internal int RowAt(int y, int z) => ((z - First) * grid.Size.Y + y) * grid.Size.X;

        /// The light at the probe that is nearest to a place.
        public Vector3 LightAt(Vector3 place)
        {
            var (x, y, z) = grid.ProbeAt(place);
            uint bytes = Lights[RowAt(y, z) + x];
            var root = new Vector3(bytes & 255, bytes >> 8 & 255, bytes >> 16 & 255) / 255;
            return root * root * Brightest;
        }
    }

    /// The next scene has lamps of its own, and by day lights none of them.
    public void Clear()
    {
        baked.Clear();
        version = -1;
    }

    /// Catches up with the lamps that are on, and gives the slices that have changed.
    public Slices? Update()
    {
        if (version == Lamp.FixedVersion && isOfFilm == FilmSet.IsActing) return null;
        (version, isOfFilm) = (Lamp.FixedVersion, FilmSet.IsActing);
        return Bake();
    }

    /// False for a box on which no lamp can shine. A surface takes its light from the probes before it.
    internal bool Reaches(Bounds bounds)
    {
        const float ProbesBefore = 2;
        var around = bounds with { Size = bounds.Size + new Vector3(2 * ProbesBefore * Spacing) };
        foreach (var lamp in baked.Values)
            if (lamp.Pool.Touches(around)) return true;
        return false;
    }

    Slices? Bake()
    {
        List<Bounds> changes = [];
        foreach (var (lamp, old) in baked)
            if ((!lamp.IsRunning || FilmSet.Holds(lamp) != isOfFilm) && baked.Remove(lamp)) changes.Add(old.Reach);
        bool isNewScene = baked.Count == 0;
        foreach (var lamp in Lamp.Fixed)
            if (!baked.ContainsKey(lamp)) changes.Add((baked[lamp] = new(lamp)).Reach);

        if (baked.Count == 0 || changes.Count == 0) return null;

        var changed = changes.Aggregate((all, next) => all.Including(next));
        var inside = Room with { Size = Room.Size - new Vector3(2 * Spacing) };
        if (isNewScene || !inside.Contains(changed.Min) || !inside.Contains(changed.Max))
        {
            LayOut(baked.Values.Select(lamp => lamp.Reach).Aggregate((all, next) => all.Including(next)));
            changed = Room;
        }

        int first = ProbeAt(changed.Min).Z, end = ProbeAt(changed.Max).Z + 1;
        BakedLamp[] lamps = [.. baked.Values];
        var slices = new Slices(this, first, end - first);
        Parallel.For(first, end, z => BakeSlice(slices, z, lamps));
        return slices;
    }

    void LayOut(Bounds lit)
    {
        const int DarkRim = 4;
        float wished = Scene.Find<LightProbeGroup>()?.Spacing ?? LightProbeGroup.UsualSpacing;
        float longest = MathF.Max(lit.Size.X, MathF.Max(lit.Size.Y, lit.Size.Z));
        int most = Gpu.IsSoftware ? MostOnProcessor : MostProbes;
        float affordable = MathF.Cbrt(lit.Size.X * lit.Size.Y * lit.Size.Z / most);
        Spacing = MathF.Max(wished, MathF.Max(affordable, longest / MostAcross));
        var probes = Vector3.Truncate(lit.Size / Spacing) + new Vector3(DarkRim);
        Room = new(lit.Center, probes * Spacing);
        Size = ((int)probes.X, (int)probes.Y, (int)probes.Z);
    }

    (int X, int Y, int Z) ProbeAt(Vector3 place)
    {
        var probe = Vector3.Clamp((place - Room.Min) / Spacing, Vector3.Zero, new(Size.X - 1, Size.Y - 1, Size.Z - 1));
        return ((int)probe.X, (int)probe.Y, (int)probe.Z);
    }

    void BakeSlice(Slices slices, int z, BakedLamp[] lamps)
    {
        var corner = Room.Min + new Vector3(0.5f, 0.5f, z + 0.5f) * Spacing;
        Span<Vector3> lights = stackalloc Vector3[Size.X], directions = stackalloc Vector3[Size.X];
        for (int y = 0; y < Size.Y; y++)
        {
            var start = corner + Vector3.Up * (y * Spacing);
            lights.Clear();
            directions.Clear();
            foreach (var lamp in lamps)
            {
                if (!lamp.Reach.Contains(start.WithX(lamp.Reach.Center.X))) continue;
                for (int x = ProbeAt(lamp.Reach.Min).X, last = ProbeAt(lamp.Reach.Max).X; x <= last; x++)
                {
                    var light = lamp.LightAt(start + Vector3.Right * (x * Spacing), out var from);
                    lights[x] += light;
                    directions[x] += from * Vector3.Sum(light);
                }
            }
            Store(slices, slices.RowAt(y, z), lights, directions);
        }
    }

    /// A direction is shorter where lamps from several sides meet.
    static void Store(Slices slices, int first, Span<Vector3> lights, Span<Vector3> directions)
    {
        for (int x = 0; x < lights.Length; x++)
        {
            float sum = Vector3.Sum(lights[x]);
            slices.Lights[first + x] = sum > 0 ? new Color(Vector3.SquareRoot(lights[x] / Brightest)).Pack() : 0;
            slices.Directions[first + x] = sum > 0 ? new Color((directions[x] / sum + Vector3.One) / 2).Pack() : FromNowhere;
        }
    }
}
