/*
 * Runs one chapter's card, from its filling to its unfolding. FillChapterData has to come first,
 * since it stores the chapter and the map that the rest reads, and builds the mission nodes and
 * side lines when the chapter is playable. SetDetailed then picks the open or closed state and
 * repaints through Refresh, while OnFrame carries the width there a step at a time. The lock is
 * not stored: Locked works it out from the campaign, the mode and the clock at each read, so a
 * change shows only after another Refresh.
 */
namespace Halvex.Game;

/// One chapter on the map: a narrow card with its progress or its lock, which opens to show its missions.
public partial class EpisodioUI : Component
{
    public const float ClosedWidth = 148;

    const float RoomBesideTrail = 270;
    const float SideColumn = 70, SidePitch = 100;
    const float UnfoldSeconds = 0.2f;
    const int FewStars = 25;
    const float StarsFade = 0.02f;

    public ChapterScenery imagebgEpisodio;
    public ChapterScenery imagebg;
    public Slab frame;
    public Slab tick;
    public Label PreviewNumChapterText;
    public Label Title;
    public Label Description;
    public Button DetailsBt;
    public SceneObject PreviewCompletion;
    public SceneObject completed;
    public Group DetailedView;
    public SceneObject levellocked;

    /// The conditions of a locked chapter, each a label on its box.
    public Label text_req1;
    public Label text_req2;

    /// Fades in as the missing stars become few.
    public Group canvas_stars;
    public Label text_stars_count;
    public ChapterCountdown countdown;

    /// Shown while the next chapter has to be waited for.
    public ChapterTrip TimeTripControl;
    public List<Gauge> missionGauges = [];
    public List<Gauge> starGauges = [];
    public MissionTrail trail;
    public MissionUI MissionUI_template;
    public SecondaryMissionsUI sideTemplate;
    public Button ContinueBt;
    public SceneObject StoryBt;

    public readonly List<MissionUI> missions = [];
    readonly List<SecondaryMissionsUI> sideLines = [];

    CanvasUIMissions CanvasMissions;
    MissionUI? continue_mission;
    /// <summary>
    /// 0 is closed and 1 is open; values between occur while the card moves. Unfold alone writes
    /// it, so that width, scenery and alpha keep in step.
    /// </summary>
    float unfolded;

    public DataChapter data { get; private set; }

    /// <summary>
    /// Stays 0 for a chapter that is not playable; Locked keeps such a card from opening to it.
    /// </summary>
    public float openWidth { get; private set; }

    public bool detailed_view { get; private set; }

    public bool IsMoving => unfolded != (detailed_view ? 1 : 0);

    public bool Locked => Condition() != "" || !Campaign.IsPlayable(data) || ChapterCountdown.SecondsLeft(data) > 0;

    /// <summary>
    /// Call it once per card: a second call would append the nodes again and shift the trail
    /// further.
    /// </summary>
    public void FillChapterData(DataChapter chapter, CanvasUIMissions map)
    {
        (data, CanvasMissions) = (chapter, map);
        imagebgEpisodio.Chapter = imagebg.Chapter = chapter.id;
        Name = $"Chapter{chapter.id}";
        StoryBt.IsOn = chapter.id == Comic.Chapter;
        Get<Entrance>()!.Delay = 0.04f * chapter.id;
        Object.IsOn = true;
        if (!Campaign.IsPlayable(chapter)) return;

        // Chapter ids count from 1 and the map's list from 0, so chapter 3 opens at index 2.
        if (ChapterCountdown.SecondsLeft(chapter) > 0) countdown.Begin(chapter, () => map.ShowChapterDetails(chapter.id - 1));
        List<MissionData> rows = Campaign.MissionsOf(chapter);
        trail.Lay(rows.Count);
        float sideRoom = chapter.SecondaryMissions.Count > 0 ? SideColumn : 0;
        // Lay may have widened the trail, so its width is read only after that. A trail of 600
        // gives 870, or 940 with side lines.
        imagebg.Box.Width = Box.Of(DetailedView).Width = openWidth = trail.Box.Width + RoomBesideTrail + sideRoom;
        trail.Transform.LocalPosition += new Vector3(sideRoom / 2, 0, 0);
        for (int i = 0; i < rows.Count; i++)
        {
            MissionUI node = MissionUI_template.Copy(trail.Transform);
            node.updateInfo(rows[i], i + 1, map);
            node.Transform.LocalPosition = new(trail.Stops[i], 0);
            missions.Add(node);
        }
        foreach (SecondaryMissions line in chapter.SecondaryMissions)
        {
            SecondaryMissionsUI side = sideTemplate.Copy(DetailedView.Transform);
            side.Place(line, map);
            // Count is read before this line is added: the first stays where Place left it, the
            // second goes 100 lower.
            side.Transform.LocalPosition += new Vector3(0, -SidePitch * sideLines.Count, 0);
            sideLines.Add(side);
        }
    }

    protected override void OnFrame()
    {
        // A full move takes 0.2 seconds of unscaled time; one reversed halfway starts from the
        // present share and needs 0.1.
        if (IsMoving) Unfold(Maths.MoveTowards(unfolded, detailed_view ? 1 : 0, Time.UnscaledDelta / UnfoldSeconds));
    }

