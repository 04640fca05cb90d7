/*
 * Runs one stretch of a guided tour over the menus, on whichever screen called it in. OnStarted
 * reads the saved Step, looks in the scene for the screens, and starts a coroutine only if the two
 * fit; otherwise the copy destroys itself. The lessons store the next Step, from which a later
 * copy goes on. The skill lesson also locks its screen and waits on flags set by two events of the
 * chosen tile, until Unlock gives the screen back. OnDestroyed removes the handlers and the marks
 * placed in the screen below.
 */
namespace Halvex.Game;

/// The tour of the menus, from the first cards to a first improved skill and back to the missions. Each screen on the way
/// calls in a copy, which runs the saved step if that belongs to the screen.
public class TutorialMenusController : Component
{
    public const string StepKey = "tutorialMenuActivated";
    /// <summary>
    /// Saved between sessions, and compared by size in BlocksOffers, so ChooseRewards and
    /// NoticeUpgrade must stay the lowest.
    /// </summary>
    public const int ChooseRewards = 0, NoticeUpgrade = 1, UpgradeSkill = 2, SeeHub = 5, SeeMap = 6, WinPerk = 10, TourOver = 999;

    const int CoinGift = 2000;
    const float DimmedTile = 0.3f;

    public int IDTut;
    public Label textoelige, textomejorar, tut2_maintex, tut5_description;
    public SceneObject tut0_obj, tut0_ok, tut1_obj;
    public SceneObject tut2_obj, tut2_title_obj, refMask, tut3_obj_arrow, tut4B_obj, tut4C_obj;
    public SceneObject tut4D_obj;
    public SceneObject tut4E_obj, tut4E_obj_arrow, tut4E_obj_newcha, tut4E_obj_finalboss;
    public SceneObject tut5_obj;

    /// Marks that have been moved into the screen below, and still go with the overlay.
    readonly List<SceneObject> lent = [];

    CanvasUIRecompensa? rewards;
    SkillMenuController? skills;
    SkillUI? skill_to_upgrade;
    bool isUpgradePressed, isUpgradeCompleted;

    public static int Step
    {
        get => SavedData.LoadInt(StepKey, ChooseRewards);
        private set => SavedData.SaveInt(StepKey, value);
    }

    /// Nothing is sold on the reward screen while a first lesson runs.
    public static bool BlocksOffers => SavedData.LoadInt(TutorialController.StepKey, -1) is 0 or 1
        || (Step <= NoticeUpgrade && Scene.Find<TutorialMenusController>() != null);

    public static void Open() => Resources.Spawn("KorvanePrefabs/CanvasUITutMenus");

    public void GotoSkills() => CanvasUIUpper.Obtain().OpenEquipo();

    public void CloseTutorial_tut4B()
    {
        (tut4B_obj.IsOn, tut4C_obj.IsOn) = (false, true);
        Step = SeeHub;
        Unlock();
    }

    public void CloseTutorial() => Object.Destroy();

    protected override void OnStarted()
    {
        (rewards, skills) = (Scene.Find<CanvasUIRecompensa>(), Scene.Find<SkillMenuController>());
        // Winning this mission ends the tour from any step: no case below takes TourOver, so the
        // copy closes.
        if (Campaign.IsWon("mission_8", hard: false)) Step = TourOver;
        IDTut = Step;
        // Step 5 fits two screens: it runs the perk lesson on a reward screen without a market,
        // and the hub lesson on the main menu. The perk lesson ends with TourOver, so the hub and
        // map are then skipped.
        var lesson = IDTut switch
        {
            ChooseRewards when rewards != null => CheckTutorial_GetAllRewards(),
            NoticeUpgrade when rewards != null => CheckTutorial_CheckUpgrade(),
            UpgradeSkill when rewards == null && skills is { skill_list.Count: > 0 } => checkTutorial_tut2_MenuSkills(),
            SeeHub or WinPerk when rewards != null && Scene.Find<MarketController>() == null => checkTutorial_tut5_GetPerk(),
            SeeHub when Scene.Find<MainMenuController>() is { } hub => checkTutorial_tut4D_PressMissions(hub),
            SeeMap when Scene.Find<CanvasUIMissions>() is { } map => checkTutorial_tut4E_PressMissions(map),
            _ => null,
        };
        if (lesson == null) CloseTutorial();
        else StartRoutine(lesson);
    }

