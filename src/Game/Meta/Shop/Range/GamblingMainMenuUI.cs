/*
 * Keeps the entrance hidden until the campaign condition holds and the network has given the time,
 * then switches every second between the free and the paid button. Start_Challenge and PayForPlay
 * both end in Enter, which saves the moment from which the next wait counts, so a paid visit
 * restarts it too. They share ispresstoscene, which lets only one of them through.
 */
namespace Halvex.Game;

/// The hub's way to the shooting range: free once a day, and for gold in between.
public class GamblingMainMenuUI : Component
{
    const string LastStartKey = "gamlastimUTC";
    const float CheckDelay = 0.75f, PayingSeconds = 1;

    public CanvasAnimation myanimation;
    public Group RootCanvas;
    public MenuPopup panel_startChallenge;
    public SceneObject btn_free, btn_payGold, freeMark, payingCover;
    public Label gold_prize;
    public Label timertext;
    public int GoldToPlay = 50;
    public double TIME_NEXT_CHALLENGE_HOURS = 24;

    DateTime NowUTC;
    bool ispresstoscene;

    protected override void OnStarted()
    {
        Korvane.hasSpendGoldToPlayGambling = false;
        RootCanvas.Show(false);
        RootCanvas.Object.IsOn = Campaign.IsWon("mission_8", hard: false) && Korvane.isUserWithABTest_Gambling;
        if (RootCanvas.Object.IsOn) StartRoutine(CheckTimeChallenge());
    }

    public void Open_PanelChallenge()
    {
        CanvasUIUpper.instance?.GamblingMode(true);
        // The bar stays in its range mode until the pop-up closes, whichever way that happens.
        panel_startChallenge.Open(() => CanvasUIUpper.instance?.GamblingMode(false));
    }

    public void Close_Challenge() => panel_startChallenge.Close();

    public void Start_Challenge()
    {
        if (ispresstoscene) return;

        ispresstoscene = true;
        Enter();
    }

    public void PayForPlay()
    {
        if (ispresstoscene) return;
        if (Korvane.gold() < GoldToPlay)
        {
            Close_Challenge();
            // With 30 gold and a price of 50, the offer is for the missing 20.
            CanvasUIUpper.instance?.OfferMissingGold(GoldToPlay - Korvane.gold());
            return;
        }
        // From here on nothing else may lead away, or the gold would be paid for nothing.
        ispresstoscene = Korvane.hasSpendGoldToPlayGambling = payingCover.IsOn = true;
        if (CanvasUIUpper.instance is { } bar) bar.QuitaGold(GoldToPlay);
        else Korvane.quitagold(GoldToPlay);
        // The cover stays on for this second, and the countdown goes on refreshing NowUTC, which
        // Enter saves.
        Invoke(nameof(Enter), PayingSeconds);
    }

    void Enter()
    {
        SavedData.SaveLong(LastStartKey, NowUTC.ToFileTimeUtc());
        MenuRoutes.Go(Korvane.currentScreen, GamblingController.SceneName);
    }

    IEnumerator CheckTimeChallenge()
    {
        yield return Wait.Seconds(CheckDelay);
        Routine asking = StartRoutine(InternetReachability.GetUTCTimeCoroutine());
        yield return asking;
        // Without an answer from the network the routine ends here, and the entrance stays hidden.
        if (asking.Current is not TimeRequestResponse { internet: true } answer) yield break;

        if (SavedMoment.Read(LastStartKey) is not { } last)
        {
            // On a first visit the start is set a day back, so that the default wait of 24 hours
            // is already over by the network's time.
            last = answer.time.AddDays(-1);
            SavedData.SaveLong(LastStartKey, last.ToFileTimeUtc());
        }
        RootCanvas.Show(true);
        myanimation.StartingAndShow();

        gold_prize.SetNumber(GoldToPlay);
        // The wait may end before the player's eyes. It is rounded down, so that nobody pays in its last moment.
        while (true)
        {
            NowUTC = Clock.UtcNow;
            // The cast drops the fraction: 0.9 seconds left become 0, which already counts as
            // free.
            long left = (long)(last.AddHours(TIME_NEXT_CHALLENGE_HOURS) - NowUTC).TotalSeconds;
            btn_payGold.IsOn = left > 0;
            btn_free.IsOn = freeMark.IsOn = left <= 0;
            timertext.Text = ConvertTime.convertLongToTimeStringText(left);
            yield return Wait.Seconds(1);
        }
    }
}
