/*
 * Holds one target at a time and runs a countdown beside it: TakeAim marks the head and schedules
 * Action, while OnFrame redraws the laser. If the target dies or the mission is ending before
 * then, FindAnother drops the mark and the countdown and starts over with a new target, or gives
 * up. Either way the object destroys itself at the end.
 */
namespace Halvex.Game;

/// The free kill of a perk: a laser from beside the camera trembles on a guard's head, then he falls.
public class InstantKill : Component
{
    public EnemyController? target;
    public Transform? playercam;
    public PlayerControl myplayer;
    public LineRenderer laser_line_obj;
    public float timetoAction = 5;
    public Clip? Shot;

    protected override void OnStarted() => TakeAim();

    protected override void OnFrame()
    {
        // Cleared before the checks, so no old line stays on screen when there is nothing to aim
        // at.
        laser_line_obj.Points.Clear();
        if (target == null || playercam == null) return;
        if (!target.IsAlive || SceneController.instance.IsEnding)
        {
            FindAnother();
            return;
        }

        float side = myplayer.myspawnplayer.isCoverRight ? 1 : -1;
        Transform.Position = playercam.Position + playercam.Right * side + playercam.Up * 0.5f;
        laser_line_obj.Points.Add(Transform.Position);
        laser_line_obj.Points.Add(target.Head.Position + Random.Fx.InUnitSphere * 0.08f);
    }

    void TakeAim()
    {
        Invoke(nameof(Action), timetoAction);
        if (target != null) TargettingScreen.instance.Live?.CreateTargetting(target.Head.Object);
    }

    /// <summary>
    /// Needs a target that is not null, and must run before target changes, or the mark would stay
    /// on the old head.
    /// </summary>
    void LetGo() => TargettingScreen.instance.Live?.DestroyTargetting(target!.Head.Object);

    /// The player was faster, or the mission is ending. If that leaves nobody, he gets the card back.
    void FindAnother()
    {
        LetGo();
        // Without this the old countdown would go on and kill the next target early; TakeAim gives
        // each one the full timetoAction.
        CancelInvoke(nameof(Action));
        target = SceneController.instance.FindFairGame();
        if (target != null)
        {
            TakeAim();
            return;
        }
        SceneController.ReturnFreeKill();
        Object.Destroy();
    }

    void Action()
    {
        if (target != null)
        {
            Transform head = target.Head;
            Vector3 push = (head.Position - Transform.Position).Normalized;
            LetGo();
            target.ApplyDamage(
                target.damage_objetive, 1, push, head, head.Position, EnemyBodyParameter.partesCuerpo.estomago, false);
            ImpactMarks.Blood("Prefabs/splatters/bloodsplatter", head.Position, -push);
            Sound.Play(Shot, 1);
        }
        Object.Destroy();
    }
}
