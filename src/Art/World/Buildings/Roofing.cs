/*
 * Thatch builds four slopes, each in overlapping layers that AddBundles fills with strips of
 * straw. Corrugated folds a flat sheet into ribs and tints it with rust. Both return a shape for
 * the caller to place, and both use fewer pieces when the model is far.
 */
namespace Halvex.Art;

/// Roofs and sheet metal, shared by huts, towers and containers.
static class Roofing
{
    static readonly Paint Straw = new("A98C55", Detail.GrainAlong);

    /// A hipped roof of shaggy straw in layers, its eaves at height 0.
    public static Shape Thatch(Model model, float width, float depth, float rise)
    {
        const int Layers = 4;
        var roof = new Shape();
        // Half the shorter side, so that opposite slopes meet in a ridge. A roof of 6 by 4 has a
        // run of 2: its long slopes narrow to a ridge 2 long, its short ones to a point.
        float run = MathF.Min(width, depth) / 2;
        for (int side = 0; side < 4; side++)
        {
            var (across, outward) = side % 2 == 0 ? (width / 2, depth / 2) : (depth / 2, width / 2);
            // Here along runs from -1 to 1 between the hips, and up from 0 at the eaves to 1 at
            // the ridge.
            Vector3 Point(float along, float up) => new(along * (across - run * up), rise * up, outward - run * up);
            var slope = new Shape();
            for (int layer = 0; layer < Layers; layer++)
            {
                float low = layer / (float)Layers;
                int bundles = Math.Max(2, (int)((across - run * low) * (model.IsFar ? 1.5f : 5)));
                // Every layer has a seed of its own, from 0 to 15, so the straw draws nothing from
                // the model's dice. A layer is 1.3 times its share high: the first ends at 0.325,
                // and the next starts at 0.25 and covers its upper edge.
                AddBundles(slope, new Dice(side * Layers + layer), bundles, Point, low, MathF.Min(low + 1.3f / Layers, 1));
            }
            // A dark lining hides the inside of the straw from below.
            slope.Face(-Vector3.UnitY, Straw.Shade(0.5f), Point(-1, 0), Point(1, 0), Point(1, 0.9f), Point(-1, 0.9f));
            roof.Add(slope.Turn(0, side * 90, 0));
        }
        return roof;
    }

    /// An upright ribbed sheet that faces +z, its foot on the x axis.
    public static Shape Corrugated(Model model, float width, float height, Paint paint)
    {
        var sheet = new Shape();
        // An even number, so that rising and falling folds pair up and both edges end at the same
        // depth. A sheet narrower than one pair has no folds and comes out empty.
        int folds = 2 * (int)(width / (model.IsFar ? 0.7f : 0.3f));
        float tilt = model.IsFar ? 0.06f : 0.22f;
        for (int fold = 0; fold < folds; fold++)
        {
            bool isRising = fold % 2 == 0;
            var start = new Vector3(width * fold / folds - width / 2, 0, isRising ? -0.03f : 0.02f);
            var end = new Vector3(start.X + width / folds, 0, isRising ? 0.02f : -0.03f);
            var normal = Vector3.Normalize(new Vector3(isRising ? -tilt : tilt, 0, 1));
            var up = Vector3.UnitY * height;
            sheet.Face(normal, paint.Shade(isRising ? 1.05f : 0.9f), start, end, end + up, start + up);
        }
        var rust = Color.Hex("8A5A38");
        // The foot rusts more: it gets 0.25 on top of the noise.
        float Rusted(Vector3 position) => Noise.At(position * 0.9f) * 0.7f + (position.Y < 0.1f ? 0.25f : 0);
        return sheet.Tint((position, _, color) => color.Mix(rust, Rusted(position)));
    }

    static void AddBundles(Shape slope, Dice dice, int bundles, Func<float, float, Vector3> point, float low, float high)
    {
        for (int i = 0; i < bundles; i++)
        {
            float left = 2f * i / bundles - 1;
            // Slightly more than the step of 2 / bundles, so neighbours overlap and no slit shows.
            float right = left + 2.1f / bundles;
            var paint = Straw.Shade(dice.Range(0.76f, 1.1f));
            var normal = Vector3.Normalize(new Vector3(dice.Spread(0.15f), 0.75f, 0.65f));
            // The lower edge alone juts out and wavers, which makes the fringe; the upper edge
            // stays on the slope, under the next layer.
            var overhang = new Vector3(0, dice.Range(-0.08f, 0.06f), dice.Range(0.08f, 0.18f));
            slope.FacingQuad(
                slope.Point(point(left, low) + overhang, normal, paint),
                slope.Point(point(right, low) + overhang + dice.Spread(0, 0.04f, 0), normal, paint),
                slope.Point(point(right, high), normal, paint.Shade(0.8f)),
                slope.Point(point(left, high), normal, paint.Shade(0.8f)));
        }
    }
}
