using System.Xml.Linq;

namespace Halvex.Game;

/// For translators: the text table's way out to plain files and back in. The table itself is never changed.
public static class TranslationFiles
{
    const string ImportPath = "halvex_importer_es_tk";

    static string Folder => Path.Combine(App.DataFolder, "Resources");

    /// Writes the English and the Spanish texts, one a line.
    public static void CreateSeparateFilesForAllLanguages()
    {
        if (LoadLanguage.ReadTable() is not { } table) return;
        foreach (string code in (string[])["en", "es"])
        {
            var lines = table.Elements("locstring").Select(entry => entry.Element(code)?.Value + "\n");
            SafeFile.Write(Path.Combine(Folder, $"language_{code}.txt"), string.Concat(lines));
        }
    }

    /// Merges lines of "Spanish;Turkish" into a copy of the table, in which English stands in for every missing text.
    public static void importaridioma()
    {
        if (LoadLanguage.ReadTable() is not { } table || Resources.Load<TextFile>(ImportPath) is not { } import) return;
        var entries = table.Elements("locstring").ToList();
        foreach (string line in import.Text.ReplaceLineEndings("\n").Split('\n'))
        {
            if (line.Split(';') is not [var spanish, var turkish, ..]) continue;
            if (entries.Find(entry => entry.Element("es")?.Value == spanish) is { } found) found.SetElementValue("tr", turkish);
            else Log.Warning("No se ha encontrado:" + spanish);
        }
        entries.ForEach(FillWithEnglish);

        string path = Path.Combine(Folder, "language_clone.xml");
        SafeFile.Write(path, table.ToString(SaveOptions.DisableFormatting));
        Log.Info("GUARDADO NUEVO IMPORTER A:" + path);
    }

    static void FillWithEnglish(XElement entry)
    {
        foreach (string code in LoadLanguage.Languages.Where(code => string.IsNullOrEmpty(entry.Element(code)?.Value)))
            entry.SetElementValue(code, entry.Element("en")?.Value);
    }
}
