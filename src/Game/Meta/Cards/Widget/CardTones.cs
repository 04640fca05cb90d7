using static Halvex.Game.DataCard;

namespace Halvex.Game;

/// The four shades in which a card of one rarity is painted.
public readonly record struct CardTones(Color Main, Color Light, Color Dark, Color Deep)
{
    static readonly CardTones Grey = From("9AA3B0", "E3E8EE", "4A535F", "1B2027");
    static readonly CardTones Blue = From("81A8FB", "D2E2FF", "2F55A8", "0E1B3C");
    static readonly CardTones Gold = From("FAB414", "FFEBA8", "9A5E06", "331C02");
    static readonly CardTones Purple = From("8D6DFF", "DCCBFF", "5224B0", "1A0A3C");
    static readonly CardTones Red = From("F44444", "FFC9B8", "A01616", "330608");
    static readonly CardTones Green = From("43A560", "C8F7D5", "1F6B3A", "08210F");

    public static readonly CardTones Hidden = From("4A5A78", "8797B5", "27324A", "0D121D");

    /// Currencies have no rarity, and share one colour that no rarity has.
    public static CardTones Of(DataCard card) => card.rareza switch
    {
        _tiposrareza.gris => Grey,
        _tiposrareza.azul => Blue,
        _tiposrareza.dorada => Gold,
        _tiposrareza.morada => Purple,
        _tiposrareza.roja => Red,
        _ => Green,
    };

    static CardTones From(string main, string light, string dark, string deep) =>
        new(Color.Hex(main), Color.Hex(light), Color.Hex(dark), Color.Hex(deep));
}
