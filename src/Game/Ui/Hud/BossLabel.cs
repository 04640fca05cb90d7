namespace Halvex.Game;

/// A boss's name and health, over him and never off the screen, and the card that presents him.
public class BossLabel : Component
{
    const float FollowRate = 12;
    const float FadesPerSecond = 5;
    const float CardDelay = 0.7f;

    /// How far the label keeps from the screen's edges, clear of the rest of the HUD.
    static readonly Vector2 Margin = new(150, 110);

    public Group label;
    public Label title;
    public Bar health;

    /// Shown while nothing hurts him.
    public SceneObject shield;

    /// Stands in for the sign of a soldier who has noticed something, such as a scope that rests on her.
    public SceneObject aware;

    public SceneObject card;
    public Label cardTitle, cardEpithet;

    BossEvent? boss;

    public void Follow(BossEvent shown)
    {
        boss = shown;
        (title.Say, cardTitle.Say, cardEpithet.Say) = (boss.Title, boss.Title, boss.Epithet);
        health.Parts = boss.Phases.Count + 1;
    }

    /// For as long as the cutaway of his entrance lasts.
    public void ShowCard() => StartRoutine(Present());

    IEnumerator Present()
    {
        yield return Wait.RealSeconds(CardDelay);
        card.IsOn = true;
        yield return Wait.Until(() => SceneController.instance.Live?.myplayercontrol.Live is not { IsInCutaway: true });
        card.IsOn = false;
    }

    protected override void OnAfterFrame()
    {
        bool isShown = boss.Live is { HasFallen: false }
            && SceneController.instance.Live is { IsEnding: false, myplayercontrol.IsInCutaway: false };
        if (isShown)
        {
            health.Fill = boss.Health;
            health.Color = boss.IsGuarded ? Palette.LightBlue : Palette.Red;
            shield.IsOn = boss.IsGuarded;
            aware.IsOn = boss.Get<EnemyController>() is { HasAwareSign: true };
            float share = label.Alpha == 0 ? 1 : FollowRate * Time.UnscaledDelta;
            label.Transform.LocalPosition = Vector3.Mix(label.Transform.LocalPosition, new Vector3(Place(), 0), share);
        }
        label.Alpha = isShown ? Maths.MoveTowards(label.Alpha, 1, FadesPerSecond * Time.UnscaledDelta) : 0;
    }

    Vector2 Place()
    {
        Vector2 corner = Ui.Size / 2 - Margin;
        Camera view = SceneController.instance.myplayercontrol.AimCamera;
        Vector3 seen = view.WorldToViewport(boss.Subject.Position + Vector3.Up * boss.LabelHeight);
        return boss.IsLabelDocked || seen.Z <= 0 ? new(0, corner.Y) : Vector2.Clamp(Ui.FromViewport(seen.XY), -corner, corner);
    }
}
