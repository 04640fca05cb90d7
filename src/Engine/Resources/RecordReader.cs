using System.Xml.Linq;

namespace Halvex.Engine;

/// Reads a file whose root is one record, or a "records" element with several that have names.
static class RecordReader
{
    /// The records become known to Resources under their paths; other kinds of files give none.
    public static List<Record> Read(ContentFile file)
    {
        var root = file.ReadXml();
        var fields = new FieldReader(file);
        List<(Record Record, XElement Element)> records = [];

        void Create(XElement element, string path)
        {
            var type = TypeIndex.Find(element.Name.LocalName, typeof(Record))
                ?? throw file.Mistake(element, $"unknown record <{element.Name}>; expected the name of a record class");
            var record = (Record)Activator.CreateInstance(type)!;
            record.Name = Resources.NameOf(path);
            Resources.Remember(path, typeof(Record), record);
            records.Add((record, element));
        }

        // The one record without a name stands for the file itself: a list, say, above its entries.
        string PathOf(XElement element) => element.Attribute("name") is { } name ? $"{file.Path}/{name.Value}" : file.Path;

        Record? Named(string name) => records.Find(other => other.Record.Name == name).Record;

        if (root.Name == "records")
        {
            foreach (var element in root.Elements()) fields.Try(element, () => Create(element, PathOf(element)));
        }
        else if (char.IsUpper(root.Name.LocalName[0]) || TypeIndex.Find(root.Name.LocalName, typeof(Record)) != null)
        {
            Create(root, file.Path);
        }

        List<Record> all = [.. records.Select(entry => entry.Record)];
        all.ForEach(record => record.OfSameFile = all);
        foreach (var (record, element) in records) fields.Fill(record, element, Named);
        fields.Finish();
        foreach (var (record, element) in records) fields.Try(element, record.OnLoaded);
        return all;
    }
}
