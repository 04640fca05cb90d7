/*
 * Plays small arena scenes in which breakable pieces are hit, linked, merged or blown up, and
 * checks what becomes of them and of the mission's counters. An arena test first describes its
 * scenery through Breakable, then calls Start, and from there finds the pieces by name and damages
 * them through Hit. Effects that need time are given it with Seconds or Frames before the check.
 * The last two tests never call Start and look at the marks that bullets and blasts leave.
 */
namespace Halvex.Tests;

public class DestructionTests : ArenaTest
{
    /// <summary>
    /// Searches the scene anew at each call and also among objects that are turned off.
    /// </summary>
    static DestructionSimple Piece(string name) => Scene.FindObject(name, includeOff: true).Get<DestructionSimple>();

    /// <summary>
    /// Strikes at the piece's own position along +Z, which is why a pushed crate ends up with a
    /// larger Z.
    /// </summary>
    static void Hit(string name, float damage) =>
        Piece(name).ApplyDamage(damage, Piece(name).Transform.Position, Vector3.Forward, Quaternion.Identity);

    /// <summary>
    /// The settings are pasted into the element as they stand, so they must be well-formed
    /// attributes. Scenery has to be described before Start.
    /// </summary>
    void Breakable(string name, string settings = "", string at = "8 0.5 8") =>
        Scenery($"""<object name="{name}" at="{at}"><BoxCollider/><DestructionSimple {settings}/></object>""");

    /// <summary>
    /// Health begins at 50, so the limits lie at 15 and 30 points lost: 14 drops nothing, 15 the
    /// first part, 31 both. 50 kills outright and must leave both parts whole.
    /// </summary>
    [Theory]
    [InlineData(14, false, false)]
    [InlineData(15, true, false)]
    [InlineData(31, true, true)]
    [InlineData(50, false, false)]
    public void Parts_fall_off_at_thirty_and_sixty_percent_but_not_with_a_killing_hit(float damage, bool first, bool second)
    {
        Breakable("Wall", """ObjsToDestroy30="#First" ObjsToDestroy60="#Second" """);
        Breakable("First", at: "12 0.5 8");
        Breakable("Second", at: "16 0.5 8");
        Start();
        Hit("Wall", damage);
        Seconds(0.3f);
        Assert.Equal((first, second), (Piece("First").isDamaged, Piece("Second").isDamaged));
    }

    [Fact]
    public void The_killing_hit_makes_it_solid_pushes_it_and_counts_once_and_later_it_rests()
    {
        Breakable("Crate", """tipoObjeto="caja_madera" """);
        Start();
        var crate = Piece("Crate");
        Assert.True(crate.mycollider.IsTrigger);

        Hit("Crate", 80);
        // The second hit must do nothing: 50 - 80 gives -30, while a counted repeat would give
        // -110 and a second entry in the list.
        Hit("Crate", 80);
        Assert.False(crate.mycollider.IsTrigger);
        Assert.Equal((-30, 0), (crate.actualDamage, crate.HealthLeft));
        Assert.Single(MissionTempData.objetosDestrozados);

        Seconds(3.1f);
        Assert.True(crate.Transform.Position.Z > 8.1f && crate.mybody.IsKinematic);
    }

    [Fact]
    public void His_own_cover_does_not_count_as_broken_by_him()
    {
        // The two pieces differ only in place and kind, and the jarron that is counted shows that
        // the list is being filled at all.
        Breakable("Cover", """tipoObjeto="caja_madera" AfectaCoverCercano="true" """, at: "0 0.5 0.8");
        Breakable("Crate", """tipoObjeto="jarron" AfectaCoverCercano="true" """);
        Start();
        Hit("Cover", 80);
        Hit("Crate", 80);
        Assert.True(Piece("Cover").isDamaged);
        Assert.Equal(ObjetoData.TipoObjeto.jarron, Assert.Single(MissionTempData.objetosDestrozados).tipo);
    }

    [Fact]
    public void The_dry_run_leaves_health_alone()
    {
        Breakable("Crate");
        Start();
        var crate = Piece("Crate");
        // The trial hits add up among themselves: 50 - 49 leaves 1, and 1 more brings it to 0.
        // Meanwhile actualDamage, which holds the health left, stays at 50.
        Assert.True(crate.AccumulateDamage(49).IsAlive);
        Assert.False(crate.AccumulateDamage(1).IsAlive);
        crate.CleanAccumulatedDamage();
        Assert.Equal((50, true), (crate.actualDamage, crate.GetCurrentAccumulatedDamage().IsAlive));
    }

    /// <summary>
    /// A hit of 100 is twice the health, so only a gate can keep the crate whole. The second row
    /// shows that the right mission is not enough before wave 1.
    /// </summary>
    [Theory]
    [InlineData("""onlyDestruibleOnMission="other" """, false)]
    [InlineData("""onlyDestruibleOnMission="arena" onlyDestruibleDesdeOnOleada="1" """, false)]
    [InlineData("""onlyDestruibleOnMission="arena" """, true)]
    [InlineData("""isIndestructible="true" """, false)]
    [InlineData("""enabled="false" """, false)]
    public void Gates_decide_whether_it_breaks(string settings, bool breaks)
    {
        Breakable("Crate", settings);
        Start();
        Hit("Crate", 100);
        Assert.Equal(breaks, Piece("Crate").isDamaged);
    }

