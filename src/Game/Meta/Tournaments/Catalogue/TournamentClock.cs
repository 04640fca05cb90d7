/*
 * Runs the reachability check as a routine on the asking component and hands its response to the
 * callback, whether it failed or not; IsReachable tells the two apart by an empty error.
 */
namespace Halvex.Game;

/// Tournaments take their time from the reachability check.
public static class TournamentClock
{
    public static Routine Ask(Component asker, Action<WWWResponse> answer) => asker.StartRoutine(Check(asker, answer));

    public static bool IsReachable(this WWWResponse response) => string.IsNullOrEmpty(response.error);

    static IEnumerator Check(Component asker, Action<WWWResponse> answer)
    {
        var check = new CoroutineWrapper<WWWResponse>(InternetReachability.CheckReachabilityInternet(), asker);
        yield return check;
        Log.Info("Response: " + check.Result!.error);
        answer(check.Result);
    }
}
