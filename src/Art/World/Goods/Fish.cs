/*
 * Makes Count fish of random size, spaced evenly about the origin, and for a positive Rack also
 * the frame that carries them. OneFish shapes and colours each at the origin; Build then scales,
 * turns and moves it.
 */
namespace Halvex.Art;

/// The day's catch, laid side by side along x or hung on a rack to dry.
public class Fish : Prop
{
    public int Count = 4;
    public float Rack;

    public override void Build(Model model)
    {
        float spacing = Rack > 0 ? 0.3f : 0.15f;
        for (int i = 0; i < Count; i++)
        {
            var fish = OneFish(model).Scale(model.Dice.Range(0.85f, 1.2f));
            // Both branches change the fish in place. The tail reaches 0.3 from its middle, or
            // 0.36 at the greatest scale, so no hung fish rises past the pole. Laid fish alternate
            // head to tail.
            if (Rack > 0) fish.Turn(90, 90, 0).Move(0, Rack - 0.36f, 0);
            else fish.Turn(0, model.Dice.Spread(14) + i % 2 * 180, 90).Move(0, 0.035f, 0);
            model.Add(fish.Move((i - (Count - 1) / 2f) * spacing, 0, 0));
        }
        if (Rack <= 0) return;
        var end = new Vector3(Count * spacing / 2 + 0.2f, Rack, 0);
        model.Add(model.Pole(end with { X = -end.X - 0.15f }, end with { X = end.X + 0.15f }, 0.03f, Paints.Wood));
        foreach (var (x, z) in Corners)
        {
            var foot = new Vector3(x * end.X, -0.1f, z * 0.5f);
            model.Add(model.Pole(foot, new(foot.X, Rack + 0.2f, z * -0.06f), 0.035f, Paints.DarkWood));
        }
    }

    static Shape OneFish(Model model)
    {
        var scales = new Paint("AFC0BE", Detail.Metal, gloss: 0.5f);
        Vector2[] outline = [new(0.075f, -0.3f), new(0.015f, -0.19f), new(0.075f, 0), new(0.055f, 0.14f), new(0, 0.22f)];
        return Solid.Lathe(outline, model.Sides(6), scales, crease: 0.3f).Turn(90, 0, 0).Scale(0.42f, 1, 1)
            .Tint((position, _, color) => color.Mix(Color.Hex("3F6674"), 0.4f + position.Y * 12));
    }
}
