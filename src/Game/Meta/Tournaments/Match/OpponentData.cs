namespace Halvex.Game;

/// The rival of a cup match, whom the mission's boss embodies.
public class OpponentData
{
    public string name = "";
    public string countrycode = "";
    public int icon_id;
    public int LevelCombat;

    /// The match that he once played; only matchmaking has one.
    public MatchMaking_enemydata? match_enemydata;

    /// With none he is the mission's own boss.
    public DataCharacter? selected_character;
    public DataWeapon? selected_weapon;
}
