/*
 * Checks the news ticker of the hub: the order of its lines, its recovery from an empty list and
 * the screen behind each line. Open enters the hub, replaces the list and sets spacing and speed
 * so that lines follow quickly; Shown joins the texts of the slots that are on.
 */
namespace Halvex.Tests;

public class NewsTests : MenuTest
{
    static CarruselNews Ticker => Scene.Find<CarruselNews>();

    static string Shown => string.Join(" | ", Ticker.templates.Where(slot => slot.Object.IsOn).Select(slot => slot.Text));

    static void Open(params string[] lines)
    {
        Enter(MenuRoutes.Hub);
        Ticker.News = [.. lines.Select(line => new News { text = line, sceneToLoad = "missions" })];
        (Ticker.DistanceToNext, Ticker.SpeedAvance) = (100, 10);
    }

    [Fact]
    public void The_lines_run_in_turn_and_the_list_may_empty_and_fill_again()
    {
        Open("one", "two", "three");
        List<string> seen = [];
        for (int frame = 0; frame < 120; frame++)
        {
            Frames(1);
            // A line stays visible for many frames, so it is recorded only if it is not among the
            // last two noted. With three lines in turn, "one" counts again once "two" and "three"
            // have followed it.
            seen.AddRange(Ticker.templates.Where(slot => slot.Object.IsOn).Select(slot => slot.Text).Except(seen.TakeLast(2)));
        }
        Assert.Equal("one two three one two", string.Join(' ', seen.SkipWhile(line => line != "one").Take(5)));

        while (Ticker.News.Count > 0) Ticker.RemoveNewsNotification(0);
        // Lines already on their way may run out first; after that no slot is on, and a new line
        // has to start the ticker again.
        Seconds(2);
        Assert.Equal("", Shown);
        Ticker.AddNewNotification("four", "missions");
        Frames(2);
        Assert.Equal("four", Shown);
    }

    [Fact]
    public void Each_line_leads_to_its_own_screen()
    {
        Open("one");
        Ticker.AddNewNotification("two", MenuRoutes.Team);
        Seconds(1);

        Ticker.News2_OnClick();

        Assert.Equal(MenuRoutes.Team, Scene.PendingLoad?.Name);
    }
}
