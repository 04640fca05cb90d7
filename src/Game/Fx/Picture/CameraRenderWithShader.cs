namespace Halvex.Game;

/// Leaves its camera's picture as it is.
public class CameraRenderWithShader : Component;
