/*
 * Builds a short pipe bridge: two leaning frames with a brace and a crossbeam each, four pipes
 * laid over the beams, and planks on top. The heights are all measured down from Size.Y, so a
 * change to one layer has to be matched in the next. Blocks is one full box, so the space beneath
 * is solid too.
 */
using static Halvex.Art.Brickwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A bridge of pipes on two frames, with a plank walk over them.
public class PipeTrestle : Prop
{
    public Vector3 Size = new(3.4f, 2.5f, 1.4f);

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        var frame = Rust.Shade(0.85f);
        foreach (int side in Sides)
        {
            float x = side * (Size.X / 2 - 0.25f);
            foreach (int end in Sides)
                model.Add(Bar(new(x, 0, end * Size.Z * 0.5f), new(x, Size.Y - 0.35f, end * Size.Z * 0.32f), 0.06f, frame));
            model.Add(Bar(new(x, 0.4f, -Size.Z * 0.45f), new(x, Size.Y - 0.5f, Size.Z * 0.33f), 0.04f, frame));
            model.Add(Block(new(0.14f, 0.12f, Size.Z), new(x, Size.Y - 0.5f, 0), frame));
        }
        for (int pipe = 0; pipe < 4; pipe++)
        {
            // The pipes' undersides are at Size.Y - 0.39 and the beams' tops at Size.Y - 0.38, so
            // the pipes rest on them without a gap.
            var middle = new Vector3(0, Size.Y - 0.24f, (pipe - 1.5f) * Size.Z * 0.25f);
            var half = Vector3.Right * Size.X / 2;
            var paint = pipe % 2 == 0 ? Steelwork.Enamel(Color.Hex("4E6A62")) : Rust;
            model.Add(Solid.Rod(middle - half, middle + half, 0.15f, 0.15f, model.Sides(10), paint));
            // A sleeve around the middle tenth of the pipe.
            model.Add(Solid.Rod(middle - half * 0.1f, middle + half * 0.1f, 0.19f, 0.19f, model.Sides(10), paint.Shade(0.7f)));
        }
        for (int plank = 0; plank < 3; plank++)
            model.Add(model.Plank(Size.X, 0.05f, Size.Z * 0.27f, Paints.Wood)
                .Move(0, Size.Y - 0.04f, (plank - 1) * Size.Z * 0.3f));
        model.Add(Steelwork.HazardBand(Size.X, height: 0.18f, depth: 0.04f).Move(0, Size.Y - 0.12f, -Size.Z / 2 - 0.03f));
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, Size.Z)];
}
