/*
 * Checks that StampMakers gives a class a new stamp when the source of a class it uses changes,
 * and leaves it alone otherwise. Stamp writes two small sources, runs the build step and picks the
 * maker's line out of the table.
 */
using Halvex.Build;
using Microsoft.Build.Utilities;

namespace Halvex.Tests;

public sealed class StampTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("halvex-test-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("class Hut { object wall = new Plank(); }", true)]
    [InlineData("using static Halvex.Art.Plank;\nclass Hut { object wall = Saw(); }", true)]
    [InlineData("class Hut { object wall = Store.Plank; }", false)]
    public void A_maker_is_stamped_anew_when_what_it_uses_changes(string maker, bool isUser)
    {
        string before = Stamp(maker, "class Plank { int width = 1; }");
        Assert.Equal(isUser, before != Stamp(maker, "class Plank { int width = 2; }"));
    }

    string Stamp(string maker, string used)
    {
        // Paths stay the same between calls, so a different stamp can come from the contents
        // alone.
        string[] files = [Path.Combine(folder, "Hut.cs"), Path.Combine(folder, "Plank.cs")];
        File.WriteAllText(files[0], maker);
        File.WriteAllText(files[1], used);
        string table = Path.Combine(folder, "stamps.txt");
        var step = new StampMakers { Sources = [.. files.Select(file => new TaskItem(file))], Common = [], Table = table };
        Assert.True(step.Execute());
        return File.ReadLines(table).Single(line => line.StartsWith("Hut "));
    }
}
