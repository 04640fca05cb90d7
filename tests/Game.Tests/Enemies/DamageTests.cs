/*
 * Follows damage from the hit to its consequences for soldiers, civilians, scaffolds and shields:
 * the predicted and the counted kill, the fall of the body, the tidying up and the return of what
 * was destroyed. Each arena test places its actors, calls Start, and then lets game time pass with
 * Seconds, Frames or Until before it looks at the result. The shield test needs no mission and
 * places its object directly.
 */
using Zone = Halvex.Game.EnemyBodyParameter.partesCuerpo;

namespace Halvex.Tests;

public class DamageTests : ArenaTest
{
    [Fact]
    public void The_dry_run_predicts_the_kill_that_is_then_reported_and_paid_once()
    {
        Soldier(Point("0 20"), "Damage_Objetive=40");
        Start();
        var soldier = Soldiers[0];
        int bullets = Korvane.bulletsGamblit;

        Shoot(soldier, 10);
        // The first hit leaves 40 - 10 = 30. The dry run adds up its own calls: after 29 he would
        // live, after 29 + 1 = 30 he would not. The real health must still read 30 afterwards.
        Assert.True(soldier.AccumulateDamage(29).IsAlive);
        Assert.False(soldier.AccumulateDamage(1).IsAlive);
        Assert.Equal(30, soldier.GetCurrentHealth());

        Shoot(soldier, 30, Zone.cabeza);
        int paid = Korvane.bulletsGamblit;
        // He is dead by now, so neither this shot nor KillEnemy may raise the count or pay bullets
        // again.
        Shoot(soldier, 30, Zone.cabeza);
        soldier.KillEnemy();

        Assert.Equal(1, Mission.EnemiesDiedCounter_enMisionActual);
        Assert.True(paid > bullets);
        Assert.Equal(paid, Korvane.bulletsGamblit);
    }

    [Theory]
    [InlineData(Zone.cabeza)]
    [InlineData(Zone.pecho)]
    [InlineData(Zone.piernas)]
    public void The_body_falls_in_one_piece_comes_to_rest_and_is_removed(Zone zone)
    {
        Soldier(Point("0 20"));
        Start();
        Seconds(0.5f);
        var soldier = Soldiers[0];
        var bodies = soldier.GetAllInChildren<RigidBody>();
        // Distances of the bodies from their parents before the shot. They are compared again
        // after the fall, which shows whether the joints held or the body was pulled apart.
        var lengths = bodies.ConvertAll(body => body.Transform.LocalPosition.Length());

        Shoot(soldier, 1000, zone);
        // Positions mean something only once all bodies sleep, and the removal is awaited last
        // because the checks need the body still there.
        Until(() => bodies.TrueForAll(body => body.IsSleeping), within: 7);

        Assert.All(bodies, body => Assert.InRange(body.Transform.Position.Y, 0, 0.5f));
        // He stood at z = 20, so he has to come to rest between 0.1 and 3 units further along Z.
        Assert.InRange(soldier.Hips.Position.Z, 20.1f, 23);
        // Starts at 1, so the first body found is free to move against its parent; the others keep
        // their distance within 0.02.
        for (int i = 1; i < bodies.Count; i++) Assert.Equal(lengths[i], bodies[i].Transform.LocalPosition.Length(), 0.02f);
        Until(() => !soldier.Object.IsOn);
    }

    [Fact]
    public void Nobody_who_leaves_or_is_killed_early_keeps_the_wave_waiting_or_comes_back()
    {
        Soldier(Point("0 20"), "ForceHideOnTime=2");
        Soldier(Point("5 20"), "retardo=3");
        Start();
        int bullets = Korvane.bulletsGamblit;

        // Killed at once, well inside his delay of 3 seconds. The 5 seconds that follow outlast
        // both that delay and the other soldier's 2 seconds, so a late appearance would show.
        Soldiers[1].KillEnemy();
        Seconds(5);

        Assert.Equal((false, false), (Soldiers[0].Object.IsActive, Soldiers[1].Object.IsActive));
        // Both count for the wave, yet no bullets are paid for either.
        Assert.Equal((2, bullets), (Mission.EnemiesDiedCounter_enOleadaActual, Korvane.bulletsGamblit));
    }

    [Theory]
    [InlineData(false, 2.5f)]
    [InlineData(true, 0)]
    public void Who_relieves_a_lookout_waits_below_when_the_tower_is_down(bool isDown, float height)
    {
        Scenery("""<object prefab="Props/Scaffold" name="Tower" at="5 0 20"/>""");
        Soldier(Point("0 20"));
        Soldier(Point("5 20"), "retardo=2");
        Start();
        var relief = Soldiers[1];
        // Lifts the start of his path to the platform's height while he is still waiting out his
        // delay of 2 seconds. The tower also has to fall within that delay, so that he appears
        // after it is gone.
        relief.InitialPath[0].Position += Vector3.Up * 2.5f;

        Seconds(0.6f);
        if (isDown) Scene.FindObject("Tower")!.Get<DestructionSimple>()!.AutoDestruction(Vector3.Zero, 0);
        Until(() => relief.isActivo);

        Assert.Equal(height, relief.tr.Position.Y, 0.01f);
    }

    [Fact]
    public void A_lookout_falls_on_his_platform_and_comes_down_with_it()
    {
        Scenery("""<object prefab="Props/Scaffold" name="Tower" at="0 0 20"/>""");
        Soldier(Point("0 20"));
        Start();
        var lookout = Soldiers[0];
        // He is put on the platform by hand and given a frame there before he dies.
        lookout.tr.Position += Vector3.Up * 2.5f;
        Frames();

        lookout.KillEnemy();
        Seconds(6);
        // Six seconds after his death his hips are still at platform height; only the fall of the
        // tower below brings them near the ground.
        Assert.InRange(lookout.Hips.Position.Y, 2.5f, 3);

        Scene.FindObject("Tower")!.Get<DestructionSimple>()!.AutoDestruction(Vector3.Zero, 0);
        Seconds(1.5f);
        Assert.InRange(lookout.Hips.Position.Y, 0, 0.5f);
    }

