/*
 * Places single helper components in a scene, lets some frames pass and reads what they did. They
 * are a path finder that picks a cover, a camera offset for trailers, a free camera, and a falling
 * box that reports its blow.
 */
namespace Halvex.Tests;

public class RigTests : WorldTest
{
    const string Wall = """<object at="0 0 2" layer="Scenery"><BoxCollider size="SIZE 1 0.4"/></object>""";

    [Theory]
    [InlineData("0 0 3, 0 0 -4", 0, 3)]
    [InlineData("0 0 3, 0 0 -4", 6, -4)]
    [InlineData("0 0 3, 0 0 -5", 40, -5)]
    [InlineData("0 0 3", 40, null)]
    [InlineData("", 0, null)]
    public void The_nearest_cover_is_the_one_with_the_shortest_walk(string covers, float wallWidth, int? reached)
    {
        // The wall at z 2 hides the cover at z 3. Without it 3 is nearer than 4; at 6 wide the way
        // round its end is nearly 7 long, so -4 wins; at 40 it cannot be passed between A and B.
        if (wallWidth > 0) Place(Wall.Replace("SIZE", $"{wallWidth}"));
        var study = Place("""
            <object>
              <EnemyPathVisual seeker="#." interpoints="#A #B" unwalkableMask="Scenery" showPathToCover="true" enabled="false"/>
              <object name="A" at="-5 0 -5"/> <object name="B" at="5 0 5"/>
            </object>
            """).Get<EnemyPathVisual>();
        // The component is placed disabled and enabled after this, so it already has its covers
        // when it first runs.
        study.covers = [.. Values.Items(covers).Select(place => Place($"<object at='{place}'/>").Transform)];
        study.Enabled = true;
        Frames(2);
        // An empty or missing path gives null, which stands for no cover reached.
        Assert.Equal(reached, study.pathToCoverFinal is [.., var end] ? Maths.RoundToInt(end.Z) : null);
    }

    [Fact]
    public void A_held_arrow_moves_the_trailers_camera_ten_steps_a_second()
    {
        Place("<object><modo_trailer/></object>");
        Input.Press(Key.Right);
        Seconds(1);
        // Ten steps of 0.1 make about 1; the range forgives a step more or less at the edges of
        // the second.
        Assert.InRange(Korvane.MODE_TRAILER_OFFSET.X, 0.85f, 1.05f);
    }

    [Fact]
    public void The_flying_camera_never_turns_over()
    {
        var camera = Place("<object><Camera/><CameraFPS/></object>");
        Input.Turn(new(0, 900));
        Frames(2);
        // A turn of 900 would go over the top several times; the camera has to stop one degree
        // short of straight up.
        Assert.Equal(1, Vector3.Angle(camera.Transform.Forward, Vector3.Up), 0.1f);
    }

    [Fact]
    public void A_falling_box_tells_what_it_strikes()
    {
        Startup.Enter(Exhibit.Find("Skinning").SceneName, null);
        Seconds(3);
        Assert.StartsWith("25 damage", Scene.Find<BlowCounter>().shown.Text);
        Assert.Null(Scene.Find<TestBox2>());
    }
}
