/*
 * Checks small scene behaviours, such as movers, turners, doors, damage stages, breakable figures
 * and beams, by what they have done after a given time. A test places an object from markup, lets
 * seconds pass, and compares its position, angle or switched-on children with numbers worked out
 * beforehand. Because the markup is parsed by attribute name, renaming a field of a behaviour
 * breaks these tests at run time and not when they are built. Times are chosen to fall in the
 * middle of a movement or just after its end.
 */
namespace Halvex.Tests;

public class BehaviourTests : WorldTest
{
    /// <summary>
    /// A one-second move by 4 along x, shared by the rows and tests below. As a constant it can be
    /// used inside attribute arguments.
    /// </summary>
    const string Slide = "TimeAniPosition='1' target_Position='4 0 0'";

    /// <summary>
    /// The limit is inclusive, so a margin of 0 demands the exact place.
    /// </summary>
    static void AssertNear(string expected, Vector3 actual, float within = 0.1f) =>
        Assert.True(Vector3.Distance(Values.Parse<Vector3>(expected), actual) <= within, $"{actual} is not {expected}");

    /// <summary>
    /// The object starts at 1 2 3, and the target is an offset unless isOffsetPosition is false.
    /// With a delay of 0.5 the move is half done after one second: 1 + 4 * 0.5 = 3. The loop starts
    /// over instead of running back, so at 1.27 seconds x is about 1 + 4 * 0.27, near 2. The
    /// easeOutBack row is past its end of 5 on purpose, and the custom curve is at 3 halfway, which
    /// lifts y from 2 to 5.
    /// </summary>
    [Theory]
    [InlineData($"<ObjectAnimation {Slide} DelayTimeAniPosition='0.5'/>", 1, "3 2 3")]
    [InlineData($"<ObjectAnimation {Slide} isOffsetPosition='false'/>", 2, "4 0 0")]
    [InlineData($"<ObjectAnimation {Slide} _tipoEasePosition='easeOutBack'/>", 0.6f, "5.4 2 3")]
    [InlineData($"<ObjectAnimation {Slide} isLoopPosition='true'/>", 1.27f, "2 2 3")]
    [InlineData($"<ObjectAnimation {Slide} mission_toActivate='another'/>", 1, "1 2 3")]
    [InlineData($"<ObjectAnimation {Slide} isActive='false'/>", 1, "1 2 3")]
    [InlineData("<ObjectAnimation TimeAniPosition='2' _tipoEasePosition='customValues' customCurvePositionY='0 0, 1 6'/>",
        1, "1 5 3")]
    [InlineData("<MissileTrajectory Arc='2' Delay='0'/>", 0.23f, "0 -2 0")]
    [InlineData("<MissileTrajectory Arc='2' Delay='0'/>", 1.2f, "1 2 3")]
    [InlineData("<PerlinOffset RandomMargin='0 0 0' isHideOnTime='false'/>", 2, "0 0 0")]
    [InlineData("<PerlinRandOffset RandomMargin='0.1 0.1 0.1'/>", 2, "1 2 3")]
    [InlineData("<AutoRotate zvalue='90'/>", 2, "1 2 1")]
    public void A_mover_is_at_its_place_in_time(string behaviour, float seconds, string place)
    {
        var moved = Place($"<object at='1 2 3'>{behaviour}</object>");
        Seconds(seconds);
        AssertNear(place, moved.Transform.Position);
    }

