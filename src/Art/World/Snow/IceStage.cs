/*
 * Builds the stage from the floor up, then sets an arch of crystals and lamps near the back, with
 * the name and a curtain behind. Drawing it as `Sight.Roof` is what keeps the arch and curtain
 * from darkening the floor.
 */
using static Halvex.Art.Snowwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// Mimo's stage, which faces -z: a plain pale floor that shows every shadow, footlights, and an arch of ice with his name.
/// Nothing of it shades the floor.
public class IceStage : Prop
{
    const float Height = 7, Floor = 0.3f;

    static readonly Color Limelight = Color.Hex("FFE0A0");

    public Vector2 Size = new(15, 8);

    public override Sight Sight => Sight.Roof;

    protected override string SurfaceTag => "glass";

    public override void Build(Model model)
    {
        const int Stones = 21;
        model.Add(Block(new(Size.X, Floor + 0.48f, Size.Y), Vector3.Down * 0.5f, Ice.With(DeepIce)));
        // Lies 0.02 above the slab, so the two do not flicker. `u` runs along z and `v` along x;
        // swapped, the sheet would face down.
        model.Add(Solid.Sheet(columns: 8, rows: 15, (u, v) => new Vector3((v - 0.5f) * Size.X, Floor, (u - 0.5f) * Size.Y),
            new Paint(Frost.Mix(Snow.Color, 0.6f))));
        for (float x = 0.5f - Size.X / 2; x < Size.X / 2; x++)
            model.Add(Solid.Ball(0.09f, sides: 6, rings: 4, Lit(Limelight, glow: 0.3f)).Move(x, Floor / 2, -Size.Y / 2 - 0.05f));

        for (int i = 0; i < Stones; i++)
        {
            float angle = MathF.PI * i / (Stones - 1);
            // The root makes the legs steep and the top flat. Rounding can leave the sine of pi
            // just below 0, and without `Abs` the root would be NaN.
            var foot = new Vector3(MathF.Cos(angle) * Size.X * 0.52f, MathF.Sqrt(MathF.Abs(MathF.Sin(angle))) * Height,
                Size.Y / 2 - 0.9f);
            // The stones lean outwards, by 54° at the ends and not at all in the middle.
            model.Add(Crystal(0.62f, i % 2 == 0 ? 3 : 2).Turn(0, 0, (angle * Maths.Rad2Deg - 90) * 0.6f)
                .Move(foot - Vector3.Up * 0.5f));
            model.Add(Solid.Ball(0.13f, sides: 6, rings: 4, Lit(Limelight, glow: 0.35f)).Move(foot + Vector3.Back * 0.7f));
        }
        model.Add(NeonLetters.Write("MIMO", height: 1.2f, Lit(Color.Hex("FF70B0"), glow: 0.14f))
            .Move(0, Height - 2.6f, Size.Y / 2 - 1.2f));
        // Only the surface is replaced, so the colour and the shaded folds stay.
        model.Add(Curtain.Drape(Size.X + 0.6f, Height, Color.Hex("4C8CB4"), gathered: 0).Move(0, 0, Size.Y / 2)
            .Change((ref vertex) => vertex.Surface = Lit(Frost, glow: 0.008f).Surface));
    }

    public override IEnumerable<Bounds> Blocks() =>
        [Standing(Size.X, Floor, Size.Y), new(new Vector3(0, Height / 2, Size.Y / 2), new Vector3(Size.X, Height, 0.3f))];
}
