/*
 * Paints the guard's front as layers of tin, uniform, face and hat, and puts a flattened bare copy
 * and the prize plate behind it. Rank selects the coat's colour, the epaulettes, the mouth, the
 * eye patch and the hat, so it has to be set before Build. Parts that are alike on both sides are
 * drawn for the right side alone and doubled, by Mirrored where the outline meets the middle and
 * by Pair where it is a group of shapes.
 */
using static Halvex.Art.Tinware;

namespace Halvex.Art;

/// A guard of the shooting range, on the stalk that he turns on. His back carries the plate on which his prize shows.
public class TinGuard : Prop
{
    public enum Ranks { Rifleman, Captain, Sniper, Cook }

    static readonly Color Skin = Color.Hex("D8A070");
    static readonly Color Olive = Color.Hex("6C7648");
    static readonly Color Leather = Color.Hex("6A4426");
    static readonly Color Bare = Color.Hex("8C979C");

    /// <summary>
    /// Right half of the outline, from the middle of the hem to the middle of the neck. Both ends
    /// lie at x = 0, so that the halves join.
    /// </summary>
    static readonly (float, float)[] Torso =
        [(0, 0.2f), (0.3f, 0.2f), (0.33f, 0.3f), (0.47f, 0.34f), (0.5f, 0.6f), (0.44f, 0.88f), (0.3f, 0.98f), (0, 1.02f)];

    public Ranks Rank;

    protected override string SurfaceTag => "metal";

    Color Coat => Rank switch
    {
        Ranks.Captain => Color.Hex("3E4C6A"),
        Ranks.Sniper => Color.Hex("A08E5C"),
        Ranks.Cook => Color.Hex("7FA39C"),
        _ => Olive,
    };

    public override void Build(Model model)
    {
        var figure = Uniform().Add(Face()).Add(Hat());
        // Pressed flat, the whole figure is its own bare back.
        model.Add(figure.Copy().Scale(1, 1, 0.1f).Tint((_, _, _) => Bare).Move(0, 0, -0.02f));
        // The flat copy stays behind this one: coat 8 lies at 0.096 here, but at 0.0096 - 0.02 =
        // -0.0104 there.
        model.Add(figure);
        // Negative coats lie behind the figure. Seen from the back, the navy disc covers the gold
        // one but for a rim of 0.04.
        model.Add(Spot(coat: -3, Gold, (0, 0.62f), radius: 0.48f).Add(Spot(coat: -4, Navy, (0, 0.62f), radius: 0.44f)));
        model.Add(Solid.Cylinder(0.035f, 0.035f, height: 0.3f, sides: 8, Paints.Steel).Move(0, -0.06f, -0.01f));
    }

    /// <summary>
    /// Two boxes that meet at a height of 1: a wide one for the torso from 0.2, a narrow one for
    /// head and hat up to 1.6. Wide brims stick out of the second.
    /// </summary>
    public override IEnumerable<Bounds> Blocks() =>
    [
        new(new Vector3(0, 0.6f, 0), new Vector3(1, 0.8f, 0.16f)),
        new(new Vector3(0, 1.3f, 0), new Vector3(0.56f, 0.6f, 0.16f)),
    ];

    Shape Uniform()
    {
        var body = Mirrored(coat: 0, Coat, Torso);
        body.Add(Mirrored(coat: 1, Leather, (0, 0.2f), (0.3f, 0.2f), (0.32f, 0.29f), (0, 0.29f)));
        body.Add(Spot(coat: 2, Gold, (0, 0.245f), radius: 0.05f));
        body.Add(Mirrored(coat: 1, Red, (0, 0.8f), (0.22f, 0.98f), (0.17f, 1.05f), (0, 1.05f)));
        // The target takes four coats, 2 to 5, from the widest ring to the centre.
        body.Add(Bullseye(coat: 2, (0, 0.57f), radius: 0.24f));
        var arm = Cut(coat: 1, Coat.Shade(0.72f), (0.33f, 0.34f), (0.47f, 0.34f), (0.5f, 0.6f), (0.44f, 0.88f), (0.33f, 0.76f));
        arm.Add(Spot(coat: 2, Skin, (0.4f, 0.33f), radius: 0.08f));
        var epaulette = Rank == Ranks.Captain ? Gold : Leather;
        arm.Add(Cut(coat: 2, epaulette, (0.26f, 0.99f), (0.46f, 0.9f), (0.43f, 0.83f), (0.24f, 0.92f)));
        return body.Add(Pair(arm));
    }

