/*
 * Checks the language table against the languages the game offers and against the screens,
 * missions and catalogues that name its keys, and then how LoadLanguage chooses, changes and
 * imports languages. The completeness tests gather the faulty keys or texts into a list and expect
 * it to be empty, so a failure shows what is wrong. The other tests replace the table or set a
 * language first and then read texts through LoadLanguage or a label.
 */
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Halvex.Tests;

public class TextTests : WorldTest
{
    static List<XElement> Entries => [.. XElement.Parse(Resources.Load<TextFile>("language").Text).Elements("locstring")];

    [Fact]
    public void Every_text_exists_once_in_every_language_with_the_same_placeholders()
    {
        // Takes the opening brace and the number only, so a format after the number may differ
        // between languages. Sorting allows another word order: "{1} of {0}" and "{0}/{1}" both
        // give "{0{1".
        static string Placeholders(XElement text) =>
            string.Concat(Regex.Matches(text.Value, @"\{\d+").Select(found => found.Value).Order());

        var keys = Entries.CountBy(entry => entry.Element("ID").Value);
        Assert.Empty(keys.Where(key => key.Value > 1).Select(key => key.Key).ToList());
        // A missing or empty element is caught by the first condition, so Placeholders gets no
        // null for the language being checked.
        Assert.Empty((
            from entry in Entries
            from code in LoadLanguage.Languages
            where entry.Element(code) is not { Value.Length: > 0 } text || Placeholders(text) != Placeholders(entry.Element("en"))
            select $"{entry.Element("ID").Value} in {code}").ToList());
    }

    /// <summary>
    /// An ordinary space lets the line break there and leaves the mark alone on the next one. A
    /// no-break space does not match the pattern and passes.
    /// </summary>
    [Theory]
    [InlineData("fr", " [!?:;%»]|« ")]
    [InlineData("de", " %")]
    public void No_line_breaks_before_a_mark_that_stands_apart(string language, string breakable) =>
        Assert.Empty(Entries.Select(entry => entry.Element(language).Value).Where(text => Regex.IsMatch(text, breakable)).ToList());

    [Fact]
    public void Every_text_that_a_screen_says_is_in_the_table()
    {
        var keys = Resources.AllFiles.Where(file => file.Extension == ".xml")
            .SelectMany(file => file.ReadXml().Descendants().Attributes("say"))
            .Select(key => key.Value);
        Assert.Empty(keys.Except(Entries.Select(entry => entry.Element("ID").Value)).ToList());
    }

    /// <summary>
    /// Keys stand in attributes, except for title elements, which hold theirs as content. Other
    /// elements add an empty string, which is dropped.
    /// </summary>
    [Fact]
    public void Every_text_that_a_mission_names_is_in_the_table()
    {
        string[] folders = ["missions/", "Levels/"], names = ["title", "description", "message"];
        var keys =
            from element in folders.SelectMany(Resources.In).SelectMany(file => file.ReadXml().DescendantsAndSelf())
            from key in element.Attributes().Where(attribute => names.Contains(attribute.Name.LocalName))
                .Select(attribute => attribute.Value).Append(element.Name == "title" ? element.Value : "")
            where key != ""
            select key;
        // With a wrong folder or attribute name there would be no keys at all, and the check below
        // would pass without testing anything.
        Assert.True(keys.Any());
        Assert.Empty(keys.Except(Entries.Select(entry => entry.Element("ID").Value)).ToList());
    }

    /// <summary>
    /// Without a stored language the device's counts, and Korean, which the table lacks, falls back
    /// to English. The last column is the language that follows the one in use: English leads to
    /// Spanish, and Turkish back to English.
    /// </summary>
    [Theory]
    [InlineData("pt", null, "SIM", "zh")]
    [InlineData("ko", null, "YES", "es")]
    [InlineData("pt", "tr", "EVET", "en")]
    public void The_stored_language_wins_over_the_devices(string device, string? stored, string yes, string next)
    {
        Settings.Set("language", device);
        if (stored != null) Prefs.SetString("language", stored);
        Assert.Equal(yes, LoadLanguage.gettext("YES"));
        LoadLanguage.change_language();
        Assert.Equal(next, Prefs.GetString("language"));
    }

    /// <summary>
    /// The import finds an entry by its Spanish text. The line without a semicolon brings no
    /// translation and B ends up with "no", the same as its English text; "quizá" matches no entry
    /// and adds none. The result goes into a copy in the data folder.
    /// </summary>
    [Fact]
    public void An_import_fills_in_turkish_by_the_spanish_text_and_english_for_the_rest()
    {
        Resources.AddText("language", """
            <data>
              <locstring><ID>A</ID><en>yes</en><es>sí</es></locstring>
              <locstring><ID>B</ID><en>no</en><es>no</es><tr/></locstring>
            </data>
            """);
        Resources.AddText("halvex_importer_es_tk", "sí;evet\r\nno\r\nquizá;belki\r\n", ".txt");
        LoadLanguage.importaridioma();

        var copy = XElement.Load(Path.Combine(App.DataFolder, "Resources", "language_clone.xml"));
        Assert.Equal(["evet", "no"], copy.Descendants("tr").Select(text => text.Value));
        Assert.Equal(["yes", "no"], copy.Descendants("ja").Select(text => text.Value));
    }

    [Fact]
    public void A_repeated_key_is_an_error()
    {
        Resources.AddText("language", "<data><locstring><ID>A</ID></locstring><locstring><ID>A</ID></locstring></data>");
        LoadLanguage.change_language_to("en");
        ExpectError("\"A\" stands twice");
    }

    /// <summary>
    /// The label's first text is its key, which must outlast the translation or a later CheckText
    /// would have nothing to look up. Turkish capitals turn i into İ, hence "BİLETLER". An unknown
    /// key comes back as it is.
    /// </summary>
    [Fact]
    public void A_label_keeps_its_key_for_the_next_language()
    {
        var label = Place("""<object><Label text="Tickets"/><LocalizableText forceMayusculas="true"/></object>""").Get<Label>();
        LoadLanguage.change_language_to("tr");
        label.Get<LocalizableText>().CheckText();
        Assert.Equal("BİLETLER", label.Text);
        Assert.Equal("no such key", LoadLanguage.gettext("no such key"));
    }

    /// <summary>
    /// LoadAllCards has to come first, because it fills the static lists read below.
    /// </summary>
    [Fact]
    public void Every_text_that_a_catalogue_names_is_in_the_table()
    {
        LoadCartas.LoadAllCards();
        string[] keys =
        [
            .. LoadCartas.allcards.cards.SelectMany(card => new[] { card.name, card.description }),
            .. LoadCartas.mycharacters.characterslist.SelectMany(character => new[] { character.name, character.description }),
            .. LoadCartas.myweapons.weaponslist.SelectMany(weapon => new[] { weapon.weapon_name, weapon.description }),
            .. LoadCartas.myperks.perkslist.SelectMany(perk => new[] { perk.name, perk.description, perk.consejo_pre }),
            .. Resources.Load<DataChapters>("Data/chapters_list").chapterslist
                .SelectMany(it => new[] { it.Title, it.Description }),
        ];
        Assert.Empty(keys.Except(Entries.Select(entry => entry.Element("ID").Value)).ToList());
    }
}
