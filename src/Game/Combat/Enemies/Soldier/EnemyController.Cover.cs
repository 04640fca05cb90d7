using System.Diagnostics.CodeAnalysis;

namespace Halvex.Game;

// Choosing a cover, getting there and leaving it.
public partial class EnemyController
{
    const float ThinkingTime = 0.1f;
    const float GrenadeFearRadius = 4;
    const float Detour = 3;

    /// A search runs to its end inside one call, so all soldiers share one grid.
    static readonly CoverGrid grid = new();

    public bool MovingToCoverOnShoot;
    public bool ChangeCoverOnDestroyed;
    public float SpeedBetweenCovers = 2;

    public List<CoberturaEnemy> coversPreferentes = [];
    public List<CoberturaEnemy> covers = [];
    public List<CoberturaEnemy> covers_available = [];
    public CoberturaEnemy? cover_Actual;
    public bool isCoverUp;

    /// Whether the search also looks along his route.
    public bool CalculateZPath = true;
    public float nodeRadius = 0.5f;
    public LayerMask RaycastYMask = Layers.Surroundings;
    public LayerMask unwalkableMask = Layers.Surroundings;
    public float repathTime = 0.5f;
    public bool canRepath = true;

    readonly List<Vector3> pathToCoverFinal = [];
    readonly List<Vector3> candidatePath = [];
    bool hasMissedCover;
    bool isCowering;

    [MemberNotNullWhen(true, nameof(cover_Actual))]
    bool HoldsCover => cover_Actual != null && cover_Actual.enemyasignado == this;

    public void MovingToCover()
    {
        if (isMovingToCover || waitToMovingToCover) return;
        if (!IsOnWalk || GetPathCompletion() >= NearlyThere)
        {
            waitToMovingToCover = true;
            Invoke(nameof(MovingToCover_step1), ThinkingTime);
        }
        else if (canRepath)
        {
            Explain("Repathing after 0.1 seconds: ");
            canRepath = false;
            Invoke(nameof(repath), ThinkingTime);
        }
    }

    void MovingToCover_step1()
    {
        waitToMovingToCover = false;
        if (!IsAlive || isMovingToCover) return;
        if (HoldsCover) ArriveInCover();
        else if (!RunToCover()) shootFromHere();
    }

    /// Caught on his round: he leaves it for a cover, or else runs it to its end.
    void repath()
    {
        Invoke(nameof(enableRepath), repathTime);
        if (!IsAlive || isMovingToCover || isCover || RunToCover()) return;
        if (IsOnWalk) accelerateCurrentPath();
        else shootFromHere();
    }

    void enableRepath() => canRepath = true;

    void accelerateCurrentPath()
    {
        Explain(covers_available.Count == 0
            ? "No covers available. Completing my current one at higher speed. Enemy: "
            : "Can't reach the nearest point to cover using pathfinding. Completing my current one at higher speed. Enemy: ");
        FinishWalk(SpeedBetweenCovers, CoverTimeFactor);
    }

    /// His cover or his mounted gun is gone.
    public void buscarNuevaCobertura()
    {
        if (!ChangeCoverOnDestroyed || !IsAlive) return;
        LeaveCover();
        StandUp();
        isMovingToCover = false;
        waypoints_bezier.Clear();
        MovingToCover();
    }

    bool RunToCover()
    {
        selectCoversAvailables();
        if (covers_available.Count == 0) return false;
        // Rather through a crate than without a cover.
        var cover = ChooseCover(throughThings: false) ?? ChooseCover(throughThings: true);
        if (cover == null) return false;

        TakeCover(cover);
        MovingToCover_step2();
        return true;
    }

    void selectCoversAvailables()
    {
        // A new list: a boss's script may hold the old one as his preferred covers.
        covers_available = [];
        AddFreeCovers(coversPreferentes);
        if (covers_available.Count == 0 && isBoss) covers_available = coversPreferentes.FindAll(IsHeldByGuard);
        if (covers_available.Count == 0) AddFreeCovers(covers);
        if (covers_available.Count > 0 || !Log.IsVerbose) return;

        Explain("No hay ninguna cobertura disponible para el enemy:");
        foreach (var cover in coversPreferentes)
        {
            Log.Info($"enemy:{Name} mycover:  {cover.Name} isempty?{cover.isEmpty}  isDamaged?{cover.isDamaged}"
                + $" assigned:{cover.enemyasignado.Live?.Name}");
        }
    }

    void AddFreeCovers(List<CoberturaEnemy> offered)
    {
        foreach (var cover in offered)
        {
            if (cover.isEmpty && !cover.isDamaged && cover.grupoCobertura == GrupoCobertura) covers_available.Add(cover);
        }
    }

