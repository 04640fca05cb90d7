/*
 * Checks what helpers around the camera do to it: image filters, depth and shadow textures,
 * monitors, and panels that slide in with a camera of their own. Filters are judged by the list of
 * effects on the camera and by the values on their materials, and textures by the target they set.
 * Panel is the shared markup for the sliding parts, which are run for a few frames or seconds and
 * then measured. Frames must run after placing, as the helpers do part of their work only then.
 */
namespace Halvex.Tests;

public class CameraHelperTests : WorldTest
{
    const string Panel = """
        <object><Canvas/>
          <object name="Panel" rect="center 0 0 320 180" on="false">
            <SplitCamController AnimationPosInitial="900 0 0" CameraObjLinked="#Own"/>
          </object>
          <object name="Sheet" rect="center 0 0 320 180" on="false">
            <CanvasCAnimator _movimiento="fromLeftToRight" myrect_vinculado="#Label"/>
          </object>
          <object name="Label" at="0 30 0" on="false"/>
          <object name="Own" on="false"><Camera/></object>
          <object name="Watcher">
            <DeathCam DeathCamera="#Lens" SplitCanvas="#Sheet"/>
            <object name="Lens"><Camera/></object>
          </object>
        </object>
        """;

    [Theory]
    [InlineData("Orvath_DroneVision")]
    [InlineData("Orvath_MechVision")]
    [InlineData("Orvath_FlashLightVision")]
    [InlineData("PP_NightVision")]
    public void A_vision_works_after_the_grade_sets_every_value_that_its_shader_reads_and_leaves_when_disabled(string kind)
    {
        var holder = Place($"""<object><Camera/><{kind}/><Orvath_LookupFilter lookupTexture="Lookups/Jungle"/></object>""");
        var (camera, vision, grade) = (holder.Get<Camera>(), holder.Get<ImageFilter>(), holder.Get<Orvath_LookupFilter>());
        Frames();
        // The grade comes first even though the markup lists it after the vision, so the order
        // does not follow that of the components.
        Assert.Equal([grade.material, vision.material], camera.Effects);
        Assert.Equal(vision.shader.Text.Contains("Depth(uv)"), camera.ReadsDepth);
        // Collects every name in the shader that begins with an underscore. A value added to a
        // shader but not set on its material makes this fail.
        var names = System.Text.RegularExpressions.Regex.Matches(vision.shader.Text, @"\b_\w+");
        Assert.All(names, name => Assert.True(vision.material.Has(name.Value), name.Value));

        vision.Enabled = false;
        Assert.Equal([grade.material], camera.Effects);
    }

    [Fact]
    public void A_depth_pass_without_a_shader_is_disabled_and_still_switches_the_depth_on()
    {
        var holder = Place("""<object><Camera/><CameraDepthTex depthcam="#."/></object>""");
        Frames();
        // The component switches itself off for lack of a shader, but the camera must still read
        // depth for others that need it.
        Assert.Equal((false, true), (holder.Get<CameraDepthTex>().Enabled, holder.Get<Camera>().ReadsDepth));
        Assert.Empty(holder.Get<Camera>().Effects);
    }

    /// <summary>
    /// A level that was not saved counts as level 1. The other levels take the full size of the
    /// screen.
    /// </summary>
    [Theory]
    [InlineData(null, 256, 256)]
    [InlineData(1, 256, 256)]
    [InlineData(0, 480, 320)]
    [InlineData(2, 480, 320)]
    public void A_monitor_is_halved_at_the_medium_level_only(int? level, int width, int height)
    {
        (Screen.Width, Screen.Height) = (480, 320);
        if (level != null) SavedData.SaveInt("LevelGraphics", level.Value);
        var holder = Place("""
            <object><Camera/><CreateRenderTexture CamaraRender="#." MaterialRender="Materials/Mask"/></object>
            """);
        Frames();
        (Screen.Width, Screen.Height) = (Screen.ReferenceWidth, Screen.ReferenceHeight);

        // Read only after the shared screen size has been put back, so a failing assertion here
        // cannot pass the small size on to other tests.
        var target = holder.Get<Camera>().Target;
        Assert.Equal((width, height), (target.Width, target.Height));
        Assert.Same(target, Resources.Load<Material>("Materials/Mask").Texture);
    }

