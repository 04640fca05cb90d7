/*
 * Checks the cover that hides a scene change: its fade, its tips and the picture cards drawn for
 * it. The constructor saves the tutorial step before it spawns the cover, because that step
 * decides whether tips are shown. Korvane.lasttip holds the index of the last card drawn.
 */
namespace Halvex.Tests;

public class ScreenFadeTests : WorldTest
{
    const string Path = "KorvanePrefabs/ScreenFadeInOut";

    readonly ScreenFadeInOut cover;

    public ScreenFadeTests()
    {
        SavedData.SaveInt("tutorialActivated", 5);
        cover = Resources.Spawn<ScreenFadeInOut>(Path)!;
    }

    [Fact]
    public void It_is_opaque_for_half_a_second_and_gone_after_one()
    {
        cover.HideSoftlyScreen();
        Seconds(0.45f);
        Assert.Equal(1, cover.mycanvas.Alpha);
        // 0.75 seconds in, the fade is halfway through its second half second.
        Seconds(0.3f);
        Assert.Equal(0.5, cover.mycanvas.Alpha, 0.04);
        Assert.True(Ui.IsOver(new Vector2(600, 300)));
        Seconds(0.3f);
        Assert.False(Ui.IsOver(new Vector2(600, 300)));
    }

    [Fact]
    public void A_wait_in_the_middle_of_reading_the_cover_shows_it_whole_afterwards()
    {
        cover.ShowScreen();
        string whole = Resources.FileAt("Ui/SceneCover")!.Text;
        // Puts a part into the cover's markup that itself asks for the cover while it is being
        // read. That nested request must not spoil the later one.
        Resources.AddText("Ui/SceneCover", whole.Replace("<Scenery", "<SlowPart/><Scenery"));
        Resources.Load<SceneObject>("Ui/SceneCover");
        Assert.NotNull(LoadingCover.Show(0.5f));
    }

    public class SlowPart : Component
    {
        protected override void OnLoaded() => LoadingCover.Show(0.4f);
    }

    [Fact]
    public void The_next_scene_goes_on_with_the_same_tip()
    {
        // Repeated, because a cover that drew its own tip could match by chance.
        for (int change = 0; change < 10; change++)
        {
            cover.ShowScreen();
            ScreenFadeInOut next = Resources.Spawn<ScreenFadeInOut>(Path)!;
            next.HideSoftlyScreen();
            Assert.NotEmpty(next.Tiptext!.Text);
            Assert.Equal(cover.Tiptext!.Text, next.Tiptext.Text);
        }
    }

    /// <summary>
    /// Step 5 allows tips, so the first case fails them by the argument alone and the second by
    /// step 4 alone.
    /// </summary>
    [Theory]
    [InlineData(false, 5)]
    [InlineData(true, 4)]
    public void No_tip_is_shown_when_none_is_wanted_or_early_in_the_tutorial(bool isWanted, int tutorialStep)
    {
        SavedData.SaveInt("tutorialActivated", tutorialStep);
        cover.ShowScreen(isWanted);
        Assert.Empty(cover.Tiptext!.Text);
    }

    [Fact]
    public void Cards_are_drawn_by_weight_and_only_once_their_mission_is_won()
    {
        cover.fichas = [new(), new() { ProbabilidadToShow = 3 }, new() { min_mission_to_activate = "mission_9" }];
        int[] drawn = new int[3];
        for (int i = 0; i < 1000; i++)
        {
            cover.UpdateSplash(recoverLast: false);
            drawn[Korvane.lasttip]++;
        }
        // The third card is locked, which leaves weights 1 and 3. The second should come up in 3
        // of 4 draws, about 750 of 1000, and the range leaves room for chance.
        Assert.InRange(drawn[1], 700, 800);
        Assert.Equal(0, drawn[2]);
    }
}
