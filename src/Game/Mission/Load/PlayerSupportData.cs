namespace Halvex.Game;

/// Where a mission's team-mate starts, and when it changes cover.
public class PlayerSupportData
{
    public class SupportChanges
    {
        public int wave;
        public int turn;
        public bool shoot;
    }

    /// Below 1 the mission chooses the team-mate itself.
    public int id_support_player_forced;
    public List<SupportChanges> changes = [];
    public string start_cover = "";
}
