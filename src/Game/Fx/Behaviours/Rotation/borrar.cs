namespace Halvex.Game;

/// Creeps towards a pitch in the world, as a sun that sets.
public class borrar : Component
{
    /// Whose pitch it starts from; this object's when empty.
    public Transform? tr;

    public float TargetRotationX;
    public float speed = 0.1f;
    public float ActualRotationX;

    protected override void OnStarted() => ActualRotationX = (tr ?? Transform).EulerAngles.X;

    protected override void OnFrame()
    {
        ActualRotationX = Maths.Lerp(ActualRotationX, TargetRotationX, Time.Delta * speed);
        Transform.EulerAngles = Vector3.Right * ActualRotationX;
    }
}
