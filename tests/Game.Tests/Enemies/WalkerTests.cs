/*
 * Sends one walker along two short paths and checks its order of damage, its fire and its steps.
 * Wake describes the walker, starts the mission and waits until it is active, so it comes first in
 * a test. Hit then strikes a chosen part directly, while ShotsIn lets time pass and counts muzzle
 * flashes. Health, broken parts and position carry on from step to step within a test.
 */
using static Halvex.Game.MechController;

namespace Halvex.Tests;

/// The walker on the range: how it walks and fires, and in which order it comes apart.
public class WalkerTests : RangeTest
{
    const float PartHealth = 100, CoreHealth = 300;

    static MechController Walker => Mission.map_mechs[0];

    /// <summary>
    /// The settings are put straight in front of the prefab entry, so a text that is not empty must
    /// end with a space. The first path leads from z 16 to z 10, the second from x 3 to x 6 at z
    /// 12.
    /// </summary>
    void Wake(string settings = "")
    {
        MoreActors = $"""
            <Mechs>
              <Mech id="1">
                {Elements(settings + "prefab=Mech_walker oleada=0 turno=0 grupoCobertura=0")}
                {Elements("IsInitialActivo=False IsLoopingWay=False Potencia_damageToPlayer=1")}
                {Point("0 16")}{Point("0 10")}{Point("3 12", element: "second_Path")}{Point("6 12", element: "second_Path")}
              </Mech>
            </Mechs>
            """;
        StartWith();
        Until(() => Walker.isActivo);
    }

    static void Hit(int part, float damage = PartHealth) => Walker.ApplyDamage(damage, part, Vector3.Zero, Vector3.Zero);

    /// <summary>
    /// Counts the moments when the flashes go from dark to lit: off, on, on, off, on gives 2.
    /// Flashes that overlap count as one shot, and the game moves on by about the given time.
    /// </summary>
    static int ShotsIn(float seconds, params SceneObject[] flashes)
    {
        int shots = 0;
        for (bool wasLit = false; (seconds -= FrameTime) > 0; Frames())
        {
            bool isLit = flashes.Any(flash => flash.IsOn);
            shots += isLit && !wasLit ? 1 : 0;
            wasLit = isLit;
        }
        return shots;
    }

    /// <summary>
    /// Both cannons must go before the cabin can be hurt, and the cabin before the core. From then
    /// on a blow of 10 costs 10 on a broken cannon but 20 on the cabin, while a broken sensor takes
    /// nothing.
    /// </summary>
    [Theory]
    [InlineData(new int[0], Hull, 0)]
    [InlineData(new int[0], Cabin, 0)]
    [InlineData(new[] { LeftCannon }, CentralCannon, 0)]
    [InlineData(new[] { LeftCannon }, LeftCannon, 0)]
    [InlineData(new[] { LeftCannon, RightCannon }, Hull, 0)]
    [InlineData(new[] { LeftCannon, RightCannon }, Cabin, 10)]
    [InlineData(new[] { LeftCannon, RightCannon, Cabin }, LeftCannon, 10)]
    [InlineData(new[] { LeftCannon, RightCannon, Cabin }, Cabin, 20)]
    [InlineData(new[] { LeftCannon, RightCannon, Cabin, Sensor }, Sensor, 0)]
    public void A_part_shields_the_next(int[] broken, int struck, float lost)
    {
        Wake();
        Assert.Equal(Walker.GetInitialHealth(), Walker.GetCurrentHealth());
        foreach (int part in broken) Hit(part);
        float before = Walker.GetCurrentHealth();
        Hit(struck, 10);
        Assert.Equal(lost, before - Walker.GetCurrentHealth());
    }

