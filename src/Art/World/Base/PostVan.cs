/*
 * Two side profiles, given as pairs of z and y and extruded across the width, make the lower body
 * and the cabin. Glass, wheels, bumpers, lamps, signs and parcels are then laid on them with
 * offsets taken from the same constants. Blocks reports one plain box up to the roof, so the
 * parcels do not count.
 */
namespace Halvex.Art;

/// The couriers' dented van, its nose towards +z, with parcels on the roof.
public class PostVan : Prop
{
    const float Width = 1.8f, Belt = 1.15f, Roof = 2.05f, Nose = 2.1f, Tail = -2;
    const float WheelRadius = 0.37f, Axle = 1.3f;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        Paint orange = new(PostColors.Orange, Detail.Metal, Gloss: 0.3f), white = orange.With(PostColors.White);
        var glass = new Paint("1C2A33", gloss: 0.8f);
        var body = Solid.Extrude(
            Width, bevel: 0.07f, orange, (Tail, 0.35f), (Nose, 0.35f), (Nose, 0.9f), (Nose - 0.45f, Belt), (Tail, Belt));
        // Noise scales X, which dents the flanks and leaves the middle line where it is.
        model.Add(body.Change((ref vertex) => vertex.Position.X *= 1 + 0.03f * Noise.At(vertex.Position)));
        model.Add(
            Solid.Extrude(Width - 0.06f, bevel: 0.09f, white, (Tail, Belt), (1.6f, Belt), (1.05f, Roof), (Tail + 0.08f, Roof)));
        const float Sill = 1.27f, DoorTop = 1.86f, ScreenTop = 1.92f;
        // The glass is 1.78 wide and the cabin 1.74, so it stands out 0.02 on either side as
        // windows.
        model.Add(Solid.Extrude(Width - 0.02f, bevel: 0, glass, (0.3f, Sill), (1.36f, Sill), (1, DoorTop), (0.3f, DoorTop)));
        // This slab is narrower than the cabin but reaches about 0.03 ahead of its sloping front,
        // which makes it the windscreen.
        model.Add(Solid.Extrude(Width - 0.34f, bevel: 0, glass, (1.3f, Sill), (1.56f, Sill), (1.16f, ScreenTop), (1, ScreenTop)));

        foreach (var (x, z) in Corners)
        {
            Vector3 inner = new(x * (Width / 2 - 0.22f), WheelRadius, z * Axle);
            Vector3 outer = inner with { X = x * (Width / 2 + 0.04f) };
            model.Add(Solid.Rod(inner, outer, WheelRadius, WheelRadius, model.Sides(14), new Paint("232425"), bevel: 0.05f));
            // The hub ends 2% further out than the tyre, or it would be hidden inside it.
            model.Add(Solid.Rod(inner, outer with { X = outer.X * 1.02f }, 0.19f, 0.17f, model.Sides(10), Paints.Steel));
        }
        foreach (int side in Sides)
        {
            var bumper = model.Box(new(Width, 0.16f, 0.16f), bevel: 0.04f, Paints.Steel);
            model.Add(bumper.Turn(0, 0, side * 3).Move(0, 0.44f, side > 0 ? Nose : Tail));
            model.Add(Solid.Ball(0.13f, 8, 4, new Paint("FFF0C0", glow: 0.15f)).Move(side * 0.62f, 0.76f, Nose - 0.03f));
            var sign = PostColors.Sign(0.42f, PostColors.Orange, PostColors.Teal).Turn(0, side * 90, 0);
            // At 0.88 from the middle the sign lies just outside the cabin's side, which is at
            // 0.87.
            model.Add(sign.Move(side * (Width / 2 - 0.02f), 1.64f, -0.8f));
            var parcel = model.Box(new(0.7f, 0.4f, 0.9f), bevel: 0.03f, new Paint(side > 0 ? "A98455" : "8C6B42", Detail.Burlap));
            model.Add(parcel.Turn(0, side * 9, 0).Move(side * 0.3f, Roof + 0.2f, side * 0.55f - 0.6f));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Width, Roof, Nose - Tail)];
}
