/*
 * Fills a stretch of wall with three conduits along the top and a row of fittings below them.
 * Build divides the length into bays, rolls a kind for each and moves the finished piece to its
 * bay. The methods for the pieces build around x 0 and return a Shape without adding it to the
 * model. Pipes that rise from a piece end at 2.55, the height of the lowest conduit, so that
 * height ties Build, FuseBoard and Valves together.
 */
using static Halvex.Art.Labwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// What fills up on a wall over the years: conduits, boxes, vents, a hose, a row of bottles. It hangs along x and faces -z.
public class WallKit : Prop
{
    const float Bay = 1.1f;

    public float Length = 6;
    public Color Light = TealLight;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        for (int i = 0; i < 3; i++)
        {
            var paint = i switch { 0 => Steelwork.Copper, 1 => Coated(Enamelled).Shade(0.7f), _ => Dark };
            float y = 2.55f + i * 0.13f;
            model.Add(Solid.Tube([new(-Length / 2, y, -0.08f), new(Length / 2, y, -0.08f)], _ => 0.035f, model.Sides(6), paint));
        }
        // Rounds down, so a bay is never narrower than Bay: a length of 6 gives five bays of 1.2.
        // Below 1.1 there are none, and just the conduits remain.
        int bays = (int)(Length / Bay);
        // Matches no kind, so the first roll stands as it falls.
        int last = -1;
        for (int i = 0; i < bays; i++)
        {
            int kind = model.Dice.Below(6);
            // A repeat moves on to the next kind, 5 wrapping round to 0, so neighbours always
            // differ.
            if (kind == last) kind = (kind + 1) % 6;
            last = kind;
            var piece = kind switch
            {
                0 => FuseBoard(model),
                1 => Vent(model),
                2 => Hose(model),
                3 => Bottles(model),
                4 => Valves(model),
                _ => Cabinet(model),
            };
            // Spreads the middles evenly over the length. Five bays on 6 lie at -2.4, -1.2, 0, 1.2
            // and 2.4.
            model.Add(piece.Move(((i + 0.5f) / bays - 0.5f) * Length, 0, 0));
        }
    }

    Shape FuseBoard(Model model)
    {
        var board = model.Block(new(0.66f, 0.9f, 0.16f), Vector3.Up * 1.05f, Coated(Steelwork.Teal));
        for (int row = 0; row < 4; row++)
        {
            for (int fuse = 0; fuse < 5; fuse++)
            {
                bool isLit = model.Dice.Chance(0.7f);
                // About seven in ten fuses glow; those in the second row from below are amber, the
                // others take the prop's Light.
                var paint = isLit ? Lit(row == 1 ? AmberLight : Light, 0.2f) : Dark;
                board.Add(Panel(0.06f, 0.1f, new((fuse - 2) * 0.11f, 1.16f + row * 0.18f, -0.09f), paint));
            }
        }
        // Leads from the board's top, at 1.05 + 0.9, up to the lowest conduit.
        return board.Add(Solid.Tube([new(0, 1.95f, -0.08f), new(0, 2.55f, -0.08f)], _ => 0.04f, 5, Dark));
    }

    static Shape Vent(Model model)
    {
        var vent = model.Block(new(0.9f, 0.6f, 0.1f), Vector3.Up * 0.5f, Frame);
        // Each slat is tipped about its own middle before it is moved; the other way round, the
        // turn would swing it out of the frame.
        for (int slat = 0; slat < 6; slat++)
            vent.Add(Solid.Box(0.78f, 0.03f, 0.05f, bevel: 0, Chrome.Shade(0.7f))
                .Turn(30, 0, 0).Move(0, 0.58f + slat * 0.085f, -0.06f));
        return vent;
    }

    static Shape Hose(Model model)
    {
        var hose = new Shape();
        var rubber = Coated(Color.Hex("C8783C"));
        // Four shrinking rings, each set 0.012 further back than the one around it, pass for a
        // coil.
        for (int i = 0; i < 4; i++)
            hose.Add(Ring(0.3f - i * 0.045f, 0.05f, model.Sides(16), rubber).Turn(90, 0, 0).Move(0, 1.35f, -0.12f + i * 0.012f));
        hose.Add(Steelwork.Disc(0.1f, 0.2f, sides: 10, Chrome).Move(0, 1.35f, -0.08f));
        // Begins within the coil's outer ring, so that the loose end seems to come out of it.
        Vector3[] end = [new(0.28f, 1.3f, -0.1f), new(0.32f, 0.9f, -0.12f), new(0.22f, 0.62f, -0.12f)];
        return hose.Add(Solid.Tube(end, _ => 0.03f, 5, rubber));
    }

    static Shape Bottles(Model model)
    {
        var rack = model.Block(new(0.9f, 0.08f, 0.34f), Vector3.Up * 0.02f, Frame);
        Color[] hues = [Color.Hex("4F7478"), Color.Hex("C8A040"), Color.Hex("D8DCD8")];
        for (int i = 0; i < 3; i++)
        {
            // The height of 0.1 is the top of the rack: 0.02 plus its 0.08.
            var foot = new Vector3((i - 1) * 0.28f, 0.1f, -0.02f);
            rack.Add(Solid.Cylinder(0.115f, 0.115f, 1.05f, model.Sides(10), Coated(hues[i]), bevel: 0.03f).Move(foot));
            rack.Add(Solid.Cylinder(0.05f, 0.035f, 0.14f, sides: 6, Steelwork.Copper).Move(foot + Vector3.Up * 1.05f));
        }
        return rack.Add(Block(new(0.9f, 0.05f, 0.27f), Vector3.Up * 0.75f, Dark));
    }

    static Shape Valves(Model model)
    {
        var pipes = new Shape();
        for (int i = 0; i < 3; i++)
        {
            // The wheels climb by 0.22 from pipe to pipe, to 1, 1.22 and 1.44, which keeps them
            // apart although the pipes stand close.
            float x = (i - 1) * 0.26f, at = 1 + 0.22f * i;
            var paint = i == 1 ? Steelwork.Copper : Coated(Enamelled).Shade(0.75f);
            pipes.Add(Solid.Tube([new(x, 0, -0.1f), new(x, 2.55f, -0.1f)], _ => 0.05f, model.Sides(7), paint));
            pipes.Add(Ring(0.12f, 0.03f, model.Sides(10), Coated(Steelwork.Amber)).Turn(90, 0, 0).Move(x, at, -0.2f));
        }
        return pipes;
    }

    Shape Cabinet(Model model)
    {
        var cabinet = model.Block(new(0.8f, 0.95f, 0.34f), Vector3.Up * 1.15f, Coated(Enamelled));
        // The screen lies just ahead of the cabinet's front at -0.17, and the bars at -0.18 just
        // ahead of the screen.
        cabinet.Add(Panel(0.6f, 0.5f, new(0, 1.4f, -0.176f), new Paint(Light.Shade(0.5f), Gloss: 1, Glow: 0.05f)));
        for (int i = 0; i < 4; i++)
            cabinet.Add(Panel(0.08f, 0.16f + 0.05f * (i % 2), new((i - 1.5f) * 0.14f, 1.42f, -0.18f),
                Lit(i == 2 ? AmberLight : Light, 0.14f)));
        return cabinet;
    }
}
