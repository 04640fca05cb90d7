/*
 * Follows the walker that the player pilots in mission_nieve_4, from the flight in to the pilot's
 * death. Board enters the mission and waits until the walker is active; Play goes on through the
 * start panel into the fight. The tests then set the walker's or the mission's state directly and
 * compare which of its two models, outside or cockpit, is on.
 */
namespace Halvex.Tests;

public class PlayerWalkerTests : ArenaTest
{
    /// <summary>
    /// Objects that are off are searched too, since the walker exists but is off in other missions.
    /// Single throws unless there is exactly one.
    /// </summary>
    static MechPlayerPathSystem Walker => Scene.FindAll<MechPlayerPathSystem>(includeOff: true).Single();

    static (bool Outside, bool Cockpit) Shown => (Walker.mechexternal_obj.IsOn, Walker.mechinternal_obj.IsOn);

    static void Board()
    {
        Startup.Enter(null, "mission_nieve_4");
        Frames(2);
        Until(() => Walker.isActivo);
    }

    static void Play()
    {
        Board();
        Until(() => Mission.isShowCanvas);
        Mission.Start_Mission();
        Frames(3);
    }

    [Fact]
    public void It_is_there_only_in_its_own_mission()
    {
        Startup.Enter(null, "mission_nieve_1");
        Frames(2);

        Assert.False(Walker.Object.IsOn);
    }

    [Theory]
    [InlineData(5, true)]
    [InlineData(60, false)]
    public void The_view_is_inside_once_play_starts_however_far_the_flight_got(float flight, bool isInsideAtThePanel)
    {
        Board();
        // Set before the panel appears: a flight of 5 is over by then and shows the cockpit, one
        // of 60 is still seen from outside.
        Walker.TimeLengthCamera = flight;
        Assert.Equal((true, false), Shown);
        Until(() => Mission.isShowCanvas);
        Assert.Equal((!isInsideAtThePanel, isInsideAtThePanel), Shown);

        Mission.Start_Mission();
        Frames(3);
        Assert.Equal((false, true), Shown);
        Assert.Equal((false, false), (Walker.CameraIntro.Object.IsOn, Player.isDamageOnAimTop));
        Assert.True(Walker.CameraCabinaOnly.Object.IsActive);
    }

    [Fact]
    public void A_second_after_its_wave_it_tramples_its_way_to_the_next_fight_with_the_pilot_aboard()
    {
        Play();
        // Enough life to survive the ride, so that the pilot's death cannot end the test early.
        Player.initial_life = Player.actual_life = 1e6f;
        var start = Walker.MechPlayerTr.Position;
        // The piece nearest to the start is chosen, and it must still be whole before the wave
        // changes.
        var fence = Scene.FindObject("InTheWay")!.GetAllInChildren<DestructionSimple>()
            .MinBy(piece => Vector3.Distance(piece.Transform.Position, start))!;
        Seconds(2);
        Assert.Equal((start, false), (Walker.MechPlayerTr.Position, fence.isDamaged));

        // Raising the wave number stands in for winning the wave; the walker then waits about a
        // second before countertime runs.
        Mission.id_oleada_actual = 1;
        Assert.InRange(Until(() => Walker.countertime > 0), 1, 1.1f);
        float seconds = Until(() => Walker.waypoints_mech[Walker.idMechPos].IdOleada == 1, within: 15);
        Seconds(2);
        var stop = Walker.waypoints_mech[Walker.idMechPos].Transform.Position;
        // Distance over travel time gives the mean speed, which is half of Speed. The one-second
        // wait is left out because timing starts when countertime does.
        Assert.Equal(Walker.Speed / 2, Vector3.Distance(start, stop) / seconds, 0.1f);
        Assert.InRange((Player.Transform.Position - stop).Flat.Length(), 0, 1);
        Assert.True(fence.isDamaged);
    }

    [Fact]
    public void When_the_pilot_falls_it_is_seen_from_outside_and_buckles()
    {
        Play();
        Player.Kill(PlayerControl.origenDamage.enemigo, Vector3.Zero, Vector3.Zero);
        Seconds(1.5f);

        Assert.Equal((true, false), Shown);
        Assert.False(Walker.shaderinCam!.Enabled);
        // The limp builds up over time, so it is read only after the 1.5 seconds above.
        Assert.True(Walker.mechexternal_obj.Get<WalkerLegs>()!.Limp > 0.5f);
    }
}
