/*
 * Assembles the booth from an apron and stage, a painted back, two flanks, a striped roof and a
 * crest, all placed from the same few measures. The front is near z = 0 and the back at -Depth.
 * Painted parts are flat figures from Tinware, whose coat numbers decide what covers what, so the
 * order in which they are added doesn't matter. Bay and Crest are drawn from their own ground
 * line, and Build lifts them into place.
 */
using static Halvex.Art.Tinware;

namespace Halvex.Art;

/// The stand of the shooting range, open towards +z: a stage with a painted bay behind it, under a crest of lamps.
public class ShootingBooth : Prop
{
    const float Width = 8, Depth = 2.4f, Stage = 0.95f, Eaves = 3.7f;
    const int Stripes = 20;
    /// <summary>
    /// 8 / 20 = 0.4, the pitch shared by apron boards, roof stripes, scallops and crest lamps.
    /// </summary>
    const float Stripe = Width / Stripes;

    /// <summary>
    /// Right half of a scallop. Its 0.2 is half a Stripe, so that neighbours meet; it has to follow
    /// when Width or Stripes changes.
    /// </summary>
    static readonly (float, float)[] Scallop = [(0, -0.32f), (0.13f, -0.27f), (0.2f, -0.14f), (0.2f, 0.1f), (0, 0.1f)];

    public override void Build(Model model)
    {
        AddApron(model);
        model.Add(Bay().Move(0, Stage, -Depth));
        foreach (int side in Sides) AddFlank(model, side);
        AddRoof(model);
        model.Add(Crest().Move(0, Eaves + 0.1f, 0.3f));
    }

    public override IEnumerable<Bounds> Blocks() =>
    [
        new(new Vector3(0, Stage / 2, -Depth / 2), new Vector3(Width, Stage, Depth + 0.1f)),
        new(new Vector3(0, Eaves / 2, -Depth), new Vector3(Width, Eaves, 0.14f)),
        new(new Vector3(0, Eaves + 0.2f, 0.3f), new Vector3(Width, 0.5f, 0.06f)),
        .. Sides.Select(side => new Bounds(new Vector3(side * Width, Eaves, -Depth) / 2, new Vector3(0.3f, Eaves, Depth))),
    ];

    /// <summary>
    /// Takes fractions as well: 0 is the left end at -4, 0.5 the middle of the first stripe at
    /// -3.8, and 20 the right end at 4.
    /// </summary>
    static float StripeAt(float index) => index * Stripe - Width / 2;

    static Color StripeColor(int index) => index % 2 == 0 ? Red : Paints.Cream;

    static void AddApron(Model model)
    {
        for (int i = 0; i < Stripes; i++)
        {
            model.Add(model.Plank(Stripe - 0.015f, Stage, 0.05f, Navy.Shade(1.5f)).Move(StripeAt(i + 0.5f), Stage / 2, 0));
            // Mirroring doesn't repeat points at x = 0, so these three make a diamond of four
            // corners.
            var diamond = Mirrored(coat: 3, i % 2 == 0 ? Gold : Red, (0, 0.28f), (0.13f, 0.5f), (0, 0.72f));
            model.Add(diamond.Move(StripeAt(i + 0.5f), 0, 0));
        }
        model.Add(model.Plank(Width, 0.08f, Depth, Paints.DarkWood).Move(0, Stage - 0.05f, -Depth / 2));
        foreach (float height in (float[])[0.08f, Stage - 0.03f])
            model.Add(model.Plank(Width + 0.1f, 0.11f, 0.14f, Gold, bevel: 0.02f).Move(0, height, 0.03f));
    }

    /// An evening sky in bands, two lines of hills, the sea, and a palm at either end.
    static Shape Bay()
    {
        string[] sky = ["8A5258", "664468", "483C6C", "323460", "222850"];
        var bay = new Shape();
        // Each band reaches from the ground to its own top, and higher bands lie further back.
        // Only the part above the band in front shows, so the colours run from the horizon
        // upwards.
        foreach (var (band, color) in sky.Index())
        {
            float top = 1.55f + band * 0.42f;
            var ripple = (float x) => top + 0.05f * MathF.Sin(x * 3 + band * 2);
            bay.Add(Skyline(coat: -band, Color.Hex(color), Width, steps: 32, ripple));
        }
        bay.Add(Skyline(coat: 1, Color.Hex("343C60"), Width, steps: 12, x => 1.15f + 0.3f * MathF.Sin(x * 2.3f + 1)));
        // The square lifts the nearer hills towards the sides, by 0.56 at x = 4, and leaves the
        // middle low.
        bay.Add(Skyline(coat: 2, Color.Hex("1E3C48"), Width, steps: 24, x => 0.7f + 0.035f * x * x + 0.1f * MathF.Sin(x * 4)));
        bay.Add(Skyline(coat: 3, Color.Hex("1F4C6A"), Width, steps: 1, _ => 0.62f));
        foreach (int side in Sides) bay.Add(Palm().Scale(side, 1, 1));
        return bay;
    }

