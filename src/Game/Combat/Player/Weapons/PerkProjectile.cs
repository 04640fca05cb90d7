namespace Halvex.Game;

/// Shows an extra effect on a projectile while a perk raises the damage.
public class PerkProjectile : Component
{
    public SceneObject? specialeffect;

    // At every flight, since one from a pool may have flown before the perk.
    protected override void OnEnabled() => specialeffect?.IsOn = PerkFactor.PerkFactorDamage > 1;
}
