namespace Halvex.Game;

/// The squad's skill cards in the order in which they open, each with the level that the one before must have.
public class DataEquipo : Record
{
    public int id;
    public int NivelCombate;
    public List<DataCard> habilidades_ataque_cards = [];
    public List<int> habilidades_ataque_levelpreviouscard_unlock = [];
    public List<DataCard> habilidades_defensa_cards = [];
    public List<int> habilidades_defensa_levelpreviouscard_unlock = [];
}
