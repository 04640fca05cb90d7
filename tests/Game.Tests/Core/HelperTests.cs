/*
 * Covers small helpers that do not depend on each other, from time scaling, pools and schedulers
 * to touches, ranks, easing, time texts and encryption. NewTimeScaling and NewPool build what
 * several tests need; the rest is set up in place. Much of the behaviour hangs on simulated time,
 * so Frames and Seconds move the game on between a call and its check. Changing one of those
 * numbers can put a check on the other side of a deadline.
 */
namespace Halvex.Tests;

public class HelperTests : WorldTest
{
    static TIMESCALING NewTimeScaling() => new SceneObject("Time").Add<TIMESCALING>();

    [Fact]
    public void A_timed_change_waits_in_a_pause_and_then_ends_by_itself()
    {
        var scaling = NewTimeScaling();
        // The last two numbers add up to 0.4 s of running time: after 0.2 + 0.1 s the scale is
        // still 0.2, and after another 0.2 s it is 1.
        scaling.ChangeTimeOn(0.2f, 0.1f, 0.3f);
        // Asked for while the first change is under way, this one must have no effect; otherwise
        // 0.5 would show below.
        scaling.ChangeTimeOn(0.5f, 5);
        Seconds(0.2f);
        Assert.Equal(0.2f, Time.Scale);

        // A pause is a scale of zero set from outside. Two seconds of it would outlast the change,
        // which must neither run out meanwhile nor write over the zero.
        Time.Scale = 0;
        Seconds(2);
        Assert.Equal(0, Time.Scale);

        // Whoever paused puts the old scale back, and the change then goes on with the time it had
        // left.
        Time.Scale = 0.2f;
        Seconds(0.1f);
        Assert.Equal(0.2f, Time.Scale);
        Seconds(0.2f);
        Assert.Equal((1, 0.02f), (Time.Scale, Time.PhysicsStep));
    }

    [Fact]
    public void Slow_motion_outlasts_its_duration_but_not_its_scene()
    {
        var scaling = NewTimeScaling();
        scaling.ActivateSlowMotion(0.1f, 0.5f, 1);
        Seconds(3);
        // Neither the three seconds nor this call ends slow motion. Destroying its object does,
        // and that has to reset the physics step along with the scale.
        scaling.RestoreTime();
        Assert.Equal(0.1f, Time.Scale);
        scaling.Object.Destroy();
        Assert.Equal((1, 0.02f), (Time.Scale, Time.PhysicsStep));
    }

    [Fact]
    public void Slow_motion_that_is_stopped_in_a_pause_does_not_come_back_with_the_game()
    {
        var scaling = NewTimeScaling();
        scaling.ActivateSlowMotion(0.1f, 0, 1);
        Frames();
        Time.Scale = 0;
        // Writing 1 at once would end the pause, so the stop has to be remembered until the scale
        // is no longer zero.
        scaling.StopSlowMotion();
        Frames();
        Assert.Equal(0, Time.Scale);

        // The end of the pause brings back the slow scale it had found, and the next frame must
        // replace it with 1.
        Time.Scale = 0.1f;
        Frames();
        Assert.Equal(1, Time.Scale);
    }

    /// <summary>
    /// Builds a pool whose list has a missing source between two real ones, which must be passed
    /// over. The markup only configures the pool; CreateObjects has to run before the first
    /// Request.
    /// </summary>
    static GameObjectPool NewPool(int size)
    {
        Resources.AddText("Test/A", """<object name="A"/>""");
        Resources.AddText("Test/B", """<object name="B"/>""");
        var pool = Place($"""<object><GameObjectPool PrefabsNames="Test/A, Test/Missing, Test/B" PoolSize="{size}"/></object>""");
        pool.Get<GameObjectPool>().CreateObjects();
        return pool.Get<GameObjectPool>();
    }

