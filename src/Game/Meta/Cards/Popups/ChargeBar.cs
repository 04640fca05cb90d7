namespace Halvex.Game;

/// A perk's charge, with a mark at the least charge that it can be played with.
public class ChargeBar : Bar
{
    public Box LineMin;

    public void Show(float charge, float least)
    {
        Fill = charge;
        LineMin.Position.X = Maths.Clamp01(least) * (Box.Width - LineMin.Width);
    }
}
