using static Halvex.Art.Distance;
using static Halvex.Art.Physique;

namespace Halvex.Art;

// Face and hair. All measures here are those of the life-size head.
public sealed partial class Tailor
{
    static readonly Color Lips = Color.Hex("A04E44");
    static readonly Color Blush = Color.Hex("C4694F");
    static readonly Color Socket = Color.Hex("6B3F33");

    Paint HairPaint => new(look.Hair, Detail.GrainAlong, 0.2f);

    IEnumerable<Func<Shape>> HeadPieces()
    {
        yield return MakeHead;
        if (!Has(Kit.Visor)) yield return MakeEyes;
        if (isNear && !Has(Kit.Mask)) yield return MakeSmile;
        if (look.HairStyle != HairStyle.Shaved) yield return MakeHair;
        if (look.Whiskers == Whiskers.Beard) yield return MakeBeard;
        if (look.Whiskers is Whiskers.Moustache or Whiskers.Handlebar) yield return MakeMoustache;
        if (Has(Kit.Freckles)) yield return MakeFreckles;
        if (Has(Kit.Earring)) yield return MakeEarring;
    }

    /// A rigid piece on the head, from a life-size form that lies within `reach` of the skull's middle.
    Shape HeadPiece(Form form, float reach, int share, Paint paint, float wear = 0.6f, float crease = 0)
    {
        var middle = body.OnHead(0, 1.69f, 0);
        var extent = new Vector3(reach * 1.2f);
        return Piece(body.OnHead(form), middle - extent, middle + extent, 0.0075f, share, paint, wear, crease).Follow(Bone.Head);
    }

    Shape MakeHead()
    {
        const float chin = 1.565f;
        int share = Has(Kit.Mask) && Has(Kit.Visor) ? 600 : 2300;
        var head = Piece(
            body.OnHead(body.Head), new(-0.125f, 1.4f, -0.14f), new(0.125f, 1.83f, 0.16f), 0.0058f, share, SkinPaint, 0.08f)
            .Tint((point, _, color) => Complexion(body.InHead(point), color))
            .Follow(Bone.Spine2, Bone.Neck, Bone.Head);
        return head.Change((ref vertex) =>
        {
            if (vertex.Position.Y + MathF.Max(0, vertex.Position.Z - 0.03f) < chin) return;
            (vertex.Bone0, vertex.Weights) = ((byte)Bone.Head, Vector4.UnitX);
        });
    }

    Color Complexion(Vector3 p, Color color)
    {
        var side = Mirrored(p);
        float Around(float x, float y, float z, float reach) => Near(Vector3.Distance(side, new Vector3(x, y, z)), reach);

        color = color.Mix(Blush, 0.26f * (Around(0.04f, 1.642f, 0.075f, 0.03f) + Around(0, 1.645f, 0.11f, 0.02f)));
        color = color.Mix(Socket, 0.3f * Around(0.031f, 1.672f, 0.084f, 0.027f));
        if (look.Whiskers != Whiskers.None)
            color = color.Mix(look.Hair, 0.32f * Near(p.Y - 1.6f, 0.055f) * Maths.SmoothStep(-0.02f, 0.03f, p.Z));
        if (look.HairStyle == HairStyle.Shaved)
            color = color.Mix(look.Hair, 0.4f * Maths.SmoothStep(1.7f, 1.72f, p.Y - p.Z * 0.6f));

        float mouth = Near(p.Y - 1.616f, 0.013f) * Near(p.X, 0.034f) * Maths.SmoothStep(0.07f, 0.08f, p.Z);
        return color.Mix(Lips, mouth * (look.Woman ? 0.9f : 0.55f));
    }

    /// The point of the face that is seen at x and y from the front.
    Vector3 OnFace(float x, float y) => March(body.Head, new Vector3(x, y, 0.2f), Vector3.Back);

    Shape MakeEyes()
    {
        float open = look.Woman ? 0.009f : 0.0074f;
        float thick = look.Woman ? 0.0026f : 0.0044f;
        Vector3[] brow = [OnFace(0.013f, 1.6895f), OnFace(0.026f, 1.6945f), OnFace(0.04f, 1.6955f), OnFace(0.053f, 1.6895f)];

        var eye = Bead(1, new Paint(look.Eyes, Gloss: 0.7f)).Scale(0.0076f, open, 0.005f).Move(0.031f, 1.669f, 0.0845f)
            .Add(Solid.Tube(brow, point => point == brow.Length - 1 ? thick / 2 : thick, 4, new Paint(look.Hair.Shade(0.75f))));
        if (isNear)
        {
            Vector3[] lid = [new(0.017f, 1.671f, 0.086f), new(0.031f, 1.6688f + open, 0.0885f), new(0.048f, 1.673f, 0.08f)];
            var white = Bead(1, new Paint("D8D2CA", gloss: 0.6f)).Scale(0.0145f, open, 0.0095f);
            eye.Add(white.Turn(0, 14, 0).Move(0.0315f, 1.669f, 0.0775f));
            eye.Add(Solid.Tube(lid, _ => look.Woman ? 0.0022f : 0.0015f, 4, new Paint("2A1C16")));
            eye.Add(Solid.Ball(0.0015f, 4, 2, new Paint("FFFFFF", glow: 0.3f)).Move(0.033f, 1.672f, 0.0888f));
        }
        return Rigid(eye.OnBothSides());
    }

