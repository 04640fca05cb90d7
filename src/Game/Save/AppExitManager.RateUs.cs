namespace Halvex.Game;

// Asking for a rating, but not often.
public partial class AppExitManager
{
    const float seconds_between_checks = 480;
    const int LeastVisits = 2;
    const int LeastMissions = 3;
    const int LeastHappyMoments = 5;
    const int HappyMomentsForLater = 15;

    // Real time. It begins so that the first request can come after five minutes.
    float lastimecheck = -180;
    bool onetimeforsession;

    /// Once a run or, in the experiment, once in eight minutes. The caller looks at "rated_us" itself.
    public void ShowRateUs()
    {
        if (Korvane.abtest_newrateus ? Time.Real < lastimecheck + seconds_between_checks : onetimeforsession) return;
        lastimecheck = Time.Real;
        onetimeforsession = true;
        StartRoutine(AskForRating());
    }

    /// For the hub and the map, which ask once the player has come far enough.
    public void ShowRateUsWhenDue()
    {
        if (!Korvane.can_show_rateus || SavedData.LoadBool("rated_us")) return;
        if (!Korvane.abtest_newrateus && ++Korvane.firsttimetoshow_rateus < LeastVisits) return;
        ShowRateUs();
        Korvane.rateus_happysituations = 0;
    }

    /// For the start panel, which asks after a run of wins. "Later" puts it off for a longer run.
    public void ShowRateUsWhenHappy()
    {
        bool isHappy = Korvane.zs_nextmissionID >= LeastMissions && Korvane.rateus_happysituations >= LeastHappyMoments;
        if (!isHappy || SavedData.LoadBool("rated_us") || Scene.Find<RateUsPopUp>() != null) return;
        StartRoutine(AskForRating(costOfLater: HappyMomentsForLater));
    }

    IEnumerator AskForRating(int costOfLater = 0)
    {
        var popUp = Resources.Spawn<RateUsPopUp>("KorvanePrefabs/CanvasRateUs", Transform)!;
        int timesAsked = SavedData.LoadInt("rateus_times");
        SavedData.SaveInt("rateus_times", timesAsked + 1);
        yield return popUp.ShowCoroutine(offersNever: timesAsked >= Korvane.RATE_MIN_TIMES);

        if (popUp.response != RateUsPopUp.Response.CANCEL) SavedData.SaveBool("rated_us", true);
        else Korvane.rateus_happysituations -= costOfLater;
        popUp.Object.Destroy();
    }
}