    protected override void OnFrame()
    {
        // A destroyed screen is still a non-null reference, which sets it apart from one that was
        // never found.
        if (rewards is { IsDestroyed: true }) CloseTutorial();
    }

    protected override void OnDestroyed()
    {
        foreach (var mark in lent) mark.Live?.Destroy();
        // A plain reference test, so the handlers come off even if the tile was destroyed. Lessons
        // that chose no tile have none to remove.
        if (skill_to_upgrade is null) return;
        skill_to_upgrade.OnPressUpgrade -= checkTutorial_tut2_End;
        skill_to_upgrade.OnUpgradeCompleted -= checkTutorial_tut2_End_step2;
    }

    static string Text(string key) => LoadLanguage.gettext(key);

    static Group GroupOf(Entity element) => element.Get<Group>() ?? element.Object.Add<Group>();

    IEnumerator CheckTutorial_GetAllRewards()
    {
        yield return Wait.Seconds(0.1f);
        textoelige.Text = LoadLanguage.Format("Congratulations!, Choose", rewards!.totalstars);
        yield return Wait.Until(() => rewards.cardsRoot.Object.IsOn);
        tut0_obj.IsOn = true;
        yield return Wait.Until(() => rewards.PicksLeft == 0);
        (tut0_obj.IsOn, tut0_ok.IsOn) = (false, true);
        // The overlay stays up with its message until OnFrame sees the reward screen destroyed.
        Step = NoticeUpgrade;
    }

    IEnumerator CheckTutorial_CheckUpgrade()
    {
        Metricas.AddTutorialEvent("skill_tutorial", 1);
        var cartasUIs = rewards!.GetAllInChildren<CartaUI>(includeOff: true);
        CartaUI? Improvable() => cartasUIs.FindLast(static card => card.upgradeAvailable is { IsActive: true });

        // Looked up again on each test, since the mark on a card may turn on late. If no card can
        // be improved, the step stays and the next reward screen tries again.
        yield return Wait.Until(() => rewards.PicksLeft == 0 && rewards.btncontinue.Object.IsOn && Improvable() != null);
        string name = Text(Improvable()!.mycartadata.name);
        textomejorar.Text = LoadLanguage.Format(
            "Congratulations! You have enough cards to improve", $"<color=#FAAC13FF>{name}</color>");
        tut1_obj.IsOn = true;
        Step = UpgradeSkill;
        GroupOf(rewards.btncontinue.Transform.Parent!).Show(false);
        rewards.UpperUI.temporalDisabled(false);
    }

    IEnumerator checkTutorial_tut2_MenuSkills()
    {
        yield return Wait.Seconds(0.3f);
        // Covers a player who upgraded but left before CloseTutorial_tut4B stored the step. No
        // tile is chosen then, and the copy closes.
        if (skills!.skill_list.Exists(tile => tile.HasBeenUpgraded)) Step = SeeHub;
        else skill_to_upgrade = skills.skill_list.Find(tile => tile.CanBeUpgraded);
        if (skill_to_upgrade is not { } chosen)
        {
            CloseTutorial();
            yield break;
        }

        // Needs skill_to_upgrade set, since every other tile is dimmed and locked.
        Lock(true);
        chosen.OnPressUpgrade += checkTutorial_tut2_End;
        chosen.OnUpgradeCompleted += checkTutorial_tut2_End_step2;
        yield return Wait.Seconds(0.25f);
        tut2_obj.IsOn = tut2_title_obj.IsOn = true;
        Lend(refMask, chosen.Transform);
        tut2_maintex.Text = Text("You have 10 skills. Upgrade them whenever is possible to be more powerful!")
            + $"\n<color=#44F478FF>{Text(chosen.mycartadata.name)}: {Text(chosen.mycartadata.description)}</color> ";

        // Either the money button comes up or the upgrade has been pressed already, and then the
        // next wait passes at once.
        yield return Wait.Until(() => chosen.obj_btn_upgrade_money.IsOn || isUpgradePressed);
        tut2_title_obj.IsOn = refMask.IsOn = false;
        Lend(tut3_obj_arrow, chosen.obj_btn_upgrade_money.Transform);
        chosen.Get<Button>()!.Usable = GroupOf(chosen.obj_btn_only_info).Reacts = false;

        yield return Wait.Until(() => isUpgradePressed);
        tut2_obj.IsOn = tut3_obj_arrow.IsOn = false;
        // The press may have been refused, and then there is nothing to wait for.
        yield return Wait.Until(() => isUpgradeCompleted || !LoadCartas.IsUpgradeWaiting(chosen.mycartadata));
        // The step is still UpgradeSkill, so the next visit to the skills gives the lesson again.
        if (!isUpgradeCompleted)
        {
            Unlock();
            yield break;
        }
        yield return Wait.Seconds(0.75f);
        // The screen stays locked until CloseTutorial_tut4B.
        tut4B_obj.IsOn = true;
    }

