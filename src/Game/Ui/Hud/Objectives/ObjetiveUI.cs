namespace Halvex.Game;

/// One objective in the HUD: a tick box, its text and its progress, coloured by how it stands.
public class ObjetiveUI : Component
{
    /// Completed is in an earlier run, accomplished in this one.
    public enum ObjetiveState { NOT_COMPLETED, COMPLETED, ACCOMPLISHED, FAILED }

    public Image Objetive_Toggle, Objetive_ToggleCheckAdd;
    public Label Objetive_Text;
    public Label progressText;
    public Picture? tick, cross;

    /// Started when the objective is decided.
    public CanvasAnimation? decided;

    MissionObjetive? objetiveData;

    public ObjetiveState currentState { get; private set; }

    public void Show(bool visibility) => Object.IsOn = visibility;

    public void SetData(MissionObjetive data)
    {
        objetiveData = data;
        setColor(currentState = StateOf(data));
    }

    public void SetState(ObjetiveState state)
    {
        if (state == currentState) return;
        setColor(currentState = state);
        decided?.Starting();
    }

    public void RefreshData()
    {
        if (objetiveData == null) throw new InvalidOperationException("No objetive data binded");
        Objetive_Text.Say = objetiveData.Name;
        progressText.Text = objetiveData.BareStatus;
        SetState(StateOf(objetiveData));
    }

    static ObjetiveState StateOf(MissionObjetive objective) => objective switch
    {
        { Accomplished: true } => ObjetiveState.ACCOMPLISHED,
        { Failed: true } => ObjetiveState.FAILED,

        // Judged only when he falls, but he can't lose it any more.
        { ObjType: MissionObjetiveTypes.ENEMIESDIED_WHENPLAYERDIES }
            when MissionTempData.enemiesDied >= (int)objective.Value => ObjetiveState.ACCOMPLISHED,
        { AccomplishedAlready: true } => ObjetiveState.COMPLETED,
        _ => ObjetiveState.NOT_COMPLETED,
    };

    void setColor(ObjetiveState state)
    {
        (Objetive_Toggle.Color, Objetive_Text.Color, progressText.Color) = state switch
        {
            ObjetiveState.ACCOMPLISHED => (Palette.Blue, Palette.LightBlue, Palette.LightBlue),
            ObjetiveState.FAILED => (Palette.Red, Palette.Red.Lighter(0.35f), Palette.Red.Lighter(0.35f)),
            ObjetiveState.COMPLETED => (Color.Clear, Palette.LightBlue, Palette.Gold),
            _ => (Color.Clear, Color.White, Palette.Gold),
        };
        Objetive_ToggleCheckAdd.Enabled = state >= ObjetiveState.ACCOMPLISHED;
        Objetive_ToggleCheckAdd.Picture = state == ObjetiveState.FAILED ? cross : tick;
    }
}
