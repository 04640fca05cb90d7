/*
 * Builds a short dead-end tunnel to be looked into from its origin: two side walls, an end wall at
 * z = Size.Z, a curved ceiling, a pipe and a lamp, but no floor. OnCreated adds the light that
 * belongs to the lamp. Both work from Size, so lamp and light keep together only while their
 * offsets agree.
 */
using static Halvex.Art.Brickwork;
using static Halvex.Art.Townwork;
using static Halvex.Art.Tunnelwork;

namespace Halvex.Art;

/// What is seen through an arch: a short tunnel from its origin along z, with a lamp and a bend at its end.
public class SideTunnel : Prop
{
    public Vector3 Size = new(4.5f, 3.6f, 7);
    public bool IsBrick;
    public Color Color = Cream;

    public override Sight Sight => Sight.Roof;

    public override void Build(Model model)
    {
        var face = IsBrick ? Brick.With(Color) : Tile.With(Color);
        foreach (int side in Sides)
            model.Add(Wall(Size.Z, Size.Y, 1.5f, face).Grimy().Turn(0, side * 90, 0).Move(side * Size.X / 2, 0, Size.Z / 2));
        model.Add(Wall(Size.X, Size.Y, 1.5f, face.Shade(0.8f)).Grimy().Move(0, 0, Size.Z));
        // Turns two shares from 0 to 1 into a ceiling point. The curve is 0.6 high: with a height
        // of 3.6 it starts at 3 by the walls and reaches 3.6 in the middle.
        Vector3 Vault(float across, float along) => new((0.5f - across) * Size.X,
            Size.Y - 0.6f + 0.6f * MathF.Sin(across * MathF.PI), along * Size.Z);
        model.Add(Solid.Sheet(6, 3, Vault, face.Shade(0.7f)).WithBack());
        // Pipe lengths of 2.3 start every 2.4, which leaves a joint of 0.1. For a depth of 7 they
        // start at 1.2, 3.6 and 6.
        for (float z = 1.2f; z < Size.Z; z += 2.4f)
            model.Add(Bar(new(-Size.X / 2 + 0.1f, Size.Y - 1, z), new(-Size.X / 2 + 0.1f, Size.Y - 1, z + 2.3f), 0.07f, Rust));
        model.Add(Solid.Cylinder(0.11f, 0.08f, 0.26f, model.Sides(8), Lit(Amber, 0.3f)).Move(0, Size.Y - 0.7f, Size.Z - 1));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // The light sits 0.2 below the lamp's foot and 0.4 nearer the mouth, outside the lamp's
        // own shape. Its place is worked out once, so a later change of Size does not move it.
        this.Shine(new(0, Size.Y - 0.9f, Size.Z - 1.4f), Amber, brightness: 2.6f, reach: 7.5f, halo: 0.9f);
    }
}