    static Shape Palm()
    {
        var palm = Cut(coat: 4, Paints.DarkWood, (3.55f, 0.4f), (3.72f, 0.4f), (3.55f, 1.4f), (3.24f, 2.1f), (3.42f, 1.4f));
        // A frond is drawn from its root at the origin, so it has to be turned before it is moved
        // to the top of the trunk.
        foreach (float angle in (float[])[-35, 10, 55, 125, 170, 215])
        {
            var frond = Cut(coat: 5, Color.Hex("2C6A44"), (0, 0), (0.35f, -0.09f), (0.75f, 0), (0.35f, 0.1f));
            palm.Add(frond.Turn(0, 0, angle).Move(3.24f, 2.08f, 0));
        }
        return palm;
    }

    /// A wall of boards, a gathered curtain, and a post like a stick of candy.
    static void AddFlank(Model model, int side)
    {
        const int Rings = 12;
        float x = side * Width / 2;
        model.Add(model.Plank(0.08f, Eaves + 0.5f, Depth, Red.Shade(0.6f)).Move(x, Eaves / 2 + 0.25f, -Depth / 2));
        // Twelve short drums stacked up to the eaves, in alternating colours, make the stripes of
        // the post.
        for (int ring = 0; ring < Rings; ring++)
        {
            var drum = Solid.Cylinder(0.15f, 0.15f, Eaves / Rings, model.Sides(10), Steelwork.Enamel(StripeColor(ring)));
            model.Add(drum.Move(x, ring * Eaves / Rings, 0.1f));
        }
        model.Add(Solid.Cylinder(0.12f, 0.02f, height: 1.3f, model.Sides(8), Steelwork.Enamel(Gold)).Move(x, Eaves, 0.2f));
        model.Add(Light(new(x, Eaves + 1.35f, 0.2f), radius: 0.12f));

        Vector3 Fold(float across, float up)
        {
            // Up to 0.3 of its height the curtain is gathered to a width of 0.3; from there it
            // widens with the square, to 1.05 at the eaves. Without the Max it would widen again
            // towards the stage.
            float reach = 0.3f + 0.75f * MathF.Pow(MathF.Max(up - 0.3f, 0) / 0.7f, 2);
            return new(x - side * across * reach, float.Lerp(Stage, Eaves, up), -0.12f + 0.05f * MathF.Sin(across * 22));
        }
        model.Sheets.Add(Solid.Sheet(14, 8, Fold, new Paint(Red.Shade(0.8f), Detail.Cloth)));
    }

    static void AddRoof(Model model)
    {
        for (int i = 0; i < Stripes; i++)
        {
            var cloth = new Paint(StripeColor(i), Detail.Cloth);
            float left = StripeAt(i);
            // The sine lifts the cloth from 3.8 at the front to a ridge of 4.9, a little behind
            // the middle, and lets it fall to about 4.3 behind the back wall.
            Vector3 Slope(float across, float back) =>
                new(left + across * Stripe, Eaves + 0.1f + 1.1f * MathF.Sin(back * 2.7f), 0.28f - back * (Depth + 0.4f));
            model.Sheets.Add(Solid.Sheet(1, 6, Slope, cloth));
            model.Add(Mirrored(coat: 0, StripeColor(i), Scallop).Move(StripeAt(i + 0.5f), Eaves, 0.28f));
        }
    }

    /// An arched board with a target in the middle, stars beside it and lamps all round.
    static Shape Crest()
    {
        // Height of the board: 1.11 in the middle, falling smoothly to 0.36 at both ends.
        static float Arch(float x) => 0.36f + 0.75f * MathF.Pow(MathF.Cos(x / Width * MathF.PI), 3);

        var crest = Skyline(coat: 1, Gold, Width, steps: 32, x => Arch(x) + 0.07f);
        // Cut 0.07 lower and then raised by 0.07, the navy board leaves a gold rim of that width
        // on all sides.
        crest.Add(Skyline(coat: 2, Navy, Width - 0.14f, steps: 32, x => Arch(x) - 0.07f).Move(0, 0.07f, 0));
        crest.Add(Spot(coat: 3, Gold, (0, 0.66f), radius: 0.62f)).Add(Bullseye(coat: 4, (0, 0.66f), radius: 0.54f));
        for (int i = 0; i <= Stripes; i++)
        {
            float x = StripeAt(i);
            crest.Add(Light(new(x, 0.02f, 0.08f)));
            // Near the middle the target's gold ring reaches up to 1.28, above the board's edge at
            // 1.18, so the upper lamps are left out there.
            if (MathF.Abs(x) > Stripe) crest.Add(Light(new(x, Arch(x) + 0.05f, 0.08f)));
        }
        foreach (int side in Sides)
        {
            for (int i = 0; i < 3; i++)
            {
                float x = side * (1.15f + 0.7f * i), size = 0.3f - 0.07f * i;
                // Only x and y shrink; z keeps its scale, so that the star stays at its coat in
                // front of the navy board.
                crest.Add(Star().Scale(size, size, 1).Move(x, Arch(x) / 2 + 0.03f, 0));
            }
        }
        return crest;
    }

    static Shape Star()
    {
        const int Points = 10;
        (float, float) Point(int index)
        {
            var (sin, cos) = MathF.SinCos(index * MathF.Tau / Points);
            // Long and short reaches alternate, so ten points make a star of five tips, the first
            // straight up. Points has to stay even.
            float reach = index % 2 == 0 ? 1 : 0.42f;
            return (sin * reach, cos * reach);
        }
        return Cut(coat: 3, Gold, [.. Enumerable.Range(0, Points).Select(Point)]);
    }
}
