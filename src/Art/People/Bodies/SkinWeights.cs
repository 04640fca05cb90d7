namespace Halvex.Art;

/// Ties the corners of a shape to bones. A bone of the right side stands for its twin on the left too.
static class SkinWeights
{
    const float Softening = 0.012f;
    const float HalfBack = 0.09f;
    const float MiddleStrip = 0.005f;
    const float ElbowBlend = 0.03f;

    /// Soft parts follow their four nearest bones, but never one across the body's middle. One bone makes a part rigid.
    public static Shape Follow(this Shape shape, params Bone[] bones) => shape.FollowBelow(float.MaxValue, bones);

    public static Shape FollowBelow(this Shape shape, float height, params Bone[] bones) => shape.Change((ref vertex) =>
    {
        if (vertex.Position.Y > height) return;

        Span<float> weights = stackalloc float[bones.Length * 2 + 4];
        Span<Bone> candidates = stackalloc Bone[weights.Length];
        int count = 0;
        foreach (var bone in bones)
        {
            bool isPaired = bone >= Bone.RightShoulder;
            if (!isPaired || vertex.Position.X > -MiddleStrip) candidates[count++] = bone;
            if (isPaired && vertex.Position.X < MiddleStrip) candidates[count++] = bone.On(Skeleton.Left);
        }
        for (int i = 0; i < count; i++) weights[i] = MathF.Pow(DistanceTo(candidates[i], vertex.Position) + Softening, -5);
        SharpenElbow(vertex.Position, candidates[..count], weights);

        weights.Sort(candidates);
        (vertex.Bone0, vertex.Bone1) = ((byte)candidates[^1], (byte)candidates[^2]);
        (vertex.Bone2, vertex.Bone3) = ((byte)candidates[^3], (byte)candidates[^4]);
        var nearest = new Vector4(weights[^1], weights[^2], weights[^3], weights[^4]);
        vertex.Weights = nearest / Vector4.Sum(nearest);
    });

    public static Shape FollowOnly(this Shape shape, byte bone) =>
        shape.Change((ref vertex) => (vertex.Bone0, vertex.Weights) = (bone, Vector4.UnitX));

    /// Adds the mirror image of a shape that was made for the right side.
    public static Shape OnBothSides(this Shape shape) => shape.Add(shape.Copy().Scale(-1, 1, 1));

    /// By distance alone half the arm would follow both of its bones, and bend like a hose.
    static void SharpenElbow(Vector3 point, Span<Bone> bones, Span<float> weights)
    {
        int side = point.X < 0 ? Skeleton.Left : Skeleton.Right;
        var (upper, lower) = (Bone.RightArm.On(side), Bone.RightForeArm.On(side));
        int first = -1, second = -1;
        for (int i = 0; i < bones.Length; i++)
        {
            if (bones[i] == upper) first = i;
            if (bones[i] == lower) second = i;
        }
        if (first < 0 || second < 0) return;

        var along = Vector3.Normalize(Skeleton.Joint(lower) - Skeleton.Joint(upper));
        float share = Maths.SmoothStep(-ElbowBlend, ElbowBlend, Vector3.Dot(point - Skeleton.Joint(lower), along));
        float both = weights[first] + weights[second];
        (weights[first], weights[second]) = (both * (1 - share), both * share);
    }

    static float DistanceTo(Bone bone, Vector3 point)
    {
        // The back counts as a slab and not a line, or the flanks would be nearer to the arms and rise with them.
        if (bone is Bone.Spine or Bone.Spine2) point.X = MathF.Max(0, MathF.Abs(point.X) - HalfBack);
        return Distance.Capsule(point, Skeleton.Joint(bone), EndOf(bone), 0, 0);
    }

    static Vector3 EndOf(Bone bone)
    {
        var joint = Skeleton.Joint(bone);
        return bone switch
        {
            Bone.Hips => new Vector3(0, 0.93f, 0),
            Bone.Spine => new Vector3(0, 1.2f, -0.005f),
            Bone.Spine2 => new Vector3(0, 1.42f, -0.01f),
            Bone.Head => new Vector3(0, 1.75f, 0),
            Bone.LeftShoulder or Bone.RightShoulder => joint with { X = MathF.CopySign(0.15f, joint.X) },
            Bone.LeftHand or Bone.RightHand => joint + new Vector3(MathF.CopySign(0.07f, joint.X), -0.07f, 0),
            Bone.LeftToe or Bone.RightToe => joint + new Vector3(0, 0, 0.055f),
            _ => Skeleton.Joint(bone + 1),
        };
    }
}
