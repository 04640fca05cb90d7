/*
 * Builds eleven kinds of waist-high furniture from one class, with `Form` choosing both the
 * builder and the surface. Each builder yields its shapes one at a time, sized mostly from `Size`,
 * with the foot at height 0. Details for the front are made towards -z and then repeated on the
 * other side, by `OnBothFaces` or by a half turn, so that a piece can be seen from either side.
 * Variety comes from `Seed` and from `model.Dice`, and the draws are used in the order in which
 * the shapes are yielded.
 */
using static Halvex.Art.Labwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// The things of a laboratory that are waist high, and so are everybody's cover.
public class LabFitting : Fitting
{
    /// <summary>
    /// A new form needs its own arm in `Parts`, where anything unlisted becomes a mirror, and in
    /// `SurfaceTag` if it isn't metal.
    /// </summary>
    public enum Forms { Case, Lockers, Console, Desk, Flask, Shelf, Cell, Barrier, Cage, Trolley, Mirror }

    public Forms Form;
    public Color Light = TealLight;

    /// <summary>
    /// These are defaults for width, height and depth, and an object initializer that sets `Size`
    /// or `Color` runs later and wins.
    /// </summary>
    public LabFitting() => (Size, Color) = (new(0.92f, 1, 0.64f), Color.Hex("5E7C84"));

    protected override string SurfaceTag => Form switch
    {
        Forms.Flask or Forms.Mirror => "glass",
        Forms.Barrier => "arena",
        _ => "metal",
    };

    /// <summary>
    /// Choosing a builder runs none of its body yet. Its shapes are made, and its dice drawn, only
    /// as the caller goes through the sequence.
    /// </summary>
    protected override IEnumerable<Shape> Parts(Model model) => Form switch
    {
        Forms.Case => Case(model),
        Forms.Lockers => Lockers(model),
        Forms.Console => Console(model),
        Forms.Desk => Desk(model),
        Forms.Flask => Flask(model),
        Forms.Shelf => Shelf(model),
        Forms.Cell => Cell(model),
        Forms.Barrier => Barrier(model),
        Forms.Cage => Cage(model),
        Forms.Trolley => Trolley(model),
        _ => Mirror(model),
    };

    /// A transport case with padded corners, latches and a lit seal.
    IEnumerable<Shape> Case(Model model)
    {
        var shell = Coated(Color);
        yield return Layer(model, 0.03f, 0.62f, 0.03f, shell);
        yield return Layer(model, 0.65f, 0.97f, 0.03f, shell.Shade(1.12f));
        // The heights are fractions of `Size.Y`. Body and lid leave a gap from 0.62 to 0.65, and
        // this band overlaps both but is set 0.02 deeper, so it shows only as a glowing line in
        // the gap.
        yield return Layer(model, 0.6f, 0.67f, 0.05f, Lit(Light, 0.14f));
        foreach (var (x, z) in Corners)
        {
            // The upper pads are measured down from their tops, which end at 0.985 of the height,
            // just above the lid's 0.97.
            foreach (float y in (float[])[0, Size.Y * 0.985f - 0.16f])
                yield return model.Block(new(0.13f, 0.16f, 0.13f),
                    new(x * (Size.X / 2 - 0.075f), y, z * (Size.Z / 2 - 0.075f)), Dark);
        }
        foreach (int side in Sides)
            yield return OnBothFaces(Panel(0.09f, 0.16f, new(side * Size.X * 0.24f, Size.Y * 0.56f, -0.01f), Chrome));
        // The seed picks one of six pictures, so a case keeps its sign whenever it is built again:
        // seed 8 gives sign 2.
        yield return OnBothFaces(LabSign.Picture((LabSign.Signs)(Seed % 6), 0.26f, new Paint(Paints.Cream))
            .Move(0, Size.Y * 0.32f, 0), inset: 0.03f);
        for (int rib = -1; rib <= 1; rib++)
            yield return model.Block(new(0.06f, 0.025f, Size.Z - 0.1f),
                new(rib * Size.X * 0.26f, Size.Y * 0.965f, 0), shell.Shade(0.75f));
    }

