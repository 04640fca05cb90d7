namespace Halvex.Game;

/// How actors stand still while the mission is held.
public class MissionPause
{
    const float CountdownStep = 0.1f;

    float? anim_prespeed;

    /// There is a mission, and it is paused.
    public static bool IsOn => SceneController.instance.Live?.isPaused == true;

    static bool IsPlaying => SceneController.instance.Live is { isplayingmision: true };

    /// Waits a little longer than the given time, counting only while the mission runs.
    public static IEnumerator Countdown(float seconds, float step = CountdownStep)
    {
        float counted = 0;
        while (true)
        {
            if (SceneController.instance != null && !SceneController.instance.isPaused) counted += step;
            if (counted > seconds) break;
            yield return Wait.Seconds(step);
        }
        yield return null;
    }

    /// Waits for so many whole seconds of play: those before the start button and in a pause do not count.
    public static IEnumerator CountPlay(float seconds)
    {
        for (int played = 0; played < seconds;)
        {
            bool counts = IsPlaying && !IsOn;
            yield return Wait.Seconds(counts ? 1 : CountdownStep);
            if (counts && IsPlaying) played++;
        }
    }

    /// Waits while the mission runs, to the frame.
    public static IEnumerator Pass(float seconds) => CombatClock.Wait(seconds, ignoresSlowMotion: false);

    /// Whether the actor has to stand still this frame; its animator is stopped and started with it.
    public bool Holds(SceneController? mission, Animator animator)
    {
        bool isHeld = mission != null && (mission.isPaused || mission.estadoescena > SceneController.EstadosEscena.muerto);
        if (isHeld)
        {
            anim_prespeed ??= animator.Speed;
            animator.Speed = 0;
        }
        else
        {
            Release(animator);
        }
        return isHeld;
    }

    /// The speed that the animator has, or will have again when the mission runs on.
    public float SpeedOf(Animator animator) => anim_prespeed ?? animator.Speed;

    public void SetSpeed(Animator animator, float speed)
    {
        if (anim_prespeed == null) animator.Speed = speed;
        else anim_prespeed = speed;
    }

    public void Release(Animator animator)
    {
        if (anim_prespeed is { } speed) animator.Speed = speed;
        anim_prespeed = null;
    }
}