    /// <summary>
    /// The object starts at a yaw of 10. RotateTo adds its angle, so 80 ends at 90, while the punch
    /// takes 70 as the final angle itself. The random loop stays at 10 + 30 = 40, however many
    /// rounds fit into three seconds. A turn to 400 degrees is cut to 40 and stands at 20 halfway,
    /// unless isMore360 keeps the full way, which gives 200.
    /// </summary>
    [Theory]
    [InlineData("<RotateTo angulo='0 80 0' tiempo='1' isEaseInOut='true'/>", 0.5f, 33.4f)]
    [InlineData("<RotateTo angulo='0 80 0' tiempo='1'/>", 2, 90)]
    [InlineData("<RotateTo angulo='0 80 0'/>", 1, 10)]
    [InlineData("<RotateWithPunch FinalAngle='0 70 0' Speed='0.1'/>", 1.1f, 70)]
    [InlineData("<RandomRotateLoop AnguloRotateMin='0 30 0' AnguloRotateMax='0 30 0' rotationTime='0.2' TimeLoop='0.1'/>", 3, 40)]
    [InlineData("<RotateTransformSceneController/>", 2, 34)]
    [InlineData("<RotateTransformSceneController mission_toActivate='another'/>", 2, 10)]
    [InlineData("<ObjectAnimation TimeAniRotating='1' initial_rotation='0 0 0' target_rotation='0 400 0'/>", 0.5f, 20)]
    [InlineData("<ObjectAnimation TimeAniRotating='1' initial_rotation='0 0 0' target_rotation='0 400 0' isMore360='true'/>",
        0.5f, 200)]
    public void A_turner_is_at_its_angle_in_time(string behaviour, float seconds, float yaw)
    {
        var turned = Place($"<object turn='0 10 0'>{behaviour}</object>");
        Seconds(seconds);
        Assert.Equal(yaw, turned.Transform.EulerAngles.Y, 1f);
    }

    [Fact]
    public void A_tween_that_was_left_disabled_runs_when_enabled_and_shows_its_end_once_all_parts_are_done()
    {
        var thing = Place($"""
            <object>
              <ObjectAnimation enabled='false' {Slide} TimeAniScale='2' target_scale='3 3 3' obj_show_on_finish='#End'/>
              <object name='End' on='false'/>
            </object>
            """);
        // A whole second passes while disabled, long enough for the move to finish if it ran
        // regardless.
        Seconds(1);
        thing.Get<ObjectAnimation>().Enabled = true;
        // The move takes one second and the scaling two. At 1.5 the place is reached but the end
        // object must still be off, and at 2.1 it is on.
        Seconds(1.5f);
        AssertNear("4 0 0", thing.Transform.Position, 0);
        Assert.False(thing.Transform.Find("End").Object.IsOn);
        Seconds(0.6f);
        Assert.True(thing.Transform.Find("End").Object.IsOn);
    }

    [Fact]
    public void A_scale_animation_plays_once_for_each_enabling()
    {
        var pulse = Place("<object><ScaleAnim target_scale='3 3 3' PingPong='true' PlayOnEnable='true'/></object>")
            .Get<ScaleAnim>();
        Seconds(2.2f);
        // The first run has ended, so this call must do nothing: the scale is still exactly 1 half
        // a second later.
        pulse.Play();
        Seconds(0.5f);
        AssertNear("1 1 1", pulse.Transform.LocalScale, 0);

        (pulse.Enabled, pulse.Enabled) = (false, true);
        // The tuple above assigns from left to right, switching the component off and then on.
        // That allows a new run, which is halfway from 1 to 3 after half a second.
        Seconds(0.5f);
        AssertNear("2 2 2", pulse.Transform.LocalScale);
    }

    [Theory]
    [InlineData(1, "Top")]
    [InlineData(2, null)]
    public void A_lent_object_climbs_and_comes_back(int levels, string? holder)
    {
        var top = Place($"""
            <object name='Top'><object name='Middle' at='0 5 0'>
              <object name='Lent'><SetParent enabled='false' ParentingLevel='{levels}' RestoreOnDisabled='true'/></object>
            </object></object>
            """);
        var lent = top.GetInChildren<SetParent>();
        lent.Enabled = true;
        // One level up from Middle is Top, and two levels up is the scene itself, hence the null
        // parent. The height of 5 shows that the world position is kept when the parent changes.
        Assert.Equal((holder, 5), (lent.Transform.Parent?.Name, lent.Transform.Position.Y));
        lent.Enabled = false;
        Assert.Equal("Middle", lent.Transform.Parent.Name);
    }

