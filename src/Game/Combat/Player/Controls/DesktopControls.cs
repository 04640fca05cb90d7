namespace Halvex.Game;

/// Mouse and keys in a mission. While there is a fight the mouse is captured: it turns the view, left fires, right aims.
/// Pause and the perks are buttons of the HUD, with their own keys.
public class DesktopControls : Component
{
    /// A sniper or a rocketeer who rose for a shot goes down again after this long without a button.
    const float StandingPatience = 1.4f;

    /// One whom a click has only raised needs time to line up his shot.
    const float LiningUpTime = 4;

    /// A finger turns the view half as fast upwards as sideways; a mouse must turn it alike both ways.
    static readonly Vector2 DragPerCount = new(0.5f, 1);

    static readonly Control[] Taps =
    [
        Control.Reload, Control.Left, Control.Right, Control.Forward, Control.Back, Control.Zoom, Control.Grenade,
        Control.QuickAction, Control.SkipIntro,
    ];

    bool isFiring, isPressOwed;
    bool isAiming;
    float idleTime;
    float patience = StandingPatience;

    protected override void OnDisabled() => Input.IsMouseCaptured = false;

    protected override void OnFrame()
    {
        var mission = SceneController.instance.Live;
        var player = mission?.myplayercontrol.Live;
        if (player == null) return;

        bool wasCaptured = Input.IsMouseCaptured;
        Input.IsMouseCaptured = mission is { isplayingmision: true, isPaused: false, isShowCanvas: false };
        if (mission!.isPaused && !mission.IsHeldByLesson) return;

        // The click or key that closed a panel is not meant for the fight.
        if (wasCaptured && player.isActivo && !mission.isPaused)
        {
            AnswerIdleKeys(player);
            ReadMouse(player);
        }
        foreach (var control in Taps)
        {
            if (Input.WentDown(Controls.KeyOf(control))) player.Press(control);
        }
    }

    /// Before the keys act, since acting changes the answer.
    static void AnswerIdleKeys(PlayerControl player)
    {
        foreach (var control in Controls.InUse)
        {
            if (Input.WentDown(Controls.KeyOf(control)) && player.Refusal(control) is { } reason) player.Hud?.refusal.Say(reason);
        }
        for (Key perk = Key.Digit1; perk <= Key.Digit5; perk++)
        {
            if (Input.WentDown(perk) && !HasPerkCard(perk)) player.Hud?.refusal.Say(PlayerControl.NotNow);
        }
    }

    /// One that is used up has left the picture, and answers no more.
    static bool HasPerkCard(Key key) =>
        SceneController.instance.perkcardUIlist.Exists(card => card.key.Key == key && !card.isOffsetPos);

    void ReadMouse(PlayerControl player)
    {
        Vector2 drag = Input.MouseDelta * DragPerCount * Controls.MouseSensitivity;
        player.posX += drag.X;
        player.posY += drag.Y;
        if (Input.Wheel != 0) player.StepZoom(Math.Sign(Input.Wheel));

        Key fire = Controls.KeyOf(Control.Fire);
        if (Input.WentDown(fire) || isFiring)
            patience = player.hasfrancotirador && !player.isAiming ? LiningUpTime : StandingPatience;
        else if (player.automatic_shooting)
            patience = StandingPatience;
        // A button that went down too early fires as soon as it may, if it is still held.
        isPressOwed = Input.WentDown(fire) || (isPressOwed && Input.IsDown(fire));
        if (isPressOwed && player.Refusal(Control.Fire) == null)
        {
            isPressOwed = false;
            player.Press(Control.Fire);
        }
        isFiring |= Input.WentDown(fire);
        if (isFiring && !Input.IsDown(fire))
        {
            isFiring = false;
            player.ReleaseTrigger();
        }

        bool wantsToAim = Input.IsDown(Controls.KeyOf(Control.Aim));
        if (wantsToAim) player.HoldAim();
        else if (isAiming) player.ReleaseAim();
        isAiming = wantsToAim;

        bool isFighting = isFiring || player.automatic_shooting || player.waitingTofiring;
        idleTime = isFighting || player.LevantadoForzado || player.istercerapersona ? 0 : idleTime + Time.Delta;
        if (idleTime > patience) player.ReleaseAim();
    }
}
