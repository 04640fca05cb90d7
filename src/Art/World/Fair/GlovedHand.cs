/*
 * Puts the hand together from a flattened ball for the palm, four equal fingers in a row along z,
 * a thumb, and a forearm of tapering rods that starts at the wrist.
 */
namespace Halvex.Art;

/// A left hand as its owner sees it, closed from below round a fore-end that runs along z, with its sleeve.
public class GlovedHand : Prop
{
    const int Fingers = 4;

    static readonly Paint Glove = new("7A4E2A", Detail.Cloth, gloss: 0.1f);
    static readonly Paint Sleeve = new("2F6F8E", Detail.Cloth);

    public override void Build(Model model)
    {
        model.Add(Solid.Ball(0.045f, sides: 10, rings: 6, Glove).Scale(1, 0.7f, 1.3f).Move(-0.012f, -0.035f, 0));
        for (int finger = 0; finger < Fingers; finger++)
        {
            // The fingers are 0.021 apart, a little less than their thickness of 0.023, so that
            // they touch.
            var along = Vector3.Forward * (0.021f * finger - 0.02f);
            model.Add(Digit(new(0, -0.04f, 0), new(0.036f, -0.018f, 0.008f), new(0.03f, 0.018f, 0.012f)).Move(along));
        }
        model.Add(Digit(new(-0.03f, -0.035f, -0.025f), new(-0.04f, -0.002f, 0.005f), new(-0.03f, 0.014f, 0.045f)));

        Vector3 wrist = new(-0.025f, -0.045f, -0.035f), elbow = new(-0.2f, -0.22f, -0.3f);
        // The glove ends and the sleeve begins at this point. The cream band starts here too and
        // is wider than the sleeve, 0.045 against about 0.041 at its far end, so it stays visible.
        var cuff = Vector3.Lerp(wrist, elbow, 0.14f);
        model.Add(Solid.Rod(wrist, cuff, fromRadius: 0.028f, toRadius: 0.035f, sides: 10, Glove));
        model.Add(
            Solid.Rod(cuff, Vector3.Lerp(wrist, elbow, 0.24f), 0.043f, 0.045f, sides: 10, new Paint(Paints.Cream), 0.006f));
        model.Add(Solid.Rod(cuff, elbow, fromRadius: 0.039f, toRadius: 0.058f, sides: 10, Sleeve));
    }

    static Shape Digit(Vector3 root, Vector3 knuckle, Vector3 tip)
    {
        const float Radius = 0.0115f;
        // A ball of the tube's own radius rounds off the fingertip.
        var end = Solid.Ball(Radius, sides: 7, rings: 4, Glove).Move(tip);
        return Solid.Tube([root, knuckle, tip], _ => Radius, sides: 7, Glove).Add(end);
    }
}
