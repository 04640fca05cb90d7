using static Halvex.Art.Distance;
using static Halvex.Art.Physique;

namespace Halvex.Art;

// Hats, masks and glasses: at a distance they are what tells one kind of guard from another. Measures are life-size.
public sealed partial class Tailor
{
    Paint HatPaint => new(look.Headwear, Detail.Cloth, 0.05f);

    IEnumerable<Func<Shape>> Headgear()
    {
        if (Has(Kit.Mask)) yield return MakeMask;
        if (Has(Kit.Visor)) yield return MakeVisor;
        if (Has(Kit.Ribbon)) yield return MakeRibbon;
        if (Has(Kit.Goggles)) yield return MakeGoggles;
        if (Has(Kit.Headset)) yield return MakeHeadset;
        if (Has(Kit.Nightcap)) yield return MakeNightcap;
        if (look.Hat != Hat.None) yield return look.HatCanFall ? () => MakeHat().FollowOnly(Outfit.HatBone) : MakeHat;
    }

    static float Skull(Vector3 p, float ease) =>
        Ellipsoid(p, new(0, 1.71f, -0.012f), new Vector3(0.08f, 0.094f, 0.1f) + new Vector3(ease));

    /// The skull's upper part, down to a line that is lower at the back.
    static float Crown(Vector3 p, float ease, float brim) => Overlap(Skull(p, ease), brim + p.Z * 0.14f - p.Y, 0.006f);

    Shape MakeHat() => look.Hat switch
    {
        Hat.Helmet => HeadPiece(Helmet, 0.16f, 640, new Paint(look.Headwear, Detail.Metal, 0.3f), crease: 0.6f)
            .Add(HeadPiece(HelmetStripe, 0.16f, 200, AccentPaint)),
        Hat.HardHat => HeadPiece(HardHat, 0.17f, 700, new Paint(look.Headwear, Detail.Metal, 0.5f), wear: 0.3f, crease: 0.6f),
        Hat.Headscarf => HeadPiece(Headscarf, 0.2f, 500, HatPaint),
        Hat.Hood => MakeHood(),
        Hat.FlapCap => HeadPiece(FlapCap, 0.16f, 640, new Paint(look.Headwear, Detail.Skin, 0.2f)),
        Hat.Cap => HeadPiece(p => Crown(p, 0.02f, 1.73f), 0.15f, 320, HatPaint).Add(Rigid(Peak(1.742f, HatPaint.Shade(0.8f)))),
        Hat.OfficerCap => Rigid(OfficerCap()),
        Hat.WeldingMask => Rigid(WeldingMask()),
        _ => Rigid(StrawHat()),
    };

    Shape Rigid(Shape lifeSize) => body.OnHead(lifeSize).Follow(Bone.Head);

    static float Helmet(Vector3 p)
    {
        float shell =
            Join(Skull(p, ease: 0.021f), Ellipsoid(p, center: new(0, 1.72f, 0.07f), radii: new(0.085f, 0.02f, 0.062f)), 0.03f);
        shell = Overlap(shell, 1.7f + p.Z * 0.12f - p.Y, 0.006f);
        return Join(shell, Ellipsoid(Mirrored(p), new(0.09f, 1.685f, -0.02f), new(0.02f, 0.05f, 0.052f)), 0.02f);
    }

    static float HelmetStripe(Vector3 p) => Overlap(Helmet(p) - 0.005f, MathF.Max(Band(p.X, 0.02f), 1.73f - p.Y), 0.003f);

    static float HardHat(Vector3 p)
    {
        float shell = MathF.Min(Crown(p, 0.018f, 1.722f), Overlap(Crown(p, 0.028f, 1.73f), Band(p.X, 0.016f), 0.005f));
        float brim = Overlap(
            Ellipsoid(p.Flat, new(0, 0, 0.004f), new(0.112f, 1, 0.146f)),
            Band(p.Y - 1.726f - p.Z * 0.1f, 0.007f),
            0.004f);
        return Join(shell, brim, 0.012f);
    }

