using System.Xml.Linq;
using Halvex.Art;

namespace Halvex.Game.Tests;

/// The jungle is written by hand, a prop a line; these find the crate that was put in somebody's way.
public class JungleTests : WorldTest
{
    static readonly string[] RouteStarts = ["Left1", "Back1", "Right1"];
    static readonly LayerMask Scenery = Layers.Solid;

    readonly List<string> faults = [];

    public JungleTests()
    {
        Scene.Load("scene_selva");
        Frames(2);
    }

    static IEnumerable<SpawnPlayerValues> Covers => Scene.FindAll<SpawnPlayerValues>().Where(point => !point.AutoNextSpawn);

    [Fact]
    public void Every_point_has_cover_for_a_fight_and_shows_all_its_soldiers()
    {
        foreach (var point in Covers)
        {
            float health = point.objs_destruibles.Sum(piece => piece.actualDamage);
            int pieces = point.objs_destruibles.Count;
            Expect(pieces is >= 5 and <= 8, $"{point.Name} has {pieces} pieces of cover");
            Expect(health is >= 1000 and <= 1300, $"{point.Name} has {health} of cover");

            foreach (var place in FightOf(point).Where(IsStandingPlace))
            {
                bool leansOut = place.Get<CoberturaEnemy>() is { isCoverLowFront: false };
                var head = place.TransformPoint(leansOut ? new Vector3(0.7f, 1.5f, 0) : new Vector3(0, 1.4f, 0));
                float bearing = Vector3.SignedAngle(point.Transform.Forward, (head - point.Transform.Position).Flat, Vector3.Up);
                Expect(bearing > point.yaw_min && bearing < point.yaw_max, $"{point.Name} cannot turn to {place.Name}");
                var sway = leansOut ? Vector3.Zero : point.Transform.Right * 0.25f;
                var eye = AimingEye(point, head);
                if ((Between(eye, head - sway) ?? Between(eye, head + sway)) is { } blocker)
                    faults.Add($"{point.Name} cannot see {place.Name} for {blocker}");
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void Soldiers_appear_out_of_sight_and_nothing_stands_in_their_way()
    {
        foreach (var point in Covers)
        {
            foreach (var start in FightOf(point).Where(IsRouteStart))
            {
                var head = start.Position + Vector3.Up * 1.6f;
                Expect(Between(AimingEye(point, head), head) != null, $"{point.Name} sees {start.Name}");
                var route = FightOf(point).Where(place => place.Name.StartsWith(start.Name[..^1])).ToList();
                Walk(start.Name, Bezier.GetBezierCurve(route[0], route, route[^1], isLoop: false));
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));
    }

    [Fact]
    public void The_player_has_ground_and_room_on_every_run()
    {
        foreach (var point in Scene.FindAll<SpawnPlayerValues>())
        {
            var (start, via) = (point.Transform.Position, point.nextSpawnPlayerFront_interpoints);
            if (point.nextSpawnPlayerFront is { } front)
                Walk(point.Name, Bezier.GetBezierCurve(start, via, front.Transform.Position, isLoop: false));
            if ((point.nextSpawnPlayerLeft ?? point.nextSpawnPlayerRight) is { } beside)
                Walk($"{point.Name} to {beside.Name}", [start, beside.Transform.Position]);
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));
    }

    [Fact]
    public void In_the_missions_nobody_runs_through_a_prop_or_appears_from_thin_air()
    {
        var places = Covers.SelectMany(FightOf).Distinct().ToDictionary(place => place.Name);
        List<Transform> Route(XElement actor, string name) => [.. actor.Elements(name).Select(step => places[step.Value])];

        for (int number = 1; number <= 6; number++)
        {
            var mission = XElement.Parse(Resources.Load<TextFile>($"missions/mission_selva_{number}").Text);
            MissionShorthand.Expand(mission);
            foreach (var actor in mission.Descendants().Where(each => each.Name.LocalName is "Enemigo" or "Civil"))
            {
                string who = $"{actor.Name} {actor.Attribute("id").Value} of mission {number}";
                List<Transform> route = [.. Route(actor, "inital_Path"), .. Route(actor, "CaminoFuga")];
                bool isFirst = (int)actor.Element("oleada") == 0 && (int)actor.Element("turno") == 0;
                bool isThere = isFirst || (route.Count > 0 && (bool?)actor.Element("showOnStart") == true);
                Expect(isThere || (route.Count > 0 && IsRouteStart(route[0])), $"{who} appears in the open");
                if (route.Count < 2) continue;

                bool flees = actor.Element("CaminoFuga") != null;
                bool loops = (bool?)actor.Element("IsLoopingWay") ?? !flees;
                Expect(!flees || IsRouteStart(route[^1]), $"{who} vanishes in the open");
                var way = Bezier.GetBezierCurve(route[0], route, route[loops ? 0 : ^1], loops);
                Walk($"{route[0].Name} to {route[^1].Name}", way);
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));
    }

    [Fact]
    public void Cover_sags_with_its_damage_before_it_breaks()
    {
        MLoadMission.missionconfigData = new();
        var piece = Covers.First().objs_destruibles[0];
        var box = piece.Get<BoxCollider>();
        float whole = box.Size.Y;
        float HeightAfterLosing(float share)
        {
            piece.ApplyDamage(piece.initialDamage * share, box.Bounds.Center, Vector3.Zero, Quaternion.Identity);
            return box.Size.Y / whole;
        }

        Assert.Equal(1, HeightAfterLosing(0.2f));
        Assert.InRange(HeightAfterLosing(0.2f), 0.9f, 0.95f);
        Assert.InRange(HeightAfterLosing(0.3f), 0.8f, 0.9f);
    }

    [Fact]
    public void No_stray_bullet_fells_a_scaffold_before_the_player_is_there()
    {
        MLoadMission.missionconfigData = new();
        var scaffolds = Scene.FindAll<Tower>().Select(tower => tower.Get<DestructionSimple>()).Where(it => it != null).ToList();
        foreach (var scaffold in scaffolds) scaffold.ApplyDamage(1000, Vector3.Zero, Vector3.Zero, Quaternion.Identity);

        Assert.NotEmpty(scaffolds);
        Assert.DoesNotContain(scaffolds, scaffold => scaffold.isDamaged);
    }

    static bool IsRouteStart(Transform place) => RouteStarts.Any(place.Name.EndsWith);

    /// Points side by side share a fight.
    static List<Transform> FightOf(SpawnPlayerValues point) => LevelCache.PointsUnder(
        Scene.FindObject("CoberturasEnemies").Transform.Children
            .MinBy(fight => Vector3.Distance(fight.Position, point.Transform.Position)).Object);

    /// A guard who has noticed nothing stays where his route ends; hidden there, he would keep his wave from ending.
    static bool IsStandingPlace(Transform place) => place.Get<CoberturaEnemy>() != null
        || place.Name.Contains("Post")
        || place.Name.EndsWith("Near")
        || RouteStarts.Any(start => place.Name.EndsWith(start.Replace('1', '3')));

    /// The camera swings round the player until the target is in the middle of the picture.
    static Vector3 AimingEye(SpawnPlayerValues point, Vector3 target)
    {
        var offset = point.defaultOffsetPlayer.WithZ(point.defaultOffsetPlayerZ_Aim.Z);
        var way = (target - point.Transform.Position).Flat;
        var parallax = Quaternion.Euler(0, -MathF.Asin(offset.X / way.Length()) * Maths.Rad2Deg, 0);
        return point.Transform.Position + Quaternion.LookRotation(way) * (parallax * offset);
    }

    static string? Between(Vector3 from, Vector3 to) =>
        Physics.Linecast(from, to, out var hit, Scenery) ? Describe(hit.Collider) : null;

    static string Describe(Collider collider) =>
        $"{collider.Get<Prop>()?.GetType().Name ?? collider.Name} at {collider.Transform.LocalPosition:0.#}";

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
            faults.AddRange(touched.Select(collider => $"{who} runs into {Describe(collider)}"));
        }
    }

    void Expect(bool isSo, string otherwise)
    {
        if (!isSo) faults.Add(otherwise);
    }
}
