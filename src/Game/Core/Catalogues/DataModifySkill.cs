namespace Halvex.Game;

/// The factor that a card's level puts on one skill.
public class DataModifySkill
{
    public DataHabilidad habilidadTomodify;
    public float ValorToModify;
}
