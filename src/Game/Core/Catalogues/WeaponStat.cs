namespace Halvex.Game;

/// One measure of a weapon. When it is reversed, less is better.
public class WeaponStat(string name, bool reversed, float value)
{
    public string Name = name;
    public bool Reversed = reversed;
    public float Value = value;
}
