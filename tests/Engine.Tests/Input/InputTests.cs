namespace Halvex.Tests;

public class InputTests : WorldTest
{
    [Fact]
    public void EvenTheShortestClickIsATouchThatBeginsAndEnds()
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
    public void NoKeySticksWhenTheFocusGoesInTheFrameOfItsPress()
    {
        Input.Press(Key.W);
        Frames();
        Input.Press(Key.MouseLeft);
        Input.ReleaseAll();
        Frames(2);
        Assert.False(Input.IsDown(Key.W) || Input.IsDown(Key.MouseLeft));
    }
}
