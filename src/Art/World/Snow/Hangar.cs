/*
 * Draws the shell, its ribs and the back wall from one curve, `Arch`, so that they fit each other
 * at any size. An open hangar ends there; a shut one also gets a front wall, a door and a lit
 * panel over it. `IsShut` likewise decides the bounds and where the light stands, and the three
 * must agree.
 */
using static Halvex.Art.Snowwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A half barrel of ribbed steel under snow, open towards -z and lit from inside.
public class Hangar : Prop
{
    static readonly Paint Sheeting = new("4E6470", Detail.Metal, gloss: 0.2f);

    public Vector3 Size = new(11, 6, 10);
    public bool IsShut;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        const int Staves = 14;
        // Half an ellipse, from +x at 0 over the top to -x at 1, sunk 0.2 into the ground.
        Vector3 Arch(float around, float z, float scale = 1) =>
            new(MathF.Cos(around * MathF.PI) * Size.X / 2 * scale, MathF.Sin(around * MathF.PI) * Size.Y * scale - 0.2f, z);
        Vector3[] Rib(float z, float scale) =>
            [.. Enumerable.Range(0, Staves + 1).Select(i => Arch(i / (float)Staves, z, scale))];

        model.Add(Solid.Sheet(Staves, rows: 5, (u, v) => Arch(u, (v - 0.5f) * Size.Z), Sheeting).WithBack(0.8f).Snowy());
        // Five ribs, a quarter of the length apart, with one at either end.
        for (float z = -Size.Z / 2; z <= Size.Z / 2; z += Size.Z / 4)
            model.Add(Solid.Tube(Rib(z, 1), _ => 0.16f, sides: 4, Ironwork).Snowy());
        model.Add(Solid.Tube(Rib(-Size.Z / 2 - 0.1f, 0.96f), _ => 0.2f, sides: 4, Enamel(Steelwork.Amber)));
        model.Add(new Shape().Face(Vector3.Back, Sheeting.Shade(0.8f), Rib(Size.Z / 2, 1)).WithBack());
        model.Add(Block(new(0.3f, 0.1f, Size.Z * 0.7f), Vector3.Up * (Size.Y - 0.7f), Lit(Warm, glow: 0.3f)));
        if (!IsShut) return;

        float front = -Size.Z / 2 + 0.2f;
        model.Add(new Shape().Face(Vector3.Back, Sheeting, Rib(front, 1)));
        model.Add(Roofing.Corrugated(model, Size.X * 0.5f, Size.Y * 0.62f, Sheeting.Shade(0.7f)).Turn(0, 180, 0)
            .Move(0, 0, front - 0.1f));
        model.Add(Panel(Size.X * 0.4f, 0.35f, new(0, Size.Y * 0.68f, front - 0.05f), Lit(Warm)));
    }

    /// <summary>
    /// Shut, it is one solid box. Open, only two thin walls at the sides count, which leaves the
    /// way in free.
    /// </summary>
    public override IEnumerable<Bounds> Blocks() => IsShut
        ? [Standing(Size.X * 0.88f, Size.Y * 0.75f, Size.Z)]
        : Sides.Select(side =>
            new Bounds(new Vector3(side * Size.X * 0.47f, Size.Y / 4, 0), new Vector3(0.4f, Size.Y / 2, Size.Z)));

    protected override void OnCreated()
    {
        base.OnCreated();
        // In front of the door if shut, otherwise inside.
        this.Shine(new Vector3(0, Size.Y * 0.6f, IsShut ? -Size.Z / 2 - 1 : -1), Warm, brightness: 2.6f, reach: 9);
    }
}
