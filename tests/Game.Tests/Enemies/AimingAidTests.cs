/*
 * Puts automatic players and the outline aid into the arena and checks when they act. The tests
 * place their soldiers, call Start, and then add a bot to the mission's object; shots are read
 * from the mission's counter and hits from the soldiers.
 */
namespace Halvex.Tests;

public class AimingAidTests : ArenaTest
{
    [Fact]
    public void The_automatic_player_waits_for_a_bystander_to_leave_its_line_of_fire()
    {
        Soldier(Point("4 20", heading: 0));
        Civilian(Point("3.7 18"), "speed_interpoints=0 isalertZombie=True");
        Start();
        var bystander = Mission.map_civilians[0];
        var shape = bystander.Object.Add<BoxCollider>();
        // The bystander stands 2 m before the soldier and a little aside; a box 4 m wide makes
        // sure that he covers the line of fire.
        shape.Size = new Vector3(4, 6, 1);
        Mission.Object.Add<SimPlayerBot>().factorAim = 0.2f;

        Seconds(4);
        Assert.Equal(0, MissionTempData.num_disparos);

        // Switching him off takes his box away too, and the bot must then fire by itself.
        bystander.Object.IsOn = false;
        Until(() => Soldiers[0].isDead);
    }

    [Fact]
    public void The_automatic_player_gives_up_at_a_boss()
    {
        Soldier(Point("0 20"), "isBoss=True");
        Start();
        Mission.Object.Add<SimPlayerBot>();

        Seconds(3);

        ExpectError("SIMPLAYER DISABLED: BOSS ACTIVE!");
        Assert.Equal(0, MissionTempData.num_disparos);
    }

    [Fact]
    public void The_marksman_bot_begins_with_the_soldier_it_is_given_and_goes_on_to_the_next()
    {
        Soldier(Point("-4 20", heading: 0));
        Soldier(Point("6 20", heading: 0));
        Start();
        var bot = Mission.Object.Add<SimulatePlayerIA>();
        (bot.initialStart, bot.initialEnemyID) = (0.5f, 1);

        Until(() => Soldiers[1].isDead);
        Assert.Equal(0, Soldiers[0].damage);
        // Index 2 is the sentry that Start adds last. With it dead, the first soldier is the one
        // target left.
        Soldiers[2].KillEnemy();
        Until(() => Soldiers[0].isDead);
    }

    [Fact]
    public void The_outline_shows_under_the_crosshair_until_the_player_rises()
    {
        Soldier(Point("1 25", heading: 0), "contour_hint=True");
        Soldier(Point("20 25", heading: 0), "contour_hint=True");
        Start();
        static float Outline(int soldier) => Soldiers[soldier].meshrenderer!.Material.Outline.A;

        // The outline comes after a delay: still 0 at 0.4 s, then half opaque for the soldier
        // under the crosshair but not for the one far aside.
        Seconds(0.4f);
        Assert.Equal(0, Outline(0));
        Until(() => Outline(0) == 0.5f, within: 3);
        Assert.Equal(0, Outline(1));

        Input.Press(Key.MouseRight);
        Until(() => Outline(0) == 0, within: 1.5f);
    }
}
