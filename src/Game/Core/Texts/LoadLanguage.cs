using System.Globalization;
using System.Xml.Linq;

namespace Halvex.Game;

/// The text table: every text that the player reads is looked up here, in the language in force.
public static partial class LoadLanguage
{
    const string TablePath = "language";
    const string PreferenceKey = "language";
    const string English = "en";
    const string NoTable = "ERROR LOC";

    /// In the order in which the options step through them.
    public static readonly string[] Languages = [English, "es", "fr", "it", "de", "ru", "ja", "pt", "zh", "tr"];

    public static string language = "";
    public static bool isloaded;

    static Dictionary<string, string> texts = [];
    static Task<XElement?>? reading;

    /// How dates and numbers are written for the player: as on his device, unless the game speaks another language.
    public static CultureInfo Culture => CultureInfo.CurrentCulture.TwoLetterISOLanguageName == language
        ? CultureInfo.CurrentCulture
        : CultureInfo.GetCultureInfo(language);

    /// How a whole per cent is written, with {0} for the number: Turkish puts the sign first, and French and German keep it
    /// apart by a blank that breaks no line.
    public static string PercentFormat => language switch { "tr" => "%{0}", "fr" or "de" => "{0}\u00A0%", _ => "{0}%" };

    public static string Percent(int value) => string.Format(PercentFormat, value);

    /// The text of a key, or the key itself when the table lacks it.
    public static string gettext(string key)
    {
        if (!isloaded) check_language();
        if (texts.Count == 0) return NoTable;
        if (string.IsNullOrEmpty(key)) return "";
        if (texts.TryGetValue(key, out string? text)) return text;

        Log.Warning("FALTA PALABRA LOCALIZADA: " + key);
        // Entered as its own text, so that it is reported once.
        return texts[key] = key;
    }

    public static string GetTextWithBreakLine(string key) => gettext(key).Replace(@"\n", "\n");

    /// The text of a key with its {0}, {1} filled in.
    public static string Format(string key, params ReadOnlySpan<object> values) =>
        string.Format(Culture, GetTextWithBreakLine(key), values);

    /// The text of a key in capitals. Turkish keeps the dot on its i.
    public static string Upper(string key) =>
        (language == "tr" ? gettext(key).Replace('i', 'İ').Replace('ı', 'I') : gettext(key).Replace("ß", "ss"))
        .ToUpperInvariant();

    /// Loads the table in the stored language or, at the first start, in the device's.
    public static void check_language()
    {
        if (!isloaded) init_automatic_language();
        Log.Info("check language:" + language);
    }

    public static void init_automatic_language()
    {
        string stored = Prefs.GetString(PreferenceKey);
        Choose(Languages.Contains(stored) ? stored : Device.Language);
        Log.Info("automatic language:" + language);
    }

    public static void change_language()
    {
        if (!isloaded) check_language();
        change_language_to(Languages[(Array.IndexOf(Languages, language) + 1) % Languages.Length]);
    }

    public static void change_language_to(string newlanguage)
    {
        Choose(newlanguage);
        Log.Info("change language to:" + language);
    }

    static void Choose(string code)
    {
        language = Languages.Contains(code) ? code : English;
        load_language(language);
        Prefs.SetString(PreferenceKey, language);
    }

    /// Has another core read the table while the game begins.
    public static void BeginReading() => reading = Task.Run(ReadTable);

    /// An entry that lacks the language gives its English text.
    public static void load_language(string idioma)
    {
        var table = reading != null ? reading.Result : ReadTable();
        reading = null;
        isloaded = table != null;
        if (table == null) return;

        texts = [];
        foreach (var entry in table.Elements("locstring"))
        {
            string key = entry.Element("ID")?.Value ?? "";
            if (!texts.TryAdd(key, (entry.Element(idioma) ?? entry.Element(English))?.Value ?? ""))
                Log.Error($"{TablePath}: the key \"{key}\" stands twice; expected each key once in all files of texts.");
        }
        Ui.UseTexts(idioma, GetTextWithBreakLine);
        Log.Info("Localizable string from from disk con Exito!!:" + texts.Count);
    }

    internal static XElement? ReadTable()
    {
        if (Resources.FileAt(TablePath) is not { } file)
        {
            Log.Warning("no tienes datos de LOCALIZACION!!");
            return null;
        }
        try
        {
            return file.ReadXml();
        }
        catch (ContentException error)
        {
            Log.Error($"{TablePath}: {error.Message}");
            return null;
        }
    }
}
