/*
 * Checks where boxes end up for given rect texts, window sizes, cameras and parents, and how rows
 * and columns measure themselves. OnCanvas wraps markup in a canvas and BoxOf finds a box in it by
 * name. Sizes are read without running a frame, so the layout must be up to date whenever it is
 * asked. World corners count y upwards from the bottom, while a plain rect counts down from the
 * top left.
 */
namespace Halvex.Tests;

public class LayoutTests : WorldTest
{
    /// <summary>
    /// The window size is static and would leak into the next test, so it is put back after each
    /// one.
    /// </summary>
    public override void Dispose()
    {
        (Screen.Width, Screen.Height) = (Screen.ReferenceWidth, Screen.ReferenceHeight);
        base.Dispose();
    }

    /// <summary>
    /// One scale serves both directions, the smaller of width / 1280 and height / 720. At 2560 x
    /// 1080 it is 1.5, so 'center 0 -100 100 40' lies around (1280, 540 - 150), 150 wide and 60
    /// high. At 1024 x 768 it is 0.8, so the stage is 576 high with 96 free above and below.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, "20 10 100 40", 20, 670, 120, 710)]
    [InlineData(1920, 1080, "bottom-right 20 10 100 40", 1740, 15, 1890, 75)]
    [InlineData(2560, 1080, "center 0 -100 100 40", 1205, 360, 1355, 420)]
    [InlineData(2560, 1080, "top 20 0 * 60", 30, 990, 2530, 1080)]
    [InlineData(1024, 768, "stage", 0, 96, 1024, 672)]
    [InlineData(1024, 768, "fill 10 20 30 40", 8, 32, 1000, 752)]
    public void A_box_keeps_to_its_anchor_at_any_window_size(
        int width, int height, string rect, float left, float bottom, float right, float top)
    {
        (Screen.Width, Screen.Height) = (width, height);
        Vector2[] corners = BoxOf(OnCanvas($"<object name='A' rect='{rect}'/>"), "A").WorldCorners;
        // Corner 0 is the bottom left and corner 2 the top right.
        Assert.Equal(new Vector2(left, bottom), Vector2.Round(corners[0]));
        Assert.Equal(new Vector2(right, top), Vector2.Round(corners[2]));
    }

    [Fact]
    public void A_canvas_under_a_camera_keeps_to_its_view_in_its_own_units_and_goes_off_with_it()
    {
        Box box = BoxOf(OnCanvas("<object name='A' rect='20 10 100 40'><Button/></object>"), "A");
        Camera camera = new SceneObject().Add<Camera>();
        camera.Viewport = new Rect(0.5f, 0, 0.5f, 0.5f);
        Canvas canvas = Scene.Find<Canvas>()!;
        (canvas.Camera, canvas.UnitSize) = (camera, 2);

        // The view covers x 640 to 1280 and y 0 to 360. With units of 2 the box starts at 640 + 40
        // and its top is at 360 - 20.
        Assert.Equal(new Vector2(680, 260), Vector2.Round(box.WorldCorners[0]));
        Assert.Equal(new Vector2(880, 340), Vector2.Round(box.WorldCorners[2]));
        Assert.True(Ui.IsOver(new Vector2(780, 300)));

        camera.Enabled = false;
        Assert.False(Ui.IsOver(new Vector2(780, 300)));
    }

    [Fact]
    public void Setting_the_centre_works_under_a_turned_and_scaled_parent()
    {
        SceneObject root = OnCanvas("<object rect='50 50 200 100' scale='2' turn='0 0 30'><object name='A'/></object>");
        Box box = BoxOf(root, "A");
        box.Center = new Vector2(100, -40);
        // Center counts from the middle of the canvas: 640 + 100 and 360 - 40. The setter has to
        // undo the turn and scale of the parent.
        Assert.Equal(new Vector2(740, 320), Vector2.Round(box.ScreenCenter));
    }

    [Fact]
    public void A_row_knows_its_size_at_once_and_closes_up_when_a_child_goes()
    {
        SceneObject root = OnCanvas("""
            <object name='Row' rect='0 0 auto 30'><Row gap='10' pad='5'/>
              <object name='A' rect='0 0 40 30'/><object name='B' rect='0 0 60 30'/>
            </object>
            """);
        // 5 + 40 + 10 + 60 + 5; without A, its gap goes too and 5 + 60 + 5 remain.
        Assert.Equal(120, BoxOf(root, "Row").Width);
        Assert.Equal(85, BoxOf(root, "B").ScreenCenter.X);

        BoxOf(root, "A").Object.IsOn = false;
        Assert.Equal(70, BoxOf(root, "Row").Width);
        Assert.Equal(35, BoxOf(root, "B").ScreenCenter.X);
    }

    [Fact]
    public void A_column_keeps_its_padding_round_a_spanning_child_and_grows_with_its_text()
    {
        SceneObject root = OnCanvas("""
            <object name='Column' rect='0 0 200 auto'><Column pad='20'/>
              <object name='Text' rect='0 0 * auto'><Label text='One line' size='20' wrap='true'/></object>
            </object>
            """);
        Box text = BoxOf(root, "Text");
        // The star takes what the padding leaves: 200 - 2 * 20.
        Assert.Equal((160, 180), (text.Width, text.WorldCorners[2].X));

        float oneLine = text.Height;
        text.Get<Label>()!.Text = "A text that needs a second line";
        Assert.Equal(2 * oneLine + 40, BoxOf(root, "Column").Height, 0.01);
    }

    [Fact]
    public void An_unknown_anchor_is_refused_with_the_known_ones()
    {
        OnCanvas("<object rect='middle 0 0 1 1'/>");
        // The bad rect doesn't throw from Place; it is logged, and the message must list valid
        // anchors.
        ExpectError("bottom-right");
    }

    static SceneObject OnCanvas(string xml) => Place($"<object><Canvas/>{xml}</object>");

    static Box BoxOf(SceneObject root, string name) => Box.Of(root.Transform.FindDeep(name)!);
}
