/*
 * Builds one trackside structure, picked by Form, which BuildPart hands to a static builder.
 * Lattice and Semaphore are shared parts: the signal and the gantry use both. The builders work
 * from the model and constants alone, so a measure that is to vary between objects has to be
 * passed in to them.
 */
namespace Halvex.Art;

/// What stands beside the line, with the track to its left; the gantry stands astride it.
public class Lineside : Machine
{
    public enum Forms { Pole, Signal, Windpump, Gantry, Boom }

    const float GantryHeight = 10.6f, GantryHalf = 6.2f, BoomDrop = 3.75f;

    public Forms Form;

    /// <summary>
    /// Show doubles this for a mesh taller than 5: a loose pole, about 7.5 high, is drawn up to 400
    /// away, but the boom, 3.75 high, only up to 200.
    /// </summary>
    protected override float LooseMaxDistance => 200;

    protected override void BuildPart(Model model)
    {
        switch (Form)
        {
            case Forms.Pole: BuildPole(model); break;
            case Forms.Signal: BuildSignal(model); break;
            case Forms.Windpump: BuildWindpump(model); break;
            case Forms.Gantry: BuildGantry(model); break;
            case Forms.Boom: BuildBoom(model); break;
        }
    }

    /// Two chords from end to end, `across` to either side, with a zigzag between them.
    static Shape Lattice(Vector3 from, Vector3 to, Vector3 across, Paint paint)
    {
        var lattice = new Shape();
        foreach (int side in Sides)
            lattice.Add(Solid.Rod(from + across * side, to + across * side, 0.09f, 0.09f, sides: 4, paint));
        // A bay is about as long as the chords are apart, so the zigzag runs near 45 degrees. The
        // signal's mast gives 8 / 0.25 / 2 = 16 bays; the gantry's beam gives 12.4, cut to 12.
        int bays = (int)(Vector3.Distance(from, to) / across.Length() / 2);
        Vector3 Knot(int bay) => Vector3.Lerp(from, to, bay / (float)bays) + across * Sides[bay % 2];
        for (int bay = 0; bay < bays; bay++) lattice.Add(Solid.Rod(Knot(bay), Knot(bay + 1), 0.05f, 0.05f, sides: 4, paint));
        return lattice;
    }

    /// <summary>
    /// The arm is shifted before it is turned, so it swings about the origin, near its end, and not
    /// about its middle. The lamp is added after that turn and stays put whatever `raised` is.
    /// </summary>
    static Shape Semaphore(Model model, float raised) =>
        Solid.Box(new(1.7f, 0.32f, 0.05f), bevel: 0, Steelwork.Enamel(Steelwork.Amber))
        .Add(Solid.Box(new(0.25f, 0.33f, 0.07f), bevel: 0, Dark).Move(-0.5f, 0, 0)).Move(-0.6f, 0, 0).Turn(0, 0, -raised)
        .Add(RoundLamp(model, 0.22f, new Paint("60E0A0", glow: 0.25f)).Turn(0, 180, 0).Move(0.25f, -0.4f, 0));

    static void BuildPole(Model model)
    {
        var top = new Vector3(model.Dice.Spread(0.35f), 7.5f, model.Dice.Spread(0.3f));
        model.Add(model.Pole(Vector3.Down * 0.3f, top, 0.13f, Paints.DarkWood));
        foreach (int arm in Sides)
        {
            var middle = top + Vector3.Down * (0.75f + arm * 0.35f);
            model.Add(model.Plank(2.2f, 0.12f, 0.1f, Paints.Wood).Move(middle));
            // Four to an arm, at -0.95, -0.32, 0.31 and 0.94. The 0.06 is half the arm's height,
            // so they stand on top of it.
            for (float x = -0.95f; x < 1; x += 0.63f)
                model.Add(Solid.Cylinder(0.06f, 0.04f, height: 0.2f, sides: 5, Glass).Move(middle + new Vector3(x, 0.06f, 0)));
        }
    }

