/*
 * Makes a mirror ball from a dark core, a rod and rings of small flat boxes. OnCreated asks
 * SharedMeshes for the mesh and hands it Make to build one. Radius and Rod must be set before
 * that, as they are read only there.
 */
namespace Halvex.Art;

/// A ball of little mirrors round its origin, on a rod.
public class MirrorGlobe : MeshRenderer
{
    public float Radius = 0.62f;
    public float Rod = 1;

    protected override void OnCreated()
    {
        StandsOut = true;
        // The key names both values that shape the mesh. Anything more that Make comes to depend
        // on belongs in it too.
        if (!App.IsHeadless) Mesh = SharedMeshes.Get(["MirrorGlobe", Radius, Rod], () => Make(Radius, Rod).ToMesh());
    }

    static Shape Make(float radius, float rod)
    {
        const int Rings = 13;
        const float Gap = 0.9f;
        var globe = Solid.Ball(radius * 0.965f, sides: 20, rings: 12, new Paint("2A3038", gloss: 0.3f));
        globe.Add(
            Solid.Rod(Vector3.Zero, Vector3.Up * (radius + rod), 0.03f, 0.03f, 6, new Paint("8E98A2", Detail.Metal, 0.5f)));
        for (int ring = 0; ring < Rings; ring++)
        {
            // The middles of the 13 rings run from about -83 to 83 degrees, so no ring falls on a
            // pole.
            float pitch = (ring + 0.5f) * 180 / Rings - 90;
            // Fewer mirrors towards the poles keep them of like width: 26 round the middle, while
            // the outermost rings would get 3 and are held at 4.
            int sides = Math.Max(4, (int)(2 * Rings * MathF.Cos(pitch * Maths.Deg2Rad)));
            float width = MathF.Tau * radius * MathF.Cos(pitch * Maths.Deg2Rad) / sides * Gap;
            float height = MathF.PI * radius / Rings * Gap;
            for (int side = 0; side < sides; side++)
            {
                // Hashed from its place, a mirror's tint is the same each time the globe is made.
                float chance = Maths.Hash(ring, side, 7);
                var glass = new Paint(Color.Hex("6E93AC").Mix(Color.Hex("F6FCFF"), chance),
                    Gloss: 1, Glow: 0.25f * chance * chance);
                globe.Add(Solid.Box(width, height, 0.02f, bevel: 0, glass)
                    .Move(0, 0, radius * 0.985f).Turn(-pitch, 360f * side / sides, 0));
            }
        }
        return globe;
    }
}
