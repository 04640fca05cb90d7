namespace Halvex.Game;

/// A boss's name and health, over him and never off the screen, and the card that presents him.
public class BossLabel : Component
{
    const float FollowRate = 12;
    const float FadesPerSecond = 5;
    const float CardDelay = 0.7f;

    /// This far from the middle, the objectives on the left and the badge of a good shot on the right leave less room.
    const float SidesBegin = 260, MarginAtLeft = 222, MarginAtRight = 316;

    /// How far the label keeps from the screen's edges, clear of the rest of the HUD.
    static readonly Vector2 Margin = new(150, 110);

    public Group label;
    public Label title;
    public Bar health;

    /// Points down at him, or to where he is beyond the edge.
    public Transform pointer;

    /// Shown while nothing hurts him.
    public SceneObject shield;

    /// Stands in for the sign of a soldier who has noticed something, such as a scope that rests on her.
    public SceneObject aware;

    public SceneObject card;
    public Label cardTitle, cardEpithet;

    BossEvent? boss;
    EnemyController? soldier;

    public void Follow(BossEvent shown)
    {
        (boss, soldier) = (shown, shown.Get<EnemyController>());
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
            aware.IsOn = soldier is { HasAwareSign: true };
            float share = label.Alpha == 0 ? 1 : FollowRate * Time.UnscaledDelta;
            label.Transform.LocalPosition = Vector3.Mix(label.Transform.LocalPosition, new Vector3(Place(), 0), share);
        }
        label.Alpha = isShown ? Maths.MoveTowards(label.Alpha, 1, FadesPerSecond * Time.UnscaledDelta) : 0;
    }

    Vector2 Place()
    {
        Vector2 corner = Ui.Size / 2 - Margin;
        Vector3 seen = See(boss.Subject.Position + Vector3.Up * boss.LabelHeight);
        pointer.LocalEulerAngles = HudView.Towards(new(0, -1));
        if (boss.IsLabelDocked || seen.Z <= 0) return new(0, corner.Y);

        if (MathF.Abs(seen.X) > SidesBegin) corner.Y = Ui.Size.Y / 2 - (seen.X < 0 ? MarginAtLeft : MarginAtRight);
        Vector2 place = Vector2.Clamp(seen.XY, -corner, corner);
        if (place != seen.XY) pointer.LocalEulerAngles = HudView.Towards(See(boss.Subject.Position).XY - place);
        return place;
    }

    static Vector3 See(Vector3 point)
    {
        Vector3 seen = SceneController.instance.myplayercontrol.AimCamera.WorldToViewport(point);
        return new(Ui.FromViewport(seen.XY), seen.Z);
    }
}
