namespace Halvex.Game;

/// The second page of the daily tasks: a row for each chapter, with its share of missions won and of stars.
public class ChapterProgressList : Component
{
    /// With a label for the title, and the two gauges.
    public SceneObject template;

    protected override void OnEnabled()
    {
        Transform.DestroyChildren();
        foreach (DataChapter chapter in Campaign.Chapters.Where(chapter => Campaign.MissionsOf(chapter).Count > 0))
        {
            SceneObject row = template.Copy(Transform);
            List<Gauge> gauges = row.GetAllInChildren<Gauge>();
            row.GetInChildren<ChapterScenery>()!.Chapter = chapter.id;
            row.GetInChildren<Label>()!.Text = $"{chapter.id}  {LoadLanguage.Upper(chapter.Title)}";
            gauges[0].Show(Campaign.MissionShare(chapter, hard: false));
            gauges[1].Show(Campaign.StarShare(chapter, hard: false));
        }
    }
}
