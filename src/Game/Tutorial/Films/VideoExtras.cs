namespace Halvex.Game;

/// Films that missions unlock, as a scene lists them.
public class VideoExtras : Component
{
    public class UnlockableVideo
    {
        public string VideoID = "", MissionUnlocks = "";
    }

    public List<UnlockableVideo> Videos = [];
}
