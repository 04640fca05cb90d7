namespace Halvex.Art;

/// Level, paved ground with basins cut into it. A basin's edges lie on the terrain's grid, and a `QuayWall` hides its bank.
public class TownGround : Terrain
{
    const float BasinDepth = 2;

    static readonly Color Mud = Color.Hex("1C2A30");

    public List<Rect> Basins = [];

    /// Later ones lie on top.
    public List<Paving> Pavings = [];

    internal override float? MadeHeightAt(Vector3 place) => IsInBasin(place) ? WaterLevel - BasinDepth : 0;

    internal override Color ColorAt(Vector3 place)
    {
        var flat = new Vector2(place.X, place.Z);
        return IsInBasin(place) ? Mud : Pavings.FindLast(paving => paving.Area.Contains(flat))?.ColorAt(place) ?? Earth;
    }

    bool IsInBasin(Vector3 place) => Basins.Exists(basin =>
        place.X >= basin.X && place.X <= basin.Max.X && place.Z >= basin.Y && place.Z <= basin.Max.Y);
}
