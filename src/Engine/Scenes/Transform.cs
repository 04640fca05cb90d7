/*
 * Keeps local position, rotation and scale as the stored truth, and derives the world matrix and
 * rotation from them and the parent when a reader asks. Changes to local values end in MarkStale,
 * which flags this transform and its descendants; world setters first convert to local values
 * through the parent. Readers of the matrix, rotation or version go through Refreshed, which
 * brings the ancestors up to date first, so a fresh transform has fresh ancestors. Moves in the
 * tree run Detach and then Attach, which keep the parent link, its child list and the scene's
 * roots in step.
 */
namespace Halvex.Engine;

/// An object's place in the tree and in space. World values are computed when they are asked for.
public sealed class Transform : Entity
{
    internal readonly List<Transform> OwnChildren = [];

    Transform? parent;
    Vector3 localPosition;
    Quaternion localRotation = Quaternion.Identity;
    Vector3 localScale = Vector3.One;
    Quaternion rotation;
    Matrix4x4 matrix;
    bool isStale = true;
    int version;

    internal Transform(SceneObject owner)
    {
        Object = owner;
        Transform = this;
    }

    /// The world pose has changed, for the first time since anybody read it.
    public event Action? Moved;

    public Vector3 LocalPosition
    {
        get => localPosition;
        set => SetLocal(value, localRotation);
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set => SetLocal(localPosition, value);
    }

