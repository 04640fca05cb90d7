/*
 * Builds a booth in two stages: a shared shell of floor, roof, corner posts, back and side walls,
 * then a front chosen by Form. The shell leaves the -z side open, and the three Build methods fill
 * it, measuring depth from Front and height from the floor or Counter. Thin panels are layered a
 * few millimetres apart in z, so their order from back to front decides what is seen. OnCreated
 * hangs a light before the front, except on a pattern.
 */
using static Halvex.Art.Townwork;
using static Halvex.Art.Tunnelwork;

namespace Halvex.Art;

/// The booths of a station, as tall as a room and lit from within. Their fronts face -z.
public class Kiosk : Prop
{
    public enum Forms { Tickets, Photos, Papers }

    const float Counter = 1.05f;

    static readonly Paint Oak = new("74492C", Detail.GrainAcross, gloss: 0.25f);
    static readonly Paint Brass = new("C89A48", Detail.Metal, gloss: 0.6f);

    public Forms Form;
    public Vector3 Size = new(3, 2.7f, 1.8f);
    public Color Color = Bottle;

    public override void Build(Model model)
    {
        model.Add(model.Block(new(Size.X, 0.14f, Size.Z), Vector3.Zero, Paints.Iron));
        model.Add(model.Block(new(Size.X + 0.3f, 0.16f, Size.Z + 0.3f), Vector3.Up * (Size.Y - 0.16f), Oak.Shade(0.8f)));
        // This coloured top stands above Size.Y, so it rises 0.3 over the height that Blocks
        // reports.
        model.Add(model.Block(new(Size.X - 0.2f, 0.3f, Size.Z - 0.2f), Vector3.Up * Size.Y, Enamel(Color)));
        foreach (var (x, z) in Corners)
            model.Add(model.Block(new(0.14f, Size.Y - 0.1f, 0.14f),
                new(x * (Size.X / 2 - 0.07f), 0.05f, z * (Size.Z / 2 - 0.07f)), Oak));
        // The back and side walls sit slightly inside the posts, which leaves the posts standing
        // proud at the corners.
        model.Add(Block(new(Size.X - 0.1f, Size.Y - 0.1f, 0.08f), new(0, 0, Size.Z / 2 - 0.06f), Oak.Shade(0.6f)));
        foreach (int side in Sides)
            model.Add(Block(new(0.08f, Size.Y - 0.1f, Size.Z - 0.1f), new(side * (Size.X / 2 - 0.06f), 0, 0), Oak.Shade(0.75f)));
        switch (Form)
        {
            case Forms.Tickets: BuildTickets(model); break;
            case Forms.Photos: BuildPhotos(model); break;
            default: BuildPapers(model); break;
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, Size.Z)];

    protected override void OnCreated()
    {
        base.OnCreated();
        // The light hangs 0.4 outside the front, so it falls on the counter and on whoever stands
        // there.
        if (!IsPattern) this.Shine(new(0, Size.Y - 0.5f, -Size.Z / 2 - 0.4f), Amber, brightness: 1.2f, reach: 5.5f);
    }

    /// <summary>
    /// The z of the front face; smaller values lie outside the booth and larger ones inside.
    /// </summary>
    float Front => -Size.Z / 2;

    /// Windows with a hatch, a grille and a number plate's worth of brass over a panelled counter.
    void BuildTickets(Model model)
    {
        // At least one window, however narrow the booth; a width of 3 gives two windows, each 1.5
        // wide.
        int windows = Math.Max(1, (int)(Size.X / 1.4f));
        float width = Size.X / windows;
        model.Add(model.Block(new(Size.X, Counter, 0.2f), new(0, 0, Front + 0.1f), Oak));
        model.Add(model.Block(new(Size.X + 0.1f, 0.07f, 0.5f), new(0, Counter, Front + 0.05f), Brass.Shade(0.8f)));
        for (int i = 0; i < windows; i++)
        {
            float x = (i + 0.5f) * width - Size.X / 2;
            // Seed shifts which windows are shut, so booths side by side can differ: with a Seed
            // of 0 the second window is the dark one.
            bool isOpen = (i + Seed) % 3 != 1;
            float height = Size.Y - Counter - 0.75f;
            model.Add(Panel(width - 0.2f, height, new(x, Counter + 0.3f, Front + 0.14f),
                Lit(isOpen ? Color.Hex("C88A44") : Color.Hex("4A3C28"), isOpen ? 0.07f : 0.01f)));
            // Six bars from -0.4 to 0.4 of the pane's width. The limit is a little above 0.4 so
            // that rounding in the repeated sum does not drop the last one.
            for (float bar = -0.4f; bar <= 0.41f; bar += 0.16f)
                model.AddNear(Panel(0.02f, height, new(x + bar * (width - 0.2f), Counter + 0.3f, Front + 0.12f), Brass));
            // Each window brings the post at its own left edge; the right end of the row relies on
            // the corner post.
            model.Add(model.Block(new(0.12f, Size.Y - Counter - 0.2f, 0.16f), new(x - width / 2 + 0.04f, Counter, Front + 0.1f),
                Oak));
            model.Add(Panel(width * 0.7f, Counter * 0.6f, new(x, Counter * 0.2f, Front - 0.006f), Enamel(Color)));
            model.Add(Panel(0.3f, 0.2f, new(x, Size.Y - 0.4f, Front + 0.02f), Lit(Color.Hex("F4DCA0"), 0.05f)));
        }
    }

