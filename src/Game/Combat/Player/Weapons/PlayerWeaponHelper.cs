namespace Halvex.Game;

/// Sits on a weapon's model and shows its charge: a glow that swells until the shot leaves.
public class PlayerWeaponHelper : Component
{
    public SceneObject? ChargeObject;

    public void Charge(float time)
    {
        if (ChargeObject == null) return;
        StopAllRoutines();
        StartRoutine(Swell(time));
    }

    public void StopCharge()
    {
        StopAllRoutines();
        ChargeObject?.IsOn = false;
    }

    IEnumerator Swell(float time)
    {
        ChargeObject!.IsOn = true;
        for (float charged = 0; charged < time; charged += CombatClock.Delta())
        {
            ChargeObject.Transform.LocalScale = Vector3.One * (charged / time * Random.Fx.Range(0.85f, 1f));
            yield return null;
        }
        ChargeObject.IsOn = false;
    }
}
