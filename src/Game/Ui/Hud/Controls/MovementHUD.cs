/*
 * Places up to four arrows around the player, one for each neighbour of his current cover, and
 * fades them while he cannot use them. SetSpawn hands each arrow its neighbour and works out
 * active, which ShowHUD then obeys, so SetSpawn has to come first. After each frame the arrows are
 * placed anew, because the camera may have turned.
 */
namespace Halvex.Game;

/// Arrows towards the neighbouring covers. They lie on a circle as if on the ground, and turn with the camera.
public class MovementHUD : Component
{
    /// How flat the circle looks.
    const float Foreshortening = 0.28f;
    const float FadesPerSecond = 8;

    public Group group;

    public Button3DSpawnMove Fwd, Back, Left, Right;
    public float Radius = 190;

    public SpawnPlayerValues? CurrentSpawn { get; private set; }

    public PlayerControl? Player { get; private set; }

    /// Whether the cover has a neighbour at all.
    public bool active { get; private set; }

    public void SetPlayer(PlayerControl p) => Player = Fwd.Player = Back.Player = Left.Player = Right.Player = p;

    /// <summary>
    /// The spawn is stored before the calls to Lead, since Place measures from it. The flag starts
    /// at false, and any neighbour found raises it.
    /// </summary>
    public void SetSpawn(SpawnPlayerValues sp)
    {
        (CurrentSpawn, active) = (sp, false);
        Lead(Fwd, sp.nextSpawnPlayerFwd);
        Lead(Back, sp.nextSpawnPlayerBack);
        Lead(Left, sp.nextSpawnPlayerLeft);
        Lead(Right, sp.nextSpawnPlayerRight);
    }

    public void ShowHUD() => Object.IsOn = active;

    public void HideHUD() => Object.IsOn = false;

    protected override void OnAfterFrame()
    {
        // On the way between covers the arrows keep their last places and alpha.
        if (CurrentSpawn == null || Player.Live is { isMovingBetweenSpawns: true }) return;

        // While he stands up to shoot, they would lie over his back.
        bool isUp = Player.Live is { istercerapersona: false } && !CurrentSpawn.forceStandUp;
        bool isHeld = Player.Live is { IsFreeToAct: false };
        // At 8 per second a full fade takes an eighth of a second, whatever the time scale.
        group.Alpha = Maths.MoveTowards(group.Alpha, isUp || isHeld ? 0 : 1, FadesPerSecond * Time.UnscaledDelta);
        foreach (Button3DSpawnMove arrow in (ReadOnlySpan<Button3DSpawnMove>)[Fwd, Back, Left, Right])
        {
            if (arrow.SP != null) Place(arrow);
        }
    }

    void Lead(Button3DSpawnMove arrow, SpawnPlayerValues? neighbour)
    {
        arrow.SP = neighbour;
        arrow.Object.IsOn = neighbour != null;
        if (neighbour == null) return;
        Place(arrow);
        active = true;
    }

    void Place(Button3DSpawnMove arrow)
    {
        // Without a camera, the direction in which the cover faces serves as ahead.
        Vector3 ahead = (HudView.Camera?.Transform ?? CurrentSpawn!.Transform).Forward.Flat;
        Vector3 way = arrow.SP!.Transform.Position - CurrentSpawn!.Transform.Position;
        Vector3 seen = (Quaternion.Inverse(Quaternion.LookRotation(ahead)) * way).Flat.Normalized;
        // With a radius of 190, a seen of (0, 0, 1) lands at (0, 53.2) and one of (1, 0, 0) at
        // (190, 0).
        arrow.Transform.LocalPosition = new Vector3(seen.X, seen.Z * Foreshortening, 0) * Radius;
        // The picture turns by the direction before flattening: an arrow for a diagonal neighbour
        // points at 45 degrees, though it lies only about 16 degrees above the horizontal.
        arrow.GetInChildren<Image>()?.Transform.LocalEulerAngles = HudView.Towards(new Vector2(seen.X, seen.Z));
    }
}
