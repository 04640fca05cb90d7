using Silk.NET.OpenGL;

namespace Halvex.Engine;

/// Draws the weather's drops and gusts. The shader places them all, in a box that wraps round the eye.
static class WeatherPass
{
    /// As many as the shader has room for.
    const int MostShelters = 3;

    /// A room keeps the weather off this far beyond its box, or long streaks would reach through its roof.
    const float Eaves = 0.3f;

    const int CornersPerQuad = 6;

    /// A gust is this many metres high, and as long as its way in that many seconds.
    const float GustSize = 2.2f, GustStretch = 0.55f, GustFlutter = 0.4f;

    static readonly Vector3 DropBox = new(16, 10, 18), GustBox = new(44, 3, 36);
    static readonly Scratch<Atmosphere> Shelters = [];

    public static void Draw(Weather weather, Shader shader, in View view, float pixelAtOneMetre)
    {
        float share = MathF.Max(weather.Strength, 0) * (Screen.Quality == 0 ? 0.5f : 1);
        Gpu.Gl.Disable(EnableCap.CullFace);
        PassShelters(shader, view.Eye);
        shader.Set("pixelAtOneMetre", pixelAtOneMetre);

        // Through a scope the drops are further off, or one of them would fill it.
        var ahead = view.Eye + view.Forward * (DropBox.Z * 0.4f / view.Nearness);
        shader.Set("travelled", weather.Travelled);
        shader.Set("streak", new Vector4(weather.Velocity * weather.Stretch, weather.Size));
        shader.Set("air", new Vector2(weather.Flutter, 1));
        var sprite = weather.Stretch > 0 ? SpriteShape.Disc : SpriteShape.Drop;
        DrawQuads(shader, (int)(weather.Count * share), ahead, DropBox, weather.Color, sprite);

        var low = view.Eye + view.Forward.Flat.Normalized * (GustBox.Z * 0.6f / view.Nearness) + Vector3.Down;
        shader.Set("travelled", weather.Travelled.Flat);
        shader.Set("streak", new Vector4(weather.Velocity.Flat * GustStretch, GustSize));
        shader.Set("air", new Vector2(GustFlutter, GustBox.Z / 4));
        var thin = weather.Color.WithAlpha(weather.GustOpacity);
        DrawQuads(shader, (int)(weather.Gusts * share), low, GustBox, thin, SpriteShape.Smoke);
    }

    static void DrawQuads(Shader shader, int count, Vector3 middle, Vector3 box, Color color, SpriteShape sprite)
    {
        if (count <= 0) return;
        var (low, high) = (SpriteSheet.Uv(sprite, 0, 0), SpriteSheet.Uv(sprite, 1, 1));
        shader.Set("sprite", new Vector4(low.X, low.Y, high.X, high.Y));
        shader.Set("middle", middle);
        shader.Set("box", box);
        shader.Set("tint", color.Rgba);
        Gpu.DrawCorners(count * CornersPerQuad);
    }

    /// The nearest rooms, each as a matrix that takes its inside to the cube from -1 to 1.
    static void PassShelters(Shader shader, Vector3 eye)
    {
        Span<Matrix4x4> intoRooms = stackalloc Matrix4x4[MostShelters];
        intoRooms.Fill(new() { M41 = 2 });
        Shelters.AddRange(Atmosphere.Rooms);
        for (int i = 0; i < MostShelters && Shelters.Count > 0; i++)
        {
            var nearest = Shelters[0];
            foreach (var room in Shelters)
                if (room.MetresOutside(eye) < nearest.MetresOutside(eye)) nearest = room;
            Shelters.Remove(nearest);
            var toSize = Matrix4x4.CreateScale(nearest.Room / 2 + new Vector3(Eaves));
            Matrix4x4.Invert(toSize * nearest.Transform.Matrix, out intoRooms[i]);
        }
        Shelters.Clear();
        shader.Set("intoShelter", intoRooms);
    }
}
