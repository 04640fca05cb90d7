/*
 * Assembles an engine block, a drum, a tank and an exhaust on a striped skid. `Size` sets the skid
 * and the blocking box, whereas the other parts have fixed measures of their own and don't follow
 * it. The exhaust rises above that box to 1.5.
 */
namespace Halvex.Art;

/// An engine on a skid along x, with a radiator, a tank and an exhaust that ends at `-0.45 1.5 0.2`.
public class Generator : Prop
{
    static readonly Vector3 Size = new(1.5f, 1, 0.8f);

    public Color Color = Steelwork.Teal;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        var paint = Steelwork.Enamel(Color);
        model.Add(Steelwork.HazardBand(Size.X, height: 0.14f, Size.Z).Move(0, 0.07f, 0));
        model.Add(model.Box(new(0.95f, 0.8f, 0.7f), bevel: 0.06f, paint).Move(-0.2f, 0.56f, 0));
        var drum = Steelwork.Disc(0.31f, thickness: 0.46f, model.Sides(14), Steelwork.Copper);
        // A disc's axis lies along z, so the quarter turn points the drum along x, out of the
        // engine's end. The tank stays unturned and lies across.
        model.Add(drum.Turn(0, 90, 0).Move(0.48f, 0.48f, 0));
        var tank = Steelwork.Disc(0.15f, thickness: 0.6f, model.Sides(10), Steelwork.Enamel(Steelwork.Amber));
        model.Add(tank.Move(0.42f, 0.9f, 0));
        for (int slat = 0; slat < 5; slat++)
            model.AddNear(model.Box(new(0.46f, 0.045f, 0.74f), bevel: 0, Steelwork.Soot).Move(-0.35f, 0.34f + slat * 0.1f, 0));
        // Thicker than the engine's 0.7, so a single disc shows as a dial on both sides, as the
        // slats do.
        var dial = Steelwork.Disc(0.08f, thickness: 0.75f, sides: 10, new Paint(Paints.Cream, Glow: 0.05f));
        model.AddNear(dial.Move(0.08f, 0.72f, 0));
        model.Add(Solid.Cylinder(0.045f, 0.045f, height: 0.55f, model.Sides(8), Paints.Iron).Move(-0.45f, 0.95f, 0.2f));
        model.Add(Solid.Cylinder(0.09f, 0.09f, height: 0.26f, model.Sides(8), Paints.Steel).Move(-0.45f, 1.05f, 0.2f));
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, Size.Z)];
}
