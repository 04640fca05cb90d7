namespace Halvex.Engine;

/// Unlit quads that are laid out anew for each camera. They add light unless their material blends or multiplies.
public abstract class EffectRenderer : Renderer
{
    static readonly Material Glowing = new() { Shading = Shading.Additive };

    /// 0 covers what lies behind it, 1 only adds light. A material that blends or multiplies counts as 0.
    public float Light { get; set; } = 1;

    /// It is drawn over other see-through things as if it were this many metres nearer.
    public float Ahead { get; set; }

    internal override Material Paint => SharedMaterial ?? Glowing;

    internal abstract void Emit(QuadBatch batch);
}