    [Fact]
    public void Blasts_take_it_apart_from_the_nearer_cannon_on_and_its_end_counts_once()
    {
        Wake();
        List<int> order = [];
        while (!Walker.isDamaged)
        {
            // The part is asked for before the blast, as the blast may break it and change the
            // answer. One entry stands for one blast, so five blasts must end the walker.
            order.Add(Walker.ChooseNextPartDamage(Walker.canonRight.Position));
            var blast =
                ExplosionLogic.CalculateExplosionDamage(Walker.canonRight.Position, 1, CoreHealth / 10, 1 << Layers.Enemies);
            Player.StartRoutine(ExplosionLogic.ApplyExplosionDamage(blast));
            Seconds(0.1f);
            // Stops the loop if a blast fails to break anything.
            Assert.InRange(order.Count, 1, 5);
        }
        Assert.Equal([RightCannon, LeftCannon, CentralCannon, Cabin, Hull], order);

        // A further blow on the beaten walker must not count it a second time.
        Hit(Hull);
        Seconds(9);
        Assert.Equal((1, false), (MissionTempData.enemiesDied, Walker.Object.IsOn));
        Assert.True(Walker.enemy_insideobj!.Transform.FindDeep("Hips")!.Position.Y < 1, "the pilot is thrown out");
    }

    [Fact]
    public void Only_the_bullet_that_ends_it_is_predicted_to()
    {
        Wake("isInitialLeftDamaged=True isInitialRightDamaged=True isInitialCabinaDamaged=True ");
        // Predicted damage adds up without hurting the walker. The sensor's 600 does not touch the
        // core, 149 on the cabin counts double as 298, and 2 more on the hull reach 300.
        Assert.True(Walker.AccumulateDamage(2 * CoreHealth, Sensor).IsAlive);
        Assert.True(Walker.AccumulateDamage(CoreHealth / 2 - 1, Cabin).IsAlive);
        Assert.False(Walker.AccumulateDamage(2, Hull).IsAlive);

        // Clears the prediction, so that only the real blow of 299 counts and a single point of
        // health is left.
        Walker.CleanAccumulatedDamage();
        Hit(Hull, CoreHealth - 1);
        Until(() => Walker.isPlayerDetected);
        Seconds(1);
        var shot = Player.CurrentWeapon.CalculateLineOfFire(Walker.body.Position.WithZ(3), Vector3.Forward);
        Assert.True(shot.PredictsKill);
    }

    [Fact]
    public void It_fires_where_its_path_ends_with_what_it_has_left_and_then_walks_on()
    {
        Wake();
        SceneObject[] sides =
            [Walker.spawnFire_canonLeft1, Walker.spawnFire_canonLeft2, Walker.spawnFire_canonRight1,
             Walker.spawnFire_canonRight2];
        Assert.Equal(0, ShotsIn(2, sides));
        Until(() => Walker.isFiring);
        // Firing has begun as a state, but the muzzles must stay dark for another 0.9 seconds.
        Assert.Equal(0, ShotsIn(0.9f, sides));
        Assert.InRange(ShotsIn(3, sides), 16, 21);

        Hit(LeftCannon);
        Hit(RightCannon);
        Until(() => Walker.isWalking, within: 15);
        Until(() => Walker.isFiring, within: 15);
        // The end of the second path, which shows that the walker moved on after losing both
        // cannons.
        Assert.InRange(Vector3.Distance(Walker.Transform.Position, new(6, 0, 12)), 0, 0.6f);
        Assert.InRange(ShotsIn(3.9f, Walker.spawnFire_canonCentral), 8, 11);

        Hit(Cabin);
        Assert.Equal(0, ShotsIn(5, [.. sides, Walker.spawnFire_canonCentral]));
    }

    [Fact]
    public void One_foot_always_stands_still()
    {
        Wake();
        var legs = Walker.Get<WalkerLegs>()!;
        Transform left = legs.Left[2], right = legs.Right[2];
        while (!Walker.isPlayerDetected)
        {
            var (leftWas, rightWas) = (left.Position, right.Position);
            Frames();
            // The smaller of the two movements is checked, so either foot may swing as long as the
            // other stays within 0.01.
            Assert.InRange(MathF.Min(Vector3.Distance(leftWas, left.Position), Vector3.Distance(rightWas, right.Position)), 0,
                0.01f);
        }
        Seconds(3);
        // Once it has stopped, both feet must stand near z 10, where the first path ends.
        Assert.All([left, right], foot => Assert.InRange(foot.Position.Z, 9.8f, 10.8f));
    }
}
