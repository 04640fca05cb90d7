/*
 * Builds the pieces of two small spiders from one switch: Chassis, Turret and Barrels make up one
 * of them, Belly and Shell the other. Each method returns a single Shape, which BuildPart passes
 * through Used before adding it, so wear is tinted over every paint in it, lamps included.
 * Charring, if any, comes later in Machine.
 */
namespace Halvex.Art;

/// The body of the Guard's two small spiders: the one with twin guns, and the round one that jumps. Turrets look along z.
public class SpiderBody : SpiderMachine
{
    public enum Parts { Chassis, Turret, Barrels, Belly, Shell }

    public Parts Part;

    protected override void BuildPart(Model model) => model.Add(Used(Part switch
    {
        Parts.Chassis => Chassis(model),
        Parts.Turret => Turret(model),
        Parts.Barrels => RotaryBarrels(model, radius: 0.042f, length: 0.62f, count: 3),
        Parts.Belly => Solid.Cylinder(0.13f, 0.24f, height: 0.16f, model.Sides(12), Dark, bevel: 0.03f).Move(0, -0.1f, 0),
        _ => Shell(model),
    }, patchesPerMetre: 3));

    Shape Chassis(Model model)
    {
        var chassis = Polygon(radius: 0.4f, height: 0.3f, faces: 8, heading: 0).ToShape(bevel: 0.02f, Dark)
            .Add(Solid.Cylinder(0.3f, 0.26f, height: 0.12f, model.Sides(14), Paints.Steel).Move(0, 0.12f, 0))
            .Add(Solid.Cylinder(0.06f, 0.2f, height: 0.18f, model.Sides(8), Paints.Iron).Move(0, -0.32f, 0));
        // The octagon has faces at 0, 45, 90 degrees and so on, each about 0.33 wide. A skirt
        // covers every second one, and the four diagonal faces stay bare; a different heading
        // would put the skirts off the faces.
        for (int side = 0; side < 4; side++)
        {
            var skirt =
                Solid.Extrude(0.34f, bevel: 0.015f, Armour, (0.3f, 0.18f), (0.47f, 0.06f), (0.43f, -0.14f), (0.36f, -0.14f));
            chassis.Add(skirt.Turn(0, side * 90, 0));
        }
        return chassis;
    }

    Shape Turret(Model model)
    {
        // Cuts are measured from the middle of the block, half of which is 0.22 high, and the move
        // afterwards sets its underside on y = 0. What is added later is in turret coordinates:
        // the front stays flat from y = 0.10 to 0.32, and the lamps sit at 0.21.
        var turret = new Plate(new Vector3(0.74f, 0.44f, 0.92f))
            .Cut(new(0, 0.1f, 0.46f), new(0, 1, 0.62f)).Cut(new(0, -0.12f, 0.46f), new(0, -1, 1))
            .Cut(new(0, 0.14f, -0.46f), new(0, 1, -1))
            .CutBothSides(new(0.37f, 0.08f, 0), new(1, 0.8f, 0)).CutBothSides(new(0.25f, 0, 0.46f), new(1, 0, 0.6f))
            .ToShape(bevel: 0.025f, Armour).Move(0, 0.22f, 0)
            .Add(Solid.Box(width: 0.46f, height: 0.17f, depth: 0.14f, bevel: 0.035f, Steelwork.Soot).Move(0, 0.21f, 0.43f))
            .Add(RoundLamp(model, 0.075f, Eye).Move(0, 0.21f, 0.48f))
            .Add(Solid.Box(width: 0.12f, height: 0.03f, depth: 0.5f, bevel: 0.008f, White).Move(0, 0.44f, -0.06f))
            .Add(Solid.Box(width: 0.56f, height: 0.26f, depth: 0.22f, bevel: 0.03f, Dark).Move(0, 0.2f, -0.52f))
            .Add(Solid.Rod(new(-0.2f, 0.3f, -0.52f), new(-0.24f, 1.05f, -0.62f), 0.014f, 0.006f, sides: 4, Dark));
        foreach (int side in Sides)
        {
            turret.Add(RoundLamp(model, 0.042f, Eye).Move(side * 0.15f, 0.21f, 0.49f));
            turret.Add(Joint(model, radius: 0.13f, width: 0.16f).Turn(0, 90, 0).Move(side * 0.43f, 0.24f, 0));
            turret.Add(Solid.Box(width: 0.14f, height: 0.16f, depth: 0.3f, bevel: 0.02f, Amber).Move(side * 0.42f, 0.2f, -0.3f));
        }
        return turret;
    }

    /// A ball in two halves with a hazard belt between them, one eye, and a lamp on top.
    Shape Shell(Model model)
    {
        const float Radius = 0.3f;
        // Flattened before it is moved, since scaling afterwards would lower its centre too.
        var shell = Solid.Ball(Radius, model.Sides(18), rings: 10, Armour).Scale(1, 0.85f, 1).Move(0, 0.12f, 0)
            .Add(RoundLamp(model, 0.1f, Eye).Move(0, 0.2f, Radius - 0.04f))
            .Add(Solid.Cylinder(0.11f, 0.09f, height: 0.06f, model.Sides(10), Dark).Move(0, 0.35f, 0))
            .Add(Solid.Ball(0.085f, model.Sides(10), rings: 6, new Paint("FFD030", glow: 0.16f)).Scale(1, 1.3f, 1)
                .Move(0, 0.45f, 0));
        for (int i = 0; i < 16; i++)
        {
            // Sixteen steps of 22.5 degrees close the circle, and an even count keeps the two
            // colours alternating across the seam. At a radius of 0.3 each step is about 0.118
            // long, so links 0.125 wide leave no gap there.
            var link = Solid.Box(width: 0.125f, height: 0.07f, depth: 0.04f, bevel: 0, i % 2 == 0 ? Amber : Steelwork.Soot);
            shell.Add(link.Move(0, 0.07f, Radius).Turn(0, i * 22.5f, 0));
        }
        return shell;
    }
}
