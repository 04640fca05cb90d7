/*
 * A cycle of delayed calls drives the change: OnCreated books Activar, OnFrame then grows the
 * scale and blends the vertices until TimeToMorph is over and books Reset, and Reset books Activar
 * again. Reset itself touches only the animator, so size and shape stay as they ended until
 * Activar sets Porcentage back to 0. The blend needs a mesh of its own, which TakeMesh builds
 * once, at the first blended frame.
 */
using System.Diagnostics.CodeAnalysis;
using Halvex.Art;

namespace Halvex.Game;

/// A creature that swells into another shape, stands so for a while, and begins again.
public class MorphGeometry : Component
{
    const float SecondsBeforeChange = 3, SecondsOfWrithing = 1.5f, SecondsChanged = 5;
    const float ChangedIdle = 1.5f;

    public SkinnedMeshRenderer meshRenderer;

    /// The two shapes. Without them: the renderer's own, and that one swollen.
    public Mesh mesh01, mesh02;

    public Curve? CurveMorphing;
    public float TimeToMorph = 2;
    public float EscalaAdicionalFinal = 1;

    Animator? anim;
    Mesh? meshf;

    /// Seconds into the change.
    public float Porcentage { get; private set; }

    public bool isActivo { get; private set; }

    public void Activar()
    {
        anim?.SetBool("zombie", true);
        Invoke(nameof(ChangeIdleId), SecondsOfWrithing);
        (isActivo, Porcentage) = (true, 0);
    }

    public void ChangeIdleId() => Settle(ChangedIdle);

    public void Reset()
    {
        Settle(0);
        Invoke(nameof(Activar), SecondsBeforeChange);
    }

    protected override void OnCreated()
    {
        anim = Get<Animator>();
        anim?.SetBool("preStartOk", true);
        Invoke(nameof(Activar), SecondsBeforeChange);
    }

    protected override void OnFrame()
    {
        if (!isActivo) return;
        Porcentage += Time.Delta;
        float share = TimeToMorph > 0 ? Porcentage / TimeToMorph : 1;
        isActivo = share < 1;
        // Booked once per change, since isActivo stops the next frame at the top; this frame still
        // draws the end.
        if (!isActivo) Invoke(nameof(Reset), SecondsChanged);

        float changed = CurveMorphing?.Evaluate(share) ?? share;
        // The scale takes the curve unclamped, while the blend is held within 0 to 1: with the
        // default extra of 1, a curve value of 1.2 gives a scale of 2.2 but stops the vertices at
        // mesh02.
        Transform.LocalScale = new(1 + changed * EscalaAdicionalFinal);
        meshRenderer.Material.SetFloat("_Morphing", share);
        if (meshRenderer.Mesh != null) Blend(Maths.Clamp01(changed));
    }

    void Settle(float idle)
    {
        anim?.SetBool("zombie", false);
        anim?.SetFloat("idleID", idle);
    }

    void Blend(float share)
    {
        if (meshf == null) TakeMesh(meshRenderer.Mesh!);
        var (blended, from, to) = (meshf.Vertices, mesh01.Vertices, mesh02.Vertices);
        // Shapes of unequal length blend only as far as the shortest; vertices beyond it keep
        // their place.
        for (int i = Math.Min(blended.Length, Math.Min(from.Length, to.Length)) - 1; i >= 0; i--)
            blended[i].Position = Vector3.Lerp(from[i].Position, to[i].Position, share);
        meshf.Reshaped();
    }

    /// Not at its creation, since a figure may get its mesh only later.
    [MemberNotNull(nameof(meshf))]
    void TakeMesh(Mesh own)
    {
        mesh01 ??= own.Unpacked;
        mesh02 ??= Swelling.Of(mesh01);
        meshRenderer.Mesh = meshf = new([.. own.Vertices], own.Indices);
        // The blend writes only to meshf, so these would not follow the change.
        meshRenderer.FarMesh = meshRenderer.DistantMesh = null;
        Log.Info($"counter vertices:{meshf.Vertices.Length}");
        if (mesh01.Vertices.Length != meshf.Vertices.Length || mesh02.Vertices.Length != meshf.Vertices.Length)
            Log.Error("el numero de Vertices de los mesh para el morphing no son iguales!");
    }
}
