namespace Halvex.Game;

/// A marker that keeps a wave and a turn in the mission although no enemy stands in it.
public class SpawnableData
{
    public int OleadaAsignada;
    public int TurnoEnOleada;
}
