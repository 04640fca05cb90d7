namespace Halvex.Game;

/// The tick box for signing in to the game services. It shows what is true, not what was asked for.
public class OptionsSocialGooglePlay : Component
{
    const string SignInKey = "use_gpg";
    const float TimeLimit = 15;

    public Toggle box;

    public void GPG_ToggleChange()
    {
        if (!Account.IsSignedIn)
        {
            StartRoutine(SignIn());
            return;
        }
        AchievementsManager.instance.SignOut();
        Remember();
    }

    protected override void OnEnabled() => Refresh();

    /// The cloud screen signs in too.
    protected override void OnFrame() => box.IsOn = Account.IsSignedIn;

    IEnumerator SignIn()
    {
        (box.IsOn, box.Usable) = (false, false);
        yield return AchievementsManager.instance.AuthCoroutine(TimeLimit);
        // After a failure, the next start may still try.
        if (Account.IsSignedIn) Remember();
        else Refresh();
    }

    void Remember()
    {
        SavedData.SaveBool(SignInKey, Account.IsSignedIn);
        SavedData.saveAllDataLocal();
        Refresh();
    }

    void Refresh() => (box.IsOn, box.Usable) = (Account.IsSignedIn, true);
}
