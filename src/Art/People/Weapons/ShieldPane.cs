/*
 * Gives its object a mesh for the frame and hangs a child beneath it for the glass, which needs a
 * material of its own and casts no shadow. Both are made once, in OnCreated, from Size and
 * HasStripe, so these must be set before then.
 */
namespace Halvex.Art;

/// One clear pane of a guard's shield in its dark frame, facing +z.
public class ShieldPane : Component
{
    const float Rim = 0.035f;
    const float StripeHeight = 0.13f;

    static readonly Paint Steel = new("34383C", Detail.Metal, 0.4f);
    static readonly Paint Stripe = new("BE3D28", gloss: 0.3f);
    static readonly Paint Clear = new("BFE2EE", gloss: 1);
    static readonly Material Glass = new() { Shading = Shading.Glass, Color = Color.White.WithAlpha(0.22f) };

    /// <summary>
    /// Measured between the middles of the rims: 0.6 gives a frame 0.635 across on the outside.
    /// </summary>
    public Vector2 Size = new(0.6f, 0.6f);
    public bool HasStripe;

    protected override void OnCreated()
    {
        if (App.IsHeadless) return;
        // The key names all that shapes the mesh. The pane's key below leaves out HasStripe, since
        // the stripe belongs to the frame.
        Object.Add<MeshRenderer>().Mesh = SharedMeshes.Get(["shield frame", Size, HasStripe], () => Frame().ToMesh());

        var pane = new SceneObject("Pane", Transform).Add<MeshRenderer>();
        pane.Mesh = SharedMeshes.Get(["shield pane", Size], () => Solid.Box(Size.X, Size.Y, 0.012f, bevel: 0, Clear).ToMesh());
        pane.SharedMaterial = Glass;
        pane.CastsShadow = false;
    }

    Shape Frame()
    {
        // The sides are longer by one Rim, which fills the corners where the edges end.
        var side = Solid.Box(Rim, Size.Y + Rim, Rim, bevel: 0.008f, Steel).Move(Size.X / 2, 0, 0).OnBothSides();
        var edge = Solid.Box(Size.X, Rim, Rim, bevel: 0.008f, Steel);
        // The copy is taken before the edge itself is moved, so both start from the middle.
        var frame = side.Add(edge.Copy().Move(0, Size.Y / 2, 0)).Add(edge.Move(0, -Size.Y / 2, 0));
        return HasStripe ? frame.Add(Solid.Box(Size.X, StripeHeight, 0.02f, bevel: 0, Stripe)) : frame;
    }
}
