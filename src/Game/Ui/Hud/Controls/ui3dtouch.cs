/*
 * Reads the fill of the gauge after each frame and derives the colours of its texts, lines and
 * glow from it. It keeps no state, so the colours follow the pressure down as well as up.
 */
namespace Halvex.Game;

/// Recolours the pressure gauge as the finger passes the levels for zooming and firing.
public class ui3dtouch : Component
{
    const float FiresAbove = 0.82f;
    const float GlowsAbove = 0.65f;
    const float ZoomsAbove = 0.35f;
    const float Faint = 120 / 255f;

    public Image fillimage;
    public Graphic ZoomText1, ZoomLine, FireText, FireLine;
    public Image? fxadd;

    protected override void OnAfterFrame()
    {
        float pressure = fillimage.Fill;
        bool fires = pressure > FiresAbove;
        FireText.Color = fires ? Color.Black : Color.White.WithAlpha(Faint);
        FireLine.Color = (fires ? Color.Black : Color.White).WithAlpha(Faint);
        fillimage.Color = Palette.Orange.WithAlpha((fires ? 230 : 200) / 255f);
        // Between the two levels the glow grows with the pressure: 0.65 gives 0, 0.75 gives 0.5
        // and 0.82 gives 0.85. Above that it turns to full orange.
        fxadd?.Color = fires ? Palette.Orange : Palette.Red.WithAlpha(MathF.Max(0, (pressure - GlowsAbove) * 5));
        ZoomText1.Color = ZoomLine.Color = (pressure > ZoomsAbove ? Color.Black : Color.White).WithAlpha(Faint);
    }
}
