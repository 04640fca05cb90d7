namespace Halvex.Game;

/// Sizes a canvas by the screen's width up to 3:2, by its height from 2:1 on, and by both between.
public class CanvasScalerAspectRatio : Component
{
    const float Narrow = 1.5f, Wide = 2;

    /// This object's when empty.
    public Canvas? canvasscaler;

    protected override void OnStarted()
    {
        float match = Maths.InverseLerp(Narrow, Wide, (float)Screen.Width / Screen.Height);
        var stretch = Screen.Size / Ui.ReferenceSize;
        (canvasscaler ?? Get<Canvas>()!).UnitSize = MathF.Pow(stretch.X, 1 - match) * MathF.Pow(stretch.Y, match) / Ui.Scale;
    }
}
