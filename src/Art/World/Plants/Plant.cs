namespace Halvex.Art;

/// A prop that grows: it stands on the terrain wherever it is put, and has two shades of green.
public abstract class Plant : Prop
{
    public Color Dark = Color.Hex("35682F");
    public Color Light = Color.Hex("8DAA3C");

    /// It stays where it was put, on a terrace or in a pot.
    public bool IsPotted;

    public override bool IsRooted => !IsPotted;

    private protected Foliage Leaves(Model model, float sway)
    {
        var dice = model.Dice;
        var light = Light.Mix(Color.Hex("B5B84A"), dice.Range(0, 0.45f)).Mix(Dark, dice.Range(0, 0.25f));
        return new Foliage(model.Sheets, dice.Below(int.MaxValue), Dark.Shade(dice.Range(0.9f, 1.1f)), light) { Sway = sway };
    }
}
