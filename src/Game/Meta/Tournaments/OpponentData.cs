namespace Halvex.Game;

/// The rival of a cup match, whom the mission's boss embodies.
public class OpponentData
{
    public string name = "";
    public DataCharacter? selected_character;
    public DataWeapon? selected_weapon;
}
