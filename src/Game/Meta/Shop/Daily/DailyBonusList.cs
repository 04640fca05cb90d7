namespace Halvex.Game;

/// The prizes of one run of days. The day after the last one brings a crate.
public class DailyBonusList
{
    public List<DailyBonusItem> Prizes = [];

    /// Whether it comes again once every list has had its turn.
    public bool CanBeRepeated = true;
}
