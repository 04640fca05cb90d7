/*
 * Between joins two side poles with rungs, and sets them apart along x whatever the slope, which
 * suits a climb along z.
 */
namespace Halvex.Art;

/// Two poles and their rungs, for whatever stands on stilts.
static class Ladder
{
    public static Shape Between(Model model, Vector3 foot, Vector3 head)
    {
        var half = new Vector3(0.26f, 0, 0);
        var ladder = model.Pole(foot - half, head - half, 0.04f, Paints.Wood);
        ladder.Add(model.Pole(foot + half, head + half, 0.04f, Paints.Wood));
        // A climb of 3 gives 8 spaces of 0.375 and 7 rungs, with none at the ends.
        int rungs = (int)(Vector3.Distance(foot, head) / 0.34f);
        for (int rung = 1; rung < rungs; rung++)
        {
            var middle = Vector3.Lerp(foot, head, rung / (float)rungs);
            ladder.Add(model.Pole(middle - half * 1.2f, middle + half * 1.2f, 0.028f, Paints.Wood));
        }
        return ladder;
    }
}