    /// A curtain that is half drawn, a stool, and four pictures of strangers.
    void BuildPhotos(Model model)
    {
        // The wall takes the -x side and the opening the rest: for a width of 3 they are 1.26 and
        // 1.74, and the opening's centre lies at x 0.63.
        float wall = Size.X * 0.42f, opening = Size.X - wall;
        var inside = new Vector3((Size.X - opening) / 2, 0, 0);
        model.Add(model.Block(new(wall, Size.Y - 0.2f, 0.12f), new((wall - Size.X) / 2, 0.08f, Front + 0.08f), Enamel(Color)));
        model.Add(Panel(opening, Size.Y - 0.3f, inside.WithZ(Size.Z * 0.3f) + Vector3.Up * 0.1f,
            Lit(Color.Hex("B87C40"), 0.06f)));
        var cloth = new Paint("8A5A38", Detail.Cloth);
        for (int fold = 0; fold < 6; fold++)
        {
            // Folds start at the right edge and step left by 0.11, less than their thickness, so
            // they overlap. Every other one lies 0.03 deeper and is lighter, which reads as
            // pleats.
            var place = new Vector3(Size.X / 2 - 0.14f - fold * 0.11f, 0.75f, Front + 0.08f + 0.03f * (fold % 2));
            model.Add(Solid.Cylinder(0.075f, 0.06f, Size.Y - 1.05f, model.Sides(6), cloth.Shade(0.8f + 0.25f * (fold % 2)))
                .Move(place));
        }
        model.Add(Solid.Cylinder(0.18f, 0.18f, 0.08f, model.Sides(10), Oak).Move(inside + new Vector3(-0.2f, 0.55f, 0)));
        // The stem reaches 0.03 into the seat, so no gap shows between them.
        model.Add(Solid.Cylinder(0.04f, 0.04f, 0.5f, sides: 6, Paints.Steel).Move(inside + new Vector3(-0.2f, 0.08f, 0)));
        for (int picture = 0; picture < 4; picture++)
        {
            // Pictures are 0.29 tall and 0.34 apart, which leaves a narrow strip of wall between
            // them. They sit just before the wall's face, at Front + 0.02.
            var foot = new Vector3((wall - Size.X) / 2, 0.75f + picture * 0.34f, Front + 0.015f);
            model.Add(Panel(0.32f, 0.29f, foot, Lit(Color.Hex("E4D4B0"), 0.05f)));
            var dark = new Paint(Color.Hex("4A3A30").Shade(model.Dice.Range(0.7f, 1.5f)));
            // Shoulders, then the face, each lie a little nearer the viewer than the print; only
            // the shoulders' shade differs from one picture to the next.
            model.Add(Panel(0.18f, 0.09f, foot + new Vector3(0, 0.02f, -0.004f), dark));
            model.Add(Steelwork.Disc(0.06f, 0.006f, sides: 8, new Paint("C08A64")).Move(foot + new Vector3(0, 0.16f, -0.006f)));
        }
    }

    /// Racks of papers up to the awning.
    void BuildPapers(Model model)
    {
        model.Add(model.Block(new(Size.X, Counter, 0.5f), new(0, 0, Front + 0.2f), Oak));
        model.Add(Panel(Size.X - 0.2f, Size.Y - Counter - 0.3f, new(0, Counter, Size.Z * 0.25f),
            Lit(Color.Hex("B87C40"), 0.06f)));
        Color[] covers = [.. new[] { "C8B890", "A85A38", "3F6E72", "D8A048", "6A7A50", "E0D4B8" }.Select(Color.Hex)];
        for (int row = 0; row < 2; row++)
        {
            for (float x = -Size.X / 2 + 0.25f; x < Size.X / 2 - 0.15f; x += 0.3f)
            {
                // The second row stands higher and further back, so the first does not cover it.
                var foot = new Vector3(x, Counter + 0.08f + row * 0.55f, Size.Z * (0.05f + 0.12f * row));
                model.Add(Panel(0.25f, 0.36f, foot, Lit(model.Dice.Pick(covers), 0.02f)));
                model.AddNear(Panel(0.17f, 0.12f, foot + new Vector3(0, 0.06f, -0.004f), new Paint(model.Dice.Pick(covers))));
            }
        }
        // A lower row of papers hangs 0.01 before the counter, whose face is at Front - 0.05.
        for (float x = -Size.X / 2 + 0.2f; x < Size.X / 2; x += 0.36f)
            model.Add(Panel(0.3f, Counter * 0.55f, new(x, 0.24f, Front - 0.06f),
                new Paint(model.Dice.Pick(covers).Shade(0.8f), Detail.Cloth)));
        // Whole stripes share the full width: 3 gives ten stripes of 0.3. A booth narrower than
        // one stripe gets no awning.
        int stripes = (int)(Size.X / 0.3f);
        for (int stripe = 0; stripe < stripes; stripe++)
        {
            float x = (stripe + 0.5f) * Size.X / stripes - Size.X / 2;
            var cloth = new Paint(stripe % 2 == 0 ? Color : Cream, Detail.Cloth);
            // As reach goes from 0 to 1 the cloth comes out 0.8 from the front and sinks by 0.35.
            model.Sheets.Add(Solid.Sheet(1, 2, (across, reach) => new Vector3(x + (0.5f - across) * Size.X / stripes,
                Size.Y - 0.2f - 0.35f * reach, Front - 0.8f * reach), cloth));
        }
    }
}
