/*
 * Plays the mission_selva missions from their start and checks how the tutorial advances, holds
 * the fight and releases it. A test calls Begin, then taps keys or hands play to a bot, and waits
 * with Until for a lesson state. Step reads progress from saved data, while Run.Lesson gives the
 * live lesson and is null once it has ended. Run.isPaused and Time.Scale are checked separately,
 * because a lesson and the pause screen can each stop the fight.
 */
namespace Halvex.Tests;

/// The lessons in their real missions.
public class LessonTests : MissionTest
{
    static int Step => SavedData.LoadInt(TutorialController.StepKey, -1);

    static void Begin(int mission)
    {
        Startup.Enter(null, $"mission_selva_{mission}");
        PressStart();
    }

    static void Tap(Key key)
    {
        Input.Tap(key);
        Seconds(1);
    }

    static void ReadTheCards()
    {
        Seconds(5);
        Tap(Key.Enter);
    }

    [Theory]
    [InlineData(1, 3)]
    [InlineData(3, 5)]
    [InlineData(5, 7)]
    [InlineData(6, TutorialController.AllDone)]
    public void The_bot_learns_each_lesson(int mission, int nextStep)
    {
        Begin(mission);
        Startup.AddBot(holdsFire: false);
        // Reaching the step is not enough: while a live lesson has IDTut 6, the wait goes on. In
        // mission 5, Step 7 ends it only when that lesson is null, destroyed or replaced by
        // another.
        Until(() => Step == nextStep && Run.Lesson is not { IsDestroyed: false, IDTut: 6 }, seconds: 90);
        Assert.Equal((false, true), (Run.isPaused, Player.ControlsUI.Allows(Control.Reload)));
    }

    [Fact]
    public void The_objectives_come_back_in_place_of_the_last_reminder()
    {
        Begin(1);
        Startup.AddBot(holdsFire: false);
        Until(() => Step == 3, seconds: 90);
        Seconds(6);
        Assert.Equal((true, 0), (Run.Lesson.tut2_remember.IsOn, Run.Hud.ObjetivesPanelCanvasGroup.Alpha));
        Until(() => Run.Lesson == null, seconds: 90);
        Assert.Equal(1, Run.Hud.ObjetivesPanelCanvasGroup.Alpha);
    }

    [Fact]
    public void The_gun_is_silent_until_a_guard_has_been_found()
    {
        Begin(1);
        Tap(Key.Enter);
        int bullets = Korvane.bulletsGamblit;
        Tap(Key.MouseLeft);
        Seconds(1);
        Assert.Equal((1, bullets), (Step, Korvane.bulletsGamblit));
    }

    [Fact]
    public void Automatic_fire_does_not_pass_the_firing_lesson_for_the_player()
    {
        Begin(1);
        Tap(Key.Enter);
        Seconds(1);
        Until(() =>
        {
            Input.Turn(new(-2, 0));
            return Player.hasTargetRed_enemy;
        });
        int bullets = Korvane.bulletsGamblit;
        // Six seconds with a target in view and no button pressed; a shot would change the bullet
        // count, and a passed lesson would move Step beyond 2.
        Seconds(6);
        Assert.Equal((2, bullets), (Step, Korvane.bulletsGamblit));
    }

    [Fact]
    public void A_replay_of_the_first_mission_runs_no_later_lesson()
    {
        // Mission 1 leaves step 3 behind, as the first theory row shows, so this save must exist
        // before Begin.
        SavedData.SaveInt(TutorialController.StepKey, 3);
        Begin(1);
        Assert.Null(Run.Lesson);
    }

    [Fact]
    public void The_pause_screen_does_not_free_a_fight_that_a_lesson_holds()
    {
        Begin(5);
        ReadTheCards();
        Until(() => Run.Lesson.AwaitedKey != null, seconds: 30);
        Tap(Key.Escape);
        Assert.Equal(0, Time.Scale);
        Tap(Key.Escape);
        // Closing the pause screen must leave the lesson's own hold in place; only Digit4 ends it,
        // and the fight then runs at 0.2 speed.
        Assert.True(Run.isPaused);
        Tap(Key.Digit4);
        Assert.Equal((false, 0.2f), (Run.isPaused, Time.Scale));
    }

    [Fact]
    public void The_grenade_lesson_ends_although_the_card_is_spent_before_the_grenade_comes()
    {
        Begin(5);
        ReadTheCards();
        // Input.Tap, unlike Tap, lets no second pass before the wait begins.
        Input.Tap(Key.Digit4);

        Until(() => Run.Lesson == null, seconds: 40);
        Assert.True(!Run.isPaused && Player.ControlsUI.Allows(Control.Aim));
    }

    [Fact]
    public void Who_beats_the_thrower_first_learns_it_from_the_next_grenade()
    {
        Begin(5);
        ReadTheCards();
        Standing.Find(soldier => soldier.cover_Actual.ProbabilityLaunchGrenades > 0).KillEnemy();
        Seconds(1);
        Assert.Equal((false, true), (Run.isPaused, Player.ControlsUI.Allows(Control.Aim)));

        Startup.AddBot(holdsFire: false);
        // The bot must live to meet another thrower, hence the longer limit.
        Until(() => Run.Lesson.AwaitedKey != null, seconds: 120);
        Until(() => Run.Lesson == null, seconds: 20);
        Assert.False(Run.isPaused);
    }

    [Fact]
    public void A_worn_cover_holds_the_fight_until_the_player_runs()
    {
        Begin(6);
        foreach (var piece in Scene.FindAll<DestructionSimple>().Where(piece => piece.AfectaCoverCercano))
            if (Vector3.Distance(piece.Transform.Position, Player.Transform.Position) < 3)
                piece.ApplyDamage(1000, piece.Transform.Position, Vector3.Up, Quaternion.Identity);
        Until(() => Run.Lesson.AwaitedKey != null);
        Assert.True(Run.isPaused);
        Tap(Run.Lesson.AwaitedKey.Value);
        Assert.Equal((TutorialController.AllDone, false), (Step, Run.isPaused));
    }
}
