namespace Halvex.Game;

/// A boss whom nothing hurts, and who dies with the last of the emitters around him. They are fought turn by turn, and after
/// each turn something in the scene moves.
public class Chapter8_Boss_Events : Component
{
    const float CutsceneTime = 2;
    const float NextTurnDelay = 1;

    public CustomEnemy EnemyBridge;

    /// Scene objects with a `PlayAnimationOnEnable`, one for the end of each turn.
    public List<string> anims_names = [];

    public int Wave = 2;
    public int TotalTurns = 2;

    /// Emitters that are still alive: all of them, and those of each turn.
    public int enemies;
    public List<int> turns = [];
    public int currentTurn;

    PlayAnimationOnEnable?[] animations = [];
    SceneController scene;

    public List<CustomEnemy> Emitters { get; } = [];

    protected override void OnCreated()
    {
        EnemyBridge.OnPreActivateCallback = init;
        EnemyBridge.isBoss = true;
        animations = [.. anims_names.Select(name => Scene.FindObject(name)?.Get<PlayAnimationOnEnable>())];
    }

    void init()
    {
        scene = SceneController.instance;
        turns.AddRange(Enumerable.Repeat(0, scene.TurnsInWave(Wave)));
        foreach (var emitter in scene.map_custom_enemies)
        {
            if (emitter == null || emitter == EnemyBridge || emitter.isDead) continue;
            if (emitter.Wave == Wave && emitter.Turn < turns.Count) turns[emitter.Turn]++;
            enemies++;
            Emitters.Add(emitter);

            // It has a death of its own already.
            emitter.DeadCallback += LaserDestroyed;
        }
    }

    void LaserDestroyed()
    {
        if (--enemies == 0)
        {
            EnemyBridge.Kill();
            return;
        }
        if (scene.id_oleada_actual != Wave || currentTurn >= Math.Min(TotalTurns, turns.Count)) return;
        if (--turns[currentTurn] == 0) StartRoutine(BeginTurn(currentTurn + 1));
    }

    IEnumerator BeginTurn(int turn)
    {
        if (scene.id_oleada_actual < 1) yield break;

        scene.myplayercontrol.StartCutscene(CutsceneTime);
        if (currentTurn < animations.Length) animations[currentTurn]?.Enabled = true;
        currentTurn = turn;
        yield return Wait.Seconds(NextTurnDelay);

        // The mission's own count of kills may have brought the turn already.
        if (scene.turnoEnOleadaActual < turn && turn < scene.total_turnos_enOleadaActual) scene.ForceNextTurn();
    }
}
