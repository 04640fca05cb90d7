namespace Halvex.Game;

/// All the perks side by side, with how far each is charged.
public class CanvasUIMenuPerk : MenuPopup
{
    /// Switched off, in the row that takes the panels.
    public CanvasUIMenuPerk_item template_perks;

    public static void Show()
    {
        var popup = Resources.Spawn<CanvasUIMenuPerk>("KorvanePrefabs/CanvasUIPerks")!;
        popup.Open(popup.Object.Destroy);
    }

    public override void Refresh()
    {
        LoadCartas.UpdateActualCharacterDatabyMode();
        GetAllInChildren<CanvasUIMenuPerk_item>().ForEach(panel => panel.Object.Destroy());
        foreach (DataPerk perk in LoadCartas.myperks.perkslist) template_perks.Copy(template_perks.Transform.Parent).Show(perk);
    }
}
