namespace Halvex.Game;

/// Sends named civilians running, one after the other, or forbids them to flee.
public class EnableCiviliansRunAway : SmartObject
{
    /// A mission's civilians are named "civilian<id>_<wave>_<turn>".
    public List<string> CivilianNames = [];
    public bool EnableRunAway = true;

    /// Without it they only may flee, once the alarm goes up.
    public bool DoRunAway = true;

    public float DelayBase = 1;
    public float DelayBetween = 1;

    public override void Arrive(SceneObject owner) => Use();

    public override void Use()
    {
        float delay = DelayBase;
        foreach (string name in CivilianNames)
        {
            var civilian = SceneController.instance.map_civilians.Find(candidate => candidate != null && candidate.Name == name);
            if (civilian == null || (EnableRunAway && civilian.isDead)) continue;
            civilian.puedeHuir = EnableRunAway;
            if (!EnableRunAway || !DoRunAway) continue;

            // One who is running already would never be started again.
            if (!civilian.isHuyendo) civilian.isMoving = false;
            civilian.Huir(delay);
            delay += DelayBetween;
        }
    }
}
