namespace Halvex.Engine;

/// Chooses how finely a scene's fixed lamps are baked. A scene without one gets the usual spacing.
public sealed class LightProbeGroup : Component
{
    internal const float UsualSpacing = 0.5f;

    /// Metres from probe to probe; a very large level gets more.
    public float Spacing = UsualSpacing;
}
