namespace Halvex.Game;

/// Gives a scope's own camera its narrow field of view, in a rig that has one.
public class CamSniperAspectRatio : Component
{
    public Camera? mycam;
    public float defaultFoV = 4.5f;

    protected override void OnCreated() => mycam?.FieldOfView = defaultFoV;
}
