using static Halvex.Art.Distance;
using static Halvex.Art.Physique;

namespace Halvex.Art;

// The face. Eyes, lids, lips and ears are shapes of their own, so that they stay crisp however few triangles the head gets.
// All measures here are those of the life-size head.
public sealed partial class Tailor
{
    /// Degrees by which an eye's corners follow the face round.
    const float EyeTurn = 15;

    const float EyeHalfWidth = 0.0158f;

    static readonly Vector3 EyeRadii = new(0.02f, 0.017f, 0.0135f);
    static readonly Vector3 EarMiddle = new(0.075f, 1.662f, -0.008f);

    static readonly Color Lips = Color.Hex("96463E");
    static readonly Color Blush = Color.Hex("B85A44");
    static readonly Color Socket = Color.Hex("6B3F33");
    static readonly Paint Lashes = new("22160F");

    IEnumerable<Func<Shape>> HeadPieces()
    {
        yield return MakeHead;
        if (!Has(Kit.Visor)) yield return MakeEyes;
        if (isNear && !Has(Kit.Mask)) yield return MakeMouth;
        if (isNear && look.Hat is not (Hat.Helmet or Hat.Hood or Hat.FlapCap)) yield return MakeEars;
        if (look.HairStyle != HairStyle.Shaved) yield return MakeHair;
        if (look.Whiskers == Whiskers.Beard) yield return MakeBeard;
        if (look.Whiskers is Whiskers.Moustache or Whiskers.Handlebar) yield return MakeMoustache;
        if (Has(Kit.Freckles)) yield return MakeFreckles;
        if (Has(Kit.Earring)) yield return MakeEarring;
    }

    /// A rigid piece on the head, from a life-size form that lies within `reach` of the skull's middle.
    Shape HeadPiece(Form form, float reach, int share, Paint paint, float wear = 0.6f, float crease = 0)
    {
        var room = new Bounds(body.OnHead(new Vector3(0, 1.69f, 0)), new Vector3(reach * 2.4f));
        return Piece(body.OnHead(form), room, cell: 0.0075f, share, paint, wear, crease).Follow(Bone.Head);
    }

    Shape MakeHead()
    {
        const float Chin = 1.565f;
        var room = Bounds.Between(new(-0.135f, 1.4f, -0.14f), new(0.135f, 1.84f, 0.16f));
        int share = Has(Kit.Mask) && Has(Kit.Visor) ? 600 : 2300;
        var head = Piece(body.OnHead(body.Head), room, cell: isClose ? 0.004f : 0.0058f, share, SkinPaint, wear: 0.2f)
            .Tint((point, normal, color) => Complexion(body.InHead(point), normal, color))
            .Follow(Bone.Spine2, Bone.Neck, Bone.Head);
        return head.Change((ref vertex) =>
        {
            if (vertex.Position.Y + MathF.Max(0, vertex.Position.Z - 0.02f) < Chin) return;
            (vertex.Bone0, vertex.Weights) = ((byte)Bone.Head, Vector4.UnitX);
        });
    }

    Color Complexion(Vector3 p, Vector3 normal, Color color)
    {
        var side = Mirrored(p);
        float cheek = Near(Vector3.Distance(side, new(0.043f, 1.642f, 0.072f)), reach: 0.03f);
        float nose = Near(Vector3.Distance(side, new(0, 1.645f, 0.11f)), reach: 0.024f);
        float socket = Near(Vector3.Distance(side, EyeMiddle + new Vector3(0, 0.003f, 0.01f)), reach: 0.027f);
        color = color.Mix(Blush, 0.3f * (cheek + nose)).Mix(Socket, 0.4f * socket);

        // From the sideburns down to the upper lip, and no further than the throat.
        float beardLine = 1.634f + 0.03f * Maths.SmoothStep(0.04f, 0.072f, side.X);
        float beard = Maths.SmoothStep(0.005f, -0.008f, p.Y - beardLine) * Maths.SmoothStep(0, 0.03f, p.Z + p.Y - 1.595f);
        if (look.Whiskers != Whiskers.None) color = color.Mix(look.Hair.Mix(Color.Hex("4A4644"), 0.5f), 0.36f * beard);

        float scalp = Maths.SmoothStep(0.004f, -0.006f, Hairline(side));
        color = color.Mix(look.Hair, scalp * (look.HairStyle == HairStyle.Shaved ? 0.45f : 1));

        float underJaw = Near(p.Y - 1.575f + p.Z * 0.3f, reach: 0.035f) * Maths.SmoothStep(0.055f, 0.035f, p.Z);
        return color.Shade(1 - 0.2f * MathF.Max(0, -normal.Y) - 0.14f * underJaw);
    }

