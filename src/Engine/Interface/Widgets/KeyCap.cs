using SkiaSharp;

namespace Halvex.Engine;

/// The name of a key in a small tab, as wide as it needs to be and centred in the box.
public class KeyCap : Graphic
{
    /// What stands on the keys from A to Z, which go by their place: on a French keyboard the first says Q.
    internal static readonly char[] Letters = [.. "ABCDEFGHIJKLMNOPQRSTUVWXYZ"];

    static readonly TextStyle lettering = new(13, Face.Caps);

    public Key Key;

    protected override float Margin => 16;

    public static string NameOf(Key key) => key switch
    {
        Key.MouseLeft => "LMB",
        Key.MouseRight => "RMB",
        Key.MouseMiddle => "MMB",
        Key.Escape => "ESC",
        Key.Left => "←",
        Key.Right => "→",
        >= Key.A and <= Key.Z => Letters[key - Key.A].ToString(),
        >= Key.Digit1 and <= Key.Digit0 => key.ToString()[^1..],
        _ => key.ToString().ToUpperInvariant(),
    };

    protected override void Describe(ref Look look) => Describe(Key, ref look);

    protected override void Paint(Painter painter, SKRect area)
    {
        string name = NameOf(Key);
        float width = WidthOf(name);
        Paint(painter, SKRect.Create(area.MidX - width / 2, area.Top, width, area.Height), name);
    }

    internal static void Describe(Key key, ref Look look)
    {
        look.Add((int)key);
        if (key is >= Key.A and <= Key.Z) look.Add((int)Letters[key - Key.A]);
    }

    internal static float WidthOf(string name) => MathF.Max(20, new TextBlock(name, lettering, default).NaturalWidth + 11);

    internal static void Paint(Painter painter, SKRect area, string name)
    {
        SKPath tab = painter.Outline(Shape.Cut, area, 4);
        painter.Fill(tab, Palette.Surface4.WithAlpha(0.92f));
        painter.Stroke(tab, Palette.LightBlue.WithAlpha(0.6f), 1);
        painter.Write(name, area, lettering, Palette.PaleBlue);
    }
}
