/*
 * Stacks its parts upwards from the origin: foot, bands, openings, steps, and at `Height` the
 * gallery with its lantern, which Top makes around its own origin. RadiusAt gives the tower's
 * taper to both the bands and the openings, so windows and door stay in the wall when `Height`
 * changes.
 */
namespace Halvex.Art;

/// The couriers' lighthouse: a stone foot, a banded tower with a door towards -z, a gallery, and a lantern for a spark.
public class Lighthouse : Prop
{
    const float FootHeight = 1.2f, FootRadius = 2.3f;
    const float BaseRadius = 1.7f, NeckRadius = 1.05f, GalleryRadius = 1.7f;
    const float LanternRadius = 0.85f, LanternHeight = 1.5f, RailHeight = 0.8f;
    const int Bands = 5, Posts = 12, Steps = 4;

    /// Of the gallery's floor.
    public float Height = 9;

    protected override string SurfaceTag => "concrete";

    public override void Build(Model model)
    {
        int sides = model.Sides(24);
        model.Add(Solid.Cylinder(FootRadius, FootRadius - 0.2f, FootHeight, sides: 10, Paints.Stone, bevel: 0.08f).Weathered());
        for (int band = 0; band < Bands; band++)
        {
            // At a height of 9 a band is 1.56 m high, and band 1 goes from 2.76 to 4.32.
            // Neighbours share the radius where they meet, so the wall has no ledge.
            float low = Maths.Lerp(FootHeight, Height, (float)band / Bands), high = low + (Height - FootHeight) / Bands;
            var plaster = new Paint(band % 2 == 0 ? PostColors.White : PostColors.Orange, Detail.Rock);
            model.Add(Solid.Cylinder(RadiusAt(low), RadiusAt(high), high - low, sides, plaster).Move(0, low, 0));
            // The lowest band has no window, as the door is there.
            if (band > 0)
                model.Add(Opening(model, width: 0.42f, height: 0.7f, y: low + 0.4f).Turn(0, band % 2 == 0 ? 35 : -30, 0));
        }

        model.Add(Opening(model, width: 0.95f, height: 1.5f, y: FootHeight));
        for (int step = 1; step <= Steps; step++)
        {
            // Each step is a block from the ground up, 0.3 to 1.2 m high, and the last one is
            // level with the foot and sunk into it.
            var size = new Vector3(1.4f, FootHeight * step / Steps, 0.4f);
            model.Add(
                model.Box(size, bevel: 0.03f, Paints.Stone).Move(0, size.Y / 2, -FootRadius - (Steps - step - 0.4f) * size.Z));
        }
        model.Add(Top(sides).Move(0, Height, 0));
    }

    float RadiusAt(float y) => Maths.Lerp(BaseRadius, NeckRadius, Maths.InverseLerp(FootHeight, Height, y));

    /// <summary>
    /// The frame stands 0.06 m out of the wall and the dark inset 0.02 m further, or the frame
    /// would hide it. It faces -z until the caller turns it.
    /// </summary>
    Shape Opening(Model model, float width, float height, float y) => model
        .Box(new(width + 0.2f, height + 0.16f, 0.4f), bevel: 0.03f, new Paint(PostColors.Teal, Detail.GrainAlong))
        .Add(model.Box(new(width, height, 0.44f), bevel: 0, Paints.Gloom))
        .Move(0, y + height / 2, 0.14f - RadiusAt(y));

    static Shape Top(int sides)
    {
        var copper = new Paint(PostColors.Teal, Detail.Metal, Gloss: 0.35f);
        Vector2[] corbel = [new(NeckRadius, -0.55f), new(GalleryRadius, -0.1f), new(GalleryRadius, 0.06f), new(0, 0.06f)];
        Vector2[] roof = [new(0, 0), new(LanternRadius + 0.3f, 0), new(0.55f, 0.55f), new(0.1f, 0.95f), new(0, 1.5f)];
        var top = Solid.Lathe(corbel, sides, Paints.Iron)
            .Add(Solid.Lathe(roof, sides, copper).Move(0, LanternHeight, 0))
            .Add(Solid.Cylinder(LanternRadius, LanternRadius, height: 0.4f, sides, copper));

        for (int post = 0; post < Posts; post++)
        {
            Vector3 outward = Foliage.Sprout(post * MathF.Tau / Posts, 0);
            // After the last post this is a full turn, which closes the rail at the first.
            Vector3 next = Foliage.Sprout((post + 1) * MathF.Tau / Posts, 0);
            Vector3 rail = Vector3.UnitY * RailHeight, edge = outward * (GalleryRadius - 0.06f), pane = outward * LanternRadius;
            top.Add(Solid.Tube([edge, edge + rail], _ => 0.03f, 4, Paints.Iron));
            top.Add(Solid.Tube([edge + rail, next * (GalleryRadius - 0.06f) + rail], _ => 0.035f, 4, Paints.Iron));
            // Every second post has a lantern bar, so six carry the roof.
            if (post % 2 == 0) top.Add(Solid.Tube([pane, pane + Vector3.UnitY * LanternHeight], _ => 0.05f, 4, copper));
        }
        return top;
    }
}
