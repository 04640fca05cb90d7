/*
 * Steps through the comic page by page and checks its tilt under a drag. The constructor enters
 * the scene and waits out the first page, so a test begins with a page that is ready for a tap.
 */
namespace Halvex.Tests;

public class ComicTests : MenuTest
{
    const float LongestPage = 3;

    readonly Comic comic;

    public ComicTests()
    {
        Enter(Comic.SceneName);
        comic = Scene.Find<Comic>()!;
        Seconds(LongestPage);
    }

    [Fact]
    public void Each_page_waits_for_a_tap_and_the_last_one_leads_into_the_chase()
    {
        // Three taps lead from the first page to the last, and ten idle seconds before each show
        // that time alone turns nothing.
        for (int page = 1; page < 4; page++)
        {
            Seconds(10);
            Assert.False(comic.isFinal);
            Tap(Key.Enter);
        }
        Seconds(10);
        Assert.Equal((true, Comic.SceneName), (comic.isFinal, Scene.Name));

        Tap(Key.Enter);
        Frames(10);
        Assert.Equal("mission_trendesierto_1", SceneController.instance.mission_name);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void A_drag_tilts_the_page_five_degrees_at_most_and_turns_no_page(int sign)
    {
        var middle = new Vector2(Screen.Width, Screen.Height) / 2;
        Input.MoveMouse(middle);
        Input.Press(Key.MouseLeft);
        for (int step = 0; step < 8; step++)
        {
            // The single argument fills both axes, so the drag is diagonal and ends 210 away on
            // each.
            Input.MoveMouse(middle + new Vector2(sign * step * 30));
            Frames();
        }
        Seconds(1);
        var angles = comic.origin.LocalEulerAngles;
        // DeltaAngle reads 355 degrees as -5, whichever way the angle is reported.
        Assert.Equal(-5 * sign, Maths.DeltaAngle(0, angles.X), 0.05f);
        Assert.Equal(5 * sign, Maths.DeltaAngle(0, angles.Y), 0.05f);

        Input.Release(Key.MouseLeft);
        Frames(2);
        Assert.Equal(0, comic.Get<Animator>()!.Speed);
        Seconds(2);
        Assert.Equal(0, Maths.DeltaAngle(0, comic.origin.LocalEulerAngles.Y), 0.05f);
    }
}
