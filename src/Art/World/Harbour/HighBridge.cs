/*
 * Builds a deck with railed edges and two towers that rise from y = -9.5 to 5. Build draws one
 * edge for +x and mirrors it for the other side, and has Housefront make the towers out of house
 * walls and a flat roof. Blocks uses the same constants and Pylon, so the bounds follow when the
 * towers or the deck change size.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// The high bridge over the harbour mouth, along z with its road at the origin: two pylons, and cables hung with bulbs.
public class HighBridge : Prop
{
    const float Width = 18, Length = 48, PylonAt = 13, PylonSide = 3.6f, PylonTop = 5, Seabed = 9.5f, Bay = 2, Rail = 1;

    static readonly Paint Asphalt = new("626068", Detail.Ground);
    static readonly Paint Painted = Enamel(Color.Hex("4A8088"));

    protected override string SurfaceTag => "stone";

    static Vector3 Pylon => new((Width + PylonSide) / 2, -Seabed, PylonAt);

    public override void Build(Model model)
    {
        // Maps shares from 0 to 1 onto the road: (0, 0) is the corner at x = -9, z = -24.
        Vector3 Road(float along, float across) => new((across - 0.5f) * Width, 0, (along - 0.5f) * Length);

        model.Add(Solid.Sheet((int)Length, (int)(Width / 1.5f), Road, Asphalt)
            .Tint((at, _, color) => color.Shade(1 + 0.2f * Noise.At(at * 0.45f))));
        model.Add(Block(new(Width, 0.6f, Length), Vector3.Down * 0.65f, Ironwork));
        foreach (int side in Sides)
        {
            model.Add(Edge().Scale(side, 1, 1));
            var tower = new Housefront(model, new Vector3(PylonSide, Seabed + PylonTop, PylonSide), Color.Hex("9A9088"));
            // The front's lowest storey stays bare, as no AddShop follows, and the side windows
            // start at storey 2, with their sills 2.65 below the road.
            tower.AddWalls(hasShop: true, leftFrom: 2, rightFrom: 2);
            tower.AddFlatRoof();
            // A tower's origin is the foot of its front, so half its depth comes off to centre it
            // on PylonAt.
            model.Add(tower.Shape.Move(side * Pylon.X, Pylon.Y, PylonAt - PylonSide / 2));
        }
    }

    public override IEnumerable<Bounds> Blocks() => Sides
        .Select(side => new Bounds(
            new Vector3(side * Pylon.X, (PylonTop - Seabed) / 2, PylonAt), new Vector3(PylonSide, Seabed + PylonTop, PylonSide)))
        .Append(new Bounds(Vector3.Down * 0.3f, new Vector3(Width, 0.6f, Length)));

    static Shape Edge()
    {
        const float X = Width / 2;
        static Vector3 Cable(float z)
        {
            // The share is 0 at either end of the bridge and 1 at the pylon, and its square makes
            // the cable hang: z = -5.5 gives 0.5, so a height of 1 + 4 * 0.25 = 2.
            float share = z < PylonAt ? (z + Length / 2) / (PylonAt + Length / 2) : (Length / 2 - z) / (Length / 2 - PylonAt);
            return new Vector3(X + 0.1f, Rail + (PylonTop - Rail) * share * share, z);
        }

        var edge = Block(new(1.2f, 0.08f, Length), Vector3.Right * (X - 0.6f), Concrete)
            .Add(Girder(new(X, -1, -Length / 2), new(X, -1, Length / 2), width: 1.3f, Painted));
        foreach (float y in (ReadOnlySpan<float>)[Rail / 2, Rail])
            edge.Add(Bar(new(X, y, -Length / 2), new(X, y, Length / 2), radius: 0.05f, Painted));
        // Length has to be a multiple of Bay, so that the last bar ends where the share is 0.
        // Beyond that the square would lift the cable again.
        for (float z = -Length / 2; z < Length / 2; z += Bay)
        {
            edge.Add(Bar(Cable(z), Cable(z + Bay), 0.09f, Painted)).Add(Bar(Cable(z), Cable(z).WithY(0), 0.04f, Painted));
            edge.Add(Bar(new(X, 0, z), new(X, Rail, z + Bay), radius: 0.03f, Painted));
            edge.Add(Solid.Ball(0.12f, sides: 5, rings: 3, Lit(Warm, 0.4f)).Move(Cable(z) + Vector3.Up * 0.2f));
        }
        return edge;
    }
}
