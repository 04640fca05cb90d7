/*
 * Lists the scene files under the workshop's folder as records, and works out scene name and
 * caption from group and name. Nothing is cached: All lists the resources again on each use, and
 * Caption parses its scene file anew.
 */
using System.Xml.Linq;

namespace Halvex.Game;

/// A scene file "Scenes/Workshop/GROUP/NAME". The comment that opens the file is its caption.
public sealed record Exhibit(string Group, string Name)
{
    public const string ScenePrefix = "Workshop/";

    const string Folder = "Scenes/" + ScenePrefix;

    /// <summary>
    /// "Scenes/Workshop/Air/Scarf" loses its folder prefix, and "Air/Scarf" then gives group "Air"
    /// and name "Scarf".
    /// </summary>
    public static IEnumerable<Exhibit> All => Resources.In(Folder)
        .Select(file => file.Path[Folder.Length..])
        .Select(path => new Exhibit(Path.GetDirectoryName(path)!, Path.GetFileName(path)));

    public string SceneName => $"{ScenePrefix}{Group}/{Name}";

    public string Caption
    {
        get
        {
            // Only a comment ahead of the root element counts; otherwise the caption is empty.
            var comment = XDocument.Parse(Resources.FileAt("Scenes/" + SceneName)!.Text).FirstNode as XComment;
            return string.Join(' ', (comment?.Value ?? "").Split([' ', '\r', '\n'], StringSplitOptions.RemoveEmptyEntries));
        }
    }

    public static Exhibit? Find(string name) => All.FirstOrDefault(exhibit => exhibit.Name == name);
}
