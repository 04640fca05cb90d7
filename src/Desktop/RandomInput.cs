using Halvex.Game;

namespace Halvex.Desktop;

/// Clicks, types and turns without sense, and tells of screens that hold the player and of stocks below zero.
sealed class RandomInput
{
    const int FramesBetweenActs = 6;
    const int MostFramesOnOneScreen = 5 * 60 * 60;

    static readonly Key[] keys = [.. Enum.GetValues<Key>().Except([Key.None])];

    readonly RandomSource random = new();
    string screen = "";
    int arrivedAt;

    /// Seeded by the run, so that what one finds can be had again.
    public RandomInput() => random.Seed(Random.Fx.Range(0, int.MaxValue));

    public void Continue()
    {
        if (Time.Frame % FramesBetweenActs != 0) return;
        Act();
        Check();
    }

    void Act()
    {
        switch (random.Range(0, 10))
        {
            case < 5 when Reachable() is [_, ..] controls: Ui.Click(random.Pick(controls)); break;
            case < 6: Input.Tap(random.Pick(keys)); break;
            case < 7: Input.Press(random.Pick(keys)); break;
            case < 8: Input.ReleaseAll(); break;
            case < 9: Input.Turn(random.InUnitCircle * Screen.Height / 10); break;
            default: Input.Scroll(random.Range(-2, 3)); break;
        }
    }

    void Check()
    {
        if (Stocks().Any(stock => stock < 0)) Log.Error("A stock fell below zero: " + string.Join(", ", Stocks()));

        string now = $"{Scene.Name}: {string.Join(", ", Reachable().Select(control => control.Name))}";
        // Without a frame rate to hold, a loading screen counts thousands of frames until its art is made.
        if (now != screen || Warmup.Progress < 1) (screen, arrivedAt) = (now, Time.Frame);
        if (Time.Frame - arrivedAt < MostFramesOnOneScreen) return;

        Log.Error("There is no way out of " + screen);
        arrivedAt = Time.Frame;
    }

    static int[] Stocks() => [Korvane.monedas(), Korvane.gold(), Korvane.cups(), Korvane.scrap(), Korvane.player_energy];

    static List<Widget> Reachable() => Scene.FindAll<Widget>().FindAll(control => control.IsReachable);
}
