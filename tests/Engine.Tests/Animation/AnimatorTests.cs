/*
 * Runs animator controllers and clips, written as XML text, in a simulated world and checks the
 * heights, states, marks and load errors that result. Most tests go through Animated, which
 * registers the shared clips with one controller and places an object that carries a Listener and
 * an Animator. They then set parameters, let time pass and read the animator back. Marks and the
 * Doorman behaviour both write numbers into the Listener's list, so one comparison shows which
 * calls came and in what order.
 */
namespace Halvex.Tests;

public class AnimatorTests : WorldTest
{
    /// The channel ":at.y" of the animated object stands in for a pose.
    const string Clips = """
        <clip name="down" length="1" loop="true"><track field="at.y" curve="0 0"/></clip>
        <clip name="up" length="0.7" loop="true"><track field="at.y" curve="0 1"/></clip>
        <clip name="high" length="1" loop="true"><track field="at.y" curve="0 5"/></clip>
        <clip name="throw" length="1">
          <mark at="0" name="begin"/><mark at="0.5" name="release"/><mark at="1" name="end"/>
        </clip>
        <clip name="steps" length="0.5" loop="true"><mark at="0" call="Note(7)"/></clip>
        """;

    /// <summary>
    /// A curve with the single key "0 5" holds the height 5 throughout, so Aim, which reads that
    /// height, shows how far a fade has come: Down gives 0, Up 1 and High 5. One bool element
    /// declares both names. Up sits in a group, so Down has to address it as "Cover.Up".
    /// </summary>
    const string Cover = """
        <float name="Aim" from=":at.y"/><bool name="IsUp IsHigh"/>
        <layer name="Base Layer">
          <any to="High" when="IsHigh" fade="0.2"/>
          <state name="Down" clip="down"><to state="Cover.Up" when="IsUp" fade="0.2"/></state>
          <group name="Cover"><state name="Up" clip="up"><to state="Down" when="!IsUp" fade="0.2"/></state></group>
          <state name="High" clip="high"/>
        </layer>
        """;

    /// <summary>
    /// Idle has no clip and waits for the trigger. The end mark and the way out both lie at 1, so
    /// this controller also shows whether the last mark is called before the state is left.
    /// </summary>
    const string Thrower = """
        <trigger name="Throw"/>
        <layer name="Base Layer">
          <state name="Idle"><to state="Throw" when="Throw"/></state>
          <state name="Throw" clip="throw" behaviour="Doorman">
            <call mark="begin" method="Note(1)"/><call mark="release" method="Note(2)"/><call mark="end" method="Note(3)"/>
            <to state="Idle" after="1"/>
          </state>
        </layer>
        """;

    public class Listener : Component
    {
        public readonly List<int> Notes = [];
        /// <summary>
        /// Kept apart from the live value, so that a test can tell whether Aim was already up to
        /// date when the after-frame callbacks ran.
        /// </summary>
        public float AimAfterFrame;

        public void Note(int number) => Notes.Add(number);

        /// <summary>
        /// An object with a ClipPlayer and no Animator carries a Listener too; there the value
        /// stays 0.
        /// </summary>
        protected override void OnAfterFrame() => AimAfterFrame = Get<Animator>()?.GetFloat("Aim") ?? 0;
    }

    /// <summary>
    /// Thrower names this class in its behaviour attribute. The notes are negative so that they
    /// can't be mistaken for those of the marks, and the Listener has to sit on the animator's own
    /// object.
    /// </summary>
    public class Doorman : StateBehaviour
    {
        public override void OnEnter(Animator animator) => animator.Get<Listener>()!.Note(-1);

        public override void OnExit(Animator animator) => animator.Get<Listener>()!.Note(-2);
    }

    /// <summary>
    /// The text has to be registered before the object is placed, because the object's Animator
    /// refers to it by name. The attributes go into the object's own tag, for example on="false".
    /// </summary>
    static Animator Animated(string controller, string attributes = "")
    {
        Resources.AddText("Test/Controller", $"<animator>{Clips}{controller}</animator>");
        return Place($"""<object {attributes}><Listener/><Animator controller="Test/Controller"/></object>""").Get<Animator>()!;
    }

