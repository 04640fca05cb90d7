/*
 * Models a road vehicle in one of four forms and gives the bounds that stand for it. Build lays
 * down the body, glass and roof, then goes over both sides for posts, lamps and a Flank each, and
 * leaves to AddLoad what the form carries. IsLorry splits the forms into two groups and sets the
 * cabin's place and height, so a new form has to be settled there first.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A round-shouldered car with its nose towards +x.
public class Car : Prop
{
    public enum Forms { Saloon, Taxi, Van, Tanker }

    const float Length = 4.1f, Width = 1.7f, Sill = 0.28f, Waist = 0.95f;

    public Forms Form;
    public Color Color = Color.Hex("5A7896");

    /// On a van's sides.
    public string Text = "FISH";

    protected override string SurfaceTag => "metal";

    bool IsLorry => Form is Forms.Van or Forms.Tanker;

    float Top => IsLorry ? 1.85f : 1.48f;

    /// Where the cabin's foot begins and ends along the car.
    (float Rear, float Front) Cabin => IsLorry ? (0.2f, 1.4f) : (-1.5f, 0.75f);

    public override void Build(Model model)
    {
        var (paint, bevel, end) = (new Paint(Color, Detail.Metal, Gloss: 0.5f), model.IsFar ? 0 : 0.09f, Length / 2);
        var (rear, front) = Cabin;
        // A saloon's glass leans at both ends, so its roof runs from x = -1.05 to 0.33. A lorry's
        // cabin has an upright back against the load, and its roof runs from 0.2 to 0.98.
        float roofRear = rear + (IsLorry ? 0 : 0.45f), roofFront = front - 0.42f;

        // Drawn from the side with the nose along z, and turned at the end.
        Shape[] parts =
        [
            Solid.Extrude(Width, bevel, paint,
                (-end, Sill), (end, Sill), (end, 0.74f), (end - 0.35f, Waist - 0.04f),
                (0, Waist + 0.03f), (0.2f - end, Waist), (-end, 0.7f)),
            Solid.Extrude(Width - 0.24f, bevel: 0, DarkGlass, (rear, Waist), (front, Waist), (roofFront, Top), (roofRear, Top)),
            model.Block(new(Width - 0.16f, 0.09f, roofFront - roofRear + 0.14f),
                new(0, Top - 0.03f, (roofFront + roofRear) / 2), paint),
        ];
        // From here on the profile's first number counts along x, and all that follows is placed
        // with the nose at x = 2.05.
        foreach (var part in parts) model.Add(part.Turn(0, 90, 0));
        foreach (int side in Sides)
        {
            // 0.73 from the middle is half the width of the glass, so the posts run up along its
            // edges.
            float z = side * (Width / 2 - 0.12f), middle = (roofFront + roofRear) / 2;
            foreach (var (foot, head) in (ReadOnlySpan<(float, float)>)[(rear, roofRear), (middle, middle), (front, roofFront)])
                model.Add(Bar(new(foot, Waist, z), new(head, Top, z), radius: 0.055f, paint));
            model.Add(model.Block(new(0.14f, 0.13f, Width + 0.06f), new(side * end, Sill + 0.04f, 0), Paints.Steel));
            model.Add(Solid.Ball(0.13f, model.Sides(8), rings: 4, Lit(Paints.Cream, 0.12f)).Move(end - 0.05f, 0.68f, z * 0.8f));
            model.Add(Block(new(0.05f, 0.12f, 0.22f), new(-end, 0.56f, z * 0.8f), Lit(Steelwork.Amber)));
            // A flank is drawn facing -z: side -1 takes it unturned, side 1 turned by 180 degrees.
            model.Add(Flank(model, paint).Move(0, 0, -Width / 2).Turn(0, 90 + side * 90, 0));
        }
        model.AddNear(Block(new(0.04f, 0.24f, 0.7f), new(end, 0.48f, 0), Ironwork));
        AddLoad(model, paint);
    }

    /// <summary>
    /// A lorry's box reaches from x = -2.05 to 1.35, leaving out the last 0.7 of the nose; the
    /// other forms are solid up to the waist.
    /// </summary>
    public override IEnumerable<Bounds> Blocks() => IsLorry
        ? [new(new Vector3(-0.35f, 1.1f, 0), new Vector3(Length - 0.7f, 2.2f, Width))]
        : [Standing(Length, Waist, Width)];

    Shape Flank(Model model, Paint paint)
    {
        var flank = Block(new(Length - 0.5f, 0.03f, 0.03f), Vector3.Up * 0.8f, Paints.Steel);
        foreach (int axle in Sides)
        {
            flank.Add(Steelwork.Disc(0.43f, thickness: 0.14f, model.Sides(12), paint.Shade(0.55f))
                .Move(axle * 1.25f, 0.42f, 0.02f));
            flank.Add(model.Wheel(0.34f, width: 0.24f).Move(axle * 1.25f, 0.34f, 0.02f));
            flank.Add(Panel(0.015f, 0.5f, new(axle * 0.65f, Sill + 0.1f, -0.005f), Rubber));
        }
        // Two rows of squares set in a chequer. i & 1 is 0 or 1 for a negative i too, where i % 2
        // could be -1: i = -5 puts its square at x = -0.45, y = 0.65.
        for (int i = -6; i < 6 && Form == Forms.Taxi; i++)
            flank.Add(Panel(0.1f, 0.1f, new(i * 0.1f + 0.05f, 0.55f + (i & 1) * 0.1f, -0.008f), Rubber));
        return flank;
    }

    void AddLoad(Model model, Paint paint)
    {
        var middle = new Vector3(-0.92f, Waist - 0.05f, 0);
        if (Form == Forms.Taxi) model.Add(model.Block(new(0.5f, 0.17f, 0.2f), new(-0.35f, Top + 0.06f, 0), Lit(Warm, 0.2f)));
        if (!IsLorry) return;

        var axis = middle + Vector3.Up * 0.62f;
        model.Add(Form == Forms.Van
            ? model.Block(new(2.25f, 1.4f, Width), middle, Enamel(Paints.Cream))
            : Solid.Rod(axis.WithX(-2.05f), axis.WithX(0.2f), 0.8f, 0.8f, model.Sides(14), paint, bevel: 0.2f));
        var ink = Form == Forms.Van ? paint : Enamel(Paints.Cream);
        foreach (int side in Sides)
        {
            // Turned before it moves to the axis, because a turn afterwards would carry side 1's
            // word to x = 0.92. Text may hold only characters that NeonLetters knows, or Write
            // throws.
            var word = NeonLetters.Write(Text, height: 0.42f, ink).Move(0, -0.2f, -Width / 2 - 0.015f);
            model.Add(word.Turn(0, 90 + side * 90, 0).Move(axis));
        }
    }
}