    /// A boss sends a guard away who has taken his place.
    bool IsHeldByGuard(CoberturaEnemy cover) =>
        !cover.isDamaged && cover.grupoCobertura == GrupoCobertura
        && cover.enemyasignado.Live is { IsAlive: true, isBoss: false, ChangeCoverOnDestroyed: true };

    /// A finer grid finds the gaps between things that stand close, and a wider one the way round them.
    CoberturaEnemy? ChooseCover(bool throughThings) =>
        ChooseCover(nodeRadius, 0, throughThings) ?? ChooseCover(nodeRadius / 2, 0, throughThings)
        ?? ChooseCover(nodeRadius, Detour, throughThings);

    CoberturaEnemy? ChooseCover(float radius, float detour, bool throughThings) =>
        UpdatePathGrid(radius, detour) ? CalculaPathToCoverMasCercano(throughThings) : null;

    /// A route too long for the grid's budget is left out rather than costing him his cover.
    bool UpdatePathGrid(float radius, float detour) =>
        (CalculateZPath && LayGrid(radius, detour, alongRoute: true)) || LayGrid(radius, detour);

    bool LayGrid(float radius, float detour = 0, bool alongRoute = false)
    {
        grid.Begin(tr.Position, radius, RaycastYMask, unwalkableMask);
        for (int i = 0; alongRoute && i < InitialPath.Count; i++) grid.Include(InitialPath[i].Position);
        foreach (var cover in covers_available)
        {
            if (!grid.IncludeIfNear(cover.Transform.Position) && Log.IsVerbose) Log.Info("Cover discarded: " + cover.Name);
        }
        grid.Widen(detour);
        if (grid.CreateGridFast()) return true;

        Explain("Mas de 500 CheckSpheres:");
        return false;
    }

    /// The free cover with the shortest way, which is left in `pathToCoverFinal`.
    CoberturaEnemy? CalculaPathToCoverMasCercano(bool throughThings = false)
    {
        CoberturaEnemy? best = null;
        float bestLength = float.MaxValue;
        foreach (var cover in covers_available)
        {
            var spot = cover.Transform.Position;
            if (Vector3.Distance(tr.Position, spot) >= bestLength) continue;
            if (!grid.FindPath(tr.Position, spot, candidatePath) || !(throughThings || grid.IsClearBeyond(candidatePath)))
            {
                Explain("el enemigo no ha encontrdo ningun path: ");
                continue;
            }

            float length = LengthOf(candidatePath);
            if (length >= bestLength) continue;
            (best, bestLength) = (cover, length);
            pathToCoverFinal.Clear();
            pathToCoverFinal.AddRange(candidatePath);
        }
        return best;
    }

    /// Round whatever stands between, and straight on only where no way leads. It is left in `pathToCoverFinal`.
    void FindWay(Vector3 spot)
    {
        var from = tr.Position;
        if (FindWay(from, spot, nodeRadius, 0, pathToCoverFinal) || FindWay(from, spot, 2 * nodeRadius, Detour, pathToCoverFinal))
            return;
        pathToCoverFinal.Clear();
        pathToCoverFinal.AddRange([from, spot]);
    }

    bool FindWay(Vector3 from, Vector3 to, float radius, float detour, List<Vector3> way)
    {
        grid.Begin(from, radius, RaycastYMask, unwalkableMask);
        grid.Include(to);
        grid.Widen(detour);
        return grid.CreateGridFast() && grid.FindPath(from, to, way);
    }

    /// His route, but round the vehicles that were wrecked on it. Its end stays, or he might end up out of the player's sight.
    List<Vector3> WayPastWrecks(List<Transform> route)
    {
        List<Vector3> way = [route[0].Position];
        bool isOffRoute = false;
        foreach (var point in route.Skip(1))
        {
            Vector3 from = way[^1], to = point.Position;
            if (point != route[^1] && CoverGrid.IsWreckAt(to))
            {
                isOffRoute = true;
                continue;
            }

            bool isBlocked = isOffRoute || CoverGrid.IsWreckBetween(from, to);
            if (isBlocked && FindWay(from, to, nodeRadius, Detour, candidatePath)) way.AddRange(candidatePath[1..^1]);
            way.Add(to);
            isOffRoute = false;
        }
        return way;
    }

    static float LengthOf(List<Vector3> path)
    {
        float length = 0;
        for (int i = 1; i < path.Count; i++) length += Vector3.Distance(path[i - 1], path[i]);
        return length;
    }

