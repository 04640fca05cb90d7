/*
 * Passes calls on to the row at the given index, which must lie within Objetives, and sets the
 * alpha of the whole list.
 */
namespace Halvex.Game;

/// The HUD's list of objectives.
public class ObjetivesUI : Component
{
    public ObjetiveUI[] Objetives = [];
    public Group Objetives_Canvas;

    public void Show(bool visible)
    {
        Objetives_Canvas.Alpha = visible ? 1 : 0;
        if (visible) return;
        foreach (ObjetiveUI row in Objetives) row.Show(false);
    }

    public void ShowObjetive(int idx, bool visible)
    {
        Objetives[idx].Show(visible);
        // One visible row brings the list back; hiding rows one by one leaves the group's alpha
        // alone.
        if (visible) Objetives_Canvas.Alpha = 1;
    }

    public void SetObjetiveContent(int idx, MissionObjetive data)
    {
        Objetives[idx].SetData(data);
        // SetData must come first, as RefreshData throws on a row without data. It also settles
        // the state, so filling a row doesn't start its decided animation.
        Objetives[idx].RefreshData();
    }

    public void RefreshObjetiveData(int idx) => Objetives[idx].RefreshData();

    public void SetObjetiveState(int idx, ObjetiveUI.ObjetiveState state) => Objetives[idx].SetState(state);
}
