/*
 * Tests how a path through weighted nodes turns a share from 0 to 1 into a section, a position and
 * a rotation. Along builds the nodes on the z axis from pairs of place and weight.
 */
namespace Halvex.Tests;

public class WaypointPathTests : WorldTest
{
    /// <summary>
    /// The node is turned by as many degrees as its z, so one expected number serves for position
    /// and angle.
    /// </summary>
    static string Marker((float Z, float Weight) node) =>
        $"""<object at="0 0 {node.Z}" turn="0 {node.Z} 0"><JeepPosData ScaleSpeed="{node.Weight}"/></object>""";

    static WaypointPath<JeepPosData>? Along(params (float Z, float Weight)[] nodes) =>
        WaypointPath<JeepPosData>.In(Place($"<object>{string.Concat(nodes.Select(Marker))}</object>"), isLoop: false);

    [Theory]
    [InlineData(-0.1f, 0, 0)]
    [InlineData(0.2f, 0, 5)]
    [InlineData(0.4f, 1, 10)]
    [InlineData(0.7f, 1, 25)]
    [InlineData(1.2f, 1, 40)]
    public void A_nodes_weight_stretches_its_section_but_not_the_curve(float share, int section, float between)
    {
        // The weighted sections measure 10 × 2 = 20 and 30 × 1 = 30, so the first ends at 20 / 50
        // = 0.4. A share of 0.7 is 35, half-way through the second, hence z 25. At ignores the
        // weights and gives 40 × 0.7 = 28.
        var path = Along((0, 2), (10, 1), (40, 1))!;

        Assert.Equal(section, path.calculateIdFirst(share));
        Assert.Equal(between, path.GetPositionInternal(share, section).Z, 0.01f);
        Assert.Equal(between, path.GetRotationInternal(share, section).EulerAngles.Y, 0.1f);
        Assert.Equal(40 * Maths.Clamp01(share), path.At(share).Z, 0.05f);
    }

    [Fact]
    public void Without_two_nodes_that_lie_apart_there_is_no_path()
    {
        Assert.Null(WaypointPath<JeepPosData>.In(null, isLoop: true));
        Assert.Null(Along());
        Assert.Null(Along((3, 1)));
        // Two nodes at one place have no length between them to divide into shares.
        Assert.Null(Along((3, 1), (3, 1)));
    }
}
