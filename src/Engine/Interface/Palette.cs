/*
 * Looks up the interface's colours in one table of names and hex values. The role fields are
 * filled through Named when the class is initialized, Names turns the same table into a
 * dictionary, and the extensions derive shades and a brightness from any colour.
 */
namespace Halvex.Engine;

/// The colours of the interface by their role. Files use them by the names given here.
public static class Palette
{
    /// <summary>
    /// Must stand above the colour fields: static fields are set in the order of the text, and
    /// Named already reads this one for Orange.
    /// </summary>
    static readonly (string Name, string Hex)[] named =
    [
        ("naranja", "FA6A14"), ("naranja_token", "D59A00"), ("dorado", "FAB414"), ("amarillo", "FAAD14"),
        ("amarillo_oscuro", "98690C"), ("marron_oscuro_texto", "3C2B0A"),
        ("verde", "43A560"), ("verde_oscuro", "3E724E"), ("verde_claro", "40F478"), ("verde_radiactivo", "BFED2E"),
        ("verde_token", "44A661"),
        ("azul", "81A8FB"), ("azul_claro", "94CAFF"), ("azul_claro_texto", "C4DFF9"), ("azul_oscuro", "3A4F7A"),
        ("azul_oscuro_casinegro", "1E2833"),
        ("morado", "715BBF"), ("morado_intenso", "9D14FA"), ("morado_claro", "8D6DFF"), ("morado_token", "B35DD9"),
        ("rojo", "F44444"), ("rojo_oscuro", "600F0F"),
        ("negro", "000000"), ("blanco", "FFFFFF"), ("gris", "787878"), ("gris_claro", "A0A0A0"), ("gris_azulado", "5E677C"),
        ("surface1", "2A3A50"), ("surface2", "1E2833"), ("surface3", "131A23"), ("surface4", "0A0E14"),
    ];

    public static readonly Color Orange = Named("naranja");
    public static readonly Color Gold = Named("dorado");
    public static readonly Color Green = Named("verde");
    public static readonly Color LightGreen = Named("verde_claro");
    public static readonly Color Lime = Named("verde_radiactivo");
    public static readonly Color Blue = Named("azul");
    public static readonly Color LightBlue = Named("azul_claro");
    public static readonly Color PaleBlue = Named("azul_claro_texto");
    public static readonly Color DarkBlue = Named("azul_oscuro");
    public static readonly Color Purple = Named("morado_claro");
    public static readonly Color Red = Named("rojo");
    public static readonly Color Disabled = Named("gris_azulado");
    public static readonly Color Surface1 = Named("surface1");
    public static readonly Color Surface2 = Named("surface2");
    public static readonly Color Surface3 = Named("surface3");
    public static readonly Color Surface4 = Named("surface4");

    /// <summary>
    /// A share of 0 leaves the colour and 1 gives white. White takes on the colour's alpha first,
    /// so the result is no more opaque than before.
    /// </summary>
    public static Color Lighter(this Color color, float share) => Color.Lerp(color, Color.White.WithAlpha(color.A), share);

    public static Color Darker(this Color color, float share) => Color.Lerp(color, Color.Black.WithAlpha(color.A), share);

    /// <summary>
    /// A weighted sum whose weights add up to 1, with alpha left out. F44444 comes to about 0.47,
    /// below the 0.68 above which Badge darkens its text.
    /// </summary>
    public static float Brightness(this Color color) => 0.3f * color.R + 0.59f * color.G + 0.11f * color.B;

    internal static Dictionary<string, Color> Names()
    {
        Dictionary<string, Color> names = new() { ["white"] = Color.White, ["black"] = Color.Black, ["clear"] = Color.Clear };
        // The indexer lets an entry replace one of the three names above, where Add would throw.
        foreach ((string name, string hex) in named)
            names[name] = Color.Hex(hex);
        return names;
    }

    /// <summary>
    /// Case counts, and an unknown name throws; in a field above, that would fail the whole class.
    /// </summary>
    public static Color Named(string name) => Color.Hex(named.First(entry => entry.Name == name).Hex);
}