    [Fact]
    public void Clips_drive_a_float_to_exactly_their_value_before_the_after_frame_callbacks()
    {
        var animator = Animated(Cover);
        animator.SetBool("IsUp", true);

        // Half of the 0.2 second fade from 0 to 1 gives about 0.5; the range leaves room for whole
        // frames and for the shape of the fade.
        Seconds(0.1f);
        Assert.InRange(animator.GetFloat("Aim"), 0.3f, 0.7f);
        Assert.Equal(animator.GetFloat("Aim"), animator.Get<Listener>()!.AimAfterFrame);
        Assert.True(animator.IsInTransition(0));
        Assert.True(animator.CurrentState(0).Is("Base Layer.Down"));
        Assert.True(animator.NextState(0).Is("Base Layer.Cover.Up"));

        // Now 0.25 seconds have passed, more than the fade takes, so the value must be exactly 1
        // with no rest of Down in it.
        Seconds(0.15f);
        Assert.Equal(1, animator.GetFloat("Aim"));
        Assert.True(animator.CurrentState(0).Is("Base Layer.Cover.Up"));
        Assert.Equal(default, animator.NextState(0));
    }

    [Fact]
    public void A_fade_that_is_cut_short_goes_on_without_a_jump()
    {
        var animator = Animated(Cover);
        animator.SetBool("IsUp", true);
        Seconds(0.1f);
        float before = animator.GetFloat("Aim");

        animator.SetBool("IsHigh", true);
        Frames();

        // Aim was near 0.5. Falling back to Down's 0 would make the difference negative, and
        // jumping to Up's 1 would add about 0.5; both lie outside the range.
        Assert.InRange(animator.GetFloat("Aim") - before, 0, 0.15f);
    }

    [Theory]
    [InlineData(1 / 120f)]
    [InlineData(1 / 30f)]
    [InlineData(0.9f)]
    public void Every_mark_calls_once_and_in_order_at_any_frame_rate(float step)
    {
        var animator = Animated(Thrower);
        animator.SetTrigger("Throw");

        // Advance is called directly to choose the step. At 0.9 there are only five steps, so a
        // single one has to pass several marks. Four seconds also leave time for a second throw,
        // which would show in the notes if the trigger were not used up.
        for (float time = 0; time < 4; time += step) animator.Advance(step);

        Assert.Equal([-1, 1, 2, 3, -2], animator.Get<Listener>()!.Notes);
    }

    [Fact]
    public void A_loop_calls_in_every_round_but_not_while_it_stands_still_or_weighs_nothing()
    {
        var animator = Animated("""<layer name="Legs"><state name="Walk" clip="steps"/></layer>""");
        var notes = animator.Get<Listener>()!.Notes;
        // The clip lasts 0.5 seconds with its mark at 0, so 1.2 seconds hold the starts at 0, 0.5
        // and 1.
        Seconds(1.2f);
        Assert.Equal([7, 7, 7], notes);

        animator.Speed = 0;
        Seconds(1);
        animator.Speed = 1;
        animator.SetLayerWeight("Legs", 0);
        Seconds(1);
        Assert.Equal(3, notes.Count);
    }

    [Fact]
    public void What_is_set_while_the_object_is_off_counts_once_it_is_on()
    {
        var animator = Animated(Thrower, """on="false" """);
        animator.SetTrigger("Throw");
        // Unknown names must not throw, even while the object is off.
        animator.SetFloat("Unknown", 3);
        animator.SetLayerWeight("Unknown", 1);
        Seconds(1);
        Assert.Empty(animator.Get<Listener>()!.Notes);

        animator.Object.IsOn = true;
        // One frame enters Throw and calls the mark at 0; the release at 0.5 is still to come.
        Frames();
        Assert.Equal([-1, 1], animator.Get<Listener>()!.Notes);
    }

