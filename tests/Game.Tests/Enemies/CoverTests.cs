/*
 * Checks how soldiers choose, reach, hold and give up covers, how the grid finds ways for them,
 * and how they walk their routes. Most tests lay out covers, walls and soldiers and then start the
 * arena; the grid tests use a CoverGrid directly, where Begin and Include set the area,
 * CreateGridFast lays the cells and FindPath fills a list. Movement is checked in the conditions
 * given to Until, frame by frame.
 */
namespace Halvex.Tests;

public class CoverTests : ArenaTest
{
    /// <summary>
    /// The space at the end lets further settings be joined on.
    /// </summary>
    const string Hides = "IsMovingToCoverOnShoot=True ";

    [Fact]
    public void He_takes_the_cover_with_the_shortest_way_and_goes_round_what_stands_in_it()
    {
        // The covers differ in one point each: this one is 4 m off but behind a wall 14 long, the
        // crate's is 6 m off with a small way round, the next is nearest but of group 1 while he
        // is in group 0, and the last is 12 m off.
        Cover("BehindLongWall", "-4 20");
        Cover("BehindCrate", "6 20");
        Cover("OtherGroup", "1 20", "grupoCobertura='1'");
        Cover("Far", "0 32");
        Wall("-2 20", "0.5 4 14");
        Wall("3 20", "1.5 3 1");
        Soldier(Point("0 20"), Hides);
        Start(isDetected: true);
        var soldier = Soldiers[0];

        Until(() =>
        {
            var chest = soldier.tr.Position + Vector3.Up;
            // Looks 1 m above his feet for anything on layer 0, where Wall puts its boxes, in each
            // frame of the run.
            Assert.False(Physics.CheckSphere(chest, 0.1f, 1), $"he ran through a wall at {chest}");
            return soldier.isCover;
        });

        Assert.Equal("BehindCrate", soldier.cover_Actual!.Name);
        Assert.True(Vector3.Distance(new(6, 0, 20), soldier.tr.Position) < 0.05f);
    }

    [Theory]
    [InlineData("the way round leads far aside", "3 20", "0.5 4 5", "8 20", "0.5 4 0.5")]
    [InlineData("the gap is narrower than a coarse cell", "3 15.9", "0.5 4 9", "3 24.8", "0.5 4 7")]
    public void He_reaches_his_cover_though(string obstacle, string wall, string wallSize, string other, string otherSize)
    {
        // The first text tells the case in the test's name and serves as the cover's name, nothing
        // else.
        Cover(obstacle, "6 20");
        Wall(wall, wallSize);
        // In the second case the walls reach from z 11.4 to 20.4 and from 21.3 to 28.3, which
        // leaves a gap of 0.9.
        Wall(other, otherSize);
        Soldier(Point("0 20"), Hides);
        Start(isDetected: true);
        Until(() => Soldiers[0].isCover);
    }

    [Fact]
    public void Whoever_finds_no_cover_fights_where_he_stands_until_one_falls_free()
    {
        Cover("Only", "0 18");
        // He is about 2.2 m from the only cover and the other man about 5.4, so it is he who gets
        // it.
        Soldier(Point("1 20"), Hides);
        Soldier(Point("5 20"), Hides);
        Start(isDetected: true);

        Until(() => Soldiers[0].isCover && Soldiers[1].isShooting);
        Assert.Null(Soldiers[1].cover_Actual);

        // His death frees the cover, and the second man must leave his fight in the open for it.
        Shoot(Soldiers[0], 1000);
        Until(() => Soldiers[1].isCover);
    }

    [Fact]
    public void When_its_last_prop_breaks_the_cover_is_given_up_for_another_and_so_is_its_neighbour()
    {
        string first = Cover("First", "0 20"), beside = Cover("Beside", "1 20");
        Cover("Second", "5 20");
        Cover("Third", "-5 20");
        // The crate has two boxes and stands on the player's side of First. Beside is 1 m from
        // First and has to be given up with it.
        Scenery("""
            <object name="Crate" at="0 0.5 19.3"><DestructionSimple AfectaCoverEnemigos="true"/>
              <BoxCollider size="0.5 1 0.4"/><object at="0.4 0 0"><BoxCollider size="0.3 1 0.4"/></object>
            </object>
            """);
        Soldier(first, Hides);
        Soldier(beside, Hides);
        Start(isDetected: true);
        Until(() => Soldiers[0] is { isCover: true, isShooting: true } && Soldiers[1].isCover);
        var old = Soldiers[0].cover_Actual!;

        Scene.Find<DestructionSimple>()!.ApplyDamage(10000, new(0, 0.5f, 19), Vector3.Back, Quaternion.Identity);

        // Second and Third are equally far from First, so either will do.
        Until(() => Soldiers[0] is { isCover: true, isShooting: true, cover_Actual.Name: "Second" or "Third" });
        Until(() => Soldiers[1] is { isCover: true, cover_Actual.Name: "Second" or "Third" });
        // The broken cover keeps no soldier, so nothing ties him to it after he has left.
        Assert.True(old is { isDamaged: true, isEmpty: true, enemyasignado: null });
    }

