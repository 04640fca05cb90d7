namespace Halvex.Game;

/// The camera shows him to the player as he comes, in the mission that brings the first of his kind.
public class Debut : Component
{
    public string Mission = "";

    /// From 0, as in the mission files; those of other waves are known by then.
    public int Wave;

    /// Seconds from his activation.
    public float Delay;

    /// Without one, his head.
    public Transform? Subject;
    public CutawayShot Shot = new();

    Enemy newcomer;
    float waited;

    protected override void OnStarted()
    {
        newcomer = Get<Enemy>()!;
        Enabled = newcomer.GetWave() == Wave && SceneController.instance.Live?.mission_name == Mission;
    }

    protected override void OnFrame()
    {
        if (!newcomer.IsActive() || SceneController.instance is not { isplayingmision: true, myplayercontrol.IsAtHisCover: true })
            return;

        waited += Time.Delta;
        if (waited < Delay) return;
        Enabled = false;
        if (newcomer.IsAlive) Cutaway.Show(Subject ?? Transform.FindDeep("Head") ?? Transform, Shot);
    }
}