    [Fact]
    public void A_timed_door_stops_at_its_full_offsets()
    {
        var door = Place("""
            <object><AperturaPuertas puertaL='#L' puertaR='#R'/><object name='L'/><object name='R' at='0 0 1'/></object>
            """).Get<AperturaPuertas>();
        // At 1.4 seconds the left leaf has not moved yet, and by 2.1 the right one is at its full
        // offset of -6, with its own z of 1 kept.
        Seconds(1.4f);
        AssertNear("0 0 0", door.puertaL.Position, 0);
        Seconds(0.7f);
        Assert.True(door.isOpened);
        AssertNear("-6 0 1", door.puertaR.Position, 0);
    }

    [Fact]
    public void An_automatic_door_shuts_only_behind_the_last_of_its_mask()
    {
        // The clip lifts the leaf to a height of 2, so its height tells whether the door is open.
        Resources.AddText("Test/Lift", "<clip length='0.5'><track target='Leaf' field='at.y' curve='0 0, 0.5 2'/></clip>");
        var door = Place("""
            <object>
              <BoxCollider isTrigger='true'/><ClipPlayer clips='Test/Lift'/>
              <AperturaPuertasTrigger AperturaAnimation='#.' OpenCloseRandom='false'/><object name='Leaf'/>
            </object>
            """);
        SceneObject Visitor(string layer) => Place($"<object layer='{layer}'><SphereCollider isTrigger='true'/></object>");
        float HeightSoon()
        {
            // Longer than the half-second clip, so the leaf has come to rest when it is read.
            Seconds(1.2f);
            return door.Transform.Find("Leaf").Position.Y;
        }

        // Its layer is outside the door's mask, so it must not open it.
        var stranger = Visitor("Props");
        Assert.Equal(0, HeightSoon());
        var (first, second) = (Visitor("Enemies"), Visitor("Enemies"));
        Assert.Equal(2, HeightSoon());
        // The first enemy leaves but the second is still inside, so the door has to stay open.
        stranger.Transform.Position = first.Transform.Position = Vector3.Right * 9;
        Assert.Equal(2, HeightSoon());
        // A visitor that is destroyed inside has to count as gone too, or the door would stay open
        // for good.
        second.Destroy();
        Assert.Equal(0, HeightSoon());
    }

    /// <summary>
    /// Each digit is one of the four stages. Half lost lights one, 0.76 lights three, and a total
    /// loss still leaves the fourth dark.
    /// </summary>
    [Theory]
    [InlineData(0.5f, "1000")]
    [InlineData(0.76f, "1110")]
    [InlineData(1, "1110")]
    public void Damage_lights_its_stages_but_never_the_last(float lost, string lit)
    {
        var machine = Place("""
            <object>
              <ParticlesDamagedController particlesToShow='#A #B #C #D' objsRigidbodyOnDestroyed='#Lid'/>
              <object name='A'/><object name='B'/><object name='C'/><object name='D'/><object name='Lid'/>
            </object>
            """).Get<ParticlesDamagedController>();

        machine.UpdateDamaged(lost, 1);
        // A smaller loss afterwards puts no stage out again. The stored share does fall to 0.1,
        // unless the machine was already destroyed, in which case it stays at 1 and the lid keeps
        // its rigid body.
        machine.UpdateDamaged(0.1f, 1);

        Assert.Equal(lit, string.Concat(machine.particlesToShow.Select(stage => stage.IsOn ? 1 : 0)));
        Assert.Equal(lost >= 1, machine.GetInChildren<RigidBody>() != null);
        Assert.Equal(lost >= 1 ? 1 : 0.1f, machine.porcentageDamaged);
    }

