/*
 * Turns a colour number into a `Color` through a table built once from the enum's names. The
 * table's index is the enum value, so inserting or reordering names changes what stored numbers
 * mean.
 */
namespace Halvex.Game;

// The palette's colours by number, as catalogue records name them.
public static partial class Korvane
{
    public enum enumcolores
    {
        naranja, verde, verde_oscuro, negro, blanco, gris, gris_claro, azul, azul_claro, azul_claro_texto, azul_oscuro,
        azul_oscuro_casinegro, morado, morado_intenso, morado_claro, dorado, rojo, rojo_oscuro, amarillo, verde_radiactivo,
        verde_claro, amarillo_oscuro, gris_azulado, marron_oscuro_texto, verde_token, naranja_token, morado_token,
    }

    static readonly Color[] colors = [.. Enum.GetNames<enumcolores>().Select(Palette.Named)];

    /// <summary>
    /// The cast turns a negative number into a huge one, so one comparison catches both ends and
    /// gives white. An alpha of 51 becomes 0.2.
    /// </summary>
    public static Color _color(enumcolores color, byte alpha = 255) =>
        ((uint)color < colors.Length ? colors[(int)color] : Color.White).WithAlpha(alpha / 255f);
}
