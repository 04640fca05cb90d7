namespace Halvex.Engine;

/// One soft shape in the world: turned to the camera, or lying in its object's xy plane as a mark on a surface.
public sealed class SpriteRenderer : EffectRenderer
{
    public SpriteShape Sprite;
    public Color Color = Color.White;
    public Vector2 Size = Vector2.One;
    public bool FacesCamera = true;

    public override Bounds Bounds => new(Transform.Position, Transform.Scale * Size.Length());

    internal override void Emit(QuadBatch batch)
    {
        var half = Size * Transform.Scale.XY / 2;
        if (FacesCamera) batch.AddFacing(Transform.Position, half, Transform.LocalEulerAngles.Z, Color, Sprite);
        else batch.Add(Transform.Position, Transform.Right * half.X, Transform.Up * half.Y, Color, Sprite);
    }
}
