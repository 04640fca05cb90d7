namespace Halvex.Art;

/// A braced watchtower with its ladder towards -z. Without a roof it is a scaffold with an open platform.
public class Tower : Prop
{
    const float Half = 1.25f;
    const float Headroom = 2.3f;

    public float Height = 4.1f;
    public bool HasRoof = true;

    /// As far as the guard who stands on it.
    protected override float LooseMaxDistance => 110;

    public override void Build(Model model)
    {
        for (int side = 0; side < 4; side++)
        {
            foreach (var part in Side(model)) model.Add(part.Turn(0, side * 90, 0));
        }
        for (int i = -5; i <= 5; i++)
        {
            var board = model.Plank(Half * 2.5f, 0.05f, 0.26f, Paints.Wood);
            model.Add(board.Move(model.Dice.Spread(0.06f), Height - 0.025f, i * 0.28f));
        }
        model.Add(Ladder.Between(model, new(0.6f, -0.2f, -Half - Height * 0.27f), new(0.6f, Height + 0.5f, -Half - 0.3f)));
        if (HasRoof) model.Sheets.Add(Roofing.Thatch(model, Half * 3.2f, Half * 3.2f, 1.5f).Move(0, Height + Headroom - 0.1f, 0));
    }

    public override IEnumerable<Bounds> Blocks()
    {
        yield return new Bounds(new Vector3(0, Height - 0.1f, 0), new Vector3(Half * 2.4f, 0.2f, Half * 2.4f));
        foreach (var (x, z) in Corners)
        {
            yield return new Bounds(Leg(Height / 2) * new Vector3(x, 1, z), new Vector3(0.3f, Height, 0.3f));
        }
    }

    /// A point of the leg at +x and +z, which splays towards the ground.
    Vector3 Leg(float y)
    {
        float outward = Half + 0.11f * (Height - y);
        return new Vector3(outward, y, outward);
    }

    IEnumerable<Shape> Side(Model model)
    {
        Vector3 Brace(float side, float y) => Leg(y) * new Vector3(side, 1, 1) + new Vector3(0, 0, 0.09f);

        yield return model.Pole(Leg(-0.6f), Leg(Height), 0.12f, Paints.DarkWood);
        int storeys = Math.Max(1, (int)(Height / 1.9f));
        for (int storey = 0; storey < storeys; storey++)
        {
            float low = Height * storey / storeys + 0.2f;
            float high = Height * (storey + 1) / storeys - 0.14f;
            yield return model.Pole(Brace(-1, low), Brace(1, high - 0.1f), 0.05f, Paints.Wood);
            yield return model.Pole(Brace(1, low), Brace(-1, high - 0.1f), 0.05f, Paints.Wood);
            yield return model.Pole(Brace(-1.15f, high), Brace(1.15f, high), 0.075f, Paints.Wood);
        }
        if (!HasRoof) yield break;

        // The parapet is low and open, so that a guard behind it can be seen and hit.
        yield return model.Pole(Leg(Height), Leg(Height) + Vector3.UnitY * Headroom, 0.075f, Paints.DarkWood);
        var rail = new Vector3(Half * 1.1f, Height + 0.8f, Half + 0.08f);
        yield return model.Pole(rail, rail with { X = -rail.X }, 0.045f, Paints.Wood);
        for (int i = -3; i <= 3; i++)
        {
            var board = model.Plank(0.25f, model.Dice.Range(0.5f, 0.66f), 0.035f, Paints.Wood).Turn(0, 0, model.Dice.Spread(2));
            yield return board.Move(i * 0.35f, Height + 0.25f, Half + 0.14f);
        }
    }
}
