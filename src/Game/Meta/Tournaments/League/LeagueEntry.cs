namespace Halvex.Game;

/// A row of the league table: the player or a simulated rival. The field names are those of the stored document.
public class LeagueEntry
{
    public int rank;
    public string displayName = "";
    public string userId = "";
    public string league = "";
    public bool isMe;
    public bool botNew;
    public int score;
    public long updateTS;

    /// The band that a rival's targets are drawn from: "r3" is the strongest.
    public string range = "";

    /// The periods played, and in how many the rival plays at all.
    public int promotions;
    public int promotionmax;
    public int scoreinit;
    public int scoremax;

    /// Lifts a rival to where it stands when this share of the period has passed.
    public void Grow(float share)
    {
        if (promotions >= promotionmax) return;
        score = Math.Max(score, Math.Min(scoreinit + Maths.CeilToInt(share * (scoremax - scoreinit)), scoremax));
    }
}
