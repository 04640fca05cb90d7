/*
 * Checks what light and air reach a given place, for atmospheres, fixed lamps baked into a
 * LampGrid, and the pool of a single lamp. Scenes are placed as text and then sampled at points. A
 * LampGrid has to be updated after lamps change before its light is read.
 */
namespace Halvex.Tests;

public class LightTests : WorldTest
{
    const string RedLamp = """<Lamp isFixed="true" light="4 0 0" radius="6" """;

    /// <summary>
    /// Turned by 90 degrees, the room reaches 10 along z and 3 along x, so z = 9 is inside. At x =
    /// 4 the eye is 1 outside, half the threshold of 2, which gives the middle of 3 and 1 and half
    /// the wetness. At x = 9 only the outside counts.
    /// </summary>
    [Theory]
    [InlineData("0 0 0", 3, 0)]
    [InlineData("0 0 9", 3, 0)]
    [InlineData("4 0 0", 2, 0.5f)]
    [InlineData("9 0 0", 1, 1)]
    public void A_room_holds_within_its_turned_box_blends_at_its_threshold_and_keeps_the_weather_out(
        string eye, float exposure, float wet)
    {
        Place("""<object turn="0 90 0"><Atmosphere room="20 4 6" threshold="2" exposure="3"/></object>""");
        Place("""<object><Atmosphere exposure="1"/><Weather wet="1"/></object>""");

        var air = Atmosphere.At(Values.Parse<Vector3>(eye));
        Assert.Equal(exposure, air.Exposure, 0.01);
        Assert.Equal(wet, air.Wet, 0.01);
    }

    [Fact]
    public void A_later_atmosphere_fades_in_and_leaves_the_earlier_one_as_it_was()
    {
        Place("""<object><Atmosphere sun="2 2 2"/><Weather overcast="1"/></object>""");
        float dimmed = Atmosphere.At(default).Sun.X;
        Assert.InRange(dimmed, 0.1f, 1);

        var blackout = Place("""<object><Atmosphere sun="0 0 0" fadeIn="1"/></object>""");
        Seconds(0.5f);
        // Halfway through the fade, half of the earlier sun is left. Once the blackout is off, the
        // value must match without any tolerance.
        Assert.Equal(dimmed / 2, Atmosphere.At(default).Sun.X, 0.02);
        blackout.IsOn = false;
        Assert.Equal(dimmed, Atmosphere.At(default).Sun.X);
    }

    /// <summary>
    /// The lamp is at x = 0, the lit point at x = 3 and the obstacle midway. A wall 8 wide blocks
    /// the light, while a trigger or a post 1 wide does not. The unturned cone points along z, so
    /// the point lies 90 degrees off its axis, far beyond the half angle of 30.
    /// </summary>
    [Theory]
    [InlineData("", "", true)]
    [InlineData("", """<BoxCollider size="0.3 8 8"/>""", false)]
    [InlineData("", """<BoxCollider size="0.3 8 8" isTrigger="true"/>""", true)]
    [InlineData("", """<BoxCollider size="1 8 1"/>""", true)]
    [InlineData("cone='60'", "", false)]
    public void A_fixed_lamp_is_stopped_by_walls_and_by_its_cone_but_not_by_posts(string cone, string between, bool isLit)
    {
        Place($"<object at='0 2 0'>{RedLamp}{cone}/></object>");
        Place($"<object at='1.5 2 0'>{between}</object>");
        Place("""<object at="0 -0.5 0"><BoxCollider size="30 1 30"/></object>""");
        var lit = new LampGrid().Update()!;

        Assert.Equal(isLit, lit.LightAt(new(3, 2, 0)).X > 1);
        Assert.True(lit.LightAt(new(0, 0.4f, 4.6f)).X > 0, "The floor shadows itself at a flat angle.");
        // The floor's top is at y = 0, so this point is beneath it and must get nothing.
        Assert.Equal(Vector3.Zero, lit.LightAt(new(0, -1, 0)));
    }

    [Fact]
    public void Switching_a_fixed_lamp_changes_its_own_pool_only_and_a_new_one_may_lie_outside_the_grid()
    {
        var first = Place($"<object>{RedLamp}/></object>");
        Place("""<object at="0 0 8"><Lamp isFixed="true" light="0 4 0" radius="6"/></object>""");
        // The point is 4 from both lamps, within the radius of each, and red and green keep their
        // shares apart in X and Y.
        var (grid, between) = (new LampGrid(), new Vector3(0, 0, 4));
        var both = grid.Update()!.LightAt(between);
        Assert.True(both is { X: > 0.5f, Y: > 0.5f });

        first.IsOn = false;
        Assert.Equal(both.WithX(0), grid.Update()!.LightAt(between));

        // This lies far beyond what the first two lamps reach, so the same grid has to grow and
        // still keep the green light.
        Place($"<object at='40 0 0'>{RedLamp}/></object>");
        var all = grid.Update()!;
        Assert.True(all.LightAt(new(40, 0, 0)).X > 3);
        Assert.True(all.LightAt(between).Y > 0.5f);
    }

    [Fact]
    public void A_mesh_is_spared_the_light_of_a_cone_that_passes_it_by_but_never_of_one_that_falls_on_it()
    {
        var pool = Place("""<object turn="0 90 0"><Lamp radius="10" cone="40"/></object>""").Get<Lamp>()!.Pool;
        int spared = 0;
        for (int i = 0; i < 5000; i++)
        {
            var half = new Vector3(Random.Range(0.1f, 2), Random.Range(0.1f, 2), Random.Range(0.1f, 2));
            var box = new Bounds(Random.InUnitSphere * 12, half * 2);
            var place = box.Center + half * new Vector3(Random.Range(-1f, 1), Random.Range(-1f, 1), Random.Range(-1f, 1));
            // Worked out independently of Touches: within the radius and within 20 degrees, half
            // of the cone, of the axis that the turn lays along x.
            bool isLit = place.Length() < 10 && Vector3.Angle(Vector3.Right, place) < 20;
            if (!pool.Touches(box)) spared++;
            Assert.False(isLit && !pool.Touches(box), $"{box} is lit at {place}.");
        }
        // Touches may err by keeping a dark box, never by sparing a lit one. This count stops it
        // from passing by keeping them all.
        Assert.True(spared > 3500, $"Only {spared} of 5000 boxes are spared.");
    }
}
