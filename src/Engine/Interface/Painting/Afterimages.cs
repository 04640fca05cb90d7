using SkiaSharp;

namespace Halvex.Engine;

/// The last pictures of what has just been closed. Each fades out where it stood, under whatever else is on its canvas.
sealed class Afterimages(SpriteCache cache)
{
    const float Seconds = 0.12f;

    readonly List<(DrawStep[] Steps, int Order, float End, string Scene)> fading = [];

    public void Add(IEnumerable<DrawStep> steps, int order)
    {
        // What a mask or a camera has drawn may be gone before the picture is.
        IEnumerable<DrawStep> kept = steps.Where(step => step.What != DrawStep.Kind.Texture)
            .Select(step => step.Outline == null ? step : step with { Outline = new SKPath(step.Outline) });
        fading.Add(([.. kept], order, Time.Real + Seconds, Scene.Name));
    }

    public void Drop(bool all)
    {
        if (all) fading.Clear();
        else fading.RemoveAll(static past => past.End <= Time.Real || past.Scene != Scene.Name);
    }

    /// Those of the canvases after one order and up to another.
    public void Show(List<DrawStep> steps, int after, int upTo)
    {
        foreach (var (picture, order, end, _) in fading)
        {
            if (order <= after || order > upTo) continue;

            float share = (end - Time.Real) / Seconds;
            foreach (DrawStep step in picture)
            {
                steps.Add(step with { Color = step.Color.WithAlpha(step.Color.A * share) });
                cache.Keep(step.Sprite);
            }
        }
    }
}
