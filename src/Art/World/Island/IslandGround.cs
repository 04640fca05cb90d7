/*
 * Shapes and colours the island from two measures: InlandAt, the distance from the shore, and
 * CountryAt, the place along x among five lands. MadeHeightAt combines them with noise, and
 * ColorAt blends the lands' colours, adding sand by the height above the water.
 */
namespace Halvex.Art;

/// The whole island of Sola, small enough to fly along in a film: jungle, harbour, desert, snow and the brown hills.
public class IslandGround : Terrain
{
    const float HalfLength = 82, HalfWidth = 21, SeaBed = -3, Headland = 4;

    static readonly Color[] Lands = [.. new[] { "3E4A34", "565A44", "B08A58", "C8D2E0", "6A5644" }.Select(Color.Hex)];

    internal override float? MadeHeightAt(Vector3 place)
    {
        float inland = InlandAt(place);
        float country = CountryAt(place.X);
        float rough = Noise.Layered(place.Flat * 0.09f, 3);
        // Raises snow peaks around country 3 and lower hills around 4 and 0. A bell is 1 in its
        // land's middle, 0.47 half a land away and 0.05 a whole one away.
        float summits = Bell(country - 3) * (9 + 16 * MathF.Max(rough, 0)) + Bell(country - 4) * 4 + Bell(country) * 2.6f;
        float slope = Maths.SmoothStep(1, 13, inland) * (0.7f + 0.8f * rough);
        float land = 0.5f + 0.9f * Maths.SmoothStep(0, 7, inland) + summits * slope;
        // The edges run backwards, giving 1 within 8.5 metres of the headland and 0 beyond 13. The
        // last blend then levels that circle at Headland, even where the oval has already ended.
        float cliff = Maths.SmoothStep(13, 8.5f, (place - HeadlandMiddle).Flat.Length());
        float height = float.Lerp(SeaBed, MathF.Max(land, 0.5f), Maths.SmoothStep(-3, 0.5f, inland));
        return float.Lerp(height, Headland, cliff);
    }

    internal override Color ColorAt(Vector3 place)
    {
        float height = HeightAt(place), country = CountryAt(place.X) + 0.5f * Noise.At(place.Flat * 0.08f);
        // Country 1.6 lies between lands 1 and 2, about 78 percent towards the second. The clamps
        // keep the end colours beyond either tip.
        int west = Math.Clamp((int)country, 0, Lands.Length - 1), east = Math.Min(west + 1, Lands.Length - 1);
        var color = Lands[west].Mix(Lands[east], Maths.SmoothStep(0.25f, 0.75f, country - west));
        color = color.Shade(0.85f + 0.5f * Noise.Layered(place.Flat * 0.5f, 3));
        return color.Mix(Sand, Maths.SmoothStep(0.8f, 0.3f, height - WaterLevel));
    }

    static Vector3 HeadlandMiddle => new(-94, 0, -4);

    /// 0 in the jungle's middle, 4 in that of the brown hills.
    static float CountryAt(float x) => (x + 64) / 32;

    static float Bell(float away) => MathF.Exp(-away * away * 3);

    /// Metres from the shore; negative at sea. A bay lies before the harbour.
    static float InlandAt(Vector3 place)
    {
        // Clamped so that the root below never sees a negative number. Past the tips the width is
        // zero and `beyond` carries the distance on out to sea.
        float along = Math.Clamp(place.X / HalfLength, -1, 1);
        float beyond = MathF.Max(MathF.Abs(place.X) - HalfLength, 0);
        float width = HalfWidth * MathF.Sqrt(1 - along * along) * (1 + 0.5f * Noise.At(place.X * 0.06f, 3, 0));
        float bend = 5 * MathF.Sin(place.X * 0.045f);
        // Positive within 9 metres of the bay's middle. Its negative in the minimum turns that
        // circle into sea, down to -9 at the centre.
        float bay = 9 - (place - new Vector3(-31, 0, -19)).Flat.Length();
        return MathF.Min(width - MathF.Abs(place.Z - bend) - beyond, -bay);
    }
}
