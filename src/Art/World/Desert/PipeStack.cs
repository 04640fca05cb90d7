/*
 * Stacks pipes in rows, each row one pipe shorter than the row beneath. A pipe is half a profile
 * spun round, joined to its mirror image and laid along x.
 */
namespace Halvex.Art;

/// Flanged pipes along x, in a pile that narrows upwards. With one row it is a length of pipeline.
public class PipeStack : Prop
{
    public float Length = 1.2f, Radius = 0.2f;
    public int Rows = 3;
    public Color Color = Color.Hex("6C8488");

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        float end = Length / 2, bore = Radius * 0.78f, flange = Radius * 1.12f, lip = Radius * 0.3f;
        // Runs from the middle of the pipe outwards over the flange and back into a dark hollow,
        // which ends one radius deep. `Length` must therefore exceed twice `Radius`, or the hollow
        // would pass the middle.
        Vector2[] half = [new(Radius, 0), new(Radius, end - lip), new(flange, end - lip), new(flange, end), new(bore, end),
            new(0, end - Radius)];
        for (int row = 0; row < Rows; row++)
        {
            for (int i = 0; i < Rows - row; i++)
            {
                var paint = Steelwork.Enamel(Color.Shade(model.Dice.Range(0.8f, 1.1f)));
                var pipe = Solid.Lathe(half, model.Sides(12), paint, band =>
                    band == 4 ? Paints.Gloom.Color : band == 0 ? paint.Color : DesertPaints.Rust);
                var place = new Vector3(
                    model.Dice.Spread(0.06f), Radius * (1 + row * 1.75f), Radius * 2.05f * (i - (Rows - row - 1) / 2f));
                model.Add(pipe.Add(pipe.Copy().Scale(1, -1, 1)).Turn(0, 0, 90).Move(place));
            }
        }
    }

    /// <summary>
    /// The height meets the top of the pile: three rows give 5.5 radii, which is 4.5 to the upper
    /// axis plus 1.
    /// </summary>
    public override IEnumerable<Bounds> Blocks() => [Standing(Length, Radius * (0.25f + Rows * 1.75f), Radius * Rows * 1.6f)];
}