    /// One corner a little higher than the other: nobody here takes things quite seriously.
    Shape MakeSmile()
    {
        Vector3[] line =
        [
            OnFace(-0.024f, 1.62f), OnFace(-0.013f, 1.6162f), OnFace(0, 1.6155f),
            OnFace(0.013f, 1.6168f), OnFace(0.026f, 1.6235f),
        ];
        return Rigid(
            Solid.Tube(line, point => point is 0 or 4 ? 0.0009f : 0.0016f, 4, new Paint(look.Skin.Mix(Lips, 0.5f).Shade(0.45f))));
    }

    /// Hair that lies close to the skull, behind the hairline and clear of the ears.
    static float Scalp(Vector3 p)
    {
        var side = Mirrored(p);
        float hair = Ellipsoid(p, new(0, 1.712f, -0.017f), new(0.086f, 0.096f, 0.104f));
        hair = Overlap(hair, -Distance.Plane(side - new Vector3(0, 1.724f, 0.068f), new(0, 0.6f, -0.77f), 0), 0.008f);
        hair = Carve(hair, Box(side, new(0.085f, 1.645f, 0.015f), new(0.03f, 0.052f, 0.042f), 0.015f), 0.008f);
        return Overlap(hair, 1.63f - p.Y, 0.01f);
    }

    Shape MakeHair() => look.HairStyle switch
    {
        HairStyle.Ponytail =>
            HeadPiece(p => UnderHat(Ponytail(p), p), 0.25f, 1000, HairPaint).Add(HairBand(new(0, 1.745f, -0.122f), 90, 0.031f)),
        HairStyle.Bun => HeadPiece(Bun, 0.2f, 900, HairPaint).Add(HairBand(new(0, 1.792f, -0.066f), -32, 0.036f)),
        HairStyle.Braids => HeadPiece(Braids, 0.22f, 1100, HairPaint),
        _ when look.Hat != Hat.None => HeadPiece(p => UnderHat(Scalp(p), p), 0.14f, 260, HairPaint),
        HairStyle.Spiky => HeadPiece(Spikes, 0.17f, 1300, HairPaint, wear: 0.45f),
        _ => HeadPiece(Quiff, 0.15f, 750, HairPaint),
    };

    /// Cuts away what would stick through a hat; a tail behind the head may stay.
    float UnderHat(float hair, Vector3 p) =>
        look.Hat == Hat.None ? hair : Overlap(hair, MathF.Min(p.Y - 1.745f, p.Z + 0.11f), 0.01f);

    Shape HairBand(Vector3 place, float pitch, float radius) =>
        body.OnHead(
            Solid.Cylinder(radius, radius, 0.016f, 10, AccentPaint, 0.004f).Move(0, -0.008f, 0).Turn(pitch, 0, 0).Move(place))
            .Follow(Bone.Head);

    static float Quiff(Vector3 p)
    {
        float hair = Join(Scalp(p), Ellipsoid(p, new(0.01f, 1.778f, 0.04f), new(0.06f, 0.03f, 0.056f)), 0.025f);
        return hair - 0.004f * MathF.Sin(p.X * 130 + Noise.At(p * 30) * 2.5f) * Maths.SmoothStep(1.70f, 1.77f, p.Y);
    }

    /// Tufts that spiral down from the crown: those in front stand up, those behind lie flat.
    static readonly (Vector3 Root, Vector3 Tip)[] Tufts =
    [
        .. Enumerable.Range(0, 15).Select(i =>
        {
            var outwards = Quaternion.Euler(14 + i * 4, i * 137.5f, 0) * Vector3.Up;
            var root = new Vector3(0, 1.716f, -0.012f) + outwards * new Vector3(0.058f, 0.07f, 0.078f);
            var sweep = new Vector3(0.012f, 0.004f + 0.022f * outwards.Z, 0.03f);
            return (root, root + outwards * (0.038f + 0.012f * Noise.Hash(i, 7, 0)) + sweep);
        }),
    ];

    static float Spikes(Vector3 p)
    {
        float hair = Scalp(p);
        if (hair > 0.07f) return hair - 0.05f;
        foreach (var (root, tip) in Tufts) hair = Join(hair, Capsule(p, root, tip, 0.035f, 0.004f), 0.01f);
        return hair;
    }

