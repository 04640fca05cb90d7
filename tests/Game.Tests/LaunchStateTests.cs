/*
 * Fills a static string, a list and an array, relaunches through the base class, and checks that
 * each comes back empty or all false.
 */
namespace Halvex.Tests;

public class LaunchStateTests : WorldTest
{
    [Fact]
    public void A_relaunch_forgets_fields_lists_and_arrays_that_no_reset_names()
    {
        EventMissionTempData.EventName = "ev_long";
        MissionTempData.idPerksUsed.Add("1");
        MissionTempData.ObjetiveCompleted[1] = true;

        Relaunch();

        Assert.Equal("", EventMissionTempData.EventName);
        Assert.Empty(MissionTempData.idPerksUsed);
        Assert.DoesNotContain(true, MissionTempData.ObjetiveCompleted);
    }
}
