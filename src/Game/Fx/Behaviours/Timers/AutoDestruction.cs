namespace Halvex.Game;

/// Removes its object after a while, if wanted fading its material in the last second.
public class AutoDestruction : Component
{
    public float timetodestroy;

    /// The chance of the other lifetime.
    public float porcentage_alternative;

    public float timetodestroy_Alternative;
    public bool hidingsoftly;

    /// Taken from the material's colour, or added to it, ten times in the last second.
    public Color fadeColor = new(0, 0, 0, 0.1f);

    public bool Additive;

    protected override void OnStarted()
    {
        if (porcentage_alternative > 0 && Random.Fx.Value <= porcentage_alternative) timetodestroy = timetodestroy_Alternative;
        Object.Destroy(timetodestroy);
        if (hidingsoftly && timetodestroy > 1) InvokeRepeating(nameof(hiding), timetodestroy - 1, 0.1f);
    }

    void hiding() => Get<Renderer>()?.Material.Color += fadeColor * (Additive ? 1 : -1);
}
