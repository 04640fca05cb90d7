namespace Halvex.Art;

/// The summed squared distance to a set of planes, as the ten coefficients of a symmetric 4 x 4 matrix.
readonly record struct Quadric(
    double Xx, double Xy, double Xz, double X, double Yy, double Yz, double Y, double Zz, double Z, double Constant)
{
    /// For a triangle's plane, weighted by its area.
    public static Quadric Of(Vector3 a, Vector3 b, Vector3 c)
    {
        var cross = Vector3.Cross(b - a, c - a);
        double area = cross.Length();
        if (area < 1e-12) return default;
        double x = cross.X / area;
        double y = cross.Y / area;
        double z = cross.Z / area;
        double offset = -(x * a.X + y * a.Y + z * a.Z);
        return new Quadric(
            area * x * x, area * x * y, area * x * z, area * x * offset, area * y * y,
            area * y * z, area * y * offset, area * z * z, area * z * offset, area * offset * offset);
    }

    public static Quadric operator +(in Quadric a, in Quadric b) => new(
        a.Xx + b.Xx, a.Xy + b.Xy, a.Xz + b.Xz, a.X + b.X, a.Yy + b.Yy,
        a.Yz + b.Yz, a.Y + b.Y, a.Zz + b.Zz, a.Z + b.Z, a.Constant + b.Constant);

    public double Error(Vector3 p) =>
        Xx * p.X * p.X + Yy * p.Y * p.Y + Zz * p.Z * p.Z + Constant
        + 2 * (Xy * p.X * p.Y + Xz * p.X * p.Z + Yz * p.Y * p.Z + X * p.X + Y * p.Y + Z * p.Z);

    /// The point of least error; none where the planes do not meet in one.
    public Vector3? Minimum()
    {
        double determinant = Xx * (Yy * Zz - Yz * Yz) - Xy * (Xy * Zz - Yz * Xz) + Xz * (Xy * Yz - Yy * Xz);
        double trace = Xx + Yy + Zz;
        if (Math.Abs(determinant) < 1e-12 * trace * trace * trace + 1e-30) return null;
        double x = X * (Yy * Zz - Yz * Yz) - Xy * (Y * Zz - Yz * Z) + Xz * (Y * Yz - Yy * Z);
        double y = Xx * (Y * Zz - Z * Yz) - X * (Xy * Zz - Yz * Xz) + Xz * (Xy * Z - Y * Xz);
        double z = Xx * (Yy * Z - Yz * Y) - Xy * (Xy * Z - Y * Xz) + X * (Xy * Yz - Yy * Xz);
        return new Vector3((float)(-x / determinant), (float)(-y / determinant), (float)(-z / determinant));
    }
}
