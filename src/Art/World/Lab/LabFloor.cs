namespace Halvex.Art;

/// The laboratory's level floor, laid hall by hall.
public class LabFloor : Terrain
{
    /// Later ones lie on top.
    public List<FloorField> Fields = [];

    internal override float? MadeHeightAt(Vector3 place) => 0;

    internal override Color ColorAt(Vector3 place)
    {
        var flat = new Vector2(place.X, place.Z);
        var color = Fields.FindLast(field => field.Covers(flat))?.ColorAt(flat) ?? Earth;
        return color.Shade(1 + 0.06f * Noise.Layered(place * 0.5f, 3));
    }
}
