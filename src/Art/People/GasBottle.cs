/*
 * Builds a gas bottle from a turned body, a valve stem and a crossbar, and shows it as one mesh
 * got from SharedMeshes by its key. Without a display no mesh is asked for.
 */
namespace Halvex.Art;

/// A fat red bottle of gas with a brass valve, 36 cm long, standing about its middle: what a brute carries and throws.
public class GasBottle : MeshRenderer
{
    static readonly Paint Red = new("C8321F", Detail.Metal, gloss: 0.45f);
    static readonly Paint Cream = new("EFE3C4", Detail.Metal, gloss: 0.3f);
    static readonly Paint Valve = new("C8952F", Detail.Metal, gloss: 0.6f);

    protected override void OnCreated()
    {
        StandsOut = true;
        if (!App.IsHeadless) Mesh = SharedMeshes.Get(["GasBottle"], () => Make(sides: 16).ToMesh());
    }

    internal static Shape Make(int sides)
    {
        // Half the outline, from the axis at the bottom to the axis at the top, so the body is
        // closed at both ends.
        Vector2[] outline =
        [
            new(0, -0.18f), new(0.062f, -0.18f), new(0.078f, -0.165f), new(0.078f, -0.045f), new(0.078f, 0.03f),
            new(0.078f, 0.075f), new(0.062f, 0.115f), new(0.03f, 0.135f), new(0.024f, 0.15f), new(0, 0.15f),
        ];
        // Band 3 lies between the fourth and fifth points, on the straight wall. Only the cream's
        // colour is used there.
        var bottle = Solid.Lathe(outline, sides, Red, band => band == 3 ? Cream.Color : Red.Color);
        bottle.Add(Solid.Cylinder(bottomRadius: 0.016f, topRadius: 0.016f, height: 0.03f, sides / 2, Valve).Move(0, 0.145f, 0));
        return bottle.Add(Solid.Box(width: 0.07f, height: 0.014f, depth: 0.018f, bevel: 0, Valve).Move(0, 0.172f, 0));
    }
}
