using static Halvex.Game.EaseFunction;

namespace Halvex.Game;

/// A tin guard of the shooting range. He turns round to show what is behind him, falls over, and is stood up again.
public class GamblingDiana : Component
{
    const float TurnsPerSecond = 2;
    const float ClearingDelay = 0.1f, LyingSeconds = 0.5f;
    const float SlowestPace = 0.9f, FastestPace = 1.3f;
    const float Quarter = 90, Half = 180;
    const int BulletsOnFilm = 30;

    public Transform dianaroot_obj;
    public Transform dianaobj;
    public Group canvasGroup;
    public Label valor;
    public Image icon_image;
    public SceneObject deadobj;
    public GamblitBulletsFX bullets;
    public Clip? hitSound, turnSound, fallSound;

    float turned, fallen;

    public GamblingController.GamblingRewardsData? myreward { get; private set; }

    /// One who is falling or lying cannot be chosen: he would lose his prize as he is cleared.
    public bool IsUp { get; private set; }

    protected override void OnStarted()
    {
        Pose(turn: 0, fall: 1);
        StartRoutine(Coroutine_ActionReset(isdown: false, isup: true));
    }

    public void SetData(GamblingController.GamblingRewardsData? reward)
    {
        myreward = reward;
        valor.Text = reward is { isdead: false } ? reward.valor.ToString() : "";
        icon_image.Object.IsOn = reward is { isdead: false };
        deadobj.IsOn = reward is { isdead: true };
        canvasGroup.Alpha = 0;
    }

    public void ActionShoot() => StartRoutine(Coroutine_ActionShoot());

    /// The bullets that were won jump out of him.
    public void Celebrate() => bullets.UpdateBulletsAndPlay(myreward?.valor ?? 0);

    /// For a film: he rings, pays and falls.
    public void Knock()
    {
        Sound.Play(hitSound);
        bullets.UpdateBulletsAndPlay(BulletsOnFilm);
        StartRoutine(Coroutine_ActionReset(isdown: true, isup: true));
    }

    public IEnumerator Coroutine_ActionShoot()
    {
        canvasGroup.Alpha = 1;
        Sound.PlayAt(turnSound, Transform.Position);
        for (float t = 0; t < 1; t += TurnsPerSecond * Time.Delta)
        {
            Pose(EaseValue(tipoEase.easeInBack, t), fallen);
            yield return null;
        }
        Pose(turn: 1, fallen);
    }

    public IEnumerator Coroutine_ActionReset(bool isdown, bool isup)
    {
        IsUp = false;
        yield return Wait.Seconds(ClearingDelay);
        float pace = Random.Fx.Range(SlowestPace, FastestPace);
        for (float t = 0; isdown && t < 1; t += pace * Time.Delta)
        {
            Pose(turned, fall: t);
            yield return null;
        }
        if (isdown) Sound.PlayAt(fallSound, Transform.Position, pitch: pace);
        SetData(null);
        Pose(turn: 0, fall: 1);
        if (!isup) yield break;

        yield return Wait.Seconds(LyingSeconds);
        IsUp = true;
        for (float t = 1; t > 0; t -= pace * Time.Delta)
        {
            Pose(turned, EaseValue(tipoEase.easeInBounce, t));
            yield return null;
        }
        Pose(turned, fall: 0);
    }

    /// The prize is drawn over the picture, so it is narrowed and flattened as the plate that it is painted on.
    void Pose(float turn, float fall)
    {
        (turned, fallen) = (turn, fall);
        dianaroot_obj.LocalRotation = Quaternion.Euler(-Quarter * fall, -Quarter, 0);
        dianaobj.LocalRotation = Quaternion.Euler(0, Half * turn, 0);
        float width = MathF.Max(-MathF.Cos(turn * MathF.PI), 0), height = MathF.Cos(fall * MathF.PI / 2);
        canvasGroup.Transform.LocalScale = new(width, MathF.Max(height, 0), 1);
    }
}