    /// <summary>
    /// Each row gives a point of impact and the parts it must tear off. The last one is far above
    /// the figure, so nothing comes loose.
    /// </summary>
    [Theory]
    [InlineData("0.36 1.2 0", "Spine1 RightForeArm")]
    [InlineData("-0.3 1.5 0", "Head LeftArm")]
    [InlineData("0.1 0.8 0", "LeftUpLeg RightUpLeg")]
    [InlineData("-0.15 0 0", "LeftFoot")]
    [InlineData("0 14 0", "")]
    public void A_dummy_parts_at_the_joints_that_belong_to_the_hit(string hit, string severed)
    {
        Place("<object at='0 -0.5 0'><BoxCollider size='40 1 40'/></object>");
        var dummy = Resources.Spawn<HackOnStart>("Props/TinDummy");
        dummy.manual_cutter(Values.Parse<Vector3>(hit));
        Seconds(3);

        // The first child is the body that remains, and whatever follows it has been torn off.
        var loose = dummy.Transform.Children.Skip(1).ToList();
        Assert.Equal(severed.Split(' ', StringSplitOptions.RemoveEmptyEntries).Order(), loose.Select(part => part.Name).Order());
        // The top of the floor is at 0, so everything must be lying low after three seconds, even
        // where the hit severed nothing.
        Assert.All(dummy.Transform.Children, part => Assert.InRange(part.Position.Y, 0, 0.7f));
        Assert.DoesNotContain(loose, part => part.Get<CharacterJoint>() != null);
        Assert.Equal(8, Scene.FindAll<Art.Scrap>().Count);
    }

    [Fact]
    public void A_figure_and_its_scrap_stay_on_the_train_on_which_it_falls()
    {
        // The train covers 220 in ten seconds, so it is still moving at 22 a second when the test
        // ends after eight.
        var train = Place("""
            <object>
              <MovingGround/><ObjectAnimation TimeAniPosition='10' target_Position='0 0 220'/>
              <BoxCollider center='0 -0.5 0' size='12 1 12'/><object prefab='Props/TinDummy'/>
            </object>
            """);
        Seconds(1);
        train.GetInChildren<HackOnStart>().manual_cutter(train.Transform.Position + Vector3.Up * 1.6f);
        Seconds(7);

        // Distances are taken in the train's own space, where a margin of 5 keeps the parts within
        // its half width of 6.
        Assert.All(Scene.FindAll<RigidBody>(), part =>
            AssertNear("0 0 0", train.Transform.InverseTransformPoint(part.Transform.Position), within: 5));
    }

    [Theory]
    [InlineData(0, 2)]
    [InlineData(8, 8)]
    public void A_beam_keeps_its_first_end_and_goes_on_waving(int segments, int points)
    {
        var beam = Place($"""
            <object>
              <object><LineRenderer/><ElectricBeam Line='#.' Target='#End' Segments='{segments}'/></object>
              <object name='End' at='0 0 5'/>
            </object>
            """).GetInChildren<ElectricBeam>();
        Frames();
        var second = beam.Line.Points[1];
        // The target moves after the first frame, yet the last point of the beam must stay at 0 0
        // 5.
        beam.Target.Position = Vector3.Up;
        Seconds(0.5f);

        Assert.Equal(points, beam.Line.Points.Count);
        AssertNear("0 0 5", beam.Line.Points[^1], 0);
        // With only two points the second is the fixed end, so just the longer beam has an inner
        // point that can wave.
        Assert.Equal(points > 2, beam.Line.Points[1] != second);
    }

    /// <summary>
    /// The digits are the four children in order. Level 1 hides the first and swaps the third for
    /// the cheap one, and level 2 also hides the second, whose levelmin is 2.
    /// </summary>
    [Theory]
    [InlineData(0, "1110")]
    [InlineData(1, "0101")]
    [InlineData(2, "0001")]
    public void The_graphics_level_hides_and_swaps(int level, string shown)
    {
        // Saved before the objects are placed, because no frame runs between placing them and
        // reading what is shown.
        SavedData.SaveInt("LevelGraphics", level);
        var group = Place("""
            <object>
              <object><HideOnLowDEvices HideThis='true'/></object>
              <object><HideOnLowDEvices HideThis='true' levelmin='2'/></object>
              <object><AndroidOptimizer alternativeObject='#Cheap'/></object>
              <object name='Cheap' on='false'/>
            </object>
            """);
        Assert.Equal(shown, string.Concat(group.Transform.Children.Select(child => child.Object.IsOn ? 1 : 0)));
    }
}
