namespace Halvex.Art;

/// Where hands, shoulder and eye meet a weapon, in its own space: the origin at the pistol grip, z towards the muzzle.
public readonly record struct WeaponHold
{
    public static readonly WeaponHold Rifle = new()
    {
        Grip = Placement.Hand(Skeleton.Right, new(0, -0.033f, -0.034f), thumb: new(0, 1, 0.28f), palm: Vector3.Left),
        Fore = Placement.Hand(Skeleton.Left, new(0, 0.046f, 0.255f), thumb: Vector3.Forward, palm: new(0.45f, 0.9f, 0)),
        Magazine = Placement.Hand(Skeleton.Left, new(0, -0.12f, 0.105f), thumb: new(0, 0.2f, 1), palm: new(0.9f, 0.45f, 0)),
        LeftBolt = Placement.Hand(Skeleton.Left, new(-0.035f, 0.085f, 0.02f), thumb: new(0, 0.5f, 1), palm: Vector3.Right),
        RightBolt = Placement.Hand(Skeleton.Right, new(0.075f, 0.07f, -0.01f), thumb: new(-0.2f, 0.9f, 0.3f), palm: Vector3.Left),
        Butt = new Vector3(0, 0.035f, -0.27f),
        SightHeight = 0.13f,
        BoreHeight = 0.066f,
    };

    public Placement Grip { get; init; }
    public Placement Fore { get; init; }
    public Placement Magazine { get; init; }
    public Placement LeftBolt { get; init; }
    public Placement RightBolt { get; init; }

    /// The point that lies in the hollow of the shoulder while aiming.
    public Vector3 Butt { get; init; }

    public float SightHeight { get; init; }
    public float BoreHeight { get; init; }

    /// Moves a bulky weapon clear of the body while it is carried, in the chest's space.
    public Vector3 CarryShift { get; init; }
}