    void MovingToCover_step2()
    {
        StandUp();
        lookRandomlyOnAware = false;
        isloopingway = false;
        AwarePostInitialWalking = ForceToMoveFinalPoint = false;
        isMovingToCover = true;
        if (!IsTournamentBoss && !isWaitToDoAlarm) signs.ShowDetected();

        var curve = Bezier.GetBezierCurve(pathToCoverFinal[0], pathToCoverFinal, pathToCoverFinal[^1], false);
        StartWalk(curve, SpeedBetweenCovers, CoverTimeFactor);
    }

    void TakeCover(CoberturaEnemy cover)
    {
        LeaveCover();
        var guard = cover.enemyasignado.Live;
        cover.FreeCover();
        cover_Actual = cover;
        cover.Occupy(this);
        isCoverUp = cover.isCoverUp;
        guard?.buscarNuevaCobertura();
    }

    void ArriveInCover()
    {
        isMovingToCover = false;
        isCover = true;
        ShowCoverPose(cover_Actual!);
        ActiveDisparar();
        RideOn(cover_Actual!.Transform);
        cover_Actual.Arrive(this);
    }

    void ShowCoverPose(CoberturaEnemy cover)
    {
        anim.SetBool("IsCover", true);
        anim.SetBool("IsLoFront", cover.isCoverLowFront);
        anim.SetBool("IsHiR", cover.isCoverUp && !cover.isCoverLowFront);
        anim.SetBool("IsLoR", !cover.isCoverUp);
        anim.SetBool("IsHiBack", cover.isCoverUpBack);
        anim.SetBool("IsHiBackRight", cover.isCoverUpBackRight);
    }

    public void LeaveCover()
    {
        if (HoldsCover) cover_Actual.FreeCover();
        cover_Actual = null;
    }

    void StandUp()
    {
        EndShootingCycle();
        isCover = false;
        isAimingPlayer = false;
        anim.SetBool("ReadyToWalk", true);
        anim.SetBool("IsCover", false);
        anim.SetBool("issliding", false);
    }

    void Surrender()
    {
        pause.Release(anim);
        EndShootingCycle();
        anim.SetFloat("InputSpeed", 0);
        anim.SetBool("Cower", isCowering = true);
    }

    /// No cover can be reached: he fights where he is, a marksman on one knee. Others duck as they would at a low cover that
    /// they see but can't get to; the pose of a high one would lean on air.
    void shootFromHere()
    {
        // The player may have shot all covers away, and a match sends guards by the clock, however many he leaves alive.
        // Any other mission that offers too few is mistaken.
        if (!hasMissedCover && !IsTournament && !coversPreferentes.Exists(cover => cover.isDamaged))
            Log.Warning("No covers available for Enemy: " + Name);
        hasMissedCover = true;
        Explain("Default pose: ");
        waypoints_bezier.Clear();
        anim.SetBool("IsCover", IsSniper || IsBazooka);
        anim.SetBool("IsLoFront", IsSniper || IsBazooka);
        if (closestAvailableCover() is { isCoverUp: false } cover) ShowCoverPose(cover);
        ActiveDisparar();
    }

    /// In a straight line, since no way leads there.
    CoberturaEnemy? closestAvailableCover() =>
        covers_available.MinBy(cover => Vector3.DistanceSquared(cover.Transform.Position, tr.Position));

    /// The player's grenade, or one that a comrade dropped, drives him to a cover out of its reach; without one he ducks.
    void CheckGrenades()
    {
        var grenade = GrenadeNear(tr.Position);
        if (grenade == null || isMovingToCover)
        {
            isCowering = false;
        }
        else if (!isCowering)
        {
            sounds.Shout();
            signs.ShowGrenade(BadgeTime);
            isCowering = !FleeFrom(grenade);
            if (isCowering && (isShooting || IsLaserOn)) Stop_Shooting();
        }
        anim.SetBool("Cower", isCowering);
    }

    GrenadeController? GrenadeNear(Vector3 point)
    {
        foreach (var grenade in Mission!.grenadesActivas)
        {
            if (grenade == null || !grenade.isActive || !grenade.ScaresSoldiers) continue;
            if (Vector3.Distance(grenade.Transform.Position, point) < GrenadeFearRadius) return grenade;
        }
        return null;
    }

    bool FleeFrom(GrenadeController grenade)
    {
        if (!MovingToCoverOnShoot || isBoss || myjeep != null || mytorreta != null) return false;
        selectCoversAvailables();
        var danger = grenade.Transform.Position;
        covers_available.RemoveAll(cover => Vector3.Distance(cover.Transform.Position, danger) < GrenadeFearRadius);
        if (covers_available.Count == 0 || !LayGrid(nodeRadius)) return false;
        if (CalculaPathToCoverMasCercano() is not { } refuge) return false;

        TakeCover(refuge);
        MovingToCover_step2();
        return true;
    }
}
