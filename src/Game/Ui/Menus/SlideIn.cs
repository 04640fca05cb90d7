/*
 * Each switch-on restarts a clock that OnFrame advances, and Place turns it into opacity and
 * offset until the slide has run out.
 */
namespace Halvex.Game;

/// Lets an element enter from the side whenever it is switched on.
public class SlideIn : Component
{
    const float Seconds = 0.22f;

    public float delay;
    public Vector2 from = new(48, 0);

    Group group;
    float elapsed;

    protected override void OnCreated() => group = Get<Group>() ?? Object.Add<Group>();

    protected override void OnEnabled()
    {
        elapsed = -delay;
        Place();
    }

    protected override void OnFrame()
    {
        if (elapsed >= Seconds) return;

        elapsed += Time.UnscaledDelta;
        Place();
    }

    void Place()
    {
        // Cubed, so it starts fast and settles: at half time 0.125 is left, 6 of 48 units.
        float left = MathF.Pow(1 - Maths.Clamp01(elapsed / Seconds), 3);
        group.Alpha = 1 - left;
        Transform.LocalPosition = new(from * left, 0);
    }
}
