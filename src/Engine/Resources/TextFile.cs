namespace Halvex.Engine;

/// A content file as it is.
public sealed class TextFile(ContentFile file) : Resource
{
    public string Text => file.Text;
    public byte[] Bytes => file.Bytes;

    public static TextFile Read(ContentFile file) => new(file);
}
