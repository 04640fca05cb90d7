namespace Halvex.Art;

/// The floors of halls, tunnels and pits, one below the other. A pit's bank is as wide as a square of the grid, outside its
/// edge; a `PitWall` hides it.
public class TunnelGround : Terrain
{
    /// Later ones lie on top.
    public List<Floor> Floors = [];

    internal override float? MadeHeightAt(Vector3 place) => FloorAt(place)?.HeightAt(place) ?? 0;

    internal override Color ColorAt(Vector3 place) => FloorAt(place)?.ColorAt(place) ?? Earth;

    Floor? FloorAt(Vector3 place) => Floors.FindLast(floor => floor.Covers(place));
}
