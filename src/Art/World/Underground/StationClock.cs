/*
 * Builds a two-sided clock about its own middle, with a rod going up from it. The case is three
 * stacked discs; marks and hands are drawn once as a face, moved out before the dial and copied to
 * the other side. The hands are placed once from Time, and nothing here moves them later.
 * OnCreated adds one light on the -z side.
 */
using static Halvex.Art.Townwork;
using static Halvex.Art.Tunnelwork;

namespace Halvex.Art;

/// A lit clock with a face to each side, that hangs from its rod. It has stopped.
public class StationClock : Prop
{
    public float Radius = 0.7f;
    public float Rod = 1.2f;

    /// What it shows, in hours.
    public float Time = 8.95f;

    protected override string SurfaceTag => "glass";

    public override void Build(Model model)
    {
        int sides = model.Sides(24);
        var brass = new Paint("B88A40", Detail.Metal, gloss: 0.6f);
        // Each disc is smaller but thicker than the one before, so each stands out from the last
        // on both sides: rim, brass ring, lit dial.
        model.Add(Steelwork.Disc(Radius * 1.12f, 0.3f, sides, Enamel(Bottle)));
        model.Add(Steelwork.Disc(Radius * 1.04f, 0.34f, sides, brass));
        model.Add(Steelwork.Disc(Radius * 0.96f, 0.37f, sides, Lit(Color.Hex("FFE2A8"), glow: 0.2f)));
        var face = new Shape();
        for (int hour = 0; hour < 12; hour++)
        {
            float length = Radius * (hour % 3 == 0 ? 0.2f : 0.1f);
            // Starting at 0.9 of the radius less its length, a mark of either length ends on the
            // same circle.
            face.Add(Panel(Radius * 0.06f, length, Vector3.Up * (Radius * 0.9f - length), Paints.Gloom).Turn(0, 0, hour * 30));
        }
        // The hour hand turns 30 degrees an hour, and the minute hand takes the fraction times
        // 360: 8.95 gives 268.5 and 342 degrees, which reads 8:57.
        face.Add(Hand(Radius * 0.5f, Radius * 0.09f, Time * 30)).Add(Hand(Radius * 0.78f, Radius * 0.055f, Time % 1 * 360));
        // The dial's surface is at 0.37 / 2 = 0.185, so this sets the marks 0.01 before it. Move
        // changes the shape itself, which is why its result can be dropped.
        face.Move(0, 0, -0.195f);
        // The copy is made before Add runs, so it holds one face only; the half turn carries it
        // from -0.195 to 0.195.
        model.Add(face.Add(face.Copy().Turn(0, 180, 0)));
        if (Rod > 0) model.Add(Bar(Vector3.Up * Radius, Vector3.Up * (Radius + Rod), 0.05f, Ironwork));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Shine(Vector3.Back * 0.6f, Amber, brightness: 1.6f, reach: 6, halo: 0.8f);
    }

    /// <summary>
    /// The panel starts a fifth of the length behind the pivot, so the hand has a short tail and
    /// its tip still reaches length. It lies 0.01 before the marks.
    /// </summary>
    static Shape Hand(float length, float width, float angle) =>
        Panel(width, length * 1.2f, new(0, -length * 0.2f, -0.01f), Paints.Gloom).Turn(0, 0, -angle);
}