    static float Headscarf(Vector3 p)
    {
        var knot = new Vector3(0, 1.7f, -0.118f);
        float cloth = Overlap(Skull(p, 0.007f), 1.705f + p.Z * 0.28f - p.Y, 0.006f) - 0.002f * MathF.Sin(p.Y * 170 - p.Z * 60);
        return Join(
            Join(cloth, Sphere(p, knot, 0.02f), 0.01f),
            Capsule(Mirrored(p), knot, new(0.035f, 1.615f, -0.15f), 0.008f, 0.017f),
            0.008f);
    }

    static float FlapCap(Vector3 p)
    {
        float cap = Crown(p, 0.014f, 1.712f) - 0.004f * MathF.Abs(MathF.Sin(p.X * 60));
        float flap =
            Capsule(Mirrored(p), from: new(0.084f, 1.7f, -0.01f), to: new(0.118f, 1.6f, 0), fromRadius: 0.03f, toRadius: 0.02f);
        return Join(cap, flap, 0.015f);
    }

    /// Fits under an officer's cap, all but its tail.
    Shape MakeNightcap()
    {
        static float Cap(Vector3 p)
        {
            var bend = new Vector3(0.03f, 1.73f, -0.135f);
            float tail = MathF.Min(
                Capsule(p, new(0, 1.76f, -0.05f), bend, 0.05f, 0.02f),
                Capsule(p, bend, new(0.07f, 1.62f, -0.16f), 0.02f, 0.008f));
            return Join(Crown(p, 0.008f, 1.735f), tail, 0.02f);
        }

        return HeadPiece(Cap, 0.2f, 420, Cloth(look.Trousers))
            .Add(Rigid(Bead(0.024f, new Paint("F4EEDC")).Move(0.074f, 1.605f, -0.162f)));
    }

    Shape MakeHood()
    {
        static float Hood(Vector3 p)
        {
            float cloth = Ellipsoid(p, new(0, 1.68f, -0.005f), new(0.108f, 0.14f, 0.13f));
            cloth = Join(cloth,
                Capsule(p, from: new(0, 1.74f, -0.06f), to: new(0, 1.8f, -0.13f), fromRadius: 0.06f, toRadius: 0.012f), 0.04f);
            return Carve(cloth, Ellipsoid(p, new(0, 1.645f, 0.1f), new(0.076f, 0.085f, 0.11f)), 0.015f);
        }

        var hood = HeadPiece(Hood, 0.19f, 600, CoatPaint);
        var form = body.OnHead(Hood);
        for (int i = 0; i < 14; i++)
            hood.Add(Leaf(i).Turn(22, 0, 0).Scale(0.8f),
                On(form, degrees: 62 + i * 18, height: 1.68f + i % 3 * 0.05f, lift: 0.008f));
        return hood.Follow(Bone.Head);
    }

    Shape Peak(float height, Paint paint) =>
        Solid.Cylinder(bottomRadius: 0.074f, topRadius: 0.07f, height: 0.008f, sides: isNear ? 14 : 7, paint).Turn(10, 0, 0)
            .Move(0, height, 0.085f);

    Shape OfficerCap()
    {
        Vector2[] profile =
        [
            new(0.094f, 0), new(0.096f, 0.03f), new(0.1f, 0.05f), new(0.138f, 0.1f), new(0.128f, 0.114f), new(0, 0.122f),
        ];
        return Solid.Lathe(profile, isNear ? 18 : 9, HatPaint, band => band == 0 ? look.Accent : look.Headwear)
            .Add(Bead(0.022f, Brass).Scale(1, 1.2f, 0.4f).Move(0, 0.062f, 0.11f))
            .Scale(0.94f, 1, 1.08f)
            .Turn(-9, 0, 0)
            .Move(0, 1.728f, -0.01f)
            .Add(Peak(1.728f, Rubber with { Gloss = 0.7f }));
    }

    Shape StrawHat()
    {
        Vector2[] profile =
        [
            new(0, 0.07f), new(0.235f, 0), new(0.24f, 0.008f), new(0.16f, 0.05f), new(0.14f, 0.06f), new(0, 0.135f),
        ];
        var straw = new Paint(look.Headwear, Detail.Burlap);
        return Solid.Lathe(profile, isNear ? 20 : 10, straw, band => band == 3 ? look.Accent : look.Headwear)
            .Turn(-7, 0, 0)
            .Move(0, 1.725f, -0.005f);
    }

