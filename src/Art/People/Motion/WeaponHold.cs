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

    public static readonly WeaponHold Sniper = Rifle with
    {
        Grip = Rifle.Grip with { Position = new Vector3(0, -0.035f, -0.052f) },
        Fore = Rifle.Fore with { Position = new Vector3(0, 0.03f, 0.235f) },
        Magazine = Rifle.Magazine with { Position = new Vector3(0, -0.05f, 0.11f) },
        Butt = new Vector3(0, 0.02f, -0.30f),
        SightHeight = 0.148f,
        BoreHeight = 0.078f,
        TurnAlongCover = 0.7f,
    };

    public static readonly WeaponHold Shotgun = Rifle with
    {
        Fore = Rifle.Fore with { Position = new Vector3(0, 0.022f, 0.27f) },
        Magazine = Rifle.Magazine with { Position = new Vector3(0, -0.01f, 0.1f) },
        SightHeight = 0.11f,
    };

    public static readonly WeaponHold Launcher = Rifle with
    {
        Fore = Placement.Hand(Skeleton.Left, new(0, 0.01f, 0.218f), thumb: new(0, 1, 0.1f), palm: Vector3.Right),
        Magazine = Rifle.Magazine with { Position = new Vector3(0, 0.12f, 0.42f) },
        LeftBolt = Rifle.LeftBolt with { Position = new Vector3(-0.09f, 0.17f, 0.1f) },
        Butt = new Vector3(-0.085f, 0.07f, -0.14f),
        SightHeight = 0.19f,
        BoreHeight = 0.15f,
        CarryShift = new Vector3(0.02f, -0.05f, 0.03f),
    };

    /// Held under the arm by a bar on top: its "butt" is the point in the air where the shoulder is.
    public static readonly WeaponHold Minigun = Rifle with
    {
        Fore = Placement.Hand(Skeleton.Left, new(0, 0.17f, 0.2f), thumb: Vector3.Right, palm: Vector3.Down),
        Butt = new Vector3(-0.11f, 0.33f, -0.1f),
        SightHeight = 0.48f,
        BoreHeight = 0.04f,
        CarryShift = new Vector3(0.04f, -0.12f, 0),
    };

    public static readonly WeaponHold Remote = Rifle with
    {
        Fore = Rifle.Fore with { Position = new Vector3(0, 0.02f, 0.14f) },
        Magazine = Rifle.Magazine with { Position = new Vector3(0, -0.02f, 0.08f) },
    };

    /// The left hand round the pistol grip.
    public static readonly Placement LeftGrip =
        Placement.Hand(Skeleton.Left, Rifle.Grip.Position, thumb: new(0, 1, 0.28f), palm: Vector3.Right);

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

    /// Who crouches turns along his cover, and a long weapon by this share more, or its barrel would stick in the cover.
    public float TurnAlongCover { get; init; }
}