    /// Three narrow doors with slits, each with its lamp.
    IEnumerable<Shape> Lockers(Model model)
    {
        const int Doors = 3;
        yield return Layer(model, 0, 0.07f, 0.05f, Dark);
        yield return Layer(model, 0.07f, 0.97f, 0.03f, Coated(Color.Shade(0.72f)));
        yield return Layer(model, 0.97f, 1, 0, Frame);
        float width = (Size.X - 0.08f) / Doors;
        for (int i = 0; i < Doors; i++)
        {
            float x = (i - (Doors - 1) / 2f) * width;
            // No more than one door is ajar. Seed 0 opens the third, seed 1 the second, seed 2 the
            // first, and seeds 3 and 4 leave all of them shut.
            bool isAjar = (i + Seed) % 5 == 2;
            var coat = Coated(Color.Shade(model.Dice.Range(0.92f, 1.12f)));
            var door = model.Block(new(width - 0.025f, Size.Y * 0.84f, 0.035f), Vector3.Zero, coat);
            for (int slit = 0; slit < 4; slit++)
                door.Add(Panel(width * 0.5f, 0.016f, new(0, Size.Y * (0.62f + 0.04f * slit), -0.02f), Dark));
            door.Add(Panel(0.03f, 0.1f, new(width * 0.3f, Size.Y * 0.38f, -0.022f), Chrome));
            door.Add(Panel(0.05f, 0.03f, new(-width * 0.26f, Size.Y * 0.52f, -0.022f), Lit(isAjar ? AmberLight : Light, 0.25f)));
            // The door turns about its own middle, so one edge swings inwards by about 0.05 at the
            // default width. Pulling it 0.06 forward keeps that edge out of the body.
            if (isAjar) door = door.Turn(0, 24, 0).Move(0, 0, -0.06f);
            yield return OnBothFaces(door.Move(x, Size.Y * 0.1f, 0), inset: 0.03f);
        }
    }

    /// A slanting board of lit keys below a screen, the same from both sides.
    IEnumerable<Shape> Console(Model model)
    {
        yield return Layer(model, 0, 0.08f, 0.08f, Dark);
        yield return Layer(model, 0.08f, 0.62f, 0.06f, Coated(Color));
        yield return Layer(model, 0.54f, 0.6f, 0.04f, Lit(Light, 0.12f));
        yield return model.Block(new(Size.X, Size.Y * 0.06f, Size.Z), Vector3.Up * (Size.Y * 0.62f), Frame);
        yield return model.Block(new(Size.X * 0.9f, Size.Y * 0.32f, 0.1f), Vector3.Up * (Size.Y * 0.68f), Frame);
        foreach (int side in Sides)
        {
            // Screen and keys are laid out for the -z side, and the turn comes after the move, so
            // 180 degrees carries them to the far side and faces them outwards.
            float facing = side < 0 ? 0 : 180;
            yield return Screen(model, Size.X * 0.8f, Size.Y * 0.25f, Light).Move(0, Size.Y * 0.715f, -0.056f).Turn(0, facing, 0);
            var keys = new Shape();
            for (int row = 0; row < 2; row++)
            {
                for (int key = 0; key < 7; key++)
                {
                    // Two separate draws, one for the hue and one for the brightness. Each side
                    // draws afresh, so the lit patterns on the two sides differ.
                    var paint = Lit(model.Dice.Value < 0.25f ? AmberLight : Light, model.Dice.Value < 0.5f ? 0.05f : 0.2f);
                    keys.Add(Solid.Box(Size.X * 0.08f, 0.02f, 0.05f, bevel: 0, paint)
                        .Move((key - 3) * Size.X * 0.115f, Size.Y * 0.685f, -0.13f - row * 0.09f));
                }
            }
            yield return keys.Turn(0, facing, 0);
        }
    }

