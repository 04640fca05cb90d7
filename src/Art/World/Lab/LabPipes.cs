/*
 * Builds a run of duct, pipes and cables along z, sized by Length. Build works from the middle
 * outwards: the duct with its collars and brackets, the pipes to the right, the cables to the
 * left, and last the icicles, if it is frozen. The count of stretches found at the start spaces
 * collars, pipe joints and cable sag alike, so a change to it moves them together.
 */
using static Halvex.Art.Labwork;

namespace Halvex.Art;

/// A duct with a few pipes and a tray of cables, hung along z. Its origin is the middle, on the underside.
public class LabPipes : Prop
{
    public float Length = 30;
    public Color Color = Color.Hex("7D8990");

    /// They are white with rime, and icicles hang from them.
    public bool IsFrozen;

    public override Sight Sight => Sight.Roof;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        const float DuctWidth = 0.9f, DuctHeight = 0.55f, Stretch = 2.5f;
        var sheet = Coated(IsFrozen ? Color.Mix(Color.White, 0.5f) : Color);
        model.Add(model.Box(new(DuctWidth, DuctHeight, Length), bevel: 0.03f, sheet).Move(0, DuctHeight / 2 + 0.1f, 0));
        // A Length of 30 gives 12 stretches and so 13 collars, one at each end. The Length must
        // reach 2.5, as the loops below divide by this count.
        int stretches = (int)(Length / Stretch);
        for (int i = 0; i <= stretches; i++)
        {
            // Taking 0.1 off the length keeps the end collars within the duct: at 30 the last sits
            // at 14.95 and ends at 14.985.
            float z = (i / (float)stretches - 0.5f) * (Length - 0.1f);
            model.Add(model.Box(new(DuctWidth + 0.08f, DuctHeight + 0.08f, 0.07f), bevel: 0, Frame)
                .Move(0, DuctHeight / 2 + 0.1f, z));
            model.Add(model.Box(new(2.6f, 0.05f, 0.06f), bevel: 0, Frame).Move(0.6f, 0.06f, z));
            // Of 13 collars, numbers 1, 4, 7 and 10 are followed by a grille, whose slats lie just
            // under the duct's underside at 0.1.
            if (i % 3 == 1 && !model.IsFar)
            {
                for (int slat = 0; slat < 5; slat++)
                    model.Add(model.Box(new(0.5f, 0.02f, 0.04f), bevel: 0, Dark).Move(0, 0.09f, z + 0.5f + slat * 0.09f));
            }
        }
        (float X, float Radius, Paint Paint)[] pipes =
        [
            (0.72f, 0.1f, sheet.Shade(0.85f)), (0.98f, 0.07f, Steelwork.Copper),
            (1.18f, 0.06f, Coated(Steelwork.Amber).Shade(0.8f)), (1.4f, 0.09f, Coated(Steelwork.Teal)),
        ];
        foreach (var (x, radius, paint) in pipes)
        {
            var pipe = IsFrozen ? paint.With(paint.Color.Mix(Color.White, 0.6f)) : paint;
            // Adding the radius brings the underside of each pipe, thick or thin, to the same
            // 0.12, just over the brackets.
            float y = 0.12f + radius;
            model.Add(Solid.Tube([new(x, y, -Length / 2), new(x, y, Length / 2)], _ => radius, model.Sides(7), pipe));
            for (int i = 1; i < stretches; i += 2)
                model.AddNear(Solid.Tube([new(x, y, i * Stretch - Length / 2), new(x, y, i * Stretch - Length / 2 + 0.16f)],
                    _ => radius * 1.35f, 7, Dark));
        }
        for (int cable = 0; cable < 4; cable++)
        {
            // Two points for each stretch and one to close: even points hang at 0.1, odd ones sag
            // below it by a throw of the dice.
            var path = new Vector3[stretches * 2 + 1];
            for (int i = 0; i < path.Length; i++)
                path[i] = new(-0.66f - cable * 0.07f, 0.1f - (i % 2) * model.Dice.Range(0.03f, 0.16f),
                    (i / (path.Length - 1f) - 0.5f) * Length);
            model.Add(Solid.Tube(path, _ => 0.022f, 3, cable == 2 ? Coated(Color.Hex("B8503C")) : Dark));
        }
        if (!IsFrozen) return;

        for (int i = 0; i < Length * 3; i++)
        {
            float length = model.Dice.Range(0.1f, 0.45f);
            var icicle = Solid.Lathe([new(0, -length), new(0.03f, 0.04f)], 4, new Paint("CDEEFF", gloss: 0.9f, glow: 0.02f));
            model.Add(icicle.Move(model.Dice.Range(-0.45f, 1.5f), 0.08f, model.Dice.Spread(Length / 2)));
        }
    }
}
