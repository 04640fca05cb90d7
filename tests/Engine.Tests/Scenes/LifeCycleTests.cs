/*
 * Pins down when components are created, enabled, started, run, disabled and destroyed, and in
 * what order, along with copying, finding, parenting and scene changes. Most tests attach Witness
 * components, which write their callbacks into the static Witness.Diary, then advance the world
 * with Frames and compare the diary as one line of text. Reactions set on a witness let a test
 * destroy or change objects in the middle of a callback. Many tests clear the diary after the
 * setup, so that only the calls in question are compared.
 */
namespace Halvex.Tests;

public class LifeCycleTests : WorldTest
{
    /// <summary>
    /// The diary is static and would otherwise still hold the calls of the test before. xUnit runs
    /// the constructor once for each test.
    /// </summary>
    public LifeCycleTests() => Witness.Diary.Clear();

    /// <summary>
    /// Builds a reaction that runs only at the awaited call. It gets the bare name of the call
    /// without the note, so a witness with the note "b:" is still awaited with "ping".
    /// </summary>
    static Action<string> When(string awaited, Action react) => call =>
    {
        if (call == awaited) react();
    };

    [Fact]
    public void Creation_runs_inside_the_call_and_the_start_sees_what_the_creator_set_after_it()
    {
        var witness = new SceneObject().Add<Witness>();
        Assert.Equal("created enabled", Witness.Story);

        // Set after Add has returned, so the prefix is missing from created and enabled and
        // appears from started on. Over two frames the start comes once, before the first frame
        // call.
        witness.Note = "set:";
        Frames(2);
        Assert.Equal("created enabled set:started set:frame set:after set:frame set:after", Witness.Story);
    }

    [Fact]
    public void A_copy_stored_on_is_created_inside_the_call_with_its_fields_and_without_its_parts_that_are_off()
    {
        Place("""
            <object>
              <Witness note="root:"/>
              <object><Witness note="idle:" enabled="false"/></object>
              <object on="false"><Witness note="off:"/></object>
            </object>
            """);
        // A component that is itself disabled is still created, but not enabled. One on an object
        // that is off is not even created.
        Assert.Equal("root:created root:enabled idle:created", Witness.Story);
    }

    [Fact]
    public void A_copy_stored_off_runs_nothing_until_it_is_switched_on()
    {
        var copy = Place("""<object on="false"><Witness/></object>""");
        Frames();
        Assert.Empty(Witness.Diary);

        copy.IsOn = true;
        Assert.Equal("created enabled", Witness.Story);
    }

    /// <summary>
    /// A component runs only while its object is on, parents included, and it is enabled itself.
    /// Here first the pool blocks it and then its own switch, so two frames pass without a start.
    /// </summary>
    [Fact]
    public void The_start_waits_for_both_switches_and_comes_once()
    {
        var pool = new SceneObject { IsOn = false };
        var witness = new SceneObject().Add<Witness>();
        witness.Transform.Parent = pool.Transform;
        Frames();
        // It is already inactive through the pool, so this adds no second disabled to the diary.
        witness.Enabled = false;
        witness.Transform.Parent = null;
        Frames();
        Assert.Equal("created enabled disabled", Witness.Story);

        // The first round brings enabled and the late start. The second brings disabled and
        // enabled again, but no further start.
        for (int i = 0; i < 2; i++)
        {
            witness.Enabled = false;
            witness.Enabled = true;
            Frames();
        }
        Assert.Equal("created enabled disabled enabled started frame after disabled enabled frame after", Witness.Story);
    }

    [Fact]
    public void A_component_destroyed_before_its_start_never_starts()
    {
        new SceneObject().Add<Witness>().Destroy();
        Frames();
        Assert.Equal("created enabled disabled destroyed", Witness.Story);
    }

