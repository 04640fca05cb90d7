namespace Halvex.Game;

/// The ways between covers, in small steps. Whoever changes his mind in mid-run keeps to them.
static class CoverWays
{
    /// He changes over to another way where it comes this close to his own, and rounds the corner over some steps.
    const float Near = 0.5f;
    const int Rounded = 6;

    public static List<Vector3> Between(SpawnPlayerValues from, List<Transform> via, SpawnPlayerValues to) =>
        Bezier.GetBezierCurve(from.Transform.Position, via, to.Transform.Position, isLoop: false);

    public static float Length(List<Vector3> way) => way.Zip(way.Skip(1), Vector3.Distance).Sum();

    /// What is left of a way for somebody at this place.
    public static List<Vector3> From(Vector3 place, List<Vector3> way) =>
        [place, .. way.Skip(Math.Min(Nearest(place, way) + 1, way.Count - 1))];

    /// Along the one way until it comes near the other, and on along that.
    public static List<Vector3> Join(List<Vector3> way, List<Vector3> other)
    {
        int corner = 0;
        while (corner < way.Count - 1 && Vector3.Distance(way[corner], other[Nearest(way[corner], other)]) > Near) corner++;
        List<Vector3> joined = [.. way.Take(corner), .. From(way[corner], other)];
        // Where he sets out he is too slow to need it.
        if (corner == 0) return joined;

        int first = Math.Max(corner - Rounded, 1), last = Math.Min(corner + Rounded, joined.Count - 1);
        for (int round = 0; round < Rounded; round++)
            for (int i = first; i < last; i++) joined[i] = (joined[i - 1] + 2 * joined[i] + joined[i + 1]) / 4;
        return joined;
    }

    static int Nearest(Vector3 place, List<Vector3> way) =>
        Enumerable.Range(0, way.Count).MinBy(i => Vector3.Distance(place, way[i]));
}
