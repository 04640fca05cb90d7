namespace Halvex.Game;

/// Signs the player in to the platform's game services.
public class AchievementsManager : Component
{
    const float UsualTimeLimit = 5;

    public bool AutoAuth;

    // Stands for the sign-in that is running. An answer ends only its own attempt, never a later one.
    object? attempt;

    public static AchievementsManager instance => Singleton<AchievementsManager>.Instance!;

    public AchievementList? achs => AchievementUtils.LoadAchievements();

    public bool mAuthenticating => attempt != null;

    public bool IsUserAuthed => Account.IsSignedIn;

    /// The name that the player goes by.
    public string UserID => Account.UserName;

    public string UserUID => Account.UserId;

    protected override void OnStarted()
    {
        if (AutoAuth) Auth();
    }

    /// False when there is nothing to do: the player is signed in, or about to be.
    public bool Auth()
    {
        if (IsUserAuthed || mAuthenticating)
        {
            Log.Info("Ignoring repeated call to Authenticate().");
            return false;
        }

        object mine = attempt = new object();
        Account.SignIn(isAccepted =>
        {
            if (attempt == mine) attempt = null;
            Log.Info(isAccepted ? "Authenticated, checking achievements" : "Failed to authenticate");
        });
        return true;
    }

    /// Yields false while it waits, for at most `timer` seconds, and then whether the player is signed in.
    public IEnumerator AuthCoroutine(float timer = UsualTimeLimit)
    {
        if (!Auth()) yield break;
        // Unscaled, because the options can be opened over a paused mission.
        for (; mAuthenticating && timer > 0; timer -= Time.UnscaledDelta)
            yield return false;

        attempt = null;
        Log.Info("AuthCoroutine Result: " + IsUserAuthed);
        yield return IsUserAuthed;
    }

    public void SignOut() => Account.SignOut();

    // The platform keeps no achievements, so these four have nothing to do.
    public void CheckAchievements() { }

    public void GrantAchievement(AchievementData ach) { }

    public void ShowAchievementsUI() { }

    public void ResetAchievements() => Log.Info("Resetting achievements");
}
