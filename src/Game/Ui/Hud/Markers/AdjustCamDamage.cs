namespace Halvex.Game;

/// Sizes an overlay of one unit to the window.
public class AdjustCamDamage : Component
{
    public float multiplier_width = 1, multiplier_height = 1;

    protected override void OnStarted() =>
        Transform.LocalScale = new Vector3(multiplier_width * Screen.Width, multiplier_height * Screen.Height, 1);
}
