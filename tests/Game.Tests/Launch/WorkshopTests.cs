/*
 * Opens each exhibit as a user would, from the workshop's list, and checks that it runs and leads
 * back. A second test makes sure that visiting the workshop writes nothing to the data folder.
 */
namespace Halvex.Tests;

public class WorkshopTests : WorldTest
{
    public static TheoryData<string> Exhibits => Catalogue(() => Exhibit.All.Select(exhibit => exhibit.Name));

    [Theory]
    [MemberData(nameof(Exhibits))]
    public void Every_exhibit_opens_from_the_list_runs_and_leads_back(string name)
    {
        Startup.Enter(Workshop.SceneName, null);
        Frames(3);
        var exhibit = Exhibit.Find(name);

        // Single also fails when two buttons carry the same name.
        Scene.FindAll<Button>().Single(button => button.Name == name).Press();
        Frames(3);
        Assert.Equal(exhibit.SceneName, Scene.Name);
        Assert.True(exhibit.Caption != "", "Its file must open with a comment that says what is shown.");
        // Five seconds of running give an exhibit time to fail before Home is pressed.
        Seconds(5);
        Input.Tap(Key.Home);
        Frames(3);
        Assert.Equal(Workshop.SceneName, Scene.Name);
    }

    [Fact]
    public void The_workshop_leaves_the_data_folder_alone()
    {
        GameRun.Start("--scene", Workshop.SceneName, "--frames", "30").AssertClean();
        Assert.Empty(Directory.EnumerateFileSystemEntries(App.DataFolder));
    }
}
