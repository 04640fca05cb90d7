namespace Halvex.Game;

/// One of the prizes of a daily task, with the factor that a boost adds.
public class PrizePanel : Component
{
    public Label PrizeQtyText;
    public Label MultiplierLbl;

    public void Show(int prize, float multiplier)
    {
        Object.IsOn = prize > 0;
        PrizeQtyText.SetNumber(prize);
        MultiplierLbl.Object.IsOn = multiplier > 1;
        MultiplierLbl.Text = string.Create(LoadLanguage.Culture, $"x{multiplier}");
    }
}