    static void BuildSignal(Model model)
    {
        model.Add(Lattice(Vector3.Zero, Vector3.Up * 8, Vector3.Right * 0.25f, White));
        model.Add(Semaphore(model, raised: 40).Move(0, 7.3f, -0.15f));
        model.Add(model.Box(new(1.1f, 1.3f, 0.7f), bevel: 0.04f, Steelwork.Enamel(Steelwork.Teal)).Move(1.2f, 0.65f, 0));
    }

    static void BuildWindpump(Model model)
    {
        const int Blades = 12;
        var hub = new Vector3(0, 8.5f, -0.5f);
        foreach (var (x, z) in Corners)
        {
            model.Add(Solid.Rod(new(x * 1.2f, 0, z * 1.2f), hub with { Z = 0 }, 0.06f, 0.05f, sides: 4, Paints.Iron));
            // Each brace climbs from one leg to the next, as (x, z) becomes (z, -x). Its ends
            // follow the lean of the legs: 1.2 * (1 - 1.8 / 8.5) is about 0.95, and at 4.6 it is
            // 0.55.
            model.Add(Solid.Rod(new(x * 0.95f, 1.8f, z * 0.95f), new(z * 0.55f, 4.6f, -x * 0.55f), 0.04f, 0.04f, sides: 4,
                Paints.Iron));
        }
        // The order matters: a blade is pitched, moved outwards, turned 30 degrees on from the
        // last one, and only then carried to the hub.
        for (int i = 0; i < Blades; i++)
            model.Add(Solid.Box(new(0.42f, 1.1f, 0.02f), bevel: 0, White).Turn(0, 25, 0).Move(0, 1.05f, 0)
                .Turn(0, 0, i * 360f / Blades).Move(hub));
        model.Add(Solid.Extrude(0.03f, bevel: 0, Steelwork.Enamel(Steelwork.Teal), (0, 0), (2.6f, 0.6f), (2.6f, -0.6f))
            .Move(hub));
    }

    static void BuildGantry(Model model)
    {
        // The middle of the beam: its chords lie 0.5 below and above, at 10.6 and 11.6, and the
        // masts end level with the upper one.
        var beam = new Vector3(GantryHalf, GantryHeight + 0.5f, 0);
        model.Add(Lattice(beam, beam with { X = -beam.X }, Vector3.Up * 0.5f, Steelwork.Frame));
        foreach (int side in Sides)
        {
            var foot = new Vector3(side * GantryHalf, 0, 0);
            model.Add(Lattice(foot, foot with { Y = GantryHeight + 1 }, Vector3.Right * 0.45f, Steelwork.Frame));
            model.Add(Steelwork.HazardBand(length: 4, height: 0.9f, depth: 0.2f).Turn(0, 0, 90).Move(foot + Vector3.Up * 6));
            model.Add(Solid.Rod(beam with { X = side * 3 }, new(side * 3, GantryHeight + 3, 0), 0.08f, 0.08f, sides: 4, White));
            model.Add(Semaphore(model, raised: 0).Move(side * 3, GantryHeight + 2.6f, -0.1f));
            model.Add(RoundLamp(model, 0.45f, new Paint("FFB030", glow: 0.4f)).Turn(0, 180, 0).Move(side * 1.2f, beam.Y, -0.3f));
        }
    }

    /// It hangs from its hinge at the origin.
    static void BuildBoom(Model model)
    {
        // Half a unit beyond the rolling stock on either side, so the boom widens with it.
        const float Reach = RollingStock.Width / 2 + 0.5f;
        model.Add(Steelwork.HazardBand(2 * Reach, height: 0.6f, depth: 0.2f).Move(0, 0.3f - BoomDrop, 0));
        foreach (int side in Sides)
            model.Add(Solid.Rod(new(side * Reach, 0, 0), new(side * Reach, -BoomDrop, 0), 0.09f, 0.09f, sides: 6,
                Steelwork.Enamel(Steelwork.Amber)));
    }
}
