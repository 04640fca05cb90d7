/*
 * Turns one of four outlines into a pot, closed near the top by a disc in the colour of Filling.
 * Outlines are drawn for height 1 and scaled by Height at the end. Build rounds the outline for
 * near models, adds the lip and the inside, and paints each stretch by its place in the list. A
 * basket also gets seven fruits, and Blocks takes its width from the third point of the same
 * outline.
 */
namespace Halvex.Art;

/// Anything turned on a wheel or woven round: from a soup kettle to a temple urn.
public class Pot : Prop
{
    public enum Forms { Jar, Urn, Kettle, Basket }

    const float BandFrom = 0.5f;
    const float BandTo = 0.68f;

    /// Radius and height, for a pot of height 1.
    static readonly Dictionary<Forms, Vector2[]> Profiles = new()
    {
        [Forms.Jar] = [new(0.2f, 0), new(0.36f, 0.25f), new(0.41f, 0.5f), new(0.38f, 0.64f), new(0.2f, 0.86f), new(0.25f, 1)],
        [Forms.Urn] = [new(0.2f, 0), new(0.15f, 0.1f), new(0.3f, 0.45f), new(0.32f, 0.66f), new(0.17f, 0.87f), new(0.24f, 1)],
        [Forms.Kettle] = [new(0.4f, 0), new(0.6f, 0.2f), new(0.66f, 0.5f), new(0.64f, 0.66f), new(0.56f, 0.9f), new(0.63f, 1)],
        [Forms.Basket] = [new(0.42f, 0), new(0.5f, 0.25f), new(0.56f, 0.5f), new(0.58f, 0.66f), new(0.6f, 0.88f), new(0.65f, 1)],
    };

    public Forms Form;
    public float Height = 0.7f;
    public Color Color = Color.Hex("9C6644");
    public Color Band = Color.Hex("BFAC84");

    /// The colour of what is inside; a basket is heaped with fruit of it.
    public Color Filling = Paints.Gloom.Color;

    protected override string SurfaceTag => "ground";

    protected override bool IsBrittle => Form is Forms.Jar or Forms.Urn;

    public override void Build(Model model)
    {
        var outside = model.IsFar ? Profiles[Form] : Rounded(Profiles[Form]);
        float rim = outside[^1].X;
        // Three points follow the outer wall: the lip's inner edge, the foot of the inside and the
        // centre. Stretch finds the inside and the filling by counting from here, so points added
        // to this end shift its indices.
        Vector2[] profile = [.. outside, new(rim - 0.05f, 1), new(rim - 0.08f, 0.88f), new(0, 0.88f)];
        Color Stretch(int i)
        {
            if (i == profile.Length - 2) return Filling;
            // A stretch belongs to the band by its middle height: a far jar's stretch from 0.5 to
            // 0.64 has its middle at 0.57 and is banded.
            float y = (profile[i].Y + profile[i + 1].Y) / 2;
            return y is > BandFrom and < BandTo ? Band : Color.Shade(i == outside.Length ? 0.6f : 0.84f + 0.2f * y);
        }

        var paint = Form switch
        {
            Forms.Kettle => new Paint(Color, Detail.Metal, Gloss: 0.35f),
            Forms.Basket => new Paint(Color, Detail.Burlap),
            _ => new Paint(Color, Detail.Skin, Gloss: 0.15f),
        };
        var pot = Solid.Lathe(profile, model.Sides(16), paint, Stretch, crease: 0.5f).Scale(Height);
        // Tinted after scaling, so the mottling is as coarse on a small pot as on a large one.
        model.Add(pot.Tint((position, _, color) => color.Shade(1 + 0.1f * Noise.At(position * 6))));
        if (Form != Forms.Basket) return;
        for (int i = 0; i < 7; i++)
        {
            var peel = new Paint(Filling, Gloss: 0.25f).Shade(model.Dice.Range(0.85f, 1.15f));
            var fruit = Solid.Ball(0.2f, model.Sides(6), rings: 3, peel);
            // Steps of 1.05 radians put six fruits about 60 degrees apart round the first.
            var place = i == 0 ? new Vector3(0, 1.18f, 0) : Foliage.Sprout(i * 1.05f, 0) * 0.36f + Vector3.UnitY;
            // Scaled last, as both the radius and the place are for height 1.
            model.Add(fruit.Move(place).Scale(Height));
        }
    }

    public override IEnumerable<Bounds> Blocks()
    {
        float width = Profiles[Form][2].X * 1.7f * Height;
        return [Standing(width, Height, width)];
    }

    /// Cuts every corner of the outline.
    static Vector2[] Rounded(Vector2[] outline) =>
    [
        outline[0],
        .. outline.Zip(outline[1..], (start, end) => new[] { (3 * start + end) / 4, (start + 3 * end) / 4 })
            .SelectMany(pair => pair).Skip(1),
        outline[^1],
    ];
}
