/*
 * Draws what sets each form of wagon apart. BuildPart first adds the running gear and ladders that
 * the forms share, then calls the one build method that Form selects. Each method lays its
 * flooring and then dresses both sides in a loop, where side is -1 or 1 and mirrors positions and
 * turns. The shared helpers take their height from Deck, which is Roof for coal and mail and Floor
 * for the rest. The solid boxes come from Blocks and AddSides, so a cabin or wall resized here
 * must be changed there too.
 */
namespace Halvex.Art;

// What tells one wagon from another.
public partial class RailWagon
{
    static readonly Paint Coal = new("35343A", Detail.Rock, gloss: 0.3f);
    static readonly Paint Boards = new("A98A60", Detail.GrainAlong);
    static readonly Paint Plates = new("7D8688", Detail.Metal, gloss: 0.15f);

    void BuildCoal(Model model)
    {
        AddBody(model, ribSpacing: 2);
        // Only the middle is boarded. The boards reach 0.65 from the centre line, and the coal
        // beds begin at 0.6, so no gap shows.
        AddFlooring(model, Boards, columns: 4, pitch: 3, width: 1.3f);
        foreach (int side in Sides)
        {
            // The rim of the bed lies at 4.85, just over the body's top at 4.84 and under the
            // boards at 4.9.
            var bed = new Vector3(side * (Half / 2 + 0.25f), Roof - 0.05f, Length / 2);
            model.Add(CoalHeap(model, new(Half - 0.7f, 0.09f, Length - 0.2f), lumps: 70).Move(bed));
            AddSideWall(model, side, Livery, Livery.Shade(0.75f));
            var wall = AddCabin(model, side, Livery, Steelwork.Frame);
            model.Add(CoalHeap(model, new(2.3f, 0.8f, 2.3f), lumps: 24).Move(CabinFoot(side) + Vector3.Up * CabinSize.Y));
            model.Add(Steelwork.HazardBand(length: 2.2f, height: 0.2f, depth: 0.06f).Move(wall + Vector3.Up * 0.92f));
            model.Add(Solid.Extrude(width: 1, bevel: 0.02f, Steelwork.Frame, (0, -0.2f), (0, -0.9f), (-0.4f, -0.9f),
                (-0.4f, -0.7f)).Move(wall));
        }
    }

    void BuildMail(Model model)
    {
        AddBody(model, ribSpacing: 6);
        AddFlooring(model, Plates.With(Color.Hex("8E918A")), columns: 5, pitch: 2);
        foreach (int side in Sides)
        {
            AddRailing(model, side, Livery);
            // Centred on the deck's surface, so the line stands 0.006 above the plates and does
            // not share their plane.
            model.Add(Strip(new(0.08f, 0.012f, Length), new(side * 0.62f, Roof, Length / 2), Steelwork.Enamel(Steelwork.Amber)));
            model.Add(Strip(new(0.06f, 0.9f, Length), new(side * (Half - 0.04f), Roof - 0.75f, Length / 2), Cream));
            // The ends are fixed and the spacing is a maximum: 21 / 3 gives 7 gaps, hence 8
            // windows. A window looks the same from both faces, so one yaw serves both sides.
            foreach (float z in Along(1.5f, Length - 1.5f, spacing: 3))
                AddWindow(model, new(side * Half, Roof - 0.75f, z), new(1.3f, 0.55f), Livery, yaw: 90);
            var wall = AddCabin(model, side, Livery, Cream);
            AddWindow(model, wall + Vector3.Up * 0.65f, new(1.5f, 0.4f), Cream);
            // The sign faces +z and the cabin's rear wall faces -z, hence the half turn.
            model.Add(MailSign(0.62f).Turn(0, 180, 0).Move(wall + Vector3.Down * 0.1f));
        }
    }

    void BuildFlat(Model model)
    {
        AddFlooring(model, Boards, columns: 18, pitch: 4);
        foreach (int side in Sides)
        {
            foreach (var (from, to) in WallsOf(side))
            {
                // Stakes keep to the stretches of WallsOf, which leaves the ladder's gap open. On
                // the left the first stretch runs from 0.1 to 14.4: 14.3 / 2.4 rounds up to 6
                // gaps, so 7 stakes. The list keeps them for the three passes below.
                var stakes = Along(from, to, spacing: 2.4f).Select(z => new Vector3(side * (Half - 0.08f), Floor, z)).ToList();
                foreach (var stake in stakes) model.Add(Block(model, new(0.12f, 0.85f, 0.14f), stake, Livery));
                // Pairs each stake with the next, so the last one starts no rope.
                foreach (var (near, far) in stakes.Zip(stakes.Skip(1)))
                    model.Add(model.Rope(near + Vector3.Up * 0.75f, far + Vector3.Up * 0.75f, sag: 0.22f, radius: 0.025f));
            }

            var canvas = new Paint(Color.Shade(side < 0 ? 1 : 0.8f), Detail.Burlap);
            model.Add(Solid.Box(CabinSize, bevel: 0.22f, canvas).Move(CabinFoot(side) + Vector3.Up * (CabinSize.Y / 2)));
            foreach (int strap in Sides)
            {
                // Larger than the canvas by 0.02 on each face, or the strap would vanish inside
                // it.
                var band = Solid.Box(new(0.09f, CabinSize.Y + 0.04f, CabinSize.Z + 0.04f), bevel: 0, Paints.Rope);
                model.Add(band.Move(CabinFoot(side) + new Vector3(strap * 0.6f, CabinSize.Y / 2, 0)));
            }
        }
    }

