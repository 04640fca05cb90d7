namespace Halvex.Game;

/// One pose: the key of its name, and where it lies in the animator's blend.
public class PoseNameValue
{
    public string PoseName = "";
    public float Value;
    public bool HasWeapon = true;
}
