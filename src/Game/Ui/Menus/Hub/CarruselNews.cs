/*
 * Moves a chain of labels along x and gives each the next entry of News, starting over at the end
 * of the list. OnCreated wraps the templates as slots and hides them; OnFrame starts the first
 * slot when none is active and advances the active ones. Advance decides when a slot is refilled
 * or its follower set off, both through createNewTip. The slots share index_news, which points at
 * the entry to be shown next.
 */
namespace Halvex.Game;

/// The hub's news ticker: slots that run across the screen behind each other, each with the next line of the list.
public class CarruselNews : Component
{
    class tips_info(Label template)
    {
        public readonly Label tipText = template;
        public readonly Vector3 initialpos = template.Transform.LocalPosition;
        public bool isActive;
        public string sceneToLoad = "";
    }

    /// Speeds are given for a sixtieth of a second.
    const float StepsPerSecond = 60;

    public List<News> News = [];
    public List<Label> templates = [];

    /// How far a slot runs before it takes the next line. The slot after it starts at half the way.
    public float DistanceToNext = 1000;
    public float SpeedAvance = 1;

    readonly List<tips_info> tips = [];
    int index_news;

    public News AddNewNotification(string text, string destination)
    {
        var added = new News { text = text, sceneToLoad = destination };
        News.Add(added);
        return added;
    }

    public void RemoveNewsNotification(int index)
    {
        News.RemoveAt(index);
        // Keeps News[index_news] in range when the list has shrunk below the index.
        if (index_news >= News.Count) index_news = 0;
    }

    /// <summary>
    /// Uses the scene stored when the slot was filled, so it matches the text being shown.
    /// </summary>
    public void News1_OnClick() => GotoScene(tips[0].sceneToLoad);

    public void News2_OnClick() => GotoScene(tips[1].sceneToLoad);

    protected override void OnCreated()
    {
        foreach (Label template in templates)
        {
            tips.Add(new(template));
            template.Object.IsOn = false;
        }
    }

    protected override void OnFrame()
    {
        // An empty list leaves the slots inactive, so this also restarts the ticker once News has
        // entries again.
        if (!tips.Exists(static tip => tip.isActive)) createNewTip(tips[0]);
        for (int i = 0; i < tips.Count; i++)
        {
            if (tips[i].isActive) Advance(tips[i], i + 1 < tips.Count ? tips[i + 1] : null);
        }
    }

    void Advance(tips_info tip, tips_info? follower)
    {
        Transform slot = tip.tipText.Transform;
        // With SpeedAvance at 1 a slot covers 60 units a second at any frame rate.
        slot.LocalPosition += new Vector3(SpeedAvance * StepsPerSecond * Time.UnscaledDelta, 0, 0);
        float distance = Vector3.Distance(slot.LocalPosition, tip.initialpos);
        // With DistanceToNext at 1000, an idle follower starts once this slot is past 500, and the
        // slot itself begins anew past 1000.
        if (distance > DistanceToNext) createNewTip(tip);
        else if (distance > DistanceToNext / 2 && follower is { isActive: false }) createNewTip(follower);
    }

    void createNewTip(tips_info tip)
    {
        tip.isActive = tip.tipText.Object.IsOn = News.Count > 0;
        tip.tipText.Transform.LocalPosition = tip.initialpos;
        // Leaves before the list is indexed and before the remainder by a Count of zero, which
        // would throw.
        if (News.Count == 0) return;

        News next = News[index_news];
        (tip.tipText.Say, tip.sceneToLoad) = (next.text, next.sceneToLoad);
        index_news = (index_news + 1) % News.Count;
    }

    static void GotoScene(string scenename)
    {
        if (MenuRoutes.IsLeaving || !Scene.Exists(scenename)) return;
        ScreenFadeInOut.instance.Live?.ShowScreen();
        Korvane.LoadSceneAsync(scenename, saveToCloud: false);
    }
}
