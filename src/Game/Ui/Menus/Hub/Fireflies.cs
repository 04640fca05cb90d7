/*
 * Copies a template graphic once, then places and dims each copy every frame from the clock and
 * its index alone, so no motion is stored.
 */
namespace Halvex.Game;

/// Small lights that drift up through the box, so that a still picture breathes.
public class Fireflies : Component
{
    const float RiseSeconds = 22;
    const float GoldenShare = 0.618034f;

    public Graphic template;
    public int count = 22;

    readonly List<Graphic> lights = [];

    protected override void OnCreated()
    {
        for (int i = 0; i < count; i++)
            lights.Add(template.Copy(Transform));
        template.Object.IsOn = false;
    }

    protected override void OnFrame()
    {
        Vector2 room = Box.Of(this).Size;
        for (int i = 0; i < lights.Count; i++)
        {
            float lane = i * GoldenShare % 1, time = Time.UnscaledNow;
            // Light 1 has lane 0.618, so one rise takes 22 * 1.618, about 35.6 seconds.
            float risen = (time / (RiseSeconds * (1 + lane)) + i * i * GoldenShare) % 1;
            float sway = 0.04f * MathF.Sin(time * (0.3f + lane * 0.4f) + i);
            lights[i].Transform.LocalPosition = new(room * new Vector2(lane - 0.5f + sway, risen - 0.5f), 0);
            // The first sine is zero at both ends of the rise, which hides the jump back to the
            // start.
            lights[i].Alpha = MathF.Sin(risen * MathF.PI) * (0.65f + 0.35f * MathF.Sin(time * 2.3f + i));
        }
    }
}
