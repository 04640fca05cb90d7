/*
 * Builds a straight wall out of solid stretches, arched frames and an optional gable, and gives
 * matching boxes that block the way. `Stretches` finds the solid parts between the openings, and
 * both `Build` and `Blocks` use it, so the look and the obstacle agree along x. `AddArch` then
 * fills the space above each opening and frames it, while `AddGable` continues the wall above
 * `Height` under a half ellipse. `Openings` must be sorted from left to right and must not
 * overlap, since `Stretches` walks through them once.
 */
using static Halvex.Art.Brickwork;
using static Halvex.Art.Tunnelwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A wall along x, with arched ways through it, to be seen from -z: glazed tiles over a dark dado, or brick.
public class TunnelWall : Prop
{
    const float Thickness = 0.6f, Bay = 4.5f, Step = 1.2f;
    const int ArchSteps = 8;

    public float Length = 24;
    public float Height = 5;

    /// The middle and the width of each way through, from left to right.
    public List<Vector2> Openings = [];

    /// How high those ways are where their arch begins, and how much it rises.
    public float Lintel = 2.6f, Arch = 0.7f;

    /// How high the vault rises above the wall's top, which the wall then fills.
    public float Gable;

    /// Puts a half wheel of amber glass into the gable.
    public bool HasFanlight;

    public bool IsBrick;
    public Color Color = Cream;
    public Color Dado = Bottle;

    protected override string SurfaceTag => "stone";

    public override void Build(Model model)
    {
        foreach (var (from, to) in Stretches()) AddStretch(model, from, to);
        foreach (var opening in Openings) AddArch(model, opening);
        model.Add(Block(new(Length, 0.22f, Thickness + 0.24f), Vector3.Up * (Height - 0.22f), Coping));
        if (Gable > 0) AddGable(model);
    }

    public override IEnumerable<Bounds> Blocks()
    {
        foreach (var (from, to) in Stretches())
            yield return new(new((from + to) / 2, Height / 2, 0), new(to - from, Height, Thickness));
        foreach (var opening in Openings)
        {
            // The box starts at the crown of the arch, so the corners beside the curve don't
            // block. With the default sizes it is 5 - 2.6 - 0.7 = 1.7 high, about a middle at
            // 4.15. `Height` has to exceed `Lintel` plus `Arch`.
            float above = Height - Lintel - Arch;
            yield return new(new(opening.X, Height - above / 2, 0), new(opening.Y, above, Thickness));
        }
    }

    /// <summary>
    /// Each opening ends one stretch and starts the next: a length of 24 with an opening of width 4
    /// at 0 gives -12 to -2 and 2 to 12. Slivers under 0.01 are dropped, so an opening may touch an
    /// end of the wall or its neighbour.
    /// </summary>
    IEnumerable<(float From, float To)> Stretches()
    {
        float from = -Length / 2;
        foreach (var opening in Openings)
        {
            if (opening.X - opening.Y / 2 > from + 0.01f) yield return (from, opening.X - opening.Y / 2);
            from = opening.X + opening.Y / 2;
        }
        if (from < Length / 2 - 0.01f) yield return (from, Length / 2);
    }

    void AddStretch(Model model, float from, float to)
    {
        const float DadoHeight = 1.35f;
        float width = to - from;
        var middle = new Vector3((from + to) / 2, 0, 0);
        var face = IsBrick ? Brick.With(Color) : Tile.With(Color);
        var wall = Wall(width, Height, Step, face).Grimy();
        if (!IsBrick)
        {
            // Lies 0.02 in front of the tiles, so that the two faces don't flicker through each
            // other.
            wall.Add(Panel(width, DadoHeight, Vector3.Back * 0.02f, Tile.With(Dado)).Grimy(0.6f));
            wall.Add(Block(new(width, 0.12f, 0.06f), new(0, DadoHeight, -0.02f), Coping.Shade(0.8f)));
        }
        wall.Add(Block(new(width, 0.28f, 0.1f), Vector3.Zero, Coping.Shade(0.7f)));
        model.Add(wall.Move(0, 0, -Thickness / 2).Move(middle));
        // Piers stand at both ends of a stretch and evenly between: a width of 10 has two bays and
        // three piers. A stretch narrower than `Bay` has none, and the test for `bays > 0` also
        // keeps the share below from being 0 / 0.
        int bays = (int)(width / Bay);
        for (int i = 0; i <= bays && bays > 0; i++)
        {
            var pier = new Vector3(float.Lerp(from + 0.3f, to - 0.3f, i / (float)bays), 0, 0);
            model.Add(Block(new(0.5f, Height, Thickness + 0.3f), pier, IsBrick ? Brick.With(Color.Shade(0.85f)) : Coping)
                .Grimy());
        }
    }