    /// The point of the face that is seen at x and y from the front, or so far before it.
    Vector3 OnFace(float x, float y, float lift = 0) => March(body.Head, new(x, y, 0.2f), Vector3.Back) + Vector3.Forward * lift;

    static Vector3 OnEyeball(float x, float y, float lift = 0)
    {
        float depth = MathF.Sqrt(MathF.Max(0, 1 - new Vector2(x / EyeRadii.X, y / EyeRadii.Y).LengthSquared()));
        return new(x, y, EyeRadii.Z * depth + lift);
    }

    /// The height of the upper (1) or the lower (-1) lid's edge. The outer corner lies a little higher than the inner.
    float LidEdge(int lid, float x)
    {
        float across = Math.Clamp(x / EyeHalfWidth, -1, 1);
        float opening = lid > 0 ? (look.Woman ? 0.0078f : 0.006f) : (look.Woman ? 0.0058f : 0.0048f);
        float slant = (look.Woman ? 0.0018f : 0.0008f) * across;
        return lid * opening * MathF.Pow(1 - across * across, 0.7f) + slant;
    }

    Shape MakeEyes()
    {
        const float IrisRadius = 0.0074f;
        int columns = Finely(far: 2, near: 5, close: 10);
        static float Across(float share) => (share * 2 - 1) * EyeHalfWidth;

        Shape Spot(Vector2 middle, float radius, float lift, Paint paint) => Solid.Sheet(
            Finely(far: 4, near: 7, close: 14), 1, (turn, outwards) =>
            {
                var (sin, cos) = MathF.SinCos(-turn * MathF.Tau);
                var point = middle + new Vector2(cos, sin) * radius * outwards;
                return OnEyeball(point.X, Math.Clamp(point.Y, LidEdge(-1, point.X), LidEdge(1, point.X)), lift);
            },
            paint).Change((ref vertex) => vertex.Normal = Vector3.Forward);

        var white = Solid.Sheet(
            columns, 2, (u, v) => OnEyeball(Across(u), float.Lerp(LidEdge(-1, Across(u)), LidEdge(1, Across(u)), v)),
            new Paint("C4BEB6", gloss: 0.3f)).Change((ref vertex) => vertex.Normal = Vector3.Forward);
        var gaze = new Vector2(-0.0024f, 0.0012f);
        var eye = white.Add(Spot(gaze, IrisRadius, lift: 0.001f, new Paint(look.Eyes.Shade(0.6f))));
        if (isNear)
        {
            if (isClose) eye.Add(Spot(gaze, IrisRadius * 0.82f, lift: 0.0012f, new Paint(look.Eyes.Shade(1.5f))));
            eye.Add(Spot(gaze, IrisRadius * 0.48f, lift: 0.0015f, new Paint("100C0A")));
            eye.Add(Lid(1, columns)).Add(Lid(-1, columns));
        }

        var eyes = eye.Turn(0, EyeTurn, 0).Move(EyeMiddle).Add(Brow()).OnBothSides();
        if (!isNear) return Rigid(eyes);

        // Both glints lie on the same side, as one light would put them.
        var glint = Disc(0.0014f, new Paint("FFFFFF", glow: 0.25f)).Move(-0.002f, 0.003f, EyeRadii.Z + 0.0025f);
        return Rigid(eyes.Add(glint.Copy().Move(EyeMiddle)).Add(glint.Move(EyeMiddle with { X = -EyeMiddle.X })));
    }

    /// Skin from the lid's edge back into the socket, and along the upper edge the lashes.
    Shape Lid(int lid, int columns)
    {
        const float Thickness = 0.0018f;
        Vector3 Surface(float across, float back)
        {
            float x = (across * 2 - 1) * EyeRadii.X * 0.98f;
            float rim = lid * EyeRadii.Y * MathF.Sqrt(1 - x * x / (EyeRadii.X * EyeRadii.X));
            return OnEyeball(x, float.Lerp(LidEdge(lid, x), rim, back), lift: Thickness * (lid > 0 ? 1 : 0.4f));
        }

        var skin = SkinPaint.With(look.Skin.Mix(Socket, lid > 0 ? 0.38f : 0.22f));
        var shape = Solid.Sheet(columns + 2, Finely(far: 1, near: 2, close: 3), Surface, skin);
        if (lid < 0) return shape.Invert();

        Vector3[] edge = [.. Enumerable.Range(0, columns + 1).Select(i => Surface(0.1f + 0.84f * i / columns, 0))];
        float lashes = look.Woman ? 0.002f : 0.0013f;
        return shape.Add(Solid.Tube(edge, i => lashes * (0.45f + 0.65f * i / columns), 4, Lashes));
    }

