using System.Globalization;
using Halvex.Art;

namespace Halvex.Tests;

/// A run without a window builds no props, so nothing else here would notice one that throws.
public class PropTests : WorldTest
{
    [Fact]
    public void Every_kind_of_prop_builds_near_and_far()
    {
        var placed = Resources.In("Scenes/").SelectMany(file => PropsOf(file.Path["Scenes/".Length..])).ToList();
        var neverPlaced = typeof(Prop).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Prop)) && !type.IsAbstract && !placed.Exists(prop => prop.GetType() == type))
            .Select(type => (Prop)new SceneObject { IsOn = false }.Add(type));

        Assert.Contains(placed, prop => prop is Palm);
        Assert.Equal(Recipes("de-DE"), Recipes(""));
        Assert.All(placed.Concat(neverPlaced), prop =>
        {
            var (near, far) = (ShapeOf(prop.Make(isFar: false)), ShapeOf(prop.Make(isFar: true)));
            Assert.True(near.TriangleCount > 0 && float.IsFinite(near.Bounds.Size.Length()), $"{prop.Recipe} has no shape");
            Assert.True(far.TriangleCount == 0 || float.IsFinite(far.Bounds.Size.Length()), $"{prop.Recipe} breaks from afar");
        });

        // They name the art in the cache, so they may not depend on how the system writes a number.
        string[] Recipes(string culture)
        {
            CultureInfo.CurrentCulture = new(culture);
            return [.. placed.Select(prop => prop.Recipe)];
        }
    }

    /// One of each kind, with the measures that the scene gives it.
    static IEnumerable<Prop> PropsOf(string scene) =>
        Scene.Read(scene).GetAllInChildren<Prop>(includeOff: true).DistinctBy(prop => prop.GetType());

    static Art.Shape ShapeOf(Model model) => model.Closed().Add(model.Sheets);
}
