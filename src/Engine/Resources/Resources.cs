using System.Reflection;
using System.Text;
using System.Xml.Linq;

namespace Halvex.Engine;

/// Content by path, without ending and with exact letter case on every system.
/// A missing resource is none; a path always gives the same object.
public static class Resources
{
    const string IndexPath = "index";
    const string IndexFile = IndexPath + ".xml";

    /// A mission's ready-made objects rest while its player goes through the menus, and come again in the next mission.
    const int ScenesToRest = 8;

    static readonly Dictionary<string, ContentFile> Files = [];
    static readonly Dictionary<string, ContentFile> Overrides = [];
    static readonly Dictionary<string, Func<Resource>> Makers = [];
    static readonly Dictionary<(string Path, Type Kind), object?> Loaded = [];

    /// The change of scene after which a ready-made object was last asked for.
    static readonly Dictionary<string, int> LastAsked = [];
    static int sceneChanges;

    public static IEnumerable<ContentFile> AllFiles => Files.Values;

    /// A ready-made object is half read. What is loaded meanwhile and shares parts with it would lack them for good.
    public static bool IsReadingObject => ObjectReader.IsReadingTemplate;

    /// The content folder: beside the program once it is published, else above the build's folder.
    public static string FindFolder()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            string content = Path.Combine(folder.FullName, "content");
            if (File.Exists(Path.Combine(content, IndexFile))) return content;
        }
        throw new CannotStartException(
            $"The folder \"content\" is missing in {AppContext.BaseDirectory}: unpack the whole game.");
    }

    public static void UseFolder(string folder)
    {
        Files.Clear();
        var index = new ContentFile(IndexPath, IndexFile, () => File.ReadAllBytes(Path.Combine(folder, IndexFile))).ReadXml();
        var renamed = Entries(index, "folder", "at");
        var allFiles = Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories);
        foreach (string onDisk in allFiles.Order(StringComparer.Ordinal))
        {
            string fileName = Path.GetRelativePath(folder, onDisk).Replace('\\', '/');
            string path = Path.ChangeExtension(fileName, null);
            if (path == IndexPath || NameOf(fileName).StartsWith('.')) continue;
            foreach (var (at, asked) in renamed)
                if (path.StartsWith(at, StringComparison.Ordinal)) path = asked + path[at.Length..];
            if (!Files.TryAdd(path, new(path, fileName, () => File.ReadAllBytes(onDisk))))
                Log.Error($"{fileName} and {Files[path].FileName} have the same path; expected one of them to be renamed.");
        }
        foreach (var (parts, path) in Entries(index, "joined", "of")) Files.Add(path, ContentFile.Join(path, [.. In(parts)]));
    }

    /// The files whose paths begin so, in the order of their names; added texts come last.
    public static IEnumerable<ContentFile> In(string folder) => Files.Keys.Concat(Overrides.Keys)
        .Where(path => path.StartsWith(folder, StringComparison.Ordinal)).Distinct().Select(path => FileAt(path)!);

    /// Adds a resource that code makes when it is first asked for.
    public static void Provide(string path, Func<Resource> make) => Makers[path] = make;

    /// Lays a text over the content folder until the next reset: for tests and for files from the command line.
    public static void AddText(string path, string text, string extension = ".xml")
    {
        Overrides[path] = new(path, path + extension, () => Encoding.UTF8.GetBytes(text));
        foreach (var key in Loaded.Keys.Where(key => key.Path == path).ToList()) Loaded.Remove(key);
    }

    public static ContentFile? FileAt(string path) => Overrides.GetValueOrDefault(path) ?? Files.GetValueOrDefault(path);

    public static bool Exists(string path) => FileAt(path) != null || Makers.ContainsKey(path) || LoadRecord(path) != null;

    /// An object or component that this gives is a template outside the scene: copy it.
    public static T? Load<T>(string? path) where T : class => string.IsNullOrEmpty(path) ? null : Load(path, typeof(T)) as T;

    public static object? Load(string path, Type type)
    {
        if (type.IsAssignableTo(typeof(Entity))) LastAsked[path] = sceneChanges;
        if (Loaded.TryGetValue((path, type), out object? known)) return known;
        object? found = LoadAnew(path, type);
        return Loaded[(path, type)] = type.IsInstanceOfType(found) ? found : null;
    }

    /// A copy of a ready-made object in the scene, or none.
    public static SceneObject? Spawn(string path, Transform? parent = null) => Load<SceneObject>(path)?.Copy(parent);

    public static SceneObject? Spawn(string path, Vector3 position, Quaternion rotation) =>
        Load<SceneObject>(path)?.Copy(position, rotation);

    public static T? Spawn<T>(string path, Transform? parent = null) where T : Component => Load<T>(path)?.Copy(parent);

    /// Lets go of the ready-made objects that have rested for long. They are read again when somebody asks.
    internal static void EndScene()
    {
        sceneChanges++;
        foreach (var (key, _) in Loaded)
        {
            if (LastAsked.TryGetValue(key.Path, out int asked) && sceneChanges - asked > ScenesToRest) Loaded.Remove(key);
        }
    }

    internal static void Forget(string path, Type type) => Loaded.Remove((path, type));

    internal static string NameOf(string path) => path[(path.LastIndexOf('/') + 1)..];

    /// Files may name each other in circles, so a thing is known by its path before its own links are followed.
    internal static void Remember(string path, Type kind, object? resource) => Loaded[(path, kind)] = resource;

    internal static T? Read<T>(string path, Func<ContentFile, T?> read) where T : class
    {
        try
        {
            return FileAt(path) is { } file ? read(file) : null;
        }
        catch (ContentException mistake)
        {
            Log.Error(mistake.Message);
            return null;
        }
    }

    internal static void Reset()
    {
        Overrides.Clear();
        Loaded.Clear();
    }

    /// Where things lie on disk, and the paths by which they are asked for.
    static List<(string OnDisk, string Path)> Entries(XElement index, string kind, string onDisk) =>
        [.. index.Elements(kind).Select(entry => (entry.Attribute(onDisk)!.Value, entry.Attribute("path")!.Value))];

    static object? LoadAnew(string path, Type type)
    {
        if (Makers.TryGetValue(path, out var make)) return Named(make(), path);
        if (type == typeof(SceneObject)) return Read(path, ObjectReader.ReadTemplate);
        if (type.IsAssignableTo(typeof(Entity))) return Load<SceneObject>(path)?.PartOfType(type);
        if (type.GetMethod("Read", BindingFlags.Public | BindingFlags.Static, [typeof(ContentFile)]) is { } reader)
            return Named(Read(path, file => MethodInvoker.Create(reader).Invoke(null, file)), path);
        return type.IsAssignableTo(typeof(Record)) ? LoadRecord(path) : null;
    }

    /// A record has a file of its own, or is one of several in the file that its path continues.
    static object? LoadRecord(string path)
    {
        string filePath = FileAt(path) != null ? path : path[..Math.Max(path.LastIndexOf('/'), 0)];
        if (FileAt(filePath)?.Extension == ".xml" && Loaded.TryAdd((filePath, typeof(Record)), null))
            Read(filePath, RecordReader.Read);
        return Loaded.GetValueOrDefault((path, typeof(Record)));
    }

    static object? Named(object? loaded, string path)
    {
        if (loaded is Resource { Name: "" } resource) resource.Name = NameOf(path);
        return loaded;
    }
}
