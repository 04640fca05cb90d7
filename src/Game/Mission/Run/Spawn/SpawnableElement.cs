namespace Halvex.Game;

/// Makes a wave and a turn exist that no soldier stands in.
public class SpawnableElement : Component
{
    public int OleadaAsignada;
    public int TurnoEnOleada;
}
