namespace Halvex.Art;

/// A piece of ground about the object where nothing tall is scattered, so that it stays open to the eye and the sun.
public class Vista : Component
{
    /// What needs less room than this is low enough to stay.
    public const float TallFromRoom = 0.75f;

    /// Along the object's x and z.
    public Vector2 Size = new(12, 8);

    internal Bounds Ground => new(Vector3.Zero, new Vector3(Size.X, 0, Size.Y));
}
