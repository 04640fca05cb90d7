namespace Halvex.Game;

/// One thing that a card raises: its name, its value now and at the next level, and how far both are from the most.
public class canvasuidetail_uimejora : Component
{
    public Label habilidadtext, currentvaluetext, upgradedvaluetext;
    public Bar bar;

    /// What the skill does. It takes the bar's place when there is no next level.
    public Label meaning;

    public void Show(string nameKey, string now, string next)
    {
        habilidadtext.Text = LoadLanguage.Upper(nameKey);
        currentvaluetext.Text = now;
        upgradedvaluetext.Text = next;
        upgradedvaluetext.Object.IsOn = bar.Object.IsOn = next != "";
        meaning.Object.IsOn = next == "";
    }

    public void Show(DataModifySkill bonus)
    {
        Show(bonus.habilidadTomodify.name, CardTexts.SignedPercent(bonus.ValorToModify - 1), "");
        meaning.Say = bonus.habilidadTomodify.description;
    }

    public void Fill(float now, float next, float most) => (bar.Fill, bar.Next) = most > 0 ? (now / most, next / most) : (0, 0);
}
