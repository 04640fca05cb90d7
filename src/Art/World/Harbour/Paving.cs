namespace Halvex.Art;

/// A stretch of a town's ground that is laid in one way.
public class Paving
{
    public enum Kinds { Flags, Setts, Asphalt, Slabs, Checks }

    public Rect Area;
    public Kinds Kind;
    public Color Color = Color.Hex("7C7880");

    public override string ToString() => $"{Prop.Describe(Area)} {Kind} {Color.ToHex()}";

    internal Color ColorAt(Vector3 place)
    {
        float stains = 1 + 0.22f * Noise.Layered(place * 0.35f, 3);
        return Color.Shade(stains * Kind switch
        {
            Kinds.Flags => Laid(place, new Vector2(1.2f, 0.8f), unevenness: 0.2f, joint: 0.68f),
            Kinds.Setts => Laid(place, new Vector2(0.5f, 0.4f), unevenness: 0.36f, joint: 0.7f),
            Kinds.Checks => Checked(place) * Laid(place, new Vector2(0.9f, 0.9f), unevenness: 0.14f, joint: 0.75f),
            Kinds.Slabs => Laid(place, new Vector2(3, 3), unevenness: 0.16f, joint: 0.6f),
            _ => Laid(place, new Vector2(4.6f, 2.2f), unevenness: 0.14f, joint: 1) + 0.1f * Noise.At(place * 4),
        });
    }

    /// Light and dark tiles by turns.
    static float Checked(Vector3 place)
    {
        const float Tile = 0.9f;
        return (Maths.FloorToInt(place.X / Tile) + Maths.FloorToInt(place.Z / Tile) & 1) == 0 ? 1.06f : 0.62f;
    }

    /// The shade of stones in a running bond. A joint is as wide as a dot of the ground's picture.
    static float Laid(Vector3 place, Vector2 stone, float unevenness, float joint)
    {
        const float JointWidth = 0.1f;
        int row = Maths.FloorToInt(place.Z / stone.Y);
        float along = place.X + (row & 1) * stone.X / 2;
        int column = Maths.FloorToInt(along / stone.X);
        bool isJoint = place.Z - row * stone.Y < JointWidth || along - column * stone.X < JointWidth;
        return (isJoint ? joint : 1) * (1 + unevenness * (Maths.Hash(column, row, 0) - 0.5f));
    }
}
