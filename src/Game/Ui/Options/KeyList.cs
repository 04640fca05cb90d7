namespace Halvex.Game;

/// One row for each control of the fight, with its key.
public class KeyList : Component
{
    /// Holds a label and a key cap.
    public SceneObject rowTemplate;

    protected override void OnCreated()
    {
        foreach (Control control in Controls.InUse)
        {
            SceneObject row = rowTemplate.Copy(Transform);
            row.GetInChildren<Label>().Say = Controls.TextKey(control);
            row.GetInChildren<KeyCap>().Key = Controls.KeyOf(control);
            row.IsOn = true;
        }
    }
}
