namespace Halvex.Tests;

public class PacingTests
{
    /// A driver that waits for one refresh only, and frames whose work takes between a tenth and nine tenths of their time.
    [Theory]
    [InlineData(59.94f, 60, 1)]
    [InlineData(59.94f, 30, 2)]
    [InlineData(60, 120, 1)]
    [InlineData(75, 60, 1)]
    [InlineData(119.88f, 60, 2)]
    [InlineData(144, 60, 2)]
    [InlineData(144, 30, 4)]
    [InlineData(240, 60, 4)]
    public void Every_picture_stays_for_the_same_number_of_refreshes(float refreshRate, int frameRate, int refreshes)
    {
        var pacing = new Pacing(refreshRate, frameRate);
        for (double share = 0.1; share < 0.95; share += 0.1)
        {
            double handedOver = Math.Max(share * refreshes / refreshRate, pacing.LeastSeconds);
            Assert.Equal(refreshes, (int)Math.Ceiling(handedOver * refreshRate));
        }
    }
}
