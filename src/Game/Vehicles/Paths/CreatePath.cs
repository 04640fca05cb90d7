namespace Halvex.Game;

/// Walks an object towards a target: a lead point steps round obstacles, and the object glides after it.
public class CreatePath : Component
{
    const float FollowRate = 5;
    const float ArrivalDistance = 0.1f;
    const float ProbeLength = 1000;

    /// Straight on, to the left, to the right.
    static readonly Vector3[] Steps = [new(0, 0, 1.5f), new(-2.5f, 0, 1), new(2.5f, 0, 1)];

    public Transform tr;
    public Transform Target;
    public LayerMask hitLayers;
    public List<Transform> PathPoints = [];
    public SceneObject objtarget;

    /// A note for the level's author; nothing reads it.
    public bool yahallegado;

    protected override void OnCreated()
    {
        objtarget = new SceneObject("Lead point");
        objtarget.Transform.Position = tr.Position;
    }

    protected override void OnFrame()
    {
        Vector3 lead = objtarget.Transform.Position;
        tr.Position = Vector3.Mix(tr.Position, lead, Time.Delta * FollowRate);
        if (Vector3.Distance(tr.Position, lead) < ArrivalDistance) CalculanuevoTarget();
    }

    protected override void OnDestroyed() => objtarget.Live?.Destroy();

    public void CalculanuevoTarget()
    {
        Transform lead = objtarget.Transform;
        lead.LookAt(Target.Position);
        foreach (Vector3 localStep in Steps)
        {
            Vector3 step = lead.Rotation * localStep;
            if (Physics.Raycast(lead.Position, (step - lead.Up).Normalized, out _, ProbeLength, hitLayers)) continue;
            lead.Position += step;
            return;
        }
        Log.Info("no encuentro camino");
    }
}
