/*
 * Plans a grenade's path as a list of points and then moves the grenade along it by time, without
 * physics. An enemy's throw goes through Launching, which works out the arc in a routine, may show
 * it briefly, and takes off. The player's throw is worked out by UpdateTargetandShow, which must
 * run before LaunchingFromPlayer, since the flight uses the points and times it left behind. Both
 * share CalculateArc for the points, TakeOff to reset the clocks, and Fly for each step of the
 * flight.
 */
namespace Halvex.Game;

// The throw: its arc with bounces, the dotted preview, and the flight along it.
public partial class GrenadeController
{
    const float ArcStep = 0.05f;
    const float Gravity = 9.8f;
    const int MostPoints = 101;

    /// Before this point the arc is still among the thrower's own cover.
    const int FirstPointThatBounces = 6;
    /// <summary>
    /// The speed factor is 1 before the first bounce, 0.8 after it and 0.6 after the second.
    /// </summary>
    const float SpeedLostPerBounce = 0.2f;
    const float PreviewTime = 0.2f;

    // Seconds of flight for each point of the arc.
    const float PlayerPace = 0.06f;
    const float WeightlessPace = 0.1f;
    const float EnemyPace = 0.08f;

    /// What the arc bounces on.
    public LayerMask ColliderHit = Layers.Solid;
    public int LimitMaxRebotes = 2;
    public bool DrawTrajectory = true;
    public float SolidRadius = 0.05f;
    public float alturaParabola = 5;
    public Vector3 TargetErrorRange;
    public Vector3 RotationVariationsMin = new(-2, 1, -5);
    public Vector3 RotationVariationsMax = new(2, 3, 5);

    // An enemy's throw: added height, its random factor, and where it lands, seen from the player.
    public float offset_alturaParabola;
    public float heightVariationMin = 0.95f;
    public float heightVariationMax = 1.1f;
    public float offset_targetposX, offset_targetposZ;

    public List<Vector3> trajectory_points = [];
    public float TimeParabole = 2;
    public bool isLaunching;

    readonly List<Renderer> previewDots = [];
    Transform? objetoPadre;
    Vector3 initialPosPadre;
    Vector3 RotationGrenade;
    float counterParabola;
    bool nogravity;
    /// <summary>
    /// True while LaunchingAction prepares a throw; isLaunching takes over at take-off. Launching
    /// checks both, so a grenade is not thrown twice at once.
    /// </summary>
    bool actionlauch;

    static PlayerControl? Player => SceneController.instance.Live?.myplayercontrol.Live;

    /// <summary>
    /// The offsets turn with the player, so Z lies along his facing. It needs a live player.
    /// </summary>
    Vector3 PointNearPlayer => Player!.Transform.TransformPoint(new Vector3(offset_targetposX, 0, offset_targetposZ));

    /// The arc then travels with that vehicle or platform.
    public void AssignObjectPadre(Transform? parent)
    {
        objetoPadre = parent;
        // The starting place is kept so that Fly can add just the distance the parent has moved
        // since.
        initialPosPadre = parent?.Position ?? Vector3.Zero;
    }

    public void Launching() => Launching(PointNearPlayer);

    public void Launching(Transform newparent) => Launching(newparent, PointNearPlayer);

    public void Launching(Transform newparent, Vector3 target)
    {
        AssignObjectPadre(newparent);
        Transform.Parent = newparent;
        Launching(target);
    }

    /// An enemy's throw.
    public void Launching(Vector3 target)
    {
        isActive = true;
        if (!actionlauch && !isLaunching) StartRoutine(LaunchingAction(target));
    }

    /// Out of the hand of one who was hit. Its own collider is a wide trigger for the player's bullets; to fall it needs a
    /// solid one of its true size.
    public void LetFall()
    {
        ScaresSoldiers = true;
        Object.Add<SphereCollider>().Radius = SolidRadius;
        Object.Add<RigidBody>().AngularDrag = 5;
    }

    /// Works out the player's throw and shows it.
    public void UpdateTargetandShow(Vector3 target, float _alturaParabola, float _tiempoToExplode)
    {
        alturaParabola = _alturaParabola;
        CalculateArc(target, stopsAtTarget: true);
        TimeParabole = trajectory_points.Count * (nogravity ? WeightlessPace : PlayerPace);
        // The fuse must not end before the arc does: 40 points take 40 * 0.06 = 2.4 seconds, so a
        // fuse of 2 is stretched to 2.4. Without gravity the fuse is exactly the flight.
        tiempoToExplode = nogravity ? TimeParabole : MathF.Max(_tiempoToExplode, TimeParabole);
        counterDown = 0;
        explodeOnFirstHit = true;
        DibujaTrayectoria();
    }

    /// Flies the arc that was shown last.
    public void LaunchingFromPlayer()
    {
        if (actionlauch) return;
        IsHeldByPlayer = false;
        TakeOff();
    }

    public void HideTrayectoria()
    {
        foreach (var dot in previewDots) dot.Live?.Object.Destroy();
        previewDots.Clear();
    }

    IEnumerator LaunchingAction(Vector3 target)
    {
        actionlauch = true;
        CalculoTrayectoria(target);
        if (DrawTrajectory)
        {
            DibujaTrayectoria();
            yield return Wait.Seconds(PreviewTime);
            HideTrayectoria();
        }

        actionlauch = false;
        TakeOff();
        SceneController.instance.Live?.Hud.Live?.GrenadesSign_Controller?.newAlarm(this);
        ShowTargetMark();
    }

