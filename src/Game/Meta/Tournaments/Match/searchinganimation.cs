/*
 * Rewrites the label every quarter of a second in an endless routine, which begins at one dot each
 * time the component is enabled.
 */
namespace Halvex.Game;

/// "Searching", with dots that come one by one.
public class searchinganimation : Component
{
    const float StepSeconds = 0.25f;

    /// <summary>
    /// Padded with spaces to three characters each.
    /// </summary>
    static readonly string[] Dots = [".  ", ".. ", "..."];

    public Label searchingtext;

    protected override void OnEnabled() => StartRoutine(Animate());

    IEnumerator Animate()
    {
        for (int step = 0; ; step++)
        {
            searchingtext.Text = LoadLanguage.gettext("Searching") + Dots[step % Dots.Length];
            yield return Wait.Seconds(StepSeconds);
        }
    }
}
