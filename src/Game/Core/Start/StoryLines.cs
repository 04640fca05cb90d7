namespace Halvex.Game;

/// Tells a story on its label, a line at a time, each fading into the next.
public class StoryLines : Component
{
    const float FadeSeconds = 0.4f;

    /// Keys of the text table.
    public List<string> Lines = [];
    public float SecondsEach = 5;

    protected override void OnStarted() => StartRoutine(Tell(Get<Label>()!));

    IEnumerator Tell(Label label)
    {
        for (int line = 0; Lines.Count > 0; line = (line + 1) % Lines.Count)
        {
            label.Text = LoadLanguage.gettext(Lines[line]);
            for (float start = Time.Real, age = 0; age < SecondsEach; age = Time.Real - start)
            {
                label.Alpha = Maths.Clamp01(MathF.Min(age, SecondsEach - age) / FadeSeconds);
                yield return null;
            }
        }
    }
}