    public Vector3 LocalEulerAngles
    {
        get => localRotation.EulerAngles;
        set => LocalRotation = Quaternion.Euler(value);
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value) return;
            localScale = value;
            MarkStale();
        }
    }

    public Vector3 Position
    {
        get => Matrix.Translation;
        set => LocalPosition = parent?.InverseTransformPoint(value) ?? value;
    }

    public Quaternion Rotation
    {
        get => Refreshed.rotation;
        // The conjugate undoes the parent's turn only for unit quaternions, which is why SetLocal
        // normalizes what it stores.
        set => LocalRotation = parent is null ? value : Quaternion.Conjugate(parent.Rotation) * value.Normalized;
    }

    public Vector3 EulerAngles
    {
        get => Rotation.EulerAngles;
        set => Rotation = Quaternion.Euler(value);
    }

    /// The scale in the world; only approximate below a parent that is both turned and stretched.
    public Vector3 Scale => parent is null ? localScale : parent.Scale * localScale;

    public Vector3 Forward
    {
        get => Rotation * Vector3.Forward;
        set => Rotation = Quaternion.LookRotation(value);
    }

    public Vector3 Right => Rotation * Vector3.Right;
    public Vector3 Up => Rotation * Vector3.Up;

    /// From local space to the world.
    public ref readonly Matrix4x4 Matrix => ref Refreshed.matrix;

    /// Differs whenever the world pose has changed.
    public int Version => Refreshed.version;

    /// Setting it keeps the world pose.
    public Transform? Parent
    {
        get => parent;
        set => SetParent(value, keepWorldPose: true);
    }

    public Transform Root => parent?.Root ?? this;

    /// The live list: walk a copy while moving or destroying children.
    public IReadOnlyList<Transform> Children => OwnChildren;

    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            // The index counts after the removal: among three siblings, 5 is clamped to 2 and
            // means last. A destroyed object may still have a parent that no longer lists it;
            // Remove then fails and nothing is inserted.
            if (Siblings is { } siblings && siblings.Remove(this)) siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
        }
    }

    internal bool IsSceneRoot { get; private set; }

    /// <summary>
    /// Null for an object that has no parent and is no scene root, so that Attach and Detach touch
    /// no list for it.
    /// </summary>
    List<Transform>? Siblings => parent?.OwnChildren ?? (IsSceneRoot ? Scene.Roots : null);

    public void SetLocal(Vector3 position, Quaternion turn)
    {
        // An unchanged pose raises no Moved and leaves the world values of the whole subtree
        // valid.
        if (position == localPosition && turn == localRotation) return;
        localPosition = position;
        if (turn != localRotation) localRotation = turn.Normalized;
        MarkStale();
    }

    public void SetPose(Vector3 position, Quaternion turn) => (Position, Rotation) = (position, turn);

    public void SetParent(Transform? newParent, bool keepWorldPose = true)
    {
        newParent = newParent.Live;
        if (IsDestroyed || ReferenceEquals(newParent, parent)) return;
        // IsChildOf counts the transform itself, so this also refuses it as its own parent. A
        // cycle would make Root and Refresh recurse without end.
        if (newParent?.IsChildOf(this) == true) throw new InvalidOperationException($"{Name} cannot hang under itself.");

        // Read before Detach, while the old parent still contributes to the world pose and Root
        // still leads to the old tree.
        var (position, turn, scale) = (Position, Rotation, Scale);
        bool isInScene = Root.IsSceneRoot;
        Detach();
        Attach(newParent, isInScene);
        if (keepWorldPose)
        {
            SetPose(position, turn);
            // World scale is a product along the parents, so dividing by the new parent's gives
            // the local one: 2 in the world below a parent of 4 becomes 0.5.
            LocalScale = Divide(scale, newParent?.Scale ?? Vector3.One);
        }
        Object.Settle();
    }

    /// True for itself, too.
    public bool IsChildOf(Transform? other) => ReferenceEquals(this, other) || parent?.IsChildOf(other) == true;

    /// A child by its name or by a path "a/b", whether on or off.
    public Transform? Find(string path) => Follow(OwnChildren, path, includeOff: true);

    /// The first descendant of that name, depth first.
    public Transform? FindDeep(string name, bool includeOff = true)
    {
        foreach (var child in OwnChildren)
        {
            // Skipping a child that is off skips its descendants as well.
            if (!includeOff && !child.Object.IsOn) continue;
            if (child.Name == name) return child;
            if (child.FindDeep(name, includeOff) is { } found) return found;
        }
        return null;
    }

    public void LookAt(Vector3 point) => LookAt(point, Vector3.Up);

    public void LookAt(Vector3 point, Vector3 up)
    {
        // A point at the transform's own position gives no direction, so the rotation stays as it
        // is.
        if ((point - Position).Normalized != Vector3.Zero) Rotation = Quaternion.LookRotation(point - Position, up);
    }

    /// About its own axes.
    public void Rotate(Vector3 angles) => LocalRotation *= Quaternion.Euler(angles);

    public void Translate(Vector3 worldOffset) => Position += worldOffset;

    public Vector3 TransformPoint(Vector3 local) => Vector3.Transform(local, Matrix);

    public Vector3 TransformDirection(Vector3 local) => Rotation * local;

    /// <summary>
    /// Undoes Refresh step by step from the root down: offset, then turn, then scale. With local
    /// position 1, no turn and scale 2 on an axis, world 5 becomes (5 - 1) / 2 = 2. It works from
    /// the local values and needs no refreshed matrix.
    /// </summary>
    public Vector3 InverseTransformPoint(Vector3 world)
    {
        var inParent = parent?.InverseTransformPoint(world) ?? world;
        return Divide(Quaternion.Conjugate(localRotation) * (inParent - localPosition), localScale);
    }

    public Vector3 InverseTransformDirection(Vector3 world) => Quaternion.Conjugate(Rotation) * world;

    /// <summary>
    /// Expects a transform that is in no list, as after Detach; an old entry is not removed here.
    /// The parent and IsSceneRoot are set first because Siblings chooses its list by them.
    /// </summary>
    internal void Attach(Transform? newParent, bool isInScene)
    {
        parent = newParent.Live;
        IsSceneRoot = parent is null && isInScene;
        Siblings?.Add(this);
        MarkStale();
    }

    internal void Detach()
    {
        // Has to come before the two resets below, as Siblings finds the list through the values
        // that they clear.
        Siblings?.Remove(this);
        IsSceneRoot = false;
        // A destroyed object still answers where it was.
        if (!IsDestroyed) parent = null;
    }

    /// Each destroyed object still knows its parents, but those no longer know it.
    internal void TakeApart()
    {
        foreach (var child in OwnChildren) child.TakeApart();
        OwnChildren.Clear();
    }

    internal static Transform? Follow(List<Transform> candidates, ReadOnlySpan<char> path, bool includeOff)
    {
        int slash = path.IndexOf('/');
        var name = slash < 0 ? path : path[..slash];
        foreach (var candidate in candidates)
        {
            if (!name.SequenceEqual(candidate.Name) || !(includeOff || candidate.Object.IsOn)) continue;
            if (slash < 0) return candidate;
            // A dead end does not stop the search: if two candidates are called "a" and only the
            // second has a "b", "a/b" is still found.
            if (Follow(candidate.OwnChildren, path[(slash + 1)..], includeOff) is { } found) return found;
        }
        return null;
    }

    Transform Refreshed
    {
        get
        {
            if (isStale) Refresh();
            return this;
        }
    }

    void Refresh()
    {
        matrix = Matrix4x4.CreateFromQuaternion(localRotation);
        // Scaling the rows before the translation is set stretches along the local axes and leaves
        // the offset alone.
        matrix.X *= localScale.X;
        matrix.Y *= localScale.Y;
        matrix.Z *= localScale.Z;
        matrix.Translation = localPosition;
        rotation = localRotation;
        if (parent is not null)
        {
            matrix *= parent.Matrix;
            // Reads the parent's field directly, which is current only because parent.Matrix was
            // asked for just before.
            rotation = parent.rotation * rotation;
        }
        isStale = false;
        // Counts refreshes rather than changes: three moves without a reading in between raise it
        // by one.
        version++;
    }

    void MarkStale()
    {
        // Stopping here is sound because no descendant can be fresh below a stale transform. It
        // also holds Moved to one call until the next reading.
        if (isStale) return;
        isStale = true;
        Moved?.Invoke();
        foreach (var child in OwnChildren) child.MarkStale();
    }

    /// <summary>
    /// An axis divided by zero gives 0 instead of infinity or NaN: (6, 6, 6) by (2, 0, 3) is (3, 0,
    /// 2).
    /// </summary>
    static Vector3 Divide(Vector3 value, Vector3 by) => Vector3.ConditionalSelect(Vector3.IsZero(by), Vector3.Zero, value / by);
}
