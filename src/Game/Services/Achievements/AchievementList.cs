/*
 * Wraps the records that `AchievementUtils` loads; the list starts empty, not null.
 */
namespace Halvex.Game;

/// Every achievement: "Data/achievements/achievements".
public class AchievementList : Record
{
    public List<AchievementData> Achs = [];
}
