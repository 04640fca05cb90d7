namespace Halvex.Engine;

/// One camera's matrices for one picture, and what it can see.
readonly struct View
{
    /// Half the height of the view one metre ahead at the usual 43 degrees.
    const float UsualHalfHeight = 0.394f;

    public readonly Camera Camera;
    public readonly Vector3 Eye, Forward, Right, Up;
    public readonly Matrix4x4 ViewProjection;

    /// Below 1 when the camera is zoomed in: things look as if they were that much nearer.
    public readonly float Nearness;

    public View(Camera camera)
    {
        Camera = camera;
        Eye = camera.Transform.Position;
        Forward = camera.Transform.Forward;
        Right = camera.Transform.Right;
        Up = camera.Transform.Up;
        ViewProjection = camera.WorldToCamera * camera.Projection;
        Nearness = MathF.Min(camera.HalfView.Y / UsualHalfHeight, 1);
    }

    View(in View seen, float height)
    {
        this = seen;
        var upsideDown = new Matrix4x4 { M11 = 1, M22 = -1, M33 = 1, M42 = 2 * height, M44 = 1 };
        Eye = Vector3.Transform(Eye, upsideDown);
        (Forward.Y, Right.Y, Up.Y) = (-Forward.Y, -Right.Y, -Up.Y);
        ViewProjection = upsideDown * ViewProjection;
    }

    /// The same camera has moved no further than it does from one picture to the next.
    public bool IsCloseTo(in View other)
    {
        const float Near = 0.5f, Aligned = 0.98f;
        return Camera == other.Camera && Vector3.Distance(Eye, other.Eye) < Near && Vector3.Dot(Forward, other.Forward) > Aligned;
    }

    /// What distances count for when meshes are chosen.
    public float DetailScale => Nearness * GraphicsLevel.Current.DetailScale;

    public float DistanceTo(Bounds bounds) => Vector3.Distance(bounds.ClosestPoint(Eye), Eye);

    /// The same view of the world as level ground at this height mirrors it.
    public View Mirrored(float height) => new(this, height);

    public bool Sees(int layer, Bounds bounds)
    {
        if (!Camera.Layers.Contains(layer) || !Overlaps(ViewProjection, bounds)) return false;
        float reach = Camera.LayerDistances[layer];
        return reach <= 0 || DistanceTo(bounds) <= reach;
    }

    /// False when the box lies wholly outside one of the six planes of the matrix's volume.
    public static bool Overlaps(in Matrix4x4 matrix, Bounds bounds)
    {
        var center = Vector4.Transform(bounds.Center, matrix);
        var (x, y, z) = (matrix.X * bounds.Extents.X, matrix.Y * bounds.Extents.Y, matrix.Z * bounds.Extents.Z);
        return Inside(1) && Inside(-1);

        bool Inside(float side)
        {
            var reach = Vector4.Abs(Plane(x, side)) + Vector4.Abs(Plane(y, side)) + Vector4.Abs(Plane(z, side));
            return Vector3.GreaterThanOrEqualAll((Plane(center, side) + reach).AsVector3(), Vector3.Zero);
        }

        static Vector4 Plane(Vector4 clip, float side) => new Vector4(clip.W) + clip * side;
    }
}
