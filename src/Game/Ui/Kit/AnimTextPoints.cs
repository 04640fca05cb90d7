namespace Halvex.Game;

/// Lets up to three dots grow behind a text while the player waits.
public class AnimTextPoints : Component
{
    const int MostDots = 3;

    /// What it says at first is taken as a key of the text table.
    public TextGraphic TextToAnim;

    public float PointsTime = 1;
    public bool AnimOnEnable = true;

    string? key;

    public void PlayAnim()
    {
        StopAllRoutines();
        StartRoutine(Count());
    }

    protected override void OnEnabled()
    {
        if (AnimOnEnable) PlayAnim();
    }

    IEnumerator Count()
    {
        for (int dots = 1; ; dots = (dots + 1) % (MostDots + 1))
        {
            yield return Wait.Seconds(PointsTime);
            key ??= TextToAnim.Say ?? TextToAnim.Text;
            TextToAnim.Text = LoadLanguage.gettext(key) + new string('.', dots);
        }
    }
}
