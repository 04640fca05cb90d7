/*
 * Win and Lose kill one side of the running mission outright, after which the buttons act on
 * whichever end screen is open. Both screens are looked up in the scene at each press, so no
 * reference outlives a scene change.
 */
namespace Halvex.Game;

/// Ends a mission at once, and offers the ways on from its last two screens that a video could pay for.
public class MissionEndExhibit : Component
{
    const int Picks = 3;

    static CanvasUIFinal? End => Scene.Find<CanvasUIFinal>();

    static CanvasUIRecompensa? Rewards => Scene.Find<CanvasUIRecompensa>();

    public void Win() => SceneController.instance.map_enemies.ForEach(soldier => soldier.KillEnemy());

    public void Lose() =>
        SceneController.instance.myplayercontrol.Kill(PlayerControl.origenDamage.explosion, Vector3.Back, Vector3.Zero);

    public void OpenRewards()
    {
        // Needs the final screen, whose result it passes on, and ignores a second press while the
        // rewards are open.
        if (End is not { } end || Rewards != null) return;

        CanvasUIRecompensa screen = CanvasUIRecompensa.Create();
        // Only a lost mission offers the retry.
        screen.showretry_onrecompensa = !end.iscompleted;
        screen.CreateSorterCardsFromMission(Picks, end.iscompleted, numcapitulo: 1, isbossmission: false);
    }

    public void ContinueByVideo()
    {
        // The reward screen goes first when both are there; with neither, the press does nothing.
        if (Rewards is { } rewards) rewards.ContinueByVideo();
        else End?.ContinueByVideo();
    }

    public void RetryByVideo()
    {
        if (Rewards is { } rewards) rewards.RetryByVideo();
        else End?.RetryByVideo();
    }
}
