/*
 * Feeds raw mouse and key events and then steps frames, to check that events which fall within a
 * single frame are still seen by the game in order.
 */
namespace Halvex.Tests;

public class InputTests : WorldTest
{
    [Fact]
    public void Even_the_shortest_click_is_a_touch_that_begins_and_ends()
    {
        Input.Tap(Key.MouseLeft);
        // Press and release came together, yet each phase gets a frame of its own.
        Frames();
        Assert.Equal(TouchPhase.Began, Input.Touches.Single().Phase);
        Frames();
        Assert.Equal(TouchPhase.Ended, Input.Touches.Single().Phase);
        Frames();
        Assert.Empty(Input.Touches);
    }

    [Fact]
    public void A_click_counts_where_it_was_made_even_if_the_mouse_has_left_within_the_frame()
    {
        Input.MoveMouse(new(100, 50));
        Input.Tap(Key.MouseLeft);
        Input.MoveMouse(new(400, 300));
        Frames();
        Assert.Equal(new(100, 50), Input.Touches.Single().Position);
        // The touch ends where it began; only afterwards does the mouse show its later place.
        Frames();
        Assert.Equal(new(100, 50), Input.Touches.Single().Position);
        Frames();
        Assert.Equal(new(400, 300), Input.MousePosition);
    }

    [Fact]
    public void No_key_sticks_when_the_focus_goes_in_the_frame_of_its_press()
    {
        Input.Press(Key.W);
        Frames();
        Input.Press(Key.MouseLeft);
        Input.ReleaseAll();
        // The click was pressed and released within one frame, so its release may need the second.
        Frames(2);
        Assert.False(Input.IsDown(Key.W) || Input.IsDown(Key.MouseLeft));
    }
}
