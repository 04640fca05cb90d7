namespace Halvex.Game;

/// The small world behind a `FigureView`: a turntable, its light and two cameras, far above whatever the scene holds.
public class FigureStand : Component
{
    public Camera CameraPlayer;
    public Camera CameraWeapon;

    /// Takes the photo, against a background of its own.
    public Camera PhotoCamera;

    /// The cameras of the hero hang on it.
    public Transform orbit;
    public Transform baseplayerRef;
    public Transform baseweapon_Ref;

    /// How a weapon hovers, and how it spins when it has been upgraded.
    public ObjectAnimation idle, upgrade;
}
