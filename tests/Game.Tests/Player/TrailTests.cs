/*
 * Follows single projectiles in a world without a mission: how a trail moves, scales and cleans
 * up, where an impact marker lands and when a perk's glow shows. The objects are placed from
 * markup and driven by direct calls. Two tests use one object several times, because state left
 * over from an earlier flight is what they look for.
 */
namespace Halvex.Tests;

public class TrailTests : WorldTest
{
    [Fact]
    public void A_trail_flies_at_half_its_size_each_time_and_takes_its_detached_line_along()
    {
        var trail = Place("""
            <object scale="4">
              <bulletTrailMove speed="20" ModifyScaleOnMove="true" linerenderer="#Line" desparent_linerenderer="true"
                               DestroyAutomatically="false"/>
              <object name="Line"/>
            </object>
            """).Get<bulletTrailMove>()!;
        var line = trail.linerenderer;

        // The second flight starts where the first ended. At speed 20 a quarter second covers 5
        // units, so the line is at 5 on the way to 10, and at 15 on the way from 10 to 20.
        foreach (float goal in new[] { 10, 20 })
        {
            trail.Object.IsOn = true;
            trail.StarMoving(Vector3.Forward * goal);
            Assert.Equal(Vector3.Zero, trail.Transform.LocalScale);
            Seconds(0.25f);
            // The trail grows from zero to 2, half of its 4, on both flights; halving again would
            // give 1. The detached line keeps the full 4.
            Assert.Equal((2, 4, true), (trail.Transform.Scale.X, line.Scale.X, line.Object.IsActive));
            Assert.Equal(goal - 5, line.Position.Z, 1f);
            Seconds(0.5f);
            Assert.False(line.Object.IsActive);
        }

        trail.Object.Destroy();
        // Once detached, the line would outlive the trail unless the trail destroyed it too.
        Assert.True(line == null);
    }

    [Fact]
    public void A_projectiles_marker_lies_on_what_was_hit()
    {
        Place("""<object at="0 0 10"><BoxCollider size="2 2 2"/></object>""");
        var shot = Place("""<object><Projectile target_helper="#Mark"/><object name="Mark"/></object>""").Get<Projectile>()!;
        Physics.Raycast(Vector3.Zero, Vector3.Forward, out Hit wall, 20, LayerMask.All);

        shot.Shoot(wall, new WeaponParams(), Vector3.Zero, Vector3.Forward, Vector3.One, Vector3.One);

        // The box is centred at 10 and reaches 1 unit each way, so its near face is at 9.
        Assert.Equal(0, Vector3.Distance(new Vector3(0, 0, 9), shot.target_helper.Position), 0.01f);
    }

    [Fact]
    public void A_projectile_shows_the_damage_perk_whenever_it_flies_while_the_perk_lasts()
    {
        var shot = Place("""<object><PerkProjectile specialeffect="#Hot"/><object name="Hot"/></object>""").Get<PerkProjectile>()!;

        foreach (float factor in new[] { 1, 2, 1 })
        {
            PerkFactor.PerkFactorDamage = factor;
            // Switching off and on stands for a new flight, at which the perk is looked up again.
            // The last round, back at 1, shows that the glow also goes out.
            shot.Object.IsOn = false;
            shot.Object.IsOn = true;
            Assert.Equal(factor > 1, shot.specialeffect!.IsOn);
        }
    }
}
