/*
 * Checks how XML text becomes objects and records: the errors for mistakes, links inside a file
 * and between files, changes made to a placed object, and exact paths. The tests register texts
 * under a path with Resources.AddText and then load or place them by that path. In these texts a
 * value that begins with # names something by its name in the file, while one without it is the
 * path of a resource.
 */
namespace Halvex.Tests;

public class ContentFormatTests : WorldTest
{
    /// <summary>
    /// A sample record with the three kinds of field under test: a link to another record, a list
    /// of structs, and an asset that is loaded only when its value is asked for.
    /// </summary>
    public class Recipe : Engine.Record
    {
        public Recipe? Next;
        public List<Step> Steps = [];
        public Asset<SceneObject>? Dish;
    }

    public struct Step
    {
        public float Minutes;
        public Shading Heat;
    }

    /// <summary>
    /// The text in each row is a part of the message that must appear. In the row with Pong, #. is
    /// the object itself and .Pong the method, which Witness lacks, as it has only Ping and Count.
    /// </summary>
    [Theory]
    [InlineData("<Wittness/>", "unknown component <Wittness>")]
    [InlineData("<Witness nothing='1'/>", "Witness has no field \"nothing\"")]
    [InlineData("<Witness friend='#Nobody'/>", "nothing in this file is named #Nobody")]
    [InlineData("<Witness friend='No/Such'/>", "no such resource")]
    [InlineData("<Witness call='#..Pong'/>", "such a method Pong")]
    [InlineData("<Camera near='close'/>", "near=\"close\": expected Single")]
    [InlineData("<Particles sprite='Cloud'/>", "one of Glow, Solid")]
    [InlineData("<object at='1 2'/>", "3 numbers")]
    [InlineData("<object layer='32'/>", "expected 0 to 31")]
    [InlineData("<object prefab='Bad'/>", "expected the path of a ready-made object")]
    [InlineData("<change name='Nobody'/>", "expected a child")]
    public void A_mistake_is_told_with_file_line_and_what_was_expected(string element, string message)
    {
        Resources.AddText("Folder/Thing", $"<object>\n{element}\n</object>");
        string told = "";
        Log.ErrorLogged += Remember;
        Resources.Load<SceneObject>("Folder/Thing");
        // Taken off again right after the load, so that the handler does not go on listening after
        // this test.
        Log.ErrorLogged -= Remember;

        ExpectError("Folder/Thing.xml, line 2");
        Assert.Contains(message, told);
        void Remember(string error) => told = error;
    }

    [Fact]
    public void An_object_that_contains_itself_is_refused_and_nothing_hangs()
    {
        // Placing Loop needs Loop to be built first, which would go on without end if the circle
        // were not noticed.
        Resources.AddText("Loop", """<object><object prefab="Loop"/></object>""");
        Resources.Load<SceneObject>("Loop");
        ExpectError("contains itself");
    }

    [Fact]
    public void A_placed_object_changes_its_own_copy_and_links_find_their_nearest_kin()
    {
        Resources.AddText("Pair", """<object><Witness note="plain"/><object name="Part"><Witness/></object></object>""");
        var root = Place("""
            <object>
              <object prefab="Pair" name="A"><Witness friend="#Part"/></object>
              <object prefab="Pair" name="B"><Witness friend="#Part" things="#A/Part"/><change name="Part" on="false"/></object>
            </object>
            """).Transform;

        // Both A and B contain a Part, so #Part has to mean the one inside B, while #A/Part
        // reaches over to its sibling. The note was not overridden and must still come from Pair.
        var second = root.Find("B")!.GetAll<Witness>().Single();
        Assert.Equal("plain", second.Note);
        Assert.Same(root.Find("B/Part"), second.Friend!.Transform);
        Assert.Equal((false, true), (second.Friend.Object.IsOn, second.Things[0].IsOn));
        // Switching off the Part of B must not reach the template, or later copies would start
        // with it off.
        Assert.True(Resources.Load<SceneObject>("Pair")!.Transform.Find("Part")!.Object.IsOn);
    }

    [Fact]
    public void Records_keep_their_identity_and_may_name_each_other_in_circles()
    {
        Resources.AddText("Dish", "<object/>");
        Resources.AddText("Book", """
            <records>
              <Recipe name="soup" next="#bread" dish="Dish"><Steps><step minutes="2.5" heat="Water"/></Steps></Recipe>
              <Recipe name="bread" next="Cake"/>
            </records>
            """);
        // Closes a circle over two files: soup leads to bread, bread to Cake, and Cake back to
        // soup. Three steps must therefore end at the very same instance, not at an equal copy.
        Resources.AddText("Cake", """<Recipe next="Book/soup"/>""");

        var soup = Resources.Load<Recipe>("Book/soup")!;
        Assert.Same(soup, soup.Next!.Next!.Next);
        Assert.Equal((2.5f, Shading.Water), (soup.Steps[0].Minutes, soup.Steps[0].Heat));
        // Has to come before Value is read, since reading it loads the dish.
        Assert.False(soup.Dish!.IsLoaded);
        Assert.Same(Resources.Load<SceneObject>("Dish"), soup.Dish.Value);
    }

    [Fact]
    public void Paths_are_exact_and_a_missing_one_is_none()
    {
        Assert.NotNull(Resources.Load<TextFile>("language"));
        // Differs from the path above only in its capital letter, and must fail even where the
        // file system ignores case.
        Assert.Null(Resources.Load<TextFile>("Language"));
        Assert.Null(Resources.Load<SceneObject>("No/Such/Thing"));
    }
}
