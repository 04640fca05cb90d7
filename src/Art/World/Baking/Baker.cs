/*
 * Turns a site into a Baked in one run of Bake, whose steps hand on their results through two
 * dictionaries. PlaceProps and SowScatters sort copies of shapes into the squares of `copies`,
 * Merge joins each square into the near and far shapes of `cells`, and Shade writes visibility
 * into their vertices and gives PaintGround the openness of the ground. Packing takes that
 * visibility into the meshes, so it has to follow Shade. Shapes are built and joined in parallel,
 * but both dictionaries are filled on the calling thread.
 */
namespace Halvex.Art;

/// Builds every prop of a site, merges them into cells, and shades them and the ground by the sky that they see.
sealed class Baker(Site site, Action<float>? progress)
{
    const float CellSize = 10;
    const float TexelsPerMetre = 10;
    /// <summary>
    /// One probe serves two texels each way, so probes stand 0.2 m apart and the ground takes about
    /// a quarter of the rays.
    /// </summary>
    const int TexelsPerProbe = 2;

    /// A backdrop stands all round, and a view shows only a part of it.
    const int BackdropSectors = 12;

    // The shares of the whole time at which the steps end.
    const float Built = 0.25f;
    const float Shaded = 0.85f;

    /// A prop's four shapes; they are shared by all its copies.
    sealed record Build(Prop Prop, Shape Closed, Shape Sheets, Shape FarClosed, Shape FarSheets);

    /// <summary>
    /// For a backdrop, X is its sector and Z is 0; otherwise both count steps of CellSize.
    /// </summary>
    readonly record struct Square(int X, int Z, Sight Sight, bool IsTwoSided);

    readonly record struct Copy(Shape Near, Shape Far, Matrix4x4 Place);

    readonly Dictionary<Square, List<Copy>> copies = [];
    readonly Dictionary<Square, (Shape Near, Shape Far)> cells = [];
    readonly Rect area = site.Terrain.Area;
    readonly Relief relief = site.Terrain.Relief;

    /// Loose props are drawn by themselves, yet darken the ground under them.
    readonly Shape loose = new();

    /// <summary>
    /// The two extra columns keep the blend in PaintGround within its row: 401 texels give 202
    /// columns, and texel 400 reads probes 200 and 201.
    /// </summary>
    int ProbeColumns => (int)(area.Width * TexelsPerMetre / TexelsPerProbe) + 2;

    int ProbeRows => (int)(area.Height * TexelsPerMetre / TexelsPerProbe) + 2;

    public Baked Bake()
    {
        PlaceProps();
        progress?.Invoke(Built / 2);
        SowScatters();
        Merge();
        progress?.Invoke(Built);
        var ground = PaintGround(Shade());
        progress?.Invoke(1);
        var packed = cells.AsParallel().AsOrdered()
            .Select(cell => new Cell(
                cell.Key.Sight, cell.Key.IsTwoSided, PackedMesh.Of(cell.Value.Near), PackedMesh.Of(cell.Value.Far)));
        return new Baked([.. packed], ground);
    }

    /// <summary>
    /// A distant prop has its far form even in the near shapes. Litter and backdrops get an empty
    /// far model, so they are missing from the far mesh.
    /// </summary>
    static Build Make(Prop prop, int variant, bool isDistant)
    {
        var near = prop.Make(isFar: isDistant, variant);
        var far = prop.Sight is Sight.Litter or Sight.Backdrop ? new Model(0, isFar: true) : prop.Make(isFar: true, variant);
        return new Build(prop, near.Closed(), near.Sheets, far.Closed(), far.Sheets);
    }

    void PlaceProps()
    {
        // The order must be kept, because Zip pairs each build with its prop by position. A loose
        // prop is built in its far form, as it only casts shade here.
        var builds = site.Props.AsParallel().AsOrdered().Select(placed => Make(placed.Prop, 0, placed.IsLoose));
        foreach (var (build, (_, place, isLoose)) in builds.AsSequential().Zip(site.Props))
        {
            if (isLoose) loose.Add(build.Closed, place);
            else Put(build, place);
        }
    }

    void SowScatters()
    {
        var sown = site.Scatters.AsParallel().AsOrdered().Select(scatter => (
            Builds: Enumerable.Range(0, Scatter.Variants).Select(i => Make(scatter.Pattern, i, scatter.IsDistant)).ToList(),
            Places: scatter.Sow(site).ToList()));
        foreach (var (builds, places) in sown)
        {
            foreach (var (place, variant) in places) Put(builds[variant], place);
        }
    }

    void Put(Build build, Matrix4x4 place)
    {
        // Small things have too few closed parts to be worth meshes of their own.
        var sight = build.Prop.Sight;
        Put(sight, isTwoSided: sight != Sight.Full, build.Closed, build.FarClosed, place);
        Put(sight, isTwoSided: true, build.Sheets, build.FarSheets, place);
    }

    void Put(Sight sight, bool isTwoSided, Shape near, Shape far, Matrix4x4 place)
    {
        if (near.TriangleCount == 0) return;
        if (sight == Sight.Backdrop)
        {
            for (int sector = 0; sector < BackdropSectors; sector++)
            {
                // The same far shape can go to each sector because Make leaves it empty for
                // backdrops; a filled one would be merged into several cells.
                var part = near.Where(vertex => SectorOf(Vector3.Transform(vertex.Position, place)) == sector);
                if (part.TriangleCount > 0) Put(new Square(sector, 0, sight, isTwoSided), new Copy(part, far, place));
            }
            return;
        }
        // The origin alone decides, so a large prop may reach out of its square. Rounding down
        // keeps the squares even across zero: -3 m falls in -1, and 3 m in 0.
        var (x, z) = (Maths.FloorToInt(place.M41 / CellSize), Maths.FloorToInt(place.M43 / CellSize));
        Put(new Square(x, z, sight, isTwoSided), new Copy(near, far, place));
    }

