/*
 * Splits a stretch of street into lots and puts one house on each. Build, Blocks and OnCreated
 * each call Lots afresh, so it has to give the same answer every time: it throws its own dice,
 * made from Seed, and not the model's. Otherwise walls, bounds and lights would come apart. The
 * model's dice decide only looks, such as the roofs and the shade of the paving.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// Narrow houses wall to wall along x, with shops that light the pavement before them.
public class HouseRow : Prop
{
    readonly record struct Lot(float Middle, float Width, int Storeys, Color Plaster, string Shop, Color Neon)
    {
        public float Height => Storeys * Housefront.Storey + 0.4f;
    }

    const float UsualWidth = 6, PavementWidth = 1.6f;

    static readonly string[] Shops =
        ["CAFE", "LAMPS", "", "BAKER", "RADIO", "NETS", "", "TEA", "BOOKS", "SOAP", "ROPE", "", "HATS", "OIL", "MAPS", "KEYS"];

    static readonly Color[] Neons = [.. new[] { "FF5EA8", "40D8F0", "FFB040", "80F0A0", "B890FF" }.Select(Color.Hex)];

    static readonly Color[] Plasters =
        [.. new[] { "A08C94", "B09878", "74869C", "7C9890", "A88470", "B8AC98", "847898" }.Select(Color.Hex)];

    public float Length = 18;
    public float Depth = 8;

    /// Some of the houses have one more.
    public int Storeys = 2;

    public bool HasShops = true;

    protected override string SurfaceTag => "stone";

    public override void Build(Model model)
    {
        var lots = Lots();
        for (int i = 0; i < lots.Length; i++)
        {
            var lot = lots[i];
            var house = new Housefront(model, new Vector3(lot.Width, lot.Height, Depth), lot.Plaster);
            // A wall shared with a neighbour starts its windows one storey above the last, so it
            // gets none. Only the two ends of the row have side windows.
            house.AddWalls(HasShops, leftFrom: i > 0 ? lot.Storeys : 0, rightFrom: i < lots.Length - 1 ? lot.Storeys : 0);
            house.AddPitchedRoof(showsGable: model.Dice.Chance(0.55f));
            if (HasShops) house.AddShop(lot.Shop, lot.Neon);
            model.Add(house.Shape.Move(lot.Middle, 0, 0));
        }
        if (HasShops) AddPavement(model);
    }

    public override IEnumerable<Bounds> Blocks() => Lots().Select(lot =>
        new Bounds(new Vector3(lot.Middle, lot.Height / 2, Depth / 2), new Vector3(lot.Width, lot.Height, Depth)));

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var lot in Lots().Where(lot => HasShops && lot.Shop != ""))
            this.Shine(new Vector3(lot.Middle, 2, -1.4f), lot.Neon.Mix(Warm, 0.35f), brightness: 1.25f, reach: 5.5f);
    }

    Lot[] Lots()
    {
        var dice = new Dice(Seed);
        // 18 m makes 3 lots, and a very short row still gets one.
        var lots = new Lot[Math.Max(1, (int)MathF.Round(Length / UsualWidth))];
        float left = -Length / 2;
        for (int i = 0; i < lots.Length; i++)
        {
            // Even cuts, at -3 and 3 for 18 m, each shifted by the dice. The last isn't shifted,
            // so the row ends at Length / 2, and each lot begins where the one before it ended.
            float right = Length * ((i + 1f) / lots.Length - 0.5f) + (i < lots.Length - 1 ? dice.Spread(0.6f) : 0);
            // Steps of 2 through 7 plasters keep neighbours apart in colour. With three lots, Seed
            // 1 takes shops 3 to 5 and Seed 2 goes on with 6 to 8. A negative Seed could give a
            // negative index.
            var (plaster, shop) = (Plasters[(Seed + 2 * i) % Plasters.Length], Shops[(3 * Seed + i) % Shops.Length]);
            lots[i] = new Lot((left + right) / 2, right - left, Storeys + dice.Below(2), plaster, shop, dice.Pick(Neons));
            left = right;
        }
        return lots;
    }

    void AddPavement(Model model)
    {
        // 18 m takes 11 stones, each stretched to 1.64 m so that together they fill the row.
        int stones = (int)(Length / PavementWidth);
        for (int i = 0; i < stones; i++)
        {
            var foot = new Vector3(Length * ((i + 0.5f) / stones - 0.5f), 0, -PavementWidth / 2);
            model.Add(Block(new(Length / stones - 0.03f, 0.07f, PavementWidth), foot,
                Concrete.Shade(model.Dice.Range(0.85f, 1.05f))));
        }
    }
}
