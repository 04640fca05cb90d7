namespace Halvex.Game;

/// One of the three opponents to choose from, with the terms of a match against him.
public class OpponentCard : MenuScreen
{
    const string Seconds = "0:{0:00}";

    public Image portrait;
    public Label name, time, extraTimeEnemy, extraTimeHeadshot;
    public SceneObject select;

    /// As many show as the match can bring.
    public List<SceneObject> crowns = [];

    OpponentData rival;

    public void Show(OpponentData opponent, int type, MissionConfigData mission)
    {
        rival = opponent;
        portrait.Picture = opponent.selected_character?.image_face_delayed?.Value ?? portrait.Picture;
        time.SetNumber((int)MatchClock.Start(mission, type), Seconds);
        extraTimeEnemy.SetNumber(MatchClock.Gain(type, isHeadshot: false), "+" + Seconds);
        extraTimeHeadshot.SetNumber(MatchClock.Gain(type, isHeadshot: true), "+" + Seconds);
        foreach (var (index, crown) in crowns.Index()) crown.IsOn = index <= type;
        Refresh();
    }

    protected override void Refresh() => name.Text = LoadLanguage.Upper(rival.name);
}