    public void FinishMoving() => Unfold(detailed_view ? 1 : 0);

    public void SetDetailed(bool isOpen)
    {
        detailed_view = isOpen && !Locked;
        Refresh(null);
    }

    /// <summary>
    /// A chapter held back only by its countdown matches no branch, so the click brings no message.
    /// </summary>
    public void DetailsOnClick()
    {
        if (!Locked) CanvasMissions.ShowChapterDetails(data.id - 1);
        else if (!Campaign.IsPlayable(data)) MenuRoutes.Toast("Coming soon");
        else if (Condition() != "") MenuRoutes.ToastText(Condition().Replace('\n', ' '));
    }

    public void Continue() => CanvasMissions.Continue(continue_mission);

    public void ShowStory() => MenuRoutes.Go(Korvane.SCREENS.battleMap, Comic.SceneName);

    public void Refresh(MapNode? selected)
    {
        bool isHard = MissionTempData.isModeHard, isLocked = Locked;
        Color accent = isLocked ? Palette.DarkBlue : isHard ? Palette.Purple : detailed_view ? Palette.Orange : Palette.Blue;
        frame.Border = tick.Color = accent;
        PreviewNumChapterText.Color = isLocked ? Palette.LightBlue : accent;
        PreviewNumChapterText.Text = string.Format(LoadLanguage.Upper("Episode"), data.id);
        Title.Text = LoadLanguage.Upper(data.Title);
        Description.Text = LoadLanguage.gettext(data.Description);
        DetailsBt.Object.IsOn = !detailed_view;
        PreviewCompletion.IsOn = !isLocked && !detailed_view;
        completed.IsOn = Campaign.MissionShare(data, isHard) >= 1;
        missionGauges.ForEach(gauge => gauge.Show(Campaign.MissionShare(data, isHard)));
        starGauges.ForEach(gauge => gauge.Show(Campaign.StarShare(data, isHard)));
        RefreshLockUnlock(isLocked);
        RefreshMissions(selected);
        // Has to follow RefreshMissions, which sets the continue button; this step can only switch
        // it off again, when a crate waits to be claimed.
        checkChapterComplete(isPanelOpen: selected != null);
    }

    /// What the player still has to do to open it; empty when nothing.
    string Condition()
    {
        // Two rules that exclude each other: the total of stars, or the gate mission won in the
        // current mode. With 40 stars required and 33 held, the text says that 7 are left.
        if (Korvane.isUserWithABTest_UnlockedByStars)
        {
            int starsLeft = data.stars_required - Campaign.TotalStars();
            return starsLeft > 0 ? LoadLanguage.Format("{0} STARS LEFT", starsLeft) : "";
        }
        if (Campaign.GateOf(data) is not { } gate || Campaign.IsWon(gate, MissionTempData.isModeHard)) return "";
        return LoadLanguage.Format("COMPLETE_CHAPTER", data.id - 1);
    }

    void RefreshLockUnlock(bool isLocked)
    {
        levellocked.IsOn = isLocked;
        text_req1.Text = data.ForceLocked ? "" : Condition();
        text_req1.Object.IsOn = text_req1.Text != "";
        text_req2.Text = LoadLanguage.Upper("Coming soon");
        text_req2.Object.IsOn = !Campaign.IsPlayable(data);

        canvas_stars.Object.IsOn = false;
        if (!Korvane.isUserWithABTest_UnlockedByStars) return;

        int stars = Campaign.TotalStars(), missing = data.stars_required - stars;
        canvas_stars.Object.IsOn = missing > 0;
        // Full at 25 missing stars or fewer, half at 50, and gone from 75 on.
        canvas_stars.Alpha = Maths.Clamp01(1 - (missing - FewStars) * StarsFade);
        text_stars_count.Text = $"{stars}/{data.stars_required}";
    }

    void RefreshMissions(MapNode? selected)
    {
        MissionData? next = Campaign.NextOf(data, MissionTempData.isModeHard);
        // With no next mission, the first open one that still lacks stars takes its place; when
        // there is none either, the continue button goes.
        continue_mission = missions.Find(node => node.missionData == next) ?? missions.Find(node => node.HasStarsLeft);
        ContinueBt.Say = next != null ? "CONTINUE" : "MORE_STARS";
        imagebgEpisodio.Place = imagebg.Place = next?.Scene ?? "";
        foreach (MissionUI node in missions)
            node.RefreshInfo(isNext: node == continue_mission, isSelected: node == selected);
        sideLines.ForEach(line => line.Refresh(selected));
        // Gives -1 when no mission is open, and the trail then draws no solid part.
        trail.Reached = missions.FindLastIndex(node => node.isActivePlay);
        ContinueBt.Object.IsOn = continue_mission != null && selected == null;
    }

    void Unfold(float share)
    {
        unfolded = share;
        // Only the width is eased; alpha follows the plain share. Halfway to an open width of 948
        // the card measures 548.
        Box.Of(this).Width = MathF.Round(Maths.Lerp(ClosedWidth, openWidth, Maths.SmoothStep(0, 1, share)));
        imagebgEpisodio.Object.IsOn = share == 0;
        imagebg.Object.IsOn = DetailedView.Object.IsOn = share > 0;
        DetailedView.Alpha = share;
    }
}
