namespace Halvex.Game;

/// A part of a spider robot that takes hits in place of the body.
public abstract class SpiderPart : Component
{
    public SpiderController? Root;

    public abstract void ApplyDamage(float damage);
}
