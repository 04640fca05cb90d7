namespace Halvex.Engine;

/// All that a lamp can light: a ball, or the cone of it that the lamp's aim leaves.
public readonly record struct LampReach(Vector3 Place, float Radius, Vector4 Aim)
{
    public bool IsCone => Aim != Vector4.UnitW;

    /// May be true for a box that is just missed.
    public bool Touches(Bounds bounds)
    {
        if (Vector3.Distance(bounds.ClosestPoint(Place), Place) >= Radius) return false;
        if (!IsCone) return true;

        // The plane that the cone leans against, on the side where the box is.
        float length = Aim.AsVector3().Length(), cosine = -Aim.W / length, sine = MathF.Sqrt(1 - cosine * cosine);
        Vector3 axis = Aim.AsVector3() / length, way = bounds.Center - Place;
        var outwards = (way - axis * Vector3.Dot(way, axis)).Normalized * cosine - axis * sine;
        return Vector3.Dot(way, outwards) < Vector3.Dot(bounds.Extents, Vector3.Abs(outwards));
    }
}
