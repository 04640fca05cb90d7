namespace Halvex.Game;

/// Keeps its object where the camera sees the hour's sun, for whatever glares with it. Its parent stays with the camera.
public class SunReference : Component
{
    const float Distance = 150;

    /// A sun that flares less than this is hidden, or is the moon.
    const float FaintestFlare = 0.1f;

    protected override void OnFrame()
    {
        var eye = Transform.Parent!.Position;
        var air = Atmosphere.At(eye);
        Transform.Position = eye + (air.Flare >= FaintestFlare ? air.SunAt : Vector3.Down) * Distance;
    }
}