    Shape Brow()
    {
        float frown = look.Frown * 0.004f;
        float thick = look.Woman ? 0.0042f : 0.0075f;
        (float X, float Y, float Share)[] course =
        [
            (0.011f, 1.6875f - frown, 0.85f),
            (0.027f, 1.6905f - frown / 3, 1),
            (0.044f, 1.6925f + frown / 3, 0.9f),
            (0.057f, 1.6875f, 0.15f),
        ];

        Vector3 Surface(float along, float up)
        {
            float place = along * (course.Length - 1);
            int first = Math.Min((int)place, course.Length - 2);
            var (from, to, share) = (course[first], course[first + 1], place - first);
            float y = float.Lerp(from.Y, to.Y, share) + (up - 0.4f) * thick * float.Lerp(from.Share, to.Share, share);
            return OnFace(float.Lerp(from.X, to.X, share), y, lift: 0.0016f + 0.002f * MathF.Sin(up * MathF.PI));
        }

        return Solid.Sheet(Finely(far: 3, near: 3, close: 6), isNear ? 2 : 1, Surface, new Paint(look.Hair.Shade(0.7f)));
    }

    /// One corner a little higher than the other: nobody here takes things quite seriously.
    Shape MakeMouth()
    {
        float halfWidth = look.Woman ? 0.0215f : 0.024f;
        float fullness = look.Woman ? 0.0062f : 0.005f;
        int columns = Finely(far: 2, near: 6, close: 12);

        Vector3 Lip(int lip, float along, float outwards)
        {
            float across = along * 2 - 1;
            float middle = 1 - across * across;
            float smile = look.Smile * (0.0045f * across * across + 0.0014f * across);
            float bow = lip > 0 ? 0.72f - 0.2f * Near(across, reach: 0.25f) : 1;
            float y = MouthHeight + smile + lip * outwards * fullness * bow * (middle + 0.06f);
            return OnFace(
                across * halfWidth, y, lift: 0.001f + 0.0026f * middle * MathF.Sin((0.2f + 0.8f * outwards) * MathF.PI));
        }

        var paint = new Paint(look.Skin.Mix(Lips, look.Woman ? 0.85f : 0.45f), Gloss: 0.15f);
        Vector3[] line = [.. Enumerable.Range(0, columns + 1).Select(i => Lip(1, (float)i / columns, 0))];
        return Rigid(Solid.Sheet(columns, 2, (u, v) => Lip(1, u, v), paint.Shade(0.82f))
            .Add(Solid.Sheet(columns, 2, (u, v) => Lip(-1, u, v), paint).Invert())
            .Add(Solid.Tube(line, _ => 0.001f, 3, new Paint(paint.Color.Shade(0.35f)))));
    }

    /// A rolled rim round a darker shell, wide at the top and narrow at the lobe.
    Shape MakeEars()
    {
        var half = new Vector2(0.0125f, 0.021f) * (look.Woman ? 0.88f : 1);
        int steps = Finely(far: 4, near: 6, close: 12);
        Vector3 Rim(int step)
        {
            var (sin, cos) = MathF.SinCos((0.12f + 0.8f * step / steps) * MathF.Tau);
            return new(0.002f - 0.005f * cos, half.Y * sin, half.X * cos * (1 + 0.25f * sin));
        }

        var warm = SkinPaint.With(look.Skin.Mix(Blush, 0.25f));
        var shell = Bead(1, warm.Shade(0.74f)).Scale(0.005f, half.Y, half.X);
        var rim = Solid.Tube([.. Enumerable.Range(0, steps + 1).Select(Rim)], _ => 0.004f, isClose ? 6 : 4, warm);
        return Rigid(shell.Add(rim).Turn(-12, -16, -6).Move(EarMiddle).OnBothSides());
    }

    Shape MakeFreckles()
    {
        var freckles = new Shape();
        var freckle = Disc(0.0014f, SkinPaint.Shade(0.7f));
        for (int i = 0; i < 14; i++)
        {
            float degrees = (i % 2 == 0 ? 1 : -1) * (14 + 22 * Maths.Hash(i, 5, 0));
            freckles.Add(freckle, On(body.Head, degrees, 1.64f + 0.012f * Maths.Hash(i, 6, 0), lift: 0.0008f));
        }
        return Rigid(freckles);
    }

    Shape MakeEarring()
    {
        const int Links = 10;
        Vector3[] ring = [.. Enumerable.Range(0, Links + 1).Select(i => Quaternion.Euler(0, 0, i * 360f / Links) * Vector3.Up)];
        var belowLobe = new Vector3(-0.08f, 1.628f, -0.002f);
        return Rigid(Solid.Tube(ring, _ => 0.16f, 5, Brass).Scale(0.014f).Turn(0, 40, 0).Move(belowLobe));
    }
}