    /// Tipped up over the hair.
    Shape WeldingMask() => new Plate(new(0.2f, 0.19f, 0.09f))
        .CutBothSides(new(0.055f, 0, 0.045f), new(1, 0, 0.8f))
        .CutBothSides(new(0.06f, -0.095f, 0), new(1, -1, 0))
        .ToShape(0.006f, new Paint(look.Headwear, Detail.Metal, 0.4f))
        .Add(Block(0.095f, 0.04f, 0.012f, new Paint(look.Accent, Gloss: 0.9f, Glow: 0.3f)).Move(0, 0, 0.045f))
        .Turn(-58, 0, 0)
        .Move(0, 1.8f, 0.045f);

    Shape MakeMask()
    {
        float Mask(Vector3 p)
        {
            float cloth =
                Ellipsoid(p, center: new(0, 1.63f, 0.018f), radii: new(0.079f * (1 + (look.Width - 1) * 0.4f), 0.085f, 0.09f));
            cloth = Join(cloth,
                Capsule(p, from: new(0, 1.648f, 0.1f), to: new(0, 1.55f, 0.075f), fromRadius: 0.021f, toRadius: 0.012f), 0.03f);
            return Overlap(cloth - 0.002f * MathF.Sin(p.Y * 190 - p.X * p.X * 900), p.Y - 1.648f - p.Z * 0.08f, 0.005f);
        }

        return HeadPiece(Mask, 0.17f, 340, AccentPaint.Shade(0.85f));
    }

    Shape MakeVisor()
    {
        static float Lens(Vector3 p) => Overlap(
            Ellipsoid(p, new(0, 1.68f, 0), new(0.092f, 0.2f, 0.118f)),
            Box(p, new(0, 1.681f, 0.09f), new(0.085f, 0.02f, 0.07f), 0.014f),
            0.005f);

        static float Frame(Vector3 p) =>
            Overlap(
                Ellipsoid(p, new(0, 1.68f, -0.004f), new(0.089f, 0.2f, 0.114f)),
                Band(p.Y - 1.681f, 0.018f + MathF.Max(0, p.Z) * 0.1f),
                0.004f);

        var glass = new Paint(look.Visor, Gloss: 0.6f, Glow: look.VisorGlow);
        return HeadPiece(Lens, 0.14f, 200, glass, wear: 0, crease: 0.5f).Add(HeadPiece(Frame, 0.14f, 200, Rubber, wear: 0));
    }

    /// On the right, the side that the player sees.
    Shape MakeHeadset()
    {
        Vector3[] boom = [new(0.094f, 1.655f, 0), new(0.082f, 1.625f, 0.05f), new(0.042f, 1.612f, 0.094f)];
        return Rigid(Solid.Rod(from: new(0.078f, 1.665f, -0.008f), to: new(0.1f, 1.665f, -0.008f), fromRadius: 0.026f,
            toRadius: 0.022f, sides: 10, Rubber, bevel: 0.004f)
            .Add(Rod(from: new(0.09f, 1.665f, -0.008f), to: new(0.102f, 1.665f, -0.008f), radius: 0.01f,
                AccentPaint with { Glow = 0.3f }))
            .Add(Solid.Tube(boom, _ => 0.0028f, sides: 4, Rubber))
            .Add(Bead(radius: 0.007f, Rubber).Move(boom[^1])));
    }

    /// Pushed up on the forehead.
    Shape MakeGoggles()
    {
        var (back, front) = (new Vector3(0.034f, 1.748f, 0.07f), new Vector3(0.038f, 1.766f, 0.108f));
        var glass = new Paint(look.Accent, Gloss: 0.9f, Glow: 0.4f);
        var lenses = Solid.Rod(back, front, 0.03f, 0.027f, sides: 12, MetalPaint, bevel: 0.004f)
            .Add(Solid.Rod(back, front + (front - back) * 0.06f, 0.021f, 0.021f, sides: 12, glass))
            .OnBothSides();
        var strap = HeadPiece(
            p => Overlap(Skull(p, 0.014f), Band(p.Y - 1.728f - p.Z * 0.28f, 0.01f), 0.003f), 0.14f, 200, Rubber, wear: 0);
        return Rigid(lenses).Add(strap);
    }
}
