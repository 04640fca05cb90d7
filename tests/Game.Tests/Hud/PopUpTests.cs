namespace Halvex.Tests;

public class PopUpTests : WorldTest
{
    [Theory]
    [InlineData(0, "100%", 1)]
    [InlineData(0.004, "99%", 1)]
    [InlineData(0.995, "0%", 0)]
    public void A_machines_health_opens_for_five_seconds_whatever_follows(float lost, string shown, float alpha)
    {
        CanvasEnemy popUp = Resources.Spawn<CanvasEnemy>("KorvanePrefabs/CanvasEnemy")!;
        popUp.updateDamage(lost);
        Seconds(4);
        popUp.updateDamage(lost);
        Assert.Equal((shown, alpha), (popUp.damage_value_text.Text, popUp.canvasgroup.Alpha));
        Seconds(1.7f);
        Assert.Equal(0, popUp.canvasgroup.Alpha);
    }

    [Fact]
    public void A_destroyed_cover_says_so_for_three_seconds_and_never_again()
    {
        CanvasCobertura popUp = Resources.Spawn<CanvasCobertura>("KorvanePrefabs/CanvasCover")!;
        popUp.updateText(0.99f);
        Seconds(2.9f);
        Assert.Equal(("NO COVER", 1), (popUp.damage_value_text.Text, popUp.canvasgroup.Alpha));
        Seconds(1);
        popUp.updateText(0.2f);
        Seconds(1);
        Assert.Equal(0, popUp.canvasgroup.Alpha);
    }
}
