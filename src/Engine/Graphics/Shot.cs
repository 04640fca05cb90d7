namespace Halvex.Engine;

/// One picture in the making. Its first camera draws the sky; its owner's effects, fog and bloom hold for all of it,
/// and its depth is what they read.
readonly record struct Shot(Camera First, Camera Owner, Atmosphere Air, int Width, int Height)
{
    public Vector2 Size => new(Width, Height);

    public bool IsBlurred => GraphicsLevel.Current.IsFine && (Owner.NearBlur > 0 || Owner.FarBlur > 0);

    public bool Trembles => GraphicsLevel.Current.HasGlow && Air.Heat > 0 && First.Background == null;

    public bool IsMirrored =>
        Air.Polish > 0 && GraphicsLevel.Current.MirrorShare > 0 && First is { Target: null, Background: null };

    public bool ReadsDepth => Owner.ReadsDepth || IsBlurred || Trembles;
}
