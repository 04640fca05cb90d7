namespace Halvex.Game;

/// Shows a hint at the top of the screen while the player stands here.
public class ShowHintMessageSO : OccupiedSmartObject
{
    /// A key of the text table.
    public string Message = "";
    public Color MsgColor = Color.White;
    /// Replaces a message that is already showing.
    public bool ShowOnTop;
    public float Time;
    public float Delay;
    public bool Repeat;
    /// Seconds between two showings.
    public float Frequency;

    protected override void OnArrive() => StartRoutine(Show());

    protected override void OnLeave() => StopAllRoutines();

    IEnumerator Show()
    {
        // The player reaches the first cover behind the start panel, where nobody would read the hint.
        var scene = SceneController.instance;
        while (!scene.isplayingmision) yield return null;

        yield return Wait.Seconds(Delay);
        while (!scene.IsEnding)
        {
            scene.UpdateMensajeUpper(LoadLanguage.gettext(Message), Time, MsgColor, ShowOnTop);
            if (!Repeat) yield break;
            yield return Wait.Seconds(Time + Frequency);
        }
    }
}
