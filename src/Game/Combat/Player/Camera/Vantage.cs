namespace Halvex.Game;

/// Finds a place for a camera from which a subject is in plain view. Nobody knows beforehand where the last guard will
/// stand, and he likes to stand behind crates.
static class Vantage
{
    const float TurnStep = 15;
    const float WidestTurn = 135;

    // What a place loses for each degree that it is off the wish, on the other side, and for each hidden spot of the subject.
    const float TurnCost = 1;
    const float TiltCost = 2;
    const float OtherSideCost = 10;
    const float HiddenCost = 150;

    static readonly float[] Tilts = [4, 14, 26, 42];
    static readonly Vector3[] Spots = [new(0, 0, 0), new(0, 0.3f, 0), new(0.45f, 0, 0), new(-0.45f, 0, 0), new(0, -0.35f, 0)];

    /// The direction from the subject to the best place, as (tilt, turn) in degrees. A turn of 0 lies back along `line`,
    /// positive turns to its right. `wish` is where the camera would stand on an empty field.
    public static Vector2 Find(Vector3 subject, Quaternion line, float distance, Vector2 wish, LayerMask obstacles)
    {
        var best = wish;
        float leastCost = float.MaxValue;
        foreach (float tilt in Tilts)
        {
            for (float turn = -WidestTurn; turn <= WidestTurn; turn += TurnStep)
            {
                var angles = new Vector2(tilt, turn);
                float cost = TiltCost * MathF.Abs(tilt - wish.X) + TurnCost * MathF.Abs(MathF.Abs(turn) - MathF.Abs(wish.Y))
                    + (turn * wish.Y < 0 ? OtherSideCost : 0)
                    + HiddenCost * HiddenSpots(subject, Place(subject, line, distance, angles), obstacles);
                if (cost < leastCost) (best, leastCost) = (angles, cost);
            }
        }
        return best;
    }

    public static Vector3 Place(Vector3 subject, Quaternion line, float distance, Vector2 angles) =>
        subject + Quaternion.Euler(angles.X, line.EulerAngles.Y - angles.Y, 0) * Vector3.Back * distance;

    /// The subject's middle counts double, and so does a lens that is pressed against something.
    static int HiddenSpots(Vector3 subject, Vector3 eye, LayerMask obstacles)
    {
        Quaternion view = Quaternion.LookRotation(subject - eye);
        int hidden = Physics.CheckSphere(eye, 0.3f, obstacles) ? 2 : 0;
        foreach (Vector3 spot in Spots)
        {
            if (Physics.Linecast(eye, subject + view * spot, out _, obstacles)) hidden += spot == Vector3.Zero ? 2 : 1;
        }
        return hidden;
    }
}
