/*
 * Plays the shooting range as a player would, with mouse and keys, and checks its rounds, the
 * skull, the payout and the price of entry. StepUp enters the scene and starts the game, PlayRound
 * shoots one guard and waits for the next round, and PlayToTheSkull repeats this until the skull
 * stops the game. Winnings belong to the running scene until they are paid into
 * Korvane.bulletsGamblit, so tests work out the expected sum before they collect. The last tests
 * start from the hub and cover the free and the paid visit.
 */
namespace Halvex.Tests;

public class RangeTests : ShopTest
{
    /// <summary>
    /// Searched for at each use, so it follows a change of scene. A test that still needs the old
    /// one afterwards must keep it.
    /// </summary>
    static GamblingController Range => Scene.Find<GamblingController>();

    static int Won => Range.CalculateEquivalentBalas();

    static void StepUp()
    {
        Enter(GamblingController.SceneName);
        Seconds(1.5f);
        Tap(Key.Enter);
    }

    /// With the mouse, as a player would.
    static void ShootAt(Func<Vector3> place)
    {
        // X/Z and Y/Z are offsets in radians for small angles. 20 counts per degree make about
        // 1146 per radian, so an offset of 0.1 turns the view by about 115 counts, or 5.7 degrees.
        // The place must lie in front of the eye, as a negative Z would reverse the turn.
        const float CountsPerDegree = 20;
        // Aims again in each frame, which corrects the error of the small-angle rule and follows a
        // target that moves.
        for (int frame = 0; frame < 8; frame++)
        {
            Vector3 way = Range.eye.InverseTransformPoint(place());
            Input.Turn(way.XY / way.Z * float.RadiansToDegrees(CountsPerDegree));
            Frames(1);
        }
        Input.Tap(Key.MouseLeft);
        Frames(2);
    }

    static void Shoot(int target) => ShootAt(() => Range.dianas[target].canvasGroup.Transform.Parent.Position);

    static void PlayRound()
    {
        // Goes round the targets with the round number, so the index stays in range however long
        // the game lasts.
        Shoot(Range.level_counter % Range.dianas.Count);
        Seconds(4.6f);
    }

    static void PlayToTheSkull()
    {
        Prefs.SetInt("gamblisto", 100);
        StepUp();
        while (!Range.isShowingPopUp) PlayRound();
        // A pop-up also ends the game after the last round, so this makes sure that it was the
        // skull.
        Assert.True(Range.deadPanel.IsOn);
    }

    static void OpenChallenge()
    {
        Enter(MenuRoutes.Hub);
        Seconds(1.5f);
        Click("RangeDoor");
    }

    [Theory]
    [InlineData(11, 200, 0, 60, false, 34)]
    [InlineData(1, 200, 0, 60, false, 0)]
    [InlineData(11, 50, 0, 500, false, 0)]
    [InlineData(6, 60, 0, 100, false, 11)]
    [InlineData(11, 200, 1, 101, true, 9)]
    [InlineData(11, 200, 3, 60, false, 0)]
    [InlineData(49, 900, 0, 60, false, 120)]
    public void The_skull_grows_likelier_with_the_stakes(int round, int won, int revivals, int held, bool hasPaid, int weight)
    {
        // SkullWeight takes these two from saved and static state, not from its arguments. Against
        // the first row's 34, round 1 alone or three revivals alone bring the weight to 0.
        Prefs.SetInt("bulletsGamblit", held);
        Korvane.hasSpendGoldToPlayGambling = hasPaid;

        Assert.Equal(weight, GamblingController.SkullWeight(round, won, revivals, gamblisto: 0));
    }

