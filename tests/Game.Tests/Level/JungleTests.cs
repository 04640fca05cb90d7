/*
 * Loads the jungle scene afresh for each test, since xUnit builds a new instance per test, then
 * damages scenery directly and reads the effect off a cover's collider height or a scaffold's
 * damaged flag.
 */
using Halvex.Art;

namespace Halvex.Game.Tests;

public class JungleTests : WorldTest
{
    public JungleTests()
    {
        Scene.Load("scene_selva");
        Frames(2);
    }

    [Fact]
    public void Cover_sags_with_its_damage_before_it_breaks()
    {
        MLoadMission.missionconfigData = new();
        var piece = Scene.FindAll<SpawnPlayerValues>().First(point => !point.AutoNextSpawn).objs_destruibles[0];
        var box = piece.Get<BoxCollider>();
        float whole = box.Size.Y;
        // Damage adds up over the calls, so the three checks below see the piece with 20, 40 and
        // 70 percent lost and depend on their order.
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

        // Without this, the next check would also pass on an empty list.
        Assert.NotEmpty(scaffolds);
        Assert.DoesNotContain(scaffolds, scaffold => scaffold.isDamaged);
    }
}
