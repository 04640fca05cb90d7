namespace Halvex.Tests;

/// Uses the menus as a person does: through the mouse and the keys, and only what can be reached.
public abstract class MenuTest : WorldTest
{
    protected MenuTest() => Clock.UtcNow = new DateTime(2030, 5, 1, 18, 0, 0);

    protected static CanvasUIUpper Bar => CanvasUIUpper.Obtain();

    protected static void Enter(string scene)
    {
        Scene.Load(scene);
        Seconds(0.6f);
    }

    protected static Button? ButtonAt(string path) => Scene.FindObject(path)?.Get<Button>();

    protected static void Click(string path)
    {
        Button? button = ButtonAt(path);
        Assert.True(button?.IsReachable, $"{path} cannot be reached in {Scene.Name}");
        Ui.Click(button);
        Seconds(0.4f);
    }

    protected static void Tap(Key key)
    {
        Input.Tap(key);
        Seconds(0.4f);
    }

    /// Presses Enter until the reward screen, and every window that it opens, has gone.
    protected static void TakeReward()
    {
        Assert.True(CanvasUIRecompensa.IsOpen, "No reward is shown");
        for (int presses = 0; presses < 60 && CanvasUIRecompensa.IsOpen; presses++) Tap(Key.Enter);
        Assert.False(CanvasUIRecompensa.IsOpen);
    }

    protected static void Win(params int[] missions)
    {
        foreach (int mission in missions)
            SavedData.SaveInt($"mission_selva_{mission}_obj_0", 1);
    }

    protected static void WinFirstChapter() => Win([.. Enumerable.Range(1, Campaign.Chapters[0].num_missions)]);
}