    [Fact]
    public void A_boss_sends_away_the_guard_who_has_taken_his_next_cover()
    {
        // Second is the boss's next cover and also the guard's first choice, so the guard sits in
        // it when the boss needs it. One tourpath serves the one change.
        string first = Cover("First", "0 20"), second = Cover("Second", "5 20");
        Cover("Other", "9 20");
        Soldier(first + second + $"<tourpath>{Point("3 22", element: "path")}</tourpath>",
            Hides + "prefab=Rufo isBoss=True Damage_Objetive=300 speed_onalarm=1.2");
        Soldier(second, Hides);
        Start(isDetected: true);
        Until(() => Soldiers[0].isCover && Soldiers[1] is { isCover: true, cover_Actual.Name: "Second" });

        // 200 of 300 takes him past a third of his health, which makes him change his cover.
        Shoot(Soldiers[0], 200);

        Until(() => Soldiers[0] is { isCover: true, cover_Actual.Name: "Second" });
        Until(() => Soldiers[1] is { isCover: true, cover_Actual.Name: "Other" });
    }

    [Fact]
    public void Before_a_cover_that_he_cannot_reach_he_ducks_and_fires_where_he_is()
    {
        Cover("Walled in", "6 20");
        // Four walls close a box round the cover. They rise 1 m above the ground, and no side is
        // left open.
        foreach (string wall in (string[])["6 18.5", "6 21.5"]) Wall(wall, "4 2 0.5");
        foreach (string wall in (string[])["4.5 20", "7.5 20"]) Wall(wall, "0.5 2 4");
        // With a chance of 1 a shot that he fires does hurt the player, so the callback proves
        // that he fights from where he stands.
        Soldier(Point("0 20"), Hides + "Probabilidad_damageToPlayer=1");
        Start(isDetected: true);
        var soldier = Soldiers[0];
        bool hasHit = false;
        soldier.PlayerDamagedCallback = () => hasHit = true;

        Until(() => hasHit);
        // Between his bursts his head must come down, although he has no cover.
        Until(() => !soldier.isShooting && soldier.Head.Position.Y < 1.2f);

        Assert.Null(soldier.cover_Actual);
    }

    [Theory]
    [InlineData(20, 24, true)]
    [InlineData(20, 25, false)]
    public void A_grid_of_five_hundred_cells_is_over_budget(float width, float depth, bool isLaid)
    {
        var grid = new CoverGrid();
        // Both masks are empty, so neither ground nor walls matter and the size alone decides.
        grid.Begin(Vector3.Zero, nodeRadius: 0.5f, groundMask: 0, unwalkableMask: 0);

        // Cells are 1 m wide, twice the radius, and the sizes in the theory are 1.5 m more than
        // the point on both axes. 20 by 24 makes 480 cells and is laid; 20 by 25 makes 500 and is
        // refused.
        grid.Include(new(width - 1.5f, 0, depth - 1.5f));

        Assert.Equal(isLaid, grid.CreateGridFast());
    }

