/*
 * Builds a trunk upright along y, where tubes and lathes are simple to describe, and lets Laid tip
 * each piece over in the same way so that they still fit. The bark, the two cut ends and, on
 * longer trunks, a broken fork are separate shapes.
 */
namespace Halvex.Art;

/// A length of trunk lying along x, mossy on top, with pale cut ends.
public class FallenTrunk : Prop
{
    public float Length = 4;
    public float Radius = 0.55f;

    public override void Build(Model model)
    {
        const int Joints = 4;
        int sides = model.Sides(10);
        var path = Enumerable.Range(0, Joints + 1).Select(i => new Vector3(0, Length * i / Joints, 0)).ToArray();
        // No lumps at the two ends, so that the tube meets the round caps, which have the same
        // number of sides.
        float Lumps(int i, float angle) => i is 0 or Joints ? 1 : 1 + 0.09f * Noise.At(i * 1.7f, angle * 1.5f, Seed);
        model.Add(Laid(Solid.Tube(path, _ => Radius, sides, new Paint("6B5642", Detail.Bark), Lumps)).Weathered());

        Vector2[] rings = [new(Radius, 0), new(Radius * 0.85f, 0.02f), new(Radius * 0.5f, 0.03f), new(0, 0.04f)];
        Color[] shades = [Paints.DarkWood, Color.Hex("C2A068"), Color.Hex("A88450")];
        // Four rings enclose three bands, hence three shades.
        var end = Solid.Lathe(rings, sides, new Paint(Paints.Wood, Detail.GrainAcross), ring => shades[ring]);
        model.Add(Laid(end.Copy().Move(0, Length, 0)));
        // Mirrored to face out of the lower end. The copy for the other end has to be taken before
        // this.
        model.Add(Laid(end.Scale(1, -1, 1)));
        if (Length < 2) return;
        var fork = new Vector3(Length * 0.3f, Radius, 0);
        model.AddNear(model.Pole(fork, fork + new Vector3(0.4f, 0.5f, 1.5f) * Radius, Radius * 0.22f, Paints.DarkWood));
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Length, Radius * 1.9f, Radius * 1.7f)];

    /// <summary>
    /// Centres the trunk, lays it along x and sinks it into the ground by 0.07 of its radius.
    /// </summary>
    Shape Laid(Shape upright) => upright.Move(0, -Length / 2, 0).Turn(0, 0, 90).Move(0, Radius * 0.93f, 0);
}