    /// Drawers under a white top with what its owner left on it.
    IEnumerable<Shape> Desk(Model model)
    {
        float top = Size.Y * 0.78f;
        yield return model.Block(new(Size.X, 0.05f, Size.Z), Vector3.Up * top, White);
        yield return OnBothFaces(Panel(Size.X - 0.04f, 0.02f, Vector3.Up * (top + 0.015f), Lit(Light, 0.14f)));
        foreach (int side in Sides)
        {
            // Each pedestal is 0.34 wide and ends 0.03 inside the edge of the top. At the default
            // width this leaves 0.18 between them for the knees.
            float x = side * (Size.X / 2 - 0.2f);
            yield return model.Block(new(0.34f, top - 0.06f, Size.Z - 0.1f), new(x, 0.05f, 0), Coated(Color));
            for (int drawer = 0; drawer < 3; drawer++)
            {
                // Fronts are 0.27 of `top` high but 0.3 apart, and the difference is the dark
                // joint between drawers.
                var front = Panel(0.3f, top * 0.27f, new(x, 0.08f + drawer * top * 0.3f, 0), Coated(Color.Shade(1.15f)))
                    .Add(Panel(0.12f, 0.02f, new(x, 0.08f + (drawer + 0.6f) * top * 0.3f, -0.008f), Dark));
                // The pedestals are 0.1 shallower than the desk, so the fronts go 0.05 in from
                // each face to lie on them.
                yield return OnBothFaces(front, inset: 0.05f);
            }
        }
        // This is 0.04 wider than the space between the pedestals, so it runs 0.02 into each and
        // leaves no slit.
        yield return model.Block(new(Size.X - 0.7f, top * 0.8f, 0.04f), Vector3.Up * (top * 0.18f), Frame);
        float screenHeight = Size.Y - top - 0.02f;
        var monitor = model.Block(new(0.5f, screenHeight, 0.05f), Vector3.Zero, Dark);
        foreach (float facing in (float[])[0, 180])
            monitor.Add(Screen(model, 0.46f, screenHeight - 0.04f, Light).Move(0, 0.02f, -0.03f).Turn(0, facing, 0));
        // Turned while it still stands on the origin, so the monitor swivels on its own foot
        // before it is set on the desk.
        yield return monitor.Turn(0, model.Dice.Spread(14), 0).Move(model.Dice.Spread(0.14f), top + 0.05f, 0);
        yield return Solid.Cylinder(0.035f, 0.04f, 0.1f, sides: 8, new Paint("E0A030", gloss: 0.5f))
            .Move(Size.X * 0.36f, top + 0.05f, -0.12f);
        yield return Solid.Box(0.24f, 0.03f, 0.3f, bevel: 0, new Paint("E8E8DC"))
            .Turn(0, model.Dice.Spread(30), 0).Move(-Size.X * 0.33f, top + 0.065f, 0.05f);
    }

    /// A squat tank of glowing broth with something round in it.
    IEnumerable<Shape> Flask(Model model)
    {
        int sides = model.Sides(16);
        float radius = Size.Z * 0.62f, foot = Size.Y * 0.2f, lid = Size.Y * 0.86f;
        yield return Solid.Cylinder(radius, radius * 0.94f, foot, sides, Frame, bevel: 0.03f);
        yield return Solid.Cylinder(radius * 0.97f, radius * 0.97f, 0.05f, sides, Lit(Light, 0.3f)).Move(0, foot - 0.02f, 0);
        const int Staves = 8;
        for (int i = 0; i < Staves; i++)
        {
            // In staves, so that it breaks like glass.
            float angle = i * 360f / Staves;
            // The width is the side of an octagon drawn round a circle of 0.86 of the radius, 2r
            // tan(180° / 8), about 0.28 at the default size. The staves stand at 0.84, slightly
            // closer in, so that their edges overlap instead of leaving slits.
            var stave = Solid.Box(2 * radius * 0.86f * MathF.Tan(MathF.PI / Staves), lid - foot, 0.03f, bevel: 0,
                new Paint(Light.Mix(Color.White, 0.12f * (i % 3)), Gloss: 0.9f, Glow: 0.035f + 0.02f * (i % 2)));
            // `Solid.Box` is centred on the origin, hence the lift to midway between foot and lid.
            yield return stave.Move(0, (foot + lid) / 2, radius * 0.84f).Turn(0, angle, 0);
        }
        yield return Solid.Cylinder(radius * 0.95f, radius, Size.Y - lid - 0.06f, sides, Coated(Color), bevel: 0.02f)
            .Move(0, lid, 0);
        // The lid ends 0.06 below the full height. This cap starts 0.01 inside it and ends exactly
        // at `Size.Y`.
        yield return Solid.Cylinder(radius * 0.5f, radius * 0.4f, 0.07f, sides, Dark).Move(0, Size.Y - 0.07f, 0);
        foreach (int side in Sides)
            yield return Solid.Tube([new(side * radius * 1.02f, 0.1f, 0), new(side * radius * 1.04f, lid, 0)],
                _ => 0.03f, 5, Chrome);
    }