    /// <summary>
    /// The first layer gives 1 and X is 2. Half the weight of High's 5 gives 1 + 0.5 * (5 - 1) = 3,
    /// or 1 + 0.5 * 5 = 3.5 when added. A state without a clip leaves the 1 alone. For blend, 2
    /// lies midway between the places 1 and 3, hence midway between the heights 1 and 5; pick takes
    /// one clip whole. The fades of 0 are over within the single frame.
    /// </summary>
    [Theory]
    [InlineData("""<layer name="B" weight="0.5"><state name="S" clip="high"/></layer>""", 3)]
    [InlineData("""<layer name="B" weight="0.5" kind="add"><state name="S" clip="high"/></layer>""", 3.5f)]
    [InlineData("""<layer name="B"><state name="S"/></layer>""", 1)]
    [InlineData("""<layer name="B"><state name="S" clips="down up high" blend="X 0 1 3"/></layer>""", 3)]
    [InlineData("""<layer name="B"><state name="S" clips="down up high" pick="X 0 1 3"/></layer>""", 1)]
    [InlineData("""<layer name="B"><any to="T" when="X>1" fade="0"/><state name="S"/><state name="T" clip="high"/></layer>""", 5)]
    [InlineData("""<layer name="B"><any to="T" when="3>X" fade="0"/><state name="S"/><state name="T" clip="high"/></layer>""", 5)]
    [InlineData("""<layer name="B"><any to="T" when="1>X" fade="0"/><state name="S"/><state name="T" clip="high"/></layer>""", 1)]
    public void A_second_layer_is_laid_over_the_first(string layer, float expected)
    {
        var animator = Animated($"""<float name="X" start="2"/><layer name="A"><state name="S" clip="up"/></layer>{layer}""");
        Frames();
        Assert.Equal(expected, animator.Transform.LocalPosition.Y, 0.001f);
    }

    /// <summary>
    /// Each controller has just one flaw. Loading gives null and reports the complaint, so a
    /// misspelt name shows at once and not when the state is first reached.
    /// </summary>
    [Theory]
    [InlineData("""<state name="S" clip="up"><call mark="release" method="Note"/></state>""", "has no mark \"release\"")]
    [InlineData("""<state name="S" clip="wave"/>""", "no clip \"wave\"")]
    [InlineData("""<state name="S"><to state="Gone"/></state>""", "no state \"Gone\"")]
    [InlineData("""<state name="S"><to state="S" when="Typo"/></state>""", "no parameter \"Typo\"")]
    [InlineData("""<state name="S" sped="2"/>""", "unknown attribute \"sped\"")]
    public void A_controller_that_could_not_work_is_refused_when_it_is_loaded(string state, string complaint)
    {
        Resources.AddText("Test/Controller", $"""<animator>{Clips}<layer name="A">{state}</layer></animator>""");
        Assert.Null(Resources.Load<AnimatorController>("Test/Controller"));
        ExpectError(complaint);
    }

    [Fact]
    public void A_clip_on_plain_objects_plays_forwards_and_back_again()
    {
        Resources.AddText("Test/Open", """
            <clip length="1"><track target="Lid" field="turn.x" curve="0 0, 1 -120"/><mark at="0.5" call="Note(4)"/></clip>
            """);
        var chest = Place("""<object><Listener/><ClipPlayer clips="Test/Open"/><object name="Lid"/></object>""");
        var player = chest.Get<ClipPlayer>()!;
        var lid = chest.Transform.Find("Lid")!;

        // The clip has no name attribute and goes by the last part of its resource path.
        player.Play("Open");
        Seconds(1.1f);
        Assert.False(player.IsPlaying);
        Assert.Equal(0, Quaternion.Angle(lid.LocalRotation, Quaternion.Euler(-120, 0, 0)), 0.1f);

        // Play without a name takes the same clip again, now from its end. At double speed the way
        // back takes 0.5 seconds and passes the mark a second time, hence two notes.
        player.Speed = -2;
        player.Play();
        Seconds(0.6f);
        Assert.Equal(0, Quaternion.Angle(lid.LocalRotation, Quaternion.Identity), 0.1f);
        Assert.Equal([4, 4], chest.Get<Listener>()!.Notes);
    }
}
