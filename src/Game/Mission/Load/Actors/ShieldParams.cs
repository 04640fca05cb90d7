namespace Halvex.Game;

/// A soldier's shield, or one of its pieces; `Damage` is how much it can take.
public class ShieldParams
{
    public float Damage;
    public float Thickness;
    public float RestoreTime;
    public bool CanBeDestroyed;
    public bool DestroyChildren;
    public bool AbsorbExplosionDamage;
    public List<ShieldParams> Children = [];

    public bool IsEmpty => this is
    {
        Damage: 0, Thickness: 0, RestoreTime: 0,
        CanBeDestroyed: false, DestroyChildren: false, AbsorbExplosionDamage: false, Children: [],
    };
}