    [Fact]
    public void A_scaffold_falls_with_its_last_leg_also_when_another_was_removed()
    {
        Breakable("Roof", """ObjectosLinkableHijos="#A #B #C" """, "8 4 8");
        foreach (var (leg, x) in new[] { ("A", 6), ("B", 8), ("C", 10) })
            Breakable(leg, """ObjectosLinkablePadre="#Roof" """, $"{x} 0.5 8");
        Start();
        // Leg A goes without being broken, so no hit tells the roof about it. C must still carry
        // the roof once B is broken, and A must not count as standing when C falls.
        Piece("A").Object.Destroy();
        Hit("B", 50);
        Seconds(0.1f);
        Assert.False(Piece("Roof").isDamaged);

        Hit("C", 50);
        Seconds(0.1f);
        Assert.True(Piece("Roof").isDamaged);
    }

    [Fact]
    public void A_barrel_counts_each_active_soldier_once_and_spares_those_of_later_waves()
    {
        Breakable("Barrel", """afectaEnemigosOnDestroyed="true" LayerEnemies="8" radioExpansion="3" """, "0 0.5 20");
        // Three soldiers stand 1.5 from the barrel, inside its radius of 3, and the fourth stands
        // 6 away. The fifth is 1.5 away too, so distance cannot be what spares it.
        foreach (string at in new[] { "-1.5 20", "1.5 20", "0 21.5", "0 26" }) Soldier(Point(at, heading: 0));
        Soldier(Point("0 18.5"), "oleada=1");
        Start();
        Until(() => Soldiers.Take(4).All(soldier => soldier.isActivo));
        Soldiers[4].Transform.Parent = null;
        Hit("Barrel", 50);

        Assert.Equal([true, true, true, false, false], Soldiers.Take(5).Select(soldier => soldier.isDead));
        Assert.Equal(3, MissionTempData.num_totalmuertosExplosion);
        // Three deaths from one blast pass through two and then three, so each of these counters
        // goes up once.
        Assert.Equal((1, 1), (MissionTempData.num_dosmuertosUnaBala, MissionTempData.num_tresmuertosUnaBala));
    }

    [Fact]
    public void A_merged_group_splits_at_a_hit_and_merges_again_without_what_is_gone_and_where_it_now_is()
    {
        Breakable("A");
        Breakable("B", at: "10 0.5 8");
        Start();
        var group = new SceneObject();
        Vertex Corner(float x, float y) => new(new(x, y, 0), Vector3.Back, Color.White);
        foreach (var piece in new[] { Piece("A"), Piece("B") })
        {
            // One triangle for each piece, so the triangle count tells how many pieces the merged
            // mesh holds.
            piece.Object.Add<MeshRenderer>().Mesh = new([Corner(0, 0), Corner(0, 1), Corner(1, 0)], [0, 1, 2]);
            (piece.Transform.Parent, piece.DesParentar) = (group.Transform, false);
        }
        var combined = group.Add<CombineChildren>();
        Frames();
        var merged = combined.staticMesh.Get<MeshRenderer>();
        Assert.Equal((2, false), (merged.Mesh.TriangleCount, Piece("A").Get<MeshRenderer>().Enabled));

        // A damage of 1 is far from breaking A, yet it must bring the single pieces back into
        // view.
        Hit("A", 1);
        Assert.Equal((false, true), (merged.Object.IsOn, Piece("A").Get<MeshRenderer>().Enabled));

        // A's lowest corner begins at (8, 0.5, 8). Lifting the group by 1 gives 1.5 and lifting A
        // itself gives 2.5, so each merge has to read the positions afresh.
        Piece("B").Object.Destroy();
        group.Transform.Translate(Vector3.Up);
        combined.ReCombineChildrenNow();
        Assert.Equal((1, new Vector3(8, 1.5f, 8)), (merged.Mesh.TriangleCount, merged.Bounds.Min));

        Piece("A").Transform.Translate(Vector3.Up);
        combined.ReCombineChildrenNow();
        Assert.Equal((1, new Vector3(8, 2.5f, 8)), (merged.Mesh.TriangleCount, merged.Bounds.Min));
    }

    /// <summary>
    /// Layer 11 wins over its tag, layer 8 gives way to "metal" and "radiation", and on layer 0 the
    /// tag decides.
    /// </summary>
    [Theory]
    [InlineData(8, "", "bloodsplatter")]
    [InlineData(8, "metal", "bulletholeMetal")]
    [InlineData(8, "radiation", "bloodsplatter_radiation")]
    [InlineData(11, "wood", "bulletholeglass")]
    [InlineData(17, "", "bulletholeMetal")]
    [InlineData(0, "wood", "bulletwood")]
    [InlineData(0, "water", "bulletholewater")]
    [InlineData(0, "ground", "bulletholeconcrete")]
    public void The_layer_and_then_the_tag_choose_the_mark(int layer, string tag, string mark) =>
        Assert.StartsWith(mark, BulletHoles.GetSplat(layer, tag).Name);

    [Fact]
    public void Every_mark_and_blast_removes_itself()
    {
        foreach (var file in Resources.AllFiles.Where(file => file.Path.StartsWith(BulletHoles.Folder)))
            Resources.Spawn(file.Path);
        // Without this check an empty folder would pass the test.
        Assert.NotEmpty(Scene.RootTransforms);
        Seconds(10);
        Assert.Empty(Scene.RootTransforms);
    }
}
