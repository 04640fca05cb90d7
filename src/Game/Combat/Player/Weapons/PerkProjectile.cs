namespace Halvex.Game;

/// Shows an extra effect on a projectile while a perk raises the damage.
public class PerkProjectile : Component
{
    public SceneObject? specialeffect;

    protected override void OnCreated() => specialeffect?.IsOn = PerkFactor.PerkFactorDamage > 1;
}
