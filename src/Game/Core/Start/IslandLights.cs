namespace Halvex.Game;

/// The nine lights of the loading screen's island, its children: they come on one by one as the bar fills, and flicker.
public class IslandLights : Component
{
    const float FadeSpeed = 5;

    public Image Progress;

    List<Graphic> lights = [];

    protected override void OnStarted()
    {
        lights = GetAllInChildren<Graphic>();
        lights.ForEach(light => light.Alpha = 0);
    }

    protected override void OnAfterFrame()
    {
        for (int i = 0; i < lights.Count; i++)
        {
            // The last frame before the mission stays on the screen for a while, so it must not catch a light half on.
            float lit = Progress.Fill * lights.Count >= i + 1 ? 1 : 0;
            lights[i].Alpha = Progress.Fill >= 1 ? 1 : Maths.MoveTowards(lights[i].Alpha, lit, FadeSpeed * Time.UnscaledDelta);
            lights[i].Transform.LocalScale = Vector3.One * (0.8f + 0.4f * Maths.Perlin(Time.UnscaledNow * 2, i * 3.7f));
        }
    }
}
