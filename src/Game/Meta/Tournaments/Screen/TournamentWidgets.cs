namespace Halvex.Game;

/// What the tournament's screens share.
public static class TournamentWidgets
{
    const string FlagFolder = "KorvanePrefabs/countryFlags/";

    public static string PlayerCountry => SavedData.LoadString("countrycode", "XX");

    public static string? SignedInName => AchievementsManager.instance is { IsUserAuthed: true } account ? account.UserID : null;

    /// A copy of a template beside it, switched on; the template itself is hidden.
    public static T CopyBeside<T>(this T template, Vector2 offset) where T : Component
    {
        template.Object.IsOn = false;
        var copy = template.Copy(template.Transform.Parent);
        copy.Transform.LocalPosition = template.Transform.LocalPosition + new Vector3(offset, 0);
        copy.Object.IsOn = true;
        return copy;
    }

    /// Nothing for a country without a flag. The code comes from saved files, and must not lead to another folder.
    public static void ShowFlag(this Image image, string country)
    {
        image.Picture = country.All(char.IsAsciiLetter) ? Resources.Load<Picture>(FlagFolder + country) : null;
        image.Alpha = image.Picture == null ? 0 : 1;
    }

    /// "1st", with the suffix in a size of its own.
    public static string Place(int place) => $"{place}<size=50>{LoadLanguage.gettext(RivalRankUtils.GetOrdinal(place))}</size>";
}
