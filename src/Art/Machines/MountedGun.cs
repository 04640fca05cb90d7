/*
 * Builds a pedestal gun in rigid pieces, so that the yoke can turn on the stand, the body tilt in
 * the yoke and the barrels spin. BuildPart chooses the piece by Part when Machine builds the
 * model, and the paints are made from the public colours at that moment, so all fields must be set
 * first. Stand and yoke share ground coordinates, while the body is centred on y = 0 and has to be
 * placed at Pivot to line up with the yoke's axles.
 */
namespace Halvex.Art;

/// Twin rotary guns on a pedestal, along z. Stand and yoke have their origin on the ground, the body at its pivot, 1.25 m up.
public class MountedGun : Machine
{
    public enum Pieces { Stand, Yoke, Body, Barrels }

    const float Pivot = 1.25f;

    public Pieces Part;
    public Color Color = Color.Hex("5F6147");
    public Color Accent = Color.Hex("BE3D28");

    /// <summary>
    /// Made afresh on each use, because Color can differ from one object to the next. Barrels uses
    /// neither Color nor Accent.
    /// </summary>
    Paint Coat => Steelwork.Enamel(Color);

    protected override void BuildPart(Model model)
    {
        switch (Part)
        {
            case Pieces.Barrels:
                // One cluster round its own z axis, so twin guns take two such objects, each of
                // which can spin about its origin.
                model.Add(RotaryBarrels(model, radius: 0.045f, length: 0.85f, count: 6));
                break;
            case Pieces.Body:
                Receiver(model);
                Shield(model);
                break;
            case Pieces.Yoke:
                Yoke(model);
                break;
            default:
                Stand(model);
                break;
        }
    }

    void Stand(Model model)
    {
        model.Add(Solid.Cylinder(0.42f, 0.38f, height: 0.07f, model.Sides(14), Dark, bevel: 0.015f));
        model.Add(Solid.Cylinder(0.15f, 0.11f, height: 0.8f, model.Sides(12), Coat));
        model.Add(Solid.Cylinder(0.135f, 0.13f, height: 0.08f, model.Sides(12), Steelwork.Enamel(Steelwork.Amber))
            .Move(0, 0.58f, 0));
        for (int i = 0; i < 4; i++)
        {
            var rib = Solid.Extrude(width: 0.04f, bevel: 0.008f, Coat, (0.1f, 0.06f), (0.38f, 0.06f), (0.1f, 0.5f));
            var bolt = Solid.Cylinder(0.03f, 0.03f, height: 0.04f, sides: 6, Paints.Steel).Move(0, 0.06f, 0.3f);
            model.Add(rib.Turn(0, 45 + 90 * i, 0));
            model.AddNear(bolt.Turn(0, 90 * i, 0));
        }
    }

    void Yoke(Model model)
    {
        model.Add(Solid.Cylinder(0.2f, 0.2f, height: 0.1f, model.Sides(14), Dark, bevel: 0.02f).Move(0, 0.8f, 0));
        model.Add(model.Box(new(0.6f, 0.07f, 0.24f), bevel: 0.02f, Coat).Move(0, 0.93f, 0));
        foreach (int side in Sides)
        {
            model.Add(Solid.Extrude(
                width: 0.05f, bevel: 0.012f, Coat,
                (-0.13f, 0.92f), (0.13f, 0.92f), (0.07f, Pivot + 0.07f), (-0.07f, Pivot + 0.07f)).Move(side * 0.28f, 0, 0));
            model.Add(Steelwork.Disc(0.06f, thickness: 0.09f, model.Sides(10), Paints.Steel).Turn(0, 90, 0)
                .Move(side * 0.29f, Pivot, 0));
        }
    }

    void Receiver(Model model)
    {
        var brass = new Paint("C8A040", Detail.Metal, gloss: 0.6f);
        model.Add(model.Box(new(0.46f, 0.2f, 0.6f), bevel: 0.03f, Dark));
        // The cut runs through (0.17, 0.035) at 45 degrees. With half a width of 0.21 it takes
        // 0.04 off each upper edge.
        var lid = new Plate(new(0.42f, 0.07f, 0.46f)).CutBothSides(new(0.17f, 0.035f, 0), new(1, 1, 0));
        model.Add(lid.ToShape(bevel: 0.012f, Coat).Move(0, 0.125f, -0.03f));
        model.Add(model.Box(new(0.07f, 0.012f, 0.42f), bevel: 0, Steelwork.Enamel(Accent)).Move(0, 0.163f, -0.03f));
        // One turn without height makes a closed ring, stood upright to face along z. The post
        // below it ends at 0.21 + 0.07 = 0.28, the ring's centre.
        model.AddNear(Steelwork.Coil(radius: 0.06f, height: 0, turns: 1, wire: 0.006f, Dark).Turn(90, 0, 0).Move(0, 0.28f, 0.2f));
        model.AddNear(model.Box(new(0.012f, 0.14f, 0.012f), bevel: 0, Dark).Move(0, 0.21f, 0.2f));
        foreach (int side in Sides)
        {
            float x = side * 0.13f;
            model.Add(Pipe(model, 0.014f, Paints.Steel, new(x, 0.07f, -0.3f), new(x, 0.07f, -0.43f), new(x, -0.1f, -0.43f),
                new(x, -0.08f, -0.3f)));
            model.Add(Solid.Cylinder(0.023f, 0.023f, height: 0.13f, sides: 6, Rubber).Move(x, -0.08f, -0.43f));
            model.Add(model.Box(new(0.17f, 0.26f, 0.34f), bevel: 0.02f, Coat.Shade(0.85f)).Move(side * 0.43f, -0.17f, -0.04f));
            model.AddNear(model.Box(new(0.175f, 0.04f, 0.345f), bevel: 0, Steelwork.Enamel(Steelwork.Amber))
                .Move(side * 0.43f, -0.12f, -0.04f));
            // Lays the belt in an arc from the ammunition box to the receiver: round 0 lies at x =
            // 0.43, above the middle of the box, and round 7, at 2.52 radians, at about x = 0.23,
            // the receiver's side.
            for (int round = 0; round < 8; round++)
            {
                var (sin, cos) = MathF.SinCos(round * 0.36f);
                var place = new Vector3(side * (0.32f + 0.11f * cos), -0.02f + 0.15f * sin, -0.08f);
                model.AddNear(Steelwork.Disc(0.017f, thickness: 0.14f, sides: 5, brass).Move(place));
            }
        }
    }

    void Shield(Model model)
    {
        foreach (int side in Sides)
        {
            var wing = new Plate(new(0.36f, 0.52f, 0.03f)).Cut(new(0.18f, 0.12f, 0), new(1, 1, 0))
                .Cut(new(0.18f, -0.18f, 0), new(1, -1, 0))
                .ToShape(bevel: 0.01f, Coat)
                .Add(Solid.Box(0.34f, 0.07f, 0.036f, bevel: 0, Steelwork.Enamel(Accent)).Move(0, 0.04f, 0));
            // Mirrored last, so that the turn and the offset are mirrored with the shape. Scaled
            // before the turn, both wings would sweep the same way.
            model.Add(wing.Turn(-8, 20, 0).Move(0.39f, -0.05f, 0.28f).Scale(side, 1, 1));
        }
        model.Add(Steelwork.HazardBand(length: 0.46f, height: 0.13f, depth: 0.03f).Move(0, -0.2f, 0.35f));
    }
}
