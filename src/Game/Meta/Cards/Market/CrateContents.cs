/*
 * Turns a crate's table into rows of picture, name and amount, copied from a hidden template. Show
 * clears the old rows, groups the slots by the names of the cards they can give and adds one row
 * per group; with showsChances on, AddChances then adds a row for each different option. Names,
 * icons and colours come from the first catalogue card that matches an option's category and
 * rarity.
 */
using static Halvex.Game.DataCard;

namespace Halvex.Game;

/// Lists what a crate holds, from its table, so that the list cannot promise anything else.
public class CrateContents : Component
{
    /// Switched off, in this object's layout; it has the children "Icon", "What" and "Amount".
    public Transform rowTemplate;

    /// Names every card that a slot can give, with its chance; otherwise slots of one kind are added up.
    public bool showsChances;

    public void Show(CratesData.CrateData crate)
    {
        foreach (Transform row in Transform.Children.Where(row => row != rowTemplate).ToList()) row.Object.Destroy();
        foreach (var slots in crate.cartas.GroupBy(slot => string.Join(" / ", slot.cartas_probables.Select(NameOf).Distinct())))
        {
            // A slot gives one of its options, so the group's range adds up each slot's smallest
            // and largest: three slots of 1 to 2 read "3-6".
            int least = slots.Sum(slot => slot.cartas_probables.Min(card => card.num_value_min));
            int most = slots.Sum(slot => slot.cartas_probables.Max(card => card.Most));
            List<CratesData.CrateCardData> options = slots.First().cartas_probables;
            AddRow(IconOf(options[0]), slots.Key, least == most ? $"{least}" : $"{least}-{most}", Color.White);
            if (showsChances && options.Distinct().Count() > 1) AddChances(options);
        }
    }

    static DataCard? ExampleOf(CratesData.CrateCardData option) =>
        CardDraw.Catalogue.Find(card => card.categoria == option.categories && card.rareza == option.oddity);

    static Picture? IconOf(CratesData.CrateCardData option) => ExampleOf(option)?.card_jpg_texture_delayed?.Value;

    static string NameOf(CratesData.CrateCardData option) => ExampleOf(option) is not { } card ? ""
        : card.IsGoods() ? LoadLanguage.Upper(card.name)
        : CardTexts.Category(card);

    void AddChances(List<CratesData.CrateCardData> options)
    {
        foreach (var same in options.GroupBy(option => option).Where(same => ExampleOf(same.Key) != null))
        {
            string rarity = same.Key.categories == _categoria.carta_otras ? "" : new string('◆', (int)same.Key.oddity + 1);
            // The table has no weights; an option repeated in the list is likelier. Three equal
            // entries out of four give 0.75, and without the cast to float the division would give
            // 0.
            string chance = CardTexts.Percent((float)same.Count() / options.Count);
            AddRow(null, $"{NameOf(same.Key)} {rarity}", chance, CardTones.Of(ExampleOf(same.Key)!).Main);
        }
    }

    void AddRow(Picture? icon, string what, string amount, Color color)
    {
        Transform row = rowTemplate.Copy(Transform);
        row.Object.IsOn = true;
        row.Find("Icon")!.Get<Image>()!.Picture = icon;
        // The slab marks rows with a picture, which sets the chances below apart from them.
        row.Get<Slab>()!.Enabled = icon != null;
        foreach (var (name, text) in new[] { ("What", what), ("Amount", amount) })
        {
            Label label = row.Find(name)!.Get<Label>()!;
            (label.Text, label.Color) = (text, color);
        }
    }
}