    void Put(Square square, Copy copy)
    {
        if (!copies.TryGetValue(square, out var standing)) copies[square] = standing = [];
        standing.Add(copy);
    }

    int SectorOf(Vector3 place)
    {
        // Due +x gives 0.5 and so sector 6. Due -x can give exactly 1 and so 12, which the
        // remainder brings back to 0.
        float turn = MathF.Atan2(place.Z - area.Center.Y, place.X - area.Center.X) / MathF.Tau + 0.5f;
        return (int)(turn * BackdropSectors) % BackdropSectors;
    }

    void Merge()
    {
        var merged = copies.AsParallel().AsOrdered().Select(square => (
            square.Key,
            Near: Shape.Of([.. square.Value.Select(copy => (copy.Near, copy.Place))]),
            Far: Shape.Of([.. square.Value.Select(copy => (copy.Far, copy.Place))])));
        foreach (var (square, near, far) in merged) cells[square] = (near, far);
        copies.Clear();
    }

    /// Shades the cells, and returns how open the ground's probes lie.
    float[] Shade()
    {
        var lit = cells.Where(cell => cell.Key.Sight is not (Sight.Backdrop or Sight.Roof)).ToList();
        var shapes = lit.SelectMany(cell => new[] { cell.Value.Near, cell.Value.Far }).ToList();
        // Far shapes are shaded but do not block, since they stand where their near ones do and
        // would darken them. Litter is shaded too, but casts nothing.
        List<Shape> blockers = [loose, .. lit.Where(cell => cell.Key.Sight != Sight.Litter).Select(cell => cell.Value.Near)];
        // With nothing to block the sky, the default bounds keep Aggregate from throwing on an
        // empty sequence.
        var bounds = blockers.Where(shape => shape.TriangleCount > 0).Select(shape => shape.Bounds).DefaultIfEmpty()
            .Aggregate((all, next) => all.Including(next));

        // The ground's probes come first, row by row, then one for each vertex in the order of
        // `shapes`. The results are read back by that order alone.
        var probes = new Ray[ProbeColumns * ProbeRows + shapes.Sum(shape => shape.Vertices.Length)];
        int next = ProbeColumns * ProbeRows;
        Parallel.For(0, next, i => probes[i] = GroundProbe(i % ProbeColumns, i / ProbeColumns));
        foreach (var ofShape in shapes.AsParallel().AsOrdered().Select(SkyBake.Probes))
        {
            ofShape.CopyTo(probes, next);
            next += ofShape.Length;
        }

        void Tell(float done) => progress?.Invoke(float.Lerp(Built, Shaded, done));
        var bake = new SkyBake { Directions = 24, Texel = 0.12f, Progress = Tell };
        float[] open = bake.Measure(blockers, bounds, probes);

        next = ProbeColumns * ProbeRows;
        // Openness 0.5 becomes a visibility of 0.6, or 0.68 on a leaf.
        foreach (var shape in shapes)
        {
            // Light comes through leaves, so their deepest shade is lighter.
            foreach (ref var vertex in shape.Vertices)
                vertex.Visibility = float.Lerp(vertex.Surface.Leaf > 0 ? 0.36f : 0.2f, 1, open[next++]);
        }
        return open;
    }

    /// <summary>
    /// A probe stands at the centre of every second texel each way, so that texel takes its value
    /// unblended.
    /// </summary>
    Ray GroundProbe(int column, int row)
    {
        var place = GroundPlace(column * TexelsPerProbe, row * TexelsPerProbe);
        // The bake lifts each probe by more than a texel; without this, low things would leave no shade.
        return new Ray(place with { Y = relief.At(place).Height - 0.12f }, Vector3.UnitY);
    }

    Vector3 GroundPlace(int x, int y) => new(area.X + (x + 0.5f) / TexelsPerMetre, 0, area.Y + (y + 0.5f) / TexelsPerMetre);

    Texture PaintGround(float[] open)
    {
        int width = (int)(area.Width * TexelsPerMetre);
        int height = (int)(area.Height * TexelsPerMetre);
        int stride = ProbeColumns;
        var pixels = new byte[width * height * 4];
        Parallel.For(0, height, y =>
        {
            for (int x = 0; x < width; x++)
            {
                // Texel (5, 3) starts from probe (2, 1) and lies half way to the next one both
                // ways, so it takes the mean of four probes.
                int probe = y / TexelsPerProbe * stride + x / TexelsPerProbe;
                var within = new Vector2(x % TexelsPerProbe, y % TexelsPerProbe) / TexelsPerProbe;
                float sky = float.Lerp(
                    float.Lerp(open[probe], open[probe + 1], within.X),
                    float.Lerp(open[probe + stride], open[probe + stride + 1], within.X),
                    within.Y);
                var color = site.Terrain.ColorAt(GroundPlace(x, y)).WithAlpha(float.Lerp(0.2f, 1, sky));
                BitConverter.TryWriteBytes(pixels.AsSpan((y * width + x) * 4), color.Pack());
            }
        });
        return new Texture(width, height, pixels);
    }
}
