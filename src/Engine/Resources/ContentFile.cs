using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Halvex.Engine;

/// One file of the content folder, read when it is asked for.
public sealed class ContentFile(string path, string fileName, Func<byte[]> read)
{
    Func<XElement>? join;

    /// The path by which the game asks for it.
    public string Path => path;

    /// Its name on disk, from the content folder down.
    public string FileName => fileName;

    public string Extension => System.IO.Path.GetExtension(fileName);

    public byte[] Bytes => read();

    public string Text => Encoding.UTF8.GetString(Bytes).TrimStart('\uFEFF');

    /// A file that holds the elements of several, under the root of the first.
    public static ContentFile Join(string path, ContentFile[] parts)
    {
        XElement Join()
        {
            var roots = Array.ConvertAll(parts, part => part.ReadXml());
            return new(roots[0].Name, roots.Elements());
        }
        byte[] Write() => Encoding.UTF8.GetBytes(Join().ToString(SaveOptions.DisableFormatting));
        return new(path, path + ".xml", Write) { join = Join };
    }

    /// The root element, with line numbers.
    public XElement ReadXml()
    {
        if (join != null) return join();
        try
        {
            var settings = new XmlReaderSettings { IgnoreComments = true, IgnoreWhitespace = true };
            using var reader = XmlReader.Create(new MemoryStream(Bytes), settings);
            return XElement.Load(reader, LoadOptions.SetLineInfo);
        }
        catch (XmlException exception)
        {
            throw Mistake(exception.LineNumber, exception.Message);
        }
    }

    public ContentException Mistake(XObject place, string problem) => Mistake(((IXmlLineInfo)place).LineNumber, problem);

    public ContentException Mistake(int line, string problem) => new($"{fileName}, line {line}: {problem}");
}
