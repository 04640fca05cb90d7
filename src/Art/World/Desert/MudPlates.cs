/*
 * Lays dried mud as six-sided plates on a grid of four by four cells, leaving some out towards the
 * rim. Each plate is two flat faces: a dark one below and a smaller pale one above, whose
 * uncovered border reads as a crack.
 */
namespace Halvex.Art;

/// A patch of river bed that has dried into plates with curling edges.
public class MudPlates : Prop
{
    const float Pitch = 0.46f;

    public Color Color = Color.Hex("B49C7C");

    public override bool IsRooted => true;

    public override Sight Sight => Sight.Litter;

    public override void Build(Model model)
    {
        // Corners are shaken by their place, so that neighbours keep fitting each other.
        Vector3 Shaken(Vector3 corner) => corner + 0.2f * new Vector3(
            Noise.At(corner * 3.1f + Vector3.Up * model.Seed), 0, Noise.At(corner * 2.7f + Vector3.One));

        for (int cell = 0; cell < 16; cell++)
        {
            // Odd rows shift by half a cell and rows lie 0.866 apart, as hexagons need to
            // interlock; 0.577 below is the matching distance to a corner.
            var middle = new Vector3(cell % 4 + cell / 4 % 2 * 0.5f - 1.75f, 0, (cell / 4 - 1.5f) * 0.866f) * Pitch;
            // Cells within 0.5 of the middle stay; beyond that the dice decide, which makes the
            // outline ragged.
            if (middle.Length() > model.Dice.Range(0.5f, 1)) continue;
            var paint = new Paint(Color.Shade(model.Dice.Range(0.92f, 1.06f)), Detail.Ground);
            var corners = new Vector3[6];
            for (int i = 0; i < corners.Length; i++)
                corners[i] = Shaken(middle + Quaternion.Euler(0, i * 60, 0) * Vector3.Forward * (Pitch * 0.577f));
            Vector3 centre = corners.Aggregate(Vector3.Add) / corners.Length;
            model.Sheets.Face(Vector3.Up, paint.Shade(0.55f), [.. corners.Select(corner => corner.WithY(0.012f))]);
            model.Sheets.Face(
                Vector3.Up, paint, [.. corners.Select(corner => Vector3.Lerp(centre, corner, 0.91f).WithY(0.028f))]);
        }
    }
}