    void CalculoTrayectoria(Vector3 target)
    {
        // Written back to the field because CalculateArc reads the height from there.
        alturaParabola = (alturaParabola + offset_alturaParabola) * Random.Range(heightVariationMin, heightVariationMax);
        CalculateArc(target, stopsAtTarget: false);

        float reaction = TeamFactor.TeamFactorGrenadeReaction;
        TimeParabole = trajectory_points.Count * EnemyPace * MissionTempData.EnemiesGrenadesSlowTimeMultiplier * reaction;
        // A factor of 2 doubles the flight and makes the fuse 2 * 1.5 = 3 times as long; a factor
        // of 1 leaves the fuse alone.
        if (reaction != 1) tiempoToExplode *= reaction * 1.5f;
    }

    void CalculateArc(Vector3 target, bool stopsAtTarget)
    {
        // Once set it stays set for this grenade, even if a later call finds gravity in force.
        nogravity |= Player?.myspawnplayer.Live?.DisableGravity == true;
        Vector3 start = Transform.Position;
        Vector3 way = target + RandomBetween(-TargetErrorRange, TargetErrorRange) - start;
        // Without gravity the launch is the whole way, so a reach of 1 is the target. With it, a
        // level throw at speed v lands after height * v / Gravity seconds, at height * v * v /
        // Gravity. Solved for v, that gives the player's speed: for a distance of 40 and a height
        // of 5, the root of 9.8 * 40 / 5, about 8.9.
        Vector3 launch = nogravity ? way : way.Normalized + Vector3.Up * (0.5f * alturaParabola);
        // The player's own comes down at its target, however far off that is.
        float speed = stopsAtTarget ? MathF.Sqrt(Gravity * way.Length() / alturaParabola) : 0.3f * way.Length() + 4;
        speed = MathF.Max(speed, 6);
        bool isStraight = nogravity && stopsAtTarget;
        int mostBounces = nogravity ? 1 : LimitMaxRebotes;

        trajectory_points.Clear();
        // Ends at 101 points or at the last allowed bounce, whichever comes first.
        for (int step = 1, bounces = 0; trajectory_points.Count < MostPoints && bounces < mostBounces; step++)
        {
            float t = ArcStep * step;
            float reach = isStraight ? MathF.Min(t, 1) : speed * MathF.Max(1 - SpeedLostPerBounce * bounces, 0) * t;
            Vector3 point = start + launch * reach + Vector3.Down * (nogravity ? 0 : 0.5f * Gravity * t * t);
            if (Bounces(point, out Hit ground, out Vector3 travel))
            {
                // The next stretch starts just off the surface, so that its first ray does not
                // begin inside it. Setting step to 0 lets the loop raise it to 1, which restarts
                // the time of the fall at 0.05.
                point = start = ground.Point + ground.Normal * 0.05f;
                launch = Vector3.Reflect(travel, ground.Normal);
                step = 0;
                bounces++;
            }

            trajectory_points.Add(point);
            if (isStraight && t > 1) break;
        }
    }

    bool Bounces(Vector3 point, out Hit ground, out Vector3 travel)
    {
        ground = default;
        travel = default;
        // The first five points are not tested, which also makes sure that there is a previous
        // point to cast from.
        if (trajectory_points.Count + 1 < FirstPointThatBounces) return false;

        travel = point - trajectory_points[^1];
        return Physics.Raycast(trajectory_points[^1], travel.Normalized, out ground, travel.Length(), ColliderHit);
    }

    void DibujaTrayectoria()
    {
        if (grenadeAdd_renderer == null) return;

        // Dots are reused between calls: missing ones are added, and those beyond the end of a
        // shorter arc are only switched off.
        while (previewDots.Count < trajectory_points.Count)
        {
            var dot = grenadeAdd_renderer.Copy(Transform.Position, Quaternion.Identity);
            dot.Transform.Parent = objetoPadre.Live;
            previewDots.Add(dot);
        }

        for (int i = 0; i < previewDots.Count; i++)
        {
            previewDots[i].Enabled = i < trajectory_points.Count;
            if (previewDots[i].Enabled) previewDots[i].Transform.Position = trajectory_points[i];
        }
    }

    void TakeOff()
    {
        RotationGrenade = RandomBetween(RotationVariationsMin, RotationVariationsMax);
        counterDown = 0;
        counterParabola = 0;
        isLaunching = true;
    }

    void Fly()
    {
        counterParabola += Time.Delta;
        // The share of the flight time picks the place on the arc, so a longer TimeParabole slows
        // the grenade without changing its path.
        float flown = counterParabola / TimeParabole;
        Vector3 drift = objetoPadre != null ? objetoPadre.Position - initialPosPadre : Vector3.Zero;
        Transform.Position = Curver.GetPointAt(trajectory_points, flown) + drift;
        Transform.Rotate(RotationGrenade * PerFrame.Step(1));
        if (flown < 1) return;

        isLaunching = false;
        HideTargetMark();
        // Goes off just after landing only if it was told to; otherwise landing merely ends the
        // flight.
        if (explodeOnFirstHit) Invoke(nameof(ExplosionNow), 0.02f);
    }

    /// <summary>
    /// Each axis is drawn separately, so a throw's error fills a box around the target.
    /// </summary>
    static Vector3 RandomBetween(Vector3 least, Vector3 most) =>
        new(Random.Range(least.X, most.X), Random.Range(least.Y, most.Y), Random.Range(least.Z, most.Z));
}
