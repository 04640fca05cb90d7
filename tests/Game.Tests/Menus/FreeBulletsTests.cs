/*
 * Tests what a player short of bullets is offered: the verdict when he presses start, the ladder
 * of free bullets and the timed refill. All of it is judged from stored preferences, the count of
 * videos seen and the clock, so each test writes those first.
 */
namespace Halvex.Tests;

public class FreeBulletsTests : MenuTest
{
    /// <summary>
    /// Any bullet at all starts the mission. With none, a ladder value of 1 offers the ladder,
    /// unless a video was seen and nothing claimed yet; a value of 2 with three claims starts even
    /// without bullets.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0, 0, FreeBullets.Verdict.Start)]
    [InlineData(0, 0, 0, 0, FreeBullets.Verdict.Warning)]
    [InlineData(0, 1, 0, 0, FreeBullets.Verdict.Ladder)]
    [InlineData(0, 1, 0, 1, FreeBullets.Verdict.Warning)]
    [InlineData(0, 1, 2, 1, FreeBullets.Verdict.Ladder)]
    [InlineData(0, 2, 3, 1, FreeBullets.Verdict.Start)]
    public void What_start_leads_to(int bullets, int ladder, int claims, int videos, FreeBullets.Verdict expected)
    {
        Prefs.SetInt("bulletsGamblit", bullets);
        Prefs.SetInt("allow_freebullets", ladder);
        Prefs.SetInt("allow_freebullets_status", claims);
        Korvane.video_rewards_seen = videos;

        Assert.Equal(expected, FreeBullets.Judge());
    }

    [Fact]
    public void The_ladder_has_three_rungs_and_no_fourth()
    {
        Prefs.SetInt("bulletsGamblit", 0);
        Prefs.SetInt("allow_freebullets", 1);

        // One claim more than there are rungs: the fourth must add nothing to the 525.
        for (int claim = 0; claim < 4; claim++)
            FreeBullets.ClaimNextRung();

        Assert.Equal(75 + 200 + 250, Korvane.bulletsGamblit);
    }

    [Theory]
    [InlineData("")]
    [InlineData("not a time")]
    [InlineData("2650000000000000000")]
    public void The_refill_comes_after_ten_minutes_whatever_is_stored(string stored)
    {
        Prefs.SetInt("bulletsGamblit", 0);
        Prefs.SetInt("allow_refill", 1);
        Prefs.SetString("next_bullets", stored);
        // This first call replaces the unusable time and starts the wait, so the ten minutes count
        // from here.
        FreeBullets.CheckRefill();

        Clock.UtcNow += TimeSpan.FromMinutes(9);
        // The call returns the time that is left and must not restart the wait.
        Assert.Equal(TimeSpan.FromMinutes(1), FreeBullets.CheckRefill());

        Clock.UtcNow += TimeSpan.FromMinutes(1);
        FreeBullets.CheckRefill();
        Assert.Equal(75, Korvane.bulletsGamblit);
    }
}