    [Fact]
    public void The_way_leads_over_the_bridge_and_not_through_the_air()
    {
        // Two platforms with their tops at height 10 are joined by a bridge at x 4 to 6, well
        // beside the straight line between start and goal.
        Place("""
            <object at="0 9.5 0">
              <object at="0 0 0"><BoxCollider size="14 1 3"/></object>
              <object at="0 0 8"><BoxCollider size="14 1 3"/></object>
              <object at="5 0 4"><BoxCollider size="2 1 8"/></object>
            </object>
            """);
        var (start, goal, grid, path) = (new Vector3(0, 10, 0), new Vector3(0, 10, 8), new CoverGrid(), new List<Vector3>());
        grid.Begin(start, nodeRadius: 0.5f, groundMask: 1, unwalkableMask: 1);
        grid.Include(goal);
        grid.CreateGridFast();
        // The area spans just start and goal, so the bridge is outside it and there is no way.
        Assert.False(grid.FindPath(start, goal, path));

        // A point on the bridge widens the area. The grid has to be laid again before the new
        // cells can be used.
        grid.Include(new(6, 10, 4));
        grid.CreateGridFast();

        Assert.True(grid.FindPath(start, goal, path));
        // From 1 m above each point the floor must lie within 1.1 m, so no step of the way hangs
        // in the air.
        Assert.All(path, point => Assert.True(Physics.Raycast(point + Vector3.Up, Vector3.Down, out _, 1.1f)));
    }

    [Fact]
    public void A_wall_beyond_the_grid_is_in_the_way_too()
    {
        var (start, goal, grid, path) = (new Vector3(0, 10, 0), new Vector3(0, 10, 8), new CoverGrid(), new List<Vector3>());
        grid.Begin(start, nodeRadius: 0.5f, groundMask: 1, unwalkableMask: 1);
        grid.CreateGridFast();
        Assert.True(grid.FindPath(start, goal, path) && grid.IsClearBeyond(path));

        // The wall comes after the grid was laid, so the cells do not know it: FindPath still
        // succeeds, and it is IsClearBeyond that must report it.
        Place("<object at='0 11 4'><BoxCollider size='6 2 0.5'/></object>");

        Assert.True(grid.FindPath(start, goal, path) && !grid.IsClearBeyond(path));
    }

    [Fact]
    public void Leaning_out_of_a_high_cover_never_moves_him_off_it()
    {
        Soldier(Cover("Corner", "0 20", "isCoverUp='true'"), Hides);
        Start(isDetected: true);
        var soldier = Soldiers[0];

        // Four bursts, so that a small shift left over from each would add up and show. Each turn
        // waits until he has leaned out by more than 0.3 and his lateral offset is back at 0.
        for (int burst = 0; burst < 4; burst++)
        {
            Until(() => MathF.Abs(soldier.tr.Position.X) > 0.3f);
            Until(() => soldier.anim.GetFloat("OffsetLateral") == 0);
        }
        Frames();

        Assert.True(Vector3.Distance(new(0, 0, 20), soldier.tr.Position) < 0.01f);
    }

    [Fact]
    public void Nobody_is_inside_another_on_a_shared_route_or_at_its_end()
    {
        string route = Point("0 40") + Point("0 20");
        // All four get the same two points, so they start from one place and want to end in one.
        for (int i = 0; i < 4; i++) Soldier(route, "IsInitialWalking=True");
        Start();
        var guards = Soldiers.Take(4).ToList();

        Seconds(5);
        CheckGaps();
        // At the default walking speed the 20 m take long, hence the wide limit.
        Until(() => guards.TrueForAll(guard => !guard.IsWalking), within: 60);
        CheckGaps();
        // The route ends at z 20. Three gaps of more than 0.6 come to over 1.8, so a tight queue
        // fits below 22.2.
        Assert.True(guards.TrueForAll(guard => guard.tr.Position.Z < 22.2f));

        void CheckGaps()
        {
            // Sorted by distance, neighbours alone need comparing: if they are far enough apart,
            // so are all the others.
            var places = guards.Select(guard => guard.tr.Position.Z).Order().ToList();
            Assert.All(places.Zip(places.Skip(1)), pair => Assert.True(pair.Second - pair.First > 0.6f));
        }
    }

    [Fact]
    public void He_steps_onto_what_his_route_passes_over_and_down_again()
    {
        // Half of the 0.8 is above ground, which gives the height of 0.4 below; the step ends at x
        // 1.5, so at x 3 he must be down again.
        Wall("0 20", "3 0.8 3");
        Soldier(Point("-6 20") + Point("6 20"), "IsInitialWalking=True");
        Start();
        var soldier = Soldiers[0];

        Until(() => soldier.tr.Position.X > 0);
        Assert.Equal(0.4f, soldier.tr.Position.Y, 0.02f);
        Until(() => soldier.tr.Position.X > 3);
        Assert.Equal(0, soldier.tr.Position.Y, 0.02f);
    }

