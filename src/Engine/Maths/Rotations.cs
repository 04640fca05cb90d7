namespace Halvex.Engine;

/// Rotations in degrees, applied roll, pitch, yaw. A positive yaw turns right, a positive pitch looks down.
public static class Rotations
{
    extension(Quaternion rotation)
    {
        public static Vector3 operator *(Quaternion turn, Vector3 vector) => Vector3.Transform(vector, turn);

        /// Of length 1; all zeros count as no rotation.
        public Quaternion Normalized => rotation.LengthSquared() > 1e-12f ? Quaternion.Normalize(rotation) : Quaternion.Identity;

        /// Pitch, yaw and roll, each from 0 to 360.
        public Vector3 EulerAngles
        {
            get
            {
                var right = rotation * Vector3.Right;
                var up = rotation * Vector3.Up;
                var forward = rotation * Vector3.Forward;
                float level = forward.Flat.Length();
                float pitch = MathF.Atan2(-forward.Y, level);
                // Looking straight up or down, yaw and roll turn about the same axis: all of it counts as yaw.
                if (level < 0.0001f) return new(Degrees(pitch), Degrees(MathF.Atan2(-right.Z, right.X)), 0);
                return new(Degrees(pitch), Degrees(MathF.Atan2(forward.X, forward.Z)), Degrees(MathF.Atan2(right.Y, up.Y)));
            }
        }

        public static Quaternion Euler(float pitch, float yaw, float roll) =>
            Quaternion.CreateFromYawPitchRoll(yaw * Maths.Deg2Rad, pitch * Maths.Deg2Rad, roll * Maths.Deg2Rad);

        public static Quaternion Euler(Vector3 angles) => Quaternion.Euler(angles.X, angles.Y, angles.Z);

        public static Quaternion AngleAxis(float degrees, Vector3 axis) =>
            Quaternion.CreateFromAxisAngle(axis.Normalized, degrees * Maths.Deg2Rad).Normalized;

        public static Quaternion FromTo(Vector3 from, Vector3 to) =>
            Quaternion.AngleAxis(Vector3.Angle(from, to), Vectors.AxisBetween(from, to));

        public static Quaternion LookRotation(Vector3 forward) => Quaternion.LookRotation(forward, Vector3.Up);

        public static Quaternion LookRotation(Vector3 forward, Vector3 up)
        {
            var z = forward.Normalized;
            if (z == Vector3.Zero) return Quaternion.Identity;
            var x = Vector3.Cross(up.Normalized, z).Normalized;
            if (x == Vector3.Zero) return Quaternion.FromTo(Vector3.Forward, z);
            var y = Vector3.Cross(z, x);
            return Quaternion.CreateFromRotationMatrix(new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
        }

        public static float Angle(Quaternion from, Quaternion to)
        {
            var between = Quaternion.Conjugate(from) * to;
            return 2 * MathF.Atan2(new Vector3(between.X, between.Y, between.Z).Length(), MathF.Abs(between.W)) * Maths.Rad2Deg;
        }

        public static Quaternion RotateTowards(Quaternion from, Quaternion to, float degrees) =>
            Quaternion.Angle(from, to) is var angle && angle <= degrees ? to : Quaternion.MixArc(from, to, degrees / angle);

        /// The normalised linear blend, never beyond the ends.
        public static Quaternion Mix(Quaternion from, Quaternion to, float share) =>
            Quaternion.Lerp(from.Normalized, to.Normalized, Maths.Clamp01(share));

        /// The blend at constant speed, never beyond the ends.
        public static Quaternion MixArc(Quaternion from, Quaternion to, float share) =>
            Quaternion.Slerp(from.Normalized, to.Normalized, Maths.Clamp01(share));
    }

    static float Degrees(float radians)
    {
        const float RoundingNoise = 0.0001f;
        float degrees = radians * Maths.Rad2Deg;
        return degrees < -RoundingNoise ? degrees + 360 : MathF.Max(degrees, 0);
    }
}