    void AddArch(Model model, Vector2 opening)
    {
        float half = opening.Y / 2, frame = 0.26f;
        Vector2 Curve(int step, float outside)
        {
            // Runs from the left springing over the crown to the right one: step 0 is at -half,
            // step 4 in the middle at `Lintel + Arch`, step 8 at +half. `outside` widens and
            // raises the curve alike, which gives the outer edge of the frame.
            var (sin, cos) = MathF.SinCos(MathF.PI * step / ArchSteps);
            return new(-cos * (half + outside), Lintel + sin * (Arch + outside));
        }

        var face = IsBrick ? Brick.With(Color) : Tile.With(Color);
        for (int step = 0; step < ArchSteps; step++)
        {
            var (left, right) = (Curve(step, 0), Curve(step + 1, 0));
            // The piece reaches from the curve up to the wall's top. It is turned into the wall's
            // plane and dirtied while still about x = 0, then moved, so neighbours get the same
            // shade at their common corners.
            model.Add(Solid.Extrude(Thickness, bevel: 0, face,
                (left.X, left.Y), (right.X, right.Y), (right.X, Height), (left.X, Height))
                .Turn(0, 90, 0).Grimy().Move(opening.X, 0, 0));
            var (low, high) = (Curve(step, frame), Curve(step + 1, frame));
            model.Add(Solid.Extrude(Thickness + 0.16f, bevel: 0, Coping.Shade(step % 2 == 0 ? 0.95f : 1.1f),
                (left.X, left.Y), (right.X, right.Y), (high.X, high.Y), (low.X, low.Y))
                .Turn(0, 90, 0).Move(opening.X, 0, 0));
        }
        foreach (int side in Sides)
            model.Add(Block(new(frame, Lintel, Thickness + 0.16f), new(opening.X + side * (half + frame / 2), 0, 0), Coping));
    }

    void AddGable(Model model)
    {
        const int Bays = 12;
        var face = IsBrick ? Brick.With(Color) : Tile.With(Color);
        // The same half ellipse as the cross-section of `TunnelVault`, so the gable fits a vault
        // whose width is `Length` and whose rise is `Gable`. At a quarter of the length from the
        // middle it is 0.87 of `Gable`.
        float CrownAt(float x) => Gable * MathF.Sqrt(MathF.Max(1 - 4 * x * x / Length / Length, 0));
        for (int bay = 0; bay < Bays; bay++)
        {
            float from = Length * (bay / (float)Bays - 0.5f), to = Length * ((bay + 1f) / Bays - 0.5f);
            // The added 0.02 keeps the outermost edges, where the crown is 0, from shrinking to a
            // point.
            model.Add(Solid.Extrude(Thickness, bevel: 0, face,
                (from, 0), (to, 0), (to, CrownAt(to) + 0.02f), (from, CrownAt(from) + 0.02f))
                .Turn(0, 90, 0).Move(0, Height, 0).Grimy());
        }
        if (!HasFanlight) return;

        const int Panes = 9;
        const float LeadWidth = 0.07f, Hub = 0.35f;
        float width = Length * 0.22f, height = Gable * 0.8f;
        // `share` sweeps the half wheel from left (0) to right (1), and `reach` goes from the
        // centre (0) to the rim (1). `width` is therefore half the window's breadth.
        Vector3 On(float share, float reach)
        {
            var (sin, cos) = MathF.SinCos(share * MathF.PI);
            return new(-cos * width * reach, sin * height * reach, 0);
        }
        var light = new Shape();
        for (int pane = 0; pane < Panes; pane++)
        {
            var glass = Lit(Amber.Shade(model.Dice.Range(0.55f, 0.95f)), glow: 0.16f);
            var (from, to) = (pane / (float)Panes, (pane + 1f) / Panes);
            light.Face(Vector3.Back, glass, On(from, Hub), On(from, 1), On(to, 1), On(to, Hub));
            // A pane brings the bar on its left, so the right edge of the last one is left to the
            // bar along the base.
            light.Add(Lead(On(from, Hub), On(from, 1.02f))).Add(Lead(On(from, 1), On(to, 1)))
                .Add(Lead(On(from, Hub), On(to, Hub)));
        }
        light.Face(Vector3.Back, Lit(Amber.Shade(0.8f), glow: 0.16f),
            [.. Enumerable.Range(0, Panes + 1).Select(i => On(i / (float)Panes, Hub))]);
        light.Add(Lead(On(0, 1.04f), On(1, 1.04f)));
        // Set 0.03 in front of the face towards -z, or the gable's own tiles would cover it.
        model.Add(light.Move(0, Height + 0.05f, -Thickness / 2 - 0.03f));

        static Shape Lead(Vector3 from, Vector3 to) => Bar(from, to, LeadWidth / 2, Ironwork);
    }
}