    [Fact]
    public void A_pooled_soldier_comes_back_whole_and_fights()
    {
        Soldier(Point("0 20"), "Probabilidad_damageToPlayer=1");
        // This one is left alone, so the arena still holds a living enemy after the first has
        // died.
        Soldier(Point("50 50"));
        Start(isDetected: true);
        var soldier = Soldiers[0];
        Shoot(soldier, 1000);
        Until(() => !soldier.Object.IsOn, within: 12);

        bool hasHit = false;
        soldier.PlayerDamagedCallback = () => hasHit = true;
        // PreStart comes before the activation, which runs as a routine of the mission because the
        // soldier's own object is switched off at this point.
        soldier.PreStart();
        Mission.StartRoutine(soldier.Activarenemy(0));

        Until(() => hasHit);
        // Casts from 2 units before the spine through it, on layer 8 only, so the soldier must
        // have his colliders back as well as his looks. The head above 1.3 shows that he stands.
        Assert.True(Physics.Raycast(soldier.Spine2.Position + Vector3.Back * 2, Vector3.Forward, out _, 3, 1 << 8));
        Assert.True(soldier.Head.Position.Y > 1.3f);
    }

    [Fact]
    public void A_civilian_ducks_at_a_shot_flees_at_the_alarm_and_counts_once_when_hit()
    {
        Soldier(Point("30 30"));
        for (int i = 0; i < 2; i++)
            Civilian(Point("0 15") + Point("5 15") + Point("5 20") + Point("-10 15", element: "CaminoFuga"));
        Start();
        var (runner, victim) = (Mission.map_civilians[0], Mission.map_civilians[1]);
        // He has to be on his way first; otherwise standing still after the alert would prove
        // nothing.
        Until(() => runner.Transform.Position.X > 1);

        runner.Alerta();
        var place = runner.Transform.Position;
        Seconds(2.5f);
        Assert.Equal(place, runner.Transform.Position);

        // The general alarm, unlike the alert before it, sends him off to the CaminoFuga point at
        // x = -10.
        Mission.AvisarOtherEnemiesPlayerDetected(Vector3.Zero);
        // Three hits on the same victim must add up to one dead civilian and no dead enemy.
        for (int i = 0; i < 3; i++) victim.ApplyDamage(5, 1, Vector3.Forward, victim.Hips, victim.Hips.Position, Zone.pecho);
        Until(() => !runner.Object.IsOn);

        Assert.Equal(-10, runner.Transform.Position.X, 0.5f);
        Assert.Equal((1, 0), (MissionTempData.civilesDied, Mission.EnemiesDiedCounter_enMisionActual));
        Assert.True(victim.Hips.Position.Y < 0.5f);
    }

    [Fact]
    public void An_explosion_frightens_a_civilian_but_not_one_who_waits_for_rescue()
    {
        Soldier(Point("30 30"));
        Civilian(Point("0 15") + Point("5 15"));
        Civilian(Point("0 18") + Point("5 18"), "isalertZombie=True IsLoopingWay=False");
        Start();

        // The blast lies 1 unit from where the first civilian starts and 2 from the second, so
        // both are near it and the settings make the difference.
        Mission.ReportBlast(new(0, 0, 16));

        Assert.Equal([true, false], Mission.map_civilians.Select(civilian => civilian.isAlerta));
    }

    [Fact]
    public void A_shield_falls_with_its_last_piece_and_grows_back_in_its_place()
    {
        var carrier = Place("""
            <object at="0 5 0">
              <object name="Shield" at="0 1 0.5"><BoxCollider/><RigidBody/>
                <DestructibleShield Damage="30" AutoRestoreTime="3" myrigidbody="#."/>
                <object name="Piece" at="1 0 0"><DestructibleShield Damage="10" AutoRestoreTime="60"/></object>
              </object>
            </object>
            """);
        Frames();
        var shield = carrier.Transform.Find("Shield")!.Get<DestructibleShield>()!;
        var piece = shield.Children!.Single();
        int falls = 0, hitsTaken = 0;
        (shield.OnDestroyCallback, shield.OnHitCallback) = (() => falls++, () => hitsTaken++);

        // The shield holds 30, so the second hit of 15 breaks it and the third is no longer
        // reported: two hits. It hasn't fallen in the callback's sense, as its piece still stands.
        for (int i = 0; i < 3; i++) shield.ApplyDamage(15, shield.Transform.Position + Vector3.One, Vector3.Back);
        Seconds(1);
        Assert.Equal((2, 0), (hitsTaken, falls));
        Assert.True(shield.Transform.Position.Y < 5);
        // The piece is a child of the shield, but must keep its place in the world, (0, 5, 0) +
        // (0, 1, 0.5) + (1, 0, 0), while its parent drops.
        Assert.Equal(new Vector3(1, 6, 0.5f), piece.Transform.Position);

        piece.ApplyDamage(10, piece.Transform.Position, Vector3.Back);
        Assert.Equal(1, falls);
        // The piece comes back along with the shield, although its own restore time is 60 seconds
        // against the shield's 3.
        Until(() => !shield.Destroyed && !piece.Destroyed);
        Assert.Equal((new Vector3(0, 6, 0.5f), 30), (shield.Transform.Position, shield.DamageLeft));
        Assert.Equal((new Vector3(1, 6, 0.5f), Vector3.One), (piece.Transform.Position, piece.Transform.Scale));
    }
}
