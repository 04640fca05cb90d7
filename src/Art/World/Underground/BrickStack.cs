/*
 * Lays a grid of separate bricks round a dark core, so that gaps show shadow instead of daylight.
 * Brick counts come from Size, and the model's dice vary shade, place and which top bricks are
 * gone.
 */
using static Halvex.Art.Brickwork;

namespace Halvex.Art;

/// Bricks that were stacked for a wall and left, one missing here and there.
public class BrickStack : Prop
{
    public Vector3 Size = new(0.95f, 0.96f, 0.6f);

    protected override string SurfaceTag => "stone";

    public override void Build(Model model)
    {
        // Rounds to whole bricks and keeps at least one each way, so the next division is never by
        // zero. The default size gives 3 by 6 by 3.
        var counts = Vector3.Max(Vector3.Round(Size / new Vector3(0.32f, 0.16f, 0.2f)), Vector3.One);
        var brick = Size / counts;
        var core = Size - new Vector3(0.08f, brick.Y, 0.08f);
        model.Fill(Solid.Box(core, bevel: 0, Brick.Shade(0.5f)).Move(0, core.Y / 2, 0));
        for (int course = 0; course < counts.Y; course++)
        {
            for (int i = 0; i < counts.X * counts.Z; i++)
            {
                var (column, row) = (i % (int)counts.X, i / (int)counts.X);
                // Bricks enclosed on all sides are skipped, because the core fills their place.
                bool isInside = column > 0 && column < counts.X - 1 && row > 0 && row < counts.Z - 1 && course < counts.Y - 1;
                bool isTaken = course == counts.Y - 1 && model.Dice.Chance(0.25f);
                float shade = model.Dice.Range(0.75f, 1.2f), slip = model.Dice.Spread(0.02f);
                if (isInside || isTaken) continue;
                var at = (new Vector3(column, course, row) + Vector3.One / 2) * brick - Size.Flat / 2;
                var paint = new Paint(Brick.Color.Shade(shade), Detail.Rock);
                model.Add(model.Box(brick - new Vector3(0.012f), 0.012f, paint).Move(at + new Vector3(slip, 0, slip)));
            }
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, Size.Z)];
}
