namespace Halvex.Game;

/// A skill of the squad, which cards improve.
public class DataHabilidad : Record
{
    public int id;
    public string name = "";
    public string description = "";
}
