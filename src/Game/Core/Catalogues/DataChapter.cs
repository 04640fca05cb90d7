namespace Halvex.Game;

/// A chapter of the campaign.
public class DataChapter : Record
{
    public int id;
    public string Title = "";
    public string Description = "";

    /// Mission n of the chapter is called this, followed by n.
    public string preIndicesMission = "";

    /// When a file leaves it out, as many as the campaign's catalogue has.
    public int num_missions;

    public int stars_required;

    /// The side lines that hang off it.
    public List<SecondaryMissions> SecondaryMissions = [];

    /// A line that stars would open; see `AlternativeMissionsManager`.
    public SecondaryMissions? AlternativeMissions;
    public Picture? image_bgchapter;
    public Asset<Picture>? image_bgchapter_ficha;
    public TournamentOpponentDifficultyLevel? Difficulty;
    public TournamentOpponentDifficultyLevel? Difficulty_TestAB;

    /// A chapter that is only announced: its missions are in no list.
    public bool ForceLocked;
    public int TimeToUnlockSeconds = 3600;
    public int GoldToUnlock = 10;

    /// The store product that opens the chapter without waiting.
    public string IAP = "";

    /// For the catalogue's author; the game reads none of these.
    public int xp_required;
    public float longitud_image;
    public List<DataCard> EndChapterPrizes = [];

    protected override void OnLoaded()
    {
        var campaign = MissionsData.Load();
        if (num_missions > 0 || campaign == null) return;
        while (campaign.IndexOf(preIndicesMission + (num_missions + 1)) >= 0) num_missions++;
    }
}
