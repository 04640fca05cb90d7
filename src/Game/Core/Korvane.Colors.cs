namespace Halvex.Game;

// The interface's colours by number, as catalogue records name them.
public static partial class Korvane
{
    public enum enumcolores
    {
        naranja, verde, verde_oscuro, negro, blanco, gris, gris_claro, azul, azul_claro, azul_claro_texto, azul_oscuro,
        azul_oscuro_casinegro, morado, morado_intenso, morado_claro, dorado, rojo, rojo_oscuro, amarillo, verde_radiactivo,
        verde_claro, amarillo_oscuro, gris_azulado, marron_oscuro_texto, verde_token, naranja_token, morado_token,
    }

    public static Color _color(enumcolores color, byte alpha = 255) => color switch
    {
        enumcolores.naranja => Color.Bytes(250, 106, 20, alpha),
        enumcolores.verde => Color.Bytes(67, 165, 96, alpha),
        enumcolores.verde_oscuro => Color.Bytes(62, 114, 78, alpha),
        enumcolores.negro => Color.Bytes(0, 0, 0, alpha),
        enumcolores.blanco => Color.Bytes(255, 255, 255, alpha),
        enumcolores.gris => Color.Bytes(120, 120, 120, alpha),
        enumcolores.gris_claro => Color.Bytes(160, 160, 160, alpha),
        enumcolores.azul => Color.Bytes(129, 168, 251, alpha),
        enumcolores.azul_claro => Color.Bytes(148, 202, 255, alpha),
        enumcolores.azul_claro_texto => Color.Bytes(196, 223, 249, alpha),
        enumcolores.azul_oscuro => Color.Bytes(58, 79, 122, alpha),
        enumcolores.azul_oscuro_casinegro => Color.Bytes(30, 40, 51, alpha),
        enumcolores.morado => Color.Bytes(113, 91, 191, alpha),
        enumcolores.morado_intenso => Color.Bytes(157, 20, 250, alpha),
        enumcolores.morado_claro => Color.Bytes(141, 109, 255, alpha),
        enumcolores.dorado => Color.Bytes(250, 180, 20, alpha),
        enumcolores.rojo => Color.Bytes(244, 68, 68, alpha),
        enumcolores.rojo_oscuro => Color.Bytes(96, 15, 15, alpha),
        enumcolores.amarillo => Color.Bytes(250, 173, 20, alpha),
        enumcolores.verde_radiactivo => Color.Bytes(191, 237, 46, alpha),
        enumcolores.verde_claro => Color.Bytes(64, 244, 120, alpha),
        enumcolores.amarillo_oscuro => Color.Bytes(152, 105, 12, alpha),
        enumcolores.gris_azulado => Color.Bytes(94, 103, 124, alpha),
        enumcolores.marron_oscuro_texto => Color.Bytes(60, 43, 10, alpha),
        enumcolores.verde_token => Color.Bytes(68, 166, 97, alpha),
        enumcolores.naranja_token => Color.Bytes(213, 154, 0, alpha),
        enumcolores.morado_token => Color.Bytes(179, 93, 217, alpha),
        _ => Color.Bytes(255, 255, 255, alpha),
    };
}
