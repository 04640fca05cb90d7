using static Halvex.Art.Brickwork;
using static Halvex.Art.Tunnelwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// The side of a pit, a shaft or a track bed along x, with the drop towards -z, and the kerb on top of it.
public class PitWall : Prop
{
    /// The kerb hides the terrain's bank.
    const float Width = 1.6f, Lip = 0.03f;

    public float Length = 12;
    public float Drop = 1.2f;

    /// Yellow, along the edge of a platform.
    public bool HasLine;

    /// A warning to those who would fall: black and amber.
    public bool HasHazardBand;

    public Color Color = Color.Hex("7A5844");

    protected override string SurfaceTag => "stone";

    public override void Build(Model model)
    {
        model.Add(Wall(Length, Drop, step: 1.5f, Brick.With(Color)).Move(0, -Drop, 0).Grimy()
            .Tint((at, _, color) => color.Shade(1 - 0.5f * Maths.SmoothStep(-2, -14, at.Y))));
        int stones = Math.Max(1, (int)MathF.Round(Length / 1.5f));
        for (int i = 0; i < stones; i++)
        {
            var size = new Vector3(Length / stones - 0.02f, 0.3f, Width + 0.08f);
            float x = (i + 0.5f) * Length / stones - Length / 2;
            model.Add(Block(size, new(x, Lip - size.Y, Width / 2 - 0.04f), Coping.Shade(model.Dice.Range(0.85f, 1.1f))));
        }
        if (HasLine) model.Add(Block(new(Length, 0.012f, 0.16f), new(0, Lip, 0.5f), Enamel(Color.Hex("C89830"))));
        if (HasHazardBand) model.Add(Steelwork.HazardBand(Length, height: 0.22f, depth: 0.03f).Move(0, -0.12f, -0.08f));
    }

    public override IEnumerable<Bounds> Blocks() =>
        [new(new Vector3(0, (Lip - Drop) / 2, Width / 2), new Vector3(Length, Drop + Lip, Width))];
}
