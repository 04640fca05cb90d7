namespace Halvex.Game;

/// Lists what some cards, at the player's levels, do to the skills and to the combat level.
public class PanelSkillModificadas : Component
{
    /// From this combat level on the bar is full, and below it empty.
    const int FullBar = 50;

    public List<DataCard>? CardWithhabilidadesToShow;

    /// What each row is measured against, with `ShowRelativeToGlobal`.
    public List<DataCard> CardWithhabilidadesGlobales = [];
    public bool ShowRelativeToGlobal;

    /// Also the skills that no card changes.
    public bool showAll;
    public bool showcombatLevelGlobal;
    public string simboloencasocero = "";

    /// Switched off, in the layout that takes the rows.
    public barraUISkillModified skill_template;
    public barraUISkillModified? LevelCombatUI;

    readonly List<barraUISkillModified> barrasSkillsobj = [];

    public void CreateBars()
    {
        barrasSkillsobj.ForEach(row => row.Object.Destroy());
        barrasSkillsobj.Clear();
        if (CardWithhabilidadesToShow is not { } cards) return;

        var totals = LoadCartas.SumSkills(CardWithhabilidadesGlobales, withAllSkills: true);
        foreach (LoadCartas.AcumulatedSkillMejora sum in LoadCartas.SumSkills(cards, showAll))
        {
            barraUISkillModified row = skill_template.Copy(skill_template.Transform.Parent);
            row.Object.IsOn = true;
            barrasSkillsobj.Add(row);
            ShowSkill(row, sum.skill.name, sum.Factor - 1, totals.Find(total => total.skill == sum.skill)?.Factor - 1);
        }
        if (LevelCombatUI != null) ShowCombatLevel(cards.Sum(card => LoadCartas.CurrentEntry(card)?.NivelCombate ?? 0));
    }

    void ShowSkill(barraUISkillModified row, string skill, float change, float? total)
    {
        if (ShowRelativeToGlobal) row.UpdateBarCompare(skill, change, total ?? change);
        else if (change != 0) row.UpdateBar(skill, CardTexts.SignedPercent(change), change);
        else row.UpdateBar(skill, simboloencasocero, 0, Palette.Disabled, Palette.Disabled);
    }

    void ShowCombatLevel(int ofCards)
    {
        LevelCombatUI!.Object.IsOn = true;
        string text = showcombatLevelGlobal ? $"{LoadCartas.ActualLevelCombat}" : $"{ofCards:+0;-#}";
        LevelCombatUI.UpdateBar("COMBAT LEVEL", text, showcombatLevelGlobal ? 0 : ofCards / FullBar, Palette.Gold, Palette.Red);
    }
}
