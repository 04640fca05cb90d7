using System.Xml.Linq;

namespace Halvex.Game;

// For translators: the text table's way out to plain files and back in. The table itself is never changed.
public static partial class LoadLanguage
{
    const string ImportPath = "halvex_importer_es_tk";

    static string AuthoringFolder => Path.Combine(App.DataFolder, "Resources");

    /// Writes the English and the Spanish texts, one a line.
    public static void CreateSeparateFilesForAllLanguages()
    {
        if (ReadTable() is not { } table) return;
        foreach (string code in (string[])[English, "es"])
        {
            var lines = table.Elements("locstring").Select(entry => entry.Element(code)?.Value + "\n");
            SafeFile.Write(Path.Combine(AuthoringFolder, $"{TablePath}_{code}.txt"), string.Concat(lines));
        }
    }

    /// Merges lines of "Spanish;Turkish" into a copy of the table, in which English stands in for every missing text.
    public static void importaridioma()
    {
        if (ReadTable() is not { } table || Resources.Load<TextFile>(ImportPath) is not { } import) return;

        Log.Info("languages lines:" + CountLinesInFile(import.Text));
        var entries = table.Elements("locstring").ToList();
        foreach (var entry in entries.Except(MergeTurkish(import.Text, entries)))
            Log.Warning("Esta frase no tiene traducción:" + entry.Element("es")?.Value);
        entries.ForEach(FillWithEnglish);

        string path = Path.Combine(AuthoringFolder, TablePath + "_clone.xml");
        SafeFile.Write(path, table.ToString(SaveOptions.DisableFormatting));
        Log.Info("GUARDADO NUEVO IMPORTER A:" + path);
    }

    public static int CountLinesInFile(string text) => LinesOf(text).Length;

    /// Begins a table where there is none.
    public static void addNewLocalizableInFile(string newword)
    {
        if (gettext(newword) == NoTable) texts[newword] = newword + "_en";
    }

    static string[] LinesOf(string text) => text == "" ? [] : text.ReplaceLineEndings("\n").TrimEnd('\n').Split('\n');

    /// Answers the entries that were found.
    static List<XElement> MergeTurkish(string import, List<XElement> entries)
    {
        List<XElement> found = [];
        foreach (string line in LinesOf(import))
        {
            if (line.Split(';') is not [var spanish, var turkish, ..]) continue;
            if (entries.Find(entry => entry.Element("es")?.Value == spanish) is not { } match)
            {
                Log.Warning("No se ha encontrado:" + spanish);
                continue;
            }
            match.SetElementValue("tr", turkish);
            found.Add(match);
        }
        return found;
    }

    static void FillWithEnglish(XElement entry)
    {
        foreach (string code in Languages.Where(code => string.IsNullOrEmpty(entry.Element(code)?.Value)))
            entry.SetElementValue(code, entry.Element(English)?.Value);
    }
}
