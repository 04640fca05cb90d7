namespace Halvex.Game;

/// Turns to a chance angle from its rest pose, waits, and turns to the next: a watching camera, a weather vane.
public class RandomRotateLoop : Component
{
    public Vector3 AnguloRotateMin, AnguloRotateMax;
    public float rotationTime = 2;

    /// A curve that overshoots ends the turn where it first arrives.
    public EaseFunction.tipoEase _tipoEase;

    /// The pause between turns; at 0 there is only one turn.
    public float TimeLoop = 2;

    public float TimeLoopRandomOfsset;

    Quaternion initialRotate, lastRotate, TargetRotate;
    float rotationCounter;
    bool tempStop;

    protected override void OnStarted()
    {
        initialRotate = Transform.LocalRotation;
        UpdateRotation();
    }

    protected override void OnAfterFrame()
    {
        if (tempStop) return;
        rotationCounter += Time.Delta;
        float way = rotationCounter < rotationTime ? EaseFunction.EaseValue(_tipoEase, rotationCounter / rotationTime) : 1;
        Transform.LocalRotation = Quaternion.Mix(lastRotate, initialRotate * TargetRotate, way);
        tempStop = way >= 1;
        if (tempStop && TimeLoop > 0) Invoke(nameof(UpdateRotation), TimeLoop + Random.Fx.Range(0, TimeLoopRandomOfsset));
    }

    void UpdateRotation()
    {
        lastRotate = Transform.LocalRotation;
        var middle = (AnguloRotateMin + AnguloRotateMax) / 2;
        TargetRotate = Quaternion.Euler(middle + Jitter.Within(AnguloRotateMax - middle));
        rotationCounter = 0;
        tempStop = false;
    }
}
