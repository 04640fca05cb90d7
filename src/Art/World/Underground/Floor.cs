namespace Halvex.Art;

/// A paved stretch underground. Its edges lie on the terrain's grid, and walls hide where it ends.
public sealed class Floor : Paving
{
    public float Height;

    /// How much higher its far edge lies than its near one.
    public float Rise;

    public override string ToString() => $"{base.ToString()} {Prop.Describe(Height)} {Prop.Describe(Rise)}";

    internal bool Covers(Vector3 place) =>
        place.X >= Area.X && place.X <= Area.Max.X && place.Z >= Area.Y && place.Z <= Area.Max.Y;

    internal float HeightAt(Vector3 place) => Height + Rise * (place.Z - Area.Y) / Area.Height;
}
