namespace Halvex.Game;

/// A boss's name and health, over him and never off the screen, and the card that presents him.
public class BossLabel : Component
{
    const float FollowRate = 12;
    const float FadesPerSecond = 5;
    const float CardDelay = 0.7f;

    /// How far the label keeps from the sides of the screen, and from the buttons for a change of cover that may stand there.
    const float SideMargin = 150, MarginBesideButtons = 290;

    /// How far its foot keeps from the top and the bottom, clear of the rest of the HUD: in the middle, near the objectives on
    /// the left, and near the badge of a good shot and the perk cards on the right.
    const float Margin = 110, MarginAtLeft = 222, MarginAtRight = 316;
    const float LeftEnds = 440, RightBegins = 380;

    /// Under the upper messages while one shows, if it is no further than this from the middle. The central one gives way itself.
    const float MarginUnderMessages = 268, MessagesReach = 415;

    /// The sign over it.
    const float AwareHeight = 40;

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

    BossEvent boss;
    EnemyController? soldier;

    public bool IsShown { get; private set; }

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
        yield return Wait.Until(() => !HudView.IsCutaway);
        card.IsOn = false;
    }

    protected override void OnAfterFrame()
    {
        IsShown = boss.Live is { HasFallen: false }
            && SceneController.instance.Live is { IsEnding: false, myplayercontrol.IsInCutaway: false };
        if (IsShown)
        {
            health.Fill = boss.Health;
            health.Color = boss.IsGuarded ? Palette.LightBlue : Palette.Red;
            shield.IsOn = boss.IsGuarded;
            aware.IsOn = soldier is { HasAwareSign: true };
            float share = label.Alpha == 0 ? 1 : FollowRate * Time.UnscaledDelta;
            label.Transform.LocalPosition = Vector3.Mix(label.Transform.LocalPosition, new Vector3(Place(), 0), share);
        }
        label.Alpha = IsShown ? Maths.MoveTowards(label.Alpha, 1, FadesPerSecond * Time.UnscaledDelta) : 0;
    }

    Vector2 Place()
    {
        Vector3 seen = See(boss.Subject.Position + Vector3.Up * boss.LabelHeight);
        pointer.LocalEulerAngles = HudView.Towards(new(0, -1));
        if (boss.IsLabelDocked || seen.Z <= 0) return new(0, Ui.Size.Y / 2 - RoomAbove(0));

        GameControlsUI controls = SceneController.instance.myplayercontrol.ControlsUI!;
        bool hasButtons = controls is { btn_moveLeft.Object.IsOn: true } or { btn_moveRight.Object.IsOn: true }
            or { btn_moveFwd.Object.IsOn: true } or { btn_moveBack.Object.IsOn: true };
        Vector2 corner = Ui.Size / 2 - new Vector2(hasButtons ? MarginBesideButtons : SideMargin, RoomAt(seen.X));
        Vector2 place = Vector2.Clamp(seen.XY, -corner, corner with { Y = Ui.Size.Y / 2 - RoomAbove(seen.X) });
        if (place != seen.XY) pointer.LocalEulerAngles = HudView.Towards(See(boss.Subject.Position).XY - place);
        return place;
    }

    float RoomAbove(float x)
    {
        InGameHUD hud = SceneController.instance.Hud;
        bool hasMessage = hud.PanelUpper.Alpha > 0 || hud.PanelFrontAssault.Alpha > 0;
        float room = hasMessage && MathF.Abs(x) < MessagesReach ? MathF.Max(RoomAt(x), MarginUnderMessages) : RoomAt(x);
        return aware.IsOn ? room + AwareHeight : room;
    }

    static float RoomAt(float x)
    {
        float toSide = Ui.Size.X / 2 - MathF.Abs(x);
        if (x < 0 && toSide < LeftEnds) return MarginAtLeft;
        return x > 0 && toSide < RightBegins ? MarginAtRight : Margin;
    }

    static Vector3 See(Vector3 point)
    {
        Vector3 seen = SceneController.instance.myplayercontrol.AimCamera.WorldToViewport(point);
        return new(Ui.FromViewport(seen.XY), seen.Z);
    }
}
