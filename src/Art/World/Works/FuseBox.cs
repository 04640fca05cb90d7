/*
 * Builds a cabinet on two thin posts, with three glowing bars and a lever on its -z side. The
 * fittings are placed from `front`, the middle of the cabinet's front face, so they follow it when
 * `Post` or `Size` changes. `Blocks` gives the cabinet alone, from 1 to 1.8 above the ground, and
 * leaves the posts out.
 */
namespace Halvex.Art;

/// A switch cabinet on a post, with a lever and a lit pane towards -z: something to shoot at.
public class FuseBox : Prop
{
    const float Post = 1;

    static readonly Vector3 Size = new(0.62f, 0.8f, 0.3f);

    public Color Light = Color.Hex("30D0E8");

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        var front = new Vector3(0, Post + Size.Y / 2, -Size.Z / 2);
        model.Add(model.Box(new(0.4f, 0.08f, 0.4f), bevel: 0.02f, Steelwork.Frame).Move(0, 0.04f, 0));
        foreach (int side in Sides)
            model.Add(Solid.Cylinder(0.04f, 0.04f, Post, model.Sides(8), Paints.Iron).Move(side * 0.1f, 0, 0));
        model.Add(model.Box(Size, bevel: 0.03f, Steelwork.Enamel(Steelwork.Amber)).Move(front.WithZ(0)));
        model.Add(model.Box(new(0.7f, 0.05f, 0.42f), bevel: 0.015f, Steelwork.Frame).Move(0, Post + Size.Y, -0.03f));
        model.Add(model.Box(new(0.36f, 0.44f, 0.04f), bevel: 0.01f, Steelwork.Soot).Move(front).Move(-0.07f, 0.08f, 0));
        for (int bar = 0; bar < 3; bar++)
        {
            var tube = model.Box(new(0.07f, 0.34f, 0.07f), bevel: 0.015f, new Paint(Light, Glow: 0.3f));
            // The offsets are -0.175, -0.07 and 0.035, so the middle bar sits at the middle of the
            // dark pane, which is moved by the same -0.07.
            model.Fill(tube.Move(front).Move(bar * 0.105f - 0.175f, 0.08f, 0));
        }

        Vector3 hinge = front + Vector3.Right * 0.21f, grip = hinge + new Vector3(0, 0.2f, -0.14f);
        model.Add(Solid.Rod(hinge, grip, 0.018f, 0.018f, sides: 5, Paints.Steel));
        model.Add(Solid.Ball(0.045f, sides: 8, rings: 5, Steelwork.Enamel(Paints.GuardRed)).Move(grip));
        model.Add(Steelwork.HazardBand(Size.X - 0.1f, height: 0.1f, Size.Z + 0.02f).Move(0, Post + 0.12f, 0));
    }

    public override IEnumerable<Bounds> Blocks() => [new(new(0, Post + Size.Y / 2, 0), Size)];
}
