namespace Halvex.Game;

/// What the tournament's screens share.
public static class TournamentWidgets
{
    const string FlagFolder = "KorvanePrefabs/countryFlags/";

    public static string? SignedInName => AchievementsManager.instance is { IsUserAuthed: true } account ? account.UserID : null;

    /// Nothing for a country without a flag. The code comes from saved files, and must not lead to another folder.
    public static void ShowFlag(this Image image, string country)
    {
        image.Picture = country.All(char.IsAsciiLetter) ? Resources.Load<Picture>(FlagFolder + country) : null;
        image.Alpha = image.Picture == null ? 0 : 1;
    }

    /// "1st", with the suffix in a size of its own.
    public static string Place(int place) => LoadLanguage.Format(RivalRankUtils.GetOrdinal(place), place);
}
