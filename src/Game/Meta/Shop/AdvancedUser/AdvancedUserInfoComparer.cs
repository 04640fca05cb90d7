/*
 * Rebuilds the row of passes whenever it is enabled, from each pass's own prefab, and hands the
 * top bar's info popup to all of them.
 */
namespace Halvex.Game;

/// All passes side by side, one of them recommended.
public class AdvancedUserInfoComparer : Component
{
    public Transform ScrollContent;
    public int PreferableItem;

    readonly List<AdvancedUserItemUI> items = [];

    public AdvancedUserItemUI Preferred => items[PreferableItem];

    protected override void OnEnabled()
    {
        cleanitems();
        foreach (AdvancedUserIAP au in AdvancedUserUtils.LoadAdvancedUsers())
        {
            AdvancedUserItemUI item = au.PrefabUIItem!.Copy(ScrollContent);
            item.PopUp = CanvasUIUpper.Obtain().AUControl.AUInfo;
            item.SetPurchaseableItem(au);
            // The count before adding is this item's index, so a PreferableItem of 1 marks the
            // second pass.
            item.MakePreferable(items.Count == PreferableItem);
            items.Add(item);
        }
    }

    public void cleanitems()
    {
        items.ForEach(item => item.Object.Destroy());
        items.Clear();
    }
}
