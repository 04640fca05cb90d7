namespace Halvex.Engine;

/// The moving lamps that matter to one view, and which of them light a mesh.
sealed class MovingLamps
{
    /// As many as the shaders have room for.
    public const int MostPerMesh = 4;

    const int MostPerView = 16;

    /// A cone is known by its shape, so it keeps its place whatever flashes nearby.
    const float ConeWeight = 1000;

    readonly List<Entry> seen = [];

    readonly record struct Entry(LampReach Pool, Vector3 Light, float Weight);

    /// Some lamp of the scene has a cone, whether it is seen or not.
    public bool HasCone { get; private set; }

    public void Gather(in View view)
    {
        seen.Clear();
        HasCone = false;
        foreach (var lamp in Lamp.Moving)
        {
            HasCone |= lamp.Cone > 0;
            float strength = lamp.Strength;
            if (strength <= 0 || lamp.Radius <= 0 || !View.Overlaps(view.ViewProjection, lamp.Reach)) continue;
            var pool = lamp.Pool;
            float weight = strength * lamp.Radius / (1 + Vector3.Distance(view.Eye, pool.Place)) * (pool.IsCone ? ConeWeight : 1);
            seen.Add(new(pool, lamp.Light * strength, weight));
        }
        seen.Sort(static (a, b) => b.Weight.CompareTo(a.Weight));
        if (seen.Count > MostPerView) seen.RemoveRange(MostPerView, seen.Count - MostPerView);
    }

    /// A bit for each lamp that reaches the box.
    public int Reaching(Bounds bounds)
    {
        int lamps = 0;
        for (int i = 0; i < seen.Count; i++)
            if (seen[i].Pool.Touches(bounds)) lamps |= 1 << i;
        return lamps;
    }

    public bool BeginsWithCone(int lamps) => lamps != 0 && seen[int.TrailingZeroCount(lamps)].Pool.IsCone;

    public void Pass(int lamps, Shader shader)
    {
        if (shader.Lamps == lamps) return;
        shader.Lamps = lamps;
        Span<Vector4> places = stackalloc Vector4[MostPerMesh], lights = stackalloc Vector4[MostPerMesh];
        Span<Vector4> aims = stackalloc Vector4[MostPerMesh];
        for (int slot = 0; slot < MostPerMesh && lamps != 0; slot++, lamps &= lamps - 1)
        {
            var (pool, light, _) = seen[int.TrailingZeroCount(lamps)];
            (places[slot], lights[slot]) = (new(pool.Place, 1 / (pool.Radius * pool.Radius)), new(light, 0));
            aims[slot] = pool.Aim;
        }
        shader.SetAll("lampAt", places);
        shader.SetAll("lampLight", lights);
        shader.SetAll("lampAim", aims);
    }
}