    /// A cold shelf of boxes under rime.
    IEnumerable<Shape> Shelf(Model model)
    {
        const int Boards = 3;
        var rime = new Paint("E4F2F8", gloss: 0.3f);
        foreach (var (x, z) in Corners)
            yield return model.Block(new(0.05f, Size.Y, 0.05f),
                new(x * (Size.X / 2 - 0.025f), 0, z * (Size.Z / 2 - 0.025f)), Chrome);
        for (int i = 0; i < Boards; i++)
        {
            // At a height of 1 the boards lie at 0.06, 0.47 and 0.89. The factor 0.94 keeps the
            // last one below the tops of the posts.
            float y = 0.06f + i * (Size.Y - 0.12f) / (Boards - 1) * 0.94f;
            yield return model.Block(new(Size.X, 0.04f, Size.Z), Vector3.Up * y, Chrome.Shade(0.8f));
            yield return OnBothFaces(Panel(Size.X - 0.06f, 0.03f, Vector3.Up * y, rime));
            // The top board gets its rime but carries no boxes.
            if (i == Boards - 1) break;
            float room = (Size.Y - 0.12f) / (Boards - 1) * 0.94f - 0.06f;
            // The loop has no step of its own, as each box moves `x` on by its width. A box is cut
            // to the space left, which ends the row 0.06 short of the edge, and the limit of 0.2
            // means that no box is narrower than 0.14.
            for (float x = -Size.X / 2 + 0.07f; x < Size.X / 2 - 0.2f;)
            {
                float width = MathF.Min(model.Dice.Range(0.2f, 0.34f), Size.X / 2 - 0.06f - x);
                float height = room * model.Dice.Range(0.7f, 0.95f);
                var hue = Color.Mix(model.Dice.Value < 0.3f ? Light : Color.White, model.Dice.Range(0.1f, 0.5f));
                var box = model.Block(new(width - 0.02f, height, Size.Z * 0.8f), Vector3.Zero, Coated(hue));
                box.Add(Block(new(width - 0.01f, 0.025f, Size.Z * 0.82f), Vector3.Up * (height - 0.005f), rime));
                yield return box.Move(x + width / 2, y + 0.04f, 0);
                x += width;
            }
        }
        // The sides alternate, with four icicles at -z and three at +z. They come last, so leaving
        // them out of a far model doesn't disturb the draws for the boxes.
        for (int i = 0; i < 7 && !model.IsFar; i++)
        {
            float length = model.Dice.Range(0.08f, 0.2f);
            var icicle = Solid.Lathe([new(0, -length), new(0.018f, 0)], 4, new Paint("D0F0FF", gloss: 0.9f, glow: 0.03f));
            yield return icicle.Move(model.Dice.Spread(Size.X * 0.46f), Size.Y * 0.94f, (i % 2 * 2 - 1) * Size.Z / 2);
        }
    }

    /// Two drums of stored current in a frame.
    IEnumerable<Shape> Cell(Model model)
    {
        yield return Steelwork.HazardBand(Size.X, Size.Y * 0.12f, Size.Z).Move(0, Size.Y * 0.06f, 0);
        int sides = model.Sides(12);
        foreach (int side in Sides)
        {
            var foot = new Vector3(side * Size.X * 0.24f, Size.Y * 0.12f, 0);
            // Taken from the width, so that the drums nearly touch: centres at 0.24 and a radius
            // of 0.21 leave 0.06 of `Size.X` between them. The depth has to be more than 0.42 of
            // the width to hold them.
            float radius = Size.X * 0.21f;
            yield return Solid.Cylinder(radius, radius, Size.Y * 0.74f, sides, Coated(Color), bevel: 0.03f).Move(foot);
            for (int band = 0; band < 3; band++)
                yield return Solid.Cylinder(radius * 1.04f, radius * 1.04f, 0.05f, sides, band == 1 ? Lit(Light, 0.24f) : Chrome)
                    .Move(foot + Vector3.Up * (Size.Y * (0.16f + 0.2f * band)));
            // The drum starts at 0.12 of the height and is 0.74 high, so its cap sits at 0.86.
            yield return Solid.Cylinder(radius * 0.5f, radius * 0.4f, 0.07f, sides, Steelwork.Copper)
                .Move(foot.WithY(Size.Y * 0.86f));
        }
        foreach (var (x, z) in Corners)
            yield return model.Block(new(0.06f, Size.Y * 0.88f, 0.06f),
                new(x * (Size.X / 2 - 0.03f), Size.Y * 0.12f, z * (Size.Z / 2 - 0.03f)), Frame);
        foreach (int side in Sides)
            yield return model.Block(new(Size.X, 0.06f, 0.06f), new(0, Size.Y - 0.06f, side * (Size.Z / 2 - 0.03f)), Frame);
    }

