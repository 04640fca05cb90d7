/*
 * Each visit runs as a chain of rounds. CreateNewRound draws the candidates, or opens the end
 * panel when there is no further round. DianasSetData then blocks shooting, reveals the targets
 * and hands over either to Win, which starts the next round, or to the dead panel. From there the
 * player leaves without his winnings, or Action_Resucita starts a new round after a video. Bullets
 * reach his stock only through RecibirPremios, once a visit.
 */
namespace Halvex.Game;

/// The shooting range: one shot a round, bullets behind most of the targets and a skull behind one. The player may leave
/// with his winnings between rounds; the skull takes them.
public partial class GamblingController : Component
{
    public const string SceneName = "scene_DailyShooting";
    public const string VisitsKey = "numGamblings";

    /// <summary>
    /// Winnings of 1 to 249 can be doubled; from 250 on the button stays hidden.
    /// </summary>
    const int DoublesBelow = 250;
    const int AdvertisedFactor = 4;
    /// <summary>
    /// Counted from zero, so three slots to the left of the current round show earlier ones.
    /// </summary>
    const int CurrentSlot = 3;
    const float DimmedButton = 0.5f;
    const float Beat = 0.5f;

    public List<GamblingDiana> dianas = [];
    public List<GamblingUIRound> listUIRounds = [];
    public Group shootButton;
    public SceneObject openingPanel, deadPanel, cashOutPanel, endPanel;
    public SceneObject? doubleButton;
    public Button takeButton;
    public Label extraPrizes, winnings, deadWinnings, cashOutWinnings, endWinnings, mostOnOffer;
    public GamblingUIReward stock;
    public Clip? prizeSound, skullSound;

    bool canShoot;
    bool isShowingTargetPrizes;
    /// <summary>
    /// Set while the reviving video is asked for and until the new round stands, so that the player
    /// can neither ask twice nor leave meanwhile.
    /// </summary>
    bool HasPressedToVideo;
    /// <summary>
    /// Not cleared again, so doubling can be asked for once a visit, even if the video fails.
    /// </summary>
    bool ispressduplicar;
    bool hasprizesReceived;

    public bool isShowingPopUp => openingPanel.IsOn || deadPanel.IsOn || cashOutPanel.IsOn || endPanel.IsOn;

    protected override void OnCreated()
    {
        Prefs.SetInt(VisitsKey, Prefs.GetInt(VisitsKey, 0) + 1);
        SavePoint.Save();
        gamblisto = Prefs.GetInt("gamblisto", 0);
        initial_localrotation = eye.LocalRotation;
    }

    protected override void OnStarted()
    {
        CreateNewRound();
        openingPanel.IsOn = true;
        // Without a card the stock still shows its number, because SetData writes that before it
        // looks at the card.
        stock.SetData(LoadCartas.myselectWeapon_submachine?.CardLinkedToUnlock, Korvane.bulletsGamblit);
        ApplovinAdsHandler.instance.PreloadVideoReward();
    }

    /// The player has paid for this visit only.
    protected override void OnDestroyed() => Korvane.hasSpendGoldToPlayGambling = false;

    public void Press_Start() => openingPanel.IsOn = false;

    public void Press_CashOut()
    {
        // During the reveal the draw is already made but not yet settled, so leaving then would
        // let him escape the skull.
        if (isShowingTargetPrizes || isShowingPopUp) return;

        int won = CalculateEquivalentBalas();
        cashOutPanel.IsOn = true;
        doubleButton?.IsOn = won is > 0 and < DoublesBelow && !ispressduplicar;
        cashOutWinnings.SetNumber(won);
        takeButton.Say = won > 0 ? "CLAIM" : "RANGE_LEAVE";
        mostOnOffer.Object.IsOn = won > 0;
        mostOnOffer.Text = LoadLanguage.Format("YOU CAN EARN UP TO {0} BULLETS", won * AdvertisedFactor);
    }

    public void Press_ContinuePlaying() => cashOutPanel.IsOn = false;

    public void Press_RecibirPremios() => RecibirPremios(multiplier: 1);

    public void Press_DuplicarBalasyRecibirPremios()
    {
        // The video may outlast other presses, so RecibirPremios checks again once it has ended.
        if (ispressduplicar || hasprizesReceived || deadPanel.IsOn || !HasVideo()) return;

        ispressduplicar = true;
        doubleButton?.IsOn = false;
        RewardedVideo.Ask("target_double", isEarned =>
        {
            // A failed video costs only the doubling: the plain claim still works, as
            // hasprizesReceived is not set.
            if (isEarned) RecibirPremios(multiplier: 2);
            else MenuRoutes.Toast("RANGE_NOT_DOUBLED");
        });
    }

    public void Press_PayContinue()
    {
        if (HasPressedToVideo || !deadPanel.IsOn || !HasVideo()) return;

        HasPressedToVideo = true;
        RewardedVideo.Ask("target_recover", isEarned =>
        {
            if (isEarned)
            {
                // HasPressedToVideo stays set here, and Action_Resucita clears it at its end.
                StartRoutine(Action_Resucita());
                return;
            }
            HasPressedToVideo = false;
            MenuRoutes.Toast("VIDEO_FAILED");
        });
    }

