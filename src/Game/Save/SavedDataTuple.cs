using System.Globalization;

namespace Halvex.Game;

/// One entry of the progress store. Its value is text, in memory as in the file; a text that does not parse reads as zero.
public class SavedDataTuple(string variable, string tipo, string? valor)
{
    public readonly string variable = variable;
    /// The type of the first write. Reading does not look at it.
    public readonly string tipo = tipo;
    public string? valor = valor;

    public int AsInt => int.TryParse(valor, CultureInfo.InvariantCulture, out int value) ? value : 0;

    public long AsLong => long.TryParse(valor, CultureInfo.InvariantCulture, out long value) ? value : 0;

    public bool AsBool => bool.TryParse(valor, out bool value) && value;

    /// Floats are written with the device's decimal mark, and a saved game may come from another device.
    public float AsFloat =>
        float.TryParse(valor?.Replace(',', '.'), NumberStyles.Any, CultureInfo.InvariantCulture, out float value) ? value : 0;

    public static string TextOf(long value) => value.ToString(CultureInfo.InvariantCulture);

    // Some cultures have a minus sign or a decimal mark of their own, which no other device would read.
    public static string TextOf(float value)
    {
        string text = value.ToString("0.000", CultureInfo.InvariantCulture);
        return CultureInfo.CurrentCulture.NumberFormat.NumberDecimalSeparator == "," ? text.Replace('.', ',') : text;
    }
}
