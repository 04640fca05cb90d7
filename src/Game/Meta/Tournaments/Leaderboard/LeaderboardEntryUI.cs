namespace Halvex.Game;

/// One row of a leaderboard: the place, its last change, the name and the score.
public class LeaderboardEntryUI : Component
{
    public Label PositionLabel, PrevPositionLabel, NameLabel, ScoreLabel;
    public Image UpArrow, DownArrow, PositionBg, PlayerBg;

    /// Played when the row has come to show another place.
    public CanvasAnimation? Animation;
    public Color TextColor, TextColorPlayer, OtherPlaceColor;

    /// Of the first three places.
    public Color[] PlaceColors = [], PlaceColorsBg = [];

    int position;

    public TournamentEntryData? Entry { get; private set; }

    public void Populate(TournamentEntryData? row)
    {
        (Entry, Object.IsOn) = (row, row != null);
        if (row == null) return;

        int place = row.Entry.Position, climbed = row.Entry.PrevPosition - place;
        NameLabel.Text = row.User.user.name;
        ScoreLabel.SetNumber(row.User.score);
        PositionLabel.SetNumber(place);
        PrevPositionLabel.Text = climbed.ToString("+0;-0;''");
        (UpArrow.Enabled, DownArrow.Enabled) = (climbed > 0, climbed < 0);
        if (climbed != 0 && place != position) Animation?.Starting();
        position = place;

        bool isOnPodium = place <= PlaceColors.Length;
        ScoreLabel.Color = NameLabel.Color = PositionBg.Color = isOnPodium ? PlaceColorsBg[place - 1] : OtherPlaceColor;
        PositionLabel.Color = isOnPodium ? PlaceColors[place - 1] : Color.Black;
    }

    public void SetPlayer(bool isplayer)
    {
        ScoreLabel.Color = NameLabel.Color = isplayer ? TextColorPlayer : TextColor;
        PlayerBg.Enabled = isplayer;
    }
}
