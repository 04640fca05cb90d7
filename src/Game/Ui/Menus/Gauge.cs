namespace Halvex.Game;

/// A bar with its percentage, which fills up from nothing when it is given a value.
public class Gauge : Component
{
    public Image bar;
    public Label percentage;
    public float seconds = 1;
    public Color normalColor;
    public Color hardColor;

    float target;
    float elapsed;

    public void Show(float share)
    {
        if (share != target) elapsed = 0;
        target = share;
        bar.Color = MissionTempData.isModeHard ? hardColor : normalColor;
        Draw();
    }

    protected override void OnFrame()
    {
        elapsed += Time.UnscaledDelta;
        Draw();
    }

    void Draw()
    {
        bar.Fill = target * Maths.Clamp01(elapsed / seconds);
        percentage.SetNumber(Maths.FloorToInt(bar.Fill * 100 + 0.001f), LoadLanguage.PercentFormat);
    }
}