    void BuildCells(Model model)
    {
        AddFlooring(model, Plates, columns: 4, pitch: 2.4f);
        foreach (int side in Sides)
        {
            AddSideWall(model, side, Livery, Steelwork.Frame);
            var foot = CabinFoot(side);
            // The walls and lid are set inwards by half their thickness, so their outer faces keep
            // to CabinSize. The rear stays open, as Blocks has it.
            model.Add(Block(model, CabinSize with { Z = 0.1f }, foot + Vector3.Forward * (CabinSize.Z / 2 - 0.05f), Plates));
            model.Add(Block(model, CabinSize with { Y = 0.16f }, foot + Vector3.Up * (CabinSize.Y - 0.16f), Livery));
            foreach (int wall in Sides)
                model.Add(
                    Block(model, CabinSize with { X = 0.1f }, foot + Vector3.Right * wall * (CabinSize.X / 2 - 0.05f), Livery));
            // The figure reads from -z, so this turn is the opposite of the one MailSign needs to
            // face outwards.
            model.Add(Nine().Turn(0, side * -90, 0).Move(side * (Half + 0.02f), Floor + 1.4f, foot.Z));
        }
        // Spans the aisle between the cabins: 2.1 wide over a gap of 1.7, with its lower edge 2.4
        // above the floor.
        var board = new Vector3(0, Floor + CabinSize.Y + 0.55f, 20.2f);
        model.Add(Strip(new(2.1f, 1.3f, 0.08f), board, Livery));
        model.Add(Nine().Scale(0.75f).Move(board + Vector3.Back * 0.06f));
    }

    /// Its roof is rolled back for the view.
    void BuildSleeper(Model model)
    {
        const float Eaves = 2.9f, HoodFrom = 9, HoodTo = 22.3f;
        var wood = new Paint("6A4630", Detail.GrainAlong, gloss: 0.2f);
        AddFlooring(model, Boards.Shade(0.85f), columns: 14, pitch: 1.6f);
        model.Add(Strip(new(1.1f, 0.016f, Length), new(0, Floor, Length / 2), new Paint("2F5558", Detail.Cloth)));
        foreach (int side in Sides)
        {
            AddSideWall(model, side, Livery, wood);
            model.Add(Strip(new(0.16f, 0.3f, HoodTo - HoodFrom),
                new(side * (Half - 0.06f), Floor + Eaves, (HoodTo + HoodFrom) / 2), Cream));
            var wall = AddCabin(model, side, Livery, Cream);
            AddWindow(model, wall + Vector3.Up * 0.55f, new(1.2f, 0.7f), Brass);
            model.Add(Strip(new(CabinSize.X, 0.07f, 0.06f), wall + Vector3.Down * 0.25f, Brass));
        }
        foreach (float z in Along(HoodFrom, HoodTo, spacing: 3.7f))
        {
            // A parabola from eaves to eaves: across = 0 gives the full rise of 0.9, and -1 or 1
            // gives none, so the ends meet the posts.
            Vector3 Hoop(float across) => new(across * (Half - 0.06f), Floor + Eaves + 0.9f * (1 - across * across), z);
            model.Add(Pipe(model, 0.06f, Cream, [.. Along(-1, 1, spacing: 0.25f).Select(Hoop)]));
            foreach (int side in Sides)
            {
                model.Add(Strip(new(0.12f, Eaves, 0.14f), new(side * (Half - 0.06f), Floor + Eaves / 2, z), Cream));
                var curtain =
                    Solid.Lathe([new(0.14f, 0), new(0.05f, 0.55f), new(0.3f, 1.8f)], sides: 6, new Paint("C89A48", Detail.Cloth));
                // Squeezed across the wagon and stretched along it, so the round curtain hangs
                // flat against the side.
                model.Add(curtain.Scale(0.5f, 1, 1.6f).Move(side * (Half - 0.16f), Floor + 1, z));
            }
        }
    }