    /// A parted fringe and a strand before each ear.
    static float Fringe(Vector3 p)
    {
        var parting = new Vector3(-0.035f, 1.782f, 0.062f);
        var sweep = new Vector3(0.03f, 1.752f, 0.086f);
        float fringe = MathF.Min(
            Capsule(p, parting, sweep, 0.02f, 0.016f),
            Capsule(p, sweep, new(0.074f, 1.70f, 0.058f), 0.016f, 0.009f));
        fringe = MathF.Min(fringe, Capsule(p, parting, new(-0.076f, 1.705f, 0.056f), 0.018f, 0.009f));
        return Join(
            fringe,
            Capsule(Mirrored(p), new(0.076f, 1.71f, 0.04f), new(0.074f, 1.625f, 0.034f), 0.0105f, 0.006f),
            0.012f);
    }

    static float Ponytail(Vector3 p)
    {
        var (crest, middle) = (new Vector3(0, 1.74f, -0.16f), new Vector3(-0.012f, 1.65f, -0.19f));
        float tail = MathF.Min(
            Capsule(p, new(0, 1.745f, -0.105f), crest, 0.024f, 0.034f),
            Capsule(p, crest, middle, 0.036f, 0.032f));
        tail = MathF.Min(tail, Capsule(p, middle, new(-0.02f, 1.55f, -0.18f), 0.032f, 0.009f));
        return Join(Join(Scalp(p), Fringe(p), 0.014f), tail, 0.012f) - 0.002f * MathF.Sin(p.X * 150 + p.Z * 60);
    }

    static float Bun(Vector3 p)
    {
        float hair = Join(Join(Scalp(p), Fringe(p), 0.014f), Sphere(p, new(0, 1.828f, -0.088f), 0.047f), 0.012f);
        return hair - 0.0015f * MathF.Sin(p.X * 150);
    }

    static float Braids(Vector3 p)
    {
        float braid = Capsule(Mirrored(p), new(0.066f, 1.68f, -0.055f), new(0.105f, 1.5f, -0.085f), 0.026f, 0.015f);
        return Join(Join(Scalp(p), Fringe(p), 0.014f), braid - 0.004f * MathF.Sin(p.Y * 170), 0.012f);
    }

    Shape MakeFreckles()
    {
        var freckles = new Shape();
        var freckle = Disc(0.002f, SkinPaint.Shade(0.66f));
        for (int i = 0; i < 12; i++)
        {
            float degrees = (i % 2 == 0 ? 1 : -1) * (14 + 22 * Noise.Hash(i, 5, 0));
            freckles.Add(freckle, On(body.Head, degrees, 1.642f + 0.014f * Noise.Hash(i, 6, 0), lift: 0.0008f));
        }
        return Rigid(freckles);
    }

    Shape MakeEarring()
    {
        Vector3[] ring = [.. Enumerable.Range(0, 11).Select(i => Quaternion.Euler(0, 0, i * 36) * new Vector3(0, 0.016f, 0))];
        return Rigid(Solid.Tube(ring, _ => 0.003f, 5, Brass).Turn(0, 40, 0).Move(-0.086f, 1.626f, -0.004f));
    }

    Shape MakeBeard()
    {
        static float Beard(Vector3 p)
        {
            var side = Mirrored(p);
            float beard = Ellipsoid(p, new(0, 1.582f, 0.058f), new(0.06f, 0.058f, 0.056f));
            beard = Join(beard, Capsule(side, new(0.07f, 1.675f, 0.018f), new(0.048f, 1.6f, 0.04f), 0.01f, 0.028f), 0.02f);
            beard = Carve(beard, Ellipsoid(p, new(0, 1.622f, 0.1f), new(0.028f, 0.016f, 0.04f)), 0.01f);
            beard = Join(beard, Capsule(side, new(0.004f, 1.631f, 0.1f), new(0.034f, 1.616f, 0.088f), 0.008f, 0.008f), 0.006f);
            return beard - 0.002f * MathF.Sin(p.X * 170);
        }

        return HeadPiece(Beard, 0.19f, 620, HairPaint);
    }

    Shape MakeMoustache()
    {
        Vector3[] curl =
        [
            new(0, 1.632f, 0.102f), new(0.025f, 1.624f, 0.103f), new(0.055f, 1.614f, 0.097f), new(0.088f, 1.617f, 0.088f),
            new(0.115f, 1.634f, 0.082f), new(0.124f, 1.66f, 0.08f), new(0.112f, 1.674f, 0.08f),
        ];
        float[] radii = [0.008f, 0.017f, 0.02f, 0.016f, 0.011f, 0.006f, 0.001f];
        var moustache = Solid.Tube(curl, point => radii[point], isNear ? 8 : 4, HairPaint).OnBothSides();
        if (look.Whiskers == Whiskers.Moustache) moustache.Move(-curl[0]).Scale(0.42f).Move(curl[0]);
        return Rigid(moustache);
    }
}
