namespace Halvex.Game;

/// A table of levels that several cards share. Every experiment group pays the plain prices.
public class DataCardLevels : Record
{
    public List<DataMejora> levels = [];

    /// A skill has to be learned first; a weapon helps from the beginning.
    public int firstStep;

    /// The table for one card. With a skill, each level multiplies that skill by one step more.
    public List<DataMejora> For(DataHabilidad? skill, float step) =>
    [
        .. levels.Select((level, n) => level with
        {
            NumCartasNecesarias_B = level.NumCartasNecesarias,
            MoneyNecesario_B = level.MoneyNecesario,
            OroNecesario_B = level.OroNecesario,
            OroNecesario_C = level.OroNecesario,
            TiempoMejora_B = level.TiempoMejora,
            TiempoMejora_C = level.TiempoMejora,
            SkillModificadas = skill == null
                ? level.SkillModificadas
                : [new() { habilidadTomodify = skill, ValorToModify = 1 + (firstStep + n) * step }],
        }),
    ];
}