    [Fact]
    public void A_pool_uses_its_sources_in_turn_and_has_nothing_after_clearing()
    {
        var pool = NewPool(4);
        string[] names = [pool.Request().Name, pool.Request().Name, pool.Request().Name];
        // Copies are numbered across the sources, so A gets 0 and 2 and B gets 1; the missing
        // source uses up no number.
        Assert.Equal(["PooledObject_A_0", "PooledObject_B_1", "PooledObject_A_2"], names);
        pool.Clear();
        Assert.Throws<InvalidOperationException>(pool.Request);
    }

    [Fact]
    public void A_copy_given_back_twice_while_on_is_not_taken_from_its_next_borrower()
    {
        var pool = NewPool(1);
        var copy = pool.Request();
        copy.IsOn = true;
        // A copy that is still on does not become free at once: the pool waits until it has been
        // switched off.
        pool.Free(copy);
        Seconds(0.1f);
        pool.Free(copy);
        Assert.False(pool.HasFree);

        copy.IsOn = false;
        Seconds(0.15f);
        Assert.Same(copy, pool.Request());
        // Had the second Free queued a return of its own, the copy would become free within this
        // second although it is borrowed again.
        Seconds(1);
        Assert.False(pool.HasFree);
    }

    [Fact]
    public void A_wrapper_takes_one_step_a_frame_and_the_first_at_once()
    {
        var wrapper = new CoroutineWrapper<int>(new[] { 1, 0, 2 }.GetEnumerator(), NewTimeScaling());
        List<(int, bool)> seen = [];
        // Frames runs after the body, so the first reading comes before any frame. The end is
        // noticed only by the step after the last element, hence a fourth reading that repeats 2
        // with Finished set.
        for (int i = 0; i < 4; i++, Frames()) seen.Add((wrapper.Result, wrapper.Finished));
        Assert.Equal([(1, false), (0, false), (2, false), (2, true)], seen);
    }

    /// <summary>
    /// Is done after the given number of runs, and Runs tells how many turns the scheduler gave it.
    /// </summary>
    class Countdown(int turns) : ITask
    {
        public int Runs;

        public TaskState Result => Finished ? TaskState.SUCCESS : TaskState.RUNNING;

        public bool Finished => Runs >= turns;

        public void Run() => Runs++;
    }

    [Fact]
    public void The_scheduler_serves_its_buckets_in_turn_until_their_tasks_are_done()
    {
        var scheduler = new Scheduler(numBuckets: 2, bucketSize: 1);
        Countdown[] tasks = [new(1), new(9), new(9)];
        // Two buckets of one place refuse the third task. ToList enqueues each task right here and
        // once, where a lazy query would do so again at each enumeration.
        Assert.Equal([true, true, false], tasks.Select(scheduler.EnqueueTask).ToList());
        for (int i = 0; i < 6; i++) scheduler.UpdateTasks();
        // Six updates give each bucket three turns. The first task is done after one and its
        // bucket's other turns pass unused, the second runs three times, and the refused one
        // never.
        Assert.Equal([1, 3, 0], tasks.Select(task => task.Runs));
    }

    /// <summary>
    /// One test creates this class from markup, so a new name for it must be entered in that text
    /// too.
    /// </summary>
    public class TouchCounter : Component
    {
        public int Touches;

        public void OnTouchBegan3D() => Touches++;
    }

    [Fact]
    public void A_press_calls_the_named_method_once()
    {
        var counter = new SceneObject("Counter").Add<TouchCounter>();
        var detector = new SceneObject("Detector").Add<DetectTouchCustom>();
        (detector.objTargetType, detector.objfunction) = (nameof(TouchCounter), nameof(TouchCounter.OnTouchBegan3D));
        // There is no release between the two presses, so the second must not count as a new one.
        detector.OnPointerDown(default);
        detector.OnPointerDown(default);
        Assert.Equal(1, counter.Touches);
    }

