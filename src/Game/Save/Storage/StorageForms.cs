using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Halvex.Game;

/// Texts, lines and documents, which every storage reads and writes alike. A read that fails throws.
public static class StorageForms
{
    extension(StorageUtilsImpl storage)
    {
        public FileInfo GetFileInfo(string file) => new(storage.BuildPath(file));

        public byte[] ReadAllBytes(string file) => SafeFile.Patiently(() => File.ReadAllBytes(storage.BuildPath(file)));

        public string ReadAllText(string file) => SafeFile.Patiently(() => File.ReadAllText(storage.BuildPath(file)));

        public string[] ReadAllLines(string file) => SafeFile.Patiently(() => File.ReadAllLines(storage.BuildPath(file)));

        public XDocument ReadXml(string file) => ParseXml(storage.ReadAllText(file));

        public int WriteAllText(string file, string text) => storage.WriteAllBytes(file, Encoding.UTF8.GetBytes(text));

        public int WriteXml(string file, XDocument document) => storage.WriteAllText(file, TextOf(document));
    }

    /// The text may come from the cloud, so a document type, which could pull in other files, is refused. So is endless
    /// nesting, which takes minutes to load and then exhausts the stack of whoever reads a value.
    public static XDocument ParseXml(string text)
    {
        const int Deepest = 100;
        using var scout = OpenXml(text);
        while (scout.Read())
            if (scout.Depth > Deepest) throw new XmlException("The elements are nested too deeply.");

        using var reader = OpenXml(text);
        return XDocument.Load(reader, LoadOptions.PreserveWhitespace);
    }

    static XmlReader OpenXml(string text) =>
        XmlReader.Create(new StringReader(text), new() { DtdProcessing = DtdProcessing.Prohibit });

    /// Without white space between the nodes; line breaks inside values come back as they were.
    public static string TextOf(XDocument document)
    {
        var text = new StringBuilder("""<?xml version="1.0" encoding="UTF-8"?>""");
        var format = new XmlWriterSettings { OmitXmlDeclaration = true, NewLineHandling = NewLineHandling.Entitize };
        using (var writer = XmlWriter.Create(text, format))
            document.WriteTo(writer);
        return text.ToString();
    }
}
