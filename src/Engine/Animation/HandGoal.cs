namespace Halvex.Engine;

/// Where a figure's left hand rests while its motion keeps that hand on the weapon.
public class HandGoal : Component
{
    public Transform? Target;

    public virtual bool Holds => true;
}
