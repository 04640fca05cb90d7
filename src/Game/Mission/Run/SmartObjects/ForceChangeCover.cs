namespace Halvex.Game;

/// Forces the next wave, and with it the player's move to the front: after a delay, after enough kills, or at once.
public class ForceChangeCover : OccupiedSmartObject
{
    const float KillsPollingPeriod = 1;

    public float delay = 1;
    /// Acts only in the waves before this one.
    public int ValidWave;
    /// Counts only without a delay.
    public bool WaitForKills;
    public int Kills;

    public override void Use()
    {
        var scene = SceneController.instance;
        if (scene.id_oleada_actual < ValidWave) StartRoutine(Force(scene));
    }

    protected override void OnArrive() => Use();

    IEnumerator Force(SceneController scene)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        while (delay <= 0 && WaitForKills && scene.EnemiesDiedCounter_enOleadaActual < Kills)
            yield return Wait.Seconds(KillsPollingPeriod);
        if (scene.id_oleada_actual < ValidWave) scene.ForzarSiguienteOleada();
    }
}
