/*
 * Pins down when routines, waits and named calls of a component resume, stop or are cancelled, and
 * that per-frame steps do not depend on the frame rate. Most tests start small iterators on a
 * shared owner, move the world on with Frames or Seconds, and then compare the order of names in
 * done or the number of pings in Witness.Diary. The order in done matters as much as its content,
 * since it shows which wait ended first.
 */
namespace Halvex.Tests;

public class RoutineTests : WorldTest
{
    readonly Witness owner;
    readonly List<string> done = [];

    public RoutineTests()
    {
        owner = new SceneObject().Add<Witness>();
        // The diary is static and outlives a test, so pings left by an earlier one would be
        // counted here.
        Witness.Diary.Clear();
    }

    static int Pings => Witness.Diary.Count(call => call == "ping");

    /// <summary>
    /// The wait comes as a function so that it is created when the routine reaches its yield, under
    /// the clock and scale of that moment.
    /// </summary>
    IEnumerator After(Func<object?> wait, string name = "resumed")
    {
        yield return wait();
        done.Add(name);
    }

    [Fact]
    public void The_first_stretch_runs_inside_the_call_and_the_last_value_stays_readable()
    {
        static IEnumerator Answers()
        {
            yield return 1;
            yield return "two";
        }

        var routine = owner.StartRoutine(Answers());
        Assert.Equal(1, routine.Current);
        // The first frame resumes the iterator up to "two", the second runs it off its end.
        Frames(2);
        Assert.True(routine.IsDone);
        Assert.Equal("two", routine.Current);
    }

    [Fact]
    public void Each_wait_follows_its_own_clock()
    {
        // At half speed one game second lasts two real ones, so after 1.1 seconds "real" is
        // through while "game" has counted 0.55. The condition follows at 1.5 and "game" at 2.
        Time.Scale = 0.5f;
        owner.StartRoutine(After(() => Wait.Seconds(1), "game"));
        owner.StartRoutine(After(() => Wait.RealSeconds(1), "real"));
        owner.StartRoutine(After(() => Wait.Seconds(0), "zero"));
        owner.StartRoutine(After(() => Wait.Until(() => Time.Real > 1.5f), "condition"));
        Assert.Empty(done);

        Seconds(1.1f);
        Assert.Equal(["zero", "real"], done);
        Seconds(1);
        Assert.Equal(["zero", "real", "condition", "game"], done);
    }

    [Fact]
    public void A_routine_waits_for_another_also_for_one_that_has_ended()
    {
        Routine? inner = null;
        // The yielded values nest: "outer" waits for a started routine, which itself waits for a
        // bare iterator. They must finish from the inside out, within a single Frames call.
        owner.StartRoutine(After(() => inner = owner.StartRoutine(After(() => After(() => null, "nested"), "inner")), "outer"));
        Frames();
        Assert.Equal(["nested", "inner", "outer"], done);

        owner.StartRoutine(After(() => inner, "late"));
        Frames();
        Assert.Equal("late", done[^1]);
    }

    [Theory]
    [InlineData("disable", true, true)]
    [InlineData("switch off", false, true)]
    [InlineData("switch off and on", false, true)]
    [InlineData("stop all", false, true)]
    [InlineData("destroy", false, false)]
    public void What_ends_routines_and_named_calls(string action, bool routineGoesOn, bool callGoesOn)
    {
        owner.StartRoutine(After(() => null));
        owner.Invoke(nameof(Witness.Ping), 0.01f);
        if (action == "disable") owner.Enabled = false;
        // "switch off and on" matches this line and the next, so the object goes off and comes
        // back before a frame passes. That must not revive the routine, while the named call
        // survives even staying off.
        if (action.StartsWith("switch off")) owner.Object.IsOn = false;
        if (action.EndsWith("on")) owner.Object.IsOn = true;
        if (action == "stop all") owner.StopAllRoutines();
        if (action == "destroy") owner.Object.Destroy();
        Frames(3);
        Assert.Equal((routineGoesOn, callGoesOn), (done.Count == 1, Pings == 1));
    }

    [Fact]
    public void A_routine_that_stops_all_finishes_its_stretch_and_neither_it_nor_its_waiter_resumes()
    {
        IEnumerator Quitter()
        {
            yield return null;
            // Stopping cannot cut off code that is already running, so "stretch" is still added;
            // the routine ends at its next yield.
            owner.StopAllRoutines();
            done.Add("stretch");
            yield return null;
            done.Add("never");
        }

        var quitter = owner.StartRoutine(Quitter());
        new SceneObject().Add<Witness>().StartRoutine(After(() => quitter, "waiter"));
        Frames(4);
        // Stopping a routine that has already been stopped must do no harm, nor keep the owner
        // from starting new ones.
        owner.StopRoutine(quitter);
        owner.StartRoutine(After(() => null, "fresh"));
        Frames();
        Assert.Equal(["stretch", "fresh"], done);
    }

    [Fact]
    public void Named_calls_run_on_the_game_clock_and_are_cancelled_by_name()
    {
        // Within 1.1 seconds the repeating call comes at 0.5, 0.75 and 1.0 and the single one at
        // 0.2, which makes four. The call due at 5 is still pending when CancelInvoke removes it.
        owner.InvokeRepeating(nameof(Witness.Ping), 0.5f, 0.25f);
        owner.Invoke(nameof(Witness.Ping), 0.2f);
        owner.Invoke(nameof(Witness.Ping), 5);
        owner.Invoke("NoSuchMethod", 0);
        owner.Invoke(nameof(Witness.Count), 0);
        Seconds(1.1f);
        Assert.Equal(4, Pings);

        Time.Scale = 0;
        Seconds(1);
        Time.Scale = 1;
        owner.CancelInvoke(nameof(Witness.Ping));
        Seconds(5);
        Assert.Equal(4, Pings);
        Assert.False(owner.IsInvoking());
    }

    [Theory]
    [InlineData(30)]
    [InlineData(120)]
    public void Steps_per_frame_come_out_alike_at_every_rate(int rate)
    {
        // Both amounts are meant per thirtieth of a second: 30 steps of 2 make 60 in one second,
        // and at 120 frames each step is 0.5. A share cannot be divided like that; it has to
        // compound to 0.9 to the power 30 at either rate.
        float walked = 0, left = 1;
        for (int i = 0; i < rate; i++)
        {
            World.Step(1f / rate);
            walked += PerFrame.Step(2);
            left -= left * PerFrame.Share(0.1f);
        }
        Assert.Equal(60, walked, 0.01);
        Assert.Equal(MathF.Pow(0.9f, 30), left, 0.0001);
    }

    [Fact]
    public void A_busy_scene_allocates_nothing_once_it_runs()
    {
        owner.Destroy();
        for (int i = 0; i < 300; i++) new SceneObject().Add<Busy>();
        // Running for a while first keeps one-time allocations, such as those of starting up, out
        // of the measurement.
        Seconds(2);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Seconds(2);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    sealed class Busy : Component
    {
        protected override void OnStarted()
        {
            StartRoutine(Doze());
            Again();
        }

        protected override void OnFrame() => Transform.Rotate(Vector3.Up);

        void Again() => Invoke(nameof(Again), 0.1f);

        static IEnumerator Doze()
        {
            while (true) yield return Wait.Seconds(0.05f);
        }
    }
}
