namespace Halvex.Game;

/// Tells, before the first fight of each further round of the campaign, what is different in it.
public class LeanYearNotice : MenuPopup
{
    const string ToldKey = "lean_year_told";

    public Label explanation;

    public void OpenOncePerRound()
    {
        if (Korvane.damageGamblitFactor == 1 || Prefs.GetInt(ToldKey, 1) >= Korvane.CampaignRound) return;
        Prefs.SetInt(ToldKey, Korvane.CampaignRound);
        Open();
    }

    public override void Refresh() => explanation.Text = LoadLanguage.Format("LEAN_YEAR_TEXT", 100 * Korvane.damageGamblitFactor);
}
