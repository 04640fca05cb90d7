/*
 * Passes a finger on a mission button to the live player as one control, and its lifting as the
 * release of the trigger. The isDown flag ties the two together, so a second finger on a held
 * button does not press again. Disabling the button counts as lifting the finger.
 */
namespace Halvex.Game;

/// An on-screen control of the mission; its one flag says which.
public class DetectTouch : Component, IPointerDown, IPointerUp
{
    public bool Shoot;
    public bool AlternateDownUp;
    public bool isReload;
    public bool moveForward, moveBack, moveLeft, moveRight;
    public bool quickAction;
    public bool ischangeZoom;

    /// Pauses the mission.
    public bool ResetGame;
    public bool FastIntro;
    public Label? textoZoom;

    bool isDown;

    static PlayerControl? Player => SceneController.instance.Live?.myplayercontrol.Live;

    /// <summary>
    /// The first flag that matches wins, so Shoot goes before all others. With no flag set the
    /// result is null, and OnPointerDown ignores the finger.
    /// </summary>
    public Control? Control => this switch
    {
        { Shoot: true } => Game.Control.Fire,
        { AlternateDownUp: true } => Game.Control.Aim,
        { isReload: true } => Game.Control.Reload,
        { moveForward: true } => Game.Control.Forward,
        { moveBack: true } => Game.Control.Back,
        { moveLeft: true } => Game.Control.Left,
        { moveRight: true } => Game.Control.Right,
        { quickAction: true } => Game.Control.QuickAction,
        { ischangeZoom: true } => Game.Control.Zoom,
        { ResetGame: true } => Game.Control.Pause,
        { FastIntro: true } => Game.Control.SkipIntro,
        _ => null,
    };

    public void OnPointerDown(Pointer pointer)
    {
        if (isDown || Control is not { } control) return;
        isDown = true;
        Player?.Press(control);
    }

    public void OnPointerUp(Pointer pointer) => LetGo();

    protected override void OnDisabled() => LetGo();

    protected override void OnFrame()
    {
        if (textoZoom != null && Player != null) textoZoom.Text = Player.ZoomName;
    }

    void LetGo()
    {
        // A fire button that is hidden while held must still stop the shooting. Other controls act
        // on the press alone.
        if (isDown && Shoot) Player?.ReleaseTrigger();
        isDown = false;
    }
}
