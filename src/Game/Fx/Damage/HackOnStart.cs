namespace Halvex.Game;

/// Takes a figure of rigid parts apart at the joint nearest to a hit, and lets the rest fall.
public class HackOnStart : Component
{
    const float FurthestJoint = 10;
    const float CutDelay = 0.1f, SpillDelay = 0.1f;

    static readonly string[] Joints =
    [
        "RightForeArm", "RightUpLeg", "LeftUpLeg", "RightArm", "Spine2", "Spine1", "LeftArm", "Spine", "Neck", "RightFoot",
        "LeftFoot", "LeftForeArm",
    ];

    /// For the faces of a cut.
    public Material? infill;

    public SceneObject? shadowrenderer;

    /// The bones that go limp; when empty, all.
    public List<Transform> Ragbones = [];

    public string bonename = "";

    /// Notes for the level's author; nothing reads them.
    public string jointName = "";
    public bool activarcorte;

    List<Transform>? bones_list;
    Vector3 positionExplosion;
    bool isLimp;

    /// For the `DestructionSimple` of the figure to call by name: it cuts where the last hit landed.
    public void manual_cutter() => manual_cutter(GetInParent<DestructionSimple>()?.LastHitPoint ?? Transform.Position);

    public void manual_cutter(Vector3 positionInWorldSpace)
    {
        if (bones_list == null)
        {
            shadowrenderer.Live?.Destroy();
            bones_list = GetAllInChildren<Transform>().FindAll(bone => Joints.Contains(bone.Name));
            positionExplosion = positionInWorldSpace;
        }
        if (!Enabled) return;

        float Distance(Transform bone) => Vector3.Distance(bone.Position, positionInWorldSpace);
        if (bones_list.MinBy(Distance) is { } nearest && Distance(nearest) < FurthestJoint) bonename = nearest.Name;
        Invoke(nameof(finalcut), CutDelay);
    }

    /// Lets it fall in one piece; it is never cut after that.
    public void cutter()
    {
        GoLimp();
        Enabled = false;
    }

    void finalcut()
    {
        if (!Enabled) return;
        Log.Info("BONE: " + bonename);
        GoLimp();
        string[] severed = bonename switch
        {
            "RightForeArm" or "LeftForeArm" => [bonename, "Spine1"],
            "RightArm" or "LeftArm" => [bonename, "Head"],
            "RightUpLeg" or "LeftUpLeg" => ["LeftUpLeg", "RightUpLeg"],
            _ => [bonename],
        };
        foreach (string joint in severed) LimbCutter.Sever(Transform, joint, infill);
        Invoke(nameof(show_visceras), SpillDelay);
    }

    void show_visceras()
    {
        if (!Enabled) return;
        Resources.Spawn("Prefabs/bloodvisceras", positionExplosion, Quaternion.Identity);
        Enabled = false;
    }

    void GoLimp()
    {
        if (isLimp) return;
        isLimp = true;
        Get<Animator>()?.Enabled = false;
        Object.SetLayerDeep(Layers.Wreckage);
        Ragdoll.Build(Transform);
        foreach (var body in GetAllInChildren<RigidBody>())
            body.IsKinematic |= Ragbones.Count > 0 && !Ragbones.Contains(body.Transform);
    }
}
