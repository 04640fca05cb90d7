/*
 * Keeps the name field, its filtered copy and the tournament screen in step. Each frame compares
 * the text with `filtered`; a difference is filtered, written back to both and announced through
 * `OnChange`. `Submit` does the same at once and then hands the name to the controller.
 */
using System.Text.RegularExpressions;

namespace Halvex.Game;

/// The field of the player's tournament name. It drops what no typeface could show, and hands the rest to the screen's check.
public class inputfieldnickname : Component
{
    /// <summary>
    /// Regexes see UTF-16 units, so the first pattern removes both halves of any character beyond
    /// U+FFFF.
    /// </summary>
    static readonly string[] patten = [@"\p{Cs}", @"\p{Co}", @"\p{Cn}", @"[\u2702-\u27B0]", "orvath"];

    public InputField mainInputField;

    string filtered = "";

    public event Action<string>? OnChange;

    public static string FilterEmoji(string text) => patten.Aggregate(text, (rest, pattern) => Regex.Replace(rest, pattern, ""));

    public void ShowSaved() => mainInputField.Text = SavedData.LoadString(PlayerDataHelper.NicknameKey, mainInputField.Text);

    protected override void OnCreated() => mainInputField.Submitted += Submit;

    protected override void OnEnabled() => ShowSaved();

    protected override void OnStarted()
    {
        if (SavedData.HasData(PlayerDataHelper.NicknameKey) && mainInputField.Text != "") return;
        Submit(TournamentWidgets.SignedInName ?? UserGenerator.GeneratePlayerName());
    }

    protected override void OnFrame()
    {
        if (mainInputField.Text != filtered) OnChangeNickname();
    }

    void OnChangeNickname()
    {
        mainInputField.Text = filtered = FilterEmoji(mainInputField.Text);
        OnChange?.Invoke(filtered);
    }

    void Submit(string text)
    {
        mainInputField.Text = text;
        OnChangeNickname();
        // The name is trimmed for the controller alone; the field keeps its outer spaces.
        GetInParent<UITournamentController>()!.NickName_OnChange(filtered.Trim());
    }
}
