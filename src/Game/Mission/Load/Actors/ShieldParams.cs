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

    public ShieldParams() { }

    public ShieldParams(MissionElement node)
    {
        Damage = node.Strict<float>("damage");
        Thickness = node.Strict<float>("thickness");
        RestoreTime = node.Strict<float>("restore_time");
        CanBeDestroyed = node.Strict<bool>("can_be_destroyed");
        DestroyChildren = node.Strict<bool>("destroy_children");
        AbsorbExplosionDamage = node.Strict<bool>("absorb_explosion");
        Children = node.Children("pieces/piece").ConvertAll(piece => new ShieldParams(piece));
    }
}
