namespace Halvex.Game;

/// The key of each control, and the player's settings for aiming with a mouse.
public static class Controls
{
    /// The keys that the options list.
    public static readonly Control[] InUse =
    [
        Control.Fire, Control.Aim, Control.Reload, Control.Left, Control.Right, Control.Forward, Control.Back, Control.Zoom,
        Control.Grenade, Control.QuickAction, Control.SkipIntro, Control.Pause,
    ];

    /// 1 turns the view by 0.07 degrees for each count of the mouse.
    public static float MouseSensitivity
    {
        get => Prefs.GetFloat("mouse_sensitivity", 1);
        set => Prefs.SetFloat("mouse_sensitivity", Math.Clamp(value, 0.25f, 3));
    }

    /// Whether the courier rises and fires by himself while the crosshair rests on an enemy.
    public static bool AutomaticFire
    {
        get => Prefs.GetInt("automatic_fire", 1) == 1;
        set => Prefs.SetInt("automatic_fire", value ? 1 : 0);
    }

    public static Key KeyOf(Control control) => control switch
    {
        Control.Fire => Key.MouseLeft,
        Control.Aim => Key.MouseRight,
        Control.Reload => Key.R,
        Control.Left => Key.A,
        Control.Right => Key.D,
        Control.Forward => Key.W,
        Control.Back => Key.S,
        Control.Zoom => Key.Z,
        Control.Grenade => Key.G,
        Control.QuickAction or Control.SkipIntro => Key.Space,
        _ => Key.Escape,
    };

    /// The control's name in the text table.
    public static string TextKey(Control control) => "CONTROL_" + control.ToString().ToUpperInvariant();
}
