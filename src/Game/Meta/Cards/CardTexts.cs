namespace Halvex.Game;

/// The words that several screens use for a card.
public static class CardTexts
{
    static readonly string[] CategoryKeys = ["SKILL", "CHARACTER", "WEAPON", "PERK", "RARE"];

    public static string Category(DataCard card) => LoadLanguage.gettext(CategoryKey(card));

    public static string CategoryKey(DataCard card) => CategoryKeys.ElementAtOrDefault((int)card.categoria) ?? "";

    public static string Level(int number) => $"{LoadLanguage.gettext("LEVEL")} {number}";

    public static string ReceiveNow(long secondsLeft) =>
        LoadLanguage.gettext("RECEIVE NOW") + (secondsLeft > 0 ? "\n" + ConvertTime.convertLongToTimeString(secondsLeft) : "");

    /// A share as whole per cent, without its sign.
    public static string Percent(float share) => LoadLanguage.Percent(Maths.RoundToInt(MathF.Abs(share) * 100));

    public static string SignedPercent(float share) => (share < 0 ? "-" : "+") + Percent(share);
}
