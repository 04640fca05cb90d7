namespace Halvex.Art;

/// Makes the mesh of a dressed person, piece by piece and all pieces at once. Cloth is sculpted from the body's forms;
/// pouches, buckles and the like are boxes stuck onto it, and they make the difference between a doll and a soldier.
public sealed partial class Tailor(Look look, int triangles)
{
    /// What the shares that the pieces ask for come to, for a fully equipped person.
    const float FullBudget = 13000;

    /// Below so many triangles a figure is only seen from afar, and goes without chamfers and small things.
    const int LeastForNear = 4000;

    /// From so many on it fills the screen, and gets strands, lids and seams of its own.
    const int LeastForClose = 16000;

    const float MostBevel = 0.022f;

    static readonly Bone[] TrunkBones = [Bone.Spine, Bone.Spine2];
    static readonly Bone[] ShirtFrontBones = [Bone.Hips, Bone.Spine, Bone.Spine2, Bone.RightShoulder];
    static readonly Bone[] LegBones = [Bone.Hips, Bone.RightUpLeg, Bone.RightLeg];
    static readonly Bone[] FootBones = [Bone.RightLeg, Bone.RightFoot, Bone.RightToe];
    static readonly Bone[] UpperBones =
    [
        Bone.Hips, Bone.Spine, Bone.Spine2, Bone.RightShoulder, Bone.RightArm, Bone.RightForeArm,
    ];

    static readonly Paint Rubber = new("24262A", gloss: 0.25f);
    static readonly Paint Brass = new("D9A93E", Detail.Metal, 0.6f);

    readonly Physique body = new(look);
    readonly bool isNear = triangles >= LeastForNear;
    readonly bool isClose = triangles >= LeastForClose;

    Paint SkinPaint => new(look.Skin, Detail.Skin, 0.12f);
    Paint GearPaint => new(look.Gear, Detail.Cloth, 0.06f);
    Paint CoatPaint => Cloth(look.Coat);
    Paint LeatherPaint => new(look.Leather, Detail.Skin, 0.22f);
    Paint MetalPaint => new(look.Metal, Detail.Metal, 0.4f);
    Paint AccentPaint => new(look.Accent, Detail.Cloth, 0.05f);

    public Mesh Make()
    {
        Func<Shape>[] pieces = look.Brute ? [.. BrutePieces()]
            : [.. Clothes(), .. Tops(), .. Gear(), .. HeadPieces(), .. Headgear()];
        var shapes = new Shape[pieces.Length];
        Parallel.For(0, pieces.Length, i => shapes[i] = pieces[i]());

        var whole = new Shape();
        foreach (var shape in shapes) whole.Add(shape);
        if (Has(Kit.Motley)) DressAsFool(whole);
        if (Has(Kit.Mirrors)) whole.Add(MakeMirrors());
        SkyBake.ShadeAlone(whole, floor: 0.3f, directions: isNear ? 32 : 16);
        return LightThroat(whole).ToMesh();
    }

    /// Between chin and scarf it is so dark that a head which falls back would seem a hole.
    Shape LightThroat(Shape whole)
    {
        const float Jaw = 1.635f, Chin = 1.59f, Least = 0.75f;
        return whole.Change((ref vertex) =>
        {
            if (vertex.Bone0 is not ((byte)Bone.Head or (byte)Bone.Neck)) return;
            float depth = Maths.SmoothStep(Jaw, Chin, body.InHead(vertex.Position).Y);
            vertex.Visibility = MathF.Max(vertex.Visibility, Least * depth);
        });
    }

    bool Has(Kit kit) => look.Kit.HasFlag(kit);

    Paint Cloth(Color color) => new(color, Has(Kit.Camouflage) ? Detail.Camouflage : Detail.Cloth);

    int Finely(int far, int near, int close) => isClose ? close : isNear ? near : far;

    /// Sculpts a form that lies in the room. `share` is its part of the full budget; `wear` lightens edges and darkens creases.
    Shape Piece(Form form, Bounds room, float cell, int share, Paint paint, float wear = 0.5f, float crease = 0)
    {
        const int fewest = 24;
        int allowed = Math.Max(fewest, (int)(share * triangles / FullBudget));
        float step = cell * (isClose ? 0.8f : isNear ? 1 : 1.4f);
        return Sculpt.Make(
            form, room.Min, room.Max, step, allowed, paint, crease,
                (point, _) => Weathered(form, point, paint.Color, wear, cell));
    }

    static Color Weathered(Form form, Vector3 point, Color color, float wear, float step)
    {
        float Bend(Vector3 axis) => form(point + axis * step) + form(point - axis * step) - 2 * form(point);

        float curvature = (Bend(Vector3.UnitX) + Bend(Vector3.UnitY) + Bend(Vector3.UnitZ)) / step;
        float towardsSky = 1 + 0.14f * (point.Y - 1);
        return color.Shade((1 + wear * Math.Clamp(curvature - 0.22f, -0.6f, 0.55f)) * towardsSky);
    }

    Shape Block(float width, float height, float depth, Paint paint) =>
        Solid.Box(width, height, depth, isNear ? MathF.Min(MostBevel, MathF.Min(height, MathF.Min(width, depth)) / 4) : 0, paint);

    Shape Rod(Vector3 from, Vector3 to, float radius, Paint paint) => Solid.Rod(from, to, radius, radius, isNear ? 8 : 4, paint);

    /// Flat, and facing ahead.
    static Shape Disc(float radius, Paint paint)
    {
        Vector3[] rim = [.. Enumerable.Range(0, 6).Select(corner => Quaternion.Euler(0, 0, corner * 60) * Vector3.Up * radius)];
        return new Shape().Face(Vector3.Forward, paint, rim);
    }

    Shape Bead(float radius, Paint paint) =>
        Solid.Ball(radius, Finely(far: 5, near: 8, close: 12), Finely(far: 3, near: 5, close: 7), paint);

    /// The place where a thing lies on a form, facing out of it: at a height, and so many degrees to the right of the front.
    /// Things on a limb are found from that limb's axis, `aside` of the middle.
    static Matrix4x4 On(Form form, float degrees, float height, float aside = 0, float lift = 0.012f)
    {
        var outwards = Quaternion.Euler(0, degrees, 0) * Vector3.Forward;
        var point = March(form, new Vector3(aside, height, 0) + outwards * (aside == 0 ? 0.5f : 0.16f), -outwards);
        var normal = Distance.Normal(form, point, 0.02f);
        return Matrix4x4.CreateFromQuaternion(Quaternion.LookRotation(normal))
            * Matrix4x4.CreateTranslation(point + normal * lift);
    }

    /// Where a ray meets the form.
    static Vector3 March(Form form, Vector3 point, Vector3 direction)
    {
        for (int step = 0; step < 60 && form(point) is > 0.0005f and var distance; step++) point += direction * distance * 0.7f;
        return point;
    }
}
