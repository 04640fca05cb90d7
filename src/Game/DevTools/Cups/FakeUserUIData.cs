/*
 * Shows one simulated user as two rows of hour cells, weekdays above weekends, with his victories
 * beside them. Populate must come first: it stores the entry that the other methods read, builds
 * the cells once per row, then fills them through Refresh and ShowProgress. After that OnFrame
 * repaints the border and totals by itself when the hour last played changes, while the times and
 * wins in the cells change only through Refresh.
 */
namespace Halvex.Game;

/// One simulated user in the debug view: his hours on weekdays and at weekends, his planned wins, and the hour last played.
public class FakeUserUIData : Component
{
    const float HourPitch = 44, WeekendPitch = 44;

    public Label LabelName, VipLevel, ScoreText, EasyVictories, NormalVictories, HardVictories;

    /// Has the children "time", "wins" and "border".
    public Image hourTemplate;
    public Color AvailableHourColor, NotAvailableHourColor;

    readonly List<(int Hour, Transform Cell)> cells = [];
    FakeUserEntry? dataProvider;
    int lastHourPlayed = -1;

    public int Score => dataProvider?.wins ?? 0;

    public void Populate(FakeUserEntry data)
    {
        dataProvider = data;
        (LabelName.Text, VipLevel.Text) = (data.username, $"Vip: {data.user.viplevel}");
        AddCells(UserGenerator.TIME_DISTRIBUTION, 0);
        AddCells(UserGenerator.TIME_DISTRIBUTION_WEEKENDS, -WeekendPitch);
        Refresh();
        ShowProgress();
    }

    /// <summary>
    /// Both rows hold the same hours, so the wins of an hour appear twice. Minutes are padded: hour
    /// 7 with offset 5 reads "7:05".
    /// </summary>
    public void Refresh()
    {
        foreach (var (hour, cell) in cells)
        {
            cell.Find("time")!.Get<Label>()!.Text = $"{hour}:{dataProvider!.blackboard.minutesoffset:00}";
            cell.Find("wins")!.Get<Label>()!.SetNumber(dataProvider.blackboard.Wins[hour]);
        }
    }

    protected override void OnFrame()
    {
        if (dataProvider != null && dataProvider.blackboard.lasthourplayed != lastHourPlayed) ShowProgress();
    }

    void AddCells(bool[] playingHours, float y)
    {
        for (int hour = 0; hour < UserGenerator.HoursADay; hour++)
        {
            var cell = hourTemplate.CopyBeside(new(HourPitch * hour, y));
            // The table is indexed by the hour shifted by the user's timezone, wrapped round the
            // day: with 24 hours, hour 20 and timezone 7 read entry 3.
            cell.Color = playingHours[(hour + dataProvider!.user.timezone) % UserGenerator.HoursADay]
                ? AvailableHourColor
                : NotAvailableHourColor;
            cells.Add((hour, cell.Transform));
        }
    }

    void ShowProgress()
    {
        lastHourPlayed = dataProvider!.blackboard.lasthourplayed;
        foreach (var (hour, cell) in cells)
            cell.Find("border")!.Get<Image>()!.Color = hour == lastHourPlayed ? Palette.Red : Color.Black;
        ScoreText.SetNumber(Score, "Victories: {0}");
        EasyVictories.SetNumber(dataProvider.easy, "E: {0}");
        NormalVictories.SetNumber(dataProvider.medium, "N: {0}");
        HardVictories.SetNumber(dataProvider.hard, "H: {0}");
    }
}
