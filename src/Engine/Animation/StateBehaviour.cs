namespace Halvex.Engine;

/// Code that belongs to a state of a controller. Every animator has its own instance.
public abstract class StateBehaviour
{
    public virtual void OnEnter(Animator animator)
    {
    }

    public virtual void OnExit(Animator animator)
    {
    }
}
