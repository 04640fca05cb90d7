/*
 * Builds a steam engine along z, from its rear at 0 to its front near Length, or with IsAxle set
 * just one pair of driving wheels about the origin. BuildPart returns early for the axle;
 * otherwise it adds underframe, bogies, cab, boiler and front in turn. Blocks repeats in plain
 * numbers where cab and boiler stand, so whoever moves one in AddCab or AddBoiler must move its
 * box too.
 */
namespace Halvex.Art;

/// The Mail's steam engine, without its driving wheels, or one axle of those about its own middle.
public class Locomotive : RollingStock
{
    const float BoilerY = 4.2f, BoilerRadius = 2.05f, Nose = 21.5f;
    const float WheelRadius = 1.35f;

    static readonly Vector3 CabSize = new(Width - 0.4f, 4.5f, 5);

    public bool IsAxle;

    /// <summary>
    /// The axle stops nothing. The boiler's box is Nose - 6 = 15.5 long about z = 13.75, so it runs
    /// from 6 to 21.5 as the drums do.
    /// </summary>
    public override IEnumerable<Bounds> Blocks() => IsAxle ? [] :
    [
        Room(new(Width, 0.9f, Length), new(0, 1.2f, Length / 2)),
        Room(CabSize, new(0, Floor, 4)),
        Room(new(BoilerRadius * 1.8f, BoilerRadius * 2, Nose - 6), new(0, Floor, Nose / 2 + 3)),
    ];

    protected override void BuildPart(Model model)
    {
        if (IsAxle)
        {
            foreach (int side in Sides) model.Add(DrivingWheel().Turn(0, side * 90, 0).Move(side * (Half + 0.05f), 0, 0));
            return;
        }
        AddUnderframe(model);
        AddBogie(model, z: 3);
        AddBogie(model, Length - 3.2f);
        AddCab(model);
        AddBoiler(model);
        AddFront(model);
    }

    static Shape DrivingWheel()
    {
        const int Spokes = 10;
        // The first corner is repeated to close the outline, which makes the tyre a ring with a
        // hole of radius 1.12 instead of an open band.
        Vector2[] tyre = [new(1.12f, 0), new(WheelRadius, 0), new(WheelRadius, 0.24f), new(1.12f, 0.24f), new(1.12f, 0)];
        var wheel = Solid.Lathe(tyre, sides: 20, Cream).Turn(90, 0, 0)
            .Add(Steelwork.Disc(0.3f, thickness: 0.6f, sides: 10, Brass));
        var paint = Steelwork.Enamel(Steelwork.Amber);
        // Each spoke runs from 0.07 to 1.17 out from the middle, so its ends are buried in the hub
        // and the tyre.
        for (int i = 0; i < Spokes; i++)
            wheel.Add(Strip(new(0.12f, 1.1f, 0.1f), new(0, 0.62f, 0.12f), paint).Turn(0, 0, i * 360f / Spokes));
        return wheel.Add(Strip(new(1.3f, 0.42f, 0.16f), new(0, 0.78f, 0.13f), Dark));
    }

    void AddCab(Model model)
    {
        var foot = new Vector3(0, Floor, 4);
        model.Add(Block(model, CabSize, foot, Livery));
        // The roof is 6.6 long and set back by 0.4, so it overhangs the cab by 1.2 behind and 0.4
        // in front.
        var roof =
            Solid.Extrude(CabSize.Z + 1.6f, bevel: 0.04f, Cream, (-Half, 0), (Half, 0), (2, 0.55f), (0, 0.7f), (-2, 0.55f));
        model.Add(roof.Turn(0, 90, 0).Move(foot + new Vector3(0, CabSize.Y, -0.4f)));
        var back = foot + Vector3.Back * (CabSize.Z / 2);
        model.Add(Strip(new(1.5f, 2.5f, 0.1f), back + Vector3.Up * 1.25f, Paints.Gloom));
        model.Add(Steelwork.Disc(0.42f, thickness: 0.16f, sides: 12, Paints.Flame).Move(back + Vector3.Up * 0.9f));
        model.Add(MailSign(0.75f).Turn(0, 180, 0).Move(back + new Vector3(0, 3.5f, -0.03f)));
        foreach (int side in Sides)
        {
            model.Add(RoundLamp(model, 0.55f, Glass).Turn(0, 180, 0).Move(back + new Vector3(side * 2.1f, 3.4f, 0)));
            model.Add(Strip(new(0.08f, 1.1f, 3.4f), foot + new Vector3(side * CabSize.X / 2, 3.3f, 0), Glass.Shade(0.6f)));
            model.Add(MailSign(1.2f).Turn(0, side * 90, 0).Move(foot + new Vector3(side * (CabSize.X / 2 + 0.03f), 1.5f, 0)));
        }
    }

