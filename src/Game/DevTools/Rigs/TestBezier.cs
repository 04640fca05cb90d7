/*
 * Builds a looped curve from the points once at the start, then moves a wanted position along it
 * at the given speed while the object follows with a lag.
 */
namespace Halvex.Game;

/// Lets an object trail round the closed curve through some points.
public class TestBezier : Component
{
    const float CatchUpRate = 3;

    public List<Transform> camino = [];
    public float Speed = 2;
    public Transform obj, objpadre;
    public Sketch? sketch;

    List<Vector3> finalPoints;
    List<float> normalizedtime;
    float actualtime, totaltime;
    Vector3 initialpospadre, actualpos;

    protected override void OnStarted()
    {
        finalPoints = Bezier.GetBezierCurve(camino[0].Position, camino, camino[^1].Position, isLoop: true);
        normalizedtime = Bezier.CalculateNormalizedTimes(finalPoints, out float distanceBezier);
        // A curve of 20 metres at a speed of 2 takes 10 seconds for a round.
        totaltime = distanceBezier / Speed;
        initialpospadre = objpadre.Position;
        obj.SetParent(objpadre);
        foreach (var (from, to) in finalPoints.Zip(finalPoints.Skip(1))) sketch?.Line(from, to, Palette.Gold);
    }

    protected override void OnFrame()
    {
        actualtime += Time.Delta;
        var wanted = Bezier.GetPositionInternal(finalPoints, normalizedtime, actualtime / totaltime);
        // At 60 frames a second this closes a twentieth of the gap per frame. The chase starts
        // from the world's origin, as actualpos is not set beforehand.
        actualpos = Vector3.Mix(actualpos, wanted, CatchUpRate * Time.Delta);
        obj.LocalPosition = actualpos - initialpospadre;
        if (actualtime >= totaltime) actualtime = 0;
    }
}
