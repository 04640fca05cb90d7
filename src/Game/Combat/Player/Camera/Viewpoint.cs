namespace Halvex.Game;

/// A camera's place on a sphere round its subject. The angles are those of its view, in degrees: positive tilt looks down.
readonly record struct Viewpoint(Vector3 Subject, float Distance, float Tilt, float Heading)
{
    public Vector3 Eye => Subject + Quaternion.Euler(Tilt, Heading, 0) * Vector3.Back * Distance;

    /// On the arc to another one. The camera backs away first, to give the subject room to fall.
    public Viewpoint Towards(Viewpoint other, float share) => new(
        Vector3.Lerp(Subject, other.Subject, share), Maths.Lerp(Distance, other.Distance, MathF.Sqrt(share)),
        Maths.Lerp(Tilt, other.Tilt, share), Maths.Lerp(Heading, other.Heading, share));
}