    void BuildArmoured(Model model)
    {
        AddFlooring(model, Plates.Shade(0.9f), columns: 6, pitch: 1.5f);
        foreach (int side in Sides)
        {
            AddSideWall(model, side, Livery, Livery.Shade(0.7f));
            // Turned while still at the origin, since a turn after the move would swing it around
            // the wagon's axis. The lower edge leans outwards.
            var skirt = Strip(new(0.1f, 1, Length - 1), Vector3.Zero, Livery).Turn(0, 0, side * 14);
            // Dusty reads the height above the ground, so it has to come after the move.
            model.Add(Dusty(skirt.Move(side * (Half + 0.02f), Floor - 0.55f, Length / 2)));
            var wall = AddCabin(model, side, Livery, Livery.Shade(0.7f));
            model.Add(Strip(new(1.4f, 0.14f, 0.08f), wall + Vector3.Up * 0.7f, Paints.Gloom));
            model.Add(Banner.Emblem(0.45f, Cream).Turn(0, 180, 0).Move(wall + new Vector3(0, -0.1f, -0.01f)));
            foreach (float x in Along(-1, 1, spacing: 0.25f))
                model.Add(Strip(new(0.05f), wall + new Vector3(x, 1, 0), Paints.Steel));
        }
    }

    void BuildTender(Model model)
    {
        AddFlooring(model, Plates.Shade(1.1f), columns: 3, pitch: 3);
        foreach (int side in Sides)
        {
            AddSideWall(model, side, Livery, Brass);
            model.Add(MailSign(0.9f).Turn(0, side * 90, 0).Move(side * (Half + 0.06f), Floor + 0.45f, 8));
            // Pairs of radius and height, from the bottom up. The radius of 1.2 is half of
            // CabinSize.Z, so the tank fills the cabin's place.
            Vector2[] profile = [new(1.2f, 0), new(1.2f, 2.2f), new(1, 2.45f), new(0.35f, 2.55f), new(0.35f, 2.7f), new(0, 2.7f)];
            model.Add(Solid.Lathe(profile, sides: 16, Livery).Move(CabinFoot(side)));
            foreach (float y in Along(0.3f, 2.1f, spacing: 0.9f))
                model.Add(Solid.Cylinder(1.23f, 1.23f, height: 0.08f, sides: 16, Brass).Move(CabinFoot(side) + Vector3.Up * y));
        }
        // The pipe that joins the two tanks.
        float apart = CabinFoot(1).X - CabinFoot(-1).X;
        // The cylinder stands upright until it is turned towards +x, so it starts at the left tank
        // and runs 4.15 to the right one. At 2.64 it meets the necks, which span 2.55 to 2.7.
        model.Add(Solid.Cylinder(0.07f, 0.07f, apart, sides: 8, Brass).Turn(0, 0, -90).Move(CabinFoot(-1) + Vector3.Up * 2.64f));
    }

    /// <summary>
    /// A mound of size.X by size.Z, about size.Y high, with loose lumps on it. The seed includes
    /// the lump count, so the bed and the cabin's heap differ, while the two sides of a wagon
    /// match.
    /// </summary>
    Shape CoalHeap(Model model, Vector3 size, int lumps)
    {
        var dice = new Dice(Seed + lumps);
        Vector3 Top(float u, float v)
        {
            var place = new Vector3(u - 0.5f, 0, 0.5f - v) * size;
            // One in the middle, where 16 * 0.5^4 = 1, and zero along all four edges. Max keeps a
            // rounding error below zero out of the root.
            float mound = MathF.Sqrt(MathF.Max(16 * u * (1 - u) * v * (1 - v), 0));
            return place with { Y = size.Y * mound * (1 + 0.4f * Noise.At(place * 2)) };
        }

        var heap = Solid.Sheet(columns: 5, (int)(size.Z * 2), Top, Coal);
        // From afar 70 lumps become 11. They are the first 11 of the near model, as the dice are
        // rolled in the same order.
        for (int i = 0; i < (model.IsFar ? lumps / 6 : lumps); i++)
        {
            var lump = Solid.Box(new Vector3(dice.Range(0.08f, 0.2f)), bevel: 0, Coal.Shade(dice.Range(0.7f, 1.5f)));
            heap.Add(lump.Turn(dice.Spread(90), dice.Spread(90), 0).Move(Top(dice.Value, dice.Value)));
        }
        return heap;
    }

    /// The figure, to be read from -z.
    static Shape Nine()
    {
        // X and Y are the middle of each bar here, not a corner, because Strip places by the
        // middle.
        Rect[] strokes =
        [
            new(0, 0.6f, 0.8f, 0.18f), new(0, 0, 0.8f, 0.18f), new(0, -0.6f, 0.8f, 0.18f),
            new(-0.31f, 0.3f, 0.18f, 0.6f), new(0.31f, 0, 0.18f, 1.2f),
        ];
        return strokes.Aggregate(new Shape(), (all, bar) =>
            all.Add(Strip(new(bar.Width, bar.Height, 0.04f), new(bar.X, bar.Y, 0), Cream)));
    }
}
