namespace Halvex.Engine;

/// Where each kind of texture is bound while it is read.
static class TextureUnits
{
    public const int Details = 0, Shadows = 1, Picture = 2, Noise = 3, LampLights = 4, LampDirections = 5, Mirror = 6;

    /// The passes after the scene.
    public const int Source = 0, Glow = 1, Depth = 2;

    /// A material's further textures follow one another from here.
    public const int FirstOfMaterial = 7;
}
