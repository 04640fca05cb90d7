/*
 * Works out the colour of the desert floor at a place by laying colours over one another: earth
 * and turf, sand, ripples, then mud, salt and soot, and last the ruts. Later layers cover earlier
 * ones, so their order matters. Within turns the distance to a group of courses into a share of
 * cover.
 */
namespace Halvex.Art;

/// Sand that the wind has combed into ripples, with tracks along its trails, and beds of dry mud and of salt.
public class DesertGround : Terrain
{
    static readonly Color Mud = Color.Hex("A48C70"), Salt = Color.Hex("AC9A8C"), Soot = Color.Hex("54443C");

    public List<Course> MudBeds = [], SaltPans = [], Scorches = [];

    /// <summary>
    /// Worked out at first use and then kept, so the beds must be listed before the first colour is
    /// asked for; the same holds for salt and scorches.
    /// </summary>
    Course.Stretch[] MudStretches => field ??= [.. MudBeds.SelectMany(course => course.Stretches())];

    Course.Stretch[] SaltStretches => field ??= [.. SaltPans.SelectMany(course => course.Stretches())];

    Course.Stretch[] ScorchStretches => field ??= [.. Scorches.SelectMany(course => course.Stretches())];

    internal override Color ColorAt(Vector3 place)
    {
        var (_, wild, offTrail) = Relief.At(place);
        place = place.Flat;
        float broad = Noise.Layered(place * 0.12f, 3), fine = Noise.Layered(place * 1.1f, 2);
        float ripple = MathF.Sin(place.X * 4.6f + place.Z * 2.4f + 9 * Noise.At(place * 0.3f));
        var sand = Earth.Mix(Turf, Maths.SmoothStep(-0.3f, 0.5f, broad + fine * 0.25f))
            .Mix(Sand, Maths.SmoothStep(0, 9, wild) * 0.7f);
        sand = sand.Shade(1 + ripple * (0.025f + 0.035f * Maths.SmoothStep(-4, 1, wild)));

        // Noise added to the distance makes the edges of the beds wander instead of following the
        // course exactly.
        float fray = broad * 3 + fine * 1.2f;
        sand = sand.Mix(Mud.Shade(1 + fine * 0.14f), Within(MudStretches, place, fray, edge: 1.5f) * 0.85f);
        sand = sand.Mix(Salt.Shade(1 + fine * 0.08f), Within(SaltStretches, place, fray * 1.6f, edge: 1) * 0.8f);
        sand = sand.Mix(Soot, Within(ScorchStretches, place, fray * 2, edge: 5) * 0.7f);

        // Two ruts, just inside the trail's edges.
        return sand.Shade(1 - 0.16f * Maths.SmoothStep(0.26f, 0.08f, MathF.Abs(offTrail + 0.3f)) * (0.8f + fine));
    }

    /// <summary>
    /// The cover is 1 where outside + fray is at or below -edge, a half at 0, and 0 from edge
    /// onwards. Without stretches the distance stays at float.MaxValue, which gives 0.
    /// </summary>
    static float Within(Course.Stretch[] stretches, Vector3 place, float fray, float edge)
    {
        float outside = float.MaxValue;
        foreach (var stretch in stretches) outside = MathF.Min(outside, stretch.Measure(place).Outside);
        return Maths.SmoothStep(edge, -edge, outside + fray);
    }
}
