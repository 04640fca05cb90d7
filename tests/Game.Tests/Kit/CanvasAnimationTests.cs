/*
 * Pins down the timing of CanvasAnimation: its delay, easing, loops, finish actions, pause and
 * random variation. Most tests build one animated element with Tween, let time pass and compare
 * the pose and the number of finishes. The tracks for position, scale, rotation and alpha each
 * have their own duration, and the animation is finished when the slowest one is.
 */
namespace Halvex.Tests;

public class CanvasAnimationTests : WorldTest
{
    /// <summary>
    /// Counted by the handler that Tween attaches. xUnit creates a new instance for each case, so
    /// it starts at 0.
    /// </summary>
    int finishes;

    /// <summary>
    /// The middle is read at 1.0 seconds, which is 0.5 of delay and half of the move. Linear gives
    /// 25 of 50; easeOutBack overshoots to about 1.088 of the way, or 54.4. A custom curve supplies
    /// the coordinate itself, 80 and then 10, whatever the target, and finishes even with the loop
    /// set. Without the offset, x is 0 instead of the placed 100.
    /// </summary>
    [Theory]
    [InlineData("", 100, 25, 50)]
    [InlineData("isOffsetPosition='false'", 0, 25, 50)]
    [InlineData("_tipoEasePosition='easeOutBack'", 100, 54.4, 50)]
    [InlineData("_tipoEasePosition='customValues' customCurvePositionY='0 0, 0.5 80, 1 10' isLoopPosition='true'", 100, 80, 10)]
    public void A_move_waits_in_its_start_pose_and_ends_exactly(string settings, float x, double halfway, float end)
    {
        CanvasAnimation tween = Tween($"TimeAniPosition='1' DelayTimeAniPosition='0.5' target_Position='0 50 0' {settings}");
        Seconds(0.4f);
        Assert.Equal(new Vector3(x, 0, 0), tween.Transform.LocalPosition);
        Seconds(0.6f);
        Assert.Equal(halfway, tween.Transform.LocalPosition.Y, 0.2);
        Seconds(1);
        Assert.Equal((new Vector3(x, end, 0), 1), (tween.Transform.LocalPosition, finishes));
    }

    [Fact]
    public void Finish_actions_wait_for_the_slowest_track_and_run_in_order()
    {
        SceneObject root = Place("""
            <object><Group alpha='0' reacts='false'/>
              <CanvasAnimation TimeAniAlpha='0.2' TimeAniScale='1' AffectCanvasGroup='true' interactable_activateOnEnd='true'
                activateCanvasOnFinish='#Next' activateObjectOnFinish='#Next' HideObjectOnFinish='#Old'/>
              <object name='Next' on='false'><CanvasAnimation isActive='false' TimeAniScale='1' initial_scale='3 3 3'/></object>
              <object name='Old'/>
            </object>
            """);
        (Transform next, Transform old) = (root.Transform.Children[0], root.Transform.Children[1]);
        (float, bool, bool, bool)? seen = null;
        // The handler notes the state at the moment it is called, which shows the order: the next
        // object is on and in its start scale of 3, the old one is off, but the group reacts only
        // afterwards.
        root.Get<CanvasAnimation>()!.OnFinished +=
            () => seen = (next.LocalScale.X, next.Object.IsOn, old.Object.IsOn, root.Get<Group>()!.Reacts);

        Seconds(0.9f);
        Assert.Null(seen);
        Seconds(0.2f);
        Assert.Equal((3, true, false, false), seen);
        Assert.True(root.Get<Group>()!.Reacts);
        // The next animation has isActive false, so it runs only because the first one started it.
        // Its own second is over by now.
        Seconds(1.1f);
        Assert.Equal(Vector3.One, next.LocalScale);
    }

    [Fact]
    public void A_looping_fade_goes_back_and_forth_and_never_finishes()
    {
        CanvasAnimation tween = Tween("TimeAniAlpha='1' isLoopAlpha='true'");
        Seconds(0.75f);
        Assert.Equal(0.75, tween.Get<Image>()!.Alpha, 0.03);
        Seconds(1);
        // At 1.75 seconds the fade is three quarters of the way back, so the alpha is 1 - 0.75.
        Assert.Equal(0.25, tween.Get<Image>()!.Alpha, 0.04);
        Assert.Equal(0, finishes);
    }

    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 1)]
    public void Switching_on_again_restarts_it_when_asked(bool restarts, int expected)
    {
        CanvasAnimation tween = Tween($"TimeAniScale='0.1' isActiveOnEnable='{restarts}'");
        Seconds(0.2f);
        tween.Object.IsOn = false;
        tween.Object.IsOn = true;
        Seconds(0.2f);
        Assert.Equal(expected, finishes);
    }

    [Fact]
    public void Pause_holds_it_Reset_brings_the_pose_back_and_Play_only_finishes()
    {
        CanvasAnimation tween = Tween("TimeAniPosition='1' target_Position='60 0 0'");
        Seconds(0.5f);
        tween.Pause();
        Seconds(1);
        Assert.Equal((130, 0), (MathF.Round(tween.Transform.LocalPosition.X), finishes));

        tween.Reset();
        // Play does not run the move again: the element stays at 100 and the finish comes within
        // three frames, though the move takes a second.
        tween.Play();
        Frames(3);
        Assert.Equal((100, 1), (tween.Transform.LocalPosition.X, finishes));
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void Only_a_tween_on_real_time_runs_while_the_game_stands(bool unscaled, int expected)
    {
        Time.Scale = 0;
        CanvasAnimation tween = Tween($"TimeAniRotating='0.1' target_rotation='0 0 90' UseUnScaledTime='{unscaled}'");
        Seconds(0.2f);
        Assert.Equal(expected, finishes);
        // The start pose has a Z angle of 1, not 0, and a tween on game time stays there while the
        // scale is 0.
        Assert.Equal(unscaled ? 90 : 1, tween.Transform.LocalEulerAngles.Z, 0.01);
    }

    /// <summary>
    /// A delay of 0.5 may vary by 0.2 either way, but a delay of 0 stays exactly 0.
    /// </summary>
    [Theory]
    [InlineData(0.5, 0.3, 0.7)]
    [InlineData(0, 0, 0)]
    public void Each_start_varies_the_fade_but_invents_no_delay(double delay, double least, double most)
    {
        CanvasAnimation tween = Tween("TimeAniAlpha='1' DelayTimeAniAlpha_AmplitudDesviacion='0.2'");
        tween.DelayTimeAniAlpha = (float)delay;
        HashSet<float> times = [];
        for (int start = 0; start < 30; start++)
        {
            tween.Starting();
            times.Add(tween.TimeAniAlphaFinal);
            Assert.InRange(tween.TimeAniAlphaFinal, 0.8, 1.2);
            Assert.InRange(tween.DelayTimeAniAlphaFinal, least, most);
        }
        // Some of the 30 random durations may coincide, so not all need to differ.
        Assert.True(times.Count > 20);
    }

    CanvasAnimation Tween(string settings)
    {
        SceneObject element = Place($"<object at='100 0 0'><Image/><CanvasAnimation {settings}/></object>");
        CanvasAnimation tween = element.Get<CanvasAnimation>()!;
        tween.OnFinished += () => finishes++;
        return tween;
    }
}
