namespace Halvex.Game;

/// Every playable character: "Data/character_list".
public class DataCharacters : Record
{
    public List<DataCharacter> characterslist = [];
}
