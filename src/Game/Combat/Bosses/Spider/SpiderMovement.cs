namespace Halvex.Game;

/// Where and how the mission wants a spider robot to walk.
public class SpiderMovement
{
    public LinePath? InitialPath;
    public LinePath? PatrolRoute;
    public int initialState;
    public float Targetspeed;
    public float IdleTime;
    public int PatrolLoops;
}
