/*
 * Checks how the tries of a mission come back with time or for gold. Select saves the number left
 * and the time of the last change before it enters the map and clicks the mission, so the tries
 * are worked out from those values.
 */
namespace Halvex.Tests;

public class ReplaysTests : MenuTest
{
    const string Mission = "mission_selva_1";

    static void Select(int left, int hoursAgo)
    {
        SavedData.SaveInt(Mission + "_numreplaysdisponibles", left);
        SavedData.SaveInt(Mission + "_replaylasttime", Korvane.datetime_now() - hoursAgo * 3600);
        Enter(MenuRoutes.Map);
        Click(Mission);
    }

    /// <summary>
    /// Whole spans of eight hours count: 7 hours give none and 17 give two. With -20 the saved time
    /// lies in the future, and the one try left must not be reduced.
    /// </summary>
    [Theory]
    [InlineData(0, 7, 0)]
    [InlineData(0, 17, 2)]
    [InlineData(2, 9, 2)]
    [InlineData(1, -20, 1)]
    public void A_try_comes_back_every_eight_hours_and_waiting_takes_none_away(int left, int hoursAgo, int expected)
    {
        Select(left, hoursAgo);

        Assert.Equal(expected, Replays.Left(Mission));
    }

    /// <summary>
    /// The price is 30 gold. One hour is too short for a try to return by itself, so any gain comes
    /// from the refill.
    /// </summary>
    [Theory]
    [InlineData(29, 29, false)]
    [InlineData(31, 1, true)]
    public void A_refill_gives_the_tries_only_for_its_price(int gold, int goldLeft, bool isFilled)
    {
        SavedData.SaveBool("firstrefill", true);
        Korvane.addgold(gold);
        Select(left: 0, hoursAgo: 1);

        CanvasUIInicio.instance.RefillIntentos();

        Assert.Equal((goldLeft, isFilled ? Korvane.player_CurrentMaxReplays : 0), (Korvane.gold(), Replays.Left(Mission)));
    }
}
