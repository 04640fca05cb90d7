namespace Halvex.Game;

/// The days of the bonus in a row: those taken, today's to claim, and the others under wraps.
public class DailyBonusUI : MenuPopup
{
    /// The last one shows the crate.
    public List<DailyBonusUIItem> items = [];
    public CratesData Data;

    public static DailyBonusUI Create() => Resources.Spawn<DailyBonusUI>("KorvanePrefabs/CanvasUIDailyBonus")!;

    public void Show() => Open(Object.Destroy);

    public override void Refresh()
    {
        List<DailyBonusItem> prizes = DailyBonusCollection.LoadCurrentDailyBonus().Prizes;
        for (int day = 0; day < items.Count; day++)
        {
            if (day < prizes.Count && day < items.Count - 1) items[day].ShowDailyBonus(prizes[day], day + 1);
            else items[day].ShowFinalDailyBonus(day + 1);
            items[day].SetState(daysAhead: day - DailyBonusCollection.Day);
        }
    }

    public void Collect()
    {
        Close();
        if (DailyBonusCollection.WillAppear())
            DailyBonusCollection.GrantPrize(DailyBonusCollection.Day, DailyBonusCollection.LoadCurrentDailyBonus(), Data);
    }
}
