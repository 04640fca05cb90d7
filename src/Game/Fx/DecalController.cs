/*
 * Finds the ground each frame with a ray down from the foot, or from the waist if there is no
 * foot, and puts the shadow there. Lay places it flat, while Drape bends a private copy of the
 * mesh vertex by vertex; OnCreated decides between them by making that copy or not. Both use
 * TurnToSun for direction and length, and ShadeAt to fade with the foot's distance.
 */
namespace Halvex.Game;

/// Keeps a character's soft shadow on the ground under a foot or the waist, turned from the sun and fading as the foot lifts.
public class DecalController : Component
{
    const float DeepestGround = 100;
    const float LongestSunRay = 20;
    const float LeastStretch = 0.3f;

    public LayerMask raycastLayers;
    public Vector3 refSun = new(0, 10, 0);
    public Transform? refPie;
    public Transform? refCintura;
    public Vector3 offsetrefPie;
    public float offset = 0.05f;
    public float multiplierFoot = 1.5f;
    public float multiplierYFoot = -3;

    /// Drapes every vertex of its mesh over the ground instead of lying flat.
    public bool updateVertices;

    Renderer? myrend;
    Mesh? authored, mymesh;

    protected override void OnCreated()
    {
        Transform.Parent = null;
        myrend = Get<Renderer>();
        if (!updateVertices || myrend is not MeshRenderer { Mesh: { } shared } meshRenderer) return;
        // The authored vertices stay untouched as the shape to project from; projecting vertices
        // that were already moved would let the shift add up frame by frame.
        authored = shared;
        meshRenderer.Mesh = mymesh = new([.. shared.Vertices], shared.Indices);
    }

    protected override void OnAfterFrame()
    {
        var reference = refPie.Live ?? refCintura.Live;
        if (reference == null)
        {
            Enabled = Object.IsOn = false;
            return;
        }

        myrend?.Enabled = reference.Object.IsActive;
        if (!reference.Object.IsActive) return;
        if (!Physics.Raycast(reference.Position + Vector3.Up, Vector3.Down, out var ground, DeepestGround, raycastLayers)) return;
        if (mymesh != null) Drape(ground.Point);
        else Lay(ground.Point);
    }

    void Lay(Vector3 ground)
    {
        // Lift and fade are measured from where the shadow lay in the last frame, so this must be
        // read before the move.
        var before = Transform.Position;
        var toSun = TurnToSun(stretch: 0.05f);
        Transform.Position = ground + Vector3.Up * offset;
        if (refPie == null) return;

        var foot = refPie.Position + offsetrefPie;
        Transform.Translate(toSun * (multiplierYFoot * MathF.Max(foot.Y - before.Y, 0)));
        myrend?.Material.Color = ShadeAt(Vector3.Distance(foot, before));
    }

    void Drape(Vector3 ground)
    {
        Transform.Position = ground;
        var toSun = TurnToSun(stretch: 0.25f);
        var lift = Vector3.Up * offset;
        Color? shade = null;
        if (refPie != null)
        {
            lift += toSun * (multiplierYFoot * (refPie.Position.Y - ground.Y));
            shade = ShadeAt(Vector3.Distance(refPie.Position, ground));
        }

        // A vertex whose ray misses takes the landing point of the one before it, or the ground
        // point found below the foot if none has hit yet.
        var landed = ground;
        for (int i = 0; i < mymesh!.Vertices.Length; i++)
        {
            var world = Transform.TransformPoint(authored!.Vertices[i].Position);
            var light = (refSun - world).Normalized;
            if (Physics.Raycast(world + light, -light, out var hit, LongestSunRay, raycastLayers)) landed = hit.Point;
            mymesh.Vertices[i].Position = Transform.InverseTransformPoint(landed + lift);
            if (shade != null) mymesh.Vertices[i].Color = shade.Value;
        }
        mymesh.Changed();
    }

    Vector3 TurnToSun(float stretch)
    {
        var toSun = (refSun - Transform.Position).Flat;
        Transform.Forward = toSun;
        // With a stretch of 0.05, a sun 10 away on the level gives a length of 0.5; nearer than 6
        // it stays at 0.3, and beyond 20 at 1.
        Transform.LocalScale = Transform.LocalScale.WithZ(Math.Clamp(toSun.Length() * stretch, LeastStretch, 1));
        return toSun.Normalized;
    }

    /// <summary>
    /// With a factor of 1.5, a foot 0.2 away gives an alpha of 0.7, and from about 0.67 the shadow
    /// is gone.
    /// </summary>
    Color ShadeAt(float footDistance) => Color.Black.WithAlpha(1 - Maths.Clamp01(footDistance * multiplierFoot));
}
