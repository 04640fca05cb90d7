/*
 * Builds a lift tower around an open gateway: a tiled and barred wing on either side of it, brick
 * side and back walls, guide rails, a lintel and a floor dial. Build and Blocks both work out the
 * wing's width from Size and Opening, so what is seen and what is solid must be changed together.
 * OnCreated hangs a light before the dial.
 */
using static Halvex.Art.Brickwork;
using static Halvex.Art.Townwork;
using static Halvex.Art.Tunnelwork;

namespace Halvex.Art;

/// The lattice tower of a lift with its gates open towards -z, a dial over them, and a brick back. The cage is a
/// `LiftCage` of its own.
public class LiftShaft : Prop
{
    const float Gate = 2.9f, Post = 0.22f;

    public Vector3 Size = new(7, 8, 5);

    /// How wide the way into the cage is.
    public float Opening = 3.2f;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        var iron = Enamel(Color.Hex("33443F"));
        var brass = new Paint("B88A40", Detail.Metal, gloss: 0.6f);
        // What the gateway leaves of the front, halved: (7 - 3.2) / 2 = 1.9. Opening has to stay
        // below Size.X.
        float wing = (Size.X - Opening) / 2;
        foreach (int side in Sides)
        {
            // The middle of the wing: (3.2 + 1.9) / 2 = 2.55, so it reaches from 1.6 to 3.5. The
            // tiles are 1.2 high and the brass rail 0.1, which is why the upper part starts at
            // 1.3.
            var foot = new Vector3(side * (Opening + wing) / 2, 0, -Size.Z / 2 + 0.15f);
            model.Add(model.Block(new(wing, 1.2f, 0.3f), foot, Tile.With(Bottle)).Grimy(0.5f));
            model.Add(model.Block(new(wing, 0.1f, 0.36f), foot + Vector3.Up * 1.2f, brass));
            model.Add(model.Block(new(wing, Size.Y - 1.3f, 0.06f), foot + new Vector3(0, 1.3f, 0.1f), Tile.With(Cream)).Grimy());
            // Five bars, a quarter of the wing apart. The extra 0.01 keeps the last one when the
            // sum of steps is rounded a little past the end.
            for (float x = -wing / 2; x <= wing / 2 + 0.01f; x += wing / 4)
                model.Add(Block(new(0.07f, Size.Y - 1.3f, 0.12f), foot + new Vector3(x, 1.3f, 0), iron));
            model.Add(model.Block(new(Post, Size.Y, 0.4f), new(side * (Opening / 2 + Post / 2), 0, -Size.Z / 2 + 0.1f), iron));
            model.Add(Wall(Size.Z, Size.Y, 1.5f, Brick).Turn(0, side * -90, 0).Move(side * Size.X / 2, 0, 0));
            model.Add(Bar(new(side * (Opening / 2 - 0.15f), 0, 0.6f), new(side * (Opening / 2 - 0.15f), Size.Y + 3, 0.6f), 0.08f,
                Paints.Steel));
        }
        model.Add(Wall(Size.X, Size.Y, 1.5f, Brick.Shade(0.7f)).Move(0, 0, Size.Z / 2 - 0.1f));
        model.Add(model.Block(new(Opening + 0.4f, 0.5f, 0.4f), new(0, Gate, -Size.Z / 2 + 0.1f), iron));
        var dial = Steelwork.Disc(0.75f, 0.12f, model.Sides(20), brass)
            .Add(Steelwork.Disc(0.66f, 0.16f, model.Sides(20), Lit(Color.Hex("FFDFA0"), 0.16f)));
        // Each mark is moved out to 0.46 first and turned afterwards, so it swings around the
        // dial's middle. The nine go from -88 to 88 degrees.
        for (int floor = 0; floor < 9; floor++)
            dial.Add(Panel(0.05f, 0.14f, new(0, 0.46f, -0.09f), Paints.Gloom).Turn(0, 0, (floor - 4) * 22));
        // The hand's -66 degrees is the angle of the mark with floor = 1: (1 - 4) * 22.
        dial.Add(Panel(0.05f, 0.6f, new(0, -0.08f, -0.1f), new Paint("8A3A22")).Turn(0, 0, -66));
        model.Add(dial.Move(0, Gate + 1.3f, -Size.Z / 2));
        model.Add(model.Block(new(Size.X + 0.3f, 0.35f, 0.5f), new(0, Size.Y - 0.35f, -Size.Z / 2 + 0.1f), Coping));
    }

    public override IEnumerable<Bounds> Blocks()
    {
        float wing = (Size.X - Opening) / 2;
        foreach (int side in Sides)
        {
            yield return new(new(side * (Opening + wing) / 2, Size.Y / 2, -Size.Z / 2 + 0.15f), new(wing, Size.Y, 0.3f));
            yield return new(new(side * (Size.X / 2 - 0.15f), Size.Y / 2, 0), new(0.3f, Size.Y, Size.Z));
        }
        yield return new(new(0, Size.Y / 2, Size.Z / 2 - 0.15f), new(Size.X, Size.Y, 0.3f));
        // Solid above the gateway only, from Gate up to Size.Y, so the way in stays free.
        yield return new(new(0, (Size.Y + Gate) / 2, -Size.Z / 2 + 0.15f), new(Opening, Size.Y - Gate, 0.3f));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Shine(new(0, Gate + 1, -Size.Z / 2 - 1.2f), Amber, brightness: 2.4f, reach: 9);
    }
}