    public void Press_LosePrizes()
    {
        if (!HasPressedToVideo) Leave();
    }

    /// <summary>
    /// When no video is ready it starts loading one, so that a later press may succeed, and tells
    /// the player.
    /// </summary>
    static bool HasVideo()
    {
        if (ApplovinAdsHandler.instance.HasVideo()) return true;

        ApplovinAdsHandler.instance.PreloadVideoReward();
        MenuRoutes.Toast("VIDEO_FAILED");
        return false;
    }

    static void Leave() => MenuRoutes.Go(Korvane.currentScreen, introScript.SceneName);

    void RecibirPremios(int multiplier)
    {
        if (hasprizesReceived || deadPanel.IsOn) return;

        hasprizesReceived = true;
        // With winnings worth 30 bullets, a multiplier of 2 adds 60.
        Korvane.AddBulletsGamblit(multiplier * CalculateEquivalentBalas());
        stock.UpdateData(stock.datacard, Korvane.bulletsGamblit);
        Leave();
    }

    void CreateNewRound()
    {
        // False means that no round is left, and the winnings are then shown on the end panel.
        canShoot = GenerateCandidates();
        if (!canShoot) Reach_EndGame();
        UpdateRoundInfo();
        ShowShootButton(isUsable: true);
    }

    void Reach_EndGame()
    {
        endWinnings.SetNumber(CalculateEquivalentBalas());
        endPanel.IsOn = true;
    }

    /// The target that was hit shows what was drawn, and the others the rest.
    IEnumerator DianasSetData(GamblingDiana selected)
    {
        ShowShootButton(isUsable: false);
        (canShoot, isShowingTargetPrizes) = (false, true);
        GamblingRewardsData drawn = candidates[id_candidate_selected];
        List<GamblingDiana> others = dianas.FindAll(diana => diana != selected);
        selected.SetData(drawn);
        // The rest keep their order and skip the drawn one: if place 1 of 0 to 3 was drawn, the
        // other targets show 0, 2 and 3. Zip stops at the shorter list.
        foreach (var (diana, rest) in others.Zip(candidates.Where((_, place) => place != id_candidate_selected)))
            diana.SetData(rest);

        Sound.Play(selected.hitSound);
        selected.ActionShoot();
        yield return Wait.Seconds(Beat);
        Sound.Play(drawn.isdead ? skullSound : prizeSound);
        selected.Celebrate();
        others.ForEach(diana => diana.ActionShoot());
        yield return Wait.Seconds(2 * Beat);

        if (drawn.isdead) Action_PlayerDead();
        else yield return Win(drawn);
        // Cleared only after Win has set up the next round, so cashing out stays blocked until
        // then. After a skull the open dead panel blocks it instead.
        isShowingTargetPrizes = false;
    }

    IEnumerator Win(GamblingRewardsData prize)
    {
        rewards.Add(prize);
        winnings.SetNumber(CalculateEquivalentBalas());
        winnings.Object.Replay();
        ResetTargets();
        yield return Wait.Seconds(Beat);
        CreateNewRound();
        // CreateNewRound has just lit the button; it is dimmed for another beat while the targets
        // get up.
        ShowShootButton(isUsable: false);
        yield return Wait.Seconds(Beat);
        ShowShootButton(isUsable: true);
    }

    void Action_PlayerDead()
    {
        deadWinnings.SetNumber(CalculateEquivalentBalas());
        deadPanel.IsOn = true;
    }

    IEnumerator Action_Resucita()
    {
        num_videos++;
        yield return Wait.Seconds(2 * Beat);
        ResetTargets();
        CreateNewRound();
        // The panel goes last, so the round is drawn behind it and isShowingPopUp holds off
        // cashing out until all is ready.
        deadPanel.IsOn = HasPressedToVideo = false;
    }

    /// <summary>
    /// Each target runs its own routine at its own random pace, so they do not fall in step.
    /// </summary>
    void ResetTargets() => dianas.ForEach(diana => diana.StartRoutine(diana.Coroutine_ActionReset(isdown: true, isup: true)));

    void ShowShootButton(bool isUsable) => (shootButton.Alpha, shootButton.Reacts) = (isUsable ? 1 : DimmedButton, isUsable);

    void UpdateRoundInfo()
    {
        foreach (var (slot, widget) in listUIRounds.Index())
        {
            // In round 5 the slots from the left show 2, 3, 4, 5, 6 and so on. In round 1 the
            // first three come to -2, -1 and 0, and are passed as -1, which hides them.
            int round = level_counter + slot - CurrentSlot;
            widget.SetData(round >= 1 && round <= MAX_LEVEL ? round : -1, IsSpecial(round), iscompleted: round < level_counter);
        }
        extraPrizes.Object.IsOn = level_counter > SpecialEvery;
        extraPrizes.Text = LoadLanguage.Format("{0}% MORE BULLETS NOW", special_level_counter * PercentPerSpecial);
        winnings.SetNumber(CalculateEquivalentBalas());
    }
}
