namespace Halvex.Game;

/// One row of a list of skills: a name, a value, and a bar or an arrow. A row leaves out the parts that it has no use for.
public class barraUISkillModified : Component
{
    const float ArrowAlpha = 0.5f;

    public Label skill_name;
    public Label? skill_valor, skill_valor_actual;
    public Image? icon_upper, icon_down;
    public Image? skill_box_plus, skill_box_plus_front, skill_box_minus;

    public void UpdateBar(string newname, string skillvalue, float valueModify) =>
        UpdateBar(newname, skillvalue, valueModify, Palette.LightGreen, Palette.Red);

    public void UpdateBar(string newname, string skillvalue, float valueModify, Color positivecolor, Color negativeColor)
    {
        Write(newname, skillvalue);
        skill_valor?.Color = valueModify >= 0 ? positivecolor : negativeColor;
        Fill(plus: valueModify, front: valueModify, minus: -valueModify);
    }

    /// The bar is the total; the part of it that the change makes stands out.
    public void UpdateBarCompare(string newname, float valueModify, float valueGlobal)
    {
        Color color = valueModify >= 0 && valueGlobal >= 0 ? Palette.LightGreen : Palette.Red;
        Write(newname, valueModify != 0 ? CardTexts.Percent(valueGlobal) : "");
        skill_valor?.Color = color;
        ShowArrow(Math.Sign(valueModify), (valueModify > 0 ? Palette.LightGreen : Palette.Red).WithAlpha(ArrowAlpha));
        skill_box_plus?.Color = color;
        skill_box_plus_front?.Color = Palette.DarkBlue;
        if (valueGlobal >= 0) Fill(plus: valueGlobal, front: valueGlobal - MathF.Abs(valueModify), minus: 0);
        else Fill(plus: 0, front: 0, minus: MathF.Abs(valueModify));
    }

    /// For a factor. Above 1 is good; `positiveisUP` is false where that makes a number smaller, as a reload time.
    public void UpdateBarGame(string newname, float valueGlobal, string valorstring, bool positiveisUP)
    {
        int change = Math.Sign(valueGlobal - 1);
        Write(newname, change != 0 ? valorstring : "");
        ShowArrow(positiveisUP ? change : -change, change > 0 ? Palette.LightGreen : Palette.Red);
    }

    public void UpdateBarActualMax(
        string newname, float valueGlobal, string valorstringmax, string valoractual, bool positiveisUP)
    {
        UpdateBarGame(newname, valueGlobal, valorstringmax, positiveisUP);
        skill_valor_actual?.Text = valoractual;
    }

    void Write(string nameKey, string value)
    {
        skill_name.Say = nameKey;
        skill_valor?.Text = value;
    }

    void Fill(float plus, float front, float minus)
    {
        skill_box_plus?.Fill = Maths.Clamp01(plus);
        skill_box_plus_front?.Fill = Maths.Clamp01(front);
        skill_box_minus?.Fill = Maths.Clamp01(minus);
    }

    void ShowArrow(int direction, Color color)
    {
        icon_upper?.Enabled = direction > 0;
        icon_down?.Enabled = direction < 0;
        (direction > 0 ? icon_upper : icon_down)?.Color = color;
    }
}
