namespace Halvex.Game;

/// One level of a card: what it adds, and the price of the next. `_B` and `_C` are the prices of two experiment groups.
public record DataMejora
{
    public int NumCartasNecesarias = 5;
    public int MoneyNecesario = 1000;
    public int OroNecesario = 20;
    public int TiempoMejora = 60;
    public int NumCartasNecesarias_B;
    public int MoneyNecesario_B;
    public int OroNecesario_B;
    public int TiempoMejora_B;
    public int OroNecesario_C;
    public int TiempoMejora_C;
    public int NivelCombate = 5;
    public List<DataModifySkill> SkillModificadas = [];
}
