namespace Halvex.Art;

/// A tapering tower of steel angles with a small platform on top: it carries a wind wheel, a dish or a tank.
public class Derrick : Prop
{
    const float BayHeight = 1.6f;

    public float Height = 8;

    /// Half its width at the foot and at the top.
    public float Foot = 1, Top = 0.25f;

    protected override string SurfaceTag => "metal";

    protected override float LooseMaxDistance => 60;

    public override void Build(Model model)
    {
        int bays = Math.Max((int)(Height / BayHeight), 1);
        Vector3 Node(int corner, int level) => new Vector3(Corners[corner % 4].X, 0, Corners[corner % 4].Z)
            * float.Lerp(Foot, Top, level / (float)bays) + Vector3.Up * (Height * level / bays);
        void Bar(Vector3 from, Vector3 to, float radius) =>
            model.Add(Solid.Tube([from, to], _ => radius, 4, Paints.Steel.Shade(0.75f)).Rusted());

        for (int corner = 0; corner < Corners.Length; corner++)
        {
            Bar(Node(corner, 0), Node(corner, bays), 0.07f);
            for (int level = 0; level < bays; level++)
            {
                Bar(Node(corner, level + 1), Node(corner + 1, level + 1), 0.04f);
                Bar(Node(corner + level % 2, level), Node(corner + 1 - level % 2, level + 1), 0.03f);
            }
        }
        model.Add(model.Plank(2 * Top + 0.6f, 0.1f, 2 * Top + 0.6f, DesertPaints.Driftwood).Move(0, Height, 0));
    }
}