    /// Stacked foam blocks in a strap, as round a race track.
    IEnumerable<Shape> Barrier(Model model)
    {
        const int Rows = 3, Columns = 2;
        var block = new Vector2(Size.X / Columns, Size.Y / Rows);
        for (int row = 0; row < Rows; row++)
        {
            for (int column = 0; column < Columns; column++)
            {
                // Row plus column gives a chequer, and an odd seed swaps the two colours.
                var foam = new Paint((row + column + Seed) % 2 == 0 ? Color.Hex("D8DCD6") : Color, Detail.Cloth);
                Vector3 place = new((column - 0.5f) * block.X, row * block.Y, 0);
                // The block is placed before it is turned, so it shifts a little round the middle
                // of the whole barrier and the stack looks uneven.
                yield return model.Block(new(block.X - 0.02f, block.Y - 0.015f, Size.Z), place, foam)
                    .Turn(0, model.Dice.Spread(3), 0);
            }
        }
        yield return model.Block(new(Size.X + 0.02f, 0.07f, Size.Z + 0.03f), Vector3.Up * (Size.Y * 0.47f), Dark);
        // The negative inset pushes the buckle 0.02 out, past the strap, which stands out by
        // 0.015.
        yield return OnBothFaces(Panel(0.12f, 0.09f, Vector3.Up * (Size.Y * 0.46f), Chrome), inset: -0.02f);
    }

    /// Bars round straw and two eyes.
    IEnumerable<Shape> Cage(Model model)
    {
        yield return Layer(model, 0, 0.1f, 0, Frame);
        yield return Layer(model, 0.92f, 1, 0, Frame);
        // The dark core goes to `model.Fill` and isn't yielded, so it is not among the parts the
        // caller receives. It lies 0.11 in, and the eyes at 0.1 float just in front of it.
        model.Fill(Layer(model, 0.1f, 0.92f, 0.11f, new Paint("141B1E")));
        yield return Layer(model, 0.1f, 0.2f, 0.05f, new Paint("B89A58", Detail.GrainAcross));
        int bars = model.IsFar ? 5 : 8;
        foreach (float facing in (float[])[0, 90, 180, 270])
        {
            // At 90 and 270 degrees the bars close the short ends, so width and depth change
            // places: by default 0.57 wide and 0.425 out, against 0.85 and 0.285 for the long
            // sides. The ends take two bars fewer.
            bool isEnd = facing % 180 != 0;
            float width = (isEnd ? Size.Z : Size.X) - 0.07f, out_ = (isEnd ? Size.X : Size.Z) / 2 - 0.035f;
            yield return Bars(model, width, Size.Y * 0.84f, isEnd ? bars - 2 : bars, 0.013f, Chrome)
                .Move(0, Size.Y * 0.09f, -out_).Turn(0, facing, 0);
        }
        // Drawn once before the loop, so that both eyes share a height and a middle, and look out
        // at the same place on either face.
        float eyes = Size.Y * model.Dice.Range(0.4f, 0.62f), apart = model.Dice.Range(0.05f, 0.08f);
        float at = model.Dice.Spread(Size.X * 0.24f);
        foreach (int side in Sides)
            yield return OnBothFaces(Panel(0.045f, 0.06f, new(at + side * apart, eyes, 0), Lit(Light, 0.4f)), inset: 0.1f);
        yield return OnBothFaces(Panel(0.12f, 0.08f, Vector3.Up * (Size.Y * 0.48f), Lit(AmberLight, 0.12f)));
    }

