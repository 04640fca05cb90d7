/*
 * Checks three small widgets: a countdown label, a bar made of steps and a picture gallery that
 * blends. The bar tests share TenSteps and Lit; the other two place their widget from markup and
 * read it after some time.
 */
namespace Halvex.Tests;

public class SmallWidgetTests : WorldTest
{
    /// <summary>
    /// 3725 seconds are 1:02:05, and 90000 show as 25 hours because hours do not wrap at 24. The
    /// last colon is there in the first second and gone in the next. Starting from 0 calls back at
    /// once and leaves the label empty.
    /// </summary>
    [Theory]
    [InlineData(3725, 0.5, "01:02:05", false)]
    [InlineData(3725, 1.5, "01:02 04", false)]
    [InlineData(90000, 0.5, "25:00:00", false)]
    [InlineData(2, 2.2, "00:00 01", true)]
    [InlineData(1, 1.5, "00:00 00", false)]
    [InlineData(0, 0.1, "", true)]
    public void A_countdown_blinks_and_calls_back_at_zero(int seconds, float after, string shown, bool isOver)
    {
        SceneObject label = Place($"<object><Label/><CountdownTimerLabel TimeLabel='#.' Seconds='{seconds}'/></object>");
        var timer = label.Get<CountdownTimerLabel>()!;
        bool called = false;
        timer.Callback = () => called = true;
        Seconds(after);
        Assert.Equal((shown, isOver), (timer.TimeLabel!.Text, called));
    }

    /// <summary>
    /// Halves go to the even number: 4.5 steps light 4 and 5.5 light 6. At least one step is lit,
    /// and a range may run backwards: 20 between 100 and 0 is 8 tenths.
    /// </summary>
    [Theory]
    [InlineData(0, 100, 45, 4)]
    [InlineData(0, 100, 55, 6)]
    [InlineData(0, 100, 0, 1)]
    [InlineData(0, 100, 250, 10)]
    [InlineData(100, 0, 20, 8)]
    public void A_stepping_bar_lights_its_share(float min, float max, float value, int lit)
    {
        SteppingBar bar = TenSteps();
        bar.SetRange(min, max);
        bar.SetInitialValue(value);
        Assert.Equal(lit, Lit(bar));
    }

    [Fact]
    public void A_change_in_the_middle_of_stepping_leaves_no_hole()
    {
        SteppingBar bar = TenSteps();
        bar.SetInitialValue(0.2f);
        bar.SetValue(0.7f);
        // Only one step has been added so far, so the next change arrives midway.
        Assert.Equal(3, Lit(bar));
        bar.SetValue(0.9f);
        Seconds(1);
        Assert.Equal(9, Lit(bar));
    }

    [Fact]
    public void A_gallery_blends_on_and_wraps_round()
    {
        ImageGallery gallery = Place("""
            <object><ImageGallery Gallery='#A #B' StartIdx='1' Delay='0'/>
              <object name='A'><Group/></object><object name='B'><Group/></object>
            </object>
            """).Get<ImageGallery>()!;
        Seconds(2.5f);
        Assert.All(gallery.Gallery, picture => Assert.Equal(0.5, picture.Alpha, 0.08));
        Seconds(1);
        Assert.Equal([1, 0], gallery.Gallery.Select(picture => picture.Alpha));
    }

    static SteppingBar TenSteps()
    {
        SceneObject holder = new();
        return holder.Attach(new SteppingBar { steps = [.. Enumerable.Range(0, 10).Select(_ => holder.Add<Image>())] });
    }

    /// <summary>
    /// Stops at the first unlit step, so a hole lowers the count.
    /// </summary>
    static int Lit(SteppingBar bar) => bar.steps.TakeWhile(step => step.Enabled).Count();
}
