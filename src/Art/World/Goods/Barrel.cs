/*
 * Builds a drum by turning an outline round the y axis and then darkening its foot. The points of
 * both outlines are radius and height, and run from the floor up the wall to the middle of the
 * lid. Build takes one of them by model.IsFar, and its local functions colour the result from the
 * same heights.
 */
namespace Halvex.Art;

/// A steel drum with two ribs and a band between them.
public class Barrel : Prop
{
    const float Radius = 0.29f;
    const float Wall = Radius - 0.012f;
    const float Height = 0.88f;

    static readonly Vector2[] NearProfile =
    [
        new(Radius, 0), new(Wall, 0.05f), new(Wall, 0.27f), new(Radius + 0.008f, 0.295f), new(Wall, 0.32f),
        new(Wall, 0.56f), new(Radius + 0.008f, 0.585f), new(Wall, 0.61f), new(Wall, 0.83f),
        new(Radius, Height), new(Radius - 0.028f, Height), new(Radius - 0.03f, Height - 0.025f), new(0, Height - 0.025f),
    ];

    static readonly Vector2[] FarProfile =
        [new(Radius, 0), new(Radius, 0.31f), new(Radius, 0.57f), new(Radius, Height), new(0, Height)];

    public Color Color = Color.Hex("A63A28");
    public Color Band = Paints.Cream;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        var profile = model.IsFar ? FarProfile : NearProfile;
        Color Stretch(int i)
        {
            // Stretch i joins points i and i + 1. Just one stretch of each outline passes, 0.32 to
            // 0.56 near and 0.31 to 0.57 far, so ribs that move need new limits here.
            if (profile[i].Y > 0.3f && profile[i + 1].Y < 0.58f) return Band;
            return profile[i].X != profile[i + 1].X && profile[i + 1].X > 0 ? Color.Shade(1.18f) : Color;
        }

        var drum = Solid.Lathe(profile, model.Sides(16), new Paint(Color, Detail.Metal, Gloss: 0.3f), Stretch, crease: 0.95f);
        // Before the noise, the shade climbs from 0.76 at the floor to 1 at a height of 0.33.
        float Grime(Vector3 position) => 0.76f + 0.24f * Maths.Clamp01(position.Y * 3) + 0.08f * Noise.At(position * 5);
        drum.Tint((position, _, color) => color.Shade(Grime(position)));
        model.Add(drum);
        model.AddNear(Solid.Cylinder(0.035f, 0.032f, 0.02f, sides: 6, Paints.Iron).Move(0.15f, Height - 0.025f, 0.05f));
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Radius * 1.8f, Height, Radius * 1.8f)];
}
