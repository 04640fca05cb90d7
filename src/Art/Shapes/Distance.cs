namespace Halvex.Art;

/// How far a point is from a form's surface: negative inside. `Sculpt` turns such a function into a shape.
public delegate float Form(Vector3 point);

/// The basic forms, and the ways to blend them.
public static class Distance
{
    public static float Sphere(Vector3 point, Vector3 center, float radius) => Vector3.Distance(point, center) - radius;

    public static float Ellipsoid(Vector3 point, Vector3 center, Vector3 radii)
    {
        var offset = point - center;
        float scaled = (offset / radii).Length();
        float slope = (offset / (radii * radii)).Length();
        if (slope < 1e-6f) return -MathF.Min(radii.X, MathF.Min(radii.Y, radii.Z));
        return scaled * (scaled - 1) / slope;
    }

    public static float Capsule(Vector3 point, Vector3 from, Vector3 to, float fromRadius, float toRadius)
    {
        var axis = to - from;
        var offset = point - from;
        float along = Maths.Clamp01(Vector3.Dot(offset, axis) / axis.LengthSquared());
        return (offset - axis * along).Length() - float.Lerp(fromRadius, toRadius, along);
    }

    public static float Box(Vector3 point, Vector3 center, Vector3 halfSize, float rounding)
    {
        var beyond = Vector3.Abs(point - center) - halfSize + new Vector3(rounding);
        float inside = MathF.Min(MathF.Max(beyond.X, MathF.Max(beyond.Y, beyond.Z)), 0);
        return Vector3.Max(beyond, Vector3.Zero).Length() + inside - rounding;
    }

    public static float Cylinder(Vector3 point, Vector3 from, Vector3 to, float fromRadius, float toRadius, float rounding)
    {
        float length = Vector3.Distance(from, to);
        var axis = (to - from) / length;
        var offset = point - from;
        float along = Vector3.Dot(offset, axis);
        float radius = float.Lerp(fromRadius, toRadius, Maths.Clamp01(along / length));
        var beyond = new Vector2(
            (offset - axis * along).Length() - radius + rounding,
            MathF.Abs(along - length / 2) - length / 2 + rounding);
        return MathF.Min(MathF.Max(beyond.X, beyond.Y), 0) + Vector2.Max(beyond, Vector2.Zero).Length() - rounding;
    }

    /// Everything behind a plane that lies the given distance from the origin.
    public static float Plane(Vector3 point, Vector3 normal, float offset) =>
        Vector3.Dot(point, Vector3.Normalize(normal)) - offset;

    /// Both forms, with the seam filled over the width of the blend.
    public static float Join(float first, float second, float blend)
    {
        float closeness = MathF.Max(blend - MathF.Abs(first - second), 0) / blend;
        return MathF.Min(first, second) - closeness * closeness * blend / 4;
    }

    /// Only what lies in both forms.
    public static float Overlap(float first, float second, float blend) => -Join(-first, -second, blend);

    /// The first form with the second carved out of it.
    public static float Carve(float form, float hollow, float blend) => -Join(-form, hollow, blend);

    /// Folds space, so that a form made for positive x appears on both sides.
    public static Vector3 Mirrored(Vector3 point) => point with { X = MathF.Abs(point.X) };

    /// The direction out of the form, measured over the given step.
    public static Vector3 Normal(Form form, Vector3 point, float step)
    {
        float Slope(Vector3 axis) => form(point + axis * step) - form(point - axis * step);

        var gradient = new Vector3(Slope(Vector3.UnitX), Slope(Vector3.UnitY), Slope(Vector3.UnitZ));
        float length = gradient.Length();
        return length < 1e-9f ? Vector3.UnitY : gradient / length;
    }
}