    /// Runs before the price is checked.
    void checkTutorial_tut2_End()
    {
        isUpgradePressed = true;
        if (SavedData.LoadBool("ismontut", false)) return;
        // Marked even if no gift is due, so it is weighed only once. With 1500 coins he gets 2000
        // more, and with 2000 nothing.
        SavedData.SaveBool("ismontut", true);
        if (Korvane.monedas() < CoinGift) CanvasUIUpper.Obtain().AddMoney(CoinGift);
    }

    void checkTutorial_tut2_End_step2() => isUpgradeCompleted = true;

    void Lock(bool isLocked)
    {
        skills!.HandleBackBt = GroupOf(skills.mycombatlevelui).Reacts = GroupOf(skills.showMoreCardsOBJ).Reacts = !isLocked;
        foreach (var tile in skills.skill_list.Where(tile => tile != skill_to_upgrade))
            (GroupOf(tile).Reacts, GroupOf(tile).Alpha) = (!isLocked, isLocked ? DimmedTile : 1);
        if (isLocked) CanvasUIUpper.Obtain().HideCanvas();
    }

    void Unlock()
    {
        // Lock leaves the chosen tile alone, so its button and info are given back separately
        // here.
        Lock(false);
        skill_to_upgrade!.Get<Button>()!.Usable = GroupOf(skill_to_upgrade.obj_btn_only_info).Reacts = true;
        CanvasUIUpper.Obtain().temporalDisabled(false);
        CanvasUIUpper.Obtain().ShowCanvas();
    }

    IEnumerator checkTutorial_tut4D_PressMissions(MainMenuController hub)
    {
        // Stored at once, so this hint belongs to one visit only, even if the player leaves before
        // it appears.
        Step = SeeMap;
        yield return Wait.Seconds(0.5f);
        while (Scene.Find<OfferPopUp>() != null) yield return Wait.Seconds(0.2f);
        Lend(tut4D_obj, hub.obj_events.Transform.Parent!);
    }

    IEnumerator checkTutorial_tut4E_PressMissions(CanvasUIMissions map)
    {
        Step = WinPerk;
        yield return Wait.Seconds(0.5f);
        tut4E_obj.IsOn = true;
        if (map.MissionUIs.LastOrDefault(node => node.isActivePlay) is { } lastUnlocked)
            Lend(tut4E_obj_arrow, lastUnlocked.Transform);
        foreach (var node in map.MissionUIs)
        {
            if (node.missionstring == "mission_8") Lend(tut4E_obj_newcha, node.Transform);
            if (node.missionstring == "mission_11") Lend(tut4E_obj_finalboss, node.Transform);
        }
        yield return Wait.Until(() => map.currentMissionData != null);
        // Also takes away the lent marks, through OnDestroyed.
        CloseTutorial();
    }

    IEnumerator checkTutorial_tut5_GetPerk()
    {
        yield return Wait.Seconds(0.3f);
        DataPerk? perk = null;
        while (perk == null)
        {
            yield return Wait.Seconds(0.2f);
            // Perks on the chosen cards come first in the search, then the player's own. Until a
            // card with a perk is chosen and some perk is charged, this repeats every 0.2 s.
            var won = rewards!.CartasElegidas.FindAll(card => card.mycartadata?.perkability != null)
                .ConvertAll(card => card.mycartadata.perkability!);
            // A single card may charge its perk only in part. Then another that can be played will do.
            if (won.Count > 0) perk = won.Concat(LoadCartas.myperks.perkslist).FirstOrDefault(perk => perk.IsCharged);
        }
        tut5_description.Text = $"<color=#FAAC13FF>{Text(perk.name)}</color>: {Text(perk.description)} "
            + Text("Learn to use it on the next mission");
        tut5_obj.IsOn = true;
        Step = TourOver;
    }

    void Lend(SceneObject mark, Transform to)
    {
        // Without its world pose the mark keeps its local offset, and so moves to the element it
        // points to.
        mark.Transform.SetParent(to, keepWorldPose: false);
        mark.IsOn = true;
        lent.Add(mark);
    }
}
