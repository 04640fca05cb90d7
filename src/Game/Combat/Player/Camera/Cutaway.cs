namespace Halvex.Game;

/// Takes the picture from the player for a few seconds to show him something: a boss, a tower that falls.
public class Cutaway : Component
{
    const float FollowRate = 5;
    const float WallClearance = 0.4f;

    /// What stands this near the subject, such as his own cover, does not push the camera in.
    const float SubjectRadius = 1.6f;

    public Camera view;

    PlayerControl player;
    Camera playerView;
    CutawayShot shot;
    Transform? subject;
    Vector3 focus;
    Quaternion frame;
    float elapsed;

    public static Cutaway? Current => Scene.Find<Cutaway>();

    /// Replaces a cutaway that is running, but never the final shot.
    /// When the mission ends meanwhile, the picture stays until the end screen.
    public static void Show(Transform subject, CutawayShot shot)
    {
        Current?.Object.Destroy();
        if (SceneController.instance.Live?.myplayercontrol.Live is { isDead: false } player && Scene.Find<DisparoFinal>() == null)
            Resources.Spawn<Cutaway>("KorvanePrefabs/Cutaway")!.Begin(player, subject, shot);
    }

    void Begin(PlayerControl viewer, Transform shown, CutawayShot move)
    {
        (player, playerView, subject, shot, focus) = (viewer, viewer.AimCamera, shown, move, shown.Position);
        Vector3 towardsHim = move.OfPlayer ? -viewer.myspawnplayer.Transform.Forward : playerView.Transform.Position - focus;
        frame = Quaternion.LookRotation(towardsHim.Flat);
        player.BeginCutaway();
        CameraPlayerLinks.TakeOver(view, player);
        view.FieldOfView = shot.FieldOfView;
        if (shot.TimeScale < 1)
        {
            TIMESCALING.instance.Live?.RestoreTime();
            TIMESCALING.instance.Live?.ChangeTimeOn(shot.TimeScale, shot.Seconds);
        }
        Place(0);
    }

    protected override void OnAfterFrame()
    {
        if (MissionPause.IsOn) return;

        elapsed += Time.UnscaledDelta;
        if (subject != null) focus = Vector3.Mix(focus, subject.Position, FollowRate * Time.UnscaledDelta);
        Place(MathF.Sin(Maths.Clamp01(elapsed / shot.Seconds) * MathF.PI / 2));

        var mission = SceneController.instance;
        if (mission.IsEnding ? mission.uifinal != null : elapsed >= shot.Seconds) Object.Destroy();
    }

    protected override void OnDestroyed()
    {
        if (player == null) return;
        CameraPlayerLinks.GiveBack(playerView);
        if (SceneController.instance.Live is { IsEnding: false }) player.EndCutaway();
    }

    void Place(float share)
    {
        Vector3 offset = Vector3.Lerp(shot.From, shot.To, share);
        Vector3 eye = focus + frame * offset.WithX(-offset.X);
        Vector3 near = Vector3.MoveTowards(focus, eye, SubjectRadius);
        if (Physics.Linecast(near, eye, out Hit wall, Layers.Solid) && !wall.Collider.IsTrigger)
            eye = Vector3.MoveTowards(wall.Point, near, WallClearance);
        Transform.Position = eye;
        Transform.LookAt(focus);
    }
}
