namespace Halvex.Art;

/// A paved floor with basins of black water, and a step lower where the water stands ankle-deep. All edges lie on the grid.
public class FloodedGround : TownGround
{
    const float Step = 0.3f;

    public List<Rect> Shallows = [];

    internal override float? MadeHeightAt(Vector3 place)
    {
        float? made = base.MadeHeightAt(place);
        bool isShallow = made == 0 && Shallows.Exists(water =>
            place.X >= water.X && place.X <= water.Max.X && place.Z >= water.Y && place.Z <= water.Max.Y);
        return isShallow ? -Step : made;
    }
}
