/*
 * Builds the large spider's body in four pieces: a fixed chassis, the hull, the rail gun and a
 * rotary cannon. The face and the boiler are joined to the hull as one Shape, so they turn with
 * it. BuildPart tints the finished Shape with Used, at a lower patch density than on the small
 * spiders because the body is far larger, and hands it to the model; Machine then chars it if it
 * is burnt.
 */
namespace Halvex.Art;

/// Big Tam above the legs: a six-sided chassis, a hull with one painted eye that turns on it, and the rail gun on its back.
public class SpiderTank : SpiderMachine
{
    public enum Parts { Chassis, Hull, Railgun, Cannon }

    static readonly Paint Coil = new("50D8FF", glow: 0.28f);

    public Parts Part;

    protected override void BuildPart(Model model) => model.Add(Used(Part switch
    {
        Parts.Chassis => Chassis(model),
        Parts.Hull => Hull(model).Add(Face(model)).Add(Boiler(model)),
        Parts.Railgun => Railgun(model),
        _ => RotaryBarrels(model, radius: 0.13f, length: 1.7f, count: 6),
    }, patchesPerMetre: 0.9f));

    Shape Chassis(Model model)
    {
        var chassis = Polygon(radius: 1.6f, height: 1.1f, faces: 6, heading: 30).ToShape(bevel: 0.06f, Dark)
            .Add(Solid.Cylinder(1.25f, 1.15f, height: 0.35f, sides: 20, Paints.Steel, bevel: 0.05f).Move(0, 0.45f, 0))
            .Add(Solid.Cylinder(0.5f, 0.95f, height: 0.45f, model.Sides(12), Paints.Iron).Move(0, -0.95f, 0));
        // The block's faces point to 30, 90, 150 degrees and so on, so skirts at multiples of 60
        // cover the corners between them. A corner lies about 1.85 out, and the skirt bulges to
        // 1.95.
        for (int side = 0; side < 6; side++)
        {
            var skirt = Solid.Extrude(0.85f, bevel: 0.04f, Armour, (1.45f, 0.6f), (1.95f, 0.25f), (1.88f, -0.55f), (1.6f, -0.6f))
                .Add(Steelwork.HazardBand(0.8f, height: 0.18f, depth: 0.1f).Move(0, -0.3f, 1.88f));
            chassis.Add(skirt.Turn(0, side * 60, 0));
        }
        return chassis;
    }

    Shape Hull(Model model)
    {
        // Half the block is 0.9 high, so the move by 0.95 puts its underside at 0.05. The cuts
        // leave the front flat from y = 0.33 to 1.57 at z = 1.9, which is where Face places the
        // eye and the grille.
        var hull = new Plate(new Vector3(3.2f, 1.8f, 3.8f))
            .Cut(new(0, 0.62f, 1.9f), new(0, 1, 0.8f)).Cut(new(0, -0.62f, 1.9f), new(0, -1, 0.9f))
            .Cut(new(0, 0.4f, -1.9f), new(0, 1, -0.8f))
            .CutBothSides(new(1.6f, 0.4f, 0), new(1, 0.8f, 0)).CutBothSides(new(1.6f, -0.55f, 0), new(1, -1, 0))
            .CutBothSides(new(1.1f, 0, 1.9f), new(1, 0, 0.7f))
            .ToShape(bevel: 0.07f, Armour).Move(0, 0.95f, 0);
        foreach (int side in Sides)
        {
            var cheek = new Plate(new Vector3(0.5f, 1.05f, 2.3f))
                .Cut(new(0, 0.25f, 1.15f), new(0, 1, 1)).Cut(new(0.25f, 0.3f, 0), new(1, 1, 0))
                .ToShape(bevel: 0.05f, Armour.Shade(1.18f)).Add(GuardSign(size: 0.5f, width: 0.53f).Move(0, -0.05f, -0.3f));
            // The cheek is cut on its +x side only, so it is mirrored about its own middle first.
            // The move then carries the sign itself; mirroring after it would send both cheeks to
            // the same side.
            hull.Add(cheek.Scale(side, 1, 1).Move(side * 1.78f, 1.2f, -0.25f));
            hull.Add(Joint(model, radius: 0.42f, width: 0.6f).Turn(0, 90, 0).Move(side * 1.78f, 0.45f, 0.7f));
            hull.Add(RoundLamp(model, 0.17f, Headlight).Move(side * 0.98f, 0.52f, 1.88f));
            for (int i = 0; i < 5; i++)
            {
                var bolt = Solid.Ball(0.06f, sides: 6, rings: 3, Paints.Steel);
                hull.Add(bolt.Move(side * 2.03f, 0.8f, i * 0.48f - 1.2f));
            }
        }
        return hull.Add(Solid.Box(width: 0.9f, height: 0.45f, depth: 1.5f, bevel: 0.08f, Dark).Move(0, 1.95f, -0.2f));
    }

