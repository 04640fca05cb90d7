/*
 * Keeps the nickname and the avatar that the player picks. Each change of the name restarts
 * CheckNickname, which compares it with the simulator's users and either saves it or shows an
 * error for two seconds. The avatar is saved as an index into avatar_list and turned back into a
 * picture by RestoreAvatar.
 */
namespace Halvex.Game;

// The name and the face under which the player takes part.
public partial class UITournamentController
{
    const string AvatarKey = "avatar_id";
    const float NameErrorSeconds = 2;

    public inputfieldnickname NickNameControl;
    public Label ErrorMessage;
    public List<Picture> avatar_list = [];
    public Picture? your_avatar;
    public SceneObject SelectAvatar;

    Routine? nameCheck;

    public void NickName_OnChange(string nickname)
    {
        // This also ends a check that still waits for the users, so that an older text cannot be
        // saved after a newer one.
        StopRoutine(nameCheck);
        ErrorMessage.Object.IsOn = false;
        nameCheck = StartRoutine(CheckNickname(nickname));
    }

    public void OpenSelectAvatar()
    {
        Log.Info("Open Avatar");
        SelectAvatar.Get<MenuPopup>()!.Open();
    }

    public void ChooseAvatar(int index)
    {
        SavedData.SaveInt(AvatarKey, index);
        RestoreAvatar();
    }

    /// <summary>
    /// An index outside the list leaves the present picture in place.
    /// </summary>
    void RestoreAvatar() => your_avatar = avatar_list.ElementAtOrDefault(SavedData.LoadInt(AvatarKey)) ?? your_avatar;

    /// Only a name that passes is stored.
    IEnumerator CheckNickname(string nickname)
    {
        if (nickname == SavedData.LoadString(PlayerDataHelper.NicknameKey, null)) yield break;
        if (nickname != "" && Simulator.Live is { Users: null })
        {
            Simulator!.BeginLoadingUsers();
            yield return Wait.Until(() => Simulator.Users != null);
        }

        // Without a simulator or its users the comparison yields false, and the name counts as
        // free.
        bool isTaken = Simulator.Live?.Users?.users.Exists(user => user.name == nickname) == true;
        if (nickname != "" && !isTaken)
        {
            SavedData.SaveString(PlayerDataHelper.NicknameKey, nickname);
            Simulator.Live?.UpdatePlayerName(PlayerDataHelper.LoadTournamentData());
            yield break;
        }

        if (isTaken) NickNameControl.mainInputField.Edit();
        (ErrorMessage.Say, ErrorMessage.Object.IsOn) = (isTaken ? "NICKNAME IN USE" : "EMPTY NICKNAME", true);
        yield return Wait.Seconds(NameErrorSeconds);
        ErrorMessage.Object.IsOn = false;
        // A player who is typing again keeps his text; otherwise the field returns to the saved
        // name.
        if (!NickNameControl.mainInputField.IsEditing) NickNameControl.ShowSaved();
    }
}
