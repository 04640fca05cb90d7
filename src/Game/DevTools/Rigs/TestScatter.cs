namespace Halvex.Game;

/// Scatters copies of a marker over the ground anew every few seconds, and sends a walker to one of them.
public class TestScatter : Component
{
    const float Interval = 6;

    public float side = 10, minDist = 1.6f;
    public int newpoints = 20;
    public SceneObject marker;
    public Transform walkersTarget;
    public Sketch sketch;

    protected override void OnStarted() => InvokeRepeating(nameof(Scatter), 0, Interval);

    void Scatter()
    {
        Transform.DestroyChildren();
        sketch.Clear();

        Vector3 middle = Transform.Position;
        var square = new Rect(middle.X - side / 2, middle.Z - side / 2, side, side);
        var points = PoissonDiskGenerator.GeneratePoisson(square, minDist, middle, newpoints, sketch);
        foreach (var point in points) marker.Copy(point, Quaternion.Identity, Transform).IsOn = true;
        walkersTarget.Position = Random.Pick(points);
    }
}