    [Fact]
    public void A_touch_is_told_to_the_object_that_it_points_at()
    {
        Place("""
            <object>
              <TouchLogic/>
              <object tag="MainCamera"><Camera/></object>
              <object name="Target" at="0 0 5"><BoxCollider size="1 1 1"/></object>
              <object name="Beside" at="9 0 5"><BoxCollider size="1 1 1"/></object>
            </object>
            """);
        var counters = new[] { "Target", "Beside" }.Select(name => Scene.FindObject(name).Add<TouchCounter>()).ToList();
        // The middle of the screen lies on the camera's axis, where Target stands; Beside is nine
        // units off it. The button then stays down for three frames, which still makes one touch.
        Input.MoveMouse(new Vector2(Screen.Width, Screen.Height) / 2);
        Input.Press(Key.MouseLeft);
        Frames(3);
        Assert.Equal([1, 0], counters.Select(counter => counter.Touches));
    }

    [Fact]
    public void Ranked_tiers_go_on_in_steps_past_the_end_of_their_list()
    {
        var tiers = new DataTournamentRankedTier
        {
            rankedtiers_list = [new() { id = 0, minPoints = 10 }, new() { id = 1, minPoints = 100 }],
            Increment = new() { minPoints = 50, reward_cup = 7 },
        };
        // The rank is the highest tier whose minPoints are reached: 99 stays in tier 0 and 100
        // enters tier 1. Having 0 points gives tier 0 as well, although it asks for 10.
        Assert.Equal([0, 0, 1, 1], ((int[])[0, 99, 100, 999]).Select(points => tiers.CalculateRank(points).id));

        // Two steps past tier 1 each add 1 to the id and 50 to the points, 100 to 150 to 200, with
        // the reward taken from Increment.
        var beyond = tiers.CalculateNextRank(tiers.CalculateNextRank(tiers.CalculateRank(100)));
        Assert.Equal((3, 200, 7), (beyond.id, beyond.minPoints, beyond.reward_cup));
        Assert.Equal(150, tiers.CalculatePreviousRank(beyond).minPoints);
        // The lowest tier has none before it and is its own predecessor.
        Assert.Equal(0, tiers.CalculatePreviousRank(tiers.CalculateRank(0)).id);
    }

    [Fact]
    public void A_touch_reaches_the_object_that_it_points_at()
    {
        var counter = Place("""
            <object>
              <Camera/><TouchLogic/>
              <object at="0 0 5"><BoxCollider size="1 1 1"/><TouchCounter/></object>
            </object>
            """).GetInChildren<TouchCounter>();
        // The point near the corner misses the box and the middle hits it, so two taps make one
        // touch.
        foreach (var point in (Vector2[])[new(5, 5), Screen.Size / 2])
        {
            Input.MoveMouse(point);
            Input.Tap(Key.MouseLeft);
            Frames(3);
        }
        Assert.Equal(1, counter.Touches);
    }

    [Fact]
    public void Universal_sampling_stays_inside_the_weights_when_the_last_takes_all()
    {
        // Five are asked of three weights, and each index comes back once: none repeats, and none
        // runs past the last weight.
        Assert.Equal([0, 1, 2], MiscUtils.SUS([0.001f, 0.001f, 100], 5).Order());
        Assert.Equal([0, 1, 2, 3], MiscUtils.SUS([1, 1, 1, 1], 4));
    }

    [Theory]
    [InlineData(EaseFunction.tipoEase.easeOutBack, 1.0877f)]
    [InlineData(EaseFunction.tipoEase.easeInOutBack, 0.5f)]
    [InlineData(EaseFunction.tipoEase.easeOutBounce, 0.7656f)]
    [InlineData(EaseFunction.tipoEase.easeOutElastic, 1.0156f)]
    [InlineData(EaseFunction.tipoEase.spring, 1.051f)]
    public void An_easing_curve_runs_from_zero_to_one(EaseFunction.tipoEase curve, float halfway)
    {
        Assert.Equal(0, EaseFunction.EaseValue(curve, 0), 0.001f);
        // Only the ends are bound to 0 and 1. Between them a curve may overshoot, as easeOutBack
        // does with 1.0877.
        Assert.Equal(halfway, EaseFunction.EaseValue(curve, 0.5f), 0.001f);
        Assert.Equal(1, EaseFunction.EaseValue(curve, 1), 0.001f);
    }

