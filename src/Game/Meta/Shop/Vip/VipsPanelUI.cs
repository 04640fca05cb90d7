namespace Halvex.Game;

/// The five VIP levels side by side, and how far the player is from the next.
public class VipsPanelUI : MenuPopup
{
    const float UnreachedAlpha = 0.8f;

    /// One for each level, with the children "Title", "Points", "Rewards" and "Current".
    public List<Group> columns = [];
    public Image progress;
    public Label status;

    public override void Refresh()
    {
        List<VIPLevel> levels = VIPUtils.LoadVipLevels().VipLevels;
        foreach (var (level, column) in levels.Zip(columns))
            Fill(column, level);

        int points = Korvane.player_VIPPoints;
        int goal = (levels.Find(level => level.VipPoints > points) ?? levels[^1]).VipPoints;
        progress.Fill = Maths.Clamp01((float)points / goal);
        status.Text = $"{points}/{goal}";
    }

    static void Fill(Group column, VIPLevel level)
    {
        bool isRunning = VIPUtils.IsVipActive(level);
        column.Alpha = isRunning ? 1 : UnreachedAlpha;
        column.Transform.Find("Current").Object.IsOn = isRunning;
        Write("Title", $"VIP {level.Level}");
        Write("Points", LoadLanguage.Format("VIP_TERMS", level.VipPoints, level.LenghtDays));
        Write("Rewards", string.Join('\n', level.AllRewards.Select(reward => reward.Description)));

        void Write(string child, string text) => column.Transform.Find(child).Get<Label>().Text = text;
    }
}
