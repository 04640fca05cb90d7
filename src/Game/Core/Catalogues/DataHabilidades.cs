namespace Halvex.Game;

/// Every skill: "Data/skill_list".
public class DataHabilidades : Record
{
    public List<DataHabilidad> Habilidades = [];
}