    /// The eye under its scowling lid, and a grille for teeth.
    static Shape Face(Model model)
    {
        // Discs share one centre, so a thicker one stands out further. Each layer adds 0.02, of
        // which 0.01 is in front, and so covers the one before without coinciding faces.
        Shape Painted(float radius, float layer, Paint paint) =>
            Steelwork.Disc(radius, 0.05f + layer * 0.02f, sides: 20, paint).Move(0, 1.08f, 1.9f);

        // The stretch applies only to the two discs joined so far, and makes the white 0.74 by
        // 0.46 from the middle; the iris and pupil come after it and stay round. The copy made by
        // `with` leaves the shared White as it is.
        var face = Painted(0.53f, 0, Steelwork.Soot).Add(Painted(0.46f, 1, White with { Glow = 0.05f })).Scale(1.6f, 1, 1)
            .Add(Painted(0.33f, 2, Amber)).Add(Painted(0.18f, 3, Steelwork.Soot))
            .Add(Painted(0.06f, 4, White).Move(0.13f, 0.1f, 0))
            .Add(Solid.Box(width: 2.1f, height: 0.26f, depth: 0.4f, bevel: 0.06f, Dark).Turn(0, 0, -7).Move(0, 1.52f, 1.86f))
            .Add(Solid.Box(width: 1.5f, height: 0.32f, depth: 0.3f, bevel: 0.03f, Steelwork.Soot).Move(0, 0.34f, 1.8f));
        for (int tooth = -3; tooth <= 3; tooth++)
            face.Add(model.Box(new(0.13f, 0.28f, 0.08f), bevel: 0.02f, White).Move(tooth * 0.2f, 0.34f, 1.95f));
        return face;
    }

    /// With two funnels that end at `±0.95 2.9 -1.75`, and the horn.
    static Shape Boiler(Model model)
    {
        var boiler = Steelwork.Disc(0.62f, thickness: 2.6f, model.Sides(16), Steelwork.Copper).Turn(0, 90, 0).Move(0, 0.9f, -2);
        foreach (int side in Sides)
        {
            // Goes up the outside, over the rim at 1.7 and back down to the axis at 1.3, which
            // makes an open mouth 0.4 deep with a closed bottom. Standing on y = 1.2, it ends at
            // 2.9.
            Vector2[] funnel = [new(0.2f, 0), new(0.2f, 1.3f), new(0.34f, 1.7f), new(0.26f, 1.7f), new(0, 1.3f)];
            boiler.Add(Solid.Lathe(funnel, model.Sides(12), Dark).Move(side * 0.95f, 1.2f, -1.75f));
        }
        Vector2[] bell = [new(0.05f, 0), new(0.08f, 0.6f), new(0.27f, 0.95f), new(0, 0.7f)];
        return boiler.Add(Solid.Lathe(bell, model.Sides(12), Amber).Turn(90, 0, 0).Move(1, 2, 0.1f));
    }

    /// About its middle; the muzzle is 2.5 m ahead of that.
    static Shape Railgun(Model model)
    {
        var gun = new Plate(new Vector3(1, 0.8f, 1.7f))
            .Cut(new(0, 0.2f, 0.85f), new(0, 1, 1)).CutBothSides(new(0.5f, 0.2f, 0), new(1, 1, 0))
            .ToShape(bevel: 0.05f, White).Move(0, 0, -1.1f)
            .Add(Solid.Rod(new(0, 0, -0.4f), new(0, 0, 1.9f), 0.09f, 0.09f, model.Sides(8), Coil));
        foreach (int side in Sides)
        {
            var rail =
                Solid.Extrude(0.14f, bevel: 0.025f, Paints.Steel, (-0.4f, -0.24f), (-0.4f, 0.24f), (2.1f, 0.17f), (2.5f, -0.1f));
            // At 0.24 off the middle and 0.14 wide, the rails leave a channel of 0.34, in which
            // the glowing rod has 0.08 free on either side.
            gun.Add(rail.Move(side * 0.24f, 0, 0));
            gun.Add(Steelwork.Disc(0.2f, thickness: 1.2f, model.Sides(10), Coil).Move(side * 0.56f, -0.1f, -1.1f));
        }
        // The rings shrink from 0.46 to 0.37 as the rails taper. At the last one, at z = 1.44, the
        // rails' corners are about 0.36 from the axis, so it still encloses them, but barely.
        for (int ring = 0; ring < 4; ring++)
            gun.Add(Steelwork.Disc(0.46f - ring * 0.03f, 0.16f, model.Sides(12), Steelwork.Copper).Move(0, 0, ring * 0.48f));
        return gun;
    }
}
