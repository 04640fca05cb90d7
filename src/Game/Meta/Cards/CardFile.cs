/*
 * Turns the player's card collection into XML text and back. Write stores the date as a UTC file
 * time and each card as its id, count and level; Read reverses this and passes every known card
 * through LoadCartas. One damaged value rejects the whole text, while an unknown id costs only
 * that card.
 */
using System.Globalization;
using System.Xml;
using System.Xml.Linq;

namespace Halvex.Game;

/// The text of a card file, local or in the cloud.
record CardFile(List<CombinedDataCards> Cards, DateTime? Date)
{
    const string TIMESTAMP_KEY = "timestamp";

    public static string Write(List<CombinedDataCards> cards, DateTime date)
    {
        var root = new XElement("cartas", new XElement(TIMESTAMP_KEY, date.ToFileTimeUtc()));
        foreach (CombinedDataCards card in cards)
        {
            root.Add(new XElement(
                "carta", new XAttribute("id", card.datacard.id), new XAttribute("count", card.count), new XAttribute("level", card.level)));
        }
        var created = new XComment("File created:" + Clock.UtcNow.ToString("T", CultureInfo.InvariantCulture));
        return $"{new XDeclaration("1.0", "UTF-8", null)}{created}{root.ToString(SaveOptions.DisableFormatting)}";
    }

    /// None when the text or any value in it is damaged. Cards that the catalogue does not know are dropped.
    public static CardFile? Read(string? text)
    {
        try
        {
            // Null text becomes an empty string, which fails to parse and so ends in the catch
            // like other damage.
            XElement root = XDocument.Parse(text ?? "").Element("cartas") ?? throw new FormatException("no cards in it");
            // A missing timestamp is no damage: the cards are still read, and Date is null.
            DateTime? date = (long?)root.Element(TIMESTAMP_KEY) is { } fileTime ? DateTime.FromFileTimeUtc(fileTime) : null;
            // The spread runs ReadCard here, inside the try, so its exceptions are caught below.
            return new CardFile([.. root.Elements("carta").Select(ReadCard).OfType<CombinedDataCards>()], date);
        }
        catch (Exception damage) when (damage is XmlException or FormatException or OverflowException or ArgumentException)
        {
            Log.Warning($"xml corrupted: {damage.Message}");
            return null;
        }
    }

    static CombinedDataCards? ReadCard(XElement element)
    {
        // A missing attribute makes the cast throw ArgumentNullException, which Read catches as an
        // ArgumentException.
        int id = (int)element.Attribute("id"), count = (int)element.Attribute("count"), level = (int)element.Attribute("level");
        if (LoadCartas.FindCard(id) is not { } card)
        {
            Log.Warning($"La carta con id {id} no existe en la cartas");
            return null;
        }
        // Numbers that parse but lie out of range are corrected, not rejected: a count of -2
        // becomes 0.
        var record = new CombinedDataCards { datacard = card, count = Math.Max(count, 0), level = LoadCartas.ClampLevel(card, level) };
        LoadCartas.UpdateCombinedCard(record);
        return record;
    }
}
