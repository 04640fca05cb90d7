namespace Halvex.Tests;

public class FrontFacesTests
{
    static readonly Vector3[] Corners = [new(-1, -1, 0), new(-1, 1, 0), new(1, 1, 0)];

    [Theory]
    [InlineData(0, 0, -10, true)]
    [InlineData(0, 0, 10, false)]
    [InlineData(50, 0, -0.1f, true)]
    // Whoever stands here may see the front after another step, for which nothing is chosen anew.
    [InlineData(50, 0, 1, true)]
    public void Leaves_out_only_what_faces_away_from_all_places_near_the_eye(float x, float y, float z, bool isChosen)
    {
        var mesh = new Mesh([.. Corners.Select(corner => new Vertex(corner, Vector3.Back, Color.White))], [0, 1, 2]);
        var front = new FrontFaces(mesh, [7, 8, 9]);

        int[] expected = isChosen ? [7, 8, 9] : [];
        Assert.Equal(expected, front.Choose(new(x, y, z)).ToArray());
    }
}