    [Theory]
    [InlineData(-5, "00:00:00", "00:00", "00h:00m:00s")]
    [InlineData(3599, "00:59:59", "59:59", "00h:59m:59s")]
    [InlineData(93_784, "1d 02:03:04", "26:03:04", "26h:03m:04s")]
    public void Countdowns_read_well(long seconds, string withDays, string brief, string lettered)
    {
        // 93,784 seconds are one day (86,400) and 02:03:04. Only this form splits off days; the
        // other two count on to 26 hours. A negative time reads as zero.
        Assert.Equal(withDays, ConvertTime.convertLongToTimeString(seconds));
        Assert.Equal(brief, ConvertTime.convertLongToTimeStringShort(seconds));
        Assert.Equal(lettered, ConvertTime.convertLongToTimeStringText(seconds));
    }

    [Fact]
    public void Dates_and_countdowns_speak_the_games_language()
    {
        LoadLanguage.change_language_to("de");
        Assert.Equal("Sonntag, 27. Dezember 2026, 08:20", DateUtils.LongDateAndTime(new(2026, 12, 27, 8, 20, 0)));
        Assert.Equal("1T 02:03:04", ConvertTime.convertLongToTimeString(93_784));
    }

    [Fact]
    public void A_menu_picture_is_kept_until_a_mission_starts()
    {
        var asset = Asset<Picture>.Parse("Pictures/Heroes/lia");
        var shown = TextureSpriteManager.GetSpriteFromAsset(asset);
        Assert.Same(shown, TextureSpriteManager.GetSpriteFromAsset(asset));
        // Entering a mission empties the cache, so the same asset then gives a new object.
        MenuRoutes.ToMission(MissionsData.Load().MissionsList[0]);
        Assert.NotSame(shown, TextureSpriteManager.GetSpriteFromAsset(asset));
    }

    [Fact]
    public void Saved_times_follow_the_local_wall_clock()
    {
        Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("East", TimeSpan.FromHours(2), "East", "East");
        Clock.UtcNow = new DateTime(2026, 1, 1);
        // The saved seconds hold local time: midnight UTC in a zone two hours ahead reads back as
        // 02:00.
        Assert.Equal(new DateTime(2026, 1, 1, 2, 0, 0), Korvane.from_seconds(Korvane.datetime_now()));
        // The year in the text gives way to that of the clock, and as 2026 has no 29 February the
        // day becomes the 28th. Extra spaces do no harm.
        Assert.Equal(new DateTime(2026, 2, 28, 10, 0, 0), ConvertTime.convertStringDateIgnoreYear(" 29/02/2024  10:00:00"));
    }

    [Fact]
    public void Encryption_needs_its_settings_and_agrees_with_the_standard()
    {
        // Has to come before the settings are made, as it checks that encryption refuses to work
        // without them.
        Assert.Throws<InvalidOperationException>(() => Utils_Quorrel.Encrypt("parcel"));
        Settings.Set("pass_phrase", "nine little lamps");
        Settings.Set("salt", "0102030405060708");
        // The expected text is fixed, so a change in how key or cipher is set up fails here; text
        // encrypted before such a change could no longer be read.
        Assert.Equal("JmfDOxxhvP+jKrzcAWAWAg==", Utils_Quorrel.Encrypt("parcel"));
        Assert.Equal("parcel", Utils_Quorrel.Decrypt("JmfDOxxhvP+jKrzcAWAWAg=="));
    }
}
