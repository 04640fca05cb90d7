namespace Halvex.Game;

// Asking for a rating, but not often.
public partial class AppExitManager
{
    const float seconds_between_checks = 480;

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

    IEnumerator AskForRating()
    {
        var popUp = Resources.Spawn<RateUsPopUp>("KorvanePrefabs/CanvasRateUs", Transform);
        int timesAsked = SavedData.LoadInt("rateus_times");
        SavedData.SaveInt("rateus_times", timesAsked + 1);
        yield return popUp.ShowCoroutine(offersNever: timesAsked >= Korvane.RATE_MIN_TIMES);

        if (popUp.response != RateUsPopUp.Response.CANCEL) SavedData.SaveBool("rated_us", true);
        popUp.Object.Destroy();
    }
}
