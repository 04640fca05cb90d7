namespace Halvex.Engine;

/// The few lamps with a halo that water and wet ground mirror in one view.
sealed class MirroredLamps
{
    /// As many as the shaders have room for.
    const int Most = 6;

    /// Lamps that walls hide take a turn too, so this many are tried.
    const int MostTried = 12;

    readonly List<(Lamp Lamp, float Strength, float Weight)> seen = [];
    readonly Vector4[] places = new Vector4[Most], lights = new Vector4[Most];

    public void Gather(in View view, Atmosphere air)
    {
        foreach (var lamp in Lamp.Fixed) Consider(lamp, air.Lamps, view);
        foreach (var lamp in Lamp.Moving) Consider(lamp, lamp.Strength, view);
        seen.Sort(static (a, b) => b.Weight.CompareTo(a.Weight));

        Array.Clear(lights);
        for (int i = 0, slot = 0; i < Math.Min(seen.Count, MostTried) && slot < Most; i++)
        {
            var (lamp, strength, _) = seen[i];
            var way = lamp.Transform.Position - view.Eye;
            if (BakedLamp.FindWall(view.Eye, way, way.Length()) != null) continue;
            (places[slot], lights[slot]) = (new(lamp.Transform.Position, 0), new(lamp.Light * strength, 0));
            slot++;
        }
        seen.Clear();
    }

    public void Pass(Shader shader)
    {
        shader.SetAll("mirroredAt", places);
        shader.SetAll("mirroredLight", lights);
    }

    void Consider(Lamp lamp, float strength, in View view)
    {
        if (lamp.Halo <= 0 || !View.Overlaps(view.ViewProjection, lamp.Reach)) return;
        var way = lamp.Transform.Position - view.Eye;
        if (Vector3.Dot(way, view.Forward) > 0) seen.Add((lamp, strength, strength * lamp.Halo / (1 + way.Length())));
    }
}
