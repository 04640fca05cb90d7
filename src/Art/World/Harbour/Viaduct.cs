/*
 * Builds the line from equal bays, one for each arch, centred together on the origin. Soffit gives
 * the curve under an arch, and Build uses it for both the brick filling and the ring of stones, so
 * the two stay in step. Blocks covers the piers and the deck but leaves the openings free.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// Brick arches along x that carry the high tram line.
public class Viaduct : Prop
{
    const float Span = 8, Pier = 1.3f, Width = 3.4f, Spring = 2.6f, Crown = 4.6f, Deck = 5.4f;
    const int Voussoirs = 10;

    static readonly Paint Brick = new("86645C", Detail.Rock);

    public int Arches = 3;

    protected override string SurfaceTag => "stone";

    public override void Build(Model model)
    {
        for (int arch = 0; arch < Arches; arch++)
        {
            var bay = Block(new(Span, 0.3f, Width + 0.5f), Vector3.Up * (Deck - 0.3f), Trim.Shade(0.8f));
            for (int i = 0; i < Voussoirs; i++)
            {
                var (from, to) = (Soffit(i), Soffit(i + 1));
                var brick = Brick.Shade(model.Dice.Range(0.88f, 1.08f));
                // Fills one slice from the curve up to the deck slab's underside. The outline is
                // drawn in z and y, so the quarter turn is what lays it along x.
                bay.Add(Solid.Extrude(Width, bevel: 0, brick, from, to, (to.Z, Deck - 0.3f), (from.Z, Deck - 0.3f))
                    .Turn(0, 90, 0));
                var stone = Trim.Shade(0.7f + i % 2 * 0.15f);
                (float, float)[] wedge = [Soffit(i, -0.03f), Soffit(i + 1, -0.03f), Soffit(i + 1, 0.38f), Soffit(i, 0.38f)];
                // The extra 0.14 of width lets the stones stand 0.07 proud of the brick on both
                // faces.
                bay.Add(Solid.Extrude(Width + 0.14f, bevel: 0, stone, wedge).Turn(0, 90, 0));
            }
            foreach (int side in Sides)
            {
                // Each bay brings half a pier to either end, from 3.35 to 4 metres out, and
                // neighbouring halves join into one of 1.3.
                bay.Add(Block(new(Pier / 2, Deck - 0.3f, Width + 0.2f), Vector3.Right * (side * (Span - Pier / 2) / 2), Brick));
                var rail = new Vector3(Span / 2, Deck + 0.8f, side * Width / 2);
                bay.Add(Bar(rail, rail.WithX(-rail.X), 0.04f, Ironwork));
                for (float x = -Span / 2; x < Span / 2; x++)
                    bay.Add(Bar(rail.WithX(x), rail with { X = x, Y = Deck }, 0.03f, Ironwork));
            }
            // Three arches land at -8, 0 and 8.
            model.Add(bay.Move(Span * (arch - (Arches - 1) / 2f), 0, 0));
        }
    }

    public override IEnumerable<Bounds> Blocks() => Enumerable.Range(0, Arches + 1)
        .Select(pier => new Bounds(new Vector3(Span * (pier - Arches / 2f), Deck / 2, 0), new Vector3(Pier, Deck, Width)))
        .Append(new Bounds(Vector3.Up * ((Crown + Deck) / 2), new Vector3(Span * Arches, Deck - Crown, Width)));

    /// <summary>
    /// Walks a half ellipse from +z to -z: joint 0 is at (3.35, 2.6), joint 5 at the crown (0,
    /// 4.6). Outward widens both radii, and a negative value reaches into the opening.
    /// </summary>
    static (float Z, float Y) Soffit(int joint, float outward = 0)
    {
        var (sin, cos) = MathF.SinCos(joint * MathF.PI / Voussoirs);
        return (cos * ((Span - Pier) / 2 + outward), Spring + sin * (Crown - Spring + outward));
    }
}
