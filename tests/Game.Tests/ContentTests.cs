using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Halvex.Tests;

public class ContentTests : WorldTest
{
    /// Loading logs every unknown component, field, link and path, and a logged error fails the test.
    [Fact]
    public void Every_file_loads_and_every_name_in_it_resolves()
    {
        Assert.True(Resources.AllFiles.Count() > 300);
        foreach (var file in Resources.AllFiles) Assert.True(Load(file) != null, $"{file.FileName} does not load");
    }

    /// With falling ones a graphics card may draw anything, though a software renderer draws what was meant.
    [Fact]
    public void No_shader_has_a_smoothstep_with_falling_edges()
    {
        string content = Resources.FindFolder(), builtIn = Path.Combine(content, "../src/Engine/Graphics/Shaders");
        string[] folders = [content, builtIn];
        foreach (string file in folders.SelectMany(at => Directory.GetFiles(at, "*.glsl", SearchOption.AllDirectories)))
        {
            foreach (Match step in Regex.Matches(File.ReadAllText(file), @"smoothstep\((-?[\d.]+), (-?[\d.]+),"))
                Assert.True(Edge(step, 1) < Edge(step, 2), $"{file}: {step}");
        }

        static float Edge(Match step, int place) => float.Parse(step.Groups[place].Value, CultureInfo.InvariantCulture);
    }

    static object? Load(ContentFile file) => file.Extension switch
    {
        ".svg" or ".png" or ".webp" => Resources.Load<Picture>(file.Path),
        ".json" => JsonDocument.Parse(file.Bytes),
        ".xml" => LoadXml(file),
        // Clips, scores and shaders are read by their makers, in the tests of motion and sound and in the window.
        ".txt" or ".glsl" => Resources.Load<TextFile>(file.Path),
        _ => null,
    };

    static object? LoadXml(ContentFile file)
    {
        var root = file.ReadXml();
        var firstName = root.Elements().FirstOrDefault()?.Attribute("name");
        string firstRecord = firstName == null ? file.Path : $"{file.Path}/{firstName.Value}";
        return root.Name.LocalName switch
        {
            "object" => Resources.Load<SceneObject>(file.Path),
            // Films are played by a test of their own.
            "scene" when file.Path.StartsWith(Film.Folder) => root,
            "scene" => Scene.Read(file.Path["Scenes/".Length..]),
            "animator" => Resources.Load<AnimatorController>(file.Path),
            "clip" => Resources.Load<Motion>(file.Path),
            "records" => Resources.Load<Engine.Record>(firstRecord),
            // Missions and texts have checks of their own.
            "mission" or "kinds" or "data" => root,
            // So have the tables of rivals and of recorded opponents.
            "database" or "root" => root,
            _ => Resources.Load<Engine.Record>(file.Path),
        };
    }
}
