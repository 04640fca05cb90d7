/*
 * Checks the small displays that appear over the world or follow something in it, such as health,
 * points, cover and pressure. Each test spawns a prefab or places a few objects from markup, lets
 * time or frames pass, and reads text, alpha, colour or position. In the markup "#." points to the
 * object itself and "#Name" to a named one.
 */
namespace Halvex.Tests;

public class PopUpTests : WorldTest
{
    /// <summary>
    /// The remaining health is rounded down: a loss of 0.004 leaves 99.6 and shows 99%, and 0.995
    /// leaves 0.5 and shows 0%. In that last case the display is already hidden after four seconds.
    /// </summary>
    [Theory]
    [InlineData(0, "100%", 1)]
    [InlineData(0.004, "99%", 1)]
    [InlineData(0.995, "0%", 0)]
    public void A_machines_health_opens_for_five_seconds_whatever_follows(float lost, string shown, float alpha)
    {
        CanvasEnemy popUp = Resources.Spawn<CanvasEnemy>("KorvanePrefabs/CanvasEnemy")!;
        popUp.updateDamage(lost);
        Seconds(4);
        // A second hit after four seconds must not start the time anew. The display is gone 5.7
        // seconds after the first hit, although only 1.7 have passed since this one.
        popUp.updateDamage(lost);
        Assert.Equal((shown, alpha), (popUp.damage_value_text.Text, popUp.canvasgroup.Alpha));
        Seconds(1.7f);
        Assert.Equal(0, popUp.canvasgroup.Alpha);
    }

    [Fact]
    public void Points_rest_for_two_seconds_fade_and_are_free_again()
    {
        var points = Place("""
            <object><Canvas InWorld="true"/><Group/><Label/><CanvasPuntos number="#." mycanvasgroup="#."/></object>
            """).Get<CanvasPuntos>();
        points.ActivaPuntos("50", Vector3.Zero, null);
        Seconds(2.3f);
        Assert.InRange(points.mycanvasgroup.Alpha, 0.4f, 0.7f);

        // Called in the middle of the fade, so the alpha must jump back to 1 and the two seconds
        // start again.
        points.ActivaPuntos("75", Vector3.Zero, null);
        Seconds(1.9f);
        Assert.Equal((1, false), (points.mycanvasgroup.Alpha, points.isAvailable));
        Seconds(1);
        Assert.Equal((0, true), (points.mycanvasgroup.Alpha, points.isAvailable));
    }

    [Fact]
    public void An_element_drawn_elsewhere_keeps_to_its_origin()
    {
        var moved = Place("""
            <object>
              <Canvas/>
              <object name="Origin" rect="100 100 50 50">
                <Group alpha="0.5"/>
                <object rect="10 10 20 20">
                  <Image/>
                  <CanvasSetOrder vinculado="#Origin" newparent="#Top" isLinkToCanvasGroup="true" canvasgrouplinked="#Origin"/>
                </object>
              </object>
              <object name="Top"/>
            </object>
            """).GetInChildren<CanvasSetOrder>();
        // Measured before the first frame, while the element still sits under Origin. Once it
        // hangs under Top it no longer inherits Origin's place or alpha, so the component has to
        // carry both over.
        Vector2 before = Box.Of(moved).Center;
        Frames();
        moved.vinculado.Center += new Vector2(30, 0);
        Frames();
        Assert.Equal(("Top", 0.5f), (moved.Transform.Parent.Name, moved.Get<Image>().Alpha));
        Assert.Equal(before + new Vector2(30, 0), Box.Of(moved).Center);
    }

    [Fact]
    public void Things_in_the_world_face_their_camera_and_fill_its_view()
    {
        var rig = Place("""
            <object>
              <object name="Eye" at="0 2 0"><Camera fieldOfView="90"/></object>
              <object name="Sign" at="5 2 0"><CanvasLookAt/></object>
              <object name="Veil" at="0 0 10"><AdjustScreen CameraUIString="Missing" AlternativeCameraUIString="Eye"/></object>
            </object>
            """).Transform;
        Frames(3);
        // The sign stands at x 5 and the camera at x 0, so a forward of +1 points away from the
        // camera.
        Assert.Equal(1, rig.Find("Sign").Forward.X, 0.001f);
        Assert.Equal(new Vector3(0, 2, 10), rig.Find("Veil").Position);
        // The veil is 10 away and the field of view is 90 degrees, so the view there is 2 * 10 *
        // tan 45 = 20 high. The expected 21 reaches slightly beyond it.
        Assert.Equal(21, rig.Find("Veil").LocalScale.Y, 0.001f);
    }

    /// <summary>
    /// The fire level lies between 0.82 and 0.83, and the zoom level somewhere between 0.35 and
    /// 0.82.
    /// </summary>
    [Theory]
    [InlineData(0.35f, false, false)]
    [InlineData(0.82f, true, false)]
    [InlineData(0.83f, true, true)]
    public void The_pressure_gauge_darkens_the_levels_that_are_passed(float pressure, bool zooms, bool fires)
    {
        var gauge = Place("""
            <object>
              <Image/><ui3dtouch fillimage="#." ZoomText1="#Zoom" ZoomLine="#Zoom" FireText="#Fire" FireLine="#Fire"/>
              <object name="Zoom"><Image/></object><object name="Fire"><Image/></object>
            </object>
            """).Get<ui3dtouch>();
        gauge.fillimage.Fill = pressure;
        Frames();
        Assert.Equal((zooms, fires), (gauge.ZoomLine.Color.R == 0, gauge.FireLine.Color.R == 0));
    }

    [Fact]
    public void A_destroyed_cover_says_so_for_three_seconds_and_never_again()
    {
        CanvasCobertura popUp = Resources.Spawn<CanvasCobertura>("KorvanePrefabs/CanvasCover")!;
        popUp.updateText(0.5f);
        Seconds(4);
        // 0.99 already counts as destroyed. The later call with 0.2 must not bring the display
        // back.
        popUp.updateText(0.99f);
        Seconds(2.9f);
        Assert.Equal(("NO COVER", 1), (popUp.damage_value_text.Text, popUp.canvasgroup.Alpha));
        Seconds(1);
        popUp.updateText(0.2f);
        Seconds(1);
        Assert.Equal(0, popUp.canvasgroup.Alpha);
    }
}
