namespace Halvex.Game;

/// A toast: one line that goes away by itself.
public class CanvasUISMS : Component
{
    public Label smstext;
    public float Time = 1;

    public static void Show(string text, float seconds = 2) =>
        Resources.Spawn<CanvasUISMS>("KorvanePrefabs/CanvasUISMS")?.Starting(text, seconds);

    public void Starting(string newtext) => Starting(newtext, Time);

    public void Starting(string newtext, float time)
    {
        smstext.Text = newtext;
        StartRoutine(GoAfter(time));
    }

    public new void Destroy() => Object.Destroy();

    /// In real seconds, since it may come up over a paused mission.
    IEnumerator GoAfter(float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        Destroy();
    }
}