    [Fact]
    public void A_shadow_camera_maps_its_square_onto_the_texture_and_gets_a_fresh_one_when_switched_on_again()
    {
        var shadows = Place("""
            <object at="5 10 0" turn="90 0 0"><Camera/><GenerateDepthTexture2 depthCamera="#." Far="20" Size="4"/></object>
            """).Get<GenerateDepthTexture2>();
        Frames();
        var first = shadows.depthTexture;
        // The camera looks straight down from 5 10 0 and sees 4 to each side. The point is 2 to
        // the right, giving 0.5 + 2 / 8 = 0.75, and 4 towards the lower edge, giving 0.5 - 4 / 8 =
        // 0. Its depth is 10 of 20, thus 0.5.
        var onMap = Vector3.Transform(new(7, 0, -4), Material.Global.GetMatrix("_depthVPBias"));
        Assert.True(Vector3.Distance(onMap, new(0.75f, 0, 0.5f)) < 0.01f, $"{onMap}");

        shadows.isActive = false;
        Frames();
        Assert.Null(Material.Global.GetTexture("_kkShadowMap"));
        shadows.isActive = true;
        Frames();
        Assert.NotSame(first, shadows.depthCamera.Target);
        Assert.Same(shadows.depthCamera.Target, Material.Global.GetTexture("_kkShadowMap"));
    }

    [Fact]
    public void A_panel_opened_again_while_it_leaves_stays_and_one_long_frame_puts_it_in_its_place()
    {
        var root = Place(Panel);
        // The argument includes children that are switched off, as both panels are at first.
        var (split, sheet) = (root.GetInChildren<SplitCamController>(true), root.GetInChildren<CanvasCAnimator>(true));
        // Five frames are too few for a slide to finish, so each call meets the one before it
        // halfway.
        foreach (var step in (Action[])[split.Activar, split.Desactivar, split.Activar]) RunBriefly(step);
        foreach (var step in (Action[])[sheet.Activar, sheet.Desactivar, sheet.Activar]) RunBriefly(step);
        // Makes every frame count a hundredfold, so a slide that overshoots or a late switch-off
        // from the cancelled exit would show.
        Time.Scale = 100;
        Frames(5);

        Assert.True(split.CameraObjLinked.IsOn && sheet.Object.IsOn);
        Assert.Equal((Vector3.Zero, Vector3.Zero), (split.Transform.LocalPosition, sheet.Transform.LocalPosition));

        static void RunBriefly(Action step)
        {
            step();
            Frames(5);
        }
    }

    [Fact]
    public void A_kill_camera_in_a_canvas_panel_slides_through_with_its_linked_panel_and_is_switched_off()
    {
        var watcher = Place(Panel).GetInChildren<DeathCam>();
        var (sheet, label) = (watcher.SplitCanvas, watcher.SplitCanvas.myrect_vinculado);
        Frames();
        watcher.ActivateDeathCam();
        // The linked label starts shifted to the left with the sheet but keeps its own height of
        // 30.
        Assert.Equal(new Vector3(-180, 30, 0), label.LocalPosition);

        Seconds(0.75f);
        Assert.True(watcher.DeathCamera.IsRunning);
        Assert.Equal(90, sheet.Transform.LocalPosition.X, 15f);
        // The panel is 320 wide on a canvas of 1280, so centred its left edge is at 480 / 1280 =
        // 0.375. The view has to follow the slide: at x = 90 it is at about 0.445.
        Assert.Equal(0.375 + sheet.Transform.LocalPosition.X / 1280, watcher.DeathCamera.Viewport.X, 0.002);
        Seconds(0.4f);
        Assert.False(watcher.DeathCamera.Object.IsOn || sheet.Object.IsOn || label.Object.IsOn);
    }

    [Fact]
    public void A_kill_camera_keeps_a_body_in_view_that_a_blast_has_thrown_away()
    {
        var watcher = Place(Panel).GetInChildren<DeathCam>();
        watcher.Fallen = Place("""<object at="-3 0 1"/>""").Transform;
        Frames();
        watcher.ActivateDeathCam();
        // The body is moved only after the camera has started, so aiming once at the start would
        // not be enough.
        watcher.Fallen.Position = new(-3, 6, 1);
        Frames();

        var lens = watcher.DeathCamera.Transform;
        Assert.Equal(0, Vector3.Angle(lens.Forward, watcher.Fallen.Position - lens.Position), 0.1f);
    }
}
