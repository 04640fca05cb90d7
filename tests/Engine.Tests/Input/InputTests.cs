namespace Halvex.Tests;

public class InputTests : WorldTest
{
    [Fact]
    public void Even_the_shortest_click_is_a_touch_that_begins_and_ends()
    {
        Input.Tap(Key.MouseLeft);
        Frames();
        Assert.Equal(TouchPhase.Began, Input.Touches.Single().Phase);
        Frames();
        Assert.Equal(TouchPhase.Ended, Input.Touches.Single().Phase);
        Frames();
        Assert.Empty(Input.Touches);
    }

    [Fact]
    public void No_key_sticks_when_the_focus_goes_in_the_frame_of_its_press()
    {
        Input.Press(Key.W);
        Frames();
        Input.Press(Key.MouseLeft);
        Input.ReleaseAll();
        Frames(2);
        Assert.False(Input.IsDown(Key.W) || Input.IsDown(Key.MouseLeft));
    }
}
