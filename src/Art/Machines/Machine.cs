namespace Halvex.Art;

/// A prop that is one rigid part of a machine. Its object has a `MeshRenderer`, and the machine's ready-made object puts it
/// together with the others.
public abstract class Machine : Prop
{
    protected static readonly Paint Dark = new("2B2E31", Detail.Metal, gloss: 0.25f);
    protected static readonly Paint Rubber = new("232426", Detail.Rock);
    protected static readonly Paint Red = new("BE3D28", Detail.Metal, gloss: 0.35f);
    protected static readonly Paint White = new("DDD8C8", Detail.Metal, gloss: 0.3f);
    protected static readonly Paint Glass = new("5E8C9C", gloss: 0.9f);
    protected static readonly Paint Headlight = new("FFEFC0", glow: 0.3f);
    protected static readonly Paint TailLight = new("FF3A18", glow: 0.2f);

    /// What a blast has left of it.
    public bool IsBurnt;

    protected override string SurfaceTag => "metal";
    protected override float LooseMaxDistance => 160;

    public sealed override void Build(Model model)
    {
        BuildPart(model);
        if (!IsBurnt) return;
        foreach (var part in model.Parts) part.Change(Char);
    }

    protected abstract void BuildPart(Model model);

    /// Bent tubing through the points.
    protected static Shape Pipe(Model model, float radius, Paint paint, params Vector3[] path) =>
        Solid.Tube(path, _ => radius, model.Sides(6), paint);

    /// A round lamp that shines along z, in its housing.
    protected static Shape RoundLamp(Model model, float radius, Paint light) =>
        Steelwork.Disc(radius, radius, model.Sides(10), Dark)
            .Add(Steelwork.Disc(radius * 0.8f, radius * 0.4f, model.Sides(10), light).Move(0, 0, radius * 0.4f));

    /// The Guard's sign, a keyhole in a diamond, seen along x.
    protected static Shape GuardSign(float size, float width) => Solid.Box(width, size, size, bevel: 0, White).Turn(45, 0, 0)
        .Add(Steelwork.Disc(size * 0.19f, width + 0.01f, sides: 8, Red).Turn(0, 90, 0).Move(0, size * 0.14f, 0))
        .Add(Solid.Box(width + 0.01f, size * 0.42f, size * 0.16f, bevel: 0, Red).Move(0, -size * 0.14f, 0));

    /// Barrels round the z axis from the origin on, with the rings that hold them.
    protected static Shape RotaryBarrels(Model model, float radius, float length, int count)
    {
        var group =
            Solid.Rod(Vector3.Zero, Vector3.Forward * length * 0.25f, radius * 1.5f, radius * 1.4f, model.Sides(10), Dark);
        foreach (float along in (ReadOnlySpan<float>)[0.6f, 0.92f])
            group.Add(Steelwork.Disc(radius * 1.45f, length * 0.05f, model.Sides(10), Dark).Move(0, 0, along * length));
        for (int i = 0; i < count; i++)
        {
            var barrel =
                Solid.Rod(Vector3.Zero, Vector3.Forward * length, radius * 0.34f, radius * 0.34f, model.Sides(5), Paints.Steel);
            group.Add(barrel.Move(radius, 0, 0).Turn(0, 0, i * 360f / count));
        }
        return group;
    }

    static void Char(ref Vertex vertex)
    {
        var (soot, rust) = (Color.Hex("1C1A19"), Color.Hex("5A3420"));
        var burnt = vertex.Color.Mix(soot, 0.85f).Mix(rust, Maths.SmoothStep(0, 0.7f, Noise.At(vertex.Position * 1.7f)));
        (vertex.Color, vertex.Surface) = (burnt, Steelwork.Soot.Surface);
    }
}