    /// A canteen's trolley, with trays of whatever is green today.
    IEnumerable<Shape> Trolley(Model model)
    {
        const int Trays = 4;
        string[] dishes = ["6FB84A", "E0A030", "C8643C", "E8DCC0", "58B8C0"];
        foreach (var (x, z) in Corners)
        {
            yield return model.Wheel(0.06f, 0.04f).Move(x * Size.X * 0.42f, 0.06f, z * Size.Z * 0.38f);
            yield return model.Block(new(0.035f, Size.Y - 0.1f, 0.035f),
                new(x * (Size.X / 2 - 0.02f), 0.1f, z * (Size.Z / 2 - 0.02f)), Chrome);
        }
        yield return model.Block(new(Size.X, Size.Y * 0.14f, Size.Z), Vector3.Up * 0.1f, Coated(Color));
        for (int i = 0; i < Trays; i++)
        {
            // Dividing by 3.6 instead of the 3 gaps between four trays keeps the top one below the
            // rim: 0.3, 0.48, 0.66 and 0.83 at a height of 1.
            float y = 0.3f + i * (Size.Y - 0.36f) / (Trays - 0.4f);
            var tray = model.Block(new(Size.X - 0.04f, 0.03f, Size.Z - 0.02f), Vector3.Zero,
                i % 2 == 0 ? Coated(Color.Shade(1.25f)) : White);
            for (int dish = 0; dish < 3; dish++)
            {
                var food = Color.Hex(dishes[model.Dice.Below(dishes.Length)]);
                var at = new Vector3((dish - 1) * Size.X * 0.3f, 0.03f, model.Dice.Spread(0.1f));
                tray.Add(Solid.Cylinder(0.08f, 0.11f, 0.045f, model.Sides(10), White).Move(at));
                // Flattened while it is still on the origin, as scaling after the move would pull
                // the food down towards the tray.
                tray.Add(Solid.Ball(0.085f, sides: 7, rings: 4, new Paint(food, Gloss: 0.3f))
                    .Scale(1, 0.6f, 1).Move(at + Vector3.Up * 0.05f));
            }
            // The dishes are already part of the tray, so they slide with it.
            yield return tray.Move(model.Dice.Spread(0.02f), y, 0);
        }
    }

    /// A mirror in a frame of bulbs. It comes down in shards.
    IEnumerable<Shape> Mirror(Model model)
    {
        yield return model.Block(new(Size.X, 0.08f, Size.Z * 0.7f), Vector3.Zero, Dark);
        model.Fill(model.Block(new(Size.X - 0.1f, Size.Y - 0.12f, 0.05f), Vector3.Up * 0.08f, Dark));
        foreach (int side in Sides)
            yield return model.Block(new(0.09f, Size.Y, 0.14f), Vector3.Right * (side * (Size.X / 2 - 0.045f)), Steelwork.Copper);
        yield return model.Block(new(Size.X, 0.09f, 0.14f), Vector3.Up * (Size.Y - 0.09f), Steelwork.Copper);
        // The glass fills the opening exactly: 0.18 is the two posts, and 0.17 the foot of 0.08
        // with the top beam of 0.09. Each shard carries its half-turned copy in the same shape, so
        // front and back break away together.
        foreach (var shard in Silvered(new(Size.X - 0.18f, Size.Y - 0.17f), Seed))
            yield return shard.Move(0, 0.08f, -0.035f).Add(shard.Copy().Turn(0, 180, 0));
        var bulb = Solid.Ball(0.035f, sides: 6, rings: 4, Lit(Warm, 0.4f));
        for (int i = 0; i < 4; i++)
        {
            // Each place gets its own copy of the bulb. The inset leaves the bulbs 0.08 from the
            // middle whatever the depth, just clear of the frame, which reaches 0.07.
            foreach (int side in Sides)
                yield return OnBothFaces(bulb.Copy().Move(side * (Size.X / 2 - 0.045f), Size.Y * (0.16f + 0.25f * i), 0),
                    inset: Size.Z / 2 - 0.08f);
        }
    }
}
