/*
 * Draws a leaning gauge from painted layers and plain rectangles. PaintLayer makes the track, a
 * full-length filling and the frame; Draw stacks them, cutting the filling to the current share
 * and slipping the upgrade preview and the white trail beneath it. OnAfterFrame moves the trail
 * that Draw reads.
 */
using SkiaSharp;

namespace Halvex.Engine;

/// A leaning gauge.
public class Bar : Image
{
    const int Track = 0;
    const int Filling = 1;
    const int Frame = 2;
    const float Inset = 1.5f;
    const float TrailWaits = 0.3f;
    const float TrailSpeed = 0.6f;

    /// Into how many parts ticks divide the bar.
    public int Parts;

    /// What was just lost stays white for a moment and then drains.
    public bool Trails;

    /// The share after the next upgrade, shown in green beyond the filling.
    public float Next;

    float trail;
    float lastFill;
    float drainsAt;

    public Bar() => Color = Palette.Blue;

    protected override float Margin => 2;

    protected internal override void OnAfterFrame()
    {
        // Each drop restarts the wait, and a rise lifts the trail at once. When the fill goes from
        // 0.8 to 0.5, the trail holds 0.8 for 0.3 s, then drains at 0.6 per second and meets the
        // filling 0.5 s later.
        if (Filled < lastFill) drainsAt = Time.UnscaledNow + TrailWaits;
        if (Time.UnscaledNow >= drainsAt) trail -= TrailSpeed * Time.UnscaledDelta;
        trail = MathF.Max(trail, Filled);
        lastFill = Filled;
    }

    protected override void Describe(ref Look look) => look.Add(Parts);

    protected override void Paint(Painter painter, SKRect area) =>
        painter.Fill(painter.Slab(area), Palette.Surface4.WithAlpha(0.8f));

    internal override void Draw(Stage stage)
    {
        // The filling is an upright image under a slant, so that its end leans wherever it stops.
        Matrix3x2 slant = new(1, 0, -Painter.Lean, 1, stage.Size.Y * Painter.Lean, 0);
        SKRect inner = Inner(SKRect.Create(stage.Size.X, stage.Size.Y));
        stage.Show(Track);
        stage.Apply(slant);
        // Both rectangles start at the left end, so they go before the filling, which then covers
        // their shared beginning.
        if (Next > Filled) stage.Fill(Share(inner, Maths.Clamp01(Next)), Palette.LightGreen.WithAlpha(0.5f));
        if (Trails && trail > Filled) stage.Fill(Share(inner, trail), Color.White.WithAlpha(0.75f));
        ShowFilled(stage, Filling);
        // The frame is painted already leaning, so the slant must be undone before it is shown.
        Matrix3x2.Invert(slant, out Matrix3x2 upright);
        stage.Apply(upright);
        stage.Show(Frame);
    }

    internal override SKRect Reach(SKRect area, int layer) => layer == Filling ? Inner(area) : base.Reach(area, layer);

    internal override void PaintLayer(Painter painter, SKRect area, int layer)
    {
        if (layer == Track) Paint(painter, area);
        if (layer == Filling) painter.Fill(Inner(area), painter.Down(area, Tint.Lighter(0.4f), Tint, Tint.Darker(0.3f)));
        if (layer == Frame) PaintFrame(painter, area);
    }

    void PaintFrame(Painter painter, SKRect area)
    {
        float lean = area.Height * Painter.Lean;
        // With 0 or 1 parts there are no ticks. For width 200, lean 8 and 4 parts, their feet
        // stand at 48, 96 and 144, their heads 8 further right.
        for (int part = 1; part < Parts; part++)
        {
            float x = (area.Width - lean) * part / Parts;
            painter.Stroke(painter.Line(x + lean, area.Top, x, area.Bottom), Palette.Surface4.WithAlpha(0.85f), 2);
        }
        painter.Stroke(painter.Slab(area), Color.White.WithAlpha(0.22f), 1);
    }

    static SKRect Inner(SKRect area) => Painter.Inset(SKRect.Create(area.Width - area.Height * Painter.Lean, area.Height), Inset);

    static SKRect Share(SKRect area, float share) => SKRect.Create(area.Left, area.Top, area.Width * share, area.Height);
}
