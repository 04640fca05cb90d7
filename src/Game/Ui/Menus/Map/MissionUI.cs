/*
 * Draws one main mission as a node on its chapter's card and tells whether it can be played.
 * updateInfo has to come first, because the rest reads the row, header and place that it stores;
 * RefreshInfo then repaints the node whenever the card is refreshed. Openness and stars are not
 * kept here but asked of Campaign under the current mode, so a change of mode needs no more than
 * another refresh. When the node starts, news of an opening or a win is played by routines timed
 * by its place. Clicks are handled in MapNode, which shows Condition while the mission is closed.
 */
namespace Halvex.Game;

/// One mission on a chapter card: what kind it is, its stars, and whether it is won, next or still locked.
public class MissionUI : MapNode
{
    const float PlainSize = 54, NextSize = 66, BossSize = 68;
    const float NewsDelay = 0.4f, StarInterval = 0.14f;
    const int LeastPointsForHints = 4000;
    const string IconFolder = "KorvanePrefabs/MissionsImages/";

    public Box disc;
    public Slab circle;
    public Image icon;

    /// By kind: assault, sniper, bazooka, drone, ride, boss, flight.
    public List<Picture> icons = [];
    public Picture lockIcon;
    public Slab numberTab;
    public Label number;
    public Label title;
    public SceneObject starRow;
    public List<Image> stars_images = [];
    public Label textCombatRequired;
    public SceneObject icon_cardnearupgrade;
    public SceneObject last_selected_obj;

    /// Whoever must play it.
    public Slab forcedHero;
    public Clip? starSound;
    public Clip? unlockSound;

    MissionConfigData header;
    Picture? ownIcon;
    int place;

    public override MissionConfigData Header => header;

    public override bool isActivePlay => Campaign.IsOpen(missionstring, MissionTempData.isModeHard);

    /// <summary>
    /// A closed mission never counts, so the card's search for missing stars cannot settle on one.
    /// </summary>
    public bool HasStarsLeft => isActivePlay && stars_obtained < Campaign.StarsPerMission;

    int stars_obtained => Campaign.Stars(missionstring, MissionTempData.isModeHard);

    /// <summary>
    /// The first match wins, so the order matters: a final boss with a helicopter path takes icon
    /// 5, not 6. A null or empty path does not match, and a picture of the mission's own goes
    /// before all kinds.
    /// </summary>
    Picture KindIcon => ownIcon ?? icons[header switch
    {
        { isFinalBossMission: true } => 5,
        { JeepPlayerPath: > 0 } => 4,
        { HelicopterPath.Length: > 0 } => 6,
        { mode_player: MissionConfigData.list_modes_player.drone } => 3,
        { mode_player: MissionConfigData.list_modes_player.bazooka } => 2,
        { mode_player: MissionConfigData.list_modes_player.sniper } => 1,
        _ => 0,
    }];

    public void updateInfo(MissionData row, int placeInChapter, CanvasUIMissions map)
    {
        (missionData, place, mycanvasmissions) = (row, placeInChapter, map);
        header = row.ReadHeader();
        if (header.missionImageIconName != "") ownIcon = Resources.Load<Picture>(IconFolder + header.missionImageIconName);
        // When no character is found the picture is null, and RefreshInfo then keeps the badge
        // hidden.
        if (header.id_player_forced > 0)
            forcedHero.Picture = LoadCartas.GetActualCharacterDatabyId(header.id_player_forced)?.image_face_delayed?.Value;
        number.SetNumber(place);
        Name = row.MissionString;
        Object.IsOn = true;
    }

    protected override void OnStarted()
    {
        bool isHard = MissionTempData.isModeHard;
        int stars = stars_obtained;
        // TakeNews stands before the star test, so it is called even when stars already held keep
        // the opening from being played.
        if (Campaign.TakeNews(missionstring, Campaign.NewlyOpen, isHard) && stars == 0) StartRoutine(newunlocked());
        if (Campaign.TakeNews(missionstring, Campaign.NewlyWon, isHard)) StartRoutine(PopStars(stars_images[..stars]));
    }