    Shape Face()
    {
        // The ear lies one coat behind the face, so that only its outer part shows.
        var half = Spot(coat: 1, Skin.Shade(0.85f), (0.21f, 1.17f), radius: 0.055f);
        half.Add(Spot(coat: 3, Color.White, (0.08f, 1.22f), radius: 0.052f));
        half.Add(Spot(coat: 4, Tar, (0.068f, 1.213f), radius: 0.025f));
        half.Add(Cut(coat: 5, Tar, (0.015f, 1.245f), (0.15f, 1.285f), (0.14f, 1.315f), (0.015f, 1.275f)));
        half.Add(Spot(coat: 3, Color.Hex("D8705A"), (0.135f, 1.125f), radius: 0.04f));
        // Both shapes begin at x = 0, so that Pair joins them into one across the middle: wide
        // with raised ends for Captain and Cook, short for the others.
        half.Add(Rank is Ranks.Captain or Ranks.Cook
            ? Cut(coat: 4, Tar, (0, 1.13f), (0.12f, 1.1f), (0.25f, 1.16f), (0.17f, 1.05f), (0, 1.08f))
            : Cut(coat: 4, Tar, (0, 1.09f), (0.08f, 1.06f), (0.07f, 1.04f), (0, 1.065f)));

        var face = Spot(coat: 2, Skin, (0, 1.19f), radius: 0.21f).Add(Pair(half));
        face.Add(Spot(coat: 5, Skin.Shade(0.82f), (0, 1.155f), radius: 0.04f));
        // The patch is for one eye, so it is added after the doubling. At 0.065 it covers the
        // eye's 0.052, and coat 6 puts it over the brow.
        return Rank == Ranks.Sniper ? face.Add(Spot(coat: 6, Tar, (-0.08f, 1.22f), radius: 0.065f)) : face;
    }

    /// <summary>
    /// Hats start at coat 6, in front of the brows at 5. The Cook's brim is cut whole instead of
    /// mirrored, because its peak sticks out to one side.
    /// </summary>
    Shape Hat() => Rank switch
    {
        Ranks.Captain => Mirrored(coat: 6, Coat, (0, 1.33f), (0.21f, 1.33f), (0.22f, 1.41f), (0.31f, 1.51f), (0, 1.6f))
            .Add(Mirrored(coat: 7, Red, (0, 1.35f), (0.215f, 1.35f), (0.22f, 1.42f), (0, 1.42f)))
            .Add(Mirrored(coat: 8, Tar, (0, 1.3f), (0.17f, 1.31f), (0.25f, 1.36f), (0, 1.36f)))
            .Add(Spot(coat: 8, Gold, (0, 1.49f), radius: 0.055f)),
        Ranks.Sniper => Mirrored(coat: 6, Olive, (0, 1.32f), (0.4f, 1.27f), (0.22f, 1.4f), (0.17f, 1.56f), (0, 1.54f))
            .Add(Mirrored(coat: 7, Leather, (0, 1.38f), (0.225f, 1.38f), (0.21f, 1.44f), (0, 1.44f))),
        Ranks.Cook => Mirrored(coat: 6, Paints.Steel.Color, (0, 1.34f), (0.24f, 1.34f), (0.2f, 1.56f), (0, 1.56f))
            .Add(Cut(coat: 7, Tar, (-0.26f, 1.32f), (0.5f, 1.32f), (0.5f, 1.37f), (-0.26f, 1.37f))),
        _ => Mirrored(coat: 6, Olive.Shade(0.7f), (0, 1.32f), (0.29f, 1.29f), (0.24f, 1.44f), (0.14f, 1.53f), (0, 1.56f))
            .Add(Spot(coat: 7, Red, (0, 1.44f), radius: 0.055f)),
    };

    /// <summary>
    /// The copy is taken before the half is flipped, so the result holds both sides.
    /// </summary>
    static Shape Pair(Shape half) => half.Copy().Add(half.Scale(-1, 1, 1));
}
