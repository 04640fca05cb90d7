namespace Halvex.Game;

/// Sends a tournament's team-mate on to his next cover whenever the mission has passed the wave and turn of his present one.
public class SupportPlayerTournament : Component
{
    public class tourpathtr
    {
        public int wave;
        public int turn;
        public bool shoot = true;

        /// Without `shoot`, he still fires if the player was detected before he set off for this cover.
        public bool shootOnAlarm;
    }

    public List<tourpathtr> tourpath_list = [];
    public SpawnPlayerValues? InitialSpawn;
    public PlayerIAApoyo? AISupport;

    int coverIdx = -1;

    public tourpathtr? currentPath => coverIdx < 0 ? null : tourpath_list[coverIdx];

    protected override void OnStarted()
    {
        AISupport ??= Get<PlayerIAApoyo>();
        if (InitialSpawn != null) AISupport?.SetSpawnPoint(InitialSpawn);
        ChangeCover();
    }

    protected override void OnFrame()
    {
        if (currentPath is not { } path || SceneController.instance.Live is not { isPaused: false } mission) return;
        var (wave, turn) = (mission.id_oleada_actual, mission.turnoEnOleadaActual);
        if (path.wave < wave || (path.wave == wave && path.turn < turn)) ChangeCover();
    }

    public void AddCoverChange(tourpathtr path) => tourpath_list.Add(path);

    public void ChangeCover()
    {
        if (AISupport == null || coverIdx >= tourpath_list.Count - 1) return;

        var path = tourpath_list[++coverIdx];
        AISupport.CanShoot = path.shoot || (path.shootOnAlarm && SceneController.instance.IsPlayerDetected);
        AISupport.ChangeCover();
    }
}
