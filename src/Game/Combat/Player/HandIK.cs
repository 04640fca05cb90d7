namespace Halvex.Game;

/// Keeps the player's left hand on his weapon's fore grip.
public class HandIK : HandGoal
{
    public bool isActive;

    public override bool Holds => isActive;
}
