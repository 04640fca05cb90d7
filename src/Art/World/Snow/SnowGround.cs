/*
 * Colours snowy land point by point, by laying one tint over another: snow, trail, rock, then ice.
 * The order matters, as each mix covers those before it. Height, slope and distance to the trail
 * come from Relief, and noise breaks up the borders.
 */
using static Halvex.Art.Snowwork;

namespace Halvex.Art;

/// Land under snow: carved by the wind, trodden on the trails, bare rock where it is steep, and ice below the water's level.
public class SnowGround : Terrain
{
    static readonly Color Hollow = Color.Hex("B4C6DE");
    static readonly Color Trodden = Color.Hex("9CA8BE");

    internal override Color ColorAt(Vector3 place)
    {
        var (height, _, offTrail) = Relief.At(place);
        place = place.Flat;
        float broad = Noise.Layered(place * 0.3f, 3);
        float fine = Noise.Layered(place * 2.4f, 2);
        float ripple = MathF.Sin(place.X * 3.1f + place.Z * 1.2f + broad * 11);

        var color = Snow.Color.Mix(Hollow, 0.25f + broad * 0.9f + 0.12f * ripple);
        // The edges run from high to low, so the rut is strongest within 0.06 of its line and gone
        // beyond 0.24.
        float rut = Maths.SmoothStep(0.24f, 0.06f, MathF.Abs(offTrail + 0.8f + broad * 0.4f));
        color = color.Mix(Trodden, Maths.SmoothStep(0.7f, -0.4f, offTrail + fine) * (0.4f + fine * 0.6f) + rut * 0.4f);

        float bare = Maths.SmoothStep(0.74f, 0.6f, Relief.NormalAt(place).Y + fine * 0.15f);
        color = color.Mix(Slate.Color.Shade(1 + fine * 0.5f), bare);
        var ice = Ice.Color.Mix(DeepIce, 0.3f + broad).Mix(Frost, Maths.SmoothStep(0.07f, 0, MathF.Abs(fine)) * 0.7f);
        // Ice fades in from 0.1 above the water level to 0.1 below, and steep rock keeps it off.
        return color.Mix(ice, Maths.SmoothStep(0.1f, -0.1f, height - WaterLevel) * (1 - bare));
    }
}
