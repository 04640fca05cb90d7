namespace Halvex.Engine;

/// Draws a mesh at its object's place.
public class MeshRenderer : Renderer
{
    Bounds bounds;
    (Mesh? Mesh, int MeshVersion, int PoseVersion) boundsOf;

    public Mesh? Mesh { get; set; }

    /// A cheaper mesh for when it looks small.
    public Mesh? FarMesh { get; set; }

    /// In metres at the usual field of view; a zoomed camera sees the near mesh from further away.
    public float FarFrom { get; set; } = 25;

    /// The cheapest mesh, for when it is a few dozen pixels tall.
    public Mesh? DistantMesh { get; set; }

    public float DistantFrom { get; set; } = 25;

    public float MaxDistance { get; set; } = float.MaxValue;

    /// It never moves, so its shadow is drawn once. It gets neither rim light nor gloss.
    public bool IsStatic { get; set; }

    /// For whoever must be found at a glance: haze spares it, it has a rim of light, and a scope sees its shadow.
    public bool StandsOut { get; set; }

    /// Neither shadows nor fixed lamps fall on it.
    public bool IsPlainlyLit { get; set; }

    /// Scales the sky's light on it: less for a loose thing that stands under a roof.
    public float SkyShare { get; set; } = 1;

    /// Differs whenever static scenery has come or gone.
    internal static int SceneryVersion { get; private set; }

    public override Bounds Bounds
    {
        get
        {
            if (Mesh == null) return new(Transform.Position, Vector3.Zero);
            var state = (Mesh, Mesh.Version, Transform.Version);
            if (boundsOf == state) return bounds;
            boundsOf = state;
            return bounds = Mesh.Bounds.Transformed(Transform.Matrix);
        }
    }

    // One forgotten link to a destroyed object would else keep a whole scene's art in memory.
    protected internal override void OnDestroyed() =>
        (Mesh, FarMesh, DistantMesh, SharedMaterial, boundsOf) = (null, null, null, null, default);

    internal Mesh MeshFrom(float distance) =>
        (distance > DistantFrom ? DistantMesh : null) ?? (distance > FarFrom ? FarMesh : null) ?? Mesh!;

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        if (IsStatic) SceneryVersion++;
    }

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        if (IsStatic) SceneryVersion++;
    }
}
