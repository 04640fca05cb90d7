namespace Halvex.Game;

/// Lets the `RawImage` beside it show what a capture camera keeps, which nothing in play looks at.
public class ExhibitCapture : Component
{
    public ScreenshotCamera From;

    protected override void OnFrame() => Get<RawImage>()!.Texture = From.screenshot;
}
