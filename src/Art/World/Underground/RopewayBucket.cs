using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// An open tub for ore, wide enough for two, with its hanger and a stretch of the rope that it runs on.
public class RopewayBucket : Prop
{
    const float Height = 0.62f, Rope = 2.5f;

    /// How far the rope is seen to run each way: until the dark takes it.
    const float RopeReach = 34;

    public Vector2 Size = new(2.4f, 2.6f);

    protected override string SurfaceTag => "metal";
    protected override float LooseMaxDistance => 60;

    public override void Build(Model model)
    {
        var paint = Enamel(Color.Hex("5E5A3A"));
        model.Add(model.Box(new(Size.X, 0.14f, Size.Y), 0.02f, Steelwork.Frame).Move(0, -0.07f, 0));
        foreach (int side in Sides)
        {
            var flank = model.Box(new(0.08f, Height, Size.Y), 0.02f, paint).Turn(0, 0, side * -8);
            model.Add(flank.Move(side * Size.X / 2, Height / 2 - 0.1f, 0));
            var end = model.Box(new(Size.X, Height * 0.7f, 0.08f), 0.02f, paint.Shade(0.85f));
            model.Add(end.Move(0, Height * 0.3f, side * Size.Y / 2));
            var rim = model.Box(new(0.12f, 0.1f, Size.Y + 0.1f), 0.02f, Brickwork.Rust);
            model.Add(rim.Move(side * (Size.X / 2 + 0.04f), Height - 0.1f, 0));
            var eye = new Vector3(side * (Size.X / 2 + 0.05f), Height - 0.1f, 0);
            model.Add(Bar(eye, new Vector3(side * 0.25f, Rope - 0.3f, 0), 0.022f, Paints.Iron));
            var pulley = Steelwork.Disc(0.2f, 0.1f, model.Sides(12), Paints.Iron).Turn(0, 90, 0);
            model.Add(pulley.Move(0, Rope + 0.16f, side * 0.35f));
        }
        model.Add(model.Box(new(0.6f, 0.16f, 1), 0.03f, Brickwork.Rust).Move(0, Rope - 0.25f, 0));
        model.Add(model.Box(new(0.1f, 0.5f, 0.9f), 0.02f, Paints.Iron).Move(0, Rope, 0));
        model.Add(Bar(new(0, Rope - 0.06f, -RopeReach), new(0, Rope - 0.06f, RopeReach), 0.035f, Paints.Iron));
    }

    public override IEnumerable<Bounds> Blocks() => [new(Vector3.Down * 0.07f, new(Size.X, 0.14f, Size.Y))];
}
