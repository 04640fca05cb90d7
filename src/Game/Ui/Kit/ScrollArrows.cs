namespace Halvex.Game;

/// A button at each end of a sideways scroll view, shown while there is more to see that way.
public class ScrollArrows : Component
{
    const float Rate = 14;

    public ScrollView View;
    public SceneObject Back;
    public SceneObject Onward;

    /// How far one press scrolls.
    public float Stride = 520;

    float toGo;

    public void Turn(int way) => toGo += way * Stride;

    protected override void OnFrame()
    {
        float step = MathF.Abs(toGo) < 1 ? toGo : toGo * Maths.Clamp01(Rate * Time.UnscaledDelta);
        toGo -= step;
        if (step != 0) View.Offset += step;
        Back.IsOn = View.Offset > 1;
        Onward.IsOn = View.Offset < View.Range - 1;
    }
}
