namespace Halvex.Game;

/// One of the three opponents to choose from, with the terms of a match against him.
public class OpponentCard : Component
{
    const string Seconds = "0:{0:00}";

    public Image portrait;
    public Label name, time, extraTimeEnemy, extraTimeHeadshot, win;
    public SceneObject select;

    /// As many show as the match can bring.
    public List<SceneObject> crowns = [];

    public void Show(OpponentData opponent, int type, MissionConfigData mission)
    {
        portrait.Picture = opponent.selected_character?.image_face_delayed?.Value ?? portrait.Picture;
        name.Text = LoadLanguage.Upper(opponent.name);
        time.SetNumber((int)MatchClock.Start(mission, type), Seconds);
        extraTimeEnemy.SetNumber(MatchClock.Gain(type, isHeadshot: false), "+" + Seconds);
        extraTimeHeadshot.SetNumber(MatchClock.Gain(type, isHeadshot: true), "+" + Seconds);
        win.Text = $"{LoadLanguage.gettext("WIN")} {new Tier().PointsAgainst(type)} {LoadLanguage.gettext("POINTS")}";
        foreach (var (index, crown) in crowns.Index()) crown.IsOn = index <= type;
    }
}
