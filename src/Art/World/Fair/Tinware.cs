namespace Halvex.Art;

/// Figures cut out of painted tin. They stand in the plane of x and y and face +z; each coat lies a little before the last.
static class Tinware
{
    public const int Round = 20;
    const float Gauge = 0.012f;

    public static readonly Color Red = Color.Hex("C23A2C");
    public static readonly Color Gold = Color.Hex("E8B040");
    public static readonly Color Navy = Color.Hex("1E2F52");
    public static readonly Color Tar = Color.Hex("1C1A1A");
    public static readonly Paint Bulb = new("FFD490", glow: 0.3f);

    public static Shape Cut(int coat, Color color, params ReadOnlySpan<(float X, float Y)> outline) =>
        Solid.Extrude(Gauge, bevel: 0, Steelwork.Enamel(color), outline).Turn(0, 90, 0).Move(0, 0, coat * Gauge);

    /// From the right half of its outline.
    public static Shape Mirrored(int coat, Color color, params (float X, float Y)[] half) =>
        Cut(coat, color, [.. half, .. half.AsEnumerable().Reverse().Where(at => at.X > 0).Select(at => (-at.X, at.Y))]);

    public static Shape Spot(int coat, Color color, (float X, float Y) middle, float radius) =>
        Steelwork.Disc(radius, Gauge, Round, Steelwork.Enamel(color)).Move(middle.X, middle.Y, coat * Gauge);

    public static Shape Bullseye(int coat, (float X, float Y) middle, float radius)
    {
        Color[] rings = [Paints.Cream, Red, Paints.Cream, Red];
        var target = new Shape();
        foreach (var (ring, color) in rings.Index())
            target.Add(Spot(coat + ring, color, middle, radius * (rings.Length - ring) / rings.Length));
        return target;
    }

    /// A strip about x = 0, whose upper edge is as high as the curve says.
    public static Shape Skyline(int coat, Color color, float length, int steps, Func<float, float> heightAt)
    {
        var edge = Enumerable.Range(0, steps + 1).Select(step => length * (step / (float)steps - 0.5f));
        return Cut(coat, color, [(length / 2, 0), (-length / 2, 0), .. edge.Select(x => (x, heightAt(x)))]);
    }

    public static Shape Light(Vector3 place, float radius = 0.055f) => Solid.Ball(radius, sides: 6, rings: 4, Bulb).Move(place);
}