    void AddBoiler(Model model)
    {
        Shape Drum(float from, float to, float radius, Paint paint) =>
            Solid.Rod(new(0, BoilerY, from), new(0, BoilerY, to), radius, radius, sides: 20, paint, bevel: 0.05f);

        model.Add(Drum(from: 6, to: 18, BoilerRadius, Livery));
        model.Add(Drum(from: 18, Nose, BoilerRadius + 0.06f, Dark));
        // Bands at 8, 10.5, 13, 15.5 and 18. The last covers the joint of the two drums, and its
        // extra 0.08 still stands out over the front drum's 0.06.
        for (float z = 8; z < 19; z += 2.5f) model.Add(Drum(z, z + 0.2f, BoilerRadius + 0.08f, Brass));

        // Lies 0.2 below the crown, because the boiler curves away under the round feet of domes
        // and funnel, and their sides would hang in the air.
        var top = Vector3.Up * (BoilerY + BoilerRadius - 0.2f);
        Vector2[] dome = [new(0.95f, 0), new(0.75f, 0.3f), new(0.75f, 0.9f), new(0.45f, 1.3f), new(0, 1.4f)];
        foreach (float z in (ReadOnlySpan<float>)[10.4f, 14.4f])
            model.Add(Solid.Lathe(dome, sides: 12, Brass).Move(top with { Z = z }));
        Vector2[] funnel =
            [new(0.8f, 0), new(0.6f, 0.4f), new(0.6f, 1.3f), new(1.35f, 2.4f), new(1.35f, 2.7f), new(0.9f, 3), new(0, 2.8f)];
        // Band 3 is the upright lip between heights 2.4 and 2.7. The outline ends at 2.8, below
        // the rim at 3, so the mouth is dished.
        model.Add(Solid.Lathe(funnel, sides: 14, Dark, band => band == 3 ? Brass.Color : Dark.Color)
            .Move(top with { Z = 19.6f }));
        foreach (int side in Sides)
        {
            model.Add(Pipe(model, 0.05f, Brass, new(side * 2.2f, BoilerY + 0.5f, 6.5f), new(side * 2.2f, BoilerY + 0.5f, Nose)));
            model.Add(Steelwork.Disc(0.75f, thickness: 2.6f, sides: 12, Livery).Move(side * (Half - 0.55f), Floor + 0.1f, 19.4f));
        }
    }

    void AddFront(Model model)
    {
        // Flattened before it is moved, or the scaling would also pull it back along z.
        model.Add(Solid.Ball(BoilerRadius * 0.85f, sides: 16, rings: 6, Dark).Scale(1, 1, 0.35f).Move(0, BoilerY, Nose));
        model.Add(RoundLamp(model, 0.65f, Headlight).Move(0, BoilerY + 0.3f, Nose + 0.8f));
        model.Add(Steelwork.HazardBand(Width, height: 0.5f, depth: 0.2f).Move(0, Floor - 0.25f, Length));
        for (int bar = -6; bar <= 6; bar++)
        {
            // The bars fan into a wedge: their feet reach 2.6 beyond Length in the middle and 0.33
            // less for each bar outwards, down to 0.62 at the ends.
            var high = new Vector3(bar * 0.5f, Floor - 0.5f, Length);
            model.Add(Solid.Rod(high, high with { Y = 0.45f, Z = Length + 2.6f - MathF.Abs(bar) * 0.33f }, 0.1f, 0.1f, sides: 4,
                Cream));
        }
    }
}
