namespace Halvex.Art;

/// A line across the land with a width: a trail, a river, or, when it is short and wide, a clearing.
public sealed class Course
{
    /// The y of each is the height of the ground there; for a river, of its bed.
    public Vector3[] Points = [];

    public float Radius = 1.5f;

    public override string ToString() => $"{Prop.Describe(Points)} {Prop.Describe(Radius)}";

    /// Its straight pieces. A single point makes one piece of no length.
    internal IEnumerable<Stretch> Stretches() => Enumerable
        .Range(0, Math.Max(Points.Length - 1, 1))
        .Select(i => new Stretch(Points[i], Points[Math.Min(i + 1, Points.Length - 1)], Radius));

    internal readonly record struct Stretch(Vector3 From, Vector3 To, float Radius)
    {
        /// How far outside its edge a place lies, seen from above, and the height of the stretch next to it.
        public (float Outside, float Height) Measure(Vector3 place)
        {
            var along = (To - From).Flat;
            float share = Maths.Clamp01(Vector3.Dot(place - From, along) / MathF.Max(along.LengthSquared(), 1e-6f));
            var nearest = Vector3.Lerp(From, To, share);
            return ((place - nearest).Flat.Length() - Radius, nearest.Y);
        }
    }
}
