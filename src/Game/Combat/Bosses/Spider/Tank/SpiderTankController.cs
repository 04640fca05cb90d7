namespace Halvex.Game;

/// Holds a level's links to the tank's labels and breakable parts, and does nothing with them.
public class SpiderTankController : Component
{
    public SceneController? myscenecontroller;
    public PlayerControl? myplayercontroller;
    public CanvasEnemy? mycanvasEnemy, mycanvasEnemyCentral;
    public CanvasEnemy? mycanvasEnemyLeftLeg1, mycanvasEnemyRightLeg1, mycanvasEnemyLeftLeg2, mycanvasEnemyRightLeg2;
    public List<DestructionSimple> destructionAsociados = [];
}
