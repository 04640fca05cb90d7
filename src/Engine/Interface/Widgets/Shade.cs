using SkiaSharp;

namespace Halvex.Engine;

/// A soft gradient over the whole box: a darkened edge, a glow, a vignette. Without `To` it fades to nothing.
public class Shade : Graphic
{
    public enum Way { Down, Up, Right, Left, Radial }

    const int Steps = 9;

    public Color? To;
    public Way Direction;

    /// The share of the way over which the first colour holds.
    public float Holds;

    public override float Sharpness => 0.5f;

    protected override float Margin => 0;

    internal override float Opacity => MathF.Max(Color.A, To?.A ?? 0);

    Color First => Color.WithAlpha(Color.A / Opacity);

    Color Last => To is { } to ? to.WithAlpha(to.A / Opacity) : Color.WithAlpha(0);

    protected override void Describe(ref Look look)
    {
        look.Add(First);
        look.Add(Last);
        look.Add((int)Direction, Holds);
    }

    protected override void Paint(Painter painter, SKRect area)
    {
        Color[] colors = new Color[Steps];
        for (int i = 0; i < Steps; i++)
            colors[i] = Color.Lerp(First, Last, Maths.SmoothStep(0, 1, Maths.InverseLerp(Holds, 1, i / (Steps - 1f))));
        if (Direction is Way.Up or Way.Left) Array.Reverse(colors);

        painter.Canvas.Scale(area.Width, area.Height);
        SKRect unit = SKRect.Create(1, 1);
        SKPaint brush = painter.Brush(Direction switch
        {
            Way.Down or Way.Up => painter.Down(unit, colors),
            Way.Radial => painter.Radial(0.5f, 0.5f, 0.5f, colors),
            _ => painter.Across(unit, colors),
        });
        painter.Canvas.DrawPaint(brush);
    }
}
