/*
 * Adds directions, angles and blends to the vector types. Most of it rests on Normalized, which
 * gives zero instead of dividing by a tiny length, so callers test for zero or let it pass
 * through. The turning blend takes its angle from Angle and its axis from AxisBetween, then hands
 * both to a quaternion.
 */
namespace Halvex.Engine;

/// Our space on top of System.Numerics: x right, y up, z forward.
public static class Vectors
{
    const float Tiny = 0.00001f;

    extension(Vector3 vector)
    {
        public static Vector3 Up => Vector3.UnitY;
        public static Vector3 Down => -Vector3.UnitY;
        public static Vector3 Right => Vector3.UnitX;
        public static Vector3 Left => -Vector3.UnitX;
        public static Vector3 Forward => Vector3.UnitZ;
        public static Vector3 Back => -Vector3.UnitZ;

        /// Of length 1, or zero for a vector too short to have a direction.
        public Vector3 Normalized => vector.Length() is var length and >= Tiny ? vector / length : Vector3.Zero;

        public Vector3 Flat => new(vector.X, 0, vector.Z);
        public Vector2 XY => new(vector.X, vector.Y);

        public Vector3 WithX(float x) => new(x, vector.Y, vector.Z);
        public Vector3 WithY(float y) => new(vector.X, y, vector.Z);
        public Vector3 WithZ(float z) => new(vector.X, vector.Y, z);

        /// Like Lerp, but never beyond the ends.
        public static Vector3 Mix(Vector3 from, Vector3 to, float share) => from + (to - from) * Maths.Clamp01(share);

        // Both arguments grow with the product of the lengths, so neither vector need be of length
        // 1. Adding 0f turns a negative zero into a positive one; otherwise a zero vector could
        // give 180 instead of 0.
        public static float Angle(Vector3 from, Vector3 to) =>
            MathF.Atan2(Vector3.Cross(from, to).Length(), Vector3.Dot(from, to) + 0f) * Maths.Rad2Deg;

        // From Forward to Right about Up gives +90, the other way round -90. A turn square to the
        // axis counts as positive.
        public static float SignedAngle(Vector3 from, Vector3 to, Vector3 axis) =>
            Vector3.Dot(axis, Vector3.Cross(from, to)) < 0 ? -Vector3.Angle(from, to) : Vector3.Angle(from, to);

        // Returning the goal itself within a step prevents overshooting and lands on it exactly.
        public static Vector3 MoveTowards(Vector3 from, Vector3 to, float step) =>
            Vector3.Distance(from, to) <= step ? to : from + (to - from).Normalized * step;

        // Projecting onto a zero vector gives zero, so ProjectOnPlane with a zero normal returns
        // the value unchanged.
        public static Vector3 Project(Vector3 value, Vector3 onto) => onto.Normalized * Vector3.Dot(value, onto.Normalized);

        public static Vector3 ProjectOnPlane(Vector3 value, Vector3 normal) => value - Vector3.Project(value, normal);

        public static Vector3 ClampLength(Vector3 value, float most) => value.Length() > most ? value.Normalized * most : value;

        /// Turns the direction and blends the length.
        public static Vector3 Slerp(Vector3 from, Vector3 to, float share) =>
            Vector3.SlerpUnclamped(from, to, Maths.Clamp01(share));

        public static Vector3 SlerpUnclamped(Vector3 from, Vector3 to, float share)
        {
            // Without a direction there is nothing to turn, so the blend runs straight.
            if (from.Length() < Tiny || to.Length() < Tiny) return Vector3.Lerp(from, to, share);
            var turn = Quaternion.AngleAxis(Vector3.Angle(from, to) * share, AxisBetween(from, to));
            // Evaluated from the left: the unit direction is turned, then stretched. Forward of
            // length 2 to Right of length 4 at share 0.5 gives length 3 at 45 degrees.
            return turn * from.Normalized * float.Lerp(from.Length(), to.Length(), share);
        }
    }

    extension(Vector2 vector)
    {
        public Vector2 Normalized => vector.Length() is var length and >= Tiny ? vector / length : Vector2.Zero;

        public Vector3 WithZ(float z) => new(vector, z);
    }

    /// The axis about which one direction turns into the other; for opposite ones, any that serves.
    internal static Vector3 AxisBetween(Vector3 from, Vector3 to)
    {
        var start = from.Normalized;
        // Parallel and opposite directions both have a zero cross product and fall through to the
        // substitute below.
        var axis = Vector3.Cross(start, to.Normalized).Normalized;
        if (axis != Vector3.Zero) return axis;
        // Up serves unless the start lies nearly along it, where little would be left after the
        // projection; Right takes over there.
        return Vector3.ProjectOnPlane(MathF.Abs(start.Y) < 0.9f ? Vector3.Up : Vector3.Right, start).Normalized;
    }
}
