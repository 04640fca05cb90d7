namespace Halvex.Game;

/// One row for each control of the fight, with its key, above the rows that the screen brings itself.
public class KeyList : Component
{
    /// Holds a label and a key cap.
    public SceneObject rowTemplate;

    protected override void OnCreated()
    {
        foreach (var (index, control) in Controls.InUse.Index())
        {
            SceneObject row = rowTemplate.Copy(Transform);
            row.GetInChildren<Label>()!.Say = Controls.TextKey(control);
            row.GetInChildren<KeyCap>()!.Key = Controls.KeyOf(control);
            row.Transform.SiblingIndex = index;
            row.IsOn = true;
        }
    }
}
