namespace Halvex.Game;

/// Marks a camera in a scene; it does nothing in play.
public class CameraPreRenderTexture : Component;
