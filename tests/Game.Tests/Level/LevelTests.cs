using System.Xml.Linq;
using Halvex.Art;

namespace Halvex.Game.Tests;

/// Levels are written by hand, a prop a line; this finds the crate that was put in somebody's way, in every scene that a
/// mission plays in. It is dressed as for its first mission; of other dressings only the cover is checked.
public class LevelTests : WorldTest
{
    /// A point that is no cover of the player's: a seat, a gun, a drone's lap, the team-mate's place.
    const string RideTag = "Ride";

    /// A route's point that is flown to, climbed to or jumped to, or in use only while the scenery is different.
    const string AirTag = "Air";

    const int FirstLevelIndex = 8;

    static readonly string[] RouteStarts = ["Left1", "Back1", "Right1"];
    static readonly string[] FeetOffTheGround = ["IsFlying", "isinitialclimbing"];
    static readonly LayerMask Scenery = Layers.Solid;

    readonly List<string> faults = [];

    static List<SpawnPlayerValues> Points => Scene.FindAll<SpawnPlayerValues>();

    static IEnumerable<SpawnPlayerValues> Covers => Points.Where(point => !point.AutoNextSpawn && point.Object.Tag != RideTag);

    [Theory]
    [MemberData(nameof(Levels))]
    public void The_level_can_be_played(string scene)
    {
        var missions = MissionPathsIn(scene);
        var first = MissionsData.Load().MissionsList.Find(row => row.Scene == scene && row.IsPlayable);
        Startup.Enter(scene, first?.MissionString ?? Path.GetFileName(missions[0]));
        Frames(2);

        Expect(Scene.Index >= FirstLevelIndex, $"The scene's index is under {FirstLevelIndex}");
        Points.ForEach(CheckRuns);
        foreach (var point in Covers)
        {
            CheckCover(point, isCampaign: first != null);
            CheckView(point);
            CheckMines(point);
            CheckScaffolds(point);
            CheckWaysIn(point);
            CheckDepth(point);
        }
        missions.ForEach(CheckRoutes);
        CheckLeaps();
        CheckDrums();
        foreach (string mission in Scene.FindAll<InMissions>(includeOff: true).SelectMany(dressing => dressing.Only).Distinct())
        {
            InMissions.Dress(mission);
            foreach (var point in Covers) CheckCover(point, isCampaign: first != null);
            CheckDrums();
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));
    }

    void CheckCover(SpawnPlayerValues point, bool isCampaign)
    {
        float health = point.objs_destruibles.Sum(piece => piece.actualDamage);
        int pieces = point.objs_destruibles.Count;
        Expect(isCampaign ? pieces is >= 5 and <= 8 : pieces > 0, $"{point.Name} has {pieces} pieces of cover");
        Expect(!isCampaign || health is >= 1000 and <= 1300, $"{point.Name} has {health} of cover");
        Expect(point.pitch_min != new SpawnPlayerValues().pitch_min, $"{point.Name} has no pitch limits");
    }

    void CheckView(SpawnPlayerValues point)
    {
        foreach (var place in FightOf(point).Where(IsStandingPlace))
        {
            bool leansOut = place.Get<CoberturaEnemy>() is { isCoverLowFront: false };
            var head = place.TransformPoint(leansOut ? new Vector3(0.7f, 1.5f, 0) : new Vector3(0, 1.4f, 0));
            var eye = AimingEye(point, head);
            Expect(CanTurn(point, eye, head), $"{point.Name} cannot turn to {place.Name}");
            var sway = leansOut ? Vector3.Zero : point.Transform.Right * 0.25f;
            if ((Between(eye, head - sway) ?? Between(eye, head + sway)) is { } blocker)
                faults.Add($"{point.Name} cannot see {place.Name} for {blocker}");
        }
    }

    /// Armed, a mine hurts the player wherever he is, unless he shoots it.
    void CheckMines(SpawnPlayerValues point)
    {
        foreach (var trap in point.SmartObjects.OfType<MineSmartObject>())
        {
            var mine = trap.Mine!;
            var hovering = mine.Transform.Position + mine.Get<ObjectAnimation>()!.target_Position;
            foreach (var cover in StandOf(point)) CheckAim(cover, hovering, mine.Name);
        }
    }

    /// On the last stretch of its way a jumping spider leaps as soon as the player is within its reach. If he never is, the two
    /// wait for each other for ever.
    void CheckLeaps()
    {
        const int Steps = 20;
        foreach (var way in Scene.FindAll<LinePath>().Where(way => way.patches[^1].JumpRadius > 0))
        {
            var last = way.patches[^1];
            var steps = Enumerable.Range(0, Steps + 1).Select(step => way.GetPoint01(last, (float)step / Steps)).ToArray();
            var nearest = Covers.MinBy(point => Vector3.Distance(point.Transform.Position, steps[^1]))!;
            foreach (var cover in StandOf(nearest))
            {
                var player = cover.Transform.Position;
                int leap = Array.FindIndex(steps, step => Vector3.Distance(player, step) < last.JumpRadius);
                Expect(leap >= 0, $"{way.Name} ends out of reach of {cover.Name}");
                if (leap >= 0) CheckAim(cover, steps[leap] + Vector3.Up * 0.7f, way.Name);
            }
        }
    }

    /// The point and those that the player can change to while he fights there.
    static IEnumerable<SpawnPlayerValues> StandOf(SpawnPlayerValues point) =>
        new[] { point, point.nextSpawnPlayerLeft, point.nextSpawnPlayerRight, point.nextSpawnPlayerFwd, point.nextSpawnPlayerBack }
            .OfType<SpawnPlayerValues>();

    void CheckAim(SpawnPlayerValues point, Vector3 target, string name)
    {
        var eye = AimingEye(point, target);
        Expect(CanTurn(point, eye, target), $"{point.Name} cannot turn to {name}");
        if (Between(eye, target) is { } blocker) faults.Add($"{point.Name} cannot see {name} for {blocker}");
    }

    static bool CanTurn(SpawnPlayerValues point, Vector3 eye, Vector3 target)
    {
        float bearing = Vector3.SignedAngle(point.Transform.Forward, (target - eye).Flat, Vector3.Up);
        return bearing > point.yaw_min && bearing < point.yaw_max;
    }

    /// Inside another thing, a drum that blows up could not be shot.
    void CheckDrums()
    {
        var touched = new List<Collider>();
        foreach (var drum in Scene.FindAll<DestructionSimple>().Where(thing => thing is { ExplosionOnDestroyed: true, PaintInRed: true }))
        {
            Physics.OverlapSphere(drum.Transform.Position + Vector3.Up * 0.45f, 0.2f, Scenery, touched);
            foreach (var other in touched.Where(other => other.Object != drum.Object))
                faults.Add($"A drum at {drum.Transform.Position:0.#} stands in {Describe(other)}");
        }
    }

    /// Who stands on a scaffold comes down with it, instead of staying in the air.
    void CheckScaffolds(SpawnPlayerValues point)
    {
        foreach (var scaffold in Scene.FindAll<DestructionSimple>().Where(thing => thing.tipoObjeto == ObjetoData.TipoObjeto.andamio))
        {
            foreach (var place in FightOf(point).Where(IsStandingPlace))
            {
                var (foot, knee) = (scaffold.Transform.Position, place.Position + Vector3.Up * 0.5f);
                bool standsOnIt = (knee - foot).Flat.Length() < 1.2f && knee.Y > foot.Y + 1.5f;
                Expect(!standsOnIt || Vector3.Distance(foot, knee) < scaffold.radioExpansion,
                    $"{place.Name} stays in the air when its scaffold falls");
            }
        }
    }

    /// Soldiers appear out of sight, and nothing stands in their way.
    void CheckWaysIn(SpawnPlayerValues point)
    {
        foreach (var start in FightOf(point).Where(IsRouteStart))
        {
            var head = start.Position + Vector3.Up * 1.6f;
            Expect(Between(AimingEye(point, head), head) != null, $"{point.Name} sees {start.Name}");
            WalkRoute([.. FightOf(point).Where(place => place.Name.StartsWith(start.Name[..^1]))], loops: false);
        }
    }

    void CheckRuns(SpawnPlayerValues point)
    {
        if (point.Object.Tag == RideTag) return;
        var (start, via) = (point.Transform.Position, point.nextSpawnPlayerFront_interpoints);
        bool staysOnFoot = point is { jumping: false, isvault: false, isHanging: false, WalkFlying: false };
        if (staysOnFoot && point.nextSpawnPlayerFront is { Object.Tag: not RideTag } front)
            Walk(point.Name, Bezier.GetBezierCurve(start, via, front.Transform.Position, isLoop: false));

        (SpawnPlayerValues? To, List<Transform> Via)[] ways =
        [
            (point.nextSpawnPlayerLeft, point.nextSpawnPlayerLeft_interpoints),
            (point.nextSpawnPlayerRight, point.nextSpawnPlayerRight_interpoints),
            (point.nextSpawnPlayerFwd, point.nextSpawnPlayerFwd_interpoints),
            (point.nextSpawnPlayerBack, point.nextSpawnPlayerBack_interpoints),
        ];
        foreach (var way in ways.Where(way => way.To != null))
            Walk($"{point.Name} to {way.To.Name}", Bezier.GetBezierCurve(start, way.Via, way.To.Transform.Position, isLoop: false));
    }

    /// The cover ahead belongs to the same fight: whichever of the two he is at when it ends, he runs on to the next stand.
    void CheckDepth(SpawnPlayerValues point)
    {
        if ((point.nextSpawnPlayerFwd ?? point.nextSpawnPlayerBack) is not { } other) return;
        string pair = $"{point.Name} and {other.Name}";
        Expect(point == other.nextSpawnPlayerBack || point == other.nextSpawnPlayerFwd, $"{pair}: one has no way to the other");
        Expect(point.nextSpawnPlayerFront != other && point.nextSpawnPlayerFront == other.nextSpawnPlayerFront
            && point.functionToActivateOnSpawnFrontal.SequenceEqual(other.functionToActivateOnSpawnFrontal),
            $"{pair} do not lead on alike");
        Expect(point.ForzarSiguienteOleadaEn == 0, $"{point.Name} ends a fight that goes on");
        Expect(point.SmartObjects.Any(script => script is EnableCoverChange), $"{point.Name} hides the buttons for its neighbours");
    }

    /// Nobody runs through a prop, appears from thin air or stands in another.
    void CheckRoutes(string path)
    {
        var run = SceneController.instance;
        List<Transform> Route(XElement actor, string name) => run.FindPath([.. actor.Elements(name).Select(step => step.Value)]);

        var mission = XElement.Parse(Resources.Load<TextFile>(path).Text);
        MissionShorthand.Expand(mission);
        HashSet<Transform> taken = [];
        foreach (var actor in mission.Elements("Enemigos").Concat(mission.Elements("Civiles")).Elements().Where(IsOnFoot))
        {
            string who = $"{actor.Name} {actor.Attribute("id")?.Value} of {path}";
            List<Transform> route = [.. Route(actor, "inital_Path"), .. Route(actor, "CaminoFuga")];
            bool isFirst = (int)actor.Element("oleada") == 0 && (int)actor.Element("turno") == 0;
            bool isShown = route.Count > 0 && (bool?)actor.Element("showOnStart") == true;
            bool isThere = isFirst || isShown;
            Expect(isThere || (route.Count > 0 && IsWayOut(route[0])), $"{who} appears in the open");
            Expect(!isShown || taken.Add(route[0]), $"{who} stands where another does");

            bool flees = actor.Element("CaminoFuga") != null;
            Expect(!flees || route.Count < 2 || IsWayOut(route[^1]), $"{who} vanishes in the open");
            WalkRoute(route, loops: (bool?)actor.Element("IsLoopingWay") ?? !flees);
        }
    }

    static bool IsOnFoot(XElement actor) => actor.Name.LocalName is "Enemigo" or "Civil"
        && actor.Element("JeepPath")?.Value.Length is null or <= 1
        && !FeetOffTheGround.Any(name => (bool?)actor.Element(name) == true);

    static bool IsRouteStart(Transform place) => RouteStarts.Any(place.Name.EndsWith);

    /// A point of another name will do, if no cover of its fight sees it.
    static bool IsWayOut(Transform place)
    {
        if (IsRouteStart(place) || place.Object.Tag == AirTag) return true;
        var head = place.Position + Vector3.Up * 1.6f;
        var watchers = Covers.Where(point => FightOf(point).Contains(place));
        return watchers.All(point => Between(AimingEye(point, head), head) != null);
    }

    /// Points side by side share a fight.
    static List<Transform> FightOf(SpawnPlayerValues point) => LevelCache.PointsUnder(
        Scene.FindObject(LevelCache.CoversRoot).Transform.Children
            .MinBy(fight => Vector3.Distance(fight.Position, point.Transform.Position))?.Object);

    /// A guard who has noticed nothing stays where his route ends; hidden there, he would keep his wave from ending.
    static bool IsStandingPlace(Transform place) => place.Object.Tag != AirTag
        && (place.Get<CoberturaEnemy>() != null || place.Name.Contains("Post") || place.Name.EndsWith("Near")
            || RouteStarts.Any(start => place.Name.EndsWith(start.Replace('1', '3'))));

    /// The camera swings round the player until the target is in the middle of the picture.
    static Vector3 AimingEye(SpawnPlayerValues point, Vector3 target)
    {
        var offset = point.defaultOffsetPlayer.WithZ(point.defaultOffsetPlayerZ_Aim.Z);
        var way = (target - point.Transform.Position).Flat;
        var parallax = Quaternion.Euler(0, -MathF.Asin(offset.X / way.Length()) * Maths.Rad2Deg, 0);
        Vector3 Eye(float pitch) =>
            point.Transform.Position + Quaternion.LookRotation(way) * (parallax * (Quaternion.Euler(pitch, 0, 0) * offset));

        // Looking down lifts it.
        var level = Eye(0);
        return Eye(MathF.Max(0, MathF.Atan2(level.Y - target.Y, (target - level).Flat.Length()) * Maths.Rad2Deg));
    }

    static string? Between(Vector3 from, Vector3 to) =>
        Physics.Linecast(from, to, out var hit, Scenery) ? Describe(hit.Collider) : null;

    static string Describe(Collider collider) =>
        $"{collider.Get<Prop>()?.GetType().Name ?? collider.Name} at {collider.Transform.LocalPosition:0.#}";

    void WalkRoute(List<Transform> route, bool loops)
    {
        if (route.Count < 2 || route.Exists(place => place.Object.Tag == AirTag)) return;
        Walk($"{route[0].Name} to {route[^1].Name}", Bezier.GetBezierCurve(route[0], route, route[loops ? 0 : ^1], loops));
    }

    void Walk(string who, List<Vector3> way)
    {
        const float Step = 0.6f;
        var shares = Bezier.CalculateNormalizedTimes(way, out float length);
        var touched = new List<Collider>();
        for (float along = 0; along < length; along += 0.2f)
        {
            var feet = Bezier.GetPositionInternal(way, shares, along / length);
            var above = feet + Vector3.Up * Step;
            bool hasGround = Physics.Raycast(above, Vector3.Down, out var ground, 2 * Step, Scenery, hitsTriggers: false);
            Expect(hasGround, $"{who} has no ground near {feet:0}");
            Physics.OverlapSphere((hasGround ? ground.Point : feet) + Vector3.Up * 0.6f, 0.2f, Scenery, touched);
            touched.RemoveAll(IsDoor);
            faults.AddRange(touched.Select(collider => $"{who} runs into {Describe(collider)}"));
        }
    }

    static bool IsDoor(Collider collider) =>
        collider.GetInParent<Door>() != null || collider.Get<SteelDoor>() != null;

    void Expect(bool isSo, string otherwise)
    {
        if (!isSo) faults.Add(otherwise);
    }
}
