/*
 * Builds a wall plate with one of six simple pictures on it. Picture draws the sign from straight
 * strokes in a square of side one, then scales it to the size asked for. Build lays that shape
 * just before a dark plate made from the same Size, so both grow together.
 */
using static Halvex.Art.Labwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A lit plate on a wall with a picture that needs no words. It faces -z.
public class LabSign : Prop
{
    public enum Signs { Arrow, Bolt, Drop, Frost, Flask, Eye }

    public Signs Sign;
    public float Size = 0.7f;
    public Color Color = TealLight;

    protected override string SurfaceTag => "glass";

    /// It stands on the origin, as high as it is wide.
    internal static Shape Picture(Signs sign, float size, Paint paint)
    {
        var picture = new Shape();
        // Joins each corner to the next, so n corners give n - 1 strokes. A closed outline must
        // repeat its first corner at the end, as the drop does.
        void Lines(params ReadOnlySpan<(float X, float Y)> corners)
        {
            for (int i = 1; i < corners.Length; i++)
                picture.Add(Stroke(new(corners[i - 1].X, corners[i - 1].Y, 0), new(corners[i].X, corners[i].Y, 0), 0.11f, paint));
        }

        switch (sign)
        {
            case Signs.Arrow:
                Lines((-0.4f, 0.5f), (0.35f, 0.5f));
                Lines((0.1f, 0.8f), (0.4f, 0.5f), (0.1f, 0.2f));
                break;
            case Signs.Bolt:
                Lines((0.12f, 0.95f), (-0.2f, 0.48f), (0.18f, 0.52f), (-0.12f, 0.05f));
                break;
            case Signs.Drop:
                Lines((0, 0.95f), (-0.26f, 0.45f), (-0.2f, 0.18f), (0, 0.08f), (0.2f, 0.18f), (0.26f, 0.45f), (0, 0.95f));
                break;
            case Signs.Frost:
                Lines((0, 0.05f), (0, 0.95f));
                Lines((-0.38f, 0.27f), (0.38f, 0.73f));
                Lines((-0.38f, 0.73f), (0.38f, 0.27f));
                break;
            case Signs.Flask:
                Lines((-0.1f, 0.92f), (-0.1f, 0.6f), (-0.34f, 0.12f), (0.34f, 0.12f), (0.1f, 0.6f), (0.1f, 0.92f));
                Lines((-0.2f, 0.35f), (0.2f, 0.35f));
                break;
            // The eye is drawn here, and so is any value without a case of its own, so a new sign
            // needs its case above.
            default:
                Lines((-0.42f, 0.5f), (-0.15f, 0.74f), (0.15f, 0.74f), (0.42f, 0.5f),
                    (0.15f, 0.26f), (-0.15f, 0.26f), (-0.42f, 0.5f));
                // The pupil is a stroke of only 0.06, but Stroke lengthens it by half its width at
                // both ends, which makes it 0.17 long and 0.11 high.
                Lines((-0.03f, 0.5f), (0.03f, 0.5f));
                break;
        }
        // Scaling comes last, so the stroke width of 0.11 grows with the sign and its look stays
        // the same at each size.
        return picture.Scale(size);
    }

    public override void Build(Model model)
    {
        model.Add(Block(new(Size * 1.3f, Size * 1.25f, 0.08f), Vector3.Zero, Dark));
        // The picture is as high as Size and the plate 1.25 times that, so a lift of 0.12 nearly
        // centres it.
        model.Add(Picture(Sign, Size, Lit(Color, 0.3f)).Move(0, Size * 0.12f, -0.05f));
    }
}