    [Fact]
    public void He_goes_round_a_wreck_that_lies_on_his_route()
    {
        Place("<object at='0 0.7 20' layer='Wreckage'><BoxCollider size='1.8 0.8 4'/></object>");
        // The middle point of the route lies inside the wreck, so he has to pass on without ever
        // standing on it.
        Soldier(Point("-6 20") + Point("0.5 20") + Point("6 20"), "IsInitialWalking=True speed_interpoints=2");
        Start();
        var soldier = Soldiers[0];

        Until(() =>
        {
            var hips = soldier.tr.Position + Vector3.Up;
            Assert.False(Physics.CheckSphere(hips, 0.1f, LayerMask.Of(Layers.Wreckage)), $"he walked through it at {hips}");
            // Just short of the last point at x 6, so that stopping a little early still counts.
            return soldier.tr.Position.X > 5.9f;
        });
    }

    [Fact]
    public void A_loop_is_walked_for_ever_and_its_lead_in_only_once()
    {
        Soldier(
            Point("0 50") + Point("0 45") + Point("0 40") + Point("3 38") + Point("-3 38"),
            "IsInitialWalking=True IsLoopingWay=True IsLoopingWayFirstPath=2 speed_interpoints=2");
        Start();
        var (guard, route) = (Soldiers[0], Soldiers[0].InitialPath);

        // The first two points are the lead-in; the loop is made of the three at z 40 and 38.
        Until(() => guard.counterloopingWays == 1);
        Until(() =>
        {
            // Once the first round is done he must not go back to z 45 or 50.
            Assert.True(guard.tr.Position.Z < 41);
            return guard.counterloopingWays == 3;
        });

        // The lead-in is skipped and not taken out of the list.
        Assert.Equal(5, route.Count);
    }

    [Fact]
    public void A_grenade_drives_one_out_of_his_cover_and_makes_another_duck()
    {
        Soldier(Cover("First", "0 20"), Hides);
        // The grenade will lie at z 21: this cover is about 2.2 m from it, Safe about 7.
        Cover("TooNear", "2 20");
        Cover("Safe", "7 20");
        // He is not told to move to cover, so ducking is what he can do. Bursts of at least 3 s
        // make it plain that the grenade stops his fire.
        Soldier(Point("-2 20"), "frecuencyShootDurationMin=3");
        Start(isDetected: true);
        Until(() => Soldiers[0].isCover && Soldiers[1].isShooting);

        var grenade = Resources.Spawn("Prefabs/Grenade", new(0, 0, 21), Quaternion.Identity)!.Get<GrenadeController>()!;
        grenade.ScaresSoldiers = true;
        grenade.Activation();

        Until(() => Soldiers[0] is { isMovingToCover: true, cover_Actual.Name: "Safe" }, within: 0.5f);
        Seconds(2);
        Assert.False(Soldiers[1].isShooting);
        Assert.True(Soldiers[1].Head.Position.Y < 1.1f);
    }

    [Fact]
    public void The_captain_changes_cover_at_each_third_of_his_health_even_under_fire()
    {
        string tours =
            $"<tourpath>{Point("3 22", element: "path")}</tourpath><tourpath>{Point("0 24", element: "path")}</tourpath>";
        // Three covers need two changes, hence two tour paths, in the order in which they are
        // used.
        Soldier(Cover("Table", "0 20") + Cover("Urn", "6 20") + Cover("Gate", "-6 20") + tours,
            Hides + "prefab=Rufo isBoss=True Damage_Objetive=300 speed_onalarm=1.2");
        Start(isDetected: true);
        var boss = Soldiers[0];

        // With 300 points a third is 100: 99 leaves him at Table, 1 more sends him to Urn, 200 in
        // all to Gate, and 299 keeps him there alive.
        foreach (var (damage, cover) in new[] { (99, "Table"), (1, "Urn"), (100, "Gate"), (99, "Gate") })
        {
            Shoot(boss, damage);
            // Without this pause the wait below could be met by his stance in the old cover,
            // before he sets off.
            Seconds(0.5f);
            Until(() =>
            {
                // Hits without damage on the way: they may make him flinch but leave the sums as
                // they are, and he must still arrive.
                if (boss.IsWalking && Time.Frame % 8 == 0) Shoot(boss, 0);
                return boss is { isCover: true, isShooting: true };
            });
            Assert.Equal(cover, boss.cover_Actual!.Name);
        }
    }
}
