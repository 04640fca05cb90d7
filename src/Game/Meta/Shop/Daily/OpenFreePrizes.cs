namespace Halvex.Game;

/// The hub's button for the free prizes, or how long it is until there are new ones.
public class OpenFreePrizes : Component
{
    public SceneObject btn_rewards_obj;
    public SceneObject wait_next_obj;
    public Label wait_next_text;

    FreePrizesManager? screen;

    protected override void OnStarted()
    {
        Object.IsOn = Campaign.IsWon("mission_5", hard: false) && Singleton<VantorAdsHandler>.Instance!.IsInitialized();
        if (Object.IsOn) InvokeRepeating(nameof(Check), 0, 1);
    }

    /// The road does not start again under the player's eyes.
    public void Check()
    {
        if (screen == null) FreePrizesManager.CheckWindow();
        btn_rewards_obj.IsOn = FreePrizesManager.indiceActual < FreePrizesManager.Steps;
        wait_next_obj.IsOn = !btn_rewards_obj.IsOn;
        wait_next_text.Text = ConvertTime.TimeSpanToString(FreePrizesManager.TimeLeft);
    }

    public void OpenFreeRewards()
    {
        screen = Resources.Spawn<FreePrizesManager>("KorvanePrefabs/CanvasUIFreePrizes");
        screen!.Open(screen.Object.Destroy);
    }
}
