/*
 * Holds the game in a state fit for filming by setting it again after every frame. OnCreated
 * writes the mission and weapon preferences once; OnAfterFrame then forces the team factors, time
 * scale and frame rate, hides the HUD, and reads the keys. The camera is not moved here directly:
 * MoveCamera adds to Korvane.MODE_TRAILER_OFFSET.
 */
namespace Halvex.Game;

/// For filming a mission: no HUD, a hero who wins, X and C to hide and show him, and the arrows, Q and A to move the camera.
public class modo_trailer : Component
{
    const float KeySeconds = 0.1f;

    static readonly (Key Key, Vector3 Step)[] Moves =
    [
        (Key.Right, Vector3.Right * 0.1f), (Key.Left, Vector3.Left * 0.1f),
        (Key.Up, Vector3.Up), (Key.Down, Vector3.Down * 0.1f),
        (Key.Q, Vector3.Forward * 0.1f), (Key.A, Vector3.Back * 0.1f),
    ];

    public int nextMissionID = 1;
    public float timeScale = 1;

    /// <summary>
    /// Starts below zero so that the first key press need not wait for KeySeconds.
    /// </summary>
    float lastdeltakeydown = -1;
    bool canshow = true;

    protected override void OnCreated()
    {
        Prefs.SetInt("zs_nextmissionID", nextMissionID);
        Prefs.SetInt("show_weapons", 1);
    }

    protected override void OnStarted() => Korvane.MODE_TRAILER = true;

    protected override void OnAfterFrame()
    {
        Korvane.MODE_TRAILER = true;
        (TeamFactor.TeamFactorDamage, TeamFactor.TeamFactorInitialHealth) = (10, 100);
        (Time.Scale, Time.TargetFrameRate) = (timeScale, 60);
        if (SceneController.instance is { } mission) ClearPicture(mission);

        // ClearPicture has already run in this frame, so the hero follows canshow in the next one,
        // while HIDE_MUZZLE changes at once.
        if (Input.IsDown(Key.X)) (canshow, Korvane.HIDE_MUZZLE) = (false, true);
        if (Input.IsDown(Key.C)) (canshow, Korvane.HIDE_MUZZLE) = (true, false);
        if (Time.Real - lastdeltakeydown >= KeySeconds) MoveCamera();
    }

    void ClearPicture(SceneController mission)
    {
        mission.uiinicial.Live?.mycanvas.Alpha = 0;
        CanvasUIUpper.instance?.mycanvasalpha.Alpha = 0;
        // A button that is not seen takes no key.
        if (Input.WentDown(Key.Enter)) mission.uiinicial.Live?.PressStart();
        if (mission.myplayercontrol.Live is not { } player) return;
        player.GetInChildren<SkinnedMeshRenderer>()?.Enabled = canshow;
        player.weapon_spawn.Live?.Object.IsOn = canshow;
    }

    void MoveCamera()
    {
        // Goes on after a match, so two held keys both count and move the camera diagonally. A
        // held key repeats at most ten times a second.
        foreach (var (key, step) in Moves)
        {
            if (!Input.IsDown(key)) continue;
            Korvane.MODE_TRAILER_OFFSET += step;
            lastdeltakeydown = Time.Real;
            Log.Info("Korvane.MODE_TRAILER_OFFSET: " + Korvane.MODE_TRAILER_OFFSET);
        }
    }
}
