namespace Halvex.Art;

/// A position with a rotation.
public readonly record struct Placement(Vector3 Position, Quaternion Rotation)
{
    /// A hand by the middle of its grip and the ways that thumb and palm face.
    /// Unturned, its fingers point down, its thumb ahead and its palm at the body.
    public static Placement Hand(int side, Vector3 grip, Vector3 thumb, Vector3 palm)
    {
        var z = thumb.Normalized;
        var x = Vector3.ProjectOnPlane(palm, z).Normalized * -side;
        return new Placement(grip, FromAxes(x, Vector3.Cross(z, x), z));
    }

    public static Quaternion FromAxes(Vector3 x, Vector3 y, Vector3 z) =>
        Quaternion.CreateFromRotationMatrix(new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));

    public Vector3 Point(Vector3 local) => Position + Rotation * local;

    public Vector3 LocalPoint(Vector3 point) => Quaternion.Conjugate(Rotation) * (point - Position);

    /// This placement, which was given in the space of another, in the space that holds that other.
    public Placement In(Placement parent) => new(parent.Point(Position), parent.Rotation * Rotation);

    /// The reverse of `In`.
    public Placement From(Placement parent) => new(parent.LocalPoint(Position), Quaternion.Conjugate(parent.Rotation) * Rotation);

    public Placement Towards(Placement other, float share) => share switch
    {
        <= 0 => this,
        >= 1 => other,
        _ => new Placement(Vector3.Lerp(Position, other.Position, share), Quaternion.Slerp(Rotation, other.Rotation, share)),
    };
}
