/*
 * Measures the solids that props are built from and the sky light baked around them. One table
 * pairs each maker with the volume worked out by hand, and its names feed two theories: one for
 * closed, outward-facing surfaces, one for packing and unpacking. The sky test stands apart, with
 * three points around a roof and a wall.
 */
using Halvex.Art;
using Shape = Halvex.Art.Shape;

namespace Halvex.Game.Tests;

public class ShapeTests
{
    static readonly Paint Grey = new("808080");

    /// <summary>
    /// The volumes follow from plain geometry: the rod is pi * 1 * 1 * 2 = 6.28, and the hollow
    /// outline is a 2 by 2 square without a 1 by 1 corner, 3, at depth 1.
    /// </summary>
    static readonly Dictionary<string, (Func<Shape> Make, float Volume)> Solids = new()
    {
        ["box"] = (() => Solid.Box(1, 2, 3, 0, Grey), 6),
        ["chamfered box"] = (() => Solid.Box(1, 2, 3, 0.03f, Grey), 6),
        ["mirrored box"] = (() => Solid.Box(1, 2, 3, 0.03f, Grey).Scale(-1, 1, 1), 6),
        ["ball"] = (() => Solid.Ball(1, 40, 20, Grey), 4.19f),
        ["rod"] = (() => Solid.Rod(new(1, 2, 3), new(1, 2, 5), 1, 1, 40, Grey, 0.01f), 6.28f),
        ["hollow outline"] = (() => Solid.Extrude(1, 0.01f, Grey, (0, 0), (0, 2), (1, 2), (1, 1), (2, 1), (2, 0)), 3),
        ["cut plate"] = (() => new Plate(new(2)).CutBothSides(Vector3.UnitY, new(1, 1, 0)).ToShape(0.02f, Grey), 6),
        ["sculpt"] = (() => Sculpt.Make(p => Distance.Sphere(p, default, 1), new(-1.2f), new(1.2f), 0.1f, 600, Grey), 4.19f),
    };

    public static TheoryData<string> Names => [.. Solids.Keys];

    /// A hole or a triangle that faces inwards changes the signed volume, the more so away from the origin.
    [Theory, MemberData(nameof(Names))]
    public void Solids_are_closed_and_face_outwards(string name)
    {
        var shape = Solids[name].Make().Move(7, 5, 3);
        float volume = 0;
        for (int i = 0; i < shape.Indices.Length; i += 3)
        {
            var corners = shape.Indices.Slice(i, 3);
            var (a, b, c) = (shape.Vertices[corners[0]], shape.Vertices[corners[1]], shape.Vertices[corners[2]]);
            var front = Vector3.Cross(b.Position - a.Position, c.Position - a.Position);
            // Each triangle spans a tetrahedron with the origin. Their signed volumes cancel
            // outside the solid, so the sum is its volume.
            volume += Vector3.Dot(a.Position, front) / 6;
            // A triangle without area has a zero cross product and passes; the small margin covers
            // rounding.
            Assert.True(Vector3.Dot(front, a.Normal + b.Normal + c.Normal) >= -1e-6f);
        }
        // Flat facets lie inside a ball and chamfers take off edges, so there is more room below 1
        // than above.
        Assert.InRange(volume / Solids[name].Volume, 0.97f, 1.02f);
    }

    [Theory, MemberData(nameof(Names))]
    public void A_solid_keeps_its_form_when_it_is_packed_as_scenery(string name)
    {
        const float Tolerance = 0.0002f;
        // At 300 from the origin floats are about 0.00003 apart, which still fits within the
        // tolerance.
        var shape = Solids[name].Make().Move(7, 5, 300);

        var unpacked = PackedMesh.Of(shape).Unpack();

        Assert.Equal([.. shape.Indices], unpacked.Indices);
        Assert.Equal(shape.Vertices.Length, unpacked.Vertices.Length);
        for (int i = 0; i < unpacked.Vertices.Length; i++)
        {
            Assert.InRange(Vector3.Distance(shape.Vertices[i].Position, unpacked.Vertices[i].Position), 0, Tolerance);
            Assert.InRange(Vector3.Dot(shape.Vertices[i].Normal, unpacked.Vertices[i].Normal), 0.98f, 1.02f);
        }
    }

    [Fact]
    public void The_sky_is_hidden_under_a_roof_halved_beside_a_wall_and_open_elsewhere()
    {
        var roof = Solid.Box(8, 0.1f, 8, 0, Grey).Move(-30, 0.5f, 0);
        var wall = Solid.Box(1, 12, 24, 0, Grey).Move(30, 6, 0);
        // The wall is 1 thick around x = 30, so the point at 29.2 is 0.3 from its face and loses
        // about half the sky.
        Ray[] points = [.. new[] { -30, 29.2f, -15 }.Select(x => new Ray(new Vector3(x, 0, 0), Vector3.UnitY))];

        var open = new SkyBake { Texel = 0.1f }.Measure([roof, wall], roof.Bounds.Including(wall.Bounds), points);

        Assert.InRange(open[0], 0, 0.1f);
        Assert.InRange(open[1], 0.4f, 0.65f);
        Assert.InRange(open[2], 0.95f, 1);
    }
}
