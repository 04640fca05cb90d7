namespace Halvex.Game;

/// One slot of the shooting range's strip of rounds.
public class GamblingUIRound : Component
{
    static readonly Color Special = new(1, 0.92156863f, 0.015686275f);

    public Group mycanvas;
    public Label number;
    public SceneObject normal_round;
    public SceneObject noskull_round;
    public SceneObject completed_ok;

    /// A level below 0 hides the slot.
    public void SetData(int level, bool isspecial, bool iscompleted)
    {
        mycanvas.Alpha = level < 0 ? 0 : 1;
        completed_ok.IsOn = iscompleted;
        number.Text = iscompleted ? "" : level.ToString();
        if (iscompleted) return;

        number.Color = isspecial ? Special : Color.White;
        (normal_round.IsOn, noskull_round.IsOn) = (!isspecial, isspecial);
    }
}
