namespace Halvex.Game;

/// One day of an event.
public class EventChapterData
{
    /// A text key.
    public string ChapterTitle = "";
    public Asset<Picture>? image_bgchapter;

    /// What the whole day pays: gold, or tokens where there is a token shop.
    public int chapter_reward_gold;
    public int chapter_reward_tokens;
    public List<EventMissionData> list_missions = [];

    public int MissionsWon => list_missions.Count(mission => mission.IsWon);

    public float Progress => (float)MissionsWon / list_missions.Count;

    public EventMissionData? Find(string mission) => list_missions.Find(each => each.MissionFile == mission);
}
