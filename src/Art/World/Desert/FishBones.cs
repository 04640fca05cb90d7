/*
 * Lays out a fish skeleton one unit long and scales it by `Length` at the end, so the numbers
 * before that are shares of the length. Spine gives the curve on which backbone, ribs and tail
 * hang. From tail rays to snout it runs from -0.62 to 0.58, so a `Length` of 4 covers 4.8 m.
 */
namespace Halvex.Art;

/// What is left of one of the river's great fish, lying along x with its skull to the right.
public class FishBones : Prop
{
    const int Ribs = 9;

    public float Length = 4;

    public override bool IsRooted => true;

    public override void Build(Model model)
    {
        var bones = new Shape();
        Vector3 Spine(float along) => new(along - 0.5f, 0.02f + 0.17f * MathF.Sin(along * along * 2.6f), 0);
        bones.Add(
            Solid.Tube([.. Enumerable.Range(0, 9).Select(i => Spine(i / 9f))], i => 0.006f + i * 0.0012f, 5, DesertPaints.Bone));
        for (int rib = 0; rib < Ribs; rib++)
        {
            Vector3 top = Spine(0.36f + rib * 0.055f);
            foreach (int side in Sides)
            {
                // The rib bulges outwards, then bends in. At i = 4 the cosine is about -0.11, so
                // its tip ends just below the ground.
                Vector3 Bow(int i) =>
                    new(top.X - i * 0.008f, top.Y * MathF.Cos(i * 0.42f), side * top.Y * 0.6f * MathF.Sin(i * 0.5f));
                bones.Add(Solid.Tube([.. Enumerable.Range(0, 5).Select(Bow)], i => 0.009f - i * 0.0014f, 4, DesertPaints.Bone));
            }
        }
        bones.Add(Solid.Extrude(
            width: 0.13f, bevel: 0.025f, DesertPaints.Bone,
            (0.34f, 0), (0.33f, 0.19f), (0.44f, 0.17f), (0.58f, 0.09f), (0.46f, 0.06f), (0.56f, 0)).Turn(0, 90, 0));
        // Slightly thicker than the skull's 0.13, so one disc shows as an eye on both sides.
        bones.Add(Steelwork.Disc(0.022f, thickness: 0.134f, sides: 8, Paints.Gloom).Move(0.43f, 0.12f, 0));
        for (int ray = -2; ray <= 2; ray++)
            bones.Add(
                Solid.Rod(
                    Spine(0.02f), new(-0.62f, 0.07f + ray * 0.035f, ray * 0.02f), 0.005f, 0.002f, sides: 4, DesertPaints.Bone));
        model.Add(bones.Scale(Length));
    }
}
