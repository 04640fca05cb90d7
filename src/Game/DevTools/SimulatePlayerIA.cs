namespace Halvex.Game;

/// A perfect marksman for test scenes: it snaps to one head after another and fires.
public class SimulatePlayerIA : Component
{
    const float FiringDistance = 1.5f;

    public float initialStart = 8;

    /// The place of the first target in the wave's list.
    public int initialEnemyID;

    /// The share of the way to the target that is dragged in a frame.
    public float factorM = 1;
    public EnemyController? target;
    public bool apuntando;

    protected override void OnStarted() => StartRoutine(Play_Action());

    protected override void OnFrame()
    {
        if (!apuntando) return;
        var mission = SceneController.instance;
        if (target == null && mission.map_enemies_OleadaActual.Count > 0) target = Random.Pick(mission.map_enemies_OleadaActual);
        if (target is not { isActivo: true, isDead: false })
        {
            target = null;
            return;
        }

        var player = mission.myplayercontrol;
        var offset = SimPlayerBot.ScreenOffset(target);

        // A pixel of drag moves the picture by more than a pixel: dragging the whole offset would overshoot more each frame.
        var drag = offset * (player.CamaraPlayerCam.FieldOfView / Screen.Height) / player.DegreesPerPixel();
        player.posX += drag.X * factorM;
        player.posY += drag.Y * factorM;
        if (offset.Length() < FiringDistance && player.weaponControl.ShootCommandAvailable())
            player.weaponControl.SendShootCommand();
    }

    IEnumerator Play_Action()
    {
        yield return Wait.Seconds(initialStart);
        while (!SceneController.instance.isplayingmision) yield return Wait.Seconds(0.25f);
        target = SceneController.instance.map_enemies_OleadaActual.ElementAtOrDefault(initialEnemyID);
        apuntando = true;
    }
}
