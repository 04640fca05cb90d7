/*
 * Builds a row for each offer whenever it is filled, after removing the rows of the last time, and
 * then opens.
 */
namespace Halvex.Game;

/// Cards for the tokens of an event, or for gold.
public class EventTokenShop : MenuPopup
{
    const int Pitch = 325;

    public EventTokenShopItemDrawer itemDrawerTemplate;
    public ScrollView scroll;

    readonly List<EventTokenShopItemDrawer> rows = [];

    public void Populate(DataEvent dataEvent)
    {
        rows.ForEach(row => row.Object.Destroy());
        rows.Clear();
        foreach (var offer in dataEvent.eventShopTokenItems)
        {
            // The rows made so far set the place, so the third offer stands at 650.
            var row = itemDrawerTemplate.CopyBeside(new(Pitch * rows.Count, 0));
            row.Populate(dataEvent, offer);
            rows.Add(row);
        }
        Box.Of(scroll.Content!).Width = Pitch * rows.Count;
        Open();
    }
}