    public void RefreshInfo(bool isNext, bool isSelected)
    {
        bool isOpen = isActivePlay;
        ShowSelected(isSelected);
        last_selected_obj.IsOn = !isSelected && missionstring == SavedData.LoadString(CanvasUIMissions.LastSelectedKey, "");
        forcedHero.Object.IsOn = isOpen && forcedHero.Picture != null;
        (circle.Color, circle.To, circle.Border) = (isNext, isOpen) switch
        {
            (true, _) => (Palette.Orange.Lighter(0.25f), Palette.Orange.Darker(0.3f), Palette.Orange.Lighter(0.6f)),
            (_, true) => (Palette.Blue.Darker(0.3f), Palette.DarkBlue.Darker(0.4f), Palette.PaleBlue),
            _ => (Palette.Surface1, Palette.Surface3, Palette.Disabled),
        };
        // A final boss shows its kind even while locked, and only the red tint tells that it is
        // closed.
        icon.Picture = isOpen || header.isFinalBossMission ? KindIcon : lockIcon;
        Color lockedColor = header.isFinalBossMission ? Palette.Red.Lighter(0.3f) : Palette.LightBlue.Darker(0.35f);
        icon.Color = isOpen ? Color.White : lockedColor;
        disc.Size = new(header.isFinalBossMission ? BossSize : isNext ? NextSize : PlainSize);
        numberTab.Color = isSelected ? Color.White : Palette.Surface4;
        number.Color = isSelected ? Palette.Surface4 : Palette.PaleBlue;
        active_obj.IsOn = isNext;
        title.Text = isOpen ? LoadLanguage.gettext(header.mission_title) : Condition;
        title.Color = isOpen ? Color.White : Palette.LightBlue;
        RefreshStars(isOpen);
        RefreshCombatLevel(isOpen);
        // Tested before the cards in the condition below, so the search through them is skipped
        // for players under 4000 points.
        bool getsHints = Korvane.player_RankPoints >= LeastPointsForHints;
        icon_cardnearupgrade.IsOn = isOpen && getsHints && HasCardNearUpgrade(RewardCards());
    }

    IEnumerator newunlocked()
    {
        // The longer delay lets the stars of the mission before go first: three stars on mission 3
        // pop at about 0.82, 0.96 and 1.10 seconds, and mission 4 follows at 1.36.
        yield return Wait.Seconds(2 * NewsDelay + place * StarInterval);
        disc.Get<Pop>()!.Starting();
        Sound.Play(unlockSound);
    }

    /// Holds the player to a mission that has just opened. Nothing in play does.
    public void newunlocked_step2() => ForceSelectThis();

    IEnumerator PopStars(List<Image> stars)
    {
        stars.ForEach(star => star.Enabled = false);
        yield return Wait.Seconds(NewsDelay + place * StarInterval);
        foreach (Image star in stars)
        {
            star.Enabled = true;
            star.Get<Pop>()!.Starting();
            Sound.Play(starSound);
            yield return Wait.Seconds(StarInterval);
        }
    }

    /// <summary>
    /// Undoes the hiding in PopStars, so that stars it has not reached do not stay hidden when the
    /// node is switched off halfway.
    /// </summary>
    protected override void OnDisabled() => stars_images.ForEach(star => star.Enabled = true);

    /// <summary>
    /// Hard mode adds its own cards to the ordinary ones and does not replace them.
    /// </summary>
    IEnumerable<int> RewardCards() =>
        header.cards_potencialrewards.Concat(MissionTempData.isModeHard ? header.cards_potencialrewards_hard : []);

    /// The first mission of a chapter waits for the last one of the chapter before.
    protected override string Condition =>
        !missionData.IsPlayable ? LoadLanguage.gettext("Coming soon")
        : place > 1 ? LoadLanguage.Format("WIN_MISSION", place - 1)
        : LoadLanguage.Format("COMPLETE_CHAPTER", header.capitulo_id - 1).Replace('\n', ' ');

    void RefreshCombatLevel(bool isOpen)
    {
        int required = Korvane.finalCombatLevelRequired(MissionTempData.isModeHard ? header.CombatLevelPro : header.CombatLevel);
        // Shown only where the player falls short: with 12 required, level 11 shows it and level
        // 12 does not.
        textCombatRequired.Object.IsOn = isOpen && LoadCartas.ActualLevelCombat < required;
        textCombatRequired.SetNumber(required);
    }

    void RefreshStars(bool isOpen)
    {
        int stars = stars_obtained;
        // In normal mode gold stands for a full set. A closed mission gets gold too, as
        // HasStarsLeft is false for it, but its row is hidden.
        Color earned = MissionTempData.isModeHard ? Palette.Purple : HasStarsLeft ? Palette.LightBlue : Palette.Gold;
        starRow.IsOn = isOpen;
        for (int i = 0; i < stars_images.Count; i++)
            stars_images[i].Color = i < stars ? earned : Palette.Disabled;
    }
}