    /// <summary>
    /// What follows depends on how far the object had come: destroyed in created, it was never
    /// enabled and so gets no disabled either. Destroyed in frame, it gets no after in that same
    /// frame.
    /// </summary>
    [Theory]
    [InlineData("created", "created destroyed")]
    [InlineData("enabled", "created enabled disabled destroyed")]
    [InlineData("started", "created enabled started disabled destroyed")]
    [InlineData("frame", "created enabled started frame disabled destroyed")]
    public void An_object_may_destroy_itself_in_any_callback_and_its_neighbour_goes_on(string when, string story)
    {
        // Made by hand and attached later, because created and enabled already run inside Attach
        // and the reaction has to be in place by then.
        var doomed = new Witness();
        bool returned = false;
        doomed.Reaction = call =>
        {
            if (call != when) return;
            doomed.Object.Destroy();
            // Shows that Destroy returns to the callback that called it, instead of breaking it
            // off.
            returned = true;
        };
        new SceneObject().Attach(doomed);
        new SceneObject().Attach(new Witness { Note = "n:" });
        Frames(2);

        Assert.True(returned);
        Assert.Equal(story, string.Join(' ', Witness.Diary.Where(call => !call.StartsWith("n:"))));
        // Two frames must give the neighbour exactly two calls, neither skipped nor doubled by the
        // removal beside it.
        Assert.Equal(2, Witness.Diary.Count(call => call == "n:frame"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_is_destroyed_while_it_is_being_switched_off_still_stops(bool wholeObject)
    {
        var holder = new SceneObject();
        var first = holder.Add<Witness>();
        var second = holder.Attach(new Witness { Note = "n:" });
        // Either way the second component is destroyed while the first is being told that it is
        // off, which is before its own turn. It must still get disabled and destroyed, once each
        // and in that order.
        Action destroy = wholeObject ? holder.Destroy : second.Destroy;
        first.Reaction = When("disabled", destroy);
        Frames();

        Witness.Diary.Clear();
        holder.IsOn = false;
        Frames();
        Assert.Equal(["n:disabled", "n:destroyed"], Witness.Diary.Where(call => call.StartsWith("n:")));
    }

    [Fact]
    public void A_last_callback_can_save_a_child_but_not_itself()
    {
        var witness = new SceneObject().Add<Witness>();
        var child = new SceneObject("Child", witness.Transform).Attach(new Witness { Note = "child:" });
        var stubborn = new SceneObject().Attach(new Witness { Note = "stubborn:" });
        // Parts are all disabled first and destroyed afterwards, the parent before its child.
        // Freeing the child in the parent's destroyed call therefore comes just in time: it is
        // enabled again and goes on, without a second start.
        witness.Reaction = When("destroyed", () => child.Transform.Parent = null);
        // Enabling itself during its own destruction has no effect: no enabled appears in the
        // diary, and destroyed follows as usual.
        stubborn.Reaction = When("disabled", () => stubborn.Enabled = true);
        Frames();

        Witness.Diary.Clear();
        stubborn.Destroy();
        witness.Object.Destroy();
        Frames();
        Assert.Equal(
            "stubborn:disabled stubborn:destroyed disabled child:disabled destroyed child:enabled child:frame child:after",
            Witness.Story);
    }

    [Theory]
    [InlineData("nothing", "a:ping b:ping c:ping")]
    [InlineData("earlier", "a:ping b:ping c:ping")]
    [InlineData("object", "a:ping b:ping")]
    public void A_message_reaches_each_living_component_once_whatever_a_receiver_destroys(string destroyed, string story)
    {
        var holder = Place("""<object><Witness note="a:"/><Witness note="b:"/><Witness note="c:"/></object>""");
        var witnesses = holder.GetAll<Witness>();
        // Removing a, which has already been served, must not shift the others so that c is passed
        // over.
        if (destroyed == "earlier") witnesses[1].Reaction = When("ping", witnesses[0].Destroy);
        // Here c is destroyed before its turn, so the message must not reach it any more.
        if (destroyed == "object") witnesses[1].Reaction = When("ping", holder.Destroy);

        holder.Send(nameof(Witness.Ping));
        // Leaves out disabled and destroyed, which the reactions also put into the diary.
        Assert.Equal(story, string.Join(' ', Witness.Diary.Where(call => call.EndsWith("ping"))));
    }

    [Fact]
    public void What_is_destroyed_tests_as_none_everywhere_and_what_is_off_exists()
    {
        var parent = new SceneObject();
        var witness = new SceneObject("Child", parent.Transform).Add<Witness>();
        List<Witness> list = [witness];
        // C# picks == by the declared type, so a comparison through the interface would not use
        // the one that treats destroyed objects as null. Live gives the answer for this case.
        IWitness throughInterface = witness;
        parent.IsOn = false;
        Assert.True(witness != null && throughInterface.Live != null);

        parent.Destroy();
        // The references in the list are still there, yet they test as null, and so do the object
        // and transform read through them.
        Assert.True(list[0] == null && list[0].Object == null && list[0].Transform == null && parent == null);
        Assert.Null(throughInterface.Live);
        Assert.Null(Scene.Find<IWitness>(includeOff: true));
    }

    [Fact]
    public void A_frame_runs_in_its_order()
    {
        var witness = new SceneObject().Add<Witness>();
        Frames();
        IEnumerator Say(string word, object? wait)
        {
            yield return wait;
            Witness.Diary.Add(word);
        }

        // Drops the calls of creation and start, so that the diary holds the one frame that is
        // examined.
        Witness.Diary.Clear();
        witness.Reaction = When("step", () => Witness.Diary.Add("step"));
        witness.StartRoutine(Say("end", Wait.EndOfFrame));
        witness.StartRoutine(Say("first", null));
        // A yielded value without a special meaning, like this 7, waits just as null does. The
        // routine goes on in the same round as first, after it in the order of starting.
        witness.StartRoutine(Say("second", 7));
        witness.Invoke(nameof(Witness.Ping), 0);
        Frames();
        Assert.Equal("step frame ping first second after end", Witness.Story);
    }

    [Fact]
    public void An_exception_is_logged_with_its_object_and_the_frame_goes_on()
    {
        // Made before the other one, so an exception that broke off the frame would keep the
        // neighbour from being called.
        new SceneObject("Clumsy").Add<Witness>().Reaction = When("frame", () => throw new InvalidOperationException());
        new SceneObject().Add<Witness>().Note = "n:";
        Frames();
        ExpectError("Clumsy");
        Assert.Contains("n:frame", Witness.Diary);
    }

    [Fact]
    public void A_copy_links_to_its_own_parts_and_carries_what_was_written_into_the_template()
    {
        Resources.AddText("Pair", """
            <object>
              <Witness friend="#Other" things="#Other #." call="#Other.Count(3)"/>
              <object name="Other"><Witness note="other:"/></object>
            </object>
            """);
        var template = Resources.Load<Witness>("Pair")!;
        var outsider = new SceneObject();
        // Written into the loaded template at run time, so it stands in no file. The copy must
        // keep this link as it is, because the outsider is no part of the template.
        template.Things.Add(outsider);

        var copy = template.Copy();
        var other = copy.Transform.Find("Other")!.Object;
        Assert.NotEqual(template.Name, copy.Name);
        Assert.Same(other, copy.Friend!.Object);
        // Links to parts of the template are turned into links to the same parts of the copy, in
        // unchanged order.
        Assert.Equal([other, copy.Object, outsider], copy.Things);

        // Tells the copy's part from the template's: had the call still pointed into the template,
        // the diary would end with other:count3.
        copy.Friend.Note = "mine:";
        copy.Call!.Invoke();
        Assert.Equal("mine:count3", Witness.Diary[^1]);
    }

    [Fact]
    public void Finding_skips_what_is_off_unless_asked()
    {
        var root = Place("""
            <object name="Root">
              <object name="Hidden" on="false"><object name="Deep"><Witness note="1"/></object></object>
              <object name="Shown"><object name="Deep"><Witness note="2"/></object></object>
            </object>
            """);
        Assert.Equal(["2"], Scene.FindAll<Witness>().Select(witness => witness.Note));
        Assert.Equal(["1", "2"], root.GetAllInChildren<Witness>(includeOff: true).Select(witness => witness.Note));
        // Both objects are called Deep, and the one that comes first lies under a parent that is
        // off, so the search has to go on to the second.
        Assert.Equal("2", Scene.FindObject("Deep")!.Get<Witness>()!.Note);
        Assert.Null(Scene.FindObject("Root/Hidden/Deep"));
        Assert.NotNull(Scene.FindObject("Root/Shown/Deep"));
    }

    [Fact]
    public void Parenting_keeps_the_world_pose_or_the_local_one()
    {
        var parent = Place("""<object at="1 2 3" turn="0 90 0" scale="2"/>""").Transform;
        var (kept, carried) = (Place("""<object at="0 0 1"/>""").Transform, Place("""<object at="0 0 1"/>""").Transform);
        kept.Parent = parent;
        carried.SetParent(parent, keepWorldPose: false);

        Assert.True(Vector3.Distance(kept.Position, new(0, 0, 1)) < 1e-5 && Vector3.Distance(kept.Scale, Vector3.One) < 1e-5);
        // The local (0, 0, 1) is doubled to (0, 0, 2), turned by 90 degrees to (2, 0, 0) and moved
        // by (1, 2, 3), which gives (3, 2, 3).
        Assert.True(Vector3.Distance(carried.Position, new(3, 2, 3)) < 1e-5);
        parent.Translate(Vector3.Up);
        Assert.Equal(3, carried.Position.Y, 1e-5);
    }

    [Fact]
    public void A_scene_change_comes_next_frame_in_its_order_and_the_later_load_wins()
    {
        Resources.AddText("Scenes/a", """<scene index="3"><object><Witness note="a:"/></object></scene>""");
        Resources.AddText("Scenes/b", """<scene index="9"><object><Witness note="b:"/></object></scene>""");
        Scene.Load("a");
        Frames();
        var survivor = new SceneObject();
        survivor.SurviveSceneChanges();
        Scene.Loaded += (index, name) => Witness.Diary.Add($"loaded:{name}{index}:{Scene.Name}");

        Witness.Diary.Clear();
        var replaced = Scene.Load("a");
        var load = Scene.LoadAsync("b");
        // Asking for a scene changes nothing yet. The switch happens in the next frame.
        Assert.Empty(Witness.Diary);
        Frames();
        // The old scene is gone before the new one is created. Loaded comes after enabled but
        // before the first start, and Scene.Name already gives the new name by then.
        Assert.Equal("a:disabled a:destroyed b:created b:enabled loaded:b9:b b:started b:frame b:after", Witness.Story);
        Assert.True(load.IsDone && survivor != null);
        // A load that a later one replaces is over without being done, so whoever waits for it
        // must look at IsOver as well.
        Assert.True(replaced is { IsOver: true, IsDone: false });
    }

    [Fact]
    public void A_load_can_hold_back_its_switch_and_a_broken_scene_leaves_the_old_one_standing()
    {
        Resources.AddText("Scenes/a", "<scene><object name=\"Old\"/></scene>");
        // The inner object is not closed, so the text cannot be read. This has to come out before
        // the old scene is taken down.
        Resources.AddText("Scenes/broken", "<scene><object></scene>");
        var load = Scene.Load("a");
        // Still in time after Load, because the switch comes with a later frame at the earliest.
        load.MaySwitch = false;
        Frames(3);
        Assert.False(load.IsDone);

        load.MaySwitch = true;
        Frames();
        Scene.Load("broken");
        Frames();
        ExpectError("Scenes/broken.xml, line 1");
        Assert.NotNull(Scene.FindObject("Old"));
    }
}
