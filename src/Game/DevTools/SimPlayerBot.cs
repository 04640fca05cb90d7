/*
 * Plays by writing to the player's aim and sending shoot commands from a single routine. The
 * routine waits for the mission to run, then each frame picks the nearest soldier on the screen,
 * drags the aim towards him and decides about the trigger. It ends for good when HasWork says no,
 * and does not start again for soldiers who are added later.
 */
namespace Halvex.Game;

/// The developer menu's automatic player: it drags the aim to the soldier nearest the crosshair and fires, and no more.
/// For whole missions there is the `Autopilot`.
public class SimPlayerBot : Component
{
    const float FiringDistance = 15.5f;
    const float FarthestTarget = 10000;
    const float LineOfFireLength = 150;

    static readonly Scratch<Hit> hits = [];

    /// The share of the way to the target that is dragged in a frame, and the tremor of the hand.
    public float factorAim = 0.025f;
    public float dispersion = 0.1f;
    public float waitBetweenEnemies = 0.5f;
    public float distanceToShoot;

    PlayerControl myplayer;
    SceneController myscenecontrol;

    static Camera View => CameraPlayerLinks.instance.CamaraPlayerLocal_cam;

    /// From the middle of the screen to a soldier's head, in pixels.
    public static Vector2 ScreenOffset(EnemyController enemy) =>
        View.WorldToScreen(enemy.Head.Position).XY - new Vector2(Screen.Width / 2, Screen.Height / 2);

    static bool IsCivilianInLineOfFire()
    {
        Physics.RaycastAll(View.Transform.Position, View.Transform.Forward, LineOfFireLength, Physics.AllLayers, hits);
        // Counts only civilians who are alive and not flagged as enemies; the ray goes straight
        // ahead from the camera, not to the target.
        return hits.Exists(hit => hit.Collider.GetInParent<civilianController>() is { isDead: false, IsEnemy: false });
    }

    public EnemyController? EnemyMasCerca()
    {
        EnemyController? nearest = null;
        // Distances here are pixels from the middle of the screen, not metres, so a far soldier
        // near the crosshair beats a close one at the edge. Null comes back when nobody qualifies
        // within this limit.
        float least = FarthestTarget;
        foreach (var enemy in myscenecontrol.map_enemies)
        {
            if (enemy.Live is not { isActivo: true, isDead: false, ForceHideOnTime: <= 0, Object.IsActive: true }) continue;
            float distance = ScreenOffset(enemy).Length();
            if (distance < least) (nearest, least) = (enemy, distance);
        }
        return nearest;
    }

    protected override void OnStarted() => StartRoutine(Secuence());

    IEnumerator Secuence()
    {
        yield return Wait.Seconds(0.5f);
        myscenecontrol = SceneController.instance;
        while (!myscenecontrol.isplayingmision) yield return Wait.Seconds(0.25f);
        myplayer = myscenecontrol.myplayercontrol;

        while (HasWork())
        {
            var target = EnemyMasCerca();
            if (target != null) AimAndFire(target);
            yield return null;

            // Looked at one frame after aiming. The target's death releases the trigger and brings
            // the pause; otherwise the next frame chooses afresh.
            if (target == null || !target.isDead) continue;
            myplayer.weaponControl.SendStopShootCommand();
            yield return Wait.Seconds(waitBetweenEnemies);
        }
    }

    bool HasWork()
    {
        // A boss in the list, dead or alive, ends the work with an error in the log. Without one,
        // a single living soldier is enough to go on, even if he cannot be aimed at yet.
        if (!myscenecontrol.map_enemies.Exists(enemy => enemy.isBoss))
            return myscenecontrol.map_enemies.Exists(enemy => !enemy.isDead);
        Log.Error("SIMPLAYER DISABLED: BOSS ACTIVE!");
        return false;
    }

    void AimAndFire(EnemyController target)
    {
        var offset = ScreenOffset(target);
        distanceToShoot = offset.Length();
        // An offset of 200 pixels adds 5 at the default factor, give or take the tremor of 0.1.
        // The pull weakens as the aim closes in.
        myplayer.posX += offset.X * factorAim + Random.Range(-dispersion, dispersion);
        myplayer.posY += offset.Y * factorAim + Random.Range(-dispersion, dispersion);

        var weapon = myplayer.weaponControl;
        // A civilian in the way always releases the trigger, and so does moving between spawns
        // when no shot is sent in this frame. In the remaining cases no command is sent, and the
        // last one stands.
        bool isBlocked = IsCivilianInLineOfFire();
        if (distanceToShoot < FiringDistance && !isBlocked && weapon.ShootCommandAvailable()) weapon.SendShootCommand();
        else if (isBlocked || myplayer.isMovingBetweenSpawns) weapon.SendStopShootCommand();
    }
}
