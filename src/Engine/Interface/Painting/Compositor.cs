using SkiaSharp;

namespace Halvex.Engine;

/// Puts a frame's steps on the screen. A HUD is drawn straight. A menu covers the screen many times over and hardly
/// moves, so it is kept on a sheet, on which only the patches that differ from the last frame are drawn again.
sealed class Compositor
{
    /// A sheet costs one pass over the screen, which pays only where the steps cover it more often than this.
    const float SheetFromCoverage = 1.5f;
    const float MostPatchCoverage = 0.5f;

    readonly SKPaint paint = new();
    readonly List<SKRectI> patches = [];
    readonly List<DrawStep> lastSteps = [];
    SKSurface? sheet;
    SKRectI screen;
    bool isSheetCurrent;

    public void Draw(List<DrawStep> steps, SKCanvas target, SKRectI area)
    {
        if (area != screen) Resize(area);
        if (Coverage(steps) >= SheetFromCoverage && FindPatches(steps) && SheetFor(target) is { } sheet)
        {
            Update(sheet, steps);
            sheet.Draw(target, 0, 0, null);
        }
        else
        {
            Play(steps, target, screen);
            isSheetCurrent = false;
        }
        lastSteps.Clear();
        lastSteps.AddRange(steps);
    }

    /// Has the card's driver compile what each kind of step needs, by drawing a speck in the corner with it.
    public static void Rehearse(SKCanvas target)
    {
        SKRect speck = SKRect.Create(1, 1);
        using SKSurface pixel = SKSurface.Create(new SKImageInfo(1, 1, SKColorType.Rgba8888));
        using Sprite sprite = new(pixel.Snapshot(), speck);
        using SKPaint paint = new();
        foreach (bool smooths in new[] { false, true })
        {
            foreach (var kind in new[] { DrawStep.Kind.Fill, DrawStep.Kind.Image, DrawStep.Kind.Slice })
            {
                DrawStep step = new(kind, Matrix3x2.Identity, speck) { Color = Color.Black, SmoothsEdges = smooths };
                (step with { Sprite = sprite, Source = speck, Degrees = 90 }).Play(target, paint);
            }
        }
    }

    void Resize(SKRectI area)
    {
        sheet?.Dispose();
        sheet = null;
        screen = area;
        isSheetCurrent = false;
    }

    /// None for a screen that is larger than the card's largest picture.
    SKSurface? SheetFor(SKCanvas target)
    {
        SKImageInfo format = new(screen.Width, screen.Height, SKColorType.Rgba8888);
        return sheet ??= target.Context is { } card ? SKSurface.Create(card, budgeted: true, format) : SKSurface.Create(format);
    }

    void Update(SKSurface sheet, List<DrawStep> steps)
    {
        if (!isSheetCurrent) AddPatch(screen);
        foreach (SKRectI patch in patches)
            Play(steps, sheet.Canvas, patch, clearsFirst: true);
        isSheetCurrent = true;
    }

    void Play(List<DrawStep> steps, SKCanvas canvas, SKRectI within, bool clearsFirst = false)
    {
        int saved = canvas.Save();
        canvas.ClipRect(within);
        if (clearsFirst) canvas.Clear();
        foreach (DrawStep step in steps)
        {
            if (step.IsMask || step.Bounds.IntersectsWith(within)) step.Play(canvas, paint);
        }
        canvas.RestoreToCount(saved);
    }

    /// False when so much has changed that the sheet would only add to the work.
    bool FindPatches(List<DrawStep> steps)
    {
        // Steps that came or went shift all later ones, so the two frames are lined up at their ends too.
        (int now, int before) = (steps.Count, lastSteps.Count);
        while (now > 0 && before > 0 && steps[now - 1] == lastSteps[before - 1])
            (now, before) = (now - 1, before - 1);

        patches.Clear();
        for (int i = 0; i < Math.Max(now, before); i++)
        {
            if (i < now && i < before && steps[i] == lastSteps[i]) continue;
            if (i < now) AddPatch(steps[i].Bounds);
            if (i < before) AddPatch(lastSteps[i].Bounds);
        }

        float changed = 0;
        foreach (SKRectI patch in patches)
            changed += ShareOfScreen(patch);
        return changed <= MostPatchCoverage;
    }

    /// Patches never overlap: those that would are joined.
    void AddPatch(SKRectI patch)
    {
        patch = SKRectI.Intersect(patch, screen);
        if (patch.Width <= 0 || patch.Height <= 0) return;
        for (int i = 0; i < patches.Count; i++)
        {
            if (!patches[i].IntersectsWith(patch)) continue;
            patch = SKRectI.Union(patch, patches[i]);
            patches.RemoveAt(i);
            i = -1;
        }
        patches.Add(patch);
    }

    float Coverage(List<DrawStep> steps)
    {
        float coverage = 0;
        foreach (DrawStep step in steps)
            coverage += step.IsMask ? 0 : ShareOfScreen(SKRectI.Intersect(step.Bounds, screen));
        return coverage;
    }

    float ShareOfScreen(SKRectI area) => (float)area.Width * area.Height / screen.Width / screen.Height;
}
