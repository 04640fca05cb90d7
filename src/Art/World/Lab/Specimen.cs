/*
 * Builds a tank specimen in one of three shapes, chosen by Form. Build either has Curl lay out a
 * creature at fixed places, or calls Branch repeatedly from one shared starting point, upward for
 * coral and downward for roots. Branch draws from the model's dice, so the order of the calls
 * decides how the branches turn out. Size comes in at the very end, when the finished parts are
 * scaled about the origin.
 */
using static Halvex.Art.Labwork;

namespace Halvex.Art;

/// What grows in the tanks: a curled-up creature, a coral or a bundle of roots. Its origin is its middle.
public class Specimen : Prop
{
    public enum Forms { Curled, Coral, Roots }

    public Forms Form;
    public float Size = 1.2f;
    public Color Color = Color.Hex("8FB89A");

    protected override string SurfaceTag => "glass";

    public override void Build(Model model)
    {
        var flesh = new Paint(Color, Gloss: 0.5f, Glow: 0.02f);
        switch (Form)
        {
            case Forms.Curled:
                Curl(model, flesh);
                break;
            case Forms.Coral:
                for (int i = 0; i < 9; i++) Branch(model, flesh, Vector3.Down * 0.45f, thickness: 0.06f, reach: 0.75f);
                break;
            default:
                // A negative reach makes Branch grow down. Its last joint lies five sixths of the
                // way, so these end about 0.79 below their root, near y -0.29.
                for (int i = 0; i < 8; i++) Branch(model, flesh, Vector3.Up * 0.5f, thickness: 0.045f, reach: -0.95f);
                model.Add(Solid.Ball(0.2f, sides: 10, rings: 7, flesh).Scale(1, 0.7f, 1).Move(0, 0.45f, 0));
                break;
        }
        // Has to follow the switch, because it works on parts already in the model. It scales
        // their places along with their shapes.
        foreach (var part in model.Parts) part.Scale(Size);
    }

    /// A back bent forward, a heavy head on the knees, and a tail.
    static void Curl(Model model, Paint flesh)
    {
        const int Joints = 12;
        var spine = new Vector3[Joints];
        for (int i = 0; i < Joints; i++)
        {
            // The angles run from -70 to 194 degrees: from low down, round the back (+z), over the
            // top and down the front (-z), where the head goes.
            float angle = (i * 24 - 70) * Maths.Deg2Rad;
            spine[i] = new Vector3(0, MathF.Sin(angle) * 0.34f, MathF.Cos(angle) * 0.27f);
        }
        // Starts near 0.09, swells to about 0.18 at joints 3 and 4, and stays at 0.035 from joint
        // 8 on. Without the cap at 1 the sine would turn negative, and joint 11 would get a radius
        // of about -0.095.
        float Girth(int i) => 0.035f + 0.15f * MathF.Sin(MathF.PI * MathF.Min((i + 1) / 9f, 1));
        model.Add(Solid.Tube(spine, Girth, model.Sides(9), flesh));
        var head = spine[^2] + new Vector3(0, -0.02f, -0.04f);
        model.Add(Solid.Ball(0.2f, model.Sides(12), rings: 9, flesh.Shade(1.08f)).Scale(0.9f, 1, 1.1f).Move(head));
        foreach (int side in Sides)
        {
            model.Add(Solid.Ball(0.045f, sides: 8, rings: 5, new Paint("101814", gloss: 0.9f))
                .Move(head + new Vector3(side * 0.12f, -0.03f, -0.15f)));
            Vector3[] arm = [new(side * 0.14f, 0.1f, 0.1f), new(side * 0.2f, -0.06f, -0.02f), new(side * 0.1f, -0.02f, -0.16f)];
            model.Add(Solid.Tube(arm, i => 0.05f - 0.012f * i, 6, flesh));
            Vector3[] leg = [new(side * 0.1f, -0.26f, 0.1f), new(side * 0.17f, -0.12f, -0.14f), new(side * 0.12f, -0.34f, -0.1f)];
            model.Add(Solid.Tube(leg, i => 0.07f - 0.018f * i, 6, flesh));
        }
    }

    static void Branch(Model model, Paint flesh, Vector3 root, float thickness, float reach)
    {
        const int Joints = 6;
        var dice = model.Dice;
        var path = new Vector3[Joints];
        // One drift for the whole branch makes it lean one way, while the smaller spread at each
        // joint makes it waver.
        var drift = dice.Spread(0.09f, 0, 0.09f);
        for (int i = 0; i < Joints; i++)
        {
            path[i] = root;
            root += drift + dice.Spread(0.03f, 0, 0.03f) + Vector3.Up * (reach / Joints);
        }
        model.Add(Solid.Tube(path, i => thickness * (1 - 0.75f * i / (Joints - 1f)), 5, flesh));
        model.Add(Solid.Ball(thickness * 0.7f, sides: 6, rings: 4, flesh.Shade(1.3f) with { Glow = 0.12f }).Move(path[^1]));
    }
}
