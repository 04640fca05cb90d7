/*
 * Fights a brute who throws bottles, leaps and staggers while he walks a looped round. Wake writes
 * his record into the mission's extra section, starts the mission with the player detected and
 * waits until he is active. Hit deals damage directly, and KeepFiring repeats it at the pace of a
 * rifle until a condition holds.
 */
namespace Halvex.Tests;

public class BruteTests : ArenaTest
{
    const float Health = 1000;

    static MutantController Brute => Mission.map_mutants[0];

    /// <summary>
    /// Null while no grenade is active; the tests wait for it to see that he has a bottle.
    /// </summary>
    static GrenadeController? Bottle => Mission.grenadesActivas.FirstOrDefault();

    static string BrutesState => Brute.Get<Animator>()!.CurrentState(0).Path!;

    /// <summary>
    /// The round lists "x z" points parted by a comma and a space. An empty text gives no point at
    /// all, so he then has no path.
    /// </summary>
    void Wake(string settings = "", string round = "0 16, 6 14, 0 11, -6 14")
    {
        MoreActors = $"""
            <Mutants><Mutant id="1">
              {Elements(settings + " prefab=Mutant_brute oleada=0 turno=0 grupoCobertura=0")}
              {Elements("IsInitialActivo=False IsLoopingWay=True")}
              {Elements($"Damage_Objetive={Health} Potencia_damageToPlayer=1")}
              {string.Concat(round.Split(", ").Where(point => point != "").Select(point => Point(point)))}
            </Mutant></Mutants>
            """;
        Start(isDetected: true);
        Until(Brute.IsActive);
    }

    static void Hit(float damage = 1) => Brute.ApplyDamage(damage, 1, Vector3.Forward, null, Brute.Transform.Position);

    /// As fast as a rifle fires, until something happens.
    static void KeepFiring(Func<bool> until, float within)
    {
        // Each turn costs one point of damage and 0.15 s. Nine seconds are about 60 points of
        // 1000, so steady fire does not bring him near half his health, where he begins to leap.
        for (float left = within; !until(); left -= 0.15f)
        {
            Assert.True(left > 0, $"Not within {within} s");
            Hit();
            Seconds(0.15f);
        }
    }

    [Fact]
    public void Whoever_keeps_firing_stops_him_once_but_not_his_next_bottle()
    {
        Wake();
        KeepFiring(() => Bottle != null, within: 9);
        Until(() => !Brute.isEnraged);

        // Under steady fire he must first stagger, then recover, and then still get to his next
        // throw.
        KeepFiring(() => BrutesState == "Base Layer.zombie_agonizing", within: 6);
        KeepFiring(() => BrutesState != "Base Layer.zombie_agonizing", within: 4);
        KeepFiring(() => Brute.isLaunching, within: 9);
    }

    [Fact]
    public void A_bottle_that_bursts_in_his_hand_hurts_and_staggers_him_and_he_goes_on()
    {
        Wake();
        Hit();
        Until(() => Bottle != null);
        float before = Brute.damage_global;
        Bottle!.Explode(0, explotadaporplayer: true);

        Until(() => BrutesState == "Base Layer.zombie_agonizing");
        // damage_global counts down, so the loss is the value before minus the value now. The
        // blast takes its share of full health, with up to 10 points of tolerance.
        Assert.InRange(before - Brute.damage_global, Brute.HandBlastShare * Health, Brute.HandBlastShare * Health + 10);
        Until(() => !Brute.isHitting && !Brute.isLaunching);
        Until(() => Bottle != null);
    }

    [Fact]
    public void Below_half_his_health_he_leaps_ahead_after_a_throw_and_lands_on_his_round()
    {
        Wake();
        // 600 of 1000 leaves him 400, which is below half.
        Hit(0.6f * Health);
        Until(() => Brute.isJumping, within: 15);
        Vector3 start = Brute.Transform.Position;
        Until(() => !Brute.isJumping, within: 3);
        Assert.InRange(Vector3.Distance(start, Brute.Transform.Position), 2, 14);
        // He must land with his feet on the floor, neither sunk into it nor above it.
        Assert.Equal(0, Brute.Transform.Position.Y, 0.01f);
    }

    [Fact]
    public void Leaps_on_his_way_in_bring_him_to_his_round()
    {
        // One lead-in point, "0 30", comes before the four of the round; the counter reaches 0
        // when that part is behind him, although he leaps on the way.
        Wake("IsLoopingWayFirstPath=1", round: "0 30, 0 16, 6 14, 0 11, -6 14");
        Hit(0.6f * Health);
        Until(() => Brute.isloopingwayfirstPath == 0, within: 40);
    }

    [Theory]
    [InlineData("", false)]
    [InlineData("0 14", false)]
    [InlineData("0 14, 4 14", true)]
    public void He_is_counted_once_whether_he_falls_or_leaves_and_needs_no_path_for_it(string round, bool leaves)
    {
        Wake(leaves ? "ForceHideOnTime=3" : "", round);
        int before = MissionTempData.enemiesDied;
        // Either he goes off the field by himself after 3 s or he loses half his health; the two
        // deadly hits that follow must not count him a second time.
        if (leaves) Until(() => !Brute.Object.IsOn);
        else Hit(Health / 2);
        Hit(Health);
        Hit(Health);
        Seconds(1);
        Assert.Equal((before + 1, true, 0), (MissionTempData.enemiesDied, Brute.isDead, Brute.GetCurrentHealth()));
    }

    [Fact]
    public void His_health_shows_when_he_is_hit()
    {
        Wake();
        Hit(Health / 4);
        Seconds(0.5f);
        var signs = Brute.GetInChildren<SoldierSigns>()!;
        // A quarter of his health is gone, so the bar is at 0.75 and fully visible.
        Assert.Equal((1, 0.75f), (signs.canvasgroup.Alpha, signs.damage_slider.Fill));
    }
}
