namespace Halvex.Game;

/// The place of a server that decides on tests and offers. The game has none, so every request yields 0.
public static class DDNARequestsUtils
{
    public static IEnumerator VideoViewerRequest() => NoDecision();

    public static IEnumerator DailyBonusRequest() => NoDecision();

    public static IEnumerator ActionABTestRequest() => NoDecision();

    public static IEnumerator ActionABCDTestRequest(int default_result) => NoDecision();

    static IEnumerator NoDecision()
    {
        yield return 0;
    }
}