    [Fact]
    public void The_guard_who_is_hit_pays_what_he_shows_and_every_fifth_round_has_no_skull()
    {
        StepUp();
        // Hits nobody: the round stays at 1 and nothing is won.
        ShootAt(() => new(0, 0.4f, 8));
        Seconds(3);
        Assert.Equal((1, 0), (Range.level_counter, Won));

        // The total so far is taken after each pass, so every round is checked by what it adds.
        for (int round = 1, before = 0; round <= 5 && !Range.isShowingPopUp; round++, before = Won)
        {
            Shoot(round % 4);
            var shown = Range.dianas.ConvertAll(diana => diana.myreward);
            // Cashing out and shooting again while the first hit plays out must both be ignored,
            // so the round goes up by one and only the first guard pays.
            Range.Press_CashOut();
            Shoot((round + 1) % 4);
            Seconds(4.6f);

            // 0 is allowed only in rounds that have a skull. The fifth has none and pays from a
            // higher list.
            int[] prizes = round == 5 ? [10, 12, 14, 16, 22, 32] : [0, 5, 6, 7, 8, 10, 15];
            Assert.All(shown, reward => Assert.Contains(reward.valor, prizes));
            Assert.Equal(round == 5 ? 0 : 1, shown.Count(reward => reward.isdead));
            Assert.Equal((round + 1, before + shown[round % 4].valor), (Range.level_counter, Won));
        }
        Assert.Equal((6, "10% MORE BULLETS NOW"), (Range.level_counter, Range.extraPrizes.Text));
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 2)]
    public void Winnings_are_paid_once_and_are_there_at_the_next_start(bool watchesVideo, int factor)
    {
        Reach("mission_8");
        StepUp();
        PlayRound();
        // Worked out before the payout, which only the video doubles.
        int expected = Korvane.bulletsGamblit + factor * Won;
        GamblingController range = Range;

        Tap(Key.Escape);
        Assert.False(Input.IsMouseCaptured);
        if (watchesVideo)
        {
            Click("Double");
            WatchVideo();
        }
        else
        {
            range.Press_RecibirPremios();
            // The second press must add nothing.
            range.Press_RecibirPremios();
        }
        Restart();

        Assert.Equal((expected, 1), (Korvane.bulletsGamblit, Prefs.GetInt(GamblingController.VisitsKey, 0)));
    }

    [Fact]
    public void What_the_skull_has_taken_cannot_be_collected()
    {
        PlayToTheSkull();
        int held = Korvane.bulletsGamblit;

        Range.Press_CashOut();
        Range.Press_RecibirPremios();
        // Neither call may open the panel or leave the scene. Only Press_LosePrizes goes on, with
        // the bullets held before unchanged.
        Assert.Equal((false, false), (Range.cashOutPanel.IsOn, MenuRoutes.IsLeaving));
        Range.Press_LosePrizes();

        Assert.Equal((held, true), (Korvane.bulletsGamblit, MenuRoutes.IsLeaving));
    }

    [Fact]
    public void A_video_keeps_the_winnings_and_the_game_goes_on_with_the_next_round()
    {
        PlayToTheSkull();
        // Remembered before the video: the lost round is not played again, and the winnings stay
        // as they were.
        var (round, won) = (Range.level_counter, Won);

        Tap(Key.Enter);
        WatchVideo();
        Seconds(4);

        Assert.Equal((round + 1, won, false), (Range.level_counter, Won, Range.isShowingPopUp));
        Assert.True(Input.IsMouseCaptured && !AppExitManager.IsNativePopupOnForeground);
        Assert.All(Range.dianas, diana => Assert.True(diana is { IsUp: true, myreward: null }));
    }

    [Fact]
    public void After_the_last_round_only_the_winnings_are_left_to_take()
    {
        StepUp();
        // Set on the running scene, so it has to come after StepUp.
        Range.MAX_LEVEL = 2;
        PlayRound();
        PlayRound();
        int expected = Korvane.bulletsGamblit + Won;

        // Rounds count from 1, so the two that were played light slots 1 and 2 and leave slot 0
        // dark.
        Assert.Equal([0, 1, 1, 0, 0, 0, 0], Range.listUIRounds.Select(slot => slot.mycanvas.Alpha));
        Tap(Key.Enter);
        Assert.Equal(expected, Korvane.bulletsGamblit);
    }

    [Fact]
    public void A_flick_of_the_mouse_turns_the_view_and_the_jump_of_a_finger_does_not()
    {
        StepUp();
        Range.OnFingerMove(TouchPhase.Moved, new(90, 0));
        Frames(2);
        // Allows about 3 degrees to either side, while the mouse below has to turn the view by
        // more than 8.
        Assert.InRange(Range.eye.Forward.X, -0.05f, 0.05f);

        Input.Turn(new(2000, 0));
        Frames(2);
        Assert.True(Range.eye.Forward.X > 0.15f);
    }

    [Fact]
    public void The_hub_lets_him_in_free_once_a_day_and_takes_his_gold_once_in_between()
    {
        Reach("mission_8", "season");
        // Leaves exactly 120 gold: the free visit keeps it at 120, and a paid one takes 50.
        Korvane.quitagold(Korvane.gold() - 120);
        OpenChallenge();
        Click("PlayFree");
        Seconds(1);
        Assert.Equal((GamblingController.SceneName, 120), (Scene.Name, Korvane.gold()));

        Pass(20);
        SkipDailyBonus();
        OpenChallenge();
        Scene.Find<GamblingMainMenuUI>().PayForPlay();
        // A double press may charge only once, so 70 is left and not 20.
        Scene.Find<GamblingMainMenuUI>().PayForPlay();
        Seconds(2);
        Assert.Equal((GamblingController.SceneName, 70, true), (Scene.Name, Korvane.gold(), Korvane.hasSpendGoldToPlayGambling));

        // Nearly 44 hours after the free visit there is still no free one, since the paid visit
        // has started the 24 hours anew. The last 0.1 hour completes them.
        Pass(23.9);
        SkipDailyBonus();
        OpenChallenge();
        Assert.Null(ButtonAt("PlayFree"));
        // While the challenge is open, gold can be bought but the VIP button is blocked until
        // Escape.
        Assert.Equal((true, false), (Bar.gold_btn.Usable, Bar.vip_btn.Usable));
        Tap(Key.Escape);
        Assert.True(Bar.vip_btn.Usable);
        Pass(0.1);
        OpenChallenge();
        Assert.NotNull(ButtonAt("PlayFree"));
    }

    [Fact]
    public void Whoever_waits_on_the_hub_until_the_day_is_over_is_let_in_free()
    {
        Reach("mission_8", "season");
        // Writes a visit made just now, without playing one.
        SavedMoment.Write("gamlastimUTC", Clock.UtcNow);
        OpenChallenge();
        Assert.Null(ButtonAt("PlayFree"));

        Pass(24);
        // The buttons have to change on the open panel, without it being opened again.
        Seconds(1.1f);
        Assert.Equal((true, false), (ButtonAt("PlayFree") != null, ButtonAt("PlayPaid") != null));
    }

    [Fact]
    public void A_visit_counts_even_if_the_game_is_killed_during_it()
    {
        StepUp();
        // Nothing has been played or paid yet, so the visit must be saved on the way in.
        Relaunch();
        Assert.Equal(1, Prefs.GetInt(GamblingController.VisitsKey, 0));
    }
}
