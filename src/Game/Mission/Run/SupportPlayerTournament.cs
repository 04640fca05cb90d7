namespace Halvex.Game;

/// The covers that a tournament's team-mate takes, by wave and turn. He does not follow them yet.
public class SupportPlayerTournament : Component
{
    public class tourpathtr
    {
        public int wave;
        public int turn;
        public bool shoot = true;
        /// Without `shoot`, he still fires once the player has been detected.
        public bool shootOnAlarm;
    }

    public List<tourpathtr> tourpath_list = [];
    public SpawnPlayerValues? InitialSpawn;

    public void AddCoverChange(tourpathtr path) => tourpath_list.Add(path);
}
