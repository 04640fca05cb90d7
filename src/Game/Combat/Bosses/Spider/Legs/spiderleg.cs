namespace Halvex.Game;

/// Points a hip and a knee at a target, for a leg that carries nothing.
public class spiderleg : Component
{
    static readonly Quaternion HipTurn = Quaternion.Euler(0, 90, 0), KneeTurn = Quaternion.Euler(0, 90, 30);

    public Transform spider_hip, spider_knee, target;

    protected override void OnFrame()
    {
        spider_hip.Rotation = Quaternion.LookRotation((spider_hip.Position - target.Position).Flat) * HipTurn;
        spider_knee.Rotation = Quaternion.LookRotation(spider_knee.Position - target.Position) * KneeTurn;
    }
}
